/*
 * Gives a chief's tile data a click handler that plays the click, notes the building and enters
 * the promotion screen.
 */
#include "screens/progression/chiefs/ManagerDoor.h"

#include "presentation/ViewTransitionController.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/progression/chiefs/ManagerPromoteActivity.h"

void ManagerDoor::Open(const std::shared_ptr<Manager20RenderData>& chief, const HomeContext& home,
                       MapObjectID building) const {
    if (!chief) return;
    // Keeps the id, not the chief: a shared pointer inside his own handler would keep him alive
    // forever. The door and home are only referred to and must outlive the handler.
    chief->onClicked = [this, &home, building, id = chief->index] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        home.HomeController->SelectMapObjectOnReopen(building);
        m_viewTransitionController->EnterActivity<ManagerPromoteActivity>(ManagerPromoteActivity::For(id));
    };
}
