#include "presentation/EntityController.h"

#include "presentation/ControllerController.h"

FIELDS(EntityController, Typed)

void EntityController::Initialize() {
    m_wasShutdown = false;
    m_controllerController->RegisterController(shared_from_this());
}

void EntityController::Shutdown() {
    m_subscriptions.Clear();
    m_wasShutdown = true;
    m_controllerController->UnregisterController(*this);
}

std::shared_ptr<EntityController> EntityControllerFactory::Create(const ClassInfo& controllerClass) const {
    if (!controllerClass.IsA(EntityController::StaticClass())) return nullptr;
    const Services::Scope scope(m_services);
    return std::shared_ptr<EntityController>(
        static_cast<EntityController*>(controllerClass.Make().release()));
}
