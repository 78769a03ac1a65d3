#pragma once

#include "core/Currency.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"

class AnimatedCurrencyController;
class Object;
class PlayerHUDController;
class Touches;
class UnseenRewards;

// How what a button pays arrives: a handful of it flies to its counter, which takes it in piece by piece and
// swells. The wallet holds all of it from the beginning.
class RewardFlight {
public:
    // Called in the same step in which the wallet was paid. Where no strip of currencies is in sight, nothing
    // flies.
    void Fly(const Currency& paid, const Object& from);
    // To a counter that the screen has beside the strip, and keeps up to date itself.
    void Fly(const Currency& paid, const Object& from, Object& counter);
    // From the finger whose tap has brought it. False if there is none, or no counter: then nothing flies.
    bool FlyFromTap(const Currency& paid);

private:
    void Fly(const Currency& paid, Vec2 start, Object& counter);

    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<PlayerHUDController> m_playerHUDController;
    Injected<Touches> m_touches;
    Injected<UnseenRewards> m_unseenRewards;
};
