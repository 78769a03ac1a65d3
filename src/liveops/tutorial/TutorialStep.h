#pragma once

#include "core/BigAmount.h"
#include "data/definitions/TutorialStepDefinition.h"
#include "liveops/tasks/Goal.h"

#include <functional>
#include <string>

// A step of the tutorial while it is played.
class TutorialStep : public Goal {
public:
    using Callback = std::function<void()>;

    // False if it is done already: then it watches nothing. The definition must outlive it. The callbacks may
    // destroy it, and aren't called before this returns.
    bool Initialize(const TutorialStepDefinition& definition, Callback onTaskUpdated,
                    Callback onTaskCompleted);

    const TutorialStepDefinition& Definition() const { return *m_tutorialStepData; }
    int Progress() const { return m_progress; }
    int Target() const { return m_target; }
    bool Completed() const { return m_completed; }    // as it was last told

protected:
    virtual bool IsCompleted() const { return false; }    // right at the start
    bool TargetReached() const { return m_progress >= m_target; }

    void Report();      // progress has changed, and may be enough
    void Complete();    // whatever the count says

    const std::string& ObjectId() const override { return m_tutorialStepData->objectId; }
    static int ToWhole(const BigAmount& amount);    // the nearest number, or the highest there is

    int m_progress = 0, m_target = 0;

private:
    const TutorialStepDefinition* m_tutorialStepData = nullptr;
    Callback m_onTaskUpdated, m_onTaskCompleted;
    bool m_completed = false;
};
