/*
 * Wires and fills the widgets that offers share. WireWidgets turns taps into the view's events,
 * for a listener to act on; derived views call ShowTerms from their own Initialize and then add
 * what is theirs.
 */
#include "screens/liveops/offers/OfferView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"

FIELDS(OfferView, PopupView, required(m_titleLabel), required(m_buyButton), required(m_timerContainer),
       required(m_timer), required(m_nextButton), required(m_prevButton))

void OfferView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(purchaseButtonClicked));
    ReSetButtonCallback(m_nextButton, Tell(nextOfferButtonClicked));
    ReSetButtonCallback(m_prevButton, Tell(prevOfferButtonClicked));
}

void OfferView::ShowTerms(const OfferDetailedRenderData& data) {
    m_titleLabel->SetText(data.nameKey);
    m_buyButton->SetText(data.price);
    m_timerContainer->SetActive(data.timeLeftFunc != nullptr);
    // An empty function is passed on too, so the timer is not left with that of an offer shown
    // before.
    m_timer->Initialize(data.timeLeftFunc);
    m_nextButton->GetObject().SetActive(data.showPages);
    m_prevButton->GetObject().SetActive(data.showPages);
}
