#pragma once

#include "core/BigAmount.h"
#include "presentation/widgets/TileRenderData.h"
#include "progression/runes/RoomDomainController.h"

class InventoryDomainController;
class PrestigeRewardCalculator;

// A rune, carved or on offer.
struct RoomRenderData : TileRenderData {
    RoomType type = RoomType::Engineering;
    int level = 0;    // counted from 0
    std::string nameKey, descriptionKey, statNameKey;
    float statValue = 1, nextStatValue = 1;    // factors
    BigAmount cost;                            // EXP: of the next level, or of the rune itself
    bool maxLevel = false;
    bool unlocked = false;
    bool upgradeAvailable = false;    // the cost is in the wallet

    using List = std::vector<std::shared_ptr<RoomRenderData>>;
    class Factory;
};

class RoomRenderData::Factory {
public:
    List GetRooms() const;               // that are carved, in that order
    List GetPurchasableRooms() const;    // on offer now: two, one, or none

private:
    std::shared_ptr<RoomRenderData> Create(const Room& room, const BigAmount& cost, int index) const;

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<RoomDomainController> m_roomDC;
};

// The list of runes, and what the next ones would take.
struct RoomViewRenderData {
    RoomRenderData::List unlockedRoomsRenderData;
    int lockedRoomsCount = 0;
    bool purchaseAvailable = false;    // one could be carved now
    int64_t prestigePoints = 0;        // for the camp, if it were sold now

    class Factory;
};

class RoomViewRenderData::Factory {
public:
    RoomViewRenderData Create() const;

private:
    Injected<PrestigeRewardCalculator> m_prestigeController;
    Injected<RoomDomainController> m_roomDC;
    Injected<RoomRenderData::Factory> m_roomRenderDataFactory;
};
