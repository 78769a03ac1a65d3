/*
 * Counts ore, items, orbs and new production slots for tasks. OnInit subscribes to the controller
 * that reports them, and the callback drops what doesn't match before it calls
 * AddProgressAndCheckState. The two tasks that ask for different items also keep a list of what
 * has been counted, which travels with the saved data so that loading doesn't make an item count
 * twice. Links are worked out on each call of GetActionLink, so they follow the present state of
 * the task.
 */
#include "core/JSONUtils.h"
#include "data/InventoryDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TaskWays.h"

#include <cmath>

// Ore that porters bring.
class CollectItemTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target().ToIdleString(), Get<Item::Info>().GetNameKey(m_itemType)};
    }
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToOre(m_itemType); }

protected:
    void OnInit() override {
        m_itemType = ReadName<ItemType>();
        m_descriptionKey = "#TASK_COLLECT";
        m_subscriptions.Listen(Get<MineDomainController>().onShipUnloaded,
                               [this](int, const ItemCollection& cargo) {
                                   // A cargo without this ore may give no entry at all, hence the
                                   // null test before the quantity is read.
                                   const Item* item = cargo.GetItem(m_itemType);
                                   if (item && item->quantity > 0) AddProgressAndCheckState(item->quantity);
                               });
    }

private:
    ItemType m_itemType = ItemType::Undefined;
};
static const TaskKind<CollectItemTask> kCollectItem(TaskType::COLLECT_ITEM);

// As much of an item as the camp brings in so many minutes, as it works when the task begins.
class CollectItemPerMinuteRateTask : public Task {
public:
    bool PreserveTarget() const override { return true; }
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target().ToIdleString(), Get<Item::Info>().GetNameKey(m_itemType)};
    }
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToOre(m_itemType); }

protected:
    void OnInit() override {
        constexpr float kUsualRate = 20;    // of what nobody digs yet
        m_itemType = ReadName<ItemType>();
        m_descriptionKey = "#TASK_COLLECT";
        const ItemCollection rates = Get<MineDomainController>().GetItemAcquisitionRatesPerSecond();
        const Item* item = rates.GetItem(m_itemType);
        // The table gives minutes. 5 minutes at 2 a second make 5 * 60 * 2 = 600; for an item
        // without a rate they make 5 * 60 * 20 = 6000.
        OverrideTarget(Target() * 60 * BigAmount(item ? item->quantity : kUsualRate));
        // Listens to the inventory, so the item counts whatever its source; the mines only set the
        // target.
        m_subscriptions.Listen(Get<InventoryDomainController>().onItemAdded,
                               [this](ItemType type, float quantity) {
                                   if (type == m_itemType) AddProgressAndCheckState(quantity);
                               });
    }

private:
    ItemType m_itemType = ItemType::Undefined;
};
static const TaskKind<CollectItemPerMinuteRateTask> kCollectItemPerMinuteRate(
    TaskType::COLLECT_ITEM_PER_MINUTE_RATE);

// Whole units sold of one item.
class SellItemTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override {
        return {Target(), Get<Item::Info>().GetNameKey(m_itemType)};
    }
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToSale(m_itemType); }

protected:
    void OnInit() override {
        m_itemType = ReadName<ItemType>();
        m_descriptionKey = "#TASK_SELL_ITEM";
        // Needs m_itemType, which Held() asks for, and must come before the first sale so that
        // there is something to subtract from.
        m_inventoryCount = Held();
        auto& inventory = Get<InventoryDomainController>();
        // Additions move the snapshot too. With 8 held, 5 added and 3 sold, the sale has to go
        // from 13 to 10; against the old 8 it would count 8 - 10 = -2.
        m_subscriptions.Listen(inventory.onItemAdded, [this](ItemType type, float) {
            if (type == m_itemType) m_inventoryCount = Held();
        });
        m_subscriptions.Listen(inventory.onItemRemoved,
                               [this](ItemType type, float, ItemsSpendReason reason) {
                                   if (type != m_itemType) return;
                                   // The change in whole units counts, not the quantity in the
                                   // event. From 10.6, selling 0.4 leaves 10.2 and adds 0; another
                                   // 0.4 leaves 9.8 and adds 10 - 9 = 1. The inventory has to
                                   // change before it raises the event, or there would be no
                                   // difference to see. The snapshot moves for every reason, so
                                   // units used elsewhere aren't credited to the next sale.
                                   const float before = std::exchange(m_inventoryCount, Held());
                                   if (reason == ItemsSpendReason::SELL)
                                       AddProgressAndCheckState(before - m_inventoryCount);
                               });
    }

