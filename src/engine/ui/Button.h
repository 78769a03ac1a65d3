#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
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

// Something that can be pressed: shows it, and tells when it is done.
class Button : public Component, public PointerHandler {
public:
    bool interactable = true;
    Event<> onClick;
    Event<> onInactiveClick;    // it says why it doesn't do anything

    virtual void SetInteractable(bool now);
    virtual void ShowSample(bool value) { SetInteractable(value); }    // for pictures of a view

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void OnSwitchOn() override { Show(false); }
    virtual void Click() { onClick.Raise(); }
    void Show(bool isPressed);

private:
    HAS_FIELDS(Button);
};

// A button that stays on: it shows one of two objects.
class Toggle : public Button {
public:
    bool IsOn() const { return m_isOn; }
    void SetOn(bool on);    // tells nobody
    Event<bool> onChanged;
    void ShowSample(bool value) override { SetOn(value); }

protected:
    void OnCreate() override { SetOn(m_isOn); }
    void Click() override;

private:
    bool m_isOn = false;
    Object* m_on = nullptr;
    Object* m_off = nullptr;

    HAS_FIELDS(Toggle);
};
