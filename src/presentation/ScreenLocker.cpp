/*
 * Counts the holders of each plate and tells whoever draws it only when the first comes and the
 * last goes.
 */
#include "presentation/ScreenLocker.h"

#include "engine/base/Log.h"

void ScreenLocker::Fade(bool isOut, Done onComplete) {
    if (IsScreenOverlayLocked())
        return LogError(this, "Can't use fade with overlay screen lock simultaneously");
    if (onFade.HasSubscribers())
        onFade.Raise(isOut, onComplete);
    else if (onComplete)    // nobody draws
        onComplete();
}

void ScreenLock::Hold() {
    if (IsHeld()) return;
    const std::shared_ptr<ScreenLocker::Plate>& plate =
        m_kind == Kind::Opaque ? m_locker->opaquePlate : m_locker->transparentPlate;
    m_plate = plate;
    // Two holders raise one event each way: 0 to 1 says true, 2 and back to 1 say nothing, 0 says
    // false.
    if (++plate->locks == 1) plate->onChanged.Raise(true);
}

void ScreenLock::Release() {
    // Emptying m_plate first makes a second Release harmless, so the destructor may always call
    // it.
    const std::shared_ptr<ScreenLocker::Plate> plate = std::exchange(m_plate, {}).lock();
    if (plate && --plate->locks == 0) plate->onChanged.Raise(false);
}
