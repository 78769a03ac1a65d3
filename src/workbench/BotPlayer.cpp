/*
 * Plays one visit to the camp: delivers orders, buys plans, sells ore and goods, builds and
 * upgrades mines, and fills the slots of the producers. Wishes picks the plans and orders worth
 * working for, Missing breaks them down into items to craft, and Keep reserves goods and materials
 * for both. SellSurplus respects these reserves and raises coins for the purchases after it, and
 * Assign shares out the crafting. The steps pass their results on in members such as m_wishes,
 * m_missing, m_urgent and m_reserved, so their order in Play matters.
 */
#include "workbench/BotPlayer.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/FindBy.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

namespace {
// The limit on jobs is checked after a whole wish was added, so the list can grow longer than
// eight.
constexpr size_t kPlansInMind = 4, kJobsAtOnce = 8;
constexpr float kPatience = 12 * 3600;        // seconds to gather ore for a wish
constexpr double kSlotShareOfPurse = 0.25;    // what a further slot may cost
// Ends a long series of cheap upgrades; the rest waits for the next look.
constexpr int kUpgradesALook = 60;
// A new mine soon earns more than on its first day: how much its first income counts for.
constexpr double kFaithInMines = 4;
}    // namespace

// Returns how many plans, mines, slots and upgrades were bought; what the investor buys isn't
// counted.
int BotPlayer::Play() {
    // Must come first: later steps write the bottleneck only while it is empty, so the first one
    // found is kept.
    m_bottleneck.clear();
    PickUpOrb();
    m_investor.Play();
    Deliver();
    // Plans that can be paid are bought before the wishes are listed, so nothing is reserved for
    // them afterwards.
    int bought = BuyPlans();
    m_wishes = Wishes();
    // Has to follow Wishes and precede Keep, which reads it. It also fills m_urgent for Assign.
    m_missing = Missing();
    Keep();
    // Sells before mines, slots and upgrades are bought, so that the coins can pay for them at
    // once.
    SellSurplus();
    bought += BuildMines() + AddSlots() + UpgradeMines();
    Assign();
    return bought;
}

// What isn't sold: goods for the wishes, materials for the next crafts. Ore that would take long to gather is
// rather sold until the mines are better.
void BotPlayer::Keep() {
    m_reserved.Clear();
    const ItemCollection rates = m_mines->GetItemAcquisitionRatesPerSecond();
    for (const Wish& wish : m_wishes)
        for (const auto& [type, quantity] : wish.items)
            if (IsInReach(type, quantity, rates)) m_reserved[type] += quantity;
    for (const auto& [type, count] : m_missing) {
        // Needs no check for null, because AddMissing enters only items that have a recipe.
        const ItemRecipe* recipe = m_tables->Recipe(type);
        const ItemProducer* producer = m_production->GetProducer(recipe->producerType);
        // Keeps materials for one craft a slot and one more, but not beyond what is missing. With
        // three slots and ten missing that is four crafts, with two missing it is two. Without a
        // producer it is one.
        const auto crafts = static_cast<float>(producer ? producer->GetSlots().size() + 1 : 1);
        for (const auto& [material, amount] : recipe->materials)
            m_reserved[material] += amount * std::min(count, crafts);
    }
}

// What can be made, or dug while one waits.
bool BotPlayer::IsInReach(ItemType type, float quantity, const ItemCollection& rates) const {
    // A crafted item is judged by its recipe alone, whatever the quantity. For ore, what is
    // lacking must come in within 43200 seconds: at 0.2 a second that is 8640. Ore already in
    // stock passes even at a rate of zero.
    if (const ItemRecipe* recipe = m_tables->Recipe(type)) return CanMake(*recipe);
    return quantity - m_inventory->GetItemQuantity(type) <= kPatience * rates.GetItemQuantity(type);
}

void BotPlayer::PickUpOrb() {
    if (m_map->IsFeatureUnlocked(MapFeature::Shrine) && m_orb->OrbAvailable()) m_orb->GetOrbResources();
}

