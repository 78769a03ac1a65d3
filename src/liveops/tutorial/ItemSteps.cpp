/*
 * Follows tutorial steps about one kind of item: holding it, getting rid of it, starting its
 * production and finishing it. The shared base reads the item type in OnInit, so each subclass
 * calls that first and then subscribes to the inventory or the production controller. Handlers
 * ignore other items and either update m_progress and call Report, or call Complete directly. None
 * of these steps overrides IsCompleted, so none counts as done at the start.
 */
#include "data/InventoryDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "liveops/tutorial/TutorialStepFactory.h"

#include <cmath>
#include <utility>

// A step about one kind of item.
class ItemTutorialStep : public TutorialStep {
protected:
    void OnInit() override { m_itemType = ReadName<ItemType>(); }
    ItemProducerType Producer() const { return Get<Item::Info>().GetProducerType(m_itemType); }
    // Whole ones. Whoever leaves the guide waiting may have billions by then.
    float Held() const { return std::floor(Get<InventoryDomainController>().GetItemQuantity(m_itemType)); }

    ItemType m_itemType = ItemType::Undefined;
};

// The count is read from the stock itself, so it falls again when items are spent. The measurement
// at the start reports nothing: a stock that is already large enough completes the step at the
// next change of this item that leaves enough.
class HaveItemTutorialStep : public ItemTutorialStep {
protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        m_progress = ToWhole(Held());
        const auto update = [this](ItemType type) {
            if (type != m_itemType) return;
            m_progress = ToWhole(Held());
            // Stays last: Report may lead to the destruction of this step, and no member may be
            // touched after that.
            Report();
        };
        auto& inventory = Get<InventoryDomainController>();
        m_subscriptions.Listen(inventory.onItemAdded, [update](ItemType type, float) { update(type); });
        m_subscriptions.Listen(inventory.onItemRemoved,
                               [update](ItemType type, float, ItemsSpendReason) { update(type); });
    }
};
static const StepKind<HaveItemTutorialStep> kHaveItem(TutorialStepType::HAVE_ITEM);

// Whatever leaves the stock counts, whoever takes it.
class SellItemTutorialStep : public ItemTutorialStep {
protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        m_lastHeld = Held();
        m_actionLink = LinkToSale(m_itemType, Producer());
        auto& inventory = Get<InventoryDomainController>();
        // Additions only move the mark, so that the next removal is measured from the new stock.
        m_subscriptions.Listen(inventory.onItemAdded, [this](ItemType type, float) {
            if (type == m_itemType) m_lastHeld = Held();
        });
        m_subscriptions.Listen(inventory.onItemRemoved, [this](ItemType type, float, ItemsSpendReason) {
            if (type != m_itemType) return;
            // Whole items are counted by difference: a stock going from 5.5 to 4.8 is held as 5
            // and then 4, which adds 1; going on to 4.1 adds 0.
            const float before = std::exchange(m_lastHeld, Held());
            // Summed as double and capped by ToWhole, since an int could overflow when billions
            // are sold.
            m_progress = ToWhole(m_progress + static_cast<double>(before - m_lastHeld));
            Report();
        });
    }

private:
    float m_lastHeld = 0;
};
static const StepKind<SellItemTutorialStep> kSellItem(TutorialStepType::SELL_ITEM);

class StartProductionTutorialStep : public ItemTutorialStep {
protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        m_actionLink = LinkTo(Producer() == ItemProducerType::Refinery ? MapObjectType::Refinery
                                                                       : MapObjectType::Constructor);
        m_subscriptions.Listen(Get<ItemProductionDomainController>().onProductionStarted,
                               [this](ItemProducerType, ItemType type) {
                                   if (type == m_itemType) Complete();
                               });
    }
};
static const StepKind<StartProductionTutorialStep> kStartProduction(TutorialStepType::START_PRODUCTION);

// Counts from 0 what is finished while the step is watched. An item from a producer other than
// these two gets no link here.
class CraftItemTutorialStep : public ItemTutorialStep {
protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        const ItemProducerType producer = Producer();
        if (producer == ItemProducerType::Refinery) m_actionLink = LinkTo(MapObjectType::Refinery);
        if (producer == ItemProducerType::Constructor) m_actionLink = LinkTo(MapObjectType::Constructor);
        m_subscriptions.Listen(Get<ItemProductionDomainController>().onProductionFinish,
                               [this](ItemProducerType, ItemType type, int count) {
                                   if (type != m_itemType) return;
                                   m_progress += count;
                                   Report();
                               });
    }
};
static const StepKind<CraftItemTutorialStep> kCraftItem(TutorialStepType::CRAFT_ITEM);
