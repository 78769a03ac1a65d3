#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// Tells the machine when there is ore before it.
class ShredderOreDetector : public Component {
public:
    bool OreIsNear() const { return m_counter > 0; }

protected:
    void OnCreate() override;

private:
    void Count(const Component& other, int change);

    int m_counter = 0;    // deposits in its reach
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderOreDetector);
};
