/*
 * Follows the countdown of LocalAdProvider and keeps one poster view on screen for as long as it
 * is above zero. With any other ad provider the cast gives null, nothing is subscribed and no
 * poster appears.
 */
#include "screens/economy/ad/AdPosterController.h"

#include "services/ads/LocalAdProvider.h"

void AdPosterController::Initialize() {
    if (auto* own = dynamic_cast<LocalAdProvider*>(m_adProvider.get()))
        m_subscriptions.Listen(own->onCountdown, [this](int secondsLeft) { HandleCountdown(secondsLeft); });
}

void AdPosterController::HandleCountdown(int secondsLeft) {
    const bool isNew = m_secondsLeft == 0;
    m_secondsLeft = secondsLeft;
    if (secondsLeft == 0) {
        if (ViewPtr<AdPosterView> view = std::move(m_view)) view->DeactivateAndRelease();
    } else if (m_view) {
        m_view->SetSecondsLeft(secondsLeft);
    } else if (isNew) {
        m_viewProvider->GetView<AdPosterView>([this](ViewPtr<AdPosterView> view) {
            // The view may come later than asked: requested at 15 seconds and here at 13, it runs
            // its slider over 13.
            if (m_secondsLeft == 0) return;    // the ad is over
            m_view = std::move(view);
            m_view->Begin(static_cast<int>(m_random->Next(m_view->PosterCount())), m_secondsLeft);
            m_view->SetSecondsLeft(m_secondsLeft);
            m_view->SetViewActive(true);
        });
    }
}
