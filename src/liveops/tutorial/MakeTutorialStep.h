#pragma once

#include "liveops/tutorial/TutorialStep.h"

#include <memory>

// How a kind of step gets into the TutorialStepFactory. Below its class stands
//     template std::unique_ptr<TutorialStep> MakeTutorialStep<BuildMineTutorialStep>(Services&);
template <class Kind>
std::unique_ptr<TutorialStep> MakeTutorialStep(Services& services) {
    return std::make_unique<Kind>(services);
}
