/*
 * Reads the operator's values from a settings file and passes them on a frame later. A missing
 * file counts as an empty object and is still reported, while broken JSON, or a document that is
 * no object, is logged and the callback isn't called.
 */
#include "services/RemoteConfigService.h"

#include "core/CoroutineController.h"
#include "core/GameFolders.h"
#include "engine/base/Log.h"

RemoteConfigService::RemoteConfigService(Services& services)
    : m_coroutineController(services), m_folders(services) {}

void RemoteConfigService::Fetch(std::function<void(Json values)> onFetched) {
    constexpr const char* kFile = "remoteConfig.json";
    const std::optional<std::string> file = m_folders->ReadSettingsFile(kFile);
    JsonResult values = ReadJson(file.value_or("{}"));    // no file: nothing to change
    if (!values || !values.document.IsObject()) {
        LogError(this, "{} is no list of values, so the defaults hold: {}", kFile, values.error);
        return;
    }
    m_coroutineController->DelayActionOneFrame(
        [onFetched = std::move(onFetched), document = std::move(values.document)] { onFetched(document); });
}
