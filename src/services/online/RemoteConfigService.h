#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <functional>

class CoroutineController;
class FileWriter;
class GameFolders;
class Http;
class PushMessagingService;
class Settings;
class TimeSource;

// Fetches the operator's values: from the address in the settings, at most every 12 hours, or else from a
// file beside the player's settings, remoteConfig.json.
class RemoteConfigService {
public:
    using Callback = std::function<void(Json values)>;

    Json LastFetched() const;    // in an earlier run, from the address; else nothing
    // Tells the values in a later frame. If they can't be had it stays silent.
    void Fetch(Callback onFetched);

private:
    Json ReadCache() const;
    void FetchFile(Callback onFetched);
    void FetchAddress(const std::string& address, Callback onFetched);
    int64_t NowInSeconds() const;

    Injected<CoroutineController> m_coroutineController;
    Injected<FileWriter> m_fileWriter;
    Injected<GameFolders> m_folders;
    Injected<Http> m_http;
    Injected<PushMessagingService> m_pushMessagingService;
    Injected<Settings> m_settings;
    Injected<TimeSource> m_timeSource;
    Subscriptions m_subscriptions;
};
