/*
 * Remembers a look and a state, and turns the pair into a shape, a shift and the colours of what
 * stands below. Show runs again at each switch-on.
 */
#include "engine/ui/ButtonFace.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"

FIELDS(ButtonFace, Shape, optional(content))

void ButtonFace::SetLook(std::string_view name) {
    m_look = m_styles->FindLook(name);
    if (!m_look) return LogError(this, "There is no button look {}", name);
    Show(m_state);
}

void ButtonFace::Show(State state) {
    m_state = state;
    if (!m_look) return;
    const ButtonLook::Face& face = state == State::Normal    ? m_look->normal
                                   : state == State::Pressed ? m_look->pressed
                                                             : m_look->inactive;
    SetStyle(face.shape);
    shift = face.shift;
    if (content && face.shift != m_shifted) {
        // Moves by the difference to the shift applied last, so repeated calls don't add up: 0 to
        // 6 goes down 6, a second 6 does nothing.
        content->SetPlace(content->Place() - Vec2(0, face.shift - m_shifted));
        m_shifted = face.shift;
    }
    for (Label* label : GetObject().AllBelow<Label>(true)) label->TakeLook(face);
    for (Image* image : GetObject().AllBelow<Image>(true)) image->isGrey = state == State::Inactive;
}
