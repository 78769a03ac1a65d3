/*
 * Writes the task board into the save under "tasks" and puts it back through OverrideTaskData.
 * Progress and targets are stored as pairs of task id and amount, while claimed tasks leave
 * nothing but their ids. Everything else about a task comes from its definition when it is loaded.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "liveops/tasks/TasksDomainController.h"

namespace {
Json Entry(const Task& task, const char* key, const BigAmount& amount) {
    return Json::Object({{"id", task.Id()}, {key, amount.ToText()}});
}

TasksDomainController::Amounts ReadAmounts(const DataRow& saved, std::string_view list,
                                           std::string_view key) {
    TasksDomainController::Amounts amounts;
    // If an id is listed twice, the later amount replaces the earlier one.
    for (const DataRow& entry : saved.Rows(list)) amounts[entry.RequiredInt("id")] = entry.Amount(key);
    return amounts;
}

void SaveTasks(Services& services, Json& node) {
    const auto& board = services.Get<TasksDomainController>();
    Json completed = Json::Array(), current = Json::Array(), targets = Json::Array(), running = Json::Array();
    for (const int id : board.CompletedTaskIds()) completed.Add(id);
    for (const Task* task : board.Tasks()) {
        current.Add(Entry(*task, "progress", task->Progress()));
        // A target is written just for tasks that ask to keep it; the others take theirs from the
        // definition again.
        if (task->PreserveTarget()) targets.Add(Entry(*task, "target", task->Target()));
    }
    // Tasks on the board are in this list too. They are left out because "current" has them, so an
    // id stands in one of the two lists.
    for (const std::unique_ptr<Task>& task : board.AllRunningTasks())
        if (!board.IsCurrent(task->Id())) running.Add(Entry(*task, "progress", task->Progress()));
    node["tasks"] = Json::Object({{"completedIds", std::move(completed)},
                                  {"current", std::move(current)},
                                  {"currentTargets", std::move(targets)},
                                  {"running", std::move(running)}});
}

void LoadTasks(Services& services, const DataRow& node) {
    // A save without this section leaves the board as it is.
    if (!node.Has("tasks")) return;
    const DataRow saved = node.Inner("tasks");
    std::vector<int> completed;
    // These are bare numbers, not objects with keys, so they are read as plain Json and not
    // through Rows.
    for (const Json& id : saved.GetJson()["completedIds"].GetItems()) completed.push_back(id.ToInt());
    services.Get<TasksDomainController>().OverrideTaskData(
        completed, ReadAmounts(saved, "current", "progress"), ReadAmounts(saved, "running", "progress"),
        ReadAmounts(saved, "currentTargets", "target"));
}

const SaveSection kTasksSection(
    SaveOrder::Tasks, {"tasks"}, SaveTasks, LoadTasks,
    [](Services& services) { services.Get<TasksDomainController>().Shutdown(); }, Lives::AsLongAsTheCampaign,
    SaveSection::Reset<TasksDomainController>);
}    // namespace
