#include "core/EventNotifierSystem.h"

#include "core/TimeProvider.h"
#include "engine/base/Clock.h"
#include "engine/platform/Engine.h"
#include "engine/platform/FramePacer.h"

#include <utility>

FIELDS(EventNotifierSystem, Component)

void EventNotifierSystem::OnCreate() {
    m_lastAwake = DeviceTime();
    m_subscriptions.Listen(m_engine->onPaused, [this](bool paused) { HandlePaused(paused); });
    m_subscriptions.Listen(m_engine->onFocused, [this](bool focused) { HandleFocus(focused); });
    m_subscriptions.Listen(m_engine->onQuit, [this] { HandleQuit(); });
}

void EventNotifierSystem::Update() {
    MakeUpForStandstill();
    m_lastAwake = DeviceTime();
    onUpdated.Raise(DeltaTime());
}

DateTime EventNotifierSystem::DeviceTime() const {
    return m_timeProvider->ClientUTCTime() - m_timeProvider->TotalOffset();
}

// The machine slept, or the program was stopped: a pause that nobody could tell of when it began. It is told
// now, and meanwhile the clock shows the moment when it began, so that it is saved and paid like any other.
void EventNotifierSystem::MakeUpForStandstill() {
    if (std::exchange(m_madeUp, m_frameTime->Count()) == m_frameTime->Count()) return;
    if (m_paused || m_frameTime->RealDelta() <= FramePacer::kLongestFrame) return;
    const TimeSpan offset = m_timeProvider->ServerTimeOffset();
    m_timeProvider->SetServerTimeOffset(offset - (DeviceTime() - m_lastAwake), false);
    SetPausedState(true);
    m_timeProvider->SetServerTimeOffset(offset, false);
    SetPausedState(false);
}

void EventNotifierSystem::HandlePaused(bool paused) {
    MakeUpForStandstill();
    m_isAway = paused;
    if (!m_isFilmPlaying) SetPausedState(paused);
}

void EventNotifierSystem::HandleFilm(bool isPlaying) {
    MakeUpForStandstill();
    m_isFilmPlaying = isPlaying;
    SetPausedState(isPlaying);
    if (m_isAway) SetPausedState(true);
}

void EventNotifierSystem::HandleQuit() {
    SetPausedState(true);
    onApplicationQuited.Raise();
}

void EventNotifierSystem::SetPausedState(bool paused) {
    if (m_paused == paused) return;
    m_paused = paused;
    m_lastAwake = DeviceTime();
    onApplicationPaused.Raise(paused);
    onApplicationPausedLate.Raise(paused);
}
