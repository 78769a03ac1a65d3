#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/ItemProducerRenderData.h"
#include "screens/economy/production/ItemProductionSlotView.h"

class Image;
class UITimer;

// The furnaces of the smelter or the workbenches of the workshop, the next one to buy, and the boost.
class ProductionView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void Initialize(const ItemProducerRenderData& data);
    void SetViewData(const ItemProducerRenderData& data);
    void SetNewSlotPrice(const BigAmount& price, bool isPayable);    // Coins

    // Slots have names too: "SLOT:0" chooses what the first one makes, "STOP:0" stops it.
    Object* GetChildObjectByName(std::string_view name) override;

    Event<> onStartBoostClicked, onUnlockSlotClicked;
    Event<int> onSlotClicked, onStopProductionClicked;    // slot index

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    struct Look;
    static const Look& LookOf(ItemProducerType producer);
    void SetupView(ItemProducerType producer);
    void SetSlots(const ItemProducerRenderData& data);
    void SetBoost(const ItemProducerRenderData& data);
    void SetBoostersCount(const BoosterWidgetRenderData& data);

    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_subtitleLabel = nullptr;
    ScrollView* m_scrollRect = nullptr;
    ItemProductionSlotView* m_slotTemplate = nullptr;
    BaseButton* m_unlockSlotButton = nullptr;
    UILocalizedText* m_unlockSlotLabel = nullptr;
    UILocalizedText* m_unlockSlotPriceLabel = nullptr;

    Object* m_boostContainer = nullptr;
    Object* m_noBoostContainer = nullptr;    // in its place
    Object* m_boostersPlate = nullptr;
    Object* m_outOfBoostersPlate = nullptr;
    Image* m_boosterImage = nullptr;
    std::vector<Object*> m_boosterGlow;    // the smelter's, the workshop's
    UILocalizedText* m_boostersCountLabel = nullptr;
    BaseButton* m_startProductionBoostButton = nullptr;
    Image* m_startBoostImage = nullptr;
    BaseButton* m_getMoreBoostersButton = nullptr;
    Object* m_boostActiveContainer = nullptr;
    UILocalizedText* m_boostActiveLabel = nullptr;
    UITimer* m_boostTimer = nullptr;

    ScrollListProvider<ItemProductionSlotView> m_slotList;

    HAS_FIELDS(ProductionView);
};
