#include "core/IdleTimeService.h"

#include "core/EventNotifierSystem.h"
#include "core/TimeProvider.h"

void IdleTimeService::Initialize() {
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused,
                           [this](bool paused) { HandleApplicationPaused(paused); });
    // A pause that is under way began by the device's clock, which nobody has confirmed.
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced,
                           [this] { m_idleStartTime = m_timeProvider->ClientUTCTime(); });
    m_lastIdleDuration = TimeSpan();
    m_idleStartTime = m_timeProvider->ClientUTCTime();
}

void IdleTimeService::SetIdleStartTime(DateTime start) {
    m_idleStartTime = start;
    UpdateIdleTime();
}

DateTime IdleTimeService::AwaySince() const {
    return m_eventNotifierSystem->IsPaused() ? m_idleStartTime : m_timeProvider->ClientUTCTime();
}

void IdleTimeService::HandleApplicationPaused(bool paused) {
    if (paused) {
        m_idleStartTime = m_timeProvider->ClientUTCTime();
        return;
    }
    if (m_timeProvider->IsServerTimeSynced()) {
        UpdateIdleTime();
    } else {
        m_lastIdleDuration = TimeSpan();
        m_idleStartTime = m_timeProvider->ClientUTCTime();
    }
    OnApplicationUnpaused.Raise(m_lastIdleDuration);
}

void IdleTimeService::UpdateIdleTime() {
    m_lastIdleDuration = m_timeProvider->GetElapsedTime(m_idleStartTime);
    // The next one begins: the server may be heard for the first time while the game is paused.
    m_idleStartTime = m_timeProvider->ClientUTCTime();
    if (m_lastIdleDuration > TimeSpan::FromSeconds(1)) OnIdleValueUpdated.Raise(m_lastIdleDuration);
}
