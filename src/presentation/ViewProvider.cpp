/*
 * Asks the resource cache for a view's resource by class name, checks the loaded object and hands
 * over the initialized view. Errors are logged and reported a frame later; preloading uses the
 * same request but keeps nothing.
 */
#include "presentation/ViewProvider.h"

#include "core/CoroutineController.h"
#include "core/GameConstants.h"
#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"
#include "presentation/resources/ResourceCache.h"

bool ViewProvider::HasViews() const { return m_nodeFiles->FindLanguage("view") != nullptr; }

void ViewProvider::Load(const ClassInfo& viewClass, std::function<void(View&)> onReady,
                        std::function<void()> onFailed) {
    // Without an interface neither callback is called, so callers must not wait for one.
    if (!HasViews()) return;
    // Never inside the call that asks: it may still be about to enter a screen.
    const auto fail = [this, onFailed = std::move(onFailed)] {
        if (onFailed) m_coroutineController->DelayActionOneFrame(onFailed);
    };
    m_resourceCache->GetResource(
        m_gameConstants->GetViewResourceName(viewClass.Name()),
        [this, &viewClass, onReady = std::move(onReady), fail](ResourceHandle& handle) {
            Object& root = *handle.SceneObject();
            View* view = CastTo<View>(root.Get(viewClass));
            // The object must hold the view class and be complete; otherwise its handle is
            // released before the failure is reported.
            if (!view || !NodeFiles::IsComplete(root)) {
                LogError(this, "{} holds no {} that could be shown", handle.Name(), viewClass.Name());
                handle.Release(true);
                return fail();
            }
            // The view gets shared ownership of its resource handle, and onReady waits until its
            // initialization calls back.
            view->OnInstantiateInit(handle.shared_from_this(), [view, onReady] { onReady(*view); });
        },
        [this, fail](const ResourceError& error) {
            LogError(this, "Error acquiring view ({}): {} {}", EnumName(error.errorType), error.errorMessage,
                     error.resourceName);
            fail();
        },
        false);
}

void ViewProvider::Preload(const ClassInfo& viewClass) {
    m_resourceCache->GetResource(
        m_gameConstants->GetViewResourceName(viewClass.Name()),
        [](ResourceHandle& handle) { handle.Release(); }, [](const ResourceError&) {}, false);
}
