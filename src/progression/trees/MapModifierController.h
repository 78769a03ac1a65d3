#pragma once

#include "data/Item.h"
#include "data/definitions/MapModifier.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <vector>

class MineDomainController;
class StatModifierDomainController;

// Does and undoes what the skills of both trees bring, and knows which features are open and what stands on
// the map. Nothing of it is saved: the trees unlock their skills again.
class MapModifierController {
public:
    void ApplyMapMod(MapModifier* modifier);    // none: nothing
    void RevertMapMod(MapModifier* modifier);

    bool IsFeatureUnlocked(MapFeature feature) const;
    bool IsFeatureLocked(MapFeature feature) const { return !IsFeatureUnlocked(feature); }
    bool IsBuildingConstructed(MapObjectType type) const;
    const std::vector<MapObjectID>& Buildings() const { return m_buildings; }

    Event<MapObjectID> onBuildingConstructed;

private:
    void ApplyMineModifier(MineModifierMapMod& modifier);
    void RevertMineModifier(MineModifierMapMod& modifier);

    Injected<MineDomainController> m_mineDC;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<Item::Info> m_itemInfo;

    std::vector<MapObjectID> m_buildings;
    std::vector<MapFeature> m_unlockedMapFeatures;    // once for each skill that opens it
};
