#pragma once

#include "engine/base/Event.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

// A function that takes many frames:
//
//     m_pulse = Run([this]() -> Routine {
//         for (;;) {
//             co_await Seconds{1.2f};
//             Pulse();
//         }
//     });
//
// It is started with the function that makes it, not with the coroutine: the runner keeps the function,
// captures included, as long as the routine lives, and destroys a stopped routine only once it is suspended.
class Routine {
public:
    enum class Wait { NextFrame, Seconds, RealSeconds, FrameEnd, Routine };

    struct promise_type {
        Wait wait = Wait::NextFrame;
        float seconds = 0;
        std::shared_ptr<struct RunningRoutine> other;    // waited for
        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { std::terminate(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : m_handle(handle) {}
    Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(m_handle, other.m_handle);
        return *this;
    }
    ~Routine() {
        if (m_handle) m_handle.destroy();
    }
    Handle Get() const { return m_handle; }

private:
    Handle m_handle;
};

using RoutineMaker = std::function<Routine()>;

// Stopping a finished routine is harmless, and so is dropping the handle of a running one.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RunningRoutine> routine) : m_routine(std::move(routine)) {}
    void Stop();
    bool IsRunning() const;
    std::shared_ptr<EventSlot> Slot() const;    // for Subscriptions::Hold: it ends with an owner

private:
    friend struct After;
    std::shared_ptr<RunningRoutine> m_routine;
};

namespace routines {
template <Routine::Wait kWait>
struct Awaitable {
    float seconds = 0;
    bool await_ready() const { return false; }    // even 0 seconds take until the next frame
    void await_suspend(Routine::Handle handle) const {
        handle.promise().wait = kWait;
        handle.promise().seconds = seconds;
    }
    void await_resume() const {}
};
}    // namespace routines

struct NextFrame : routines::Awaitable<Routine::Wait::NextFrame> {};
struct Seconds : routines::Awaitable<Routine::Wait::Seconds> {};    // scaled
struct RealSeconds : routines::Awaitable<Routine::Wait::RealSeconds> {};
struct FrameEnd : routines::Awaitable<Routine::Wait::FrameEnd> {};    // after drawing

// Another routine has ended. The constructor matters: GCC 12 destroys the awaited temporary twice if it is a
// plain aggregate with owning members.
struct After {
    explicit After(RoutineHandle other) : routine(std::move(other)) {}
    bool await_ready() const { return !routine.IsRunning(); }
    void await_suspend(Routine::Handle handle) const {
        handle.promise().wait = Routine::Wait::Routine;
        handle.promise().other = routine.m_routine;
    }
    void await_resume() const {}

private:
    RoutineHandle routine;
};
