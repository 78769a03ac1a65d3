#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/ObjRef.h"

#include <functional>
#include <memory>

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
     InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
     OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce,
     InOutBounce)

float Eased(Ease ease, float time);    // 0 to 1 -> mostly 0 to 1

// A value on its way. Runs on scaled time; goes on while its owner is switched off, and ends in silence when
// the owner is destroyed or goes back to its pool:
//
//     tweens->To(this, 0, 1, 0.3f, [this](float alpha) { m_group->SetAlpha(alpha); }).SetEase(Ease::OutBack);
//
// It begins with the next step of the frame loop: the first value it sets is where it starts, the last one
// exactly where it ends. One of no length completes in that step.
class Tween {
public:
    Tween& SetEase(Ease ease);    // out-quadratic unless said otherwise
    Tween& SetDelay(float seconds);
    Tween& SetRealTime();
    Tween& Keep();    // can be restarted after its end, as long as somebody holds it
    Tween& OnComplete(std::function<void()> callback);

    void Restart();    // from its start, delay included
    void Stop();       // where it stands; nobody is told
    bool IsRunning() const;

    struct State;
    explicit Tween(std::shared_ptr<State> state) : m_state(std::move(state)) {}
    Tween() = default;

private:
    friend class Sequence;
    std::shared_ptr<State> m_state;
};

// Tweens, pauses and calls one after the other, or at the same time. It takes a tween as it is then: its ease
// and its delay are set before.
class Sequence {
public:
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween);    // begins with the last appended one
    Sequence& Insert(float seconds, Tween tween);
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> callback);
    Sequence& SetRealTime();
    Sequence& Keep();
    Sequence& OnComplete(std::function<void()> callback);

    void Restart();
    void Stop();

    struct State;
    explicit Sequence(std::shared_ptr<State> state) : m_state(std::move(state)) {}
    Sequence() = default;

private:
    std::shared_ptr<State> m_state;
};

class Tweens {
public:
    explicit Tweens(class Services& services);
    ~Tweens();

    using Setter = std::function<void(float)>;
    Tween To(const Component* owner, float from, float to, float seconds, Setter set);
    Tween To(const Object* owner, float from, float to, float seconds, Setter set);
    Sequence MakeSequence(const Component* owner);

    void Advance();    // by the frame loop

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
