/*
 * Runs one season: hands out tasks day by day, turns finished stages into season tokens and
 * points, and pays the tiers that the points have reached. DailySeasonUpdate fills the task list,
 * ClaimReward raises points and wallet together, and the tier claims compare the points with the
 * reward table. A relic the player already owns is paid as lore instead, and Worth and Pay keep a
 * record of that so a claimed tier goes on showing what it really gave. Saved state is loaded into
 * a fresh season, before the daily update adds the days missed.
 */
#include "liveops/season/Season.h"

#include "core/JSONUtils.h"
#include "core/Random.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/MainCampWallet.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "liveops/tasks/TaskFactory.h"
#include "progression/relics/RelicDomainController.h"

#include <algorithm>

namespace {
RewardPtr Lore() { return Reward::Factory::Create(CurrencyType::SkillToken, BigAmount(10)); }

// Needs at least two relic ids in the definition. The three lore entries share one reward object.
std::vector<BattlePassRewardTableEntry> CreateRewardTable(const SeasonDefinition& season) {
    const RewardPtr lore = Lore();
    return {
        {200, nullptr, lore},
        {400, lore, nullptr},
        {600, Reward::Factory::CreateRelic(season.relicIds[0]), nullptr},
        {800, nullptr, lore},
        {1200, nullptr, Reward::Factory::CreateRelic(season.relicIds[1])},
    };
}
}    // namespace

// The definition is kept by reference, so it must outlive the season.
Season::Season(const SeasonDefinition& definition)
    : m_seasonDef(definition), m_rewardTable(CreateRewardTable(definition)) {}

TimeSpan Season::TimeLeft() const { return m_timeProvider->GetRemainingTime(EndDate()); }

TimeSpan Season::NextTasksIn() const {
    const DateTime now = m_timeProvider->ClientUTCTime();
    // Counts to the next midnight UTC: at 21:30 it gives 2:30, and at midnight sharp a whole day.
    // DailySeasonUpdate counts days from StartDate, so the two agree for a season that starts at
    // midnight.
    return now.Date().AddDays(1) - now;
}

Task* Season::GetTask(int id) const { return FindBy(m_taskList, id, &Task::Id); }

bool Season::NewTasksTomorrow() const {
    // True until every defined task has been handed out, as no task is given twice.
    return m_taskList.size() != m_gameDataDC->GetSeasonTasksDefs().size();
}

// Day 0 gives all tasks of its phase, days 1 to 5 two random ones each, and later days one each.
// The choice is random, so handed out tasks must be saved and can't be worked out again.
std::vector<const TaskDefinition*> Season::GetTasksOfDay(int day) const {
    constexpr int kLastDayOfFirstPhase = 5;
    const SPTaskPhase phase = day == 0                      ? SPTaskPhase::Zero
                              : day <= kLastDayOfFirstPhase ? SPTaskPhase::Frst
                                                            : SPTaskPhase::Scnd;
    std::vector<const TaskDefinition*> candidates;
    for (const SPTaskDefinition& definition : m_gameDataDC->GetSeasonTasksDefs())
        if (definition.phase == phase && !HasTask(definition.id)) candidates.push_back(&definition);
    if (phase == SPTaskPhase::Zero) return candidates;
    return m_random->TakeRandom(candidates, phase == SPTaskPhase::Frst ? 2 : 1);
}

Task* Season::AddTask(const TaskDefinition& definition) {
    std::unique_ptr<Task> task = m_taskFactory->Create(definition.type);
    if (!task) return nullptr;
    Task& added = *m_taskList.emplace_back(std::move(task));
    // The callback holds this season's address, so the season must not be moved once it has tasks.
    added.Initialize(definition, [this](Task&) { onTaskStateChanged.Raise(); });
    return &added;
}

bool Season::DailySeasonUpdate() {
    const int today = m_timeProvider->GetElapsedTime(StartDate()).Days();
    const size_t before = m_taskList.size();
    // Catches up one day at a time: a player who first comes on day 3 gets days 0, 1, 2 and 3.
    // Each day's tasks are added before the next day is drawn, which keeps them out of its
    // candidates. If the clock goes back, nothing happens.
    while (m_lastUpdate < today)
        for (const TaskDefinition* definition : GetTasksOfDay(++m_lastUpdate)) AddTask(*definition);
    return m_taskList.size() > before;
}

std::optional<Currency> Season::ClaimReward(Task* task) {
    // Comparing the pointer, not just the id, turns away a task that belongs to another season.
    if (!task || GetTask(task->Id()) != task || !task->Completed() || task->AllStagesCompleted())
        return std::nullopt;
    // Has to be read before the task advances, as afterwards the task stands at its next stage.
    const RewardPtr reward = task->GetReward();
    const auto* tokens = dynamic_cast<const CurrencyReward*>(reward.get());
    if (!tokens || tokens->type != CurrencyType::SeasonPassToken) return std::nullopt;
    const Currency paid{tokens->type, tokens->quantity * (PassPurchased() ? 2 : 1)};
    // Whoever hears of the payment finds the stage claimed.
    task->AdvanceNextStageOrComplete();
    if (task->AllStagesCompleted()) task->Shutdown();
    m_victoryPoints += paid.quantity;
    m_mainCampWallet->Add(paid);
    onTaskStateChanged.Raise();
    return paid;
}

bool Season::ClaimFreeReward(int tier) {
    if (tier > m_rewardTable.GetCurrentTier(m_victoryPoints) || !m_rewardTable.FreeRewardExist(tier) ||
        m_rewardTable.IsFreeRewardClaimed(tier))
        return false;
    // Must come before the tier is marked. Once it is, Worth looks in m_relicsPaidInLore instead
    // of asking for the relic, and an owned relic not yet listed there would be paid as a relic
    // instead of lore.
    const RewardPtr reward = FreeReward(tier);
    m_rewardTable.SetFreeRewardClaimed(tier);
    Pay(*m_rewardTable.GetFreeReward(tier), *reward);
    return true;
}

