#pragma once

#include "engine/base/Event.h"

// Keeps fingers off the screen. There are two plates above everything else: an invisible one for the moment
// in which something moves, and an opaque one while an ad plays. Each stays as long as somebody holds it.
class ScreenLocker {
public:
    void LockScreen() { Hold(m_transparentLockCount, onTransparentPlate); }
    void UnlockScreen() { Release(m_transparentLockCount, onTransparentPlate); }    // one too many is fine
    bool IsScreenLocked() const { return m_transparentLockCount > 0; }

    void LockScreenOverlay() { Hold(m_opaqueLockCount, onOpaquePlate); }
    void UnlockScreenOverlay() { Release(m_opaqueLockCount, onOpaquePlate); }
    bool IsScreenOverlayLocked() const { return m_opaqueLockCount > 0; }

    Event<bool> onTransparentPlate;    // whether it lies there; whoever draws the plates listens
    Event<bool> onOpaquePlate;

private:
    static void Hold(int& count, const Event<bool>& onPlate) {
        if (++count == 1) onPlate.Raise(true);
    }
    static void Release(int& count, const Event<bool>& onPlate) {
        if (count > 0 && --count == 0) onPlate.Raise(false);
    }

    int m_transparentLockCount = 0;
    int m_opaqueLockCount = 0;
};
