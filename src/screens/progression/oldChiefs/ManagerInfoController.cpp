/*
 * Opens a popup with one chief's card and plays a sound once the card is filled.
 */
#include "screens/progression/oldChiefs/ManagerInfoController.h"

FIELDS(ManagerInfoController, EntityController)

void ManagerInfoController::Initialize(const Manager& manager) {
    m_manager = &manager;
    Open();
}

void ManagerInfoController::ShowData(ManagerInfoView& view) {
    view.SetManager(m_managerRenderDataFactory->Create(*m_manager));
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGER_PLATE_CLICK);
}
