/*
 * Switches the home screen's controls off and on again as a pair of calls. Nothing is counted or
 * remembered, so a single Resume undoes any number of Suspend calls.
 */
#include "screens/home/SceneInteractionSuspender.h"

#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeViewController.h"
#include "screens/home/HomeWidgetController.h"
#include "screens/home/MainMenuController.h"

void SceneInteractionSuspender::Suspend() {
    m_homeContext.HomeViewController->HideButtons();
    for (const auto& widget : m_homeContext.Widgets) widget->Hide();
    m_homeContext.MainMenuController->LockAllToggles();
    m_homeContext.BuildingPanelController->HidePanel();
    m_homeContext.SelectionController->DisableController();
}

// Calls Show on each widget, whatever its state was before, and leaves the building panel closed.
void SceneInteractionSuspender::Resume() {
    m_homeContext.HomeViewController->ShowButtons();
    for (const auto& widget : m_homeContext.Widgets) widget->Show();
    m_homeContext.MainMenuController->UpdateToggleStates();
    m_homeContext.SelectionController->EnableController();
}
