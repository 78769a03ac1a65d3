/*
 * Starts and ends the controllers of the interface and creates them by class. Initialize registers
 * the controller, which keeps it alive. Shutdown ends its subscriptions and its life token before
 * it unregisters.
 */
#include "presentation/EntityController.h"

#include "presentation/ControllerController.h"
#include "presentation/ViewTransitionController.h"

FIELDS(EntityController, Typed)

void EntityController::Initialize() {
    m_wasShutdown = false;
    // A shared_ptr must already own the controller here, as one made by the factory's Create does.
    m_controllerController->RegisterController(shared_from_this());
}

void EntityController::Shutdown() {
    m_subscriptions.Clear();
    m_wasShutdown = true;
    m_life = nullptr;
    m_controllerController->UnregisterController(*this);
}

std::weak_ptr<void> EntityController::Life() {
    // Made on demand: a controller used again after Shutdown gets a new token, while callbacks
    // with the old one stay silent.
    if (!m_life) m_life = std::make_shared<int>();
    return m_life;
}

void EntityController::EntityInitializeFinish(std::function<void()> onOpened) {
    m_viewTransitionController->HideAllTransitions(std::move(onOpened));
}

void EntityController::OnBackClicked() { m_viewTransitionController->NavigateBack(TransitionType::Fade); }

std::shared_ptr<EntityController> EntityControllerFactory::Create(const ClassInfo& controllerClass) const {
    if (!controllerClass.IsA(EntityController::StaticClass())) return nullptr;
    const Services::Scope scope(m_services);
    return std::shared_ptr<EntityController>(
        static_cast<EntityController*>(controllerClass.Make().release()));
}