void BotPlayer::Deliver() {
    for (const Order& order : m_orders->Orders(OrderType::Area)) {
        // The stock is asked again for each order, since an earlier delivery may have used it up.
        if (!m_orders->IsCompleted(order) && m_inventory->Has(order.itemType, order.quantity)) {
            m_orders->UpdateReward();
            m_orders->Deliver(order);
        }
    }
    Campaign& campaign = m_campaign->CurrentCampaign();
    // Only a campaign that runs on orders moves on from here.
    if (campaign.Definition().taskMode != CampaignDefinition::TaskMode::ORDERS) return;
    // With all orders done it goes to the next area, unless this is the last. Otherwise the next
    // tier is tried, provided it has orders at all.
    if (m_orders->AllOrdersCompleted(OrderType::Area) && !campaign.IsLastAreaReached())
        campaign.GoToNextAreaWithoutReset();
    else if (m_orders->TierOrdersCount(OrderType::Area, campaign.CurrentTierIndex() + 1) > 0)
        campaign.TryActivateNextTier();
}

// The cheapest plans of what is in reach, and the orders of the chapter.
std::vector<BotPlayer::Wish> BotPlayer::Wishes() const {
    const ItemCollection rates = m_mines->GetItemAcquisitionRatesPerSecond();
    std::vector<std::pair<double, Wish>> plans;
    for (SkillNode* node : m_tree->Skills()) {
        const Skill* skill = node->AsSkill();
        if (!skill) continue;
        const SkillState state = m_tree->GetState(*node);
        // Only plans in these two states can be bought, and BuyPlans applies the same test.
        if (state != SkillState::ReadyToUnlock && state != SkillState::Upgradeable) continue;
        Wish wish{m_tree->GetRequiredMaterials(*node), "the plan " + node->positionId.ToString()};
        // Nobody saves for a plan that wants far more ore: one day it is simply there.
        if (!std::all_of(wish.items.begin(), wish.items.end(),
                         [&](const auto& item) { return IsInReach(item.first, item.second, rates); }))
            continue;
        // Compares plans by what their materials would sell for. Items without a definition add
        // nothing.
        double worth = 0;
        for (const auto& [type, quantity] : wish.items)
            if (const ItemDefinition* item = m_tables->Item(type))
                worth += item->sellValue.ToDouble() * quantity;
        const bool leadsOn = dynamic_cast<const FogOfWarMapMod*>(skill->MapMod()) ||
                             dynamic_cast<const BuildMapObjectMapMod*>(skill->MapMod());
        // Plans that lift fog or put up a building count for a tenth: one worth 5000 sorts as 500
        // and goes before another worth 600.
        plans.emplace_back(leadsOn ? worth / 10 : worth, std::move(wish));
    }
    // Plans of equal worth keep the order of the tree.
    std::stable_sort(plans.begin(), plans.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    // Without the check, resize would fill a shorter list up with empty wishes.
    if (plans.size() > kPlansInMind) plans.resize(kPlansInMind);

    std::vector<Wish> wishes;
    for (auto& [worth, wish] : plans) wishes.push_back(std::move(wish));
    // Orders come after the plans, so plans get the slots first. Orders of later tiers are left
    // out.
    for (const Order& order : m_orders->Orders(OrderType::Area))
        if (!m_orders->IsCompleted(order) && order.tier <= m_campaign->CurrentCampaign().CurrentTierIndex())
            wishes.push_back({{{order.itemType, order.quantity}}, "an order"});
    return wishes;
}

int BotPlayer::BuyPlans() {
    int bought = 0;
    for (SkillNode* node : m_tree->Skills()) {
        Skill* skill = node->AsSkill();
        if (!skill || !m_tree->PlayerHasRequiredPrice(*node)) continue;
        const SkillState state = m_tree->GetState(*node);
        if (state != SkillState::ReadyToUnlock && state != SkillState::Upgradeable) continue;
        // A plan that changes a mine needs its target before it is bought. PickMine sets it, and
        // without a suitable mine the plan is left for later.
        if (auto* change = dynamic_cast<MineModifierMapMod*>(skill->MapMod()); change && !PickMine(*change))
            continue;
        bought += m_tree->PurchaseSkill(*skill);
    }
    return bought;
}

// The best mine that was never changed, and of its ores the poorest.
bool BotPlayer::PickMine(MineModifierMapMod& change) const {
    // Walks from the back, so the mine built last is tried first. When it returns false, the
    // change has not been touched.
    const std::span<const std::unique_ptr<MineDomainController::MineShipPair>> mines = m_mines->MineMap();
    for (auto pair = mines.rbegin(); pair != mines.rend(); ++pair) {
        const Mine& mine = (*pair)->mine;
        const bool hasChoice = mine.MinableItems().size() > 1;
        if (m_tree->IsMineModified(mine.Id())) continue;
        // A boost applies to the mine as a whole, so it needs no ore and may also go to a mine
        // with a single one.
        if (change.effectType == MineModifierMapMod::Type::BoostMine) {
            change.SetTarget(mine.Id(), ItemType::Undefined);
            return true;
        }
        if (!hasChoice) continue;
        change.SetTarget(mine.Id(), mine.MinableItems().front().type);
        return true;
    }
    return false;
}

// Half of the ore that comes in is sold whatever waits for it: upgrades bring it back many times over.
void BotPlayer::SellSurplus() {
    if (!m_map->IsBuildingConstructed(MapObjectType::Storage)) return;
    // The types are copied first, because selling may change the list of items that is being
    // walked through.
    std::vector<ItemType> types;
    for (const Item& item : m_inventory->Items()) types.push_back(item.Type());
    for (const ItemType type : types) {
        const float* kept = m_reserved.Find(type);
        const float held = m_inventory->GetItemQuantity(type);
        float surplus = held - (kept ? *kept : 0);
        // With 1000 held, 900 reserved and 600 left after the last sale, the plain surplus is 100
        // but half of the new ore is 200, so 200 are sold. This holds for ore only; crafted goods
        // keep their full reserve.
        if (!m_tables->Recipe(type)) surplus = std::max(surplus, (held - m_leftOver[type]) / 2);
        // Of a mountain the share alone is too coarse to leave a basketful.
        const float most = kept && *kept > 0 ? 0.98f : 1.0f;
        // Sell takes a share of the stock, not a number: 200 of 1000 is 0.2. A surplus of at least
        // 1 also means that held isn't zero.
        if (surplus >= 1) m_inventory->Sell(type, std::min(surplus / held, most));
        // Noted after the sale, so that the next visit counts only what has come in since.
        m_leftOver[type] = m_inventory->GetItemQuantity(type);
    }
}

int BotPlayer::AddSlots() {
    int bought = 0;
    for (const auto& [type, producer] : m_production->ItemProducers()) {
        if (!m_map->IsBuildingConstructed(type == ItemProducerType::Refinery ? MapObjectType::Refinery
                                                                             : MapObjectType::Constructor))
            continue;
        // A slot for 100 coins needs 400 in the purse. The purse is asked again for each slot, and
        // AddSlot stands last because it does the buying.
        while (producer->IsNewSlotAvailable() &&
               m_inventory->Has(CurrencyType::Coins, producer->SlotUnlockPrice() / kSlotShareOfPurse) &&
               producer->AddSlot())
            ++bought;
    }
    return bought;
}

// A mine that the purse can pay is built at once: plans and orders wait for its ore.
int BotPlayer::BuildMines() {
    int built = 0;
    for (const MineDefinition& mine : m_tables->Mines())
        if (m_mines->IsMineVisible(mine.id) && !m_mines->IsMineUnlocked(mine.id) &&
            m_inventory->Has(m_mines->MineUnlockCost(mine.id)))
            built += m_mines->BuildMine(mine.id);
    return built;
}

int BotPlayer::UpgradeMines() {
    int bought = 0;
    while (bought < kUpgradesALook) {
        const BigAmount purse = m_inventory->GetCurrencyQuantity(CurrencyType::Coins);
        // Looks at first without regard to the purse, to learn what is worth waiting for.
        MineDeal deal = BestDeal(BigAmount::Infinity());
        // No gain means that BestDeal found nothing and returned an empty deal.
        if (deal.gain <= 0) break;
        if (deal.price > purse) {
            // Keeps what Missing has noted already; coins are named only when no item holds up a
            // wish.
            if (m_bottleneck.empty())
                m_bottleneck = deal.IsNewMine() ? fmt::format("Coins for mine {}", deal.mineId)
                                                : fmt::format("Coins for the {} of mine {}",
                                                              EnumName(deal.stat), deal.mineId);
            // Whatever pays for itself while one waits is bought first.
            const double wait = (deal.price - purse).ToDouble() / std::max(m_deals->Income(), 0.01);
            // Searches again among what can be paid now. If 3000 coins are short and the income is
            // 10 a second, the wait is 300 seconds; a deal that takes longer to pay back would
            // only delay the better one. The lower bound on the income avoids a division by zero.
            deal = BestDeal(purse);
            if (deal.gain <= 0 || 1 / deal.Worth() > wait) break;
        }
        // A refusal has to end the loop, since the next round would find the same deal again.
        if (!(deal.IsNewMine() ? m_mines->BuildMine(deal.mineId)
                               : m_mines->Upgrade(*m_mines->GetMine(deal.mineId), deal.stat)))
            break;
        ++bought;
    }
    return bought;
}

// What pays back soonest.
MineDeal BotPlayer::BestDeal(const BigAmount& purse) const {
    MineDeal best;
    for (MineDeal deal : m_deals->Find()) {
        // Changes only the copy in this loop, yet a new mine is returned with its gain raised
        // fourfold.
        if (deal.IsNewMine()) deal.gain *= kFaithInMines;
        if (deal.price <= purse && deal.Worth() > best.Worth()) best = deal;
    }
    return best;
}

// Counts what the stock lacks, and what that in turn is made of.
void BotPlayer::AddMissing(ItemType type, float quantity, ItemMap& stock, ItemMap& missing) const {
    // The stock is filled in when an item first comes up and then shared by all wishes, so that
    // the same piece isn't promised twice.
    if (!stock.Contains(type)) stock[type] = m_inventory->GetItemQuantity(type);
    // Rounds up to whole pieces: 5 wanted and 2 in stock leave 3 to craft, and at 4 of a material
    // each, 12 of that are asked for in turn.
    const float taken = std::min(stock[type], quantity), lacking = std::ceil(quantity - taken);
    stock[type] -= taken;
    const ItemRecipe* recipe = m_tables->Recipe(type);
    // Ore ends the recursion and isn't entered, because no producer can make it. Recipes must not
    // lead back to themselves.
    if (lacking <= 0 || !recipe) return;
    missing[type] += lacking;
    for (const auto& [material, amount] : recipe->materials)
        AddMissing(material, amount * lacking, stock, missing);
}

// One thing after the other: the first wishes fill the slots.
ItemMap BotPlayer::Missing() {
    ItemMap stock, missing;
    m_urgent.Clear();
    for (const Wish& wish : m_wishes) {
        for (const auto& [type, quantity] : wish.items) {
            // Compares with the full inventory, not with what earlier wishes have left over. Only
            // the first shortage is named.
            if (m_inventory->GetItemQuantity(type) < quantity && m_bottleneck.empty())
                m_bottleneck = EnumName(type) + " for " + wish.name;
            AddMissing(type, quantity, stock, missing);
        }
        // Set by the first wish that lacks something to craft and not changed by later ones. A
        // wish that lacks only ore leaves it empty for the next.
        if (m_urgent.Empty()) m_urgent = missing;
        if (missing.Size() > kJobsAtOnce) break;
    }
    return missing;
}

void BotPlayer::Assign() {
    for (const auto& [type, producer] : m_production->ItemProducers())
        if (m_map->IsBuildingConstructed(type == ItemProducerType::Refinery ? MapObjectType::Refinery
                                                                            : MapObjectType::Constructor))
            AssignProducer(*producer);
}

// Whether its ores are being dug; the rest is a matter of time.
bool BotPlayer::CanMake(const ItemRecipe& recipe) const {
    return std::all_of(recipe.materials.begin(), recipe.materials.end(), [this](const auto& material) {
        const ItemRecipe* inner = m_tables->Recipe(material.first);
        // Crafted materials are followed down to their ores. An ore passes if a mine digs it now
        // or the stock covers one craft.
        return inner ? CanMake(*inner)
                     : m_mines->IsItemBeingMinedNow(material.first) ||
                           m_inventory->GetItemQuantity(material.first) >= material.second;
    });
}

// Lists the jobs this producer can do, counts the slots already working on them, then gives each
// remaining slot to the job with the most work per slot.
void BotPlayer::AssignProducer(ItemProducer& producer) {
    struct Job {
        const ItemRecipe* recipe;
        double seconds;    // of work for one slot
        bool isUrgent;     // the first wish waits for it
        int slots = 0;

        // For each slot, if it gets one more. What the first wish lacks is never left out.
        double Weight() const { return isUrgent && slots == 0 ? HUGE_VAL : seconds / (slots + 1); }
    };
    std::vector<Job> jobs;
    const ItemRecipe* dearest = nullptr;    // when nothing is wanted
    double mostEarned = 0;
    for (const ItemRecipe* recipe : producer.GetAllRecipes()) {
        if (!producer.IsItemRecipeUnlocked(recipe->itemType) || !CanMake(*recipe)) continue;
        // Weighs a job by its total time: 5 missing pieces of 60 seconds make 300.
        if (const float* count = m_missing.Find(recipe->itemType))
            jobs.push_back({recipe, *count * static_cast<double>(recipe->baseProductionTime),
                            m_urgent.Contains(recipe->itemType)});
        const double earned =
            m_itemInfo->GetItemValue(recipe->itemType).ToDouble() / recipe->baseProductionTime;
        if (earned > mostEarned) {
            mostEarned = earned;
            dearest = recipe;
        }
    }
    // With nothing wanted, a refinery makes what earns most per second, while other producers get
    // no new work. As the only job its time doesn't matter.
    if (jobs.empty() && dearest && producer.Type() == ItemProducerType::Refinery)
        jobs.push_back({dearest, 1, false});

    const int slots = static_cast<int>(producer.GetSlots().size());
    std::vector<int> idle;
    for (int slot = 0; slot < slots; ++slot) {
        const ItemType current = producer.GetSlotProcessItemType(slot);
        // Points into jobs, which must not grow from here on.
        Job* job = FindBy(jobs, current, [](const Job& each) { return each.recipe->itemType; });
        // A slot that has a recipe but isn't producing counts as idle, so it can be given other
        // work.
        const bool isWaiting =
            !producer.IsSlotEmpty(slot) && !producer.GetSlots()[slot]->ProductionInProgress();
        if (job && !isWaiting)
            ++job->slots;
        else
            idle.push_back(slot);
    }
    for (const int slot : idle) {
        // Where the most work waits for each slot, of what the stock has materials for.
        Job* most = nullptr;
        for (Job& job : jobs) {
            ItemMap needed;
            producer.FillRequiredMaterials(*job.recipe, needed);
            // Passes over jobs whose materials aren't in stock, even an urgent one, so that the
            // slot isn't left standing.
            if (!m_inventory->Has(needed)) continue;
            if (!most || job.Weight() > most->Weight()) most = &job;
        }
        // If no job has its materials, the other idle slots would find none either.
        if (!most) break;
        // Lowers the weight for the next slot: a job of 600 seconds drops to 300 and lets one of
        // 400 go first.
        ++most->slots;
        // A slot already set to this item is left as it is instead of being started anew.
        if (producer.GetSlotProcessItemType(slot) != most->recipe->itemType)
            producer.CreatePocess(most->recipe->itemType, slot);
    }
}

// Sells only from atLeast points on. The points are read before the reset and returned; with
// atLeast of 1 or more, 0 means that the camp was kept.
int64_t BotPlayer::TrySellCamp(int64_t atLeast) {
    const int64_t points = m_prestige->GetPrestigePoints();
    if (points < atLeast) return 0;
    m_campaign->CurrentCampaign().ResetArea(false, false);
    return points;
}

bool BotPlayer::HasSomethingToBuy() const {
    // Limited to the coins at hand, so a deal that needs saving for doesn't count.
    return BestDeal(m_inventory->GetCurrencyQuantity(CurrencyType::Coins)).gain > 0 ||
           m_tree->SkillUnlockAvailable();
}

// A single mine is enough, since its ore makes waiting worthwhile. Without one there must be
// something to buy right now.
bool BotPlayer::HasSomethingToDo() const { return m_mines->UnlockedMinesCount() > 0 || HasSomethingToBuy(); }
