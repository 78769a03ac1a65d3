/*
 * Passes each new contact with a deposit on to that deposit.
 */
#include "engine/base/Event.h"
#include "engine/physics/Body.h"
#include "engine/scene/Component.h"
#include "films/shredder/DestructableOreDeposit.h"

// Bursts every deposit that it touches.
class ShredderSaw : public Component {
protected:
    void OnCreate() override;

private:
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderSaw);
};

FIELDS(ShredderSaw, Component)

void ShredderSaw::OnCreate() {
    // Repeated touches need no check here, since StartDestruction ignores a heap that has burst or
    // cannot.
    m_subscriptions.Listen(GetObject().Add<Body>().onEntered, [](const Body& other) {
        if (auto* deposit = other.GetObject().Get<DestructableOreDeposit>()) deposit->StartDestruction();
    });
}
