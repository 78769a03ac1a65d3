/*
 * Writes the state of a custom campaign to JSON and reads it back. The JSON last loaded is kept in
 * m_saved and serves as the base of the next save, so keys unknown to this code survive the round
 * trip.
 */
#include "core/Random.h"
#include "core/SavedTime.h"
#include "data/DataRow.h"
#include "liveops/CustomCampaignController.h"

namespace {
// Indexed by CustomUpgradeType, so the order must match the enum; the assertion checks only the
// count.
constexpr std::string_view kLevelKeys[] = {
    "minesUpgradeLevel",  "valorRateUpgradeLevel",  "ore1VPUpgradeLevel",     "ore2VPUpgradeLevel",
    "ore3VPUpgradeLevel", "mineGroup1UpgradeLevel", "mineGroup2UpgradeLevel", "mineGroup3UpgradeLevel"};
static_assert(std::size(kLevelKeys) == EnumCount<CustomUpgradeType>());
}    // namespace

Json CustomCampaignController::GetCustomJSON() const {
    Json node = m_saved;
    node["endTime"] = SaveTime(m_campaignEndTime);
    node["rewardTable"] = m_rewardTable->GetJSON();
    for (size_t type = 0; type < m_upgrades.size(); ++type)
        node[kLevelKeys[type]] = m_upgrades[type].upgradeable.Level();
    node["seed"] = m_seed;
    // The copy may still carry a bonus from the last load. Without the removal, one that has since
    // ended would be saved again.
    node.Remove("boosterBonusEndTime");
    node.Remove("boosterBonusCounter");
    if (m_redRockSpinScienceBonus.IsActive()) {
        node["boosterBonusEndTime"] = SaveTime(m_redRockSpinScienceBonus.EndTime());
        node["boosterBonusCounter"] = m_redRockSpinScienceBonus.Counter();
    }
    return node;
}

void CustomCampaignController::PopulateCustomJSON(const DataRow& saved) {
    m_saved = saved.GetJson();
    m_campaignEndTime = ReadSafeUtc(m_saved["endTime"]);
    m_rewardTable->PopulateJSON(m_saved["rewardTable"]);
    // The levels change while the stat modifier is unregistered, and it is registered again once
    // all are set.
    UnregisterStatMod();
    for (size_t type = 0; type < m_upgrades.size(); ++type)
        m_upgrades[type].SetLevel(saved.Int(kLevelKeys[type]));
    RegisterStatMod();
    if (saved.Has("seed")) m_seed = saved.Int("seed");
    ParseCooldownEndTimeInvokeIfNotExpired(
        m_saved, "boosterBonusEndTime", *m_timeProvider, [&](float seconds) {
            m_redRockSpinScienceBonus.ActivateBoost(seconds);
            // Set after the boost is activated, so that the saved counter has the last word.
            m_redRockSpinScienceBonus.SetCounts(saved.Int("boosterBonusCounter"));
        });
}
