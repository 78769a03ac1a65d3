#pragma once

#include <functional>
#include <memory>
#include <utility>

// Waits for several jobs that say by callbacks how they went. Runs one of its callbacks at most once: when
// the last job has succeeded, or when the first has failed. Without any job at once.
class AsyncJobTracker {
public:
    using Callback = std::function<void()>;

    AsyncJobTracker(int jobsCount, Callback successCallback, Callback failureCallback = nullptr)
        : m_state(
              std::make_shared<State>(jobsCount, std::move(successCallback), std::move(failureCallback))) {
        if (jobsCount == 0 && m_state->onSuccess) m_state->onSuccess();
    }

    // What each job is handed. They may outlive the tracker.
    Callback Success() const {
        return [state = m_state] {
            if (!state->hasFailed && --state->jobsRemaining == 0 && state->onSuccess) state->onSuccess();
        };
    }
    Callback Failure() const {
        return [state = m_state] {
            if (!std::exchange(state->hasFailed, true) && state->onFailure) state->onFailure();
        };
    }

private:
    struct State {
        State(int jobs, Callback success, Callback failure)
            : jobsRemaining(jobs), onSuccess(std::move(success)), onFailure(std::move(failure)) {}
        int jobsRemaining;
        Callback onSuccess, onFailure;
        bool hasFailed = false;
    };
    std::shared_ptr<State> m_state;
};
