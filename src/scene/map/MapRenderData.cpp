/*
 * Turns the state of the domain controllers into the records that the map draws. Factory::Create
 * collects them through GetMapObjects, which takes mines from CreateMine and the rest from
 * MapObjectRenderData::Create. Plain fields hold what was true when the record was made, while the
 * functions in a mine's record ask the game anew at each call. Those functions capture references
 * or the factory itself, so the factory and the mine's pair must outlive the records.
 */
#include "scene/map/MapRenderData.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/FeatureLockController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"
#include "progression/trees/MapModifierController.h"

std::shared_ptr<MapObjectRenderData> MapObjectRenderData::Create(MapObjectID id, bool constructed) {
    using enum MapObjectType;
    auto data = std::make_shared<MapObjectRenderData>();
    data->id = id;
    data->constructed = constructed;
    // Of the unbuilt objects only these three types take taps.
    data->interactable =
        constructed || id.type == Mine || id.type == ChapterObject || id.type == RedRockBooster;
    // The ground clears the selection even though it counts as constructed; the booster does so
    // only as a site. Types not named here keep the default, Select.
    if (id.type == Ground || (id.type == RedRockBooster && !constructed))
        data->selectionClickMode = MapObjectSelectionClickMode::ClearSelection;
    else if (id.type == OreOrb)
        data->selectionClickMode = MapObjectSelectionClickMode::Passthrough;
    return data;
}

std::string MapRenderData::Factory::GetAreaResourceName() const {
    return m_campaignDC->CurrentCampaign().CurrentArea().areaResourceName;
}

MapRenderData MapRenderData::Factory::Create() const {
    return {
        .porterResourceName = std::string(m_gameConstants->ResourcePorter),
        .minerResourceName = std::string(m_gameConstants->ResourceMiner),
        .mapObjects = GetMapObjects(),
        .visibleMineSets = m_mineDC->UnlockedMineSets(),
        .greatHallHelpLineEnabled = m_featureLockController->IsFeatureUnlocked(LockableFeature::HelpPanels),
        .pointBurstPoolSize = m_gameConstants->pointBurstPoolSize};
}

std::shared_ptr<MapMineRenderData> MapRenderData::Factory::CreateMine(int mineId) const {
    auto data = std::make_shared<MapMineRenderData>();
    data->id = {MapObjectType::Mine, mineId};
    data->interactable = true;
    // A mine counts as built exactly when it has a pair.
    if (MineDomainController::MineShipPair* pair = m_mineDC->GetMineShipPair(mineId)) {
        const Mine& mine = pair->mine;
        Ship& ship = pair->ship;
        data->constructed = true;
        // These functions refer to the pair itself and copy nothing, so they follow the simulation
        // but need the pair to stay where it is.
        data->shipPosition = [&ship] { return ship.DistanceTraveledPercentage(); };
        data->hasCargo = [&ship] { return ship.HasCargo(); };
        data->shipSpeed = [&mine, &ship] { return mine.GetShippingSpeed() * ship.CurrentSpeedMultiplier(); };
        // The complement of the multiplier: at 0.25 the porter has a quarter of the shipping speed
        // and a stun factor of 0.75.
        data->stunFactor = [&ship] { return 1 - ship.CurrentSpeedMultiplier(); };
        data->stunPorter = [&ship] { ship.Stun(); };
        return data;
    }
    // From here on the mine is a site. Its porter functions stay empty, and calling an empty one
    // throws, so callers look at constructed first.
    data->selectionClickMode = MapObjectSelectionClickMode::ClearSelection;
    data->unlockCost = m_mineDC->MineUnlockCost(mineId);
    // Asks for the price again at each call, whereas unlockCost above keeps the one from the
    // record's making.
    data->purchaseAvailable = [this, mineId] { return m_inventoryDC->Has(m_mineDC->MineUnlockCost(mineId)); };
    data->isWanted = [this, mineId] {
        const TutorialStep* step = m_tutorialDC->CurrentStep();
        // The step names its object as text, so mine 7 matches "7" but not "07".
        return step && step->Definition().type == TutorialStepType::BUILD_MINE &&
               step->Definition().objectId == std::to_string(mineId);
    };
    return data;
}

std::vector<std::shared_ptr<MapObjectRenderData>> MapRenderData::Factory::GetLockedVisibleMines() const {
    std::vector<std::shared_ptr<MapObjectRenderData>> mines;
    for (const MineDefinition& definition : m_tables->Mines())
        if (!m_mineDC->IsMineUnlocked(definition.id) && m_mineDC->IsMineVisible(definition.id))
            mines.push_back(CreateMine(definition.id));
    return mines;
}

std::vector<std::shared_ptr<MapObjectRenderData>> MapRenderData::Factory::GetMapObjects() const {
    using enum MapObjectType;
    std::vector<std::shared_ptr<MapObjectRenderData>> objects;
    const auto add = [&](MapObjectID id, bool constructed) {
        objects.push_back(MapObjectRenderData::Create(id, constructed));
    };
    for (const MapObjectType type : {Ground, Bonfire, OreOrb}) add({type, 0}, true);

    const std::vector<MapObjectID>& fromSkills = m_mapModifierController->Buildings();
    for (const EnumEntry& entry : EnumEntries<MapObjectType>()) {
        const MapObjectID id{static_cast<MapObjectType>(entry.value), 0};
        // These were added above as constructed. A later record would win over the first and could
        // turn them into sites.
        if (id.type == Ground || id.type == OreOrb || id.type == Bonfire) continue;
        // Stays a site until its turn to be built before our eyes.
        if (m_buildingsDC->HasInQueue(id)) continue;
        const bool isFromSkill = Contains(fromSkills, id);
        add(id, isFromSkill || m_buildingsDC->IsUnlocked(id.type));
    }

    for (const MineDefinition& definition : m_tables->Mines()) objects.push_back(CreateMine(definition.id));
    const int currentTier = m_campaignDC->CurrentCampaign().CurrentTierIndex();
    // Runs after the loop over the types, so that its record for tier 0 replaces the one made
    // there. With current tier 2, tiers 0 and 1 are built, and 2 up to and including the highest
    // are sites.
    for (int tier = 0; tier <= m_orderDC->GetMaxTier(OrderType::Area); ++tier)
        add({ChapterObject, tier}, tier < currentTier);
    return objects;
}
