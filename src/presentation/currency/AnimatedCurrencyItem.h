#pragma once

#include "engine/scene/Tween.h"
#include "presentation/currency/UICurrencyItem.h"

#include <functional>

// Pops up, is read, and flies off to the corner.
class AnimatedCurrencyItem : public UICurrencyItem {
public:
    void StartAnimation(float delay, std::function<void(AnimatedCurrencyItem&)> onComplete);

private:
    Vec2 GetTargetVector() const;    // the corner, seen from its anchors

    Injected<Tweens> m_tweens;

    HAS_FIELDS(AnimatedCurrencyItem);
};
