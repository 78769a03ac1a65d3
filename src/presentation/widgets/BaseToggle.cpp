/*
 * Adds an on/off state to the button; when one toggle of a group goes on, the others go off. A tap
 * reaches Click through BaseButton::OnPointer: the group may refuse it, otherwise the state flips,
 * onValueChanged goes out, the group switches the others off, and onClick comes last. SetToggle
 * changes the state from code and tells the group too, but raises no event.
 */
#include "presentation/widgets/BaseToggle.h"

#include <algorithm>

FIELDS(BaseToggle, BaseButton, optional(m_isOn), optional(m_on), optional(m_off))

void BaseToggle::SetToggle(bool on) {
    if (std::exchange(m_isOn, on) == on) return;
    if (on && m_group) m_group->NotifyToggleOn(*this);
    UpdateVisuals();
}

// While it is held it shows what it will be.
void BaseToggle::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!interactable) return;
    const ObjRef<BaseToggle> self = this;    // a listener may close the view
    BaseButton::OnPointer(kind, event);
    if (!self) return;
    const bool isFixed = m_isOn && m_group && !m_group->allowSwitchOff;
    // An off toggle previews on while pressed; one that is on in a group without switching off
    // shows no change, since a tap won't alter it.
    if (kind == PointerKind::Down && !isFixed) ShowAs(!m_isOn);
    if (kind == PointerKind::Up) ShowAs(m_isOn);
}

void BaseToggle::Click() {
    if (m_group && !m_group->IsChangedByTap(*this)) return;
    m_isOn = !m_isOn;
    UpdateVisuals();
    const ObjRef<BaseToggle> self = this;    // a listener may close the view
    onValueChanged.Raise(m_isOn);
    if (!self) return;
    if (m_isOn && m_group) m_group->NotifyToggleOn(*this);
    BaseButton::Click();
}

void BaseToggle::UpdateVisuals() {
    BaseButton::UpdateVisuals();
    ShowAs(m_isOn);
}

void BaseToggle::ShowAs(bool on) {
    if (m_on) m_on->SetActive(on);
    if (m_off) m_off->SetActive(!on);
}

void BaseToggle::ResetToggleListener(std::function<void(bool)> onChanged) {
    onValueChanged.Clear();
    m_toggleListener.Listen(onValueChanged, std::move(onChanged));
}

void BaseToggleGroup::Assign(bool canSwitchOff, std::vector<BaseToggle*> toggles) {
    allowSwitchOff = canSwitchOff;
    m_toggles = std::move(toggles);
    for (BaseToggle* toggle : m_toggles) toggle->RegisterGroup(this);
}

std::vector<BaseToggle*> BaseToggleGroup::ActiveToggles() const {
    std::vector<BaseToggle*> on;
    std::ranges::copy_if(m_toggles, std::back_inserter(on), &BaseToggle::IsOn);
    return on;
}

void BaseToggleGroup::SetAllTogglesOff() {
    for (BaseToggle* toggle : ActiveToggles()) toggle->SetToggle(false);
}

bool BaseToggleGroup::IsChangedByTap(const BaseToggle& toggle) {
    // Where switching off is allowed, a quick second tap on the same toggle would undo the first,
    // so it is refused; elsewhere a tap changes only a toggle that is off.
    return allowSwitchOff ? !m_doubleTap.IsSecond(toggle) : !toggle.IsOn();
}

void BaseToggleGroup::NotifyToggleOn(const BaseToggle& toggle) {
    // This ends after one round, because SetToggle(false) doesn't call the group back.
    for (BaseToggle* other : ActiveToggles())
        if (other != &toggle) other->SetToggle(false);
}
