#pragma once

#include "presentation/EntityController.h"
#include "presentation/View.h"

#include <functional>

class CoroutineController;
class GameConstants;
class NodeFiles;
class ResourceCache;

// Makes a view of a class from its file, or takes one that waits for its next use, and hands it over, wired
// and still hidden.
class ViewProvider {
public:
    // "m_viewProvider->GetView(this, &MineController::ViewReady)": at once, or in a later frame. Nobody is
    // called once the controller was shut down; the view then goes back by itself. A view that can't be made
    // is an error line, and the last argument hears of it.
    template <class V, class Controller>
    void GetView(Controller* controller, void (Controller::*ready)(ViewPtr<V>),
                 void (Controller::*failed)() = nullptr) {
        const auto life = controller->Life();
        GetView<V>(
            [controller, ready, life](ViewPtr<V> view) {
                if (!life.expired()) (controller->*ready)(std::move(view));
            },
            [controller, failed, life] {
                if (failed && !life.expired()) (controller->*failed)();
            });
    }
    // For services, which live as long as the game.
    template <class V>
    void GetView(std::function<void(ViewPtr<V>)> ready, std::function<void()> failed = nullptr) {
        Load(
            V::StaticClass(),
            [ready = std::move(ready)](View& view) { ready(ViewPtr<V>(static_cast<V*>(&view))); },
            std::move(failed));
    }

    // False if the game is played without any interface. Nobody gets a view then.
    bool HasViews() const;

    // So that the first one comes at once.
    template <class V>
    void PreloadView() {
        Preload(V::StaticClass());
    }

private:
    void Load(const ClassInfo& viewClass, std::function<void(View&)> onReady, std::function<void()> onFailed);
    void Preload(const ClassInfo& viewClass);

    Injected<CoroutineController> m_coroutineController;
    Injected<GameConstants> m_gameConstants;
    Injected<NodeFiles> m_nodeFiles;
    Injected<ResourceCache> m_resourceCache;
};
