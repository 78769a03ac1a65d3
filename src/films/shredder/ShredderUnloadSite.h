#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// Swallows the cargo of a machine that comes near.
class ShredderUnloadSite : public Component {
protected:
    void OnCreate() override;

private:
    Object* unloadTarget = nullptr;    // where the cargo flies
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderUnloadSite);
};
