#include "core/EventNotifierSystem.h"

#include "engine/platform/Engine.h"

FIELDS(EventNotifierSystem, Component)

void EventNotifierSystem::OnCreate() {
    m_subscriptions.Listen(m_engine->onPaused, [this](bool paused) { HandlePaused(paused); });
    m_subscriptions.Listen(m_engine->onFocused, [this](bool focused) { HandleFocus(focused); });
    m_subscriptions.Listen(m_engine->onQuit, [this] { HandleQuit(); });
}

void EventNotifierSystem::HandleQuit() {
    SetPausedState(true);
    onApplicationQuited.Raise();
}

void EventNotifierSystem::SetPausedState(bool paused) {
    if (m_paused == paused) return;
    m_paused = paused;
    onApplicationPaused.Raise(paused);
    onApplicationPausedLate.Raise(paused);
}
