/*
 * Works out where to send the player so that a task can be advanced now. Most methods check the
 * preconditions in order and, at the first one that is missing, return the way to that instead: a
 * building, a feature, a mine or a plan of the build tree. Where several places would do, a Choice
 * picks one, and where none is left a NoWay link takes its place. The links are built from the
 * state at the time of the call, so they have to be asked for again when that state changes.
 */
#include "liveops/tasks/TaskWays.h"

#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/FeatureLockController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>

namespace {
constexpr const char* kLater = "#TOAST_COME_BACK_LATER";
constexpr const char* kAllDone = "#TASK_ALL_DONE";
constexpr const char* kBoosted = "#BOOSTERS_TIME_DISABLED";
}    // namespace

// Of all places where it can be done: the first that the player can pay, else the first.
class TaskWays::Choice {
public:
    void Offer(ActionLink link, bool isPayable) {
        // What is held stays if it is payable or if the new link is not. Offering A and B
        // unpayable, then C and D payable, holds A, A, C and C in turn.
        if (m_link && (m_isPayable || !isPayable)) return;
        m_link = std::move(link);
        m_isPayable = isPayable;
    }
    explicit operator bool() const { return m_link.has_value(); }
    // Only after the bool test, since an empty optional must not be dereferenced; the link is
    // moved out, so it can be taken once.
    ActionLink Take() { return std::move(*m_link); }

private:
    std::optional<ActionLink> m_link;
    bool m_isPayable = false;
};

// Visible mines win over hidden ones, even if none of them can be paid. Only when there is no
// visible one does the first hidden mine count, through the plan that lifts the fog from its set.
// With every matching mine unlocked, or none matching, the answer is that all is done.
ActionLink TaskWays::ToNewMine(const Mines& which) const {
    Choice choice;
    const MineDefinition* hidden = nullptr;
    for (const MineDefinition& mine : m_tables->Mines()) {
        if (!which(mine.id) || m_mines->IsMineUnlocked(mine.id)) continue;
        if (m_mines->IsMineVisible(mine.id))
            choice.Offer(LinkTo(MapObjectType::Mine, mine.id),
                         m_inventory->Has(m_mines->MineUnlockCost(mine.id)));
        else if (!hidden)
            hidden = &mine;
    }
    if (choice) return choice.Take();
    return hidden ? ToPlan(m_plans->FindSkill(&FogOfWarMapMod::level, hidden->setId)) : NoWay(kAllDone);
}

// Offers each wanted stat below its maximum, in table order and then in the order of the inner
// list. With no offer left the same filter goes to ToNewMine, so a filter for one maxed mine ends
// as all done.
ActionLink TaskWays::ToUpgrade(MineStat wanted, const Mines& which) const {
    Choice choice;
    for (const MineDefinition& definition : m_tables->Mines()) {
        // A mine that is filtered out becomes null as well, so the one test below covers both
        // cases.
        const Mine* mine = which(definition.id) ? m_mines->GetMine(definition.id) : nullptr;
        for (const MineStat stat : {MineStat::MiningRate, MineStat::LoadCapacity, MineStat::ShippingSpeed})
            if (mine && (wanted == stat || wanted == MineStat::Undefined) && !mine->IsMaxLevel(stat))
                choice.Offer(LinkToUpgrade(mine->Id(), stat),
                             m_inventory->Has(CurrencyType::Coins, mine->GetUpgradeCost(stat)));
    }
    return choice ? choice.Take() : ToNewMine(which);
}

ActionLink TaskWays::ToOre(ItemType type) const {
    const std::vector<int> sources = m_mines->GetMinesContaining(type);
    for (const int id : sources)
        if (m_mines->IsMineUnlocked(id)) return LinkTo(MapObjectType::Mine, id, "MineView");
    // ToNewMine calls the filter only while it runs, so the reference to the local list stays
    // valid.
    return ToNewMine([&](int id) { return Contains(sources, id); });
}

