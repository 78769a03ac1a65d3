#include "core/CoroutineController.h"

#include "engine/base/Clock.h"

struct CoroutineController::Delay final : EventSlot {
    std::function<void()> run;
    int64_t frame = 0;           // not before this one
    double scaledTime = 0;       // and not before this moment,
    double realTime = 0;         // nor this one
    float repeatSeconds = -1;    // real ones; negative: only once
    bool atFrameEnd = false;
    bool isOver = false;

    void End() override { isOver = true; }
};

CoroutineController::CoroutineController(Services& services) : m_frameTime(services) {}

DelayHandle CoroutineController::Add(Delay delay) {
    return m_delays.emplace_back(std::make_shared<Delay>(std::move(delay)));
}

DelayHandle CoroutineController::DelayAction(std::function<void()> onComplete, float delaySeconds) {
    Delay delay;
    delay.run = std::move(onComplete);
    delay.frame = m_frameTime->Count() + 1;
    delay.scaledTime = m_frameTime->Now() + delaySeconds;
    return Add(std::move(delay));
}

DelayHandle CoroutineController::DelayActionRealTime(std::function<void()> onComplete, float delaySeconds) {
    Delay delay;
    delay.run = std::move(onComplete);
    delay.frame = m_frameTime->Count() + 1;
    delay.realTime = m_frameTime->RealNow() + delaySeconds;
    return Add(std::move(delay));
}

DelayHandle CoroutineController::DelayActionOneFrame(std::function<void()> onComplete) {
    Delay delay;
    delay.run = std::move(onComplete);
    delay.frame = m_frameTime->Count() + 1;
    return Add(std::move(delay));
}

DelayHandle CoroutineController::DelayActionTwoFrames(std::function<void()> onComplete) {
    Delay delay;
    delay.run = std::move(onComplete);
    delay.frame = m_frameTime->Count() + 2;
    return Add(std::move(delay));
}

DelayHandle CoroutineController::DelayActionFrameEnd(std::function<void()> onComplete) {
    Delay delay;
    delay.run = std::move(onComplete);
    delay.frame = m_frameTime->Count();
    delay.atFrameEnd = true;
    return Add(std::move(delay));
}

DelayHandle CoroutineController::StartRepeating(std::function<void()> action, float seconds) {
    Delay delay;
    delay.run = std::move(action);
    delay.frame = m_frameTime->Count() + 1;
    delay.realTime = m_frameTime->RealNow() + seconds;
    delay.repeatSeconds = seconds;
    const DelayHandle handle = Add(std::move(delay));
    const std::shared_ptr<Delay> added = m_delays.back();    // the action may add more
    if (added->run) added->run();
    return handle;
}

void CoroutineController::Stop(const DelayHandle& handle) {
    if (handle) handle->End();
}

void CoroutineController::Update() { RunDue(false); }
void CoroutineController::EndFrame() { RunDue(true); }

void CoroutineController::RunDue(bool atFrameEnd) {
    const int64_t frame = m_frameTime->Count();
    for (size_t i = 0, count = m_delays.size(); i < count; ++i) {
        const std::shared_ptr<Delay> delay = m_delays[i];    // the list may grow
        if (delay->isOver || delay->atFrameEnd != atFrameEnd || delay->frame > frame ||
            delay->scaledTime > m_frameTime->Now() || delay->realTime > m_frameTime->RealNow())
            continue;
        if (delay->repeatSeconds < 0)
            delay->isOver = true;
        else
            delay->realTime = m_frameTime->RealNow() + delay->repeatSeconds;
        if (delay->run) delay->run();
    }
    std::erase_if(m_delays, [](const auto& delay) { return delay->isOver; });
}
