#pragma once

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/DoubleTap.h"

#include <vector>

class BaseToggleGroup;

// A button that stays on: it shows one of two objects. In a group at most one is on.
class BaseToggle : public BaseButton {
public:
    bool IsOn() const { return m_isOn; }
    void SetToggle(bool on);       // tells nobody
    Event<bool> onValueChanged;    // by a tap
    void ResetToggleListener(std::function<void(bool)> onChanged);
    void RegisterGroup(BaseToggleGroup* group) { m_group = group; }

    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void ShowSample(bool value) override { SetToggle(value); }

protected:
    void Click() override;
    void UpdateVisuals() override;

private:
    void ShowAs(bool on);

    bool m_isOn = false;
    Object* m_on = nullptr;
    Object* m_off = nullptr;
    BaseToggleGroup* m_group = nullptr;
    Subscriptions m_toggleListener;

    HAS_FIELDS(BaseToggle);
};

// Tabs and the like. Lives in the view of its toggles.
class BaseToggleGroup {
public:
    BaseToggleGroup() = default;
    BaseToggleGroup(bool allowSwitchOff, std::vector<BaseToggle*> toggles) {
        Assign(allowSwitchOff, std::move(toggles));
    }
    void Assign(bool allowSwitchOff, std::vector<BaseToggle*> toggles);
    BaseToggleGroup(const BaseToggleGroup&) = delete;
    BaseToggleGroup& operator=(const BaseToggleGroup&) = delete;

    bool allowSwitchOff = false;    // a tap on the one that is on
    std::vector<BaseToggle*> ActiveToggles() const;
    bool AnyTogglesOn() const { return !ActiveToggles().empty(); }
    void SetAllTogglesOff();
    // By the toggles.
    bool IsChangedByTap(const BaseToggle& toggle);
    void NotifyToggleOn(const BaseToggle& toggle);

private:
    DoubleTap m_doubleTap;
    std::vector<BaseToggle*> m_toggles;
};
