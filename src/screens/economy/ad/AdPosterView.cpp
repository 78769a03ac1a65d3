/*
 * Switches on one poster out of the list and fills a slider over the given seconds, while the
 * label shows whatever number it is handed from outside.
 */
#include "screens/economy/ad/AdPosterView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

#include <algorithm>

FIELDS(AdPosterView, View, required(m_posters), required(m_countdownSlider), required(m_secondsLabel))

void AdPosterView::Begin(int poster, int seconds) {
    // An index outside the list would leave all posters hidden.
    for (int i = 0; i < PosterCount(); ++i) m_posters[i]->SetActive(i == poster);
    m_duration = static_cast<float>(seconds);
    m_played = 0;
    m_countdownSlider->SetValue(0);
}

void AdPosterView::SetSecondsLeft(int seconds) { m_secondsLabel->SetText(std::to_string(seconds)); }

void AdPosterView::Update() {    // evenly, up to the reward
    m_played += RealDeltaTime();
    m_countdownSlider->SetValue(std::min(m_played / m_duration, 1.0f));
}
