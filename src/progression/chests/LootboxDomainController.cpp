/*
 * Defines the chests, opens them for free, for an ad or for currency, and draws what is in them.
 * Opening a chest only returns its content; chiefs and valor tokens are credited when that content
 * is passed to Grant, either to the running campaign's controllers or to another campaign's saved
 * state. Initialize has to come first, because the free and the ad chest are looked up by id and
 * dereferenced without a check. The chest of the old kind, at the end, creates its manager at
 * once.
 */
#include "progression/chests/LootboxDomainController.h"

#include "core/GameConstants.h"
#include "core/GameVariant.h"
#include "core/Random.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "engine/base/Log.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"

#include <algorithm>

namespace {
// Ids in the table that Initialize fills, not positions in it.
constexpr int kChestWithRareChance = 0, kBeginnersChest = 3;
constexpr size_t kBeginnersManagers = 4;

Currency Gems(int price) { return {CurrencyType::Premium, price}; }
}    // namespace

// The braces of common and rare give different chiefs, total cards and the chance of one more
// card. So {2, 5} is five cards spread over two chiefs, and {0, 0, 0.1f} is normally none, but
// sometimes a single rare card. The beginner's chest looks like chest 0, but its empty rare part
// can't yield a rare chief.
void LootboxDomainController::Initialize() {
    m_manager20Lootboxes = {
        {.id = kChestWithRareChance,
         .imageName = "tex.lootbox0",
         .modelName = "prefab.chest0",
         .nameKey = "#LOOTBOX_0_TITLE",
         .price = Gems(50),
         .common = {1, 1},
         .rare = {0, 0, 0.1f},
         .valorPerMin = 30,
         .availableForFree = true},
        {.id = 1,
         .imageName = "tex.lootbox1",
         .modelName = "prefab.chest1",
         .nameKey = "#LOOTBOX_1_TITLE",
         .price = Gems(175),
         .common = {2, 5},
         .rare = {1, 1},
         .valorPerMin = 60},
        {.id = 2,
         .imageName = "tex.lootbox2",
         .modelName = "prefab.chest2",
         .nameKey = "#LOOTBOX_2_TITLE",
         .price = Gems(400),
         .common = {3, 8},
         .rare = {2, 4},
         .valorPerMin = 120},
        {.id = kBeginnersChest,
         .imageName = "tex.lootbox0",
         .modelName = "prefab.chest0",
         .nameKey = "#LOOTBOX_0_TITLE",
         .price = Gems(0),
         .common = {1, 1},
         .rare = {},
         .valorPerMin = 30,
         .hidden = true},
    };
}

// Null for an unknown id.
const Lootbox* LootboxDomainController::GetLootbox(int id) const {
    return FindBy(m_manager20Lootboxes, id, &Lootbox::id);
}

// Forgets both claims and the running cooldown, so that the free and the ad chest can be opened
// again.
void LootboxDomainController::Reset() {
    m_freeChest.Stop();
    m_freeChestClaimed = m_adChestClaimed = false;
}

std::optional<LootboxUnboxedContent> LootboxDomainController::OpenFreeLootbox() {
    if (m_freeChestClaimed) return std::nullopt;
    m_freeChestClaimed = true;
    // The cooldown counts from the opening, not from the moment the content is granted.
    m_freeChest.Start(static_cast<float>(m_gameConstants->FreeChestCooldownSeconds));
    return GetLootboxContent(FreeLootbox());
}

const Lootbox& LootboxDomainController::FreeLootbox() const {
    const auto& managers = m_manager20DC->Managers();
    // Four common chiefs still get the beginner's chest; a fifth chief, or a single rare one,
    // switches to the chest with a rare chance.
    const bool isBeginner = managers.size() <= kBeginnersManagers &&
                            std::none_of(managers.begin(), managers.end(), [](const auto& owned) {
                                return owned->Definition().managerRarity == ManagerRarity::Rare;
                            });
    return *GetLootbox(isBeginner ? kBeginnersChest : kChestWithRareChance);
}

std::optional<LootboxUnboxedContent> LootboxDomainController::OpenAdLootbox() {
    if (m_adChestClaimed) return std::nullopt;
    m_adChestClaimed = true;
    // Beginners get the chest with a rare chance here too, unlike with the free one.
    return GetLootboxContent(*GetLootbox(kChestWithRareChance));
}

