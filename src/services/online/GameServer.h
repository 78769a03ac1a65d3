#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/platform/Http.h"

#include <functional>
#include <memory>
#include <string>

class CoroutineController;
class FrameTime;
class Settings;
class TimeSource;

// The game server, as far as this game needs it: it tells the time, and whether it can be reached. Players
// who can't reach its first address may reach the second. If the settings name neither, the game is whole by
// itself: the server is then this device, and its time is the server's.
class GameServer {
public:
    enum class Host { First, Second };
    struct Reply {
        bool isOk = false;    // it answered in time and was content
        std::string body;
    };
    using Callback = std::function<void(const Reply&)>;

    // Answers in a later frame, within 5 seconds. Ends with its owner through Subscriptions::Hold.
    std::shared_ptr<EventSlot> Ping(Host host, HttpMethod method, Callback callback);

private:
    std::shared_ptr<EventSlot> AnswerHere(Callback callback);

    Injected<CoroutineController> m_coroutineController;
    Injected<FrameTime> m_frameTime;
    Injected<Http> m_http;
    Injected<Settings> m_settings;
    Injected<TimeSource> m_timeSource;
};
