#include "workbench/ViewStudio.h"

#include "engine/base/AssetFolder.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/Shaders.h"
#include "engine/platform/Engine.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ViewLanguage.h"

ViewStudio::ViewStudio(const std::filesystem::path& game, IVec2 size, bool draws)
    : m_assets(std::make_unique<AssetFolder>(game / "assets")), m_texts(game) {
    using Display = EngineOptions::Display;
    m_engine = std::make_unique<Engine>(
        m_services,
        EngineOptions{
            .display = draws ? Display::Offscreen : Display::None, .size = size, .clock = &m_clock});
    if (!IsReady()) return;
    m_services.AddExisting<AssetFolder>(*m_assets);
    m_services.Add<NodeFiles>();
    m_services.Add<Shaders>();
    Interface::AddServices(m_services);
    AddViewLanguage(m_services);
    ViewWords& words = m_services.Get<ViewWords>();
    words.showsSamples = true;
    words.findText = [this](std::string_view key) { return m_texts.Find(key); };
    m_services.Get<Interface>().Initialize();
}

ViewStudio::~ViewStudio() = default;

bool ViewStudio::IsReady() const { return m_engine->IsReady(); }

Object* ViewStudio::Show(const std::string& file) {
    if (m_view) m_view->Destroy();
    m_view = m_services.Get<NodeFiles>().Build(m_services.Get<Scene>(), file);
    if (m_view) m_view->SetActive(true);
    return m_view;
}

bool ViewStudio::Speak(std::string_view language) { return m_texts.Choose(language); }

void ViewStudio::Run(double seconds) { m_engine->Simulate(seconds); }

Picture ViewStudio::Shot() { return m_engine->GetDevice().ReadBack(); }