std::optional<LootboxUnboxedContent> LootboxDomainController::BuyLootbox(const Lootbox& lootbox) {
    using Items = HardCurrencySpendEvent::Items;
    // Checked before anything is taken, so a refused purchase changes nothing.
    if (!m_inventoryDC->Has(lootbox.price)) return std::nullopt;
    m_inventoryDC->RemoveCurrency(lootbox.price, CurrencySpendReason::Manager);
    // Only these two chests have a telemetry item of their own; others are sold without an event.
    if (lootbox.id == 1 || lootbox.id == 2)
        m_telemetry->SendObject(HardCurrencySpendEvent{lootbox.id == 1 ? Items::Lootbox1 : Items::Lootbox2,
                                                       lootbox.price.quantity});
    return GetLootboxContent(lootbox);
}

LootboxUnboxedContent LootboxDomainController::GetLootboxContent(const Lootbox& lootbox) {
    return GetLootboxContent(m_campaignDC->CurrentCampaignType(), lootbox);
}

LootboxUnboxedContent LootboxDomainController::GetLootboxContent(CampaignType campaign,
                                                                 const Lootbox& lootbox) {
    LootboxUnboxedContent content;
    content.lootboxId = lootbox.id;
    // Common cards are drawn first because the map keeps the order in which chiefs are added.
    DrawCards(campaign, lootbox.common, ManagerRarity::Common, content);
    DrawCards(campaign, lootbox.rare, ManagerRarity::Rare, content);
    // Minutes to seconds: 30 becomes 1800.
    content.valorTokens = m_valorGeneratorDC->ResolveReward(lootbox.valorPerMin * 60);
    return content;
}

// An unknown id is logged and skipped, so the result can be shorter than the list of ids. Match
// contents to chests by lootboxId, not by position.
std::vector<LootboxUnboxedContent> LootboxDomainController::GetLootboxContent(
    CampaignType campaign, std::span<const int> lootboxIds) {
    std::vector<LootboxUnboxedContent> contents;
    for (const int id : lootboxIds) {
        if (const Lootbox* lootbox = GetLootbox(id))
            contents.push_back(GetLootboxContent(campaign, *lootbox));
        else
            LogError(this, "No chest {}", id);
    }
    return contents;
}

void LootboxDomainController::Grant(const LootboxUnboxedContent& content) {
    for (const auto& [chief, cards] : content.managers) m_manager20DC->AddManager(chief, cards);
    m_inventoryDC->AddCurrency(CurrencyType::ValorToken, content.valorTokens);
}

// The running campaign is credited through its live controllers. For any other one, the saved
// nodes are read, changed and written back whole.
void LootboxDomainController::Grant(const LootboxUnboxedContent& content, CampaignType campaign) {
    if (campaign == m_campaignDC->CurrentCampaignType()) return Grant(content);
    // Looked up before the first write, so that a campaign without a saved wallet gets neither
    // chiefs nor tokens.
    const Json* currency = m_gameState->GetNode(campaign, {"inventory", "currency"});
    if (!currency)
        return LogError(this, "Nothing is saved of {} that could take a chest", EnumName(campaign));
    const std::shared_ptr<ManagerInventory> chiefs = LoadChiefs(campaign);
    for (const auto& [chief, cards] : content.managers) chiefs->AddManager(chief, cards);
    m_gameState->ReplaceNode(campaign, chiefs->GetJson(), {"managers", "unlocked"});

    // A copy of the whole wallet, since ReplaceNode swaps the complete node and the other
    // currencies must survive.
    Json wallet = *currency;
    Json& valor = wallet[EnumName(CurrencyType::ValorToken)];
    // Amounts are saved as text; one that can't be parsed counts as 0, so the tokens are still
    // added.
    valor = (BigAmount::Parse(valor.ToText()).value_or(0) + content.valorTokens).ToText();
    m_gameState->ReplaceNode(campaign, std::move(wallet), {"inventory", "currency"});
}

std::shared_ptr<const ManagerInventory> LootboxDomainController::ChiefsOf(CampaignType campaign) const {
    if (campaign != m_campaignDC->CurrentCampaignType()) return LoadChiefs(campaign);
    // The empty first argument means that no count is kept and nothing is deleted. The pointer
    // holds only as long as the controller keeps this inventory, so use it briefly and don't store
    // it.
    return {std::shared_ptr<void>(), &m_manager20DC->GetInventory()};    // lent, not owned
}

// Builds a separate inventory from the saved chiefs. Changes to it reach the saved state only when
// the caller writes its JSON back, as Grant does.
std::shared_ptr<ManagerInventory> LootboxDomainController::LoadChiefs(CampaignType campaign) const {
    std::shared_ptr<ManagerInventory> chiefs = m_services.Make<ManagerInventory>(campaign);
    if (const Json* saved = m_gameState->GetNode(campaign, {"managers", "unlocked"}))
        chiefs->PopulateJson(*saved);
    return chiefs;
}

