#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>

class CooldownController;

// A time that a screen shows: "Free in 2m". Tells when it has run out, so that the screen shows what follows.
class ShownTime {
public:
    // In place of the time before. One that has run out already is told in the next frame.
    void EndsAt(DateTime end, std::function<void()> onOver);

private:
    Injected<CooldownController> m_cooldownController;
    Subscriptions m_countdown;
};
