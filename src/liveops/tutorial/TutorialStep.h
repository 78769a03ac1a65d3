#pragma once

#include "core/BigAmount.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"
#include "liveops/tutorial/TutorialStepDefinition.h"

#include <functional>
#include <optional>
#include <string>

// A step of the tutorial while it is played: it watches one kind of event, counts, and tells when it is done.
// TutorialStepFactory makes it.
class TutorialStep {
public:
    using Callback = std::function<void()>;

    explicit TutorialStep(Services& services) : m_services(services) {}
    virtual ~TutorialStep() = default;
    // False if it is done already: then it watches nothing. The definition must outlive it. The callbacks may
    // destroy it, and aren't called before this returns.
    bool Initialize(const TutorialStepDefinition& definition, Callback onTaskUpdated,
                    Callback onTaskCompleted);
    void Shutdown() { m_subscriptions.Clear(); }

    const TutorialStepDefinition& Definition() const { return *m_tutorialStepData; }
    int Progress() const { return m_progress; }
    int Target() const { return m_target; }
    bool Completed() const { return m_completed; }    // as it was last told
    const std::optional<ActionLink>& GetActionLink() const { return m_actionLink; }

protected:
    virtual void OnInit() = 0;                            // subscribes, measures, names the link
    virtual bool IsCompleted() const { return false; }    // right at the start
    bool TargetReached() const { return m_progress >= m_target; }

    void Report();      // progress has changed, and may be enough
    void Complete();    // whatever the count says

    const std::string& ObjectId() const { return m_tutorialStepData->objectId; }
    int ReadNumber() const;    // the object; 0, and a line in the log, if it is none
    template <NamedEnum T>
    T ReadName() const {    // likewise the first value
        const std::optional<T> value = EnumFromNameIgnoringCase<T>(ObjectId());
        if (!value) ReportObjectId();
        return value.value_or(T{});
    }
    void ReportObjectId() const;
    static int ToWhole(const BigAmount& amount);    // the nearest number, or the highest there is

    template <class T>
    T& Get() const {
        return m_services.Get<T>();
    }
    static ActionLink LinkTo(MapObjectType type, int id = 0, std::string view = {},
                             std::vector<std::string> elements = {}) {
        return {MapObjectID{type, id}, std::move(view), {}, std::move(elements)};
    }

    int m_progress = 0, m_target = 0;
    std::optional<ActionLink> m_actionLink;
    Subscriptions m_subscriptions;    // only callbacks of the step itself

private:
    Services& m_services;
    const TutorialStepDefinition* m_tutorialStepData = nullptr;
    Callback m_onTaskUpdated, m_onTaskCompleted;
    bool m_completed = false;
};
