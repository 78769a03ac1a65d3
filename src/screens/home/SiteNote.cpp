/*
 * Picks at most one toast for a building site. A plan that builds the site settles what is said;
 * only without one does the building's own definition count, with the shop text for a type that is
 * still locked.
 */
#include "screens/home/SiteNote.h"

#include "data/definitions/MapModifier.h"
#include "economy/camp/BuildingsDomainController.h"
#include "presentation/ToastController.h"
#include "progression/trees/BuildTreeDomainController.h"

// What the player has already is about to rise before their eyes: nothing is to be said.
void SiteNote::Show(MapObjectID site) {
    if (ShowPlan(site)) return;
    const BuildingDefinition* building = m_buildingsDC->GetDefinition(site);
    if (building && !m_buildingsDC->IsUnlocked(site.type))
        m_toastController->ShowMessage("#SITE_SHOP", {building->nameKey});
}

bool SiteNote::ShowPlan(MapObjectID site) {
    for (const SkillNode* node : m_buildTreeDC->Skills()) {
        const Skill* plan = node->AsSkill();
        // A node without a skill and a mod of another kind both end up as null here and are
        // skipped.
        const auto* builds = plan ? dynamic_cast<const BuildMapObjectMapMod*>(plan->MapMod()) : nullptr;
        if (!builds || builds->mapObjectId != site) continue;
        // True although nothing was said, or Show would go on to the shop text.
        if (m_buildTreeDC->IsSkillUnlocked(node->positionId)) return true;
        if (m_buildTreeDC->GetState(*node) == SkillState::AreaRestricted)
            m_toastController->ShowMessage("#SITE_CHAPTER", {plan->nameKey, plan->unlockedByArea});
        else
            m_toastController->ShowMessage("#SITE_PLAN", {plan->nameKey});
        // The first plan that fits decides; later ones aren't looked at.
        return true;
    }
    return false;
}
