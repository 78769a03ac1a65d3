/*
 * Walks values, and sequences of them, from start to end, one step per frame. To and MakeSequence
 * put a run into a shared list at once; Advance shows each run its elapsed time, then takes out
 * those that have ended. The handles share their state with that list, so a run can be stopped or
 * restarted at any moment, even from within its own callbacks. The turn counter is how code
 * further up the stack notices this.
 */
#include "engine/scene/Tween.h"

#include "engine/base/Clock.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <vector>

// What tweens and sequences have in common: a length of time that is walked through once.
struct TweenRun : std::enable_shared_from_this<TweenRun> {
    using List = std::vector<std::shared_ptr<TweenRun>>;

    virtual ~TweenRun() = default;
    virtual float Length() const = 0;
    virtual void Show(float elapsed) = 0;    // from 0 to Length
    virtual void Release() = 0;              // callbacks, with what they have captured

    std::weak_ptr<List> list;    // of those that run
    const FrameTime* time = nullptr;
    ObjRef<const Object> owner;
    std::function<void()> onComplete;
    double start = 0;
    int turn = 0;    // a callback that stops or restarts its own run changes it
    bool isRealTime = false, isKept = false, isRunning = false, isListed = false;

    double Now() const { return isRealTime ? time->RealFrameNow() : time->Now(); }

    // The two clocks don't share their readings, so the start is read again from the new one.
    void SetRealTime() {
        isRealTime = true;
        start = Now();
    }

    virtual void Start() {
        const std::shared_ptr<List> running = list.lock();
        if (!running || !owner) return;
        ++turn;
        start = Now();
        isRunning = true;
        // A stopped run stays in the list until the end of the next step. Restarted before that it
        // must not be added again, or it would advance twice per step.
        if (!std::exchange(isListed, true)) running->push_back(shared_from_this());
    }

    void Stop() {
        ++turn;
        isRunning = false;
    }

    void Advance() {
        if (!owner) Stop();
        if (!isRunning) return;
        const int thisTurn = turn;
        const auto elapsed = static_cast<float>(Now() - start);
        const float length = Length();
        Show(std::min(elapsed, length));
        // The setter may have stopped or restarted this run. The elapsed time then belongs to the
        // old turn and must not end the new one.
        if (turn != thisTurn || elapsed < length) return;
        // Cleared before the callback, so that a Restart in there sets it again and the run stays
        // in the list.
        isRunning = false;
        if (onComplete) onComplete();
    }
};

struct Tween::State : TweenRun {
    float from = 0, to = 1, seconds = 0, delay = 0;
    Ease ease = Ease::OutQuad;
    Tweens::Setter set;

    float Length() const override { return delay + seconds; }
    // During the delay the setter isn't called at all. From 0 to 10 in 0.5 s after a delay of 0.25
    // s: at 0.5 s the share is 0.5, at 0.75 s the setter gets exactly 10, whatever the ease yields
    // there.
    void Show(float elapsed) override {
        if (elapsed < delay) return;
        const float share = seconds > 0 ? (elapsed - delay) / seconds : 1;
        set(share >= 1 ? to : from + (to - from) * Eased(ease, share));
    }
    void Release() override { set = nullptr, onComplete = nullptr; }
};

struct Sequence::State : TweenRun {
    struct Step {
        float at;
        std::shared_ptr<Tween::State> tween;    // or none, and a call
        std::function<void()> call;
        bool isDone = false;
    };
    std::vector<std::shared_ptr<Step>> steps;    // by time
    float lastAppended = 0, end = 0;

    float Length() const override { return end; }
    void Show(float elapsed) override {
        const int thisTurn = turn;
        // Steps are sorted by time, so the first one still ahead ends the loop. A long frame plays
        // all it has passed in order: with a tween of 0.3 s and a call after it, a jump to 0.5 s
        // shows the tween its full 0.3 s, then calls. A changed turn means that the sequence was
        // stopped or restarted meanwhile.
        for (size_t i = 0; i < steps.size() && steps[i]->at <= elapsed && turn == thisTurn; ++i) {
            const std::shared_ptr<Step> step = steps[i];
            if (step->isDone) continue;
            const float length = step->tween ? step->tween->Length() : 0;
            step->isDone = elapsed >= step->at + length;
            if (step->tween) step->tween->Show(std::min(elapsed - step->at, length));
            const std::function<void()>& call = step->tween ? step->tween->onComplete : step->call;
            if (step->isDone && call && turn == thisTurn) call();
        }
    }
    void Start() override {
        for (const auto& step : steps) step->isDone = false;
        TweenRun::Start();
    }
    void Release() override { steps.clear(), onComplete = nullptr; }