ActionLink TaskWays::ToSale(ItemType type) const {
    const ItemProducerType producer = m_itemInfo->GetProducerType(type);
    if (!m_map->IsBuildingConstructed(MapObjectType::Storage)) return ToBuilding(MapObjectType::Storage);
    // Ore that is being mined right now is enough, even with none in stock; only otherwise does
    // the player go to the source first.
    if (!m_inventory->Has(type, 1) && !m_mines->IsItemBeingMinedNow(type))
        return producer == ItemProducerType::Mine ? ToOre(type) : ToProducer(producer);
    ActionLink sale = LinkToSale(type, producer);
    sale.leavesChoice = true;    // plans and orders may need some of it
    return sale;
}

ActionLink TaskWays::ToMarket(const std::function<bool(ItemType)>& which) const {
    constexpr int kFirstSet = 2;    // with which the market opens
    // Does double duty: without the storage it is already the way to build it, and with it the way
    // to its view.
    const ActionLink storage = ToBuilding(MapObjectType::Storage, "StorageView");
    if (!m_map->IsBuildingConstructed(MapObjectType::Storage)) return storage;
    if (!m_features->IsFeatureUnlocked(LockableFeature::Market))
        return ToPlan(m_plans->FindSkill(&FogOfWarMapMod::level, kFirstSet));
    const MarketDomainController::Market& prices = m_market->RawMarketData();
    // One wanted item among the current prices is enough; if there is none, the player is told to
    // come back later.
    const bool isAnyWanted =
        std::any_of(prices.begin(), prices.end(), [&](const auto& price) { return which(price.first); });
    return isAnyWanted ? storage : NoWay(kLater);
}

ActionLink TaskWays::ToBuilding(MapObjectType building, std::string view,
                                std::vector<std::string> elements) const {
    if (m_map->IsBuildingConstructed(building))
        return LinkTo(building, 0, std::move(view), std::move(elements));
    // A building that is not there leads to the plan that builds it, and the view and elements are
    // dropped. If no plan is found, ToPlan takes the null and answers with NoWay.
    return ToPlan(m_plans->FindSkill(&BuildMapObjectMapMod::mapObjectId, MapObjectID{building}));
}

// Every producer other than the refinery leads to the constructor, so callers have to sort out
// mines beforehand, as ToSale does.
ActionLink TaskWays::ToProducer(ItemProducerType producer, std::vector<std::string> elements) const {
    return ToBuilding(
        producer == ItemProducerType::Refinery ? MapObjectType::Refinery : MapObjectType::Constructor,
        "ProductionView", std::move(elements));
}

ActionLink TaskWays::ToNewSlot(ItemProducerType producer) const {
    // The producer is dereferenced unchecked, so GetProducer has to return one for this type even
    // before its building stands.
    return m_production->GetProducer(producer)->IsNewSlotAvailable()
               ? ToProducer(producer, {"m_unlockSlotButton"})
               : NoWay(kAllDone);
}

ActionLink TaskWays::ToMineBoost() const {
    if (m_map->IsFeatureLocked(MapFeature::Boosters)) return ToFeature(MapFeature::Boosters);
    if (m_mines->UnlockedMinesCount() == 0) return ToNewMine();
    const BoostOrcCollection& boosts = m_boosters->OrcsBoost();
    const bool hasBooster = m_inventory->Has(CurrencyType::OrcBooster, 1);
    // Whether a booster is in stock is the same for all mines, so the first unlocked mine without
    // an active boost wins; the stock only decides which button is shown.
    Choice choice;
    for (const MineDefinition& mine : m_tables->Mines())
        if (boosts.CanActivateBooster() && m_mines->IsMineUnlocked(mine.id) && !boosts.IsActive(mine.id))
            choice.Offer(LinkTo(MapObjectType::Mine, mine.id, "MineView",
                                {hasBooster ? "m_startOrcBoostButton" : "m_getMoreBoostButton"}),
                         hasBooster);
    return choice ? choice.Take() : NoWay(kBoosted);
}

