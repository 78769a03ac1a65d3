#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "presentation/widgets/BaseButton.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

// A button that gives way under the finger and springs back.
class ScaleButton : public BaseButton {
public:
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void OnSwitchOff() override;
    void UpdateVisuals() override;

private:
    void GiveWay();
    void SpringBack();
    void Rest();
    void SetReach(float beyond);

    Vec3 m_pressedScale{1};
    float m_duration = 2;    // real seconds: nothing stays small while the game is paused
    float m_vibrato = 3;     // half swings on the way
    float m_amplitude = 2;
    float m_reach = 0;    // units beyond its edges where fingers find it
    bool m_isMoved = false;
    RoutineHandle m_currentAnimation;

    HAS_FIELDS(ScaleButton);
};

FIELDS(ScaleButton, BaseButton, optional(m_pressedScale), optional(m_duration), optional(m_vibrato),
       optional(m_amplitude))

namespace {
// Units that an edge gives way at most: by the same share a row would shrink by a finger's width.
constexpr float kFarthest = 12;
}    // namespace

void ScaleButton::OnPointer(PointerKind kind, PointerEvent& event) {
    const ObjRef<ScaleButton> self = this;    // a click may close the view
    if (kind == PointerKind::Down && interactable) GiveWay();
    const bool wasInteractable = interactable;
    if (kind == PointerKind::Click && interactable) SpringBack();
    BaseButton::OnPointer(kind, event);
    if (kind == PointerKind::Up && wasInteractable && self) SpringBack();
}

void ScaleButton::GiveWay() {
    m_currentAnimation.Stop();
    const Rectangle* place = GetObject().Get<Rectangle>();
    const float size = place ? std::max(place->Size().x, place->Size().y) : 0;
    SetLocalScale(size > 0 ? glm::max(m_pressedScale, Vec3(1 - 2 * kFarthest / size)) : m_pressedScale);
    SetReach(kFarthest);    // a finger at its edge stays on it
    m_isMoved = true;
}

void ScaleButton::SpringBack() {
    m_currentAnimation.Stop();
    if (!GetObject().IsActive()) return;
    m_currentAnimation = Run([this]() -> Routine {
        const Vec3 from = LocalScale();
        for (float p = 0; p < 1; p += RealDeltaTime() / m_duration) {
            const float swing = std::sin(p * std::numbers::pi_v<float> * m_vibrato);
            SetLocalScale(from + (Vec3(1) - from) * (p + (1 - p) * m_amplitude * swing));
            co_await NextFrame();
        }
        Rest();
    });
}

void ScaleButton::SetReach(float beyond) {
    if (HitArea* area = GetObject().Get<HitArea>()) area->grow += beyond - std::exchange(m_reach, beyond);
}

// What others do with its size is theirs.
void ScaleButton::Rest() {
    if (!std::exchange(m_isMoved, false)) return;
    SetLocalScale(Vec3(1));
    SetReach(0);
}

// Views wait for their next use as they were left.
void ScaleButton::OnSwitchOff() {
    BaseButton::OnSwitchOff();
    Rest();
}

// One that turns grey under the finger doesn't hear that it is lifted; a tap that greys it springs back.
void ScaleButton::UpdateVisuals() {
    BaseButton::UpdateVisuals();
    if (!m_currentAnimation.IsRunning()) Rest();
}
