#pragma once

#include "core/CooldownController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>

// Something that acts for a while: as long as its timer runs.
class TimedEffect {
public:
    virtual ~TimedEffect() = default;

    virtual bool IsActiveForever() const { return false; }
    bool IsActive() const { return m_cooldown != nullptr || IsActiveForever(); }
    virtual float Duration() const = 0;    // seconds of one activation
    TimeSpan TimeLeft() const;             // none when it isn't running
    DateTime EndTime() const { return m_cooldown ? m_cooldown->EndTime() : DateTime(); }    // UTC

    // Starts it, or makes a running one last longer.
    void ActivateBoost() { ActivateBoost(Duration()); }
    void ActivateBoost(float seconds);
    void RestoreBoost(float seconds);    // of a saved game: silent, since nobody has started anything
    virtual void ForceStop();

    Event<bool> onActiveStateChanged;    // not when it only lasts longer

protected:
    virtual void OnStarted() = 0;
    virtual void OnStopped() = 0;
    bool HasTimer() const { return m_cooldown != nullptr; }
    void DropTimer();    // what it does goes on

private:
    void Start(float seconds);
    void Stop();

    Injected<CooldownController> m_cooldownController;
    Subscriptions m_timer;
    std::shared_ptr<Cooldown> m_cooldown;    // while it runs
};
