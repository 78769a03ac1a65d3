/*
 * Keeps the count and the stage of a task and tells the owner when a stage is complete. Initialize
 * comes first, since the other methods read the definition it stores; saved data is loaded after
 * it, and the owner advances the stage.
 */
#include "liveops/tasks/Task.h"

#include "liveops/tasks/TaskWays.h"

#include <fmt/core.h>

#include <algorithm>

void Task::Initialize(const TaskDefinition& taskData, Callback onTaskCompleted) {
    m_taskData = &taskData;
    m_target = taskData.GetTarget(0);
    m_onTaskCompleted = std::move(onTaskCompleted);
    // Comes last because OnInit may complete the stage at once and then needs the target and the
    // callback.
    OnInit();
}

const TaskWays& Task::Ways() const { return Get<TaskWays>(); }

void Task::AddProgressAndCheckState(const BigAmount& value) {
    m_progress += value;
    if (m_completedInvoked || !Completed()) return;
    // Set before the call, since the owner may advance the stage inside it and so clear the flag;
    // setting it afterwards would silence the new stage.
    m_completedInvoked = true;
    if (m_onTaskCompleted) m_onTaskCompleted(*this);
}

void Task::AdvanceNextStageOrComplete() {
    if (m_currentStage + 1 >= StagesCount()) {
        // The last stage keeps its index and target, and once set the mark stays.
        m_allStagesCompleted = m_allStagesCompleted || Completed();
        return;
    }
    ++m_currentStage;
    m_target = m_taskData->GetTarget(m_currentStage);
    m_completedInvoked = false;
}

Json Task::GetJSONData() const {
    Json data = Json::Object({{"id", Id()}, {"progress", m_progress.ToText()}, {"stage", m_currentStage}});
    if (m_allStagesCompleted) data["completed"] = true;
    if (PreserveTarget()) data["target"] = m_target.ToText();
    return data;
}

void Task::PopulateJSONData(const Json& data) {
    m_progress = BigAmount::Parse(data["progress"].ToText()).value_or(0);
    // A saved stage 5 of a task that now has 3 becomes 2. The clamp needs at least one stage.
    m_currentStage = std::clamp(data["stage"].ToInt(), 0, StagesCount() - 1);
    m_target = m_taskData->GetTarget(m_currentStage);
    if (PreserveTarget()) m_target = BigAmount::Parse(data["target"].ToText()).value_or(m_target);
    // Presence alone decides, which fits GetJSONData writing the key only when it is true.
    m_allStagesCompleted = data.HasNonNull("completed");
}

std::string Task::GetReadableState() const {
    const auto word = [](bool value) { return value ? "True" : "False"; };
    return fmt::format("{} {}/{}  -  progress: {}/{}  -  completed/allCompleted {} {}", ClassName(),
                       m_currentStage, StagesCount(), m_progress.ToIdleString(), m_target.ToIdleString(),
                       word(Completed()), word(m_allStagesCompleted));
}
