/*
 * Writes the state of an event camp to JSON and reads it back. Saved are the end time, the reward
 * track, the upgrade levels, the piggy bank, a running spin bonus, the science packs left and the
 * seed. Loading expects Initialize to have run, since it sets levels on upgrades that already
 * exist and otherwise keeps the values found there.
 */
#include "core/DataRow.h"
#include "core/Random.h"
#include "core/SavedTime.h"
#include "data/definitions/CampaignDefinition.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/PiggyBankController.h"

#include <algorithm>

namespace {
// In the order of CustomUpgradeType, as the index is the enum value. The assert below checks only
// the number of keys, not their order.
constexpr std::string_view kLevelKeys[] = {
    "minesUpgradeLevel",  "valorRateUpgradeLevel",  "ore1VPUpgradeLevel",     "ore2VPUpgradeLevel",
    "ore3VPUpgradeLevel", "mineGroup1UpgradeLevel", "mineGroup2UpgradeLevel", "mineGroup3UpgradeLevel"};
static_assert(std::size(kLevelKeys) == EnumCount<CustomUpgradeType>());
}    // namespace

Json CustomCampaignController::GetCustomJSON() const {
    Json node =
        Json::Object({{"endTime", SaveTime(m_campaignEndTime)}, {"rewardTable", m_rewardTable->GetJSON()}});
    for (size_t type = 0; type < m_upgrades.size(); ++type)
        node[kLevelKeys[type]] = m_upgrades[type].upgradeable.Level();
    node["piggyBank"] = m_piggyBankController->GetCustomJSON();
    // The bonus is written only while it runs; a save without these keys means none.
    if (m_redRockSpinScienceBonus.IsActive()) {
        node["boosterBonusEndTime"] = SaveTime(m_redRockSpinScienceBonus.EndTime());
        node["boosterBonusCounter"] = m_redRockSpinScienceBonus.Counter();
    }
    node["sciencePackPurchasesLeft"] = m_scienceTokenPackPurchasesLeft;
    node["seed"] = m_seed;
    return node;
}

void CustomCampaignController::PopulateCustomJSON(const DataRow& saved) {
    const Json& node = saved.GetJson();
    // A camp that was saved by another clock goes on in the event that is open now.
    const DateTime end = ReadSafeUtc(node["endTime"]);
    // An end that the calendar doesn't accept is dropped, and the one set by Initialize stays.
    if (m_timedEventsController->CanEndAt(EnumName(m_campaignDefinition.campaignType), end))
        m_campaignEndTime = end;
    m_rewardTable->PopulateJSON(node["rewardTable"]);
    // Modifiers are taken out before the levels change and made anew afterwards, as in Upgrade.
    UnregisterStatMod();
    for (size_t type = 0; type < m_upgrades.size(); ++type)
        m_upgrades[type].SetLevel(saved.Int(kLevelKeys[type]));
    RegisterStatMod();
    if (saved.Has("piggyBank")) m_piggyBankController->PopulateCustomJSON(node["piggyBank"]);
    m_scienceTokenPackPurchasesLeft = saved.Int("sciencePackPurchasesLeft", m_scienceTokenPackPurchasesLeft);
    m_seed = saved.Int("seed", m_seed);
    // Everything below belongs to the bonus, so other values must be read above this line.
    if (!IsAhead(node, "boosterBonusEndTime", *m_timeProvider)) return;
    const TimeSpan left = m_timeProvider->GetRemainingTime(ReadSafeUtc(node["boosterBonusEndTime"]));
    // The time left is capped at a full bonus, so a clock that was set back can't lengthen it.
    m_redRockSpinScienceBonus.ActivateBoost(
        std::min(static_cast<float>(left.TotalSeconds()), m_redRockSpinScienceBonus.Duration()));
    m_redRockSpinScienceBonus.SetCounts(saved.Int("boosterBonusCounter"));
}
