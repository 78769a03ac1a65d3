/*
 * Turns pointer events into clicks and shows a button's state on its face. Down and Up only change
 * what is shown, while Click raises onClick, or onInactiveClick if the button isn't interactable.
 * Button::Show picks the state and hands it to the first ButtonFace it finds, which restyles its
 * shape, captions and pictures.
 */
#include "engine/ui/Button.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"

FIELDS(ButtonFace, Shape, optional(content))
FIELDS(Button, Component, optional(interactable))
FIELDS(Toggle, Button, optional(m_isOn), optional(m_on), optional(m_off))

void ButtonFace::SetLook(std::string_view name) {
    m_look = m_styles->FindLook(name);
    if (!m_look) return LogError(this, "There is no button look {}", name);
    Show(m_state);
}

void ButtonFace::Show(State state) {
    m_state = state;
    // Until there is a look only the state is kept; SetLook shows it afterwards.
    if (!m_look) return;
    const ButtonLook::Face& face = state == State::Normal    ? m_look->normal
                                   : state == State::Pressed ? m_look->pressed
                                                             : m_look->inactive;
    SetStyle(face.shape);
    shift = face.shift;
    // Moves by the difference from the last shift, so showing a state twice doesn't add up: from 0
    // to 8 goes down by 8, 8 again stays, and 0 goes back up.
    if (content && face.shift != m_shifted) {
        content->SetPlace(content->Place() - Vec2(0, face.shift - m_shifted));
        m_shifted = face.shift;
    }
    for (Label* label : GetObject().AllBelow<Label>(true)) label->TakeLook(face);
    for (Image* image : GetObject().AllBelow<Image>(true)) image->isGrey = state == State::Inactive;
}

void Button::SetInteractable(bool now) {
    interactable = now;
    Show(false);
}

void Button::Show(bool isPressed) {
    if (ButtonFace* face = GetObject().GetBelow<ButtonFace>(true))
        face->Show(!interactable ? ButtonFace::State::Inactive
                   : isPressed   ? ButtonFace::State::Pressed
                                 : ButtonFace::State::Normal);
}

bool Button::Handles(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

void Button::OnPointer(PointerKind kind, PointerEvent&) {
    if (kind == PointerKind::Click) {
        if (interactable)
            Click();
        else
            onInactiveClick.Raise();
    } else {
        Show(kind == PointerKind::Down);
    }
}

void Toggle::SetOn(bool on) {
    m_isOn = on;
    if (m_on) m_on->SetActive(on);
    if (m_off) m_off->SetActive(!on);
}

void Toggle::Click() {
    // The new state is set before anyone is told, so listeners of onChanged and then onClick
    // already find it.
    SetOn(!m_isOn);
    onChanged.Raise(m_isOn);
    Button::Click();
}
