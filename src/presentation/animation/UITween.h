#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Fields.h"

class CanvasGroup;
class Object;
class Rectangle;

// One property of one element on its way. It has no clock: its UIAnimation tells it how far the time is, from
// 0 to 1. View files write it as "moveY 80 0 OutBack 0 0.5".
class UITween {
public:
    NESTED_ENUM(TweenType, CanvasGroup, MoveX, MoveY, MoveZ, PunchPosition, PunchRotation, PunchScale,
                DistanceScale)
    NESTED_ENUM(EaseType, Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
                OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
                OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce,
                OutBounce, InOutBounce)

    // Unlike the curves of the engine's tweens, Quint, Expo and Circ are straight lines here: views have been
    // tuned to it.
    static float Evaluate(EaseType ease, float time);

    Object* target = nullptr;
    TweenType animation = TweenType::CanvasGroup;
    Vec2 startEndValues{0};
    Vec2 timeline{0, 1};    // when it begins and ends, as shares of the whole animation
    EaseType ease = EaseType::Linear;
    bool enabled = false;

    void UpdateTarget(float time);

private:
    float WindowTime(float time) const;

    ::CanvasGroup* m_cg = nullptr;
    Rectangle* m_rt = nullptr;
    Vec2 m_initAnchoredPosition{0};    // at rest; moves are added to it
    float m_initAlpha = 1;

    HAS_FIELDS(UITween);
};
