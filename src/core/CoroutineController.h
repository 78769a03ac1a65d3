#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>

class Scene;

// A started delay. Dropping the handle lets it run; Subscriptions::Hold ends it with its owner.
using DelayHandle = std::shared_ptr<EventSlot>;

// Runs actions later. They run after the frame's updates and before its late update, in the order in which
// they were asked for, and never inside the call that asks.
class CoroutineController {
public:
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

private:
    DelayHandle Start(RoutineMaker routine);

    Injected<Scene> m_scene;
};
