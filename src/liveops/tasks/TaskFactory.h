/*
 * Fixes the generic goal factory to tasks keyed by TaskType.
 */
#pragma once

#include "liveops/tasks/GoalFactory.h"
#include "liveops/tasks/Task.h"

class TaskFactory : public GoalFactory<Task, TaskType> {};
template <class T>
using TaskKind = TaskFactory::Kind<T>;
