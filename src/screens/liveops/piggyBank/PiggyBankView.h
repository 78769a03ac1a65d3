#pragma once

#include "presentation/PopupView.h"

class Slider;
class UILocalizedText;
struct PiggyBankRenderData;

// The boar bank from near: how it is filled, or what is in it.
class PiggyBankView : public PopupView {
public:
    void SetViewData(const PiggyBankRenderData& data);

    Event<> onPurchaseClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_collectingContainer = nullptr;
    Object* m_collectedContainer = nullptr;
    Slider* m_fillSlider = nullptr;
    UILocalizedText* m_collectedLabel = nullptr;
    UILocalizedText* m_maxLabel = nullptr;
    UILocalizedText* m_rewardLabel = nullptr;
    BaseButton* m_buyButton = nullptr;

    HAS_FIELDS(PiggyBankView);
};
