#pragma once

#include "presentation/View.h"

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