    void Add(float at, const Tween& tween, std::function<void()> call = nullptr) {
        const std::shared_ptr<Tween::State> taken = tween.m_state;
        if (taken) {
            // The tween was started when it was made. Stopped, it drops out of the list at the
            // next step, and isKept saves its setter from being released there.
            taken->Stop();
            taken->isKept = true;    // it runs and ends with the sequence
        }
        end = std::max(end, at + (taken ? taken->Length() : 0));
        const auto isLater = [](float time, const auto& step) { return time < step->at; };
        // Behind those of equal time: steps that begin together play in the order in which they
        // were added.
        steps.insert(std::upper_bound(steps.begin(), steps.end(), at, isLater),
                     std::make_shared<Step>(at, taken, std::move(call)));
    }
};

struct Tweens::Parts {
    explicit Parts(Services& services) : time(services) {}

    template <class State>
    std::shared_ptr<State> Make(const Object* owner) {
        auto state = std::make_shared<State>();
        state->list = running;
        state->time = time.get();
        state->owner = owner;
        return state;
    }

    Injected<FrameTime> time;
    std::shared_ptr<TweenRun::List> running = std::make_shared<TweenRun::List>();
};

Tween& Tween::SetEase(Ease ease) { return m_state->ease = ease, *this; }
Tween& Tween::SetDelay(float seconds) { return m_state->delay = seconds, *this; }
Tween& Tween::SetRealTime() { return m_state->SetRealTime(), *this; }
Tween& Tween::Keep() { return m_state->isKept = true, *this; }
Tween& Tween::OnComplete(std::function<void()> callback) {
    m_state->onComplete = std::move(callback);
    return *this;
}
void Tween::Restart() {
    // Release empties the setter, so a tween that ended without Keep can't be restarted.
    if (m_state && m_state->set) m_state->Start();
}
void Tween::Stop() {
    if (m_state) m_state->Stop();
}
bool Tween::IsRunning() const { return m_state && m_state->isRunning && m_state->owner; }

// Append 0.3 s, Wait 0.2 s, Append 0.4 s, Join 0.6 s: the second Append begins at 0.5 s, Join too,
// and the end moves from 0.9 to 1.1 s.
Sequence& Sequence::Append(Tween tween) {
    m_state->lastAppended = m_state->end;
    return Insert(m_state->end, std::move(tween));
}
Sequence& Sequence::Join(Tween tween) { return Insert(m_state->lastAppended, std::move(tween)); }
Sequence& Sequence::Insert(float seconds, Tween tween) { return m_state->Add(seconds, tween), *this; }
Sequence& Sequence::Wait(float seconds) { return m_state->end += seconds, *this; }
Sequence& Sequence::Call(std::function<void()> callback) {
    m_state->Add(m_state->end, Tween(), std::move(callback));
    return *this;
}
Sequence& Sequence::SetRealTime() { return m_state->SetRealTime(), *this; }
Sequence& Sequence::Keep() { return m_state->isKept = true, *this; }
Sequence& Sequence::OnComplete(std::function<void()> callback) {
    m_state->onComplete = std::move(callback);
    return *this;
}
void Sequence::Restart() {
    if (m_state) m_state->Start();
}
void Sequence::Stop() {
    if (m_state) m_state->Stop();
}

Tweens::Tweens(Services& services) : m_parts(std::make_unique<Parts>(services)) {}
Tweens::~Tweens() = default;

Tween Tweens::To(const Component* owner, float from, float to, float seconds, Setter set) {
    return To(&owner->GetObject(), from, to, seconds, std::move(set));
}

Tween Tweens::To(const Object* owner, float from, float to, float seconds, Setter set) {
    const auto state = m_parts->Make<Tween::State>(owner);
    state->from = from;
    state->to = to;
    state->seconds = seconds;
    state->set = std::move(set);
    state->Start();
    return Tween(state);
}

Sequence Tweens::MakeSequence(const Component* owner) {
    const auto state = m_parts->Make<Sequence::State>(&owner->GetObject());
    // It runs while still empty: with a length of 0 it would be over at the next step, so its
    // steps are added before that.
    state->Start();
    return Sequence(state);
}

void Tweens::Advance() {
    TweenRun::List& running = *m_parts->running;
    // The count is taken beforehand: runs started by callbacks wait for the next step. The pointer
    // is copied, as such a start may move the vector's storage.
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        const std::shared_ptr<TweenRun> run = running[i];
        run->Advance();
    }
    TweenRun::List over;    // what their callbacks have captured may start others when it dies
    std::erase_if(running, [&over](const std::shared_ptr<TweenRun>& run) {
        if (run->isRunning) return false;
        run->isListed = false;
        over.push_back(run);
        return true;
    });
    // A kept run holds on to its callbacks for a Restart, but not beyond its owner. Releasing the
    // others also frees a callback that captured its own handle.
    for (const std::shared_ptr<TweenRun>& run : over)
        if (!run->isKept || !run->owner) run->Release();
}
