/*
 * Carries out the effect of a skill and takes it back, choosing the branch by the modifier's
 * actual type. Features and buildings are kept in lists here, while stat bonuses and mine changes
 * are passed on to their controllers. Each branch of ApplyMapMod has its counterpart in
 * RevertMapMod, and a new kind of modifier needs both. Changes to a mine also leave their target
 * and stat modifier in the modifier object, where reverting finds them.
 */
#include "progression/trees/MapModifierController.h"

#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"

#include <algorithm>

namespace {
template <class T>
void RemoveOne(std::vector<T>& list, const T& value) {
    // Takes out the first match only. If two skills opened a feature, it is listed twice and stays
    // open until both are reverted.
    const auto found = std::find(list.begin(), list.end(), value);
    if (found != list.end()) list.erase(found);
}
}    // namespace

void MapModifierController::ApplyMapMod(MapModifier* modifier) {
    // A cast of null gives null, so no modifier means no branch is taken.
    if (const auto* feature = dynamic_cast<UnlockFeatureMapMod*>(modifier)) {
        m_unlockedMapFeatures.push_back(feature->feature);
    } else if (const auto* bonus = dynamic_cast<StatModifierMapMod*>(modifier)) {
        m_statModifierDC->Register(bonus->statModifier);
    } else if (const auto* fog = dynamic_cast<FogOfWarMapMod*>(modifier)) {
        m_mineDC->UnlockMineSet(fog->level);
    } else if (const auto* build = dynamic_cast<BuildMapObjectMapMod*>(modifier)) {
        m_buildings.push_back(build->mapObjectId);
        // Raised after the building is listed, so a listener already finds it in Buildings().
        // Reverting raises nothing.
        onBuildingConstructed.Raise(build->mapObjectId);
    } else if (auto* mine = dynamic_cast<MineModifierMapMod*>(modifier)) {
        ApplyMineModifier(*mine);
    }
}

void MapModifierController::RevertMapMod(MapModifier* modifier) {
    if (const auto* feature = dynamic_cast<UnlockFeatureMapMod*>(modifier)) {
        RemoveOne(m_unlockedMapFeatures, feature->feature);
    } else if (const auto* bonus = dynamic_cast<StatModifierMapMod*>(modifier)) {
        m_statModifierDC->Unregister(bonus->statModifier);
    } else if (const auto* fog = dynamic_cast<FogOfWarMapMod*>(modifier)) {
        m_mineDC->LockMineSet(fog->level);
    } else if (const auto* build = dynamic_cast<BuildMapObjectMapMod*>(modifier)) {
        RemoveOne(m_buildings, build->mapObjectId);
    } else if (auto* mine = dynamic_cast<MineModifierMapMod*>(modifier)) {
        RevertMineModifier(*mine);
    }
}

void MapModifierController::ApplyMineModifier(MineModifierMapMod& modifier) {
    using Type = MineModifierMapMod::Type;
    if (!modifier.IsReady()) return;
    // Records which target the effect was applied to, apart from the one currently picked.
    modifier.appliedTarget = modifier.target;
    const auto [mineId, context] = modifier.target;
    if (modifier.effectType == Type::BoostMine) {
        // Made here from the target and kept in the modifier, because RevertMineModifier has to
        // unregister this same object.
        modifier.statModifier = StatModifierHelper::ConcreteMineConcreteStat(modifier.floatData, mineId,
                                                                             ModifiableStat::MineMiningRate);
        m_statModifierDC->Register(modifier.statModifier);
        return;
    }
    Mine* mine = m_mineDC->GetMine(mineId);
    if (!mine) return;
    if (modifier.effectType == Type::RemoveItem) {
        mine->RemoveMinableItem(context);
        return;
    }
    const std::vector<ItemType> ores = m_itemInfo->GetOreTypes();
    const auto place = std::find(ores.begin(), ores.end(), context);
    // Moves the ore intData places along the list. With four ores and the context at index 1, end
    // minus place is 3: a step of 2 leads to index 3, a step of 3 would leave the list and changes
    // nothing. An ore that isn't in the list is left alone too.
    if (ores.end() - place > modifier.intData && place != ores.end())
        mine->ReplaceMinableItem(context, *(place + modifier.intData));
}

void MapModifierController::RevertMineModifier(MineModifierMapMod& modifier) {
    // Comes before the test, so that what follows works with the target as it stands once the pick
    // is dropped.
    modifier.ForgetPick();
    if (!modifier.IsReady()) return;
    if (modifier.effectType == MineModifierMapMod::Type::BoostMine)
        m_statModifierDC->Unregister(modifier.statModifier);
    else if (Mine* mine = m_mineDC->GetMine(modifier.target.mineId))
        mine->UndoMineModification();
    // Dropped only now, since Unregister above still needs it.
    modifier.statModifier = nullptr;
    modifier.target = modifier.appliedTarget = {};    // the player picks again
}

bool MapModifierController::IsFeatureUnlocked(MapFeature feature) const {
    return Contains(m_unlockedMapFeatures, feature);
}

bool MapModifierController::IsBuildingConstructed(MapObjectType type) const {
    // Compares the type alone, so one building of that type is enough, whichever it is.
    return std::any_of(m_buildings.begin(), m_buildings.end(),
                       [type](MapObjectID building) { return building.type == type; });
}
