/*
 * Runs a routine that turns real time into a share from 0 to 1, or from 1 to 0 when played
 * backwards, and hands it to each tween through Show. The shorter Play calls fill in the loop flag
 * and the duration and end in the longest one. m_play and m_direction describe the current run;
 * both the routine's end and Stop clear them.
 */
#include "presentation/animation/UIAnimation.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

FIELDS(UIAnimation, Component, optional(m_playOnEnable), optional(m_loop), optional(m_forwardDuration),
       optional(m_backwardDuration), optional(animations))

void UIAnimation::OnSwitchOn() {
    if (m_playOnEnable) Play(true);
}

void UIAnimation::Play(bool forward, Done onComplete) { Play(forward, m_loop, std::move(onComplete)); }

void UIAnimation::Play(bool forward, bool loop, Done onComplete) {
    Play(Duration(forward), forward, loop, std::move(onComplete));
}

void UIAnimation::Play(float duration, bool forward, bool loop, Done onComplete) {
    if (m_play.IsRunning()) Stop(false);
    // Without a length the loop below would never reach its NextFrame and would spin within one
    // step.
    if (loop && duration <= 0) {
        LogError(this, "{} can't loop without any length", GetObject().Name());
        loop = false;
    }
    m_direction = forward ? CurrentDirection::Forward : CurrentDirection::Backward;
    // One that ends in its first step has ended before its handle is here.
    const auto isOver = std::make_shared<bool>(false);
    const RoutineHandle play = GetScene().Run(
        [this, duration, forward, loop, onComplete = std::move(onComplete), isOver]() -> Routine {
            do {
                for (float elapsed = 0; elapsed < duration;) {
                    elapsed += RealDeltaTime();
                    Show(forward ? elapsed / duration : 1 - elapsed / duration);
                    co_await NextFrame();
                }
                // The last step usually overshoots, say to 1.01, so the exact end is shown here. A
                // duration of 0 comes straight to this line.
                Show(forward ? 1 : 0);
            } while (loop);
            *isOver = true;
            // Cleared before the callback, so that it may call Play again without this run being
            // in the way.
            m_play = {};
            m_direction = CurrentDirection::None;
            if (onComplete) onComplete();
        });
    if (!*isOver) m_play = play;
}

void UIAnimation::Stop(bool complete) {
    if (m_play.IsRunning()) {
        m_play.Stop();
        m_play = {};
        // The direction tells which end to jump to, so it is reset only afterwards.
        if (complete) Show(m_direction == CurrentDirection::Forward ? 1 : 0);
    }
    m_direction = CurrentDirection::None;
}

void UIAnimation::Show(float time) {
    for (UITween& tween : animations) tween.UpdateTarget(time);
}
