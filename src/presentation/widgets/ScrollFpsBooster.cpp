/*
 * A component that asks the render controller for a higher frame rate while its scroll view moves
 * fast. Update compares the speed each frame, and Boost passes on only the changes.
 */
#include "core/RenderController.h"
#include "engine/scene/Component.h"
#include "engine/ui/ScrollView.h"

// Stands on a scroll view: while that moves fast, the game draws more frames.
class ScrollFpsBooster : public Component {
protected:
    void Update() override;
    // Update can't notice the end of a scroll once the component is off, so the request is given
    // back here.
    void OnSwitchOff() override { Boost(false); }

private:
    void Boost(bool on);

    int m_boostLevel = 60;    // or 120
    bool m_boosting = false;
    Injected<RenderController> m_renderController;

    HAS_FIELDS(ScrollFpsBooster);
};

FIELDS(ScrollFpsBooster, Component, optional(m_boostLevel))

void ScrollFpsBooster::Update() {
    constexpr float k_velocityThresholdSqr = 4900;    // 70 units a second
    if (const ScrollView* view = GetObject().Get<ScrollView>())
        Boost(glm::dot(view->Velocity(), view->Velocity()) >= k_velocityThresholdSqr);
}

void ScrollFpsBooster::Boost(bool on) {
    // Keeps requests and releases in pairs, though Update calls this every frame.
    if (std::exchange(m_boosting, on) == on) return;
    if (on)
        m_renderController->RequestFps(this, m_boostLevel > 60 ? FpsBoost::Fps120 : FpsBoost::Fps60);
    else
        m_renderController->ReleaseFps(this);
}
