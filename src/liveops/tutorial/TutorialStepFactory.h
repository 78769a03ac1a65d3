#pragma once

#include "liveops/tutorial/TutorialStep.h"

#include <memory>

// Makes the step that watches what its type says.
class TutorialStepFactory {
public:
    explicit TutorialStepFactory(Services& services) : m_services(services) {}
    std::unique_ptr<TutorialStep> Create(TutorialStepType type) const;    // none if nothing watches that

private:
    Services& m_services;
};
