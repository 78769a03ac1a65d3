#pragma once

#include "engine/scene/Component.h"
#include "presentation/animation/UITween.h"

#include <functional>
#include <vector>

// Plays the tweens of some elements together, forwards or backwards. It runs on real time, while the game
// stands still too, and goes on by itself: it may begin before its object is switched on.
class UIAnimation : public Component {
public:
    using Done = std::function<void()>;
    ~UIAnimation() override { m_play.Stop(); }

    // A play in the way of a new one ends where it is, and so does one whose object is switched off, only
    // that it then jumps to its end. Neither calls back.
    void Play(bool forward, Done onComplete = nullptr);
    void Play(bool forward, bool loop, Done onComplete);
    void Play(float duration, bool forward, bool loop, Done onComplete);
    void Stop(bool complete);
    void FastForward() { Show(1); }
    void Rewind() { Show(0); }

    bool IsPlaying() const { return m_play.IsRunning(); }
    float Duration(bool forward) const {
        return forward ? m_forwardDuration : m_backwardDuration;
    }    // seconds

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override { Stop(true); }

private:
    NESTED_ENUM(CurrentDirection, None, Forward, Backward)
    void Show(float time);

    bool m_playOnEnable = false;
    bool m_loop = false;
    float m_forwardDuration = 1;
    float m_backwardDuration = 1;
    std::vector<UITween> animations;

    RoutineHandle m_play;
    CurrentDirection m_direction = CurrentDirection::None;

    HAS_FIELDS(UIAnimation);
};
