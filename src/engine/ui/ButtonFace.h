#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"

// The face of a button: a look of the styles in its three states. Captions below it take the look's colours,
// and pictures below it turn grey with it.
class ButtonFace : public Shape {
public:
    NESTED_ENUM(State, Normal, Pressed, Inactive)

    void SetLook(std::string_view name);    // "green"; one error line if there is none
    void Show(State state);
    State Shown() const { return m_state; }

    Rectangle* content = nullptr;    // goes down with the face

protected:
    void OnSwitchOn() override { Show(m_state); }

private:
    const ButtonLook* m_look = nullptr;
    State m_state = State::Normal;
    float m_shifted = 0;

    HAS_FIELDS(ButtonFace);
};
