#include "presentation/widgets/DoubleTap.h"

#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"

#include <utility>

bool DoubleTap::IsSecond(const Component& tapped) {
    constexpr double kSeconds = 0.5;
    const double now = tapped.GetScene().Time().RealFrameNow();
    if (std::exchange(m_last, &tapped) == &tapped && now < m_until) return true;
    m_until = now + kSeconds;
    return false;
}
