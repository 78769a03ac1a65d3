/*
 * Turns pointer events into clicks, taps on a grey button and long presses, and keeps face,
 * overlay and glow in step. A Down arms m_clickEnabled; the Click that follows uses it up, unless
 * half a second of holding or SetInteractable has cleared it first. Long presses are told of in
 * pairs: true comes from the waiting routine, false from EndLongPress, whether the finger lifts,
 * the interactable state changes or the button is switched off.
 */
#include "presentation/widgets/BaseButton.h"

#include "engine/ui/ButtonFace.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BaseButton, Component, optional(interactable), optional(m_label), optional(m_notification),
       optional(m_buttonInactiveOverlay), optional(m_glow), optional(m_glowing))

bool BaseButton::Handles(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

void BaseButton::OnPointer(PointerKind kind, PointerEvent&) {
    if (kind == PointerKind::Down) m_clickEnabled = true;
    if (!interactable) {
        if (kind == PointerKind::Click && std::exchange(m_clickEnabled, false)) onInactiveClick.Raise();
        return;
    }
    if (kind == PointerKind::Down) {
        ShowFace(true);
        m_longPressWait.Stop();
        if (!OnLongPressedStateChanged.HasSubscribers()) return;    // a slow tap is a tap
        m_longPressWait = Run([this]() -> Routine {
            co_await RealSeconds{{0.5f}};
            // Both flags change before the event goes out: the release must no longer count as a
            // click, and a listener that starts RepeatWhileHeld needs IsHeld() to be true already.
            m_clickEnabled = false;
            m_longPressActive = true;
            OnLongPressedStateChanged.Raise(true);
        });
    } else if (kind == PointerKind::Up) {
        ShowFace(false);
        EndLongPress();
    } else if (kind == PointerKind::Click && std::exchange(m_clickEnabled, false)) {
        Click();
    }
}

void BaseButton::ShowFace(bool isPressed) {
    using enum ButtonFace::State;
    for (ButtonFace* face : GetObject().AllBelow<ButtonFace>(true))
        if (face->GetObject().GetAbove<BaseButton>() == this)    // no other button's within this one
            return face->Show(!interactable ? Inactive : isPressed ? Pressed : Normal);
}

void BaseButton::EndLongPress() {
    m_longPressWait.Stop();
    // Let go after 0.3 seconds, the flag is still false and nothing is raised; after 0.7 seconds
    // false goes out once, and a further call stays silent.
    if (std::exchange(m_longPressActive, false)) OnLongPressedStateChanged.Raise(false);
}

void BaseButton::SetInteractable(bool now) {
    if (now == interactable) return;
    m_clickEnabled = false;    // who held it until it was grey doesn't ask why
    // Comes before the new value is stored, so long-press listeners hear the end while
    // interactable still has its old value.
    EndLongPress();
    interactable = now;
    UpdateVisuals();
}

void BaseButton::SetGlowing(bool glowing) {
    if (std::exchange(m_glowing, glowing) != glowing) UpdateVisuals();
}

void BaseButton::SetNotification(bool shown) {
    if (m_notification) m_notification->SetActive(shown);
}

UILocalizedText* BaseButton::GetLabel() const {
    return m_label ? m_label : GetObject().GetBelow<UILocalizedText>(true);
}

void BaseButton::SetText(std::string_view text) {
    if (UILocalizedText* label = GetLabel()) label->SetText(text);
}

std::string BaseButton::Text() const {
    const UILocalizedText* label = GetLabel();
    return label ? label->Text() : "";
}

void BaseButton::UpdateVisuals() {
    // A refresh draws the face as not pressed, even with a finger still on it.
    ShowFace(false);
    if (m_buttonInactiveOverlay) m_buttonInactiveOverlay->SetActive(!interactable);
    if (m_glow) m_glow->SetActive(m_glowing);
}

void BaseButton::ResetListener(std::function<void()> call) {
    onClick.Clear();
    m_listeners.Listen(onClick, std::move(call));
}

void BaseButton::ResetInactiveListener(std::function<void()> call) {
    onInactiveClick.Clear();
    m_listeners.Listen(onInactiveClick, std::move(call));
}

void BaseButton::ResetLongTapListener(std::function<void(bool)> onLongPress) {
    OnLongPressedStateChanged.Clear();
    // An empty function only clears, after which holding the button is a slow tap again.
    if (onLongPress) m_listeners.Listen(OnLongPressedStateChanged, std::move(onLongPress));
}

// Long-press listeners stay; ResetLongTapListener is what removes those.
void BaseButton::ResetListeners() {
    onClick.Clear();
    onInactiveClick.Clear();
}
