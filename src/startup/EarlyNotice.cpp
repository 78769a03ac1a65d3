#include "startup/EarlyNotice.h"

#include "core/CoreServices.h"
#include "core/GameFolders.h"
#include "core/LocalizationManager.h"
#include "engine/base/Log.h"
#include "engine/platform/MessageBox.h"
#include "startup/GameOptions.h"

void ShowEarlyNotice(const GameOptions& options, GameFolders& folders, std::string_view titleKey,
                     std::string_view textKey, const std::string& detail) {
    Services services;
    services.AddExisting<GameFolders>(folders);
    AddCoreServices(services);
    auto& texts = services.Get<LocalizationManager>();
    texts.Initialize();
    const std::string title = texts.Localize(titleKey);
    const std::string text = texts.LocalizeAndFormat(textKey, {detail});
    Log::Write(LogLevel::Error, title, text);
    if (options.display == EngineOptions::Display::Window) ShowMessageBox(title, text);
}
