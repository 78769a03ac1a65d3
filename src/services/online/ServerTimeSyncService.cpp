/*
 * Keeps an offset between the device's clock and the game clock and changes it only through
 * SetClientUtcTo. A routine begun by Initialize pings two hosts until one of them gives a usable
 * time. Meanwhile the handlers for frames and pauses compare the device's clock with real time
 * elapsed since m_anchor. Each change renews the anchor, so that the next comparison starts from
 * the new setting and the same jump isn't corrected twice.
 */
#include "services/online/ServerTimeSyncService.h"

#include "core/CooldownController.h"
#include "core/EventNotifierSystem.h"
#include "core/TimeProvider.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/scene/Scene.h"
#include "services/online/GameServer.h"

#include <cmath>
#include <utility>

namespace {
constexpr float kRetryIntervalSeconds = 5;
constexpr double kDriftThresholdSeconds = 5;
}    // namespace

void ServerTimeSyncService::Initialize(std::function<void(bool)> onComplete) {
    // A second call starts afresh instead of listening twice.
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused,
                           [this](bool isPaused) { HandleApplicationPaused(isPaused); });
    // The first to hear of a frame: no timer may fire, and nothing end, by a clock that somebody has set.
    // Behind another window there are frames as well.
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated, [this](float) {
        if (m_eventNotifierSystem->IsPaused() && !m_timeProvider->IsServerTimeSynced())
            SetClientUtcTo(m_pauseServerUtc, false);
        else
            CorrectDriftIfNeeded();
    });
    // Both must be set before the first frame: the drift check measures from the anchor, and a
    // pause while offline holds the clock at the stored moment.
    m_anchor = Now();
    m_pauseServerUtc = ServerUtc();
    m_subscriptions.Hold(m_scene->Run([this, onComplete] { return BootSyncAndRetry(onComplete); }).Slot());
}

Routine ServerTimeSyncService::BootSyncAndRetry(std::function<void(bool)> onComplete) {
    co_await After(m_scene->Run([this] { return SyncOnce(); }));
    // Told once, after the first attempt. A success in the loop below shows only in the
    // TimeProvider.
    onComplete(m_timeProvider->IsServerTimeSynced());
    while (!m_timeProvider->IsServerTimeSynced()) {
        co_await RealSeconds{{kRetryIntervalSeconds}};
        co_await After(m_scene->Run([this] { return SyncOnce(); }));
    }
}

Routine ServerTimeSyncService::SyncOnce() {
    static constexpr GameServer::Host kHosts[] = {GameServer::Host::First, GameServer::Host::Second};
    for (const GameServer::Host host : kHosts) {
        if (host == GameServer::Host::First && m_wasSecondHostSuccess) continue;
        const double asked = m_frameTime->RealNow();
        std::optional<bool> isKnown;
        // The handler writes to locals of this coroutine by reference, so the loop below must not
        // leave this round before the handler has run and filled isKnown.
        const auto handleReply = [&](const GameServer::Reply& reply) {
            const std::optional<DateTime> serverUtc =
                reply.isOk ? TryParseServerTime(reply.body) : std::nullopt;
            isKnown = serverUtc.has_value();
            // Half of the round trip is taken as the age of the answer: asked at 100.0 and
            // answered at 100.4, the server's time is moved on by 0.2 seconds.
            const double wayBack = (m_frameTime->RealNow() - asked) / 2;
            if (serverUtc) SetClientUtcTo(serverUtc->AddSeconds(wayBack), true);
        };
        Subscriptions waiting;
        waiting.Hold(m_gameServer->Ping(host, HttpMethod::Get, handleReply));
        while (!isKnown) co_await NextFrame();
        if (!*isKnown) continue;
        m_wasSecondHostSuccess = host == GameServer::Host::Second;
        co_return;
    }
}

std::optional<DateTime> ServerTimeSyncService::TryParseServerTime(std::string_view json) {
    const Json reply = ReadJson(json).document;
    const int64_t milliseconds = reply["timestamp"].ToInt64();
    // The years 2020 and 2100: whoever answers with another time has none.
    constexpr int64_t kEarliest = 1'577'836'800'000, kLatest = 4'102'444'800'000;
    if (reply["status"].ToInt() != 200 || milliseconds < kEarliest || milliseconds >= kLatest)
        return std::nullopt;
    // The range check comes first, so the product stays far below the limit of 64 bits.
    return DateTime::FromUnixMicroseconds(milliseconds * 1000);
}

void ServerTimeSyncService::HandleApplicationPaused(bool isPaused) {
    if (isPaused)
        m_pauseServerUtc = ServerUtc();
    else if (m_timeProvider->IsServerTimeSynced())
        CorrectDriftIfNeeded();
    else
        SetClientUtcTo(m_pauseServerUtc, false);
}

// Small differences stay until they add up; a jump of the device's clock goes into the offset.
void ServerTimeSyncService::CorrectDriftIfNeeded() {
    const Anchor now = Now();
    const DateTime expected = m_anchor.deviceUtc.AddSeconds(now.realTime - m_anchor.realTime);
    if (std::abs((now.deviceUtc - expected).TotalSeconds()) <= kDriftThresholdSeconds) return;
    // The old offset is added to the time that the device should show, so the game clock goes on
    // without a jump. If 60 real seconds have passed since an anchor at 12:00:00 and the device
    // says 13:01:00, expected is 12:01:00, and the new offset is smaller by an hour.
    SetClientUtcTo(expected + m_timeProvider->ServerTimeOffset(), false);
}

void ServerTimeSyncService::ApplyOfflineFreeze(DateTime savedTime) {
    // Noted before any return, so a first call that changes nothing counts as the first as well.
    const bool isFirst = !std::exchange(m_isCampLoaded, true);
    if (m_timeProvider->IsServerTimeSynced() || Now().deviceUtc <= savedTime) return;
    // From the second camp on the clock may only move forward. If it stands at 10:05, a camp saved
    // at 9:00 leaves it alone, and one saved at 11:00 moves it to 11:00.
    if (!isFirst && ServerUtc() >= savedTime) return;
    SetClientUtcTo(savedTime, false);
    m_cooldownController->LimitWaits();    // they were made by the device's clock
}

DateTime ServerTimeSyncService::ServerUtc() const {
    return m_timeProvider->ClientUTCTime() - m_timeProvider->TimeOffset();
}

void ServerTimeSyncService::SetClientUtcTo(DateTime targetUtc, bool markSynced) {
    m_anchor = Now();
    // Kept in step with the clock; otherwise the next frame of an offline pause would put back the
    // moment stored before.
    m_pauseServerUtc = targetUtc;
    m_timeProvider->SetServerTimeOffset(targetUtc - m_anchor.deviceUtc, markSynced);
}

ServerTimeSyncService::Anchor ServerTimeSyncService::Now() const {
    return {m_frameTime->RealNow(), DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds())};
}
