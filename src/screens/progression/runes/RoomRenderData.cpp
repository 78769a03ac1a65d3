/*
 * Turns the runes of the domain controller into plain data for the views. GetRooms and
 * GetPurchasableRooms both build their entries with Create, the first with a price for each
 * upgrade, the second with one unlock cost for the whole offer. The factory of the view data joins
 * the two with the locked count and the prestige points. The numbers are those of the moment of
 * the call, so new data has to be made after a purchase.
 */
#include "screens/progression/runes/RoomRenderData.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"

RoomRenderData::List RoomRenderData::Factory::GetRooms() const {
    List rooms;
    // The size before the push serves as the index: 0 for the first rune, 1 for the second.
    for (const auto& room : m_roomDC->Rooms())
        rooms.push_back(
            Create(*room, m_roomDC->GetRoomUpgradePrice(room->Type()), static_cast<int>(rooms.size())));
    return rooms;
}

RoomRenderData::List RoomRenderData::Factory::GetPurchasableRooms() const {
    List rooms;
    if (const auto offer = m_roomDC->GetNextAvailableRooms())
        for (const RoomDefinition* definition : offer->unlockableRooms)
            rooms.push_back(Create(Room(*definition), offer->unlockCost, static_cast<int>(rooms.size())));
    return rooms;
}

std::shared_ptr<RoomRenderData> RoomRenderData::Factory::Create(const Room& room, const BigAmount& cost,
                                                                int index) const {
    const RoomDefinition& definition = room.Definition();
    auto data = std::make_shared<RoomRenderData>();
    data->imageKey = definition.iconKey;
    data->index = index;
    data->type = definition.type;
    data->level = room.Level();
    data->nameKey = definition.nameKey;
    data->descriptionKey = definition.descriptionKey;
    data->statNameKey = definition.statNameKey;
    data->statValue = m_roomDC->GetRoomBonus(room);
    data->nextStatValue = m_roomDC->GetRoomNextLevelBonus(room);
    data->cost = cost;
    data->maxLevel = room.MaxLevel();
    data->unlocked = m_roomDC->RoomUnlocked(definition.type);
    // Compares the cost with the wallet and nothing else; whether there is a next level is told by
    // maxLevel.
    data->upgradeAvailable = m_inventoryDC->Has(CurrencyType::Prestige, cost);
    return data;
}

RoomViewRenderData RoomViewRenderData::Factory::Create() const {
    const RoomRenderData::List offer = m_roomRenderDataFactory->GetPurchasableRooms();
    return {.unlockedRoomsRenderData = m_roomRenderDataFactory->GetRooms(),
            .lockedRoomsCount = m_roomDC->LockedRoomsCount(),
            .purchaseAvailable = !offer.empty() && offer.front()->upgradeAvailable,
            .prestigePoints = m_prestigeController->GetPrestigePoints()};
}