private:
    float Held() const { return std::trunc(Get<InventoryDomainController>().GetItemQuantity(m_itemType)); }

    ItemType m_itemType = ItemType::Undefined;
    float m_inventoryCount = 0;    // whole units held after the last change
};
static const TaskKind<SellItemTask> kSellItem(TaskType::SELL_ITEM);

// Different items, each sold while the market pays at least its usual price.
class SellPositiveMarketResourceTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override {
        // Passes on the same test that a sale has to meet, so the way can leave out items that
        // wouldn't count.
        return Ways().ToMarket([this](ItemType type) { return Counts(type); });
    }
    Json GetJSONData() const override {
        Json data = Task::GetJSONData();
        data["collectedResources"] = JSONUtils::EnumArrayToJSONArray(m_collectedResources);
        return data;
    }
    void PopulateJSONData(const Json& data) override {
        Task::PopulateJSONData(data);
        // If no list can be made of the saved value, it starts empty.
        m_collectedResources =
            JSONUtils::ToEnumArray<ItemType>(data["collectedResources"]).value_or(std::vector<ItemType>());
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_SELL_POSITIVE_MARKET";
        m_subscriptions.Listen(Get<InventoryDomainController>().onItemRemoved,
                               [this](ItemType type, float, ItemsSpendReason reason) {
                                   if (reason == ItemsSpendReason::SELL) HandleSale(type);
                               });
    }

private:
    // Asks the market at the moment of the call. An item needs an entry there, a factor of 1 or
    // more and no earlier sale in the list: 1.0 counts, 0.95 doesn't.
    bool Counts(ItemType type) const {
        const float* factor = Get<MarketDomainController>().RawMarketData().Find(type);
        return factor && *factor >= 1 && !Contains(m_collectedResources, type);
    }
    void HandleSale(ItemType type) {
        if (!Counts(type)) return;
        // Listed before the progress is reported, so that whoever reacts to it, by saving or by
        // asking the way, finds the item already counted.
        m_collectedResources.push_back(type);
        AddProgressAndCheckState(1);
    }

    std::vector<ItemType> m_collectedResources;
};
static const TaskKind<SellPositiveMarketResourceTask> kSellPositiveMarketResource(
    TaskType::SELL_ITEM_MARKET_POSITIVE);

class CollectOreOrbTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToOreOrb(); }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_OREORB";
        m_actionLink = LinkTo(MapObjectType::OreOrb);
        m_subscriptions.Listen(Get<OreOrbDomainController>().onOrbPicked,
                               [this](ItemType, const BigAmount&) { AddProgressAndCheckState(1); });
    }
};
static const TaskKind<CollectOreOrbTask> kCollectOreOrb(TaskType::COLLECT_OREORB);

