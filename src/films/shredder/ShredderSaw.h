#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// Bursts every deposit that it touches.
class ShredderSaw : public Component {
protected:
    void OnCreate() override;

private:
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderSaw);
};
