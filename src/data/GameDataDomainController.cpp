/*
 * Keeps the loaded tables and answers lookups by campaign, type or id. GameData and
 * GameDataCreator fill it through the setters, which replace a table whole; the getters mostly
 * hand out references and pointers into that storage, good until the same table is set again. A
 * list that isn't there comes back empty. A single entry that isn't there comes back as null, in
 * most cases with a line in the log, so callers must check.
 */
#include "data/GameDataDomainController.h"

#include "core/GameVariant.h"
#include "engine/base/FindBy.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace {
constexpr size_t kTutorialSteps = 13;    // what the tribe's menu leaves of the tutorial

template <class List>
const List& Of(const GameDataDomainController::ByCampaign<List>& lists, CampaignType campaign) {
    // Static, because the function returns a reference and a local list would be gone by then.
    static const List kNothing;
    const List* list = lists.Find(campaign);
    return list ? *list : kNothing;
}

template <class T>
GameDataDomainController::ByCampaign<std::vector<T>> GroupByCampaign(std::vector<T> list) {
    GameDataDomainController::ByCampaign<std::vector<T>> groups;
    // Keeps the elements' order within each campaign. The campaign is read as the key before
    // push_back moves the element away.
    for (T& element : list) groups[element.campaignType].push_back(std::move(element));
    return groups;
}
}    // namespace

const std::vector<MineDefinition>& GameDataDomainController::GetMineDefinitions(CampaignType campaign) const {
    return Of(m_mineDefinition, campaign);
}

const MineDefinition* GameDataDomainController::GetMineDefinition(CampaignType campaign, int id) const {
    const MineDefinition* mine = FindBy(GetMineDefinitions(campaign), id, &MineDefinition::id);
    if (!mine) LogError(this, "Can't find mine with id {}", id);
    return mine;
}

const std::vector<ItemDefinition>& GameDataDomainController::GetItemDefinitions(CampaignType campaign) const {
    return Of(m_itemDefinition, campaign);
}

const ItemDefinition* GameDataDomainController::GetItemDefinition(CampaignType campaign,
                                                                  ItemType type) const {
    const auto* places = m_itemPlaces.Find(campaign);
    const auto index = static_cast<size_t>(type);
    // m_itemPlaces holds, for each item type, its index in the campaign's list plus 1, so that 0
    // can mean "not there". The third item has place 3 and is found at index 2. A type past the
    // end of the array, or an unknown campaign, counts as not there too.
    const int place = places && index < places->size() ? (*places)[index] : 0;
    if (place > 0) return &GetItemDefinitions(campaign)[place - 1];
    LogError(this, "Can't find item {} in campaign {}", EnumName(type), EnumName(campaign));
    return nullptr;
}

const std::vector<ItemRecipe>& GameDataDomainController::GetRecipes(CampaignType campaign) const {
    return Of(m_itemRecipes, campaign);
}

std::vector<const ItemRecipe*> GameDataDomainController::GetRecipes(CampaignType campaign,
                                                                    ItemProducerType producer) const {
    // Points into the stored recipes and keeps their order; nothing is logged when the producer
    // has none.
    std::vector<const ItemRecipe*> recipes;
    for (const ItemRecipe& recipe : GetRecipes(campaign))
        if (recipe.producerType == producer) recipes.push_back(&recipe);
    return recipes;
}

// Null without a log line, because an item may rightly have no recipe: ReadItems skips those.
const ItemRecipe* GameDataDomainController::GetRecipe(CampaignType campaign, ItemType type) const {
    return FindBy(GetRecipes(campaign), type, &ItemRecipe::itemType);
}

const ItemProducerDefinition* GameDataDomainController::GetItemProducerDefinition(
    ItemProducerType type) const {
    const ItemProducerDefinition* producer =
        FindBy(m_itemProducerDefinitions, type, &ItemProducerDefinition::type);
    if (!producer) LogError(this, "Can't find item producer with type {}", EnumName(type));
    return producer;
}

const std::vector<Order>& GameDataDomainController::GetOrders(CampaignType campaign, int areaIndex) const {
    static const std::vector<Order> kNothing;
    const ChapterOrders& chapters = Of(m_orders, campaign);
    // An index below 0 or past the last chapter gives the empty list. Both arms are const lists
    // that outlive the call, so the result is a reference and not a temporary copy.
    return areaIndex >= 0 && static_cast<size_t>(areaIndex) < chapters.size() ? chapters[areaIndex]
                                                                              : kNothing;
}

const DailyOrderItemData* GameDataDomainController::GetDailyOrderItemData(CampaignType campaign,
                                                                          ItemType type) const {
    // One list serves all campaigns, so both the campaign and the type must match.
    for (const DailyOrderItemData& data : m_dailyOrderItemData)
        if (data.campaignType == campaign && data.itemType == type) return &data;
    LogError(this, "Can't find daily order data with type {}", EnumName(type));
    return nullptr;
}

// The store still owns the nodes, so callers must not delete them. The pointers aren't const: a
// change made through one is seen by everyone who asks for the same node.
std::vector<SkillNode*> GameDataDomainController::GetBuildSkills(CampaignType campaign) const {
    std::vector<SkillNode*> nodes;
    for (const std::unique_ptr<SkillNode>& node : m_buildSkills)
        if (node->campaignType == campaign) nodes.push_back(node.get());
    return nodes;
}

