#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Rectangle.h"

// A share from 0 to 1, as a bar or to be set by a finger. The fill is never shorter than it is high, unless
// the bar is empty; the handle, if there is one, stands at its end.
class Slider : public Component, public PointerHandler {
public:
    float Value() const { return m_value; }
    void SetValue(float value);    // tells as well, if it is another one

    bool interactable = true;
    Rectangle* fill = nullptr;
    Rectangle* handle = nullptr;

    Event<float> onChanged;
    Event<> onPointerUp;

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void LateUpdate() override { Arrange(); }
    void OnSwitchOn() override { Arrange(); }

private:
    void Arrange();
    void Follow(Vec2 position);

    float m_value = 0;

    HAS_FIELDS(Slider);
};
