#pragma once

#include "engine/base/Event.h"

#include <functional>

class Object;

// Keeps fingers off the screen. There are two plates above everything else: an invisible one for the moment
// in which something moves, and an opaque one while an ad plays. Each stays as long as somebody holds it.
class ScreenLocker {
public:
    using Done = std::function<void()>;

    void LockScreen() { Hold(m_transparentLockCount, onTransparentPlate); }
    void UnlockScreen() { Release(m_transparentLockCount, onTransparentPlate); }    // one too many is fine
    bool IsScreenLocked() const { return m_transparentLockCount > 0; }
    int LockCount() const { return m_transparentLockCount; }

    void LockScreenOverlay() { Hold(m_opaqueLockCount, onOpaquePlate); }
    void UnlockScreenOverlay() { Release(m_opaqueLockCount, onOpaquePlate); }
    bool IsScreenOverlayLocked() const { return m_opaqueLockCount > 0; }

    // The screen turns into the opaque plate, and back. Not while somebody holds that plate.
    void FadeOut(Done onComplete) { Fade(true, std::move(onComplete)); }
    void FadeIn(Done onComplete) { Fade(false, std::move(onComplete)); }

    // Only this thing can be tapped, of the interface or of the map, and the player is shown which. Ends with
    // that tap, which does what it always does, or silently once the thing has gone.
    void LockTutorial(Object& target, Done onTapped = nullptr) { onTutorialLock.Raise(target, onTapped); }
    void UnlockTutorial() { onTutorialUnlock.Raise(); }
    bool IsTutorialLocked() const { return m_isTutorialLocked; }
    void SetTutorialLocked(bool isLocked) { m_isTutorialLocked = isLocked; }    // by who draws it

    // For whoever draws the plates: whether one lies there now, and when to fade.
    Event<bool> onTransparentPlate;
    Event<bool> onOpaquePlate;
    Event<bool, Done> onFade;
    Event<Object&, Done> onTutorialLock;
    Event<> onTutorialUnlock;

private:
    static void Hold(int& count, const Event<bool>& onPlate) {
        if (++count == 1) onPlate.Raise(true);
    }
    static void Release(int& count, const Event<bool>& onPlate) {
        if (count > 0 && --count == 0) onPlate.Raise(false);
    }
    void Fade(bool isOut, Done onComplete);

    int m_transparentLockCount = 0;
    int m_opaqueLockCount = 0;
    bool m_isTutorialLocked = false;
};
