#include "presentation/ShownTime.h"

#include "core/CooldownController.h"

void ShownTime::EndsAt(DateTime end, std::function<void()> onOver) {
    constexpr float kAnySeconds = 1;    // it doesn't come to a second time
    m_countdown.Clear();
    m_countdown.Hold(
        m_cooldownController->CreateRepeatingCooldown(end, kAnySeconds, [this, onOver = std::move(onOver)] {
            m_countdown.Clear();
            onOver();
        }));
}
