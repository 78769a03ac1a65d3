#pragma once

#include "core/Timer.h"
#include "engine/base/Event.h"

// Something that acts for a while: as long as its timer runs.
class TimedEffect {
public:
    virtual ~TimedEffect() = default;

    virtual bool IsActiveForever() const { return false; }
    bool IsActive() const { return m_timer.IsRunning() || IsActiveForever(); }
    virtual float Duration() const = 0;                         // seconds of one activation
    TimeSpan TimeLeft() const { return m_timer.TimeLeft(); }    // none when it isn't running
    DateTime EndTime() const { return m_timer.EndTime(); }      // UTC

    // Starts it, or makes a running one last longer.
    void ActivateBoost() { ActivateBoost(Duration()); }
    void ActivateBoost(float seconds);
    // Of a saved game: silent, since nobody has started anything. One that runs longer already goes on.
    void RestoreBoost(float seconds);
    virtual void ForceStop();

    Event<bool> onActiveStateChanged;    // not when it only lasts longer

protected:
    virtual void OnStarted() = 0;
    virtual void OnStopped(DateTime end) = 0;    // which may have passed before anybody noticed
    Timer& GetTimer() { return m_timer; }

private:
    void Start(float seconds);
    void Stop(DateTime end);

    Timer m_timer{[this] { Stop(m_timer.EndTime()); }};
};