// Orbs of different ores; each stage counts them afresh.
class CollectOreOrbDifferentItemsTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToOreOrb(); }
    Json GetJSONData() const override {
        Json data = Task::GetJSONData();
        // Saved beside the progress, or the same ore could count again in one stage after loading.
        data["collectedOre"] = JSONUtils::EnumArrayToJSONArray(m_collectedOre);
        return data;
    }
    void PopulateJSONData(const Json& data) override {
        Task::PopulateJSONData(data);
        m_collectedOre =
            JSONUtils::ToEnumArray<ItemType>(data["collectedOre"]).value_or(std::vector<ItemType>());
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_COLLECT_OREORB_DIFFERENT";
        m_actionLink = LinkTo(MapObjectType::OreOrb);
        m_subscriptions.Listen(Get<OreOrbDomainController>().onOrbPicked,
                               [this](ItemType type, const BigAmount&) {
                                   if (Contains(m_collectedOre, type)) return;
                                   // Added before the test below, so that the clearing takes this
                                   // ore along. With a target of 3 and progress 2, the third ore
                                   // makes 2 + 1 >= 3: the list is emptied, then the progress is
                                   // reported, and the next stage may count all three ores again.
                                   // Once the task is completed the list is no longer cleared.
                                   m_collectedOre.push_back(type);
                                   // Forgotten before the owner hears of it, who may begin the next stage at
                                   // once.
                                   if (!Completed() && Progress() + 1 >= Target()) m_collectedOre.clear();
                                   AddProgressAndCheckState(1);
                               });
    }

private:
    std::vector<ItemType> m_collectedOre;
};
static const TaskKind<CollectOreOrbDifferentItemsTask> kCollectOreOrbDifferentItems(
    TaskType::COLLECT_OREORB_DIFFERENT);

// Bars or crafted items, counted by what they are worth.
class CraftItemsValueTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override { return {Target().ToIdleString()}; }
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToProducer(m_producer); }

protected:
    void OnInit() override {
        m_producer = ReadName<ItemProducerType>();
        m_descriptionKey =
            m_producer == ItemProducerType::Refinery ? "#TASK_CRAFT_BARS_VALUE" : "#TASK_CRAFT_ITEMS_VALUE";
        // The target is a value, so progress grows by the worth of what was finished instead of
        // its number.
        m_subscriptions.Listen(Get<ItemProductionDomainController>().onProductionFinish,
                               [this](ItemProducerType producer, ItemType type, int count) {
                                   if (producer == m_producer)
                                       AddProgressAndCheckState(Get<Item::Info>().GetItemValue(type, count));
                               });
    }

private:
    ItemProducerType m_producer = ItemProducerType::Refinery;
};
static const TaskKind<CraftItemsValueTask> kCraftItemsValue(TaskType::CRAFT_ITEMS_VALUE);

// Further slots of the smelter or of the crafter.
class UnlockSmelterTask : public Task {
public:
    // The factory makes a task without arguments, so the public constructor supplies the
    // refinery's, and the protected one lets a subclass supply others.
    UnlockSmelterTask() : UnlockSmelterTask(ItemProducerType::Refinery, "#TASK_UNLOCK_REFINERY_SLOTS") {}
    std::optional<ActionLink> GetActionLink() const override { return Ways().ToNewSlot(m_producer); }

protected:
    // Producer and text are set here and not in OnInit, which is why UnlockCrafterTask can share
    // OnInit and the link unchanged.
    UnlockSmelterTask(ItemProducerType producer, std::string key) : m_producer(producer) {
        m_descriptionKey = std::move(key);
    }
    void OnInit() override {
        // Slots count when they are added from now on; those already owned are not looked at here.
        m_subscriptions.Listen(Get<ItemProductionDomainController>().onSlotAdded,
                               [this](ItemProducerType producer) {
                                   if (producer == m_producer) AddProgressAndCheckState(1);
                               });
    }

private:
    ItemProducerType m_producer;
};
static const TaskKind<UnlockSmelterTask> kUnlockSmelter(TaskType::UNLOCK_SMELTER);

class UnlockCrafterTask : public UnlockSmelterTask {
public:
    // Subscription, test and link are inherited and follow the producer given here.
    UnlockCrafterTask() : UnlockSmelterTask(ItemProducerType::Constructor, "#TASK_UNLOCK_WORKSHOP_SLOTS") {}
};
static const TaskKind<UnlockCrafterTask> kUnlockCrafter(TaskType::UNLOCK_CRAFTER);
