#include "liveops/tutorial/TutorialWay.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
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
    Way ToGoal(const TutorialStep& step) {
        const TutorialStepDefinition& goal = step.Definition();
        const ItemType item = EnumFromNameIgnoringCase<ItemType>(goal.objectId).value_or(ItemType::Undefined);
        switch (goal.type) {
            case TutorialStepType::UNLOCK_SKILL:
                return ToPlan(HexCoord::Parse(goal.objectId).value_or(HexCoord{}));
            case TutorialStepType::BUILD_MINE:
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
                return step.GetActionLink().value_or(ActionLink{});
        }
    }

private:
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
        for (const auto& [type, quantity] : materials) m_kept.push_back(type);
        for (const auto& [type, quantity] : materials)
            if (!m_inventory->Has(type, quantity)) return ToItem(type, quantity);
        return LinkToPlan(position);
    }

    template <class Change, class Value>
    Way ToPlanThat(const Value Change::*what, const Value& value) {
        for (const SkillNode* node : m_plans->Skills()) {
            const Skill* plan = node->AsSkill();
            const auto* change = plan ? dynamic_cast<const Change*>(plan->MapMod()) : nullptr;
            if (change && change->*what == value) return ToPlan(node->positionId);
        }
        return {};
    }

    Way ToMine(int id) {
        if (!m_mines->IsMineVisible(id)) {
            for (const MineDefinition& mine : m_tables->Mines())
                if (mine.id == id) return ToPlanThat(&FogOfWarMapMod::level, mine.setId);
            return {};
        }
        const Currency price = m_mines->MineUnlockCost(id);
        if (!m_inventory->Has(price)) {
            const int cheaper = FindCheapestMine();    // brings the coins for this one
            return cheaper && m_mines->MineUnlockCost(cheaper).quantity * 2 < price.quantity
                       ? ToMine(cheaper)
                       : ToCoins(price.quantity);
        }
        return ActionLink{MapObjectID{MapObjectType::Mine, id}, {}, {}, {}};
    }

    int FindCheapestMine() const {
        int cheapest = 0;
        for (const MineDefinition& mine : m_tables->Mines())
            if (m_mines->IsMineVisible(mine.id) && !m_mines->IsMineUnlocked(mine.id) &&
                (!cheapest ||
                 m_mines->MineUnlockCost(mine.id).quantity < m_mines->MineUnlockCost(cheapest).quantity))
                cheapest = mine.id;
        return cheapest;
    }

    Way ToUpgrade(int mineId, MineStat stat) {
        const Mine* mine = m_mines->GetMine(mineId);
        if (!mine) return ToMine(mineId);
        const BigAmount price = mine->GetUpgradeCost(stat);
        return m_inventory->Has(CurrencyType::Coins, price) ? Way(LinkToUpgrade(mineId, stat))
                                                            : ToCoins(price);
    }

    // So much of it must lie in the stock.
    Way ToItem(ItemType type, float quantity) {
        const ItemRecipe* recipe = m_tables->Recipe(type);
        if (!recipe) return ToOre(type, quantity);
        const bool isBar = recipe->producerType == ItemProducerType::Refinery;
        const MapObjectID building{isBar ? MapObjectType::Refinery : MapObjectType::Constructor};
        if (!m_map->IsBuildingConstructed(building.type))
            return ToPlanThat(&BuildMapObjectMapMod::mapObjectId, building);

        const ItemProducer& producer = *m_production->GetProducer(recipe->producerType);
        const bool isKnown = producer.IsItemRecipeUnlocked(type);
        if (!isKnown && recipe->unlockChapter > m_campaign->CurrentCampaign().CurrentAreaIndex()) return {};
        if (!isKnown && !m_inventory->Has(CurrencyType::Coins, recipe->unlockCost))
            return ToCoins(recipe->unlockCost);
        if (isKnown) {
            if (IsAtWork(producer, type)) return Await(type);
            const float lacking = std::max(std::ceil(quantity - m_inventory->GetItemQuantity(type)), 1.f);
            ItemMap materials;
            producer.FillRequiredMaterials(*recipe, materials);
            for (const auto& [material, amount] : materials)
                if (!m_inventory->Has(material, amount))
                    if (const Way way = ToItem(material, amount * lacking)) return way;
            // What is still on its way must find this at work already: else something else takes it.
            if (producer.IsItemBeingProducedNow(type)) return Await(type);
            // Two goods that push each other out of the only furnace are never made.
            if (!HasFreeSlot(producer) && Contains(m_awaited, producer.GetSlotProcessItemType(0))) return {};
        }
        return ActionLink{building,
                          "ProductionView",
                          {},
                          {"FREE_SLOT", "RecepieSelectionView/RECIPE:" + EnumName(type),
                           isKnown ? "RecepieSelectionView/m_startProductionButton"
                                   : "RecepieSelectionView/m_unlockButton"}};
    }

    static bool IsAtWork(const ItemProducer& producer, ItemType type) {
        return std::ranges::any_of(
            producer.GetItemProductionProcess(type),
            [](const ProductionProcess* process) { return process->ProductionInProgress(); });
    }

    Way Await(ItemType type) {
        m_awaited.push_back(type);
        return {};
    }

    static bool HasFreeSlot(const ItemProducer& producer) {
        for (size_t slot = 0; slot < producer.GetSlots().size(); ++slot)
            if (producer.IsSlotEmpty(static_cast<int>(slot))) return true;
        return false;
    }

    Way ToOre(ItemType type, float quantity) {
        if (!m_mines->IsItemBeingMinedNow(type)) {
            const std::vector<int> mines = m_mines->GetMinesContaining(type);
            return mines.empty() ? Way() : ToMine(*std::ranges::min_element(mines));
        }
        constexpr float kPatience = 60;    // seconds
        const float rate = m_mines->GetItemAcquisitionRatesPerSecond().GetItemQuantity(type);
        if (quantity - m_inventory->GetItemQuantity(type) <= rate * kPatience) return {};
        return ToBetterMine(m_inventory->GetCurrencyQuantity(CurrencyType::Coins) * 0.5, type);
    }

    // Customers pay best, then comes what lies about. Where that is too little, better mines bring more.
    Way ToCoins(const BigAmount& price) {
        if (!m_map->IsBuildingConstructed(MapObjectType::Storage))
            return ToPlanThat(&BuildMapObjectMapMod::mapObjectId, MapObjectID{MapObjectType::Storage});
        if (const Order* ready = FindReadyOrder()) return LinkToOrder(*ready);
        const BigAmount lacking = price - m_inventory->GetCurrencyQuantity(CurrencyType::Coins);
        ItemType dearest = ItemType::Undefined;
        BigAmount most;
        for (const Item& item : m_inventory->Items()) {
            if (item.ProducerType() == ItemProducerType::Constructor || Contains(m_kept, item.Type()))
                continue;
            const BigAmount value = m_itemInfo->GetItemValue(item.Type(), item.quantity);
            if (value <= most) continue;
            most = value;
            dearest = item.Type();
        }
        constexpr double kWorthAWalk = 0.25, kSmallChange = 0.2;    // shares of the price
        if (most >= lacking || most >= price * kWorthAWalk) return ToSale(dearest);
        return ToBetterMine(price * kSmallChange);
    }

    Way ToSale(ItemType type) const { return LinkToSale(type, m_itemInfo->GetProducerType(type)); }

    // The upgrade that brings in most for each Coin, for so much at most; of the mines with that ore, or of
    // all.
    Way ToBetterMine(const BigAmount& limit, ItemType ore = ItemType::Undefined) const {
        Way best;
        double most = 0;
        for (const auto& pair : m_mines->MineMap()) {
            const Mine& mine = pair->mine;
            if (ore != ItemType::Undefined && !mine.IsItemMinable(ore)) continue;
            const double carried = mine.GetShippingRate().ToDouble();
            const bool isPorterIdle = mine.GetMiningRate() <= carried;
            const MineStat narrow = isPorterIdle ? MineStat::MiningRate : MineStat::LoadCapacity;
            const BigAmount cost = mine.GetUpgradeCost(narrow);
            if (mine.IsMaxLevel(narrow) || cost > limit || !m_inventory->Has(CurrencyType::Coins, cost))
                continue;
            const double more = isPorterIdle
                                    ? mine.GetNextLevelStat(MineStat::MiningRate) - mine.GetMiningRate()
                                    : mine.GetNextShippingRate().ToDouble() - carried;
            const double worth = more * ValueOf(mine) / cost.ToDouble();
            if (worth <= most) continue;
            most = worth;
            best = LinkToUpgrade(mine.Id(), narrow);
        }
        return best;
    }

    double ValueOf(const Mine& mine) const {    // of one unit that it digs
        double value = 0;
        for (const Mine::MinableItem& ore : mine.MinableItems())
            value += ore.yield * m_itemInfo->GetItemValue(ore.type).ToDouble();
        return value;
    }

    std::vector<const Order*> OpenOrders() const {
        const int tier = m_campaign->CurrentCampaign().CurrentTierIndex();
        std::vector<const Order*> open;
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
        for (const Order* order : open) m_kept.push_back(order->itemType);
        for (const Order* order : open)
            if (const Way way = ToItem(order->itemType, order->quantity)) return way;
        return {};
    }

    Way LinkToOrder(const Order& order) const { return LinkToOrders("ORDER:" + std::to_string(order.id)); }
    Way LinkToOrders(std::string element) const {
        const int tier = m_campaign->CurrentCampaign().CurrentTierIndex();
        return ActionLink{
            MapObjectID{MapObjectType::ChapterObject, tier}, "OrdersPanelView", {}, {std::move(element)}};
    }

    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventory;
    Injected<Item::Info> m_itemInfo;
    Injected<CampaignDomainController> m_campaign;
    Injected<MineDomainController> m_mines;
    Injected<ItemProductionDomainController> m_production;
    Injected<OrderDomainController> m_orders;
    Injected<BuildTreeDomainController> m_plans;
    Injected<MapModifierController> m_map;
    std::vector<ItemType> m_awaited;    // at work, and nothing more to do for them
    std::vector<ItemType> m_kept;       // plans and orders wait for them: not for sale
};
}    // namespace

std::optional<ActionLink> TutorialWay::Next() const {
    const TutorialStep* step = m_services.Get<TutorialDomainController>().CurrentStep();
    return step ? m_services.Make<Search>()->ToGoal(*step) : std::nullopt;
}
