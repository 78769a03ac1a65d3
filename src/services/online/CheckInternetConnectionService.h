#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <optional>
#include <vector>

class GameServer;
class TimeSource;

// Tells screens whether the server can be reached, for what is only shown online. Asks it at most once in ten
// seconds, for everybody who wants to know.
class CheckInternetConnectionService {
public:
    // Calls one of the two (either may be missing): at once if the last answer is younger than so many
    // seconds, else within 10 seconds.
    void CheckInternetConnection(std::function<void()> onConnectionAvailable,
                                 std::function<void()> onConnectionNotAvailable, double maxAge = 10);

private:
    struct Question {
        std::function<void()> onAvailable, onNotAvailable;
    };
    void Answer(const Question& question) const;
    void Ask(bool secondHost);

    Injected<GameServer> m_gameServer;
    Injected<TimeSource> m_timeSource;
    std::optional<DateTime> m_lastCheckTime;
    bool m_lastCheckSuccessful = false;
    bool m_isChecking = false;
    bool m_wasSecondHostSuccess = false;    // the only one that is asked from then on
    std::vector<Question> m_pending;
    Subscriptions m_subscriptions;
};