ActionLink TaskWays::ToProductionBoost() const {
    if (m_map->IsFeatureLocked(MapFeature::Boosters)) return ToFeature(MapFeature::Boosters);
    Choice choice;
    bool isAnyBuilt = false;
    // Both buildings go through the same test, each with a booster of its own. If both are built
    // and idle but only the constructor has a booster in stock, the constructor replaces the
    // refinery offered first.
    const auto offer = [&](MapObjectType building, CurrencyType booster, const TimedEffect& boost) {
        const bool hasBooster = m_inventory->Has(booster, 1);
        const bool isBuilt = m_map->IsBuildingConstructed(building);
        isAnyBuilt |= isBuilt;
        if (isBuilt && !boost.IsActive())
            choice.Offer(LinkTo(building, 0, "ProductionView",
                                {hasBooster ? "m_startProductionBoostButton" : "m_getMoreBoostersButton"}),
                         hasBooster);
    };
    offer(MapObjectType::Refinery, CurrencyType::RefineryBooster, m_boosters->RefineryBoost());
    offer(MapObjectType::Constructor, CurrencyType::ProductionBooster, m_boosters->ConstructorBoost());
    // Has to be asked before the choice, which is empty both when nothing is built and when
    // everything built is already boosted.
    if (!isAnyBuilt) return ToBuilding(MapObjectType::Refinery);
    return choice ? choice.Take() : NoWay(kBoosted);
}

ActionLink TaskWays::ToOreOrb() const {
    // A locked shrine leads to the plan that unlocks it; the orb is asked about only after that.
    if (m_map->IsFeatureLocked(MapFeature::Shrine)) return ToFeature(MapFeature::Shrine);
    return m_orb->OrbAvailable() ? LinkTo(MapObjectType::OreOrb) : NoWay(kLater);
}

// The gift rests for minutes once it was taken. Whatever else an ad pays for counts as well; with the Quiet
// Den the boost never ends, and the shop has the rest.
ActionLink TaskWays::ToAdGift() const {
    if (!m_boosters->CurrentCurrencyGift().IsCooldown()) return LinkToButton("HomeView/m_adButton");
    if (!m_boosters->MineBoost().IsActiveForever()) return LinkToButton("HomeView/m_mineBoostButton");
    return m_shop->AdGiftAvailable() ? LinkToShop() : NoWay(kLater);
}

ActionLink TaskWays::ToFeature(MapFeature feature) const {
    return ToPlan(m_plans->FindSkill(&UnlockFeatureMapMod::feature, feature));
}

ActionLink TaskWays::ToAnyPlan() const {
    Choice choice;
    for (const SkillNode* node : m_plans->Skills()) {
        const SkillState state = m_plans->GetState(*node);
        // Nodes that are no skills are passed over, and a skill that can be upgraded counts like
        // one that can be unlocked.
        if (node->AsSkill() && (state == SkillState::ReadyToUnlock || state == SkillState::Upgradeable))
            choice.Offer(LinkToPlan(node->positionId), m_plans->PlayerHasRequiredPrice(*node));
    }
    return choice ? choice.Take() : NoWay(kAllDone);
}

// Its next step that can be taken. If only a later chapter offers it, the plan itself says so.
ActionLink TaskWays::ToPlan(const SkillNode* plan) const {
    // Accepts null, so that the result of FindSkill can be passed straight in.
    if (!plan || m_plans->GetState(*plan) == SkillState::Disabled) return NoWay();
    // Climbs from the plan towards the root and stops at the nearest skill that is ready. If the
    // plan and its parent are locked but the grandparent is ready, the link goes to the
    // grandparent.
    for (const SkillNode* node = plan; node; node = node->parent)
        if (node->AsSkill() && m_plans->GetState(*node) == SkillState::ReadyToUnlock)
            return LinkToPlan(node->positionId);
    return LinkToPlan(plan->positionId);
}

ActionLink TaskWays::ToEvent(ActionLink there, CampaignType wanted) const {
    const bool isAtHome = m_campaign->IsDefaultCampaign();
    // At home this is the event that could be entered, elsewhere the one being played. Main means
    // that there is none, and Undefined as the wanted type accepts any event.
    const CampaignType event = isAtHome ? m_campaign->GetCampaignToPlay() : m_campaign->CurrentCampaignType();
    if (event == CampaignType::Main || (wanted != CampaignType::Undefined && wanted != event)) return NoWay();
    // From home the event has to be entered first, so the given link is used only inside it.
    return isAtHome ? LinkToButton("HomeView/m_eventWidget") : there;
}
