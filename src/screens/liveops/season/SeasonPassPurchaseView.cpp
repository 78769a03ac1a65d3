/*
 * Shows dates, points and price as handed in and passes a tap on the buy button on as an event.
 * The button is bound once, in WireWidgets, so SetData can be repeated without binding it again.
 */
#include "screens/liveops/season/SeasonPassPurchaseView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(SeasonPassPurchaseView, PopupView, required(m_datesLabel), required(m_usp3Label),
       required(m_buyButton))

void SeasonPassPurchaseView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(onPurchaseButtonClicked));
}

void SeasonPassPurchaseView::SetData(std::string_view dates, const BigAmount& earnedPoints,
                                     std::string_view price) {
    m_datesLabel->SetText(dates);
    m_usp3Label->SetKey("#SEASON_USP3", {earnedPoints.ToIdleString()});
    m_buyButton->SetText(price);
}
