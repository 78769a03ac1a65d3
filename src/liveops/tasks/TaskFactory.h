#pragma once

#include "liveops/tasks/Task.h"

#include <memory>

// Makes the task that watches what its type says.
class TaskFactory {
public:
    explicit TaskFactory(Services& services) : m_services(services) {}
    std::unique_ptr<Task> Create(TaskType type) const;    // none if nothing watches that

private:
    Services& m_services;
};
