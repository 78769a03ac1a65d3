/*
 * Unloads a shredder's collector into unloadTarget as soon as it enters the site's body.
 */
#include "screens/ads/shredder/ShredderUnloadSite.h"

#include "engine/physics/Body.h"
#include "screens/ads/shredder/ShredderCollector.h"

FIELDS(ShredderUnloadSite, Component, required(unloadTarget))

void ShredderUnloadSite::OnCreate() {
    // Other bodies without a ShredderCollector are ignored.
    m_subscriptions.Listen(GetObject().Add<Body>().onEntered, [this](const Body& other) {
        if (auto* collector = other.GetObject().Get<ShredderCollector>()) collector->Unload(*unloadTarget);
    });
}
