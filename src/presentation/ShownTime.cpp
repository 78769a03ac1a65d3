#include "presentation/ShownTime.h"

#include "core/CooldownController.h"

void ShownTime::EndsAt(DateTime end, std::function<void()> onOver) {
    // It doesn't come to a second time. With a shorter one it would end early when the clock is put right.
    constexpr float kPeriod = 1e9f;
    m_countdown.Clear();
    m_countdown.Hold(
        m_cooldownController->CreateRepeatingCooldown(end, kPeriod, [this, onOver = std::move(onOver)] {
            m_countdown.Clear();
            onOver();
        }));
}
