/*
 * Keeps its data in two shapes: lists grouped by campaign, and flat lists or single definitions
 * for the rest. The inline setters replace whatever was there, and the getters hand out references
 * and pointers wherever their return type allows. Filling therefore has to end before anyone keeps
 * a pointer to an element, since replacing a list destroys its old elements. A getter that returns
 * a vector by value builds a new one on each call, so a caller that needs it often does better to
 * hold on to it.
 */
#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "data/ItemDefinition.h"
#include "data/ItemRecipe.h"
#include "data/definitions/CampaignDefinition.h"
#include "data/definitions/DailyOrderItemData.h"
#include "data/definitions/ItemProducerDefinition.h"
#include "data/definitions/ManagerDefinition.h"
#include "data/definitions/MetaManagerDefinitions.h"
#include "data/definitions/MineDefinition.h"
#include "data/definitions/Order.h"
#include "data/definitions/RoomDefinition.h"
#include "data/definitions/SeasonDefinition.h"
#include "data/definitions/SkillNode.h"
#include "data/definitions/StatModDataDefinition.h"
#include "data/definitions/TaskDefinition.h"
#include "data/definitions/TutorialStepDefinition.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

// Only named here, for the Injected member below; a source that reads its fields has to include
// the definition itself.
struct GameVariant;

// The game's tables: everything that never changes while the game runs. Filled once at start-up, and only
// asked from then on. What it answers lives as long as it does. Whatever is missing gives none or an empty
// list; where that can only be a mistake, a line in the log tells.
class GameDataDomainController {
public:
    // With the campaign as the key, the same id or ItemType can stand in several campaigns with
    // different data, which is why the lookups ask for both.
    template <class T>
    using ByCampaign = OrderedMap<CampaignType, T>;
    using ChapterOrders = std::vector<std::vector<Order>>;    // by chapter index
    using EventTables = OrderedMap<std::string, std::vector<BigAmount>>;

    const std::vector<MineDefinition>& GetMineDefinitions(CampaignType campaign) const;
    const MineDefinition* GetMineDefinition(CampaignType campaign, int id) const;

    const std::vector<ItemDefinition>& GetItemDefinitions(CampaignType campaign) const;
    const ItemDefinition* GetItemDefinition(CampaignType campaign, ItemType type) const;
    const std::vector<ItemRecipe>& GetRecipes(CampaignType campaign) const;
    // The vector belongs to the caller, but it holds pointers to definitions, not copies. They
    // stay good only as long as the recipes aren't set again.
    std::vector<const ItemRecipe*> GetRecipes(CampaignType campaign, ItemProducerType producer) const;
    const ItemRecipe* GetRecipe(CampaignType campaign, ItemType type) const;    // silent
    const ItemProducerDefinition* GetItemProducerDefinition(ItemProducerType type) const;

    // Two steps lead to the list: the campaign, then the place in its ChapterOrders. Indexes count
    // from 0, so 2 stands for the third chapter.
    const std::vector<Order>& GetOrders(CampaignType campaign, int areaIndex) const;
    const DailyOrderItemData* GetDailyOrderItemData(CampaignType campaign, ItemType type) const;

    // The nodes come as non-const pointers even though the method is const: a change made through
    // one is seen by everybody who holds the same node.
    std::vector<SkillNode*> GetBuildSkills(CampaignType campaign) const;
    std::vector<SkillNode*> GetPermanentSkills() const;

    const std::vector<ManagerDefinition>& GetManagerDefinitions(CampaignType campaign) const;
    const ManagerDefinition* GetManagerDefinition(CampaignType campaign, int id) const;
    std::vector<int> GetManagerDefinitionIds(CampaignType campaign) const;
    // Without arguments this gives the whole MetaManagerDefinitions, not one manager. The overload
    // with a campaign and an id gives a pointer to a single ManagerDefinition, a different type,
    // so the two can't stand in for each other.
    const MetaManagerDefinitions& GetManagerDefinition() const { return m_managerDefinitions; }

    // A reference can't say that something is missing: before the setter has run, this is a
    // default-built definition. The same goes for the colony's.
    const StatModDataDefinition& GetBeaconStatModDataDefinition() const {
        return m_beaconStatModDataDefinition;
    }
    const std::vector<int>& GetBeaconMineSetUpgradePrices() const { return m_beaconMineSetUpgradePrices; }
    const StatModDataDefinition& GetColonyStatModDataDefinition() const {
        return m_colonyStatModDataDefinition;
    }

    const RoomDefinition* GetRoomDefinition(RoomType type) const;
    const std::vector<RoomDefinition>& GetRoomDefinitions() const { return m_roomDefinitions; }

