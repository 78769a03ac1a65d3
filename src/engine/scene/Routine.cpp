/*
 * Runs coroutines across frames. Run makes a routine and steps it at once to its first wait;
 * ResumeDue and ResumeFrameEnd step it again when the wait noted in its promise is over. Stop may
 * come at any time, even from inside the routine, so isOver marks the end at once, while isInStep
 * puts off the destruction until the coroutine is suspended.
 */
#include "engine/scene/Routine.h"

#include "engine/scene/SceneParts.h"

void RoutineHandle::Stop() {
    if (m_routine) m_routine->Stop();
}

bool RoutineHandle::IsRunning() const { return m_routine && !m_routine->isOver; }

std::shared_ptr<EventSlot> RoutineHandle::Slot() const { return m_routine; }

void RunningRoutine::Stop() {
    // The host is counted down once, however often Stop is called.
    if (isOver) return;
    isOver = true;
    if (host) --host->m_runningRoutines;
    if (!isInStep) Release();
}

// What dies here may stop other routines, or ask about this one.
void RunningRoutine::Release() {
    // Both members are emptied before anything dies, so a call that comes back here finds nothing
    // left to release.
    const RoutineMaker captures = std::exchange(maker, nullptr);
    const std::optional<Routine> coroutine = std::move(routine);    // dies before its captures
    routine.reset();
}

RoutineHandle Scene::Parts::Run(Component* host, RoutineMaker maker, const FrameTime& time) {
    const auto running = std::make_shared<RunningRoutine>();
    running->maker = std::move(maker);
    running->host = host;
    if (host) ++host->m_runningRoutines;
    routines.push_back(running);
    // Keeps a Stop during the maker's call from destroying the function that is running.
    running->isInStep = true;
    running->routine.emplace(running->maker());
    running->isInStep = false;
    Step(*running, time);
    return RoutineHandle(running);
}

void Scene::Parts::Step(RunningRoutine& running, const FrameTime& time) {
    if (running.isOver) return running.Release();    // stopped by its own maker
    running.isInStep = true;
    const Routine::Handle coroutine = running.routine->Get();
    coroutine.resume();
    running.isInStep = false;
    if (coroutine.done()) running.Stop();
    // Frees a routine that stopped itself while it ran; after the Stop above, this finds nothing
    // left.
    if (running.isOver) return running.Release();
    const Routine::promise_type& promise = coroutine.promise();
    running.frame = time.Count();
    // Counts on the clock that IsDue compares with: 1.2 seconds asked for at 10.0 give 11.2.
    running.wakeTime =
        promise.seconds + (promise.wait == Routine::Wait::RealSeconds ? time.RealFrameNow() : time.Now());
}

bool Scene::Parts::IsDue(const RunningRoutine& running, const FrameTime& time) const {
    if (running.isOver || running.isInStep) return false;
    const Routine::promise_type& promise = running.routine->Get().promise();
    switch (promise.wait) {
        case Routine::Wait::NextFrame:
            // A routine that was stepped in this frame has an equal count and waits for the next
            // one.
            return running.frame < time.Count();
        case Routine::Wait::Seconds:
            return running.frame < time.Count() && time.Now() >= running.wakeTime;
        case Routine::Wait::RealSeconds:
            return running.frame < time.Count() && time.RealFrameNow() >= running.wakeTime;
        case Routine::Wait::Routine:
            // No look at the frame here, so the waiting routine can go on in the frame in which
            // the other ended.
            return promise.other->isOver;
        case Routine::Wait::FrameEnd:
            return false;
    }
    return false;
}

void Scene::Parts::ResumeDue(const FrameTime& time) {
    // Whoever waits for a routine goes on in the pass in which that one has ended, wherever it stands.
    for (bool someEnded = true; someEnded;) {
        someEnded = false;
        // The count is fixed before the pass, because routines started during it have had their
        // first step in Run.
        for (size_t i = 0, count = routines.size(); i < count; ++i) {
            const std::shared_ptr<RunningRoutine> running = routines[i];
            if (!IsDue(*running, time)) continue;
            Step(*running, time);
            someEnded |= running->isOver;
        }
    }
    std::erase_if(routines, [](const auto& running) { return running->isOver; });
}

void Scene::Parts::ResumeFrameEnd(const FrameTime& time) {
    for (size_t i = 0, count = routines.size(); i < count; ++i) {
        const std::shared_ptr<RunningRoutine> running = routines[i];
        // isOver is asked first, since a released routine has no coroutine left to look at.
        if (running->isOver || running->routine->Get().promise().wait != Routine::Wait::FrameEnd) continue;
        Step(*running, time);
    }
}
