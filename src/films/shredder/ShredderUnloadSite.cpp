#include "films/shredder/ShredderUnloadSite.h"

#include "engine/physics/Body.h"
#include "films/shredder/ShredderCollector.h"

FIELDS(ShredderUnloadSite, Component, required(unloadTarget))

void ShredderUnloadSite::OnCreate() {
    m_subscriptions.Listen(GetObject().Add<Body>().onEntered, [this](const Body& other) {
        if (auto* collector = other.GetObject().Get<ShredderCollector>()) collector->Unload(*unloadTarget);
    });
}
