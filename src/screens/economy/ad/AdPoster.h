#pragma once

#include "core/Random.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/View.h"
#include "presentation/ViewProvider.h"

class AdProvider;
class Label;
class Slider;

// What hangs before the camp while an ad plays: one of the tribe's own posters, and how long it takes.
class AdPosterView : public View {
public:
    int DefaultDepth() const override { return 701; }    // on the plate that covers the screen
    bool CanGainFocus() const override { return false; }

    void Begin(int poster, int seconds);
    void SetSecondsLeft(int seconds);
    int PosterCount() const { return static_cast<int>(m_posters.size()); }

private:
    void Update() override;

    std::vector<Object*> m_posters;
    Slider* m_countdownSlider = nullptr;
    Label* m_secondsLabel = nullptr;
    float m_duration = 0, m_played = 0;    // seconds

    HAS_FIELDS(AdPosterView);
};

// Ads that no network shows need a picture all the same, or players think that the game has crashed.
class AdPosterController {
public:
    void Initialize();

private:
    void HandleCountdown(int secondsLeft);

    Injected<AdProvider> m_adProvider;
    Injected<Random> m_random;
    Injected<ViewProvider> m_viewProvider;
    int m_secondsLeft = 0;    // 0: no ad plays
    ViewPtr<AdPosterView> m_view;
    Subscriptions m_subscriptions;
};
