#pragma once

#include "core/GameConstants.h"
#include "presentation/EntityController.h"
#include "presentation/View.h"
#include "presentation/resources/ResourceCache.h"
class NodeFiles;

// Makes a view of a class from its file, or takes one that waits for its next use, and hands it over, wired
// and still hidden.
class ViewProvider {
public:
    // "m_viewProvider->GetView(this, &MineController::ViewReady)": at once, or in a later frame. Nobody is
    // called once the controller was shut down; the view then goes back by itself.
    template <class V, class Controller>
    void GetView(Controller* controller, void (Controller::*ready)(ViewPtr<V>)) {
        const auto life = controller->Life();
        GetView<V>([controller, ready, life](ViewPtr<V> view) {
            if (!life.expired()) (controller->*ready)(std::move(view));
        });
    }
    // For services, which live as long as the game.
    template <class V>
    void GetView(std::function<void(ViewPtr<V>)> ready) {
        Load(V::StaticClass(),
             [ready = std::move(ready)](View& view) { ready(ViewPtr<V>(static_cast<V*>(&view))); });
    }

    // False if the game is played without any interface. Nobody gets a view then.
    bool HasViews() const;

    // So that the first one comes at once.
    template <class V>
    void PreloadView() {
        Preload(V::StaticClass());
    }

private:
    void Load(const ClassInfo& viewClass, std::function<void(View&)> onReady);
    void Preload(const ClassInfo& viewClass);

    Injected<GameConstants> m_gameConstants;
    Injected<NodeFiles> m_nodeFiles;
    Injected<ResourceCache> m_resourceCache;
};
