#pragma once

#include "presentation/View.h"
#include "presentation/widgets/BaseToggle.h"
#include "screens/home/MainMenuToggleType.h"

// A place of the main menu.
class MainMenuToggle : public BaseToggle {
public:
    MainMenuToggleType toggleType = MainMenuToggleType::Tasks;

    // Unlike other toggles it hears taps while it is locked: somebody says why.
    void OnPointer(PointerKind kind, PointerEvent& event) override {
        interactable ? BaseToggle::OnPointer(kind, event) : BaseButton::OnPointer(kind, event);
    }

private:
    HAS_FIELDS(MainMenuToggle);
};

// The beam at the lower edge. One of its places is lit at most: the one whose panel is open.
class MainMenuView : public View {
public:
    int DefaultDepth() const override { return 200; }

    MainMenuToggle* GetToggle(MainMenuToggleType type) const;
    void SetToggle(MainMenuToggleType type, bool isOn);    // the others go out; tells nobody
    void SetAllTogglesOff() { m_toggleGroup.SetAllTogglesOff(); }
    void SetAllTogglesNotInteractable();
    void SetToggleVisible(MainMenuToggleType type, bool isVisible);
    void SetToggleInteractable(MainMenuToggleType type, bool isInteractable);
    void SetNotification(MainMenuToggleType type, bool isShown);

    Object* GetChildObjectByName(std::string_view path) override;    // also "MENU_TOGGLE:Craft"

    Event<MainMenuToggleType> onToggleSelected;
    Event<> onSelectionCleared;
    Event<MainMenuToggleType> onLockedToggleClicked;

protected:
    void WireWidgets() override;

private:
    void HandleToggleClicked(MainMenuToggleType type, bool isOn);

    std::vector<MainMenuToggle*> m_toggles;
    BaseToggleGroup m_toggleGroup;

    HAS_FIELDS(MainMenuView);
};
