/*
 * Draws the stars and the store panel of the rating popup, turning button clicks into events and
 * leaving their meaning to the controller.
 */
#include "screens/liveops/rateUs/RateUsView.h"

#include "core/CoroutineController.h"
#include "engine/ui/Graphic.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(RateUsView, PopupView, required(m_starsPanel), required(m_storePanel), required(m_starButtons),
       required(m_stars), optional(m_unlitColor), required(m_dontaskButton), required(m_submitButton),
       required(m_storeButton))

void RateUsView::WireWidgets() {
    PopupView::WireWidgets();
    for (size_t i = 0; i < m_starButtons.size(); ++i)
        ReSetButtonCallback(m_starButtons[i], Tell(starButtonClicked, static_cast<int>(i)));
    ReSetButtonCallback(m_dontaskButton, Tell(dontaskButtonClicked));
    // The same event is given for both callbacks, so a click on the disabled button is reported
    // too.
    ReSetButtonCallback(m_submitButton, Tell(submitButtonClicked), Tell(submitButtonClicked));
    ReSetButtonCallback(m_storeButton, Tell(storeButtonClicked));
}

void RateUsView::Initialize() {
    m_starsPanel->SetActive(true);
    m_storePanel->FastForward();
    m_storePanel->GetObject().SetActive(false);
    // -1 lights no star and makes the submit button non-interactable.
    SetStars(-1);
}

void RateUsView::SetStars(int lastOne) {
    // Stars up to and including lastOne are white, the rest unlit: 0 lights one star, 4 lights
    // five. The signed cast is what lets -1 light none.
    for (size_t i = 0; i < m_stars.size(); ++i)
        m_stars[i]->color = static_cast<int>(i) <= lastOne ? Color(1, 1, 1, 1) : m_unlitColor;
    m_submitButton->SetInteractable(lastOne >= 0);
}

// It lies over the stars.
void RateUsView::ShowStorePanel() {
    m_storePanel->GetObject().SetActive(true);
    m_storePanel->Play(false);
    // The delay equals the animation's duration, so the stars don't vanish before the panel has
    // covered them.
    m_widgets.Hold(m_coroutineController->DelayActionRealTime([this] { m_starsPanel->SetActive(false); },
                                                              m_storePanel->Duration(false)));
}
