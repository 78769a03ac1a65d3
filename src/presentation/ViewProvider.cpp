#include "presentation/ViewProvider.h"

#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"

bool ViewProvider::HasViews() const { return m_nodeFiles->FindLanguage("view") != nullptr; }

void ViewProvider::Load(const ClassInfo& viewClass, std::function<void(View&)> onReady) {
    if (!HasViews()) return;
    m_resourceCache->GetResource(
        m_gameConstants->GetViewResourceName(viewClass.Name()),
        [this, &viewClass, onReady = std::move(onReady)](ResourceHandle& handle) {
            Object& root = *handle.SceneObject();
            View* view = CastTo<View>(root.Get(viewClass));
            if (!view || !NodeFiles::IsComplete(root)) {
                LogError(this, "{} holds no {} that could be shown", handle.Name(), viewClass.Name());
                return handle.Release(true);
            }
            view->OnInstantiateInit(handle.shared_from_this(), [view, onReady] { onReady(*view); });
        },
        [this](const ResourceError& error) {
            LogError(this, "Error acquiring view ({}): {} {}", EnumName(error.errorType), error.errorMessage,
                     error.resourceName);
        },
        false);
}

void ViewProvider::Preload(const ClassInfo& viewClass) {
    m_resourceCache->GetResource(
        m_gameConstants->GetViewResourceName(viewClass.Name()),
        [](ResourceHandle& handle) { handle.Release(); }, nullptr, false);
}
