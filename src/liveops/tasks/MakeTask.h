#pragma once

#include "liveops/tasks/Task.h"

#include <memory>

// How a kind of task gets into the TaskFactory. Below its class stands
//     template std::unique_ptr<Task> MakeTask<BuildMineTask>(Services&);
template <class Kind>
std::unique_ptr<Task> MakeTask(Services& services) {
    std::unique_ptr<Task> task = std::make_unique<Kind>(services);
    task->m_className = TypeName<Kind>();
    return task;
}
