/*
 * Builds the plates from a view file and binds them to the state and events of the injected
 * ScreenLocker, which never touches a widget itself. OnCreate copies the present lock state first
 * and then subscribes, so a lock taken before the plates existed shows too. Fades are played here
 * and tutorial requests go on to the ScreenTutorialLocker. Update only watches how long the lock
 * lasts.
 */
#include "presentation/ScreenLockerPlates.h"

#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "presentation/ScreenTutorialLocker.h"
#include "presentation/ViewProvider.h"
#include "presentation/animation/UIAnimation.h"

#include <algorithm>

FIELDS(ScreenLockerPlates, Component, required(m_mainCanvas), required(m_transparentPlate),
       required(m_opaquePlate), required(m_opaquePlateAnimation), required(m_tutorialCanvas),
       required(m_tutorialLocker))

void ScreenLockerPlates::Make(Services& services) {
    if (!services.Get<ViewProvider>().HasViews()) return;
    Object* plates = services.Get<NodeFiles>().Build(services.Get<Scene>(), "ui/helper/screenLocker.view");
    if (plates && NodeFiles::IsComplete(*plates)) plates->SetActive(true);
}

void ScreenLockerPlates::OnCreate() {
    constexpr int kAboveEverything = 700, kBelowToastsAndMessages = 599;
    // A ToastView lies at 600: 700 covers it, while 599 keeps the tutorial's darkness just under
    // it, so a toast stays readable.
    m_mainCanvas->sortingOrder = kAboveEverything;
    m_tutorialCanvas->sortingOrder = kBelowToastsAndMessages;
    m_transparentPlate->SetActive(m_screenLocker->IsScreenLocked());
    m_opaquePlate->SetActive(m_screenLocker->IsScreenOverlayLocked());
    m_subscriptions.Listen(m_screenLocker->transparentPlate->onChanged,
                           [this](bool on) { m_transparentPlate->SetActive(on); });
    m_subscriptions.Listen(m_screenLocker->opaquePlate->onChanged,
                           [this](bool on) { m_opaquePlate->SetActive(on); });
    m_subscriptions.Listen(m_screenLocker->onFade, [this](bool isOut, const ScreenLocker::Done& onComplete) {
        Fade(isOut, onComplete);
    });
    m_subscriptions.Listen(m_screenLocker->onTutorialLock,
                           [this](Object& target, const ScreenLocker::Done& onTapped, bool isDark) {
                               m_tutorialLocker->Lock(target, onTapped, isDark);
                           });
    m_subscriptions.Listen(m_screenLocker->onTutorialUnlock, [this] { m_tutorialLocker->Unlock(); });
}

// Nothing on the screen moves so long: somebody has forgotten to unlock it.
void ScreenLockerPlates::Update() {
    constexpr float kSuspicious = 10, kLongestFrame = 0.2f;    // a sleeping device isn't suspicious
    const float before = m_lockedFor;
    m_lockedFor = m_screenLocker->IsScreenLocked() ? before + std::min(RealDeltaTime(), kLongestFrame) : 0;
    // Comparing the time before and after this frame logs once per lock, at the crossing: 9.9 to
    // 10.1 warns, 10.1 to 10.3 doesn't. As a frame counts for 0.2 s at most, a device that slept
    // for an hour adds only 0.2.
    if (before < kSuspicious && m_lockedFor >= kSuspicious)
        LogWarning(this, "The screen has been locked for {} s, by {}", kSuspicious,
                   m_screenLocker->LockCount());
}

void ScreenLockerPlates::Fade(bool isOut, const ScreenLocker::Done& onComplete) {
    Object& plate = m_opaquePlateAnimation->GetObject();
    plate.SetActive(true);
    m_opaquePlateAnimation->Play(isOut, [&plate, isOut, onComplete] {
        // Off before onComplete is called: a callback that starts the next fade switches the plate
        // on again, and the other order would hide it.
        if (!isOut) plate.SetActive(false);
        if (onComplete) onComplete();
    });
}
