#include "films/shredder/ShredderSaw.h"

#include "engine/physics/Body.h"
#include "films/shredder/DestructableOreDeposit.h"

FIELDS(ShredderSaw, Component)

void ShredderSaw::OnCreate() {
    m_subscriptions.Listen(GetObject().Add<Body>().onEntered, [](const Body& other) {
        if (auto* deposit = other.GetObject().Get<DestructableOreDeposit>()) deposit->StartDestruction();
    });
}
