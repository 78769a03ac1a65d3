/*
 * Works out the one link to follow next for the current tutorial step. A Search starts at the
 * step's goal and recurses through what is missing for it: plans, materials, buildings, mines and
 * coins. The first link that can be acted on is returned. An empty result means that nothing can
 * be done on that path, so the caller tries another, and in the end ToStop. The lists m_lacking,
 * m_awaited and m_kept fill up along the way and steer later choices, so the order of the calls
 * matters.
 */
#include "liveops/tutorial/TutorialWay.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDeals.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>
#include <cmath>

namespace {
using Way = std::optional<ActionLink>;

// One look over the camp. Each question answers the first thing that can be done for it.
class Search {
public:
    Way ToNext(const TutorialStep& step) {
        // The goal must be followed first: ToStop reads m_lacking, which only that walk fills.
        const Way way = ToGoal(step);
        return way ? way : ToStop();
    }

private:
    Way ToGoal(const TutorialStep& step) {
        const TutorialStepDefinition& goal = step.Definition();
        // An objectId that names no item, such as the position of a plan, becomes Undefined. Only
        // the item goals below read it.
        const ItemType item = EnumFromNameIgnoringCase<ItemType>(goal.objectId).value_or(ItemType::Undefined);
        switch (goal.type) {
            case TutorialStepType::UNLOCK_SKILL:
                return ToPlan(HexCoord::Parse(goal.objectId).value_or(HexCoord{}));
            case TutorialStepType::BUILD_MINE:
                // The mine goals read the id from the step's own link, so such a step must carry a
                // link with a mapObjectId.
                return ToMine(step.GetActionLink()->mapObjectId->id);
            case TutorialStepType::UPGRADE_MINE:
            case TutorialStepType::UPGRADE_MINE_MINING:
                return ToUpgrade(step.GetActionLink()->mapObjectId->id, MineStat::MiningRate);
            case TutorialStepType::UPGRADE_MINE_CAPACITY:
                return ToUpgrade(step.GetActionLink()->mapObjectId->id, MineStat::LoadCapacity);
            case TutorialStepType::UPGRADE_MINE_SPEED:
                return ToUpgrade(step.GetActionLink()->mapObjectId->id, MineStat::ShippingSpeed);
            case TutorialStepType::START_PRODUCTION:
            case TutorialStepType::CRAFT_ITEM:
            case TutorialStepType::HAVE_ITEM:
                return ToItem(item, 1);
            case TutorialStepType::SELL_ITEM:
                return m_inventory->Has(item, 1) ? ToSale(item) : ToItem(item, 1);
            case TutorialStepType::COMPLETE_ORDER:
            case TutorialStepType::UNLOCK_CHAPTER:
                return ToOrders();
            case TutorialStepType::DIALOG:    // tells of the event that has just been announced
                return ActionLink{{}, "HomeView", {}, {"m_eventWidget"}};
            default:
                // A step without a link of its own still gives an ActionLink, though an empty one,
                // and not an empty Way. So ToNext doesn't go on to ToStop.
                return step.GetActionLink().value_or(ActionLink{});
        }
    }

    // Climbs from a locked plan through its parents to one that can be bought now, then sees to
    // its materials. If C hangs on B and B on A, and only A is ready, asking for C leads to A. Any
    // other state gives no way.
    Way ToPlan(HexCoord position) {
        const SkillNode* plan = m_plans->GetSkill(position);
        if (!plan) return {};
        switch (m_plans->GetState(*plan)) {
            case SkillState::DependencyLocked:
                return plan->parent ? ToPlan(plan->parent->positionId) : Way();
            case SkillState::ReadyToUnlock:
            case SkillState::Upgradeable:
                break;
            default:
                return {};
        }
        const ItemMap materials = m_plans->GetRequiredMaterials(*plan);
        // Noted before any material is looked for: if one of them costs coins, ToSaleFor must not
        // sell the others.
        for (const auto& [type, quantity] : materials) m_kept.push_back(type);
        if (m_inventory->Has(materials)) return LinkToPlan(position);
        // A material that can only be waited for gives an empty way and is passed over, so it
        // doesn't hold up the rest.
        for (const auto& [type, quantity] : materials)
            if (!m_inventory->Has(type, quantity))
                if (const Way way = ToItem(type, quantity)) return way;
        return {};
    }

    // Finds a plan by what it changes on the map: the member to compare and the value it must
    // have, such as the plan that builds a certain map object.
    template <class Change, class Value>
    Way ToPlanThat(const Value Change::*what, const Value& value) {
        const SkillNode* plan = m_plans->FindSkill(what, value);
        return plan ? ToPlan(plan->positionId) : Way();
    }

