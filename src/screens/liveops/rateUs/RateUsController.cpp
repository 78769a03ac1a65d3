/*
 * Runs the rating dialogue: it remembers the chosen star, records the rating or the refusal, and
 * leads on to the store panel, the community message or a plain close.
 */
#include "screens/liveops/rateUs/RateUsController.h"

#include "liveops/shop/RateUsDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/NativeStore.h"
#include "services/online/WebPages.h"

FIELDS(RateUsController, EntityController)

void RateUsController::ShowData(RateUsView& view) {
    m_subscriptions.Listen(view.starButtonClicked, [this](int star) {
        // Kept here as well as in the view, since HandleSubmitClicked judges by this value.
        m_selectedStar = star;
        m_view->SetStars(star);
    });
    m_subscriptions.Listen(view.submitButtonClicked, [this] { HandleSubmitClicked(); });
    m_subscriptions.Listen(view.dontaskButtonClicked, [this] {
        m_rateUsDC->SetRateUsDeclined();
        Shutdown();
    });
    m_subscriptions.Listen(view.storeButtonClicked, [this] {
        Shutdown();
        m_nativeStore->Open();
    });
    view.Initialize();
}

void RateUsController::HandleSubmitClicked() {
    // A submit without a star ends here, with a toast; nothing is recorded and the popup stays
    // open.
    if (m_selectedStar < 0) return m_toastController->ShowMessage("#TOAST_PICK_A_STAR");
    m_rateUsDC->SetGameWasRated(m_selectedStar);
    constexpr int kFourStars = 3;
    const bool isLiked = m_selectedStar >= kFourStars;
    // The popup must stay open on this path, because the store panel is part of it;
    // storeButtonClicked closes it later.
    if (isLiked && m_webPages->Has(WebPage::Store)) return m_view->ShowStorePanel();
    Shutdown();
    // A liked game without a store page gets here too, and ends without a message.
    if (!isLiked && m_webPages->Has(WebPage::Community))
        m_messageController->ShowMessage("#RATEUS_BAD", "#RATEUS_DESC4", "#RATEUS_DISCORD",
                                         [pages = m_webPages] { pages->Open(WebPage::Community); });
}

static const DeveloperCommand kOpenRateUs("open RateUs", "five stars", OpenScreen<RateUsController>);
