/*
 * Shows the received amount with either the coin or the gem picture and label, and reports the OK
 * click to its listener.
 */
#include "screens/liveops/purchase/GemsPurchasedView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(GemsPurchasedView, PopupView, required(m_gemsImage), required(m_gemsLabel), required(m_coinsImage),
       required(m_coinsLabel), required(m_label), required(m_okButton))

void GemsPurchasedView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_okButton, Tell(okButtonClicked));
}

void GemsPurchasedView::SetData(CurrencyType type, const BigAmount& quantity) {
    const bool areCoins = type == CurrencyType::Coins;
    const std::string amount = areCoins ? quantity.ToIdleString() : quantity.ToText();
    // The two pairs of widgets get opposite flags, so exactly one picture and its label are
    // active, even if SetData is called again with the other currency.
    m_coinsImage->SetActive(areCoins);
    m_coinsLabel->GetObject().SetActive(areCoins);
    m_coinsLabel->SetText(amount);
    m_gemsImage->SetActive(!areCoins);
    m_gemsLabel->GetObject().SetActive(!areCoins);
    m_gemsLabel->SetText(amount);
    m_label->SetKey(areCoins ? "#COINS_RECEIVED" : "#GEMS_PURCHASED_DESC1", {amount});
}
