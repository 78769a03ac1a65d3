#include "presentation/widgets/BaseButton.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(BaseButton, Button, optional(m_label), optional(m_notification), optional(m_buttonInactiveOverlay),
       optional(m_glow), optional(m_glowing))

void BaseButton::OnPointer(PointerKind kind, PointerEvent&) {
    if (!interactable) {
        if (kind == PointerKind::Click) onInactiveClick.Raise();
        return;
    }
    if (kind == PointerKind::Down) {
        Show(true);
        m_clickEnabled = true;
        m_longPressWait.Stop();
        m_longPressWait = Run([this]() -> Routine {
            co_await RealSeconds{{0.5f}};
            m_clickEnabled = false;
            m_longPressActive = true;
            OnLongPressedStateChanged.Raise(true);
        });
    } else if (kind == PointerKind::Up) {
        Show(false);
        EndLongPress();
    } else if (kind == PointerKind::Click && std::exchange(m_clickEnabled, false)) {
        Click();
    }
}

void BaseButton::EndLongPress() {
    m_longPressWait.Stop();
    if (std::exchange(m_longPressActive, false)) OnLongPressedStateChanged.Raise(false);
}

void BaseButton::SetInteractable(bool now) {
    if (now == interactable) return;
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
    Show(false);
    if (m_buttonInactiveOverlay) m_buttonInactiveOverlay->SetActive(!interactable);
    if (m_glow) m_glow->SetActive(m_glowing);
}

void BaseButton::ResetListener(std::function<void()> call) {
    EndAll(onClick);
    m_listeners.Listen(onClick, std::move(call));
}

void BaseButton::ResetInactiveListener(std::function<void()> call) {
    EndAll(onInactiveClick);
    m_listeners.Listen(onInactiveClick, std::move(call));
}

void BaseButton::ResetLongTapListener(std::function<void(bool)> onLongPress) {
    EndAll(OnLongPressedStateChanged);
    if (onLongPress) m_listeners.Listen(OnLongPressedStateChanged, std::move(onLongPress));
}

void BaseButton::ResetListeners() {
    EndAll(onClick);
    EndAll(onInactiveClick);
}
