#include "presentation/ControllerController.h"

#include "core/CoroutineController.h"
#include "engine/base/FindBy.h"

#include <algorithm>

void ControllerController::RegisterController(std::shared_ptr<EntityController> controller) {
    m_controllers.push_back(std::move(controller));
}

void ControllerController::UnregisterController(const EntityController& controller) {
    const auto found = std::ranges::find(m_controllers, &controller, &std::shared_ptr<EntityController>::get);
    if (found == m_controllers.end()) return;
    // Its own code may be on the way out of here: it lives to the end of the frame.
    m_coroutineController->DelayActionFrameEnd([keptAlive = std::move(*found)] {});
    m_controllers.erase(found);
}

EntityController* ControllerController::GetController(const ClassInfo& controllerClass) const {
    return FindBy(m_controllers, &controllerClass,
                  [](const auto& controller) { return &controller->GetClass(); });
}
