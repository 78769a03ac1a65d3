/*
 * Shows an ad boost as a play icon or, while it runs, an active icon with a lamp per hour left; a
 * loop started at switch-on refreshes the lamps from the function given to Initialize.
 */
#include "screens/home/AdBoostButtonComponent.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(AdBoostButtonComponent, Component, required(m_boostButton), required(m_images), required(m_playIcon),
       required(m_activeIcon), required(m_points), required(m_hourPoints), optional(m_activeColor),
       optional(m_inactiveColor))

void AdBoostButtonComponent::Initialize(bool isActive, std::function<int()> hoursLeft, bool isForever) {
    m_activeIcon->SetActive(isActive);
    m_playIcon->SetActive(!isActive);
    m_hoursLeft = isActive && !isForever ? std::move(hoursLeft) : nullptr;
    // Forgets the count of the previous boost, so the UpdateVisuals below draws the lamps even if
    // the hours are the same.
    m_lastHours = -1;
    m_points->SetActive(false);
    UpdateVisuals();
}

void AdBoostButtonComponent::OnSwitchOn() {
    constexpr float kSeconds = 20;
    Run([this]() -> Routine {
        for (;;) {
            UpdateVisuals();
            co_await RealSeconds{{kSeconds}};
        }
    });
}

void AdBoostButtonComponent::UpdateVisuals() {
    const int hours = m_hoursLeft ? m_hoursLeft() : 0;
    // Unchanged hours cost no redraw. With 2 hours left, lamps 0 and 1 take the active color and
    // the rest the inactive one; with 0 the points are hidden.
    if (!m_hoursLeft || std::exchange(m_lastHours, hours) == hours) return;
    m_points->SetActive(hours > 0);
    for (size_t i = 0; i < m_hourPoints.size(); ++i)
        m_hourPoints[i]->color = static_cast<int>(i) < hours ? m_activeColor : m_inactiveColor;
}

void AdBoostButtonComponent::SetImage(int index) {
    if (index < 0 || index >= static_cast<int>(m_images.size())) return;
    for (Object* image : m_images) image->SetActive(image == m_images[index]);
}
