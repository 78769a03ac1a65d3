#pragma once

#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "engine/base/Services.h"
#include "presentation/Activity.h"

#include <functional>
#include <memory>
#include <utility>

class ControllerController;
class ViewTransitionController;

// Runs one screen, panel, popup or service of the interface: it owns the view and feeds it. Made by its class
// through the EntityControllerFactory; alive from Initialize to the end of the frame of its Shutdown, and
// longer only if somebody holds it.
class EntityController : public Typed, public std::enable_shared_from_this<EntityController> {
public:
    virtual void Initialize();
    virtual void Shutdown();
    virtual EntranceData GetActivityEntranceData() const { return nullptr; }

    bool WasShutdown() const { return m_wasShutdown; }
    // For what is delivered later: expires with the next Shutdown, even if the controller is used again.
    std::weak_ptr<void> Life();

protected:
    // Full screens call it when they are ready to be seen: opens what has covered the change of screens.
    void EntityInitializeFinish(std::function<void()> onOpened = nullptr);
    void OnBackClicked();    // to the screen before this one

    // The callback for whoever answers later: silent once this controller was shut down. Takes a step of the
    // controller, "WhileHere(&HomeController::Show)", or a lambda.
    template <class Controller, class... Args>
    auto WhileHere(void (Controller::*step)(Args...)) {
        return WhileHere([self = static_cast<Controller*>(this), step](Args... args) {
            (self->*step)(std::forward<Args>(args)...);
        });
    }
    template <class Callback>
    auto WhileHere(Callback callback) {
        return [callback = std::move(callback), life = Life()]<class... Args>(Args&&... args) {
            if (!life.expired()) callback(std::forward<Args>(args)...);
        };
    }

    Injected<ControllerController> m_controllerController;
    Injected<ViewTransitionController> m_viewTransitionController;
    Subscriptions m_subscriptions;    // end with Shutdown

private:
    bool m_wasShutdown = false;
    std::shared_ptr<void> m_life;

    HAS_FIELDS(EntityController);
};

class EntityControllerFactory {
public:
    // None if the class is no controller.
    std::shared_ptr<EntityController> Create(const ClassInfo& controllerClass) const;
    template <class T>
    std::shared_ptr<T> Create() const {
        return std::static_pointer_cast<T>(Create(T::StaticClass()));
    }

private:
    Services& m_services = Services::Current();
};
