#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Services.h"

class BuildTreeDomainController;
class BuildingsDomainController;
class ToastController;

// Says what will stand on a building site, and how the player gets it.
class SiteNote {
public:
    void Show(MapObjectID site);

private:
    bool ShowPlan(MapObjectID site);    // false if no plan builds it

    Injected<BuildTreeDomainController> m_buildTreeDC;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<ToastController> m_toastController;
};
