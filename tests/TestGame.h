#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Services.h"

// The real game for a test: the real services, and a clock that only the test moves.
class TestGame {
public:
    TestGame();

    template <class T>
    T& Get() {
        return m_services.Get<T>();
    }
    Services& GetServices() { return m_services; }

    ManualTimeSource clock;

private:
    Services m_services;
};
