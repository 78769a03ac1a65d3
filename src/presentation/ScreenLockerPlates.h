/*
 * Declares the component that makes the lock state of the injected ScreenLocker visible. Only Make
 * is public; from then on it is driven by the locker's events, held in m_subscriptions, and by
 * Update, which counts m_lockedFor up and returns it to 0 once unlocked.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Canvas.h"
#include "presentation/ScreenLocker.h"

class ScreenTutorialLocker;
class UIAnimation;

// The plates of the ScreenLocker, above every view.
class ScreenLockerPlates : public Component {
public:
    static void Make(Services& services);    // once, before the first view

private:
    void OnCreate() override;
    void Update() override;
    void Fade(bool isOut, const ScreenLocker::Done& onComplete);

    Canvas* m_mainCanvas = nullptr;
    Object* m_transparentPlate = nullptr;
    Object* m_opaquePlate = nullptr;
    UIAnimation* m_opaquePlateAnimation = nullptr;
    Canvas* m_tutorialCanvas = nullptr;
    ScreenTutorialLocker* m_tutorialLocker = nullptr;

    Injected<ScreenLocker> m_screenLocker;
    float m_lockedFor = 0;    // seconds
    Subscriptions m_subscriptions;

    HAS_FIELDS(ScreenLockerPlates);
};
