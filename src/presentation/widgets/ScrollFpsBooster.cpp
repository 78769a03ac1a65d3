#include "presentation/widgets/ScrollFpsBooster.h"

#include "engine/ui/ScrollView.h"

FIELDS(ScrollFpsBooster, Component, optional(m_boostLevel))

void ScrollFpsBooster::Update() {
    constexpr float k_velocityThresholdSqr = 4900;    // 70 units a second
    if (const ScrollView* view = GetObject().Get<ScrollView>())
        Boost(glm::dot(view->Velocity(), view->Velocity()) >= k_velocityThresholdSqr);
}

void ScrollFpsBooster::Boost(bool on) {
    if (std::exchange(m_boosting, on) == on) return;
    if (on)
        m_renderController->RequestFps(this, m_boostLevel > 60 ? FpsBoost::Fps120 : FpsBoost::Fps60);
    else
        m_renderController->ReleaseFps(this);
}
