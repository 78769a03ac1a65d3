/*
 * Sets up an engine with the game's services but no running game, and puts one view at a time into
 * its scene. The constructor composes the services and ties the words in views to the game's
 * texts; after that Show builds a view, Run lets time pass and Shot reads the picture back. Watch
 * instead hands control to the engine's loop and shows the view again when its file or the styles
 * change. The callers check IsReady() first, as the constructor stops early without a working
 * engine.
 */
#include "workbench/ViewStudio.h"

#include "core/LocalizationManager.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Engine.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Styles.h"
#include "engine/ui/ViewLanguage.h"
#include "startup/Composition.h"

ViewStudio::ViewStudio(const std::filesystem::path& game, std::optional<IVec2> size, Display display)
    : m_folders(game, "") {
    m_engine = std::make_unique<Engine>(
        m_services,
        EngineOptions{
            .display = display, .size = size, .clock = display == Display::Window ? nullptr : &m_clock});
    if (!IsReady()) return;
    m_services.AddExisting<GameFolders>(m_folders);
    ComposeGame(m_services);    // widgets of the game ask for its services
    AddViewLanguage(m_services);
    ViewWords& words = m_services.Get<ViewWords>();
    words.showsSamples = true;
    LocalizationManager& texts = m_services.Get<LocalizationManager>();
    texts.Initialize();
    texts.SetLanguage(Language::English, false);
    // The language is asked at each call, so Speak needn't set these functions again. An unknown
    // key answers nothing, which differs from an empty text.
    words.findText = [&texts](std::string_view key) {
        std::string text;
        return texts.TryLocalize(key, texts.CurrentLanguage(), text) ? std::optional(text) : std::nullopt;
    };
    words.fillText = [&texts](std::string_view key, const Json& values) {
        std::vector<TextArgument> arguments;
        // Arguments keep the order of the values: 3 and "Iron" become the number 3.0 and the text
        // Iron.
        for (const Json& value : values.GetItems())
            arguments.push_back(value.IsNumber() ? TextArgument(value.ToDouble())
                                                 : TextArgument(value.TextView()));
        return texts.LocalizeAndFormat(key, arguments);
    };
    m_services.Get<Interface>().Initialize();
    // Where the game shows the camp.
    m_subscriptions.Listen(m_engine->onRender, [&device = m_engine->GetDevice()] {
        // The size is read at each rendering, not once at the start.
        const Color grass{0.45f, 0.51f, 0.27f, 1};
        const Vec2 size(device.Size());
        device.SetTarget(0, {0, 0, size.x, size.y});
        device.Clear(&grass, nullptr);
    });
}

// Members go in reverse order: subscriptions first, then the engine, and only then the services
// and the clock it was given.
ViewStudio::~ViewStudio() = default;

bool ViewStudio::IsReady() const { return m_engine->IsReady(); }

Object* ViewStudio::Show(const std::string& file) {
    // Kept even if building fails, so that Watch can show the file once it has been mended.
    m_file = file;
    if (m_view) m_view->Destroy();
    // Also overwrites the pointer to the destroyed view, with null on failure, so it is never
    // destroyed twice.
    m_view = m_services.Get<NodeFiles>().Build(m_services.Get<Scene>(), file);
    if (m_view) m_view->SetActive(true);
    return m_view;
}

bool ViewStudio::Speak(std::string_view language) {
    // An unknown name and a language that can't be set both end in the error below.
    const std::optional<Language> wanted = EnumFromNameIgnoringCase<Language>(language);
    if (wanted && m_services.Get<LocalizationManager>().SetLanguage(*wanted, false)) return true;
    LogError(this, "There are no texts in {}", language);
    return false;
}

void ViewStudio::Run(double seconds) { m_engine->Simulate(seconds); }

Picture ViewStudio::Shot() { return m_engine->GetDevice().ReadBack(); }

int ViewStudio::Watch() {
    NodeFiles& files = m_services.Get<NodeFiles>();
    m_subscriptions.Listen(files.onChanged, [this](const std::string& file) {
        if (file == m_file) Show(file);
    });
    double next = 0;
    m_subscriptions.Listen(m_engine->onUpdate, [this, &files, &next] {
        const double now = m_services.Get<FrameTime>().RealNow();
        if (now < next) return;
        // Looks at the files at most twice a second: after a look at 10.0, an update at 10.3
        // returns and one at 10.5 looks again.
        next = now + 0.5;
        Styles& styles = m_services.Get<Styles>();
        // The revision tells whether the look has changed any style; only then is the view built
        // anew.
        const uint32_t before = styles.Revision();
        styles.LookForChanges();
        if (styles.Revision() != before) Show(m_file);
        files.LookForChanges();
    });
    m_engine->SetTargetFps(60);
    return m_engine->Run();
}