    Way ToMine(int id) {
        // A hidden mine is reached through the plan whose fog level equals the mine's setId. Its
        // price matters only once it is visible.
        if (!m_mines->IsMineVisible(id)) {
            for (const MineDefinition& mine : m_tables->Mines())
                if (mine.id == id) return ToPlanThat(&FogOfWarMapMod::level, mine.setId);
            return {};
        }
        const Currency price = m_mines->MineUnlockCost(id);
        return m_inventory->Has(price) ? LinkTo(MapObjectType::Mine, id) : ToCoins(price.quantity);
    }

    Way ToUpgrade(int mineId, MineStat stat) {
        const Mine* mine = m_mines->GetMine(mineId);
        // Without a Mine object there is nothing to upgrade yet, so the mine itself comes first.
        if (!mine) return ToMine(mineId);
        const BigAmount price = mine->GetUpgradeCost(stat);
        return m_inventory->Has(CurrencyType::Coins, price) ? Way(LinkToUpgrade(mineId, stat))
                                                            : ToCoins(price);
    }

    // So much of it must lie in the stock.
    Way ToItem(ItemType type, float quantity) {
        // Noted before any return, so that m_lacking holds the whole chain: the item wanted and
        // the materials looked for on its behalf.
        m_lacking.push_back(type);
        // Sold the moment it comes, it would never lie there.
        if (m_inventory->IsAutoEnabled(type)) return LinkToAutoSale(type, m_itemInfo->GetProducerType(type));
        const ItemRecipe* recipe = m_tables->Recipe(type);
        // What has no recipe can't be made, only mined.
        if (!recipe) return ToOre(type, quantity);
        const MapObjectID building{BuildingOf(recipe->producerType)};
        if (!m_map->IsBuildingConstructed(building.type))
            return ToPlanThat(&BuildMapObjectMapMod::mapObjectId, building);

        // Relies on the check above: a constructed building is expected to have its producer.
        const ItemProducer& producer = *m_production->GetProducer(recipe->producerType);
        const bool isKnown = producer.IsItemRecipeUnlocked(type);
        // Coins don't help before the chapter is reached: a recipe with unlockChapter 3 is out of
        // reach while the area index is 2.
        if (!isKnown && recipe->unlockChapter > m_campaign->CurrentCampaign().CurrentAreaIndex()) return {};
        if (!isKnown && !m_inventory->Has(CurrencyType::Coins, recipe->unlockCost))
            return ToCoins(recipe->unlockCost);
        if (isKnown) {
            // Whole pieces still to be started. Wanting 5 with 2.4 in stock gives ceil(2.6) = 3,
            // and with 1 at work 2 remain. The minimum of 1 matters when the stock is already
            // enough: a goal such as START_PRODUCTION still leads to a start, unless one is
            // running.
            const float lacking = std::max(std::ceil(quantity - m_inventory->GetItemQuantity(type)), 1.f) -
                                  CountAtWork(producer, type);
            if (lacking <= 0) return Await(type);
            ItemMap materials;
            producer.FillRequiredMaterials(*recipe, materials);
            // The stock is checked for one piece, but the request covers all that are lacking.
            // With 2 needed per piece and 3 pieces lacking, a stock of 1 asks for 6, while a stock
            // of 2 is enough to start now.
            for (const auto& [material, amount] : materials)
                if (!m_inventory->Has(material, amount))
                    if (const Way way = ToItem(material, amount * lacking)) return way;
            // What is still on its way must find this at work already: else something else takes it.
            if (producer.IsItemBeingProducedNow(type)) return Await(type);
        }
        const std::optional<int> slot = PickSlot(producer);
        // A recipe that is still locked needs no free slot: the link then goes through slot 0 just
        // to reach the unlock button.
        if (isKnown && !slot) return {};
        return LinkTo(
            building.type, 0, "ProductionView",
            {"SLOT:" + std::to_string(slot.value_or(0)), "RecepieSelectionView/RECIPE:" + EnumName(type),
             isKnown ? "RecepieSelectionView/m_startProductionButton"
                     : "RecepieSelectionView/m_unlockButton"});
    }

    // So many are on their way, and need nothing more.
    static float CountAtWork(const ItemProducer& producer, ItemType type) {
        // Counts processes, not stock. One that isn't in progress is left out, so its piece still
        // counts as lacking.
        return static_cast<float>(std::ranges::count_if(
            producer.GetItemProductionProcess(type),
            [](const ProductionProcess* process) { return process->ProductionInProgress(); }));
    }

    // The empty way sends the caller on to its next material or order, while the note keeps
    // PickSlot from giving away a slot that makes this item.
    Way Await(ItemType type) {
        m_awaited.push_back(type);
        return {};
    }

