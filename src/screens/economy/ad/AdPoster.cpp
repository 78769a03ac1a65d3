/*
 * Puts up a poster with a countdown while an ad of LocalAdProvider plays. The provider's countdown
 * event drives the controller: the first nonzero second asks for a view, later ones update its
 * label, and zero releases it. Between those events the view moves its slider by itself, frame by
 * frame.
 */
#include "screens/economy/ad/AdPoster.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "services/ads/LocalAdProvider.h"

#include <algorithm>

FIELDS(AdPosterView, View, required(m_posters), required(m_countdownSlider), required(m_secondsLabel))

void AdPosterView::Begin(int poster, int seconds) {
    for (int i = 0; i < PosterCount(); ++i) m_posters[i]->SetActive(i == poster);
    m_duration = static_cast<float>(seconds);
    m_played = 0;
    m_countdownSlider->SetValue(0);
}

void AdPosterView::SetSecondsLeft(int seconds) { m_secondsLabel->SetText(std::to_string(seconds)); }

void AdPosterView::Update() {    // evenly, up to the reward
    // With a duration of 10, 4 played seconds put the slider at 0.4; the cap holds it at 1 if
    // frames run on past the end.
    m_played += RealDeltaTime();
    m_countdownSlider->SetValue(std::min(m_played / m_duration, 1.0f));
}

void AdPosterController::Initialize() {
    if (auto* own = dynamic_cast<LocalAdProvider*>(m_adProvider.get()))
        m_subscriptions.Listen(own->onCountdown, [this](int secondsLeft) { HandleCountdown(secondsLeft); });
}

void AdPosterController::HandleCountdown(int secondsLeft) {
    // Read before the new value is stored, so that ticks arriving while the view is still on its
    // way don't ask for another.
    const bool isNew = m_secondsLeft == 0;
    m_secondsLeft = secondsLeft;
    if (secondsLeft == 0) {
        if (ViewPtr<AdPosterView> view = std::move(m_view)) view->DeactivateAndRelease();
    } else if (m_view) {
        m_view->SetSecondsLeft(secondsLeft);
    } else if (isNew) {
        m_viewProvider->GetView<AdPosterView>([this](ViewPtr<AdPosterView> view) {
            if (m_secondsLeft == 0) return;    // the ad is over
            m_view = std::move(view);
            m_view->Begin(static_cast<int>(m_random->Next(m_view->PosterCount())), m_secondsLeft);
            m_view->SetSecondsLeft(m_secondsLeft);
            m_view->SetViewActive(true);
        });
    }
}
