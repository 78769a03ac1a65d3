#pragma once

struct HomeContext;

// Clears the home screen for a moment in which the map alone counts: its buttons go, panels close, and
// ordinary taps do nothing.
class SceneInteractionSuspender {
public:
    explicit SceneInteractionSuspender(HomeContext& context) : m_homeContext(context) {}
    void Suspend();
    void Resume();

private:
    HomeContext& m_homeContext;
};
