#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class HintController;
class MapModifierController;
class OreOrbDomainController;
struct HomeContext;

// Lets the ore orb appear on the map when there is one, and pays it out when it is tapped.
class HomeMapOrbController {
public:
    explicit HomeMapOrbController(HomeContext& context);
    void PickUpOrb();    // nothing before the shrine's skill

private:
    void HandleOrbAvailable();

    HomeContext& m_homeContext;
    Injected<HintController> m_hintController;
    Injected<MapModifierController> m_mapModController;
    Injected<OreOrbDomainController> m_oreOrbDC;
    bool m_isFirstOrb = true;    // of this visit: it simply lies there
    Subscriptions m_subscriptions;
};