    // A free one, else one whose work can wait: two goods that push each other out of the only furnace are
    // never made.
    std::optional<int> PickSlot(const ItemProducer& producer) const {
        const auto count = static_cast<int>(producer.GetSlots().size());
        for (int slot = 0; slot < count; ++slot)
            if (producer.IsSlotEmpty(slot)) return slot;
        // Reached only when no slot is empty. If slot 0 makes an awaited item and slot 1 something
        // else, slot 1 is taken; if all make awaited items, there is none.
        for (int slot = 0; slot < count; ++slot)
            if (!Contains(m_awaited, producer.GetSlotProcessItemType(slot))) return slot;
        return {};
    }

    // Nothing is left but to wait, perhaps for what somebody's furnaces or workbenches eat as fast as it
    // comes. They may, as long as they make something that is wanted as well.
    Way ToStop() const {
        // Looks for work that uses up a lacking item without making another lacking one. If ore
        // and plates are lacking, a furnace that turns the ore into plates goes on, but one that
        // turns it into something else is to be stopped. With m_lacking empty nothing is stopped.
        for (const auto& [type, producer] : m_production->ItemProducers())
            for (size_t slot = 0; slot < producer->GetSlots().size(); ++slot) {
                const ProductionProcess* process = producer->ProcessAt(static_cast<int>(slot));
                if (process && !Contains(m_lacking, process->GetItemRecipe().itemType) &&
                    std::ranges::any_of(m_lacking,
                                        [&](ItemType good) { return process->RecipeHasMaterial(good); }))
                    return LinkTo(BuildingOf(type), 0, "ProductionView", {"STOP:" + std::to_string(slot)});
            }
        return {};
    }

    // Whatever isn't the Refinery counts as the Constructor, so a further producer type would need
    // its own case here.
    static MapObjectType BuildingOf(ItemProducerType type) {
        return type == ItemProducerType::Refinery ? MapObjectType::Refinery : MapObjectType::Constructor;
    }

    Way ToOre(ItemType type, float quantity) {
        if (!m_mines->IsItemBeingMinedNow(type)) {
            const std::vector<int> mines = m_mines->GetMinesContaining(type);
            // The lowest id wins when several mines hold the ore. The list must be checked first,
            // since min_element of an empty one gives its end, which can't be dereferenced.
            return mines.empty() ? Way() : ToMine(*std::ranges::min_element(mines));
        }
        constexpr float kPatience = 60;    // seconds
        const float rate = m_mines->GetItemAcquisitionRatesPerSecond().GetItemQuantity(type);
        // At a rate of 0.5 per second 30 pieces come within the 60 seconds. A gap of 30 is waited
        // for, a gap of 31 looks for an upgrade.
        if (quantity - m_inventory->GetItemQuantity(type) <= rate * kPatience) return {};
        // Faster mining may cost at most half of the purse: with 1000 coins, deals up to 500 are
        // considered.
        const BigAmount limit = m_inventory->GetCurrencyQuantity(CurrencyType::Coins) * 0.5;
        const MineDeal better = FindBestDeal([&](const MineDeal& deal) {
            // New mines are ruled out before GetMine is dereferenced, since a mine not yet opened
            // may have no Mine object.
            return deal.price <= limit && !deal.IsNewMine() &&
                   m_mines->GetMine(deal.mineId)->IsItemMinable(type);
        });
        return better.gain > 0 ? Way(LinkToDeal(better)) : Way();
    }

    // Customers pay best, then comes what lies about. Where that is too little, better mines and new ones
    // bring more.
    Way ToCoins(const BigAmount& price) {
        // Until the Storage stands, neither orders nor sales nor deals are tried for coins.
        if (!m_map->IsBuildingConstructed(MapObjectType::Storage))
            return ToPlanThat(&BuildMapObjectMapMod::mapObjectId, MapObjectID{MapObjectType::Storage});
        if (const Order* ready = FindReadyOrder()) return LinkToOrder(*ready);
        if (const Way sale = ToSaleFor(price)) return sale;
        return ToProfit(price);
    }

    // One good after the other, if together they are worth it or one alone is worth a walk.
    Way ToSaleFor(const BigAmount& price) const {
        const BigAmount lacking = price - m_inventory->GetCurrencyQuantity(CurrencyType::Coins);
        ItemType dearest = ItemType::Undefined;
        BigAmount most, all;
        for (const Item& item : m_inventory->Items()) {
            // Goods of the Constructor aren't offered, nor is anything that ToPlan or ToOrders
            // noted in m_kept before the search came to coins.
            if (item.ProducerType() == ItemProducerType::Constructor || Contains(m_kept, item.Type()))
                continue;
            // Only whole pieces count: 2.7 in stock is valued as 2.
            const BigAmount value = m_itemInfo->GetItemValue(item.Type(), std::floor(item.quantity));
            all += value;
            if (value <= most) continue;
            most = value;
            dearest = item.Type();
        }
        constexpr double kWorthAWalk = 0.25;    // share of the price
        // A price of 1000 with 600 in the purse lacks 400. Goods worth 200, 150 and 60 make 410
        // together, so the one worth 200 is offered first. A single good worth 250 would do even
        // if the sum fell short.
        if (all >= lacking || most >= price * kWorthAWalk) return ToSale(dearest);
        return {};
    }

