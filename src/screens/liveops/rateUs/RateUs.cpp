/*
 * Asks for a rating and chooses what follows. The view reports clicks as events; the controller
 * keeps the chosen star and tells the view how many to light. Submitting records the rating, after
 * which four or five stars lead to the store panel and fewer lead to a message offering the
 * community page, in each case if that page exists. Otherwise the popup just closes.
 */
#include "screens/liveops/rateUs/RateUs.h"

#include "core/CoroutineController.h"
#include "engine/ui/Graphic.h"
#include "liveops/shop/RateUsDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/NativeStore.h"
#include "services/online/WebPages.h"

FIELDS(RateUsView, PopupView, required(m_starsPanel), required(m_storePanel), required(m_starButtons),
       required(m_stars), optional(m_unlitColor), required(m_dontaskButton), required(m_submitButton),
       required(m_storeButton))
FIELDS(RateUsController, EntityController)

void RateUsView::WireWidgets() {
    PopupView::WireWidgets();
    // The index is bound into the event, so the order of m_starButtons decides which rating a
    // button stands for.
    for (size_t i = 0; i < m_starButtons.size(); ++i)
        ReSetButtonCallback(m_starButtons[i], Tell(starButtonClicked, static_cast<int>(i)));
    ReSetButtonCallback(m_dontaskButton, Tell(dontaskButtonClicked));
    // Submit is grey until a star is chosen, yet its click must still arrive so that the
    // controller can ask for a star.
    TellAlsoWhenGrey(m_submitButton, submitButtonClicked);
    ReSetButtonCallback(m_storeButton, Tell(storeButtonClicked));
}

// Undoes what ShowStorePanel leaves behind, an active store panel and hidden stars.
void RateUsView::Initialize() {
    m_starsPanel->SetActive(true);
    m_storePanel->FastForward();
    m_storePanel->GetObject().SetActive(false);
    SetStars(-1);
}

void RateUsView::SetStars(int lastOne) {
    // With lastOne 2, stars 0, 1 and 2 turn white. The cast keeps -1 meaning none: compared as
    // unsigned it would be huge and light them all.
    for (size_t i = 0; i < m_stars.size(); ++i)
        m_stars[i]->color = static_cast<int>(i) <= lastOne ? Color(1, 1, 1, 1) : m_unlitColor;
    m_submitButton->SetInteractable(lastOne >= 0);
}

// It lies over the stars.
void RateUsView::ShowStorePanel() {
    m_storePanel->GetObject().SetActive(true);
    m_storePanel->Play(false);
    // The stars stay visible beneath until the store panel's animation has run its length, and are
    // switched off after that.
    m_widgets.Hold(m_coroutineController->DelayActionRealTime([this] { m_starsPanel->SetActive(false); },
                                                              m_storePanel->Duration(false)));
}

void RateUsController::ShowData(RateUsView& view) {
    m_subscriptions.Listen(view.starButtonClicked, [this](int star) {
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
    if (m_selectedStar < 0) return m_toastController->ShowMessage("#TOAST_PICK_A_STAR");
    m_rateUsDC->SetGameWasRated(m_selectedStar);
    // Stars count from 0, so index 3 is the fourth star: 3 and 4 count as liked, 2 does not.
    constexpr int kFourStars = 3;
    const bool isLiked = m_selectedStar >= kFourStars;
    if (isLiked && m_webPages->Has(WebPage::Store)) return m_view->ShowStorePanel();
    Shutdown();
    // The callback copies m_webPages and not this, because the controller has already shut down
    // when the player answers.
    if (!isLiked && m_webPages->Has(WebPage::Community))
        m_messageController->ShowMessage("#RATEUS_BAD", "#RATEUS_DESC4", "#RATEUS_DISCORD",
                                         [pages = m_webPages] { pages->Open(WebPage::Community); });
}

static const DeveloperCommand kOpenRateUs("open RateUs", "five stars", OpenScreen<RateUsController>);
