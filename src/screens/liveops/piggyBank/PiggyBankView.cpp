/*
 * Draws one snapshot of render data into the popup's widgets and passes a click on the buy button
 * on through onPurchaseClicked, leaving the purchase to whoever listens.
 */
#include "screens/liveops/piggyBank/PiggyBankView.h"

#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"

FIELDS(PiggyBankView, PopupView, required(m_collectingContainer), required(m_collectedContainer),
       required(m_fillSlider), required(m_collectedLabel), required(m_maxLabel), required(m_rewardLabel),
       required(m_buyButton))

void PiggyBankView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(onPurchaseClicked));
}

void PiggyBankView::SetViewData(const PiggyBankRenderData& data) {
    m_fillSlider->SetValue(data.completionRate);
    m_collectedLabel->SetText(data.collectedAmount.ToIdleString());
    m_maxLabel->SetKey("#PIGGYBANK_MAX", {data.maxAmount.ToIdleString()});
    m_rewardLabel->SetText(data.maxAmount.ToIdleString());
    m_buyButton->SetText(data.price);
    // This flag picks one of two looks: when true, the buy button and the collected container
    // show; when false, just the collecting container does.
    m_buyButton->GetObject().SetActive(data.purchasable);
    m_collectingContainer->SetActive(!data.purchasable);
    m_collectedContainer->SetActive(data.purchasable);
}
