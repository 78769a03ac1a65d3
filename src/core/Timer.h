#pragma once

#include "core/DateTime.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>
#include <optional>
#include <string_view>

class Cooldown;
class CooldownController;
class Json;

// Something that takes its time, such as the way back of a free chest, or the end of a boost. It runs on the
// game clock, also while the game is closed, or it doesn't run.
class Timer {
public:
    // Hears of the end once, when the timer doesn't run any more and may be started again.
    explicit Timer(std::function<void()> onOver) : m_onOver(std::move(onOver)) {}
    ~Timer() { Stop(); }
    Timer(const Timer&) = delete;

    bool IsRunning() const { return m_cooldown != nullptr; }
    // UTC; also of one that is over, even if nobody noticed for hours. Now if it never ran or was stopped.
    DateTime EndTime() const;
    TimeSpan TimeLeft() const;    // none when it doesn't run

    void Start(float seconds);    // anew, if it runs already
    void Extend(float seconds);
    void Stop();    // silent

    // A saved game holds the end of one that runs, under a key of its own. Says whether it goes on: for
    // `longest` seconds at most, even if the clock was ahead when it was saved.
    void Save(Json& node, std::string_view key) const;
    bool Load(const Json& node, std::string_view key, float longest);

private:
    Injected<CooldownController> m_cooldownController;
    std::function<void()> m_onOver;
    std::shared_ptr<Cooldown> m_cooldown;
    std::optional<DateTime> m_wasOver;
};