bool Season::ClaimPassReward(int tier) {
    if (tier > m_rewardTable.GetCurrentTier(m_victoryPoints) || !m_rewardTable.PassRewardExist(tier) ||
        m_rewardTable.IsPassRewardClaimed(tier) || !PassPurchased())
        return false;
    const RewardPtr reward = PassReward(tier);
    m_rewardTable.SetPassRewardClaimed(tier);
    Pay(*m_rewardTable.GetPassReward(tier), *reward);
    return true;
}

RewardPtr Season::FreeReward(int tier) const {
    return Worth(m_rewardTable.GetFreeReward(tier), m_rewardTable.IsFreeRewardClaimed(tier));
}
RewardPtr Season::PassReward(int tier) const {
    return Worth(m_rewardTable.GetPassReward(tier), m_rewardTable.IsPassRewardClaimed(tier));
}

// A relic that stands on the shelf because this season has put it there is still the relic.
RewardPtr Season::Worth(const RewardPtr& promised, bool isClaimed) const {
    const auto* relic = dynamic_cast<const RelicReward*>(promised.get());
    if (!relic) return promised;
    // After a claim the relic is unlocked in either case, so only the list can tell whether lore
    // was paid.
    const bool isLore =
        isClaimed ? Contains(m_relicsPaidInLore, relic->relicId) : m_relicDC->IsUnlocked(relic->relicId);
    return isLore ? Lore() : promised;
}

void Season::Pay(const Reward& promised, const Reward& reward) {
    const auto* relic = dynamic_cast<const RelicReward*>(&promised);
    // Worth hands back the promised object itself when nothing is replaced, so the same address
    // means that the relic is really due. A different one means lore, which is noted for later and
    // paid as currency below.
    if (relic && &promised == &reward) return m_relicDC->UnlockRelic(relic->relicId);
    if (relic) m_relicsPaidInLore.push_back(relic->relicId);
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        m_mainCampWallet->Add({currency->type, currency->quantity});
}

void Season::AutoClaimAllReward() {
    // Tasks go first because their tokens add points that may open further tiers. Listeners to
    // onTaskStateChanged must not add tasks during this loop, as that would invalidate its
    // iterators.
    for (const std::unique_ptr<Task>& task : m_taskList)
        while (ClaimReward(task.get())) {
        }    // the count may have passed several stages
    for (int tier = 0; tier < m_rewardTable.GetTotalTierCount(); ++tier) {
        ClaimFreeReward(tier);
        ClaimPassReward(tier);
    }
}

bool Season::AnyRewardAvailable() const {
    return std::any_of(m_taskList.begin(), m_taskList.end(),
                       [](const auto& task) { return task->Completed() && !task->AllStagesCompleted(); }) ||
           m_rewardTable.IsRewardAvailable(m_victoryPoints);
}

Currency Season::PurchasePass() {
    if (PassPurchased()) return {CurrencyType::SeasonPassToken, 0};
    m_rewardTable.SetPassPurchased();
    // With 500 points this pays 500 tokens and leaves 1000 points. As later stages pay double, the
    // total is the same as if the pass had been owned from the start.
    const Currency paid{CurrencyType::SeasonPassToken, m_victoryPoints};
    m_victoryPoints += paid.quantity;
    m_mainCampWallet->Add(paid);
    return paid;
}

Json Season::GetJSON() const {
    Json tasks = Json::Array();
    for (const std::unique_ptr<Task>& task : m_taskList) tasks.Add(task->GetJSONData());
    return Json::Object({{"defId", Id()},
                         {"tasks", std::move(tasks)},
                         {"lastUpdateDay", m_lastUpdate},
                         {"rewardTable", m_rewardTable.GetJSON()},
                         {"relicsPaidInLore", JSONUtils::IntArrayToJSONArray(m_relicsPaidInLore)},
                         {"victoryPoints", m_victoryPoints.ToText()},
                         {"sttPurchasesCount", m_skillTreeTokensPurchasesCounter}});
}

// The saved defId isn't read here, so the caller has to create the season from the matching
// definition.
void Season::PopulateJSON(const Json& saved) {
    m_rewardTable.PopulateJSON(saved["rewardTable"]);
    m_relicsPaidInLore = JSONUtils::ToIntArray(saved["relicsPaidInLore"]);
    // Tasks return in their saved order. One whose id is no longer defined is dropped, and a
    // repeated id is taken once.
    for (const Json& data : saved["tasks"].GetItems())
        for (const SPTaskDefinition& definition : m_gameDataDC->GetSeasonTasksDefs())
            if (definition.id == data["id"].ToInt() && !HasTask(definition.id))
                if (Task* task = AddTask(definition)) {
                    task->PopulateJSONData(data);
                    // AddTask has just initialized the task like a new one, so a finished task
                    // must be shut down again.
                    if (task->AllStagesCompleted()) task->Shutdown();
                }
    // Lets DailySeasonUpdate go on from there: saved on day 4 and loaded on day 6, it hands out
    // days 5 and 6 only.
    m_lastUpdate = std::max(saved["lastUpdateDay"].ToInt(), m_lastUpdate);
    m_victoryPoints = BigAmount::Parse(saved["victoryPoints"].ToText()).value_or(0);
    m_skillTreeTokensPurchasesCounter = saved["sttPurchasesCount"].ToInt();
}
