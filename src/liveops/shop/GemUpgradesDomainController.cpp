/*
 * Holds the upgrades bought with gems and turns their levels into registered stat modifiers.
 * Initialize builds the list; after that Upgrade, PopulateJSON and a loaded game state all end in
 * ReApplyStatMods, which replaces the registered set as a whole. Callers and saves know an upgrade
 * only by its place in the list.
 */
#include "liveops/shop/GemUpgradesDomainController.h"

#include "core/JSONUtils.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/GameState.h"

#include <algorithm>

namespace {
// Shared by all of them.
const UpgradeableDefinition<float, int> kLevels({1.0f, 1.1f, 1.2f, 1.3f, 1.4f, 1.5f, 1.6f},
                                                {250, 500, 750, 1000, 1250, 1500});
}    // namespace

void GemUpgradesDomainController::Initialize() {
    using enum ConfigStatModType;
    const auto add = [this](const char* nameKey, std::initializer_list<ConfigStatModType> types) {
        std::vector<StatModProvider> bonuses;
        for (const ConfigStatModType type : types) bonuses.emplace_back(StatMod2Desc{type});
        m_upgrades.emplace_back(nameKey, UpgradeableVector<float, int>(kLevels), std::move(bonuses));
    };
    // The order of these calls is the order of the levels in the save, so a new upgrade belongs at
    // the end. Types given together share one level and one price.
    add("#SHOP_MINE_RATE", {MineRate});
    add("#SHOP_PRODUCTION_SPEED", {SmeltSpeed, CraftSpeed});
    add("#SHOP_VALOR_CAP_GEN", {ValorCap, ValorGen});
    add("#SHOP_EXP", {EXP});
    m_subscriptions.Listen(m_gameState->onGameStateLoaded, [this] { ReApplyStatMods(); });
}

void GemUpgradesDomainController::Upgrade(int index) {
    if (IsMaxLevel(index)) return;
    m_upgrades[index].upgradeable.Upgrade();
    ReApplyStatMods();
}

void GemUpgradesDomainController::ReApplyStatMods() {
    // Takes back exactly what was registered last time; otherwise old and new bonuses would add
    // up. Outside the main campaign nothing is registered in their place.
    m_statModDC->Unregister(m_registeredMods);
    m_registeredMods.clear();
    if (!m_tables->IsMain()) return;
    for (const auto& upgrade : m_upgrades) {
        const StatModifiers bonuses = upgrade.Create();
        m_registeredMods.insert(m_registeredMods.end(), bonuses.begin(), bonuses.end());
    }
    m_statModDC->Register(m_registeredMods);
}

Json GemUpgradesDomainController::GetJSON() const {
    return JSONUtils::ToJSONArray(m_upgrades,
                                  [](const auto& upgrade) { return Json(upgrade.upgradeable.Level()); });
}

void GemUpgradesDomainController::PopulateJSON(const Json& saved) {
    // Tolerates a save with fewer or more levels than there are upgrades; those without a saved
    // level keep theirs.
    const size_t count = std::min(m_upgrades.size(), saved.Size());
    for (size_t i = 0; i < count; ++i) m_upgrades[i].SetLevel(saved.At(i).ToInt());
    ReApplyStatMods();
}
