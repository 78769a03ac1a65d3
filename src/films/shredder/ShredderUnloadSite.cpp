/*
 * Gives its object a physics body and, whenever a body whose object has a ShredderCollector enters
 * it, tells that collector to unload to unloadTarget.
 */
#include "engine/base/Event.h"
#include "engine/physics/Body.h"
#include "engine/scene/Component.h"
#include "films/shredder/ShredderCollector.h"

// Swallows the cargo of a machine that comes near.
class ShredderUnloadSite : public Component {
protected:
    void OnCreate() override;

private:
    Object* unloadTarget = nullptr;    // where the cargo flies
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderUnloadSite);
};

FIELDS(ShredderUnloadSite, Component, required(unloadTarget))

void ShredderUnloadSite::OnCreate() {
    m_subscriptions.Listen(GetObject().Add<Body>().onEntered, [this](const Body& other) {
        // Whatever enters without a collector is ignored.
        if (auto* collector = other.GetObject().Get<ShredderCollector>()) collector->Unload(*unloadTarget);
    });
}
