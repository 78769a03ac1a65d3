/*
 * Keeps the game's clock on server time by setting an offset to the device's clock. Initialize
 * starts a routine that asks two hosts in turn until one gives a usable time; that answer also
 * sets an anchor, a pair of real time and device time. From then on a loop compares how far both
 * have moved since the anchor and corrects the offset. Until a sync succeeds, pauses and
 * ApplyOfflineFreeze set offsets that aren't marked as synced.
 */
#include "services/ServerTimeSyncService.h"

#include "core/EventNotifierSystem.h"
#include "core/TimeProvider.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/scene/Scene.h"
#include "services/GameServer.h"

#include <cmath>

namespace {
constexpr float kRetryIntervalSeconds = 5;
constexpr float kDriftCheckIntervalSeconds = 60;
constexpr double kDriftThresholdSeconds = 5;
}    // namespace

void ServerTimeSyncService::Initialize(std::function<void(bool)> onComplete) {
    // Lets go of what an earlier call has started, so that a second one doesn't leave two sets of
    // listeners and routines.
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused,
                           [this](bool isPaused) { HandleApplicationPaused(isPaused); });
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, [this] {
        m_subscriptions.Hold(m_scene->Run([this] { return DriftDetectionLoop(); }).Slot());
    });
    m_subscriptions.Hold(m_scene->Run([this, onComplete] { return BootSyncAndRetry(onComplete); }).Slot());
}

// Reports once, after the first attempt, whether it worked or not. Later attempts, five seconds
// apart, go on without telling the caller.
Routine ServerTimeSyncService::BootSyncAndRetry(std::function<void(bool)> onComplete) {
    co_await After(m_scene->Run([this] { return SyncOnce(); }));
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
        // Half the round trip is added to the server's time: asked at 10.0 and answered at 10.4,
        // it gains 0.2 seconds.
        const double asked = m_frameTime->RealNow();
        // Empty while no reply has come, false for a useless one, which leads to the next host,
        // and true once the time is set.
        std::optional<bool> isKnown;
        const auto handleReply = [&](const GameServer::Reply& reply) {
            const std::optional<DateTime> serverUtc =
                reply.isOk ? TryParseServerTime(reply.body) : std::nullopt;
            isKnown = serverUtc.has_value();
            if (serverUtc)
                HandleServerTime(serverUtc->AddSeconds((m_frameTime->RealNow() - asked) / 2));    // its way
        };
        // The reply handler refers to locals of this pass. Declared after them, this is destroyed
        // first and ends the wait before they are gone.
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
    constexpr int64_t kLatest = 4'102'444'800'000;    // the year 2100: such a server can't tell the time
    if (reply["status"].ToInt() != 200 || milliseconds <= 0 || milliseconds >= kLatest) return std::nullopt;
    // The limit above also keeps this product near 4.1e15 at most, far inside 64 bits.
    return DateTime::FromUnixMicroseconds(milliseconds * 1000);
}

void ServerTimeSyncService::HandleServerTime(DateTime serverUtc) {
    m_anchor = Now();
    SetClientUtcTo(serverUtc, true);
}

Routine ServerTimeSyncService::DriftDetectionLoop() {
    for (;;) {
        co_await RealSeconds{{kDriftCheckIntervalSeconds}};
        CorrectDriftIfNeeded();
    }
}

// Without a sync the clock resumes where the pause began, so time away doesn't count. TimeOffset
// is taken out because SetClientUtcTo sets the server offset alone.
void ServerTimeSyncService::HandleApplicationPaused(bool isPaused) {
    if (isPaused)
        m_pauseServerUtc = m_timeProvider->ClientUTCTime() - m_timeProvider->TimeOffset();
    else if (m_timeProvider->IsServerTimeSynced())
        CorrectDriftIfNeeded();
    else
        SetClientUtcTo(m_pauseServerUtc, false);
}

// Small differences stay until they add up; a jump of the device's clock goes into the offset.
void ServerTimeSyncService::CorrectDriftIfNeeded() {
    const Anchor now = Now();
    const double realSeconds = now.realTime - m_anchor.realTime;
    const double deviceSeconds = (now.deviceUtc - m_anchor.deviceUtc).TotalSeconds();
    if (std::abs(deviceSeconds - realSeconds) <= kDriftThresholdSeconds) return;
    // Needs the old anchor, so it comes before the anchor moves. Say the anchor is real time 100
    // and device 12:00:00 with an offset of 10 seconds. At real time 160 the device says 13:01:00:
    // 3660 seconds against 60. The server time becomes 12:00:10 plus 60 seconds, 12:01:10, and the
    // new offset is minus 59:50 minutes.
    const DateTime serverUtc = m_anchor.deviceUtc + m_timeProvider->ServerTimeOffset();
    m_anchor = now;
    SetClientUtcTo(serverUtc.AddSeconds(realSeconds), true);
}

// Time between sessions doesn't pass without a server: saved at 10:00 and started at 15:00, the
// clock goes back five hours. A device clock behind the saved time is left alone.
void ServerTimeSyncService::ApplyOfflineFreeze(DateTime savedTime) {
    if (!m_timeProvider->IsServerTimeSynced() && Now().deviceUtc > savedTime)
        SetClientUtcTo(savedTime, false);
}

void ServerTimeSyncService::SetClientUtcTo(DateTime targetUtc, bool markSynced) {
    m_timeProvider->SetServerTimeOffset(targetUtc - Now().deviceUtc, markSynced);
}

ServerTimeSyncService::Anchor ServerTimeSyncService::Now() const {
    return {m_frameTime->RealNow(), DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds())};
}
