#include "data/InventoryDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "liveops/tutorial/MakeTutorialStep.h"

// A step about one kind of item.
class ItemTutorialStep : public TutorialStep {
public:
    using TutorialStep::TutorialStep;

protected:
    void OnInit() override { m_itemType = ReadName<ItemType>(); }
    ItemProducerType Producer() const { return Get<Item::Info>().GetProducerType(m_itemType); }
    int Held() const {
        return static_cast<int>(Get<InventoryDomainController>().GetItemQuantity(m_itemType));
    }

    ItemType m_itemType = ItemType::Undefined;
};

class HaveItemTutorialStep : public ItemTutorialStep {
public:
    using ItemTutorialStep::ItemTutorialStep;

protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        m_progress = Held();
        const auto update = [this](ItemType type) {
            if (type != m_itemType) return;
            m_progress = Held();
            Report();
        };
        auto& inventory = Get<InventoryDomainController>();
        m_subscriptions.Listen(inventory.onItemAdded, [update](ItemType type, float) { update(type); });
        m_subscriptions.Listen(inventory.onItemRemoved,
                               [update](ItemType type, float, ItemsSpendReason) { update(type); });
    }
};

// Whatever leaves the stock counts, whoever takes it.
class SellItemTutorialStep : public ItemTutorialStep {
public:
    using ItemTutorialStep::ItemTutorialStep;

protected:
    void OnInit() override {
        ItemTutorialStep::OnInit();
        m_lastHeld = Held();
        m_actionLink = LinkTo(MapObjectType::Storage, 0, "StorageView", ElementsToShow());
        auto& inventory = Get<InventoryDomainController>();
        m_subscriptions.Listen(inventory.onItemAdded, [this](ItemType type, float) {
            if (type == m_itemType) m_lastHeld = Held();
        });
        m_subscriptions.Listen(inventory.onItemRemoved, [this](ItemType type, float, ItemsSpendReason) {
            if (type != m_itemType) return;
            const int before = std::exchange(m_lastHeld, Held());
            m_progress += before - m_lastHeld;
            Report();
        });
    }

private:
    std::vector<std::string> ElementsToShow() const {
        const std::string tile = "ITEM:" + EnumName(m_itemType);
        switch (Producer()) {
            case ItemProducerType::Mine:
                return {tile, "m_sellWidget.m_sellButton"};
            case ItemProducerType::Refinery:
                return {"m_refinedFilterToggle", tile, "m_sellWidget.m_sellButton"};
            default:
                return {"m_craftedFilterToggle", tile, "m_sellWidget.m_sellButton"};
        }
    }

    int m_lastHeld = 0;
};

class StartProductionTutorialStep : public ItemTutorialStep {
public:
    using ItemTutorialStep::ItemTutorialStep;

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

class CraftItemTutorialStep : public ItemTutorialStep {
public:
    using ItemTutorialStep::ItemTutorialStep;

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

template std::unique_ptr<TutorialStep> MakeTutorialStep<HaveItemTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<SellItemTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<StartProductionTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<CraftItemTutorialStep>(Services&);
