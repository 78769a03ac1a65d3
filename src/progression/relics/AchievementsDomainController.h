#pragma once

#include "data/definitions/TaskDefinition.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/tasks/Task.h"

#include <memory>
#include <string>
#include <vector>

class GameState;
class RelicDomainController;
class TaskFactory;
class TimeMetricsService;
class TimeProvider;
class ToastController;

// Great deeds, counted over all camps and campaigns. Each brings a relic. So does every anniversary of the
// game to those who played before it.
class AchievementsDomainController {
public:
    void Initialize();

    const std::vector<std::unique_ptr<Task>>& Tasks() const { return m_taskList; }
    const Task* GetTask(int id) const;                  // none if there is no such achievement
    const Task* GetTaskByRelicId(int relicId) const;    // what has to be done for the relic; likewise
    std::string GetAllTasksReadableData() const;        // for developers

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);

    Event<> onTaskCompleted;    // the relic is on the shelf

private:
    void CreateTasks();
    void LateInitialize();    // once the saved game is there
    void UnlockAnniversaryRelics();
    void HandleTaskCompleted(Task& task);

    Injected<RelicDomainController> m_relicDC;
    Injected<TaskFactory> m_taskFactory;
    Injected<GameState> m_gameState;
    Injected<TimeMetricsService> m_timeMetrics;
    Injected<TimeProvider> m_timeProvider;
    Injected<ToastController> m_toastController;

    std::vector<TaskDefinition> m_taskDefs;
    std::vector<std::unique_ptr<Task>> m_taskList;
    Subscriptions m_subscriptions;
};