std::vector<SkillNode*> GameDataDomainController::GetPermanentSkills() const {
    std::vector<SkillNode*> nodes;
    // All nodes, whatever their campaign, unlike GetBuildSkills.
    for (const std::unique_ptr<SkillNode>& node : m_permanentSkills) nodes.push_back(node.get());
    return nodes;
}

const std::vector<ManagerDefinition>& GameDataDomainController::GetManagerDefinitions(
    CampaignType campaign) const {
    return Of(m_managerDefs, campaign);
}

const ManagerDefinition* GameDataDomainController::GetManagerDefinition(CampaignType campaign, int id) const {
    const ManagerDefinition* manager = FindBy(GetManagerDefinitions(campaign), id, &ManagerDefinition::id);
    if (!manager) LogError(this, "Can't find manager with id {}", id);
    return manager;
}

std::vector<int> GameDataDomainController::GetManagerDefinitionIds(CampaignType campaign) const {
    std::vector<int> ids;
    for (const ManagerDefinition& manager : GetManagerDefinitions(campaign)) ids.push_back(manager.id);
    return ids;
}

const RoomDefinition* GameDataDomainController::GetRoomDefinition(RoomType type) const {
    const RoomDefinition* room = FindBy(m_roomDefinitions, type, &RoomDefinition::type);
    if (!room) LogError(this, "Can't find room with type {}", EnumName(type));
    return room;
}

const std::vector<TaskDefinition>& GameDataDomainController::GetTaskDefinitions(CampaignType campaign) const {
    return Of(m_taskDefinitions, campaign);
}

// Returns a copy, so the cut below leaves the stored steps whole. With the tribe's menu 20 steps
// become the first 13; the size is checked first because begin() + 13 must not pass the end.
// Campaigns other than Main have no tutorial.
std::vector<TutorialStepDefinition> GameDataDomainController::GetTutorialStepDefinitions(
    CampaignType campaign) const {
    if (campaign != CampaignType::Main) return {};
    std::vector<TutorialStepDefinition> steps = m_tutorialStepDefinitions;
    if (m_variant->hasTribeMenu && steps.size() > kTutorialSteps)
        steps.erase(steps.begin() + kTutorialSteps, steps.end());
    return steps;
}

// An unknown campaign and an unknown table both end in the empty list, without a log line.
const std::vector<BigAmount>& GameDataDomainController::GetEventData(CampaignType campaign,
                                                                     std::string_view id) const {
    static const std::vector<BigAmount> kNothing;
    const std::vector<BigAmount>* table = Of(m_eventData, campaign).Find(std::string(id));
    return table ? *table : kNothing;
}

const CampaignDefinition* GameDataDomainController::GetCampaign(CampaignType campaign) const {
    const CampaignDefinition* definition =
        FindBy(m_campaignDefinitions, campaign, &CampaignDefinition::campaignType);
    if (!definition) LogError(this, "Can't find campaign with type {}", EnumName(campaign));
    return definition;
}

std::vector<const CampaignDefinition*> GameDataDomainController::GetCampaigns() const {
    std::vector<const CampaignDefinition*> campaigns;
    for (const CampaignDefinition& campaign : m_campaignDefinitions) campaigns.push_back(&campaign);
    return campaigns;
}

void GameDataDomainController::SetMineDefinitions(ByCampaign<std::vector<MineDefinition>> definitions) {
    m_mineDefinition = std::move(definitions);
}

void GameDataDomainController::SetItemDefinitions(std::vector<ItemDefinition> definitions) {
    m_itemDefinition = GroupByCampaign(std::move(definitions));
    // The places must be rebuilt together with the lists, or GetItemDefinition would return the
    // wrong item. Clearing them first drops campaigns that the new list no longer has.
    m_itemPlaces.Clear();
    for (const auto& [campaign, items] : m_itemDefinition)
        for (size_t i = 0; i < items.size(); ++i)
            m_itemPlaces[campaign][static_cast<size_t>(items[i].type)] = static_cast<uint8_t>(i + 1);
}

void GameDataDomainController::SetItemRecipes(std::vector<ItemRecipe> recipes) {
    m_itemRecipes = GroupByCampaign(std::move(recipes));
}

void GameDataDomainController::SetItemProducerDefinitions(std::vector<ItemProducerDefinition> definitions) {
    m_itemProducerDefinitions = std::move(definitions);
}

void GameDataDomainController::SetManagerDefinitions(std::vector<ManagerDefinition> definitions) {
    m_managerDefs = GroupByCampaign(std::move(definitions));
}

// Not to be mixed up with the overload above: this one fills m_managerDefinitions, while the
// getters by campaign read m_managerDefs.
void GameDataDomainController::SetManagerDefinitions(MetaManagerDefinitions definitions) {
    m_managerDefinitions = std::move(definitions);
}

void GameDataDomainController::SetRoomDefinitions(std::vector<RoomDefinition> definitions) {
    m_roomDefinitions = std::move(definitions);
}

void GameDataDomainController::SetTaskDefinitions(ByCampaign<std::vector<TaskDefinition>> definitions) {
    m_taskDefinitions = std::move(definitions);
}

void GameDataDomainController::SetTutorialStepsDefinitions(std::vector<TutorialStepDefinition> definitions) {
    m_tutorialStepDefinitions = std::move(definitions);
}

// Pointers from GetCampaign and GetCampaigns lead into the old list and must be fetched again
// after this call.
void GameDataDomainController::SetCampaignDefinitions(std::vector<CampaignDefinition> definitions) {
    m_campaignDefinitions = std::move(definitions);
}
