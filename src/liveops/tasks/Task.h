#pragma once

#include "core/BigAmount.h"
#include "core/TextFormat.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"
#include "liveops/tasks/TaskDefinition.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A small goal: it watches one kind of event and counts toward a target. Each stage has a target of its own
// on the same count, and a reward that the owner pays: quest board, season or achievements. A TaskFactory
// makes it.
class Task {
public:
    using Callback = std::function<void(Task&)>;

    explicit Task(Services& services) : m_services(services) {}
    virtual ~Task() = default;
    // Starts a new task. The definition must outlive it. The callback hears of every completed stage, once,
    // and must not destroy the task; of what is already achieved it hears before this returns.
    void Initialize(const TaskDefinition& taskData, Callback onTaskCompleted);
    // Once the saved game is there: what is counted elsewhere is taken from there again.
    virtual void LateInitialize() {}
    void Shutdown() { m_subscriptions.Clear(); }    // watches no more; what it holds can still be read

    int Id() const { return m_taskData->id; }
    int Thread() const { return m_taskData->thread; }
    TaskType Type() const { return m_taskData->type; }
    int StagesCount() const { return m_taskData->StagesCount(); }

    const BigAmount& Progress() const { return m_progress; }    // goes on past the target
    const BigAmount& Target() const { return m_target; }        // of the current stage
    bool Completed() const { return m_progress >= m_target; }
    bool AllStagesCompleted() const { return m_allStagesCompleted; }
    int CurrentStage() const { return m_currentStage; }
    RewardPtr GetReward() const { return m_taskData->GetReward(m_currentStage); }    // none if it has none

    const std::string& DescriptionKey() const {
        return m_taskData->descriptionKey.empty() ? m_descriptionKey : m_taskData->descriptionKey;
    }
    virtual std::vector<TextArgument> DescriptionParams() const { return {m_target}; }
    virtual std::optional<ActionLink> GetActionLink() const { return m_actionLink; }

    // By the owner, after it has paid a completed stage. If the count has already passed the next target,
    // that is told with the next event.
    virtual void AdvanceNextStageOrComplete();

    // Saved by season and achievements: progress and stage. The quest board has its own form.
    virtual Json GetJSONData() const;
    virtual void PopulateJSONData(const Json& data);         // into a task that was just started
    virtual bool PreserveTarget() const { return false; }    // worked out at the start, so it has to be saved
    void OverrideProgress(const BigAmount& progress) { m_progress = progress; }    // silent, like the next
    void OverrideTarget(const BigAmount& target) { m_target = target; }

    std::string GetReadableState() const;    // for developers
    std::string_view ClassName() const { return m_className; }

protected:
    virtual void OnInit() = 0;    // subscribes, and names description and link
    void AddProgressAndCheckState(const BigAmount& value);
    void Measure(const BigAmount& progress) {    // of what others count
        m_progress = progress;
        AddProgressAndCheckState(0);
    }

    const std::string& ObjectId() const { return m_taskData->objectId; }
    int ReadNumber(std::string_view text) const;    // 0, and a line in the log, if it is none
    template <NamedEnum T>
    T ReadName(std::string_view text) const {    // likewise the first value
        const std::optional<T> value = EnumFromNameIgnoringCase<T>(text);
        if (!value) ReportObjectId();
        return value.value_or(T{});
    }
    template <class T>
    T& Get() const {
        return m_services.Get<T>();
    }

    static ActionLink GetDefaultActionLink() { return {{}, "MainMenuView", "HomeController"}; }
    static ActionLink LinkToButton(std::string element) {    // of the home screen
        ActionLink link = GetDefaultActionLink();
        link.viewElementName = {std::move(element)};
        return link;
    }
    // For what is done in an event: at home, the way begins at its button.
    ActionLink LinkWithinEvent(ActionLink link) const;
    static ActionLink LinkTo(MapObjectType type, int id = 0, std::string view = {},
                             std::vector<std::string> elements = {}) {
        return {MapObjectID{type, id}, std::move(view), {}, std::move(elements)};
    }

    std::string m_descriptionKey;
    std::optional<ActionLink> m_actionLink = GetDefaultActionLink();
    Subscriptions m_subscriptions;    // only callbacks of the task itself

private:
    template <class Kind>
    friend std::unique_ptr<Task> MakeTask(Services& services);

    void ReportObjectId() const;

    Services& m_services;
    std::string_view m_className;
    const TaskDefinition* m_taskData = nullptr;
    Callback m_onTaskCompleted;
    BigAmount m_progress, m_target;
    bool m_allStagesCompleted = false;
    int m_currentStage = 0;
    bool m_completedInvoked = false;    // the owner knows of this stage
};
