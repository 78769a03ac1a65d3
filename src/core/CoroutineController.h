#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>
#include <vector>

class FrameTime;

// A started delay. Dropping the handle lets it run; Subscriptions::Hold ends it with its owner.
using DelayHandle = std::shared_ptr<EventSlot>;

// Runs actions later. They run after the frame's updates and before its late update, in the order in which
// they were asked for, and never inside the call that asks.
class CoroutineController {
public:
    explicit CoroutineController(Services& services);

    // Seconds of scaled time: a pause stretches the wait.
    DelayHandle DelayAction(std::function<void()> onComplete, float delaySeconds);
    DelayHandle DelayActionOneFrame(std::function<void()> onComplete);
    DelayHandle DelayActionTwoFrames(std::function<void()> onComplete);
    DelayHandle DelayActionFrameEnd(std::function<void()> onComplete);    // after this frame has been drawn

    // At once, inside the call, then whenever so many seconds of real time have passed, until it is stopped.
    // After a long pause once, not once a period.
    DelayHandle StartRepeating(std::function<void()> action, float seconds);
    // Once, after so many seconds of real time.
    DelayHandle DelayActionRealTime(std::function<void()> onComplete, float delaySeconds);

    void Stop(const DelayHandle& handle);    // of a finished one, or none: nothing happens

    // Called by the frame loop alone.
    void Update();
    void EndFrame();

private:
    struct Delay;
    DelayHandle Add(Delay delay);
    void RunDue(bool isFrameEnd);

    Injected<FrameTime> m_frameTime;
    std::vector<std::shared_ptr<Delay>> m_delays;
};
