/*
 * Puts the reason for a failed start into the player's language, logs it and, if the game was to
 * have a window, shows it. One service container serves the texts; the window gets a second one
 * with an engine of its own, which runs until the button is pressed. If that window can't be
 * built, a message box takes over.
 */
#include "startup/EarlyNotice.h"

#include "core/GameFolders.h"
#include "core/LocalizationManager.h"
#include "core/ReadablePath.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Engine.h"
#include "engine/platform/MessageBox.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ViewLanguage.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "startup/Composition.h"
#include "startup/GameOptions.h"
#include "startup/WindowIcon.h"

class EarlyNoticeView : public Component {
public:
    void SetData(std::string_view title, std::string_view text, std::function<void()> onOk) {
        m_titleLabel->SetText(title);
        m_messageLabel->SetText(text);
        m_okButton->ResetListener(std::move(onOk));
    }

private:
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_messageLabel = nullptr;
    BaseButton* m_okButton = nullptr;

    HAS_FIELDS(EarlyNoticeView);
};
FIELDS(EarlyNoticeView, Component, required(m_titleLabel), required(m_messageLabel), required(m_okButton))

namespace {
constexpr IVec2 kSize(540, 440);

// False if there is nothing to draw with, or the notice itself is damaged.
bool ShowWindow(GameFolders& folders, const std::string& title, const std::string& text) {
    Services services;
    // Declared after the services it refers to, so it is destroyed before them.
    Engine engine(services, {.title = title, .size = kSize});
    if (!engine.IsReady()) return false;
    services.AddExisting<GameFolders>(folders);
    ShowWindowIcon(services);
    ComposeGame(services);    // the widgets ask for its services
    services.Get<LocalizationManager>().Initialize();
    AddViewLanguage(services);
    services.Get<Interface>().Initialize();
    Object* notice = services.Get<NodeFiles>().Build(services.Get<Scene>(), "ui/earlyNoticeView.view");
    // Checked before the view is used, since SetData follows its label and button pointers without
    // a test.
    if (!notice || !NodeFiles::IsComplete(*notice)) return false;
    notice->Get<EarlyNoticeView>()->SetData(title, text, [&engine] { engine.Quit(); });
    notice->SetActive(true);
    // Blocks until the engine quits, as the button makes it do. The lambda's reference to the
    // engine stays valid all that time.
    engine.Run();
    return true;
}
}    // namespace

void ShowEarlyNotice(const GameOptions& options, GameFolders& folders, const StartFailure& failure) {
    Services services;
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);
    auto& texts = services.Get<LocalizationManager>();
    texts.Initialize();
    const std::string title = texts.Localize(failure.titleKey);
    const std::string text = texts.LocalizeAndFormat(failure.textKey, {ReadablePath(failure.detail)});
    // The log gets the detail as it is, the player what ReadablePath makes of it.
    Log::Write(LogLevel::Error, title, texts.LocalizeAndFormat(failure.textKey, {failure.detail}));
    if (options.display != EngineOptions::Display::Window) return;
    if (!ShowWindow(folders, title, text)) ShowMessageBox(title, text);
}
