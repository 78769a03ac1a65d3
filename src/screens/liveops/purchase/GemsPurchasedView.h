/*
 * Declares the popup for a received amount: the owner listens to okButtonClicked and fills the
 * view through SetData.
 */
#pragma once

#include "presentation/PopupView.h"

// So many gems or coins have arrived.
class GemsPurchasedView : public PopupView {
public:
    // Coins selects the coin widgets; another type selects the gem ones.
    void SetData(CurrencyType type, const BigAmount& quantity);

    Event<> okButtonClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_gemsImage = nullptr;
    UILocalizedText* m_gemsLabel = nullptr;
    Object* m_coinsImage = nullptr;
    UILocalizedText* m_coinsLabel = nullptr;
    UILocalizedText* m_label = nullptr;
    BaseButton* m_okButton = nullptr;

    HAS_FIELDS(GemsPurchasedView);
};
