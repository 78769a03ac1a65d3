/*
 * Gathers the toggles of the menu from the scene and works with them by type instead of by
 * separate fields. Taps come back as three events: a place selected, the selection cleared, or a
 * locked place touched. Setters skip a type that has no toggle, so a menu may lack some places.
 */
#include "screens/home/MainMenuView.h"

#include "engine/base/FindBy.h"
#include "engine/scene/FieldPath.h"

#include <algorithm>

// Required because every lookup goes by it; two toggles of the same type could not be told apart.
FIELDS(MainMenuToggle, BaseToggle, required(toggleType))
FIELDS(MainMenuView, View)

void MainMenuView::WireWidgets() {
    View::WireWidgets();
    m_toggles = GetObject().AllBelow<MainMenuToggle>(true);
    m_toggleGroup.Assign(true, {m_toggles.begin(), m_toggles.end()});
    for (MainMenuToggle* toggle : m_toggles) {
        // Copied for the two callbacks, which therefore report the type the toggle had at wiring.
        const MainMenuToggleType type = toggle->toggleType;
        toggle->ResetToggleListener([this, type](bool isOn) { HandleToggleClicked(type, isOn); });
        toggle->ResetInactiveListener([this, type] { onLockedToggleClicked.Raise(type); });
    }
}

void MainMenuView::HandleToggleClicked(MainMenuToggleType type, bool isOn) {
    m_audioSystem->PostEvent(AudioEvent::UI_MAINMENU_CLICK);
    if (isOn)
        onToggleSelected.Raise(type);
    else
        onSelectionCleared.Raise();
}

MainMenuToggle* MainMenuView::GetToggle(MainMenuToggleType type) const {
    return FindBy(m_toggles, type, &MainMenuToggle::toggleType);
}

void MainMenuView::SetToggle(MainMenuToggleType type, bool isOn) {
    MainMenuToggle* toggle = GetToggle(type);
    // Stops when nothing would change, so setting a lit place again does not put it out and
    // relight it.
    if (!toggle || toggle->IsOn() == isOn) return;
    // Clears the group first, so that the place lit next is the only one.
    SetAllTogglesOff();
    toggle->SetToggle(isOn);
}

void MainMenuView::SetAllTogglesNotInteractable() {
    for (MainMenuToggle* toggle : m_toggles) toggle->SetInteractable(false);
}

void MainMenuView::SetToggleVisible(MainMenuToggleType type, bool isVisible) {
    if (MainMenuToggle* toggle = GetToggle(type)) toggle->GetObject().SetActive(isVisible);
}

void MainMenuView::SetToggleInteractable(MainMenuToggleType type, bool isInteractable) {
    if (MainMenuToggle* toggle = GetToggle(type)) toggle->SetInteractable(isInteractable);
}

void MainMenuView::SetNotification(MainMenuToggleType type, bool isShown) {
    if (MainMenuToggle* toggle = GetToggle(type)) toggle->SetNotification(isShown);
}

Object* MainMenuView::GetChildObjectByName(std::string_view path) {
    constexpr std::string_view kToggle = "MENU_TOGGLE:";
    // Without a dot the name runs to the end of the path. "MENU_TOGGLE:Craft" has 17 characters,
    // the prefix takes 12, and the 5 left are "Craft". The prefix holds no dot, so once it
    // matches, the subtraction below cannot go under zero.
    const size_t dot = std::min(path.find('.'), path.size());
    if (path.starts_with(kToggle))
        if (const auto type =
                EnumFromName<MainMenuToggleType>(path.substr(kToggle.size(), dot - kToggle.size())))
            if (MainMenuToggle* toggle = GetToggle(*type)) {
                // Where the tribe's board stands in the menu, orders lie behind it.
                if (*type == MainMenuToggleType::Tasks && !toggle->GetObject().IsSwitchedOn())
                    toggle = GetToggle(MainMenuToggleType::Relics);
                // A bare name gives the toggle's own object; what follows the dot is looked up
                // among the toggle's fields.
                return dot == path.size() ? &toggle->GetObject()
                                          : FindByFields(*toggle, path.substr(dot + 1));
            }
    // Paths without the prefix, with an unknown name or for a place the menu lacks are left to the
    // general lookup.
    return View::GetChildObjectByName(path);
}
