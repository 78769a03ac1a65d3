/*
 * Binds the generic goal factory to tutorial steps and their types.
 */
#pragma once

#include "liveops/tasks/GoalFactory.h"
#include "liveops/tutorial/TutorialStep.h"

class TutorialStepFactory : public GoalFactory<TutorialStep, TutorialStepType> {};
template <class T>
using StepKind = TutorialStepFactory::Kind<T>;
