#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>

class Object;

// Two plates above everything else keep fingers off the screen: an invisible one for the moment in which
// something moves, and an opaque one while an ad plays. Each lies there as long as somebody holds a
// ScreenLock.
class ScreenLocker {
public:
    using Done = std::function<void()>;

    struct Plate {
        int locks = 0;
        Event<bool> onChanged;    // whether it lies there now; for whoever draws it
    };
    const std::shared_ptr<Plate> transparentPlate = std::make_shared<Plate>();
    const std::shared_ptr<Plate> opaquePlate = std::make_shared<Plate>();

    bool IsScreenLocked() const { return LockCount() > 0; }
    int LockCount() const { return transparentPlate->locks; }
    bool IsScreenOverlayLocked() const { return opaquePlate->locks > 0; }

    // The screen turns into the opaque plate, and back. Not while somebody holds that plate.
    void FadeOut(Done onComplete) { Fade(true, std::move(onComplete)); }
    void FadeIn(Done onComplete) { Fade(false, std::move(onComplete)); }

    // Only this thing can be tapped, of the interface or of the map, and the player is shown which. Ends with
    // that tap, which does what it always does, or silently once the thing has gone.
    void LockTutorial(Object& target, Done onTapped = nullptr) {
        onTutorialLock.Raise(target, onTapped, true);
    }
    // The finger alone: everything can be tapped, and any tap ends it. Only one on this thing is told.
    void PointAt(Object& target, Done onTapped = nullptr) { onTutorialLock.Raise(target, onTapped, false); }
    void UnlockTutorial() { onTutorialUnlock.Raise(); }
    bool IsTutorialLocked() const { return m_isTutorialLocked; }
    bool IsPointing() const { return m_isPointing; }      // in the dark or without
    void SetPointing(bool isPointing, bool isLocked) {    // by who draws it
        m_isPointing = isPointing;
        m_isTutorialLocked = isLocked;
    }

    // For whoever draws these.
    Event<bool, Done> onFade;
    Event<Object&, Done, bool> onTutorialLock;    // whether the rest is locked
    Event<> onTutorialUnlock;

private:
    void Fade(bool isOut, Done onComplete);

    bool m_isTutorialLocked = false, m_isPointing = false;
};

// "ScreenLock m_lock;" keeps fingers off the screen from Hold to Release, and never longer than its owner
// lives.
class ScreenLock {
public:
    enum class Kind { Transparent, Opaque };

    explicit ScreenLock(Kind kind = Kind::Transparent) : m_kind(kind) {}
    ScreenLock(ScreenLock&&) noexcept = default;    // the other one is free then
    ~ScreenLock() { Release(); }

    void Hold();    // held already: nothing changes
    void Release();
    bool IsHeld() const { return !m_plate.expired(); }

private:
    Injected<ScreenLocker> m_locker;
    Kind m_kind;
    std::weak_ptr<ScreenLocker::Plate> m_plate;    // none while it is free
};
