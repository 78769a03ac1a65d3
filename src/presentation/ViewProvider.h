#pragma once

#include "core/GameConstants.h"
#include "presentation/EntityController.h"
#include "presentation/View.h"

class NodeFiles;
class Scene;

// Loads the view of a class from its file and hands it over, wired and still hidden.
class ViewProvider {
public:
    explicit ViewProvider(Services& services);

    // "m_viewProvider->GetView(this, &MineController::ViewReady)". Nobody is called once the controller was
    // shut down; the view then goes back by itself.
    template <class V, class Controller>
    void GetView(Controller* controller, void (Controller::*ready)(ViewPtr<V>)) {
        ViewPtr<V> view(static_cast<V*>(Load(V::StaticClass())));
        if (view && !controller->WasShutdown()) (controller->*ready)(std::move(view));
    }

private:
    View* Load(const ClassInfo& viewClass);    // none, after an error, if it can't be had

    Injected<GameConstants> m_gameConstants;
    Injected<NodeFiles> m_nodeFiles;
    Injected<Scene> m_scene;
};
