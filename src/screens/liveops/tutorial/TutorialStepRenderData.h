#pragma once

#include "engine/base/Services.h"

#include <string>

class TutorialDomainController;

// What the tutorial asks for now, and what belongs to it.
struct TutorialStepRenderData {
    std::string task;    // text keys
    int taskCounter = 0, taskTarget = 0;
    std::string subtask;    // empty: none
    int subtaskCounter = 0, subtaskTarget = 0;
    bool subtaskCompleted = false;
    bool isSubtaskReason = false;    // nothing to do: it only says why

    class Factory;
};

class TutorialStepRenderData::Factory {
public:
    TutorialStepRenderData Create() const;

private:
    Injected<TutorialDomainController> m_tutorialDC;
};