    // Whatever pays for itself before the camp as it is would have earned the price.
    Way ToProfit(const BigAmount& price) {
        const BigAmount purse = m_inventory->GetCurrencyQuantity(CurrencyType::Coins);
        // The minimum keeps the division below away from zero when the camp earns nothing.
        const double income = std::max(m_deals->Income(), 0.01);
        const MineDeal best = FindBestDeal([&](const MineDeal& deal) {
            // The right side is the time that today's income takes for the rest of the price. With
            // price 1000, purse 200, deal price 300 and income 2 it is (1000 - 300) / 2 = 350, so
            // 1 / Worth must be less than 350. Saving up for a dearer deal isn't counted.
            return 1 / deal.Worth() < (price - std::max(purse, deal.price)).ToDouble() / income;
        });
        if (best.gain <= 0) return {};
        // With a positive Worth, only deals cheaper than the asked price pass the test above. So
        // each round through ToCoins aims at a smaller sum, and the recursion ends.
        return best.price <= purse ? LinkToDeal(best) : ToCoins(best.price);
    }

    // Starts from a default deal and returns it unchanged if none qualifies, which callers tell by
    // a gain that isn't above 0. Among deals of equal Worth the first found stays.
    template <class Condition>
    MineDeal FindBestDeal(const Condition& isGood) const {
        MineDeal best;
        for (const MineDeal& deal : m_deals->Find())
            if (deal.Worth() > best.Worth() && isGood(deal)) best = deal;
        return best;
    }

    static ActionLink LinkToDeal(const MineDeal& deal) {
        return deal.IsNewMine() ? LinkTo(MapObjectType::Mine, deal.mineId)
                                : LinkToUpgrade(deal.mineId, deal.stat);
    }

    Way ToSale(ItemType type) const { return LinkToSale(type, m_itemInfo->GetProducerType(type)); }

    std::vector<const Order*> OpenOrders() const {
        const int tier = m_campaign->CurrentCampaign().CurrentTierIndex();
        std::vector<const Order*> open;
        // An empty result means that no Area order of the current tier is left to complete, which
        // ToOrders takes as the time for the unlock button.
        for (const Order& order : m_orders->Orders(OrderType::Area))
            if (order.tier == tier && !m_orders->IsCompleted(order)) open.push_back(&order);
        return open;
    }

    const Order* FindReadyOrder() const {
        for (const Order* order : OpenOrders())
            if (m_inventory->Has(order->itemType, order->quantity)) return order;
        return nullptr;
    }

    Way ToOrders() {
        if (const Order* ready = FindReadyOrder()) return LinkToOrder(*ready);
        const std::vector<const Order*> open = OpenOrders();
        if (open.empty()) return LinkToOrders("m_unlockGreatHallButton");
        // All open orders are noted before the first item is looked for, so that raising coins for
        // one order doesn't sell what another waits for.
        for (const Order* order : open) m_kept.push_back(order->itemType);
        for (const Order* order : open)
            if (const Way way = ToItem(order->itemType, order->quantity)) return way;
        return {};
    }

    Way LinkToOrder(const Order& order) const { return LinkToOrders("ORDER:" + std::to_string(order.id)); }
    Way LinkToOrders(std::string element) const {
        // The map object is addressed by the tier, the same number by which OpenOrders filters.
        const int tier = m_campaign->CurrentCampaign().CurrentTierIndex();
        return ActionLink{
            MapObjectID{MapObjectType::ChapterObject, tier}, "OrdersPanelView", {}, {std::move(element)}};
    }

    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventory;
    Injected<Item::Info> m_itemInfo;
    Injected<CampaignDomainController> m_campaign;
    Injected<MineDomainController> m_mines;
    Injected<MineDeals> m_deals;
    Injected<ItemProductionDomainController> m_production;
    Injected<OrderDomainController> m_orders;
    Injected<BuildTreeDomainController> m_plans;
    Injected<MapModifierController> m_map;
    std::vector<ItemType> m_lacking;    // all that the goal waits for
    std::vector<ItemType> m_awaited;    // at work, and nothing more to do for them
    std::vector<ItemType> m_kept;       // plans and orders wait for them: not for sale
};
}    // namespace

std::optional<ActionLink> TutorialWay::Next() const {
    const TutorialStep* step = m_services.Get<TutorialDomainController>().CurrentStep();
    // Each call makes a new Search, because the lists of an earlier look would distort this one.
    return step ? m_services.Make<Search>()->ToNext(*step) : std::nullopt;
}
