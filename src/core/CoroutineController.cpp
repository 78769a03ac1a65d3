/*
 * Wraps each action in a small coroutine that waits first and then calls it, and hands that to the
 * scene through Start. The methods differ in what they await: scaled seconds, real seconds, frames
 * or the end of the frame. The handle that comes back is the routine's slot, and Stop ends the
 * routine through it.
 */
#include "core/CoroutineController.h"

#include "engine/scene/Scene.h"

DelayHandle CoroutineController::Start(RoutineMaker routine) {
    return m_scene->Run(std::move(routine)).Slot();
}

DelayHandle CoroutineController::DelayAction(std::function<void()> onComplete, float delaySeconds) {
    // A coroutine lambda reads its captures from the lambda object, which must therefore outlive
    // the wait. Start passes on the maker itself, not a Routine already made from it.
    return Start([onComplete = std::move(onComplete), delaySeconds]() -> Routine {
        co_await Seconds{{delaySeconds}};
        onComplete();
    });
}

DelayHandle CoroutineController::DelayActionRealTime(std::function<void()> onComplete, float delaySeconds) {
    return Start([onComplete = std::move(onComplete), delaySeconds]() -> Routine {
        co_await RealSeconds{{delaySeconds}};
        onComplete();
    });
}

DelayHandle CoroutineController::DelayActionOneFrame(std::function<void()> onComplete) {
    return Start([onComplete = std::move(onComplete)]() -> Routine {
        co_await NextFrame();
        onComplete();
    });
}

DelayHandle CoroutineController::DelayActionTwoFrames(std::function<void()> onComplete) {
    return Start([onComplete = std::move(onComplete)]() -> Routine {
        co_await NextFrame();
        co_await NextFrame();
        onComplete();
    });
}

DelayHandle CoroutineController::DelayActionFrameEnd(std::function<void()> onComplete) {
    return Start([onComplete = std::move(onComplete)]() -> Routine {
        co_await FrameEnd();
        onComplete();
    });
}

DelayHandle CoroutineController::StartRepeating(std::function<void()> action, float seconds) {
    return Start([action = std::move(action), seconds]() -> Routine {
        for (;;) {
            if (action) action();
            // Asked for only after the action has returned, so a late call moves the following
            // ones back; there is no fixed grid as in CooldownController.
            co_await RealSeconds{{seconds}};
        }
    });
}

void CoroutineController::Stop(const DelayHandle& handle) {
    if (handle) handle->End();
}
