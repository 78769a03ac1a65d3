/*
 * Remembers the thing tapped last and the time until which another tap on it counts as the second.
 */
#include "presentation/widgets/DoubleTap.h"

#include "engine/base/Clock.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Scene.h"

#include <utility>

bool DoubleTap::IsSecond(const Component& tapped) {
    const double now = tapped.GetScene().Time().RealFrameNow();
    // The exchange runs on every call, so after taps on A, B and A the third is a first one again.
    // A second tap doesn't extend m_until.
    if (std::exchange(m_last, &tapped) == &tapped && now < m_until) return true;
    m_until = now + PointerEvents::doubleTap;
    return false;
}
