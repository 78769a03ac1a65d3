#pragma once

#include "engine/base/Services.h"
#include "presentation/EntityController.h"

#include <memory>
#include <vector>

class CoroutineController;

// The controllers that are at work, so that others find them by class. Keeps them alive.
class ControllerController {
public:
    void RegisterController(std::shared_ptr<EntityController> controller);    // twice means listed twice
    void UnregisterController(const EntityController& controller);            // one listing

    EntityController* GetController(const ClassInfo& controllerClass) const;    // of exactly that class
    template <class T>
    T* GetController() const {    // or derived from it
        for (const std::shared_ptr<EntityController>& controller : m_controllers)
            if (T* found = CastTo<T>(controller.get())) return found;
        return nullptr;
    }

private:
    Injected<CoroutineController> m_coroutineController;
    std::vector<std::shared_ptr<EntityController>> m_controllers;    // in the order of their registration
};
