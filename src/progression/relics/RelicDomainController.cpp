/*
 * Keeps the ids of unlocked relics and of hidden ones that may be shown, and turns the unlocked
 * ones into stat modifiers. Initialize has to come first, as UnlockRelic ignores ids without a
 * definition. Unlocking, loading and the event of a loaded game state all lead to ReApplyStatMods,
 * which keeps the registered bonuses in step.
 */
#include "progression/relics/RelicDomainController.h"

#include "core/JSONUtils.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/GameState.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"

void RelicDomainController::Initialize() {
    m_relics = RelicDefinition::Factory::Create();
    m_subscriptions.Listen(m_gameState->onGameStateLoaded, [this] { ReApplyStatMods(); });
}

const RelicDefinition* RelicDomainController::GetRelic(int id) const {
    return FindBy(m_relics, id, &RelicDefinition::id);
}

bool RelicDomainController::IsUnlocked(int id) const { return Contains(m_unlockedIds, id); }

bool RelicDomainController::IsHidden(int id) const {
    const RelicDefinition* relic = GetRelic(id);
    return relic && relic->hidden;
}

bool RelicDomainController::IsVisible(int id) const {
    // An id without a definition isn't hidden, so it counts as visible.
    return !IsHidden(id) || IsUnlocked(id) || Contains(m_visibleIds, id);
}

void RelicDomainController::UnlockRelic(int id) {
    if (!GetRelic(id) || IsUnlocked(id)) return;
    m_unlockedIds.push_back(id);
    ReApplyStatMods();
}

void RelicDomainController::ForceVisible(int id) {
    if (IsHidden(id) && !Contains(m_visibleIds, id)) m_visibleIds.push_back(id);
}

void RelicDomainController::UnlockAllRelics() {
    for (const RelicDefinition& relic : m_relics) UnlockRelic(relic.id);
}

OrderedMap<ConfigStatModType, float> RelicDomainController::GetModTypeValueMap() const {
    OrderedMap<ConfigStatModType, float> values;
    for (const RelicDefinition& relic : m_relics) {
        // Add succeeds for the first relic of a type and stores its multiplier as it is. The lines
        // below run from the second one on.
        if (!IsUnlocked(relic.id) || values.Add(relic.modType, relic.multiplier)) continue;
        float& value = values[relic.modType];
        // Multipliers above 1 add their gains: 1.1 and then 1.2 give 1.3. Others multiply, so 0.9
        // and then 0.8 give 0.72, and reductions can't add up to zero or less.
        value = relic.multiplier > 1 ? relic.multiplier + value - 1 : relic.multiplier * value;
    }
    return values;
}

StatModifiers RelicDomainController::GetStatMods() const {
    StatModifiers statMods;
    for (const auto& [type, value] : GetModTypeValueMap())
        statMods.push_back(StatModifierHelper::CreateStatMod(type, value));
    return statMods;
}

void RelicDomainController::ReApplyStatMods() {
    m_statModDC->Unregister(m_statMods);
    // Where the tables aren't the main ones an empty list is registered: the relics stay unlocked
    // but bring no bonus.
    m_statMods = m_tables->IsMain() ? GetStatMods() : StatModifiers();
    m_statModDC->Register(m_statMods);
}

Json RelicDomainController::GetJSON() const {
    return Json::Object({{"visibleIds", JSONUtils::IntArrayToJSONArray(m_visibleIds)},
                         {"unlockedIds", JSONUtils::IntArrayToJSONArray(m_unlockedIds)}});
}

void RelicDomainController::PopulateJSON(const Json& saved) {
    m_visibleIds = JSONUtils::ToIntArray(saved["visibleIds"]);
    // Loaded ids aren't compared with the definitions. An unknown one stays in the list and in the
    // next save, but brings no bonus, because GetModTypeValueMap goes through m_relics.
    m_unlockedIds = JSONUtils::ToIntArray(saved["unlockedIds"]);
    ReApplyStatMods();
}
