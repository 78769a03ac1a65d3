/*
 * Gets the operator's values from one of two sources and hands them to a callback. With an address
 * in the settings, a recent cache for that address answers without the network; otherwise a
 * request is sent, and a good answer is stored with its address and time before it is told.
 * Without an address a local file is read each time and the cache plays no part. Failures are
 * logged and the callback isn't called.
 */
#include "services/online/RemoteConfigService.h"

#include "core/CoroutineController.h"
#include "core/GameFolders.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/FileWriter.h"
#include "engine/platform/Http.h"
#include "services/Settings.h"
#include "services/online/PushMessagingService.h"

namespace {
constexpr const char* kFile = "remoteConfig.json";
constexpr const char* kCache = "remoteConfigCache.json";
constexpr int64_t kFetchIntervalSeconds = 12 * 3600;
// As long as RemoteConfig holds up the start, though its wait runs on a timer of its own.
constexpr double kFetchTimeoutSeconds = 3;
constexpr size_t kMostBytes = 64 * 1024;    // the start waits while they are read, and again from the cache
}    // namespace

int64_t RemoteConfigService::NowInSeconds() const { return m_timeSource->UtcMicroseconds() / 1'000'000; }

Json RemoteConfigService::ReadCache() const {
    // Beyond 2 * 65'536 = 131'072 bytes the cache is not parsed and counts as empty.
    const std::string text = m_folders->ReadUserFile(kCache).value_or("");
    // The address and the time stand here as well.
    return text.size() <= 2 * kMostBytes ? ReadJson(text).document : Json();
}

// Age isn't looked at here: even values older than 12 hours serve until a fetch brings others.
Json RemoteConfigService::LastFetched() const {
    if ((*m_settings)["remoteConfig"].TextView().empty()) return {};
    return ReadCache()["values"];
}

void RemoteConfigService::Fetch(Callback onFetched) {
    m_pushMessagingService->SubscribePushMessaging();
    const std::string address = (*m_settings)["remoteConfig"].ToText();
    address.empty() ? FetchFile(std::move(onFetched)) : FetchAddress(address, std::move(onFetched));
}

void RemoteConfigService::FetchFile(Callback onFetched) {
    // No file: nothing to change.
    JsonResult values = ReadJson(m_folders->ReadSettingsFile(kFile).value_or("{}"));
    // A missing file was read as "{}" and does answer, with no values. Only broken JSON or
    // something other than an object ends here.
    if (!values || !values.document.IsObject())
        return LogError(this, "{} is no list of values, so the defaults hold: {}", kFile, values.error);
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame(
        [onFetched = std::move(onFetched), document = std::move(values.document)] { onFetched(document); }));
}

void RemoteConfigService::FetchAddress(const std::string& address, Callback onFetched) {
    const Json cache = ReadCache();
    const int64_t age = NowInSeconds() - cache["fetched"].ToInt64();
    // Fetched at second 1000, the cache serves up to second 44'199 (age 43'199) and is too old at
    // 44'200. A negative age means that the clock was set back; the values are then fetched anew,
    // or they could stay in use far too long.
    if (cache["address"].TextView() == address && age >= 0 && age < kFetchIntervalSeconds) {
        m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame(
            [onFetched = std::move(onFetched), values = cache["values"]] { onFetched(values); }));
        return;
    }
    HttpRequest request;
    request.address = address;
    request.timeoutSeconds = kFetchTimeoutSeconds;
    request.maxBytes = kMostBytes;
    m_subscriptions.Hold(m_http->Send(
        std::move(request), [this, address, onFetched = std::move(onFetched)](const HttpAnswer& answer) {
            // A failed request is parsed as empty text, so it ends in the same branch as an answer
            // that is no object. The cache is left alone there, and LastFetched can still offer
            // the older values.
            const Json values = ReadJson(answer.IsOk() ? answer.body : "").document;
            if (!values.IsObject())
                return LogError(this, "Remote Config: FetchComplete was unsuccessful\nLastFetchStatus: {} {}",
                                answer.status, answer.error);
            const Json fetched =
                Json::Object({{"address", address}, {"fetched", NowInSeconds()}, {"values", values}});
            m_fileWriter->Write(m_folders->User() / kCache, WriteJson(fetched));
            onFetched(values);
        }));
}
