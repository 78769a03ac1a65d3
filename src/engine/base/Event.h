#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

// One subscription, timer or delayed action, seen from its owner: it can only be ended.
class EventSlot {
public:
    virtual ~EventSlot() = default;
    virtual void End() = 0;
};

class Subscriptions;

// Tells its subscribers at once, in the order in which they subscribed. Who subscribes during a raise hears
// the next one; who has unsubscribed hears nothing more, not even the rest of this raise. Callbacks may end
// any subscription, their own included, and may destroy the event itself.
template <class... Args>
class Event {
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    void Raise(Args... args) const {
        if (m_state->calls.empty()) return;
        const std::shared_ptr<State> state = m_state;    // outlives an event that dies in a callback
        ++state->depth;
        for (size_t i = 0, count = state->calls.size(); i < count; ++i) {
            Call* call = state->calls[i].get();    // lives until the sweep, even when it ends itself
            if (call->live) call->run(args...);
        }
        if (--state->depth == 0 && state->ended) state->Sweep();
    }

    bool HasSubscribers() const { return !m_state->calls.empty(); }

    // Ends all subscriptions.
    void Clear() {
        const std::shared_ptr<State> state = m_state;
        for (const std::shared_ptr<Call>& call : state->calls) call->live = false;
        state->ended = true;
        if (state->depth == 0) state->Sweep();
    }

private:
    friend class Subscriptions;

    struct State;

    struct Call final : EventSlot {
        std::function<void(Args...)> run;
        std::weak_ptr<State> state;
        bool live = true;

        void End() override {
            if (!std::exchange(live, false)) return;
            const std::shared_ptr<State> owner = state.lock();
            if (!owner) return;
            owner->ended = true;
            if (owner->depth == 0) owner->Sweep();
        }
    };

    struct State {
        std::vector<std::shared_ptr<Call>> calls;
        int depth = 0;
        bool ended = false;    // some call is over and waits to be swept

        // What a callback has captured may end further subscriptions when it dies: first the list, then the
        // dead.
        void Sweep() {
            ended = false;
            const auto firstDead = std::stable_partition(calls.begin(), calls.end(),
                                                         [](const auto& call) { return call->live; });
            const std::vector<std::shared_ptr<Call>> dead(std::make_move_iterator(firstDead),
                                                          std::make_move_iterator(calls.end()));
            calls.erase(firstDead, calls.end());
        }
    };

    template <class Callback>
    std::weak_ptr<EventSlot> Add(Callback&& callback) {
        auto call = std::make_shared<Call>();
        call->run = std::forward<Callback>(callback);
        call->state = m_state;
        m_state->calls.push_back(call);
        return call;
    }

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

// What one object listens to. Ends with its owner: declare it as the last member, so that callbacks are over
// before the data that they use.
class Subscriptions {
public:
    Subscriptions() = default;
    Subscriptions(Subscriptions&&) noexcept = default;
    Subscriptions& operator=(Subscriptions&& other) noexcept {
        Clear();
        m_slots = std::exchange(other.m_slots, {});
        return *this;
    }
    ~Subscriptions() { Clear(); }

    template <class... Args, class Callback>
    void Listen(Event<Args...>& event, Callback&& callback) {
        std::erase_if(m_slots, [](const auto& slot) { return slot.expired(); });
        m_slots.push_back(event.Add(std::forward<Callback>(callback)));
    }

    // Lets something else end with this owner, such as a timer: "m_timer = m_subscriptions.Hold(...)".
    template <class Slot>
    std::shared_ptr<Slot> Hold(std::shared_ptr<Slot> slot) {
        std::erase_if(m_slots, [](const auto& held) { return held.expired(); });
        m_slots.push_back(slot);
        return slot;
    }

    void Clear() {
        const std::vector<std::weak_ptr<EventSlot>> slots = std::exchange(m_slots, {});
        for (const std::weak_ptr<EventSlot>& slot : slots)
            if (const std::shared_ptr<EventSlot> live = slot.lock()) live->End();
    }

    bool Empty() const { return m_slots.empty(); }

private:
    std::vector<std::weak_ptr<EventSlot>> m_slots;
};
