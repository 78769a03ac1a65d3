/*
 * Shows the orb on the map when the domain controller reports one, and on a pick-up has the
 * contents paid out before the map is told.
 */
#include "screens/home/HomeMapOrbController.h"

#include "economy/mines/OreOrbDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeContext.h"
#include "screens/home/hint/Hint.h"

HomeMapOrbController::HomeMapOrbController(HomeContext& context) : m_homeContext(context) {
    m_subscriptions.Listen(m_oreOrbDC->onOrbAvailable, [this] { HandleOrbAvailable(); });
    // An orb that was available before the listener existed raises no event here, so its state is
    // asked for once.
    if (m_oreOrbDC->OrbAvailable()) m_homeContext.Map->SetOrbVisible(true, true);
}

void HomeMapOrbController::HandleOrbAvailable() {
    m_homeContext.Map->SetOrbVisible(true, std::exchange(m_isFirstOrb, false));
}

void HomeMapOrbController::PickUpOrb() {
    // While the feature is locked, the orb stays unclaimed and only a hint is shown at it.
    if (m_mapModController->IsFeatureLocked(MapFeature::Shrine)) {
        if (const MapObjectComponent* orb = m_homeContext.Map->GetMapObject({MapObjectType::OreOrb}))
            m_hintController->Show(orb->GetObject(), "#UI_HINT_BONFIRE", {}, "tex.ui.lock");
        return;
    }
    m_oreOrbDC->GetOrbResources();
    m_homeContext.Map->PickUpOrb();
}
