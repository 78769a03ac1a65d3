/*
 * Turns a fixed table of achievements into tasks that count progress, and unlocks a relic when one
 * is completed. Initialize builds the definitions, from which tasks are created at once and again
 * at every load, so it has to come before PopulateJSON. A completed task calls back into
 * HandleTaskCompleted. Anniversary relics have no task: they are checked by date once the game
 * state has been loaded.
 */
#include "progression/relics/AchievementsDomainController.h"

#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "economy/camp/GameState.h"
#include "engine/base/FindBy.h"
#include "liveops/tasks/TaskFactory.h"
#include "presentation/ToastController.h"
#include "progression/relics/RelicDomainController.h"

namespace {
// A plain row, which Initialize turns into a TaskDefinition with the relic as its reward.
struct Achievement {
    TaskType type;
    const char* objectId;
    int target;
    int relicId;
};
using enum TaskType;

// Saves know an achievement by its place.
constexpr Achievement kAchievements[] = {
    {HAVE_MANAGER_UPGRADES, "", 250, 10000},
    {SPIN_SHOP_ROULETTE, "", 200, 10001},
    {UNLOCK_SMELTER, "", 150, 10002},
    {UNLOCK_CRAFTER, "", 100, 10003},
    {UNLOCK_SKILL, "", 200, 10004},
    {USE_MINE_BOOSTER, "", 250, 10005},
    {COLLECT_OREORB, "", 350, 10006},
    {OPEN_CHEST, "", 200, 10007},
    {HAVE_MANAGER_UPGRADES, "", 2000, 20000},
    {OPEN_CHEST, "", 500, 20001},
    {SPIN_EVENT_ROULETTE, "", 1000, 20002},
    {HAVE_ROOM_UPGRADES, "", 100, 20003},
    {UNLOCK_SMELTER, "", 500, 20004},
    {UNLOCK_CRAFTER, "", 400, 20005},
    {REACH_EVENT_MILESTONE, "Cliffs", 8, 10030},
    {REACH_EVENT_MILESTONE, "Rocks", 8, 10029},
    {HAVE_MANAGER_UPGRADES, "", 6000, 30001},
    {BUILD_MINE, "", 3000, 30002},
    {COLLECT_VALOR, "", 500, 30003},
    {SPIN_EVENT_ROULETTE, "", 3000, 30004},
    {UNLOCK_SMELTER, "", 1000, 30005},
    {UNLOCK_SKILL, "", 4000, 30006},
    {UNLOCK_CRAFTER, "", 800, 30007},
    {UPGRADE_MINE_RELATIVE, "MiningRate", 100000, 30008},
    {REACH_EVENT_MILESTONE, "Cliffs", 10, 20029},
    {REACH_EVENT_MILESTONE, "Rocks", 10, 20030},
    {REACH_EVENT_MILESTONE, "Cliffs", 12, 30011},
    {REACH_EVENT_MILESTONE, "Rocks", 12, 30012},
    {COLLECT_OREORB, "", 5000, 30013},
    {USE_MINE_BOOSTER, "", 1000, 30014},
    {HAVE_ROOM_UPGRADES, "", 300, 20007},
    {OPEN_CHEST, "", 1000, 30015},
};

constexpr int kAnniversaryRelics[] = {25000, 25001, 25002};    // of the 18th of May from 2024 on

// The cast isn't checked at run time. It holds because Initialize gives every definition a relic
// as its reward; with a reward of another type the behaviour would be undefined.
int RelicOf(const Task& task) { return static_cast<const RelicReward&>(*task.GetReward()).relicId; }
}    // namespace

void AchievementsDomainController::Initialize() {
    for (const Achievement& each : kAchievements)
        m_taskDefs.push_back(TaskDefinition::Factory::Create(static_cast<int>(m_taskDefs.size()), each.type,
                                                             each.objectId, each.target,
                                                             Reward::Factory::CreateRelic(each.relicId)));
    CreateTasks();
    m_subscriptions.Listen(m_gameState->onGameStateLoaded, [this] {
        // The subscription is dropped before the late step, so this listener acts on one load
        // only.
        m_subscriptions.Clear();
        LateInitialize();
    });
}

void AchievementsDomainController::CreateTasks() {
    // Destroys the tasks, so pointers got earlier from GetTask or GetTaskByRelicId must not be
    // kept across a load.
    m_taskList.clear();
    for (const TaskDefinition& definition : m_taskDefs) {
        m_taskList.push_back(m_taskFactory->Create(definition.type));
        m_taskList.back()->Initialize(definition, [this](Task& task) { HandleTaskCompleted(task); });
    }
}

void AchievementsDomainController::HandleTaskCompleted(Task& task) {
    // The relic comes before the event, so that listeners of onTaskCompleted already find it
    // unlocked.
    m_relicDC->UnlockRelic(RelicOf(task));
    task.AdvanceNextStageOrComplete();
    task.Shutdown();
    m_toastController->ShowMessage("#ACHIEVEMENT_UNLOCKED", true);
    onTaskCompleted.Raise();
}

void AchievementsDomainController::LateInitialize() {
    for (const auto& task : m_taskList) task->LateInitialize();
    UnlockAnniversaryRelics();
}

// The place in the list sets the year: 25000 belongs to 2024, 25001 to 2025. A player who began in
// June 2024 misses the first but gets the second on any start from 18 May 2025 on, even if he
// didn't play that day. Repeated calls change nothing, since UnlockRelic skips relics already
// owned.
void AchievementsDomainController::UnlockAnniversaryRelics() {
    int year = 2024;
    for (const int relicId : kAnniversaryRelics) {
        const DateTime anniversary = DateTime::FromDate(year++, 5, 18);
        if (m_timeMetrics->FirstSession() < anniversary && m_timeProvider->ClientUTCTime() >= anniversary)
            m_relicDC->UnlockRelic(relicId);
    }
}

const Task* AchievementsDomainController::GetTask(int id) const { return FindBy(m_taskList, id, &Task::Id); }

const Task* AchievementsDomainController::GetTaskByRelicId(int relicId) const {
    // No relic stands in two rows of the table, so the first match is the only one. Relics earned
    // otherwise, such as 25000, give none.
    return FindBy(m_taskList, relicId, [](const auto& task) { return RelicOf(*task); });
}

std::string AchievementsDomainController::GetAllTasksReadableData() const {
    std::string lines;
    for (const auto& task : m_taskList) lines += (lines.empty() ? "" : "\n") + task->GetReadableState();
    return lines;
}

Json AchievementsDomainController::GetJSON() const {
    Json tasks = Json::Array();
    for (const auto& task : m_taskList) tasks.Add(task->GetJSONData());
    return Json::Object({{"tasks", std::move(tasks)}});
}

// An achievement that is newer than the save begins afresh.
void AchievementsDomainController::PopulateJSON(const Json& saved) {
    // Fresh tasks, so that no progress from before the load remains in those that the save doesn't
    // mention.
    CreateTasks();
    for (const auto& task : m_taskList)
        for (const Json& data : saved["tasks"].GetItems()) {
            // Matched by id, so the order of the saved entries doesn't matter, and entries without
            // a task are passed over.
            if (data["id"].ToInt() != task->Id()) continue;
            task->PopulateJSONData(data);
            // Shut down as in HandleTaskCompleted. The relic isn't granted here, because the relic
            // controller saves its own list of unlocked ids.
            if (task->AllStagesCompleted()) task->Shutdown();
            break;
        }
}
