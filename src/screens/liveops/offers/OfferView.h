#pragma once

#include "presentation/PopupView.h"

class UILocalizedText;
class UITimer;
struct OfferDetailedRenderData;

// What all offers have: a price, perhaps a time, and arrows to the one before and after.
class OfferView : public PopupView {
public:
    Event<> purchaseButtonClicked;
    Event<> nextOfferButtonClicked;
    Event<> prevOfferButtonClicked;

protected:
    void WireWidgets() override;
    void ShowTerms(const OfferDetailedRenderData& data);

private:
    UILocalizedText* m_titleLabel = nullptr;
    BaseButton* m_buyButton = nullptr;
    Object* m_timerContainer = nullptr;
    UITimer* m_timer = nullptr;
    BaseButton* m_nextButton = nullptr;
    BaseButton* m_prevButton = nullptr;

    HAS_FIELDS(OfferView);
};