void LootboxDomainController::DrawCards(CampaignType campaign, const Lootbox::Cards& cards,
                                        ManagerRarity rarity, LootboxUnboxedContent& content) {
    // The extra card is decided before the split. For {0, 0, 0.1f}, a draw below 0.1 asks for one
    // card of one chief, because max(0, 1) lifts the number of chiefs from 0 to 1; otherwise the
    // split is empty and the method returns.
    const int more = m_random->Range(0, 1) < cards.additionalProbability ? 1 : 0;
    const std::vector<int> parts =
        GenerateEachCardCount(cards.totalCount + more, std::max(cards.uniqueCount, more));
    if (parts.empty()) return;

    Candidates candidates = GetEligible(campaign);
    std::erase_if(candidates, [rarity](const auto* each) { return each->managerRarity != rarity; });
    const std::shared_ptr<const ManagerInventory> chiefs = ChiefsOf(campaign);
    // Counts only chiefs of the drawn rarity, because GetNewManagerIds compares the size of this
    // list with generationOrder.
    std::vector<int> owned;
    for (const auto& chief : chiefs->Managers())
        if (chief->Definition().managerRarity == rarity) owned.push_back(chief->Id());
    GetNewManagerIds(std::move(candidates), std::move(owned), parts, content);
}

// Chiefs whose unlock point has been reached, including one that unlocks exactly there. A variant
// without chapters measures progress by the highest unlocked mine, others by the campaign's area.
// The pointers refer to the game data's own definitions.
LootboxDomainController::Candidates LootboxDomainController::GetEligible(CampaignType campaign) const {
    const bool byMine = !m_variant->hasChapters;
    const int reached =
        byMine ? m_mineDC->MainCampaignMaxUnlockedMine() : m_campaignDC->GetCurrentAreaIndex(campaign);
    Candidates eligible;
    for (const ManagerDefinition& each : m_gameDataDC->GetManagerDefinitions(campaign))
        if ((byMine ? each.unlocksAtMine : each.unlocksAtChapter) <= reached) eligible.push_back(&each);
    return eligible;
}

// A total as a sum of positive parts. What is still to come leaves each part room for at least one.
std::vector<int> LootboxDomainController::GenerateEachCardCount(int total, int parts) {
    std::vector<int> counts;
    if (total < parts) {
        LogError(this, "Impossible to generate, targetSum less then totalNumbers.");
        return counts;
    }
    for (int left = parts; left > 0; --left) {
        // With 5 cards in 2 parts the first draw is bounded by 5 - 1 = 4; if it gives 3, the last
        // part takes the remaining 2.
        const int count = left == 1 ? total : m_random->Next(1, total - (left - 1));
        counts.push_back(count);
        total -= count;
    }
    return counts;
}

// Gives each part to a different chief. The next one in generationOrder comes first, and only when
// there is none does chance decide, which can also bring more cards for a chief already owned.
void LootboxDomainController::GetNewManagerIds(Candidates candidates, std::vector<int> owned,
                                               std::span<const int> parts, LootboxUnboxedContent& content) {
    // Only logged: the loop goes on and drops the parts for which no chief is left.
    if (candidates.size() < parts.size())
        LogError(this, "{} chiefs for {} kinds of cards", candidates.size(), parts.size());
    for (const int count : parts) {
        if (candidates.empty()) return;
        // With three chiefs owned it looks for order 3, as the order starts at 0.
        auto taken = std::find_if(candidates.begin(), candidates.end(), [&](const ManagerDefinition* each) {
            return each->generationOrder == static_cast<int>(owned.size()) && !Contains(owned, each->id);
        });
        if (taken == candidates.end())
            taken = candidates.begin() + m_random->Next(static_cast<int>(candidates.size()));
        // Read before the erase, which invalidates the iterator.
        const int id = (*taken)->id;
        candidates.erase(taken);
        content.managers[id] = count;
        // Moves the order on within the same chest: if two were owned and order 2 was just drawn,
        // the next part looks for order 3.
        if (!Contains(owned, id)) owned.push_back(id);
    }
}

bool LootboxDomainController::OpenLootbox(const LootboxBasic& lootbox) {
    if (!m_inventoryDC->Has(lootbox.price)) return false;
    m_inventoryDC->RemoveCurrency(lootbox.price, CurrencySpendReason::Manager);
    m_telemetry->SendObject(
        HardCurrencySpendEvent{HardCurrencySpendEvent::Items::Undefined, lootbox.price.quantity});
    // The drawn index is the manager's level, since levelWeights has one weight per level from 0.
    m_managerDC->CreateManager(m_random->TakeWeightedRandomIndex(lootbox.levelWeights));
    return true;
}
