#include "presentation/ViewProvider.h"

#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"

#include <algorithm>

ViewProvider::ViewProvider(Services& services)
    : m_gameConstants(services), m_nodeFiles(services), m_scene(services) {}

View* ViewProvider::Load(const ClassInfo& viewClass) {
    std::string file = m_gameConstants->GetViewResourceName(viewClass.Name());    // "ui.mineView"
    std::replace(file.begin(), file.end(), '.', '/');
    file += ".view";
    Object* root = m_nodeFiles->Build(*m_scene, file);
    View* view = root ? CastTo<View>(root->Get(viewClass)) : nullptr;
    if (view && NodeFiles::IsComplete(*root)) {
        view->OnInstantiateInit();
        return view;
    }
    LogError(this, "{} holds no {} that could be shown", file, viewClass.Name());
    if (root) root->Destroy();
    return nullptr;
}
