#include "core/EventNotifierSystem.h"

FIELDS(EventNotifierSystem, Component)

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