    const std::vector<TaskDefinition>& GetTaskDefinitions(CampaignType campaign) const;
    // Returns copies, unlike the task definitions above: changing a step in the answer leaves the
    // table as it is.
    std::vector<TutorialStepDefinition> GetTutorialStepDefinitions(CampaignType campaign) const;
    // The id is looked for within one campaign's EventTables, so two campaigns may use the same id
    // for different amounts.
    const std::vector<BigAmount>& GetEventData(CampaignType campaign, std::string_view id) const;    // silent
    const std::vector<SPTaskDefinition>& GetSeasonTasksDefs() const { return m_seasonPassTasksDefs; }
    const std::vector<SeasonDefinition>& GetSeasonDefs() const { return m_seasonDefs; }

    const CampaignDefinition* GetCampaign(CampaignType campaign) const;
    std::vector<const CampaignDefinition*> GetCampaigns() const;

    // Filling, at start-up alone. Lists keep their order, also when they are grouped by campaign.
    void SetMineDefinitions(ByCampaign<std::vector<MineDefinition>> definitions);
    // Takes one flat list for all campaigns, while the member holds a list for each. Whatever
    // regroups it must also fill m_itemPlaces, as both describe the same order.
    void SetItemDefinitions(std::vector<ItemDefinition> definitions);
    void SetItemRecipes(std::vector<ItemRecipe> recipes);
    void SetItemProducerDefinitions(std::vector<ItemProducerDefinition> definitions);
    void SetManagerDefinitions(std::vector<ManagerDefinition> definitions);
    void SetManagerDefinitions(MetaManagerDefinitions definitions);
    void SetBuildSkills(SkillNodes nodes) { m_buildSkills = std::move(nodes); }
    void SetPermanentSkills(SkillNodes nodes) { m_permanentSkills = std::move(nodes); }
    void SetBeaconStatModDataDefinition(const StatModDataDefinition& d) { m_beaconStatModDataDefinition = d; }
    void SetBeaconMineSetUpgradePrices(std::vector<int> prices) {
        m_beaconMineSetUpgradePrices = std::move(prices);
    }
    void SetColonyStatModDataDefinition(const StatModDataDefinition& d) { m_colonyStatModDataDefinition = d; }
    void SetRoomDefinitions(std::vector<RoomDefinition> definitions);
    void SetTaskDefinitions(ByCampaign<std::vector<TaskDefinition>> definitions);
    void SetTutorialStepsDefinitions(std::vector<TutorialStepDefinition> definitions);
    void SetCampaignDefinitions(std::vector<CampaignDefinition> definitions);
    void SetOrders(ByCampaign<ChapterOrders> orders) { m_orders = std::move(orders); }
    void SetDailyOrdersItemData(std::vector<DailyOrderItemData> data) {
        m_dailyOrderItemData = std::move(data);
    }
    void SetEventsData(ByCampaign<EventTables> data) { m_eventData = std::move(data); }
    void SetSeasonTasksDefs(std::vector<SPTaskDefinition> tasks) { m_seasonPassTasksDefs = std::move(tasks); }
    void SetSeasonDefs(std::vector<SeasonDefinition> seasons) { m_seasonDefs = std::move(seasons); }

private:
    Injected<GameVariant> m_variant;

    ByCampaign<std::vector<MineDefinition>> m_mineDefinition;
    ByCampaign<std::vector<ItemDefinition>> m_itemDefinition;
    // Points into the campaign's list in m_itemDefinition: the third definition is stored as 3 and
    // found at index 2. Reordering that list without renewing the places would answer with the
    // wrong item. A uint8_t ends at 255, so a campaign can't have more definitions than that.
    ByCampaign<std::array<uint8_t, EnumCount<ItemType>()>> m_itemPlaces;    // by type, plus 1; 0 for none
    ByCampaign<std::vector<ItemRecipe>> m_itemRecipes;
    // One list for all campaigns, though its getter takes a campaign as well as a type.
    std::vector<DailyOrderItemData> m_dailyOrderItemData;
    SkillNodes m_buildSkills, m_permanentSkills;
    std::vector<ItemProducerDefinition> m_itemProducerDefinitions;
    // Holds ManagerDefinition by campaign; m_managerDefinitions below is a separate table of
    // another type, and the type of the argument decides which SetManagerDefinitions overload
    // runs.
    ByCampaign<std::vector<ManagerDefinition>> m_managerDefs;
    MetaManagerDefinitions m_managerDefinitions;    // of the old kind
    StatModDataDefinition m_beaconStatModDataDefinition, m_colonyStatModDataDefinition;
    std::vector<int> m_beaconMineSetUpgradePrices;
    std::vector<RoomDefinition> m_roomDefinitions;
    ByCampaign<std::vector<TaskDefinition>> m_taskDefinitions;
    std::vector<TutorialStepDefinition> m_tutorialStepDefinitions;
    std::vector<CampaignDefinition> m_campaignDefinitions;
    ByCampaign<ChapterOrders> m_orders;
    ByCampaign<EventTables> m_eventData;
    std::vector<SPTaskDefinition> m_seasonPassTasksDefs;
    std::vector<SeasonDefinition> m_seasonDefs;
};
