#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"

#include <optional>

// A routine between its start and its end.
struct RunningRoutine final : EventSlot {
    RoutineMaker maker;    // keeps the captures that the coroutine uses
    std::optional<Routine> routine;
    Component* host = nullptr;
    int64_t frame = 0;    // in which it began to wait
    double wakeTime = 0;
    bool isInStep = false;
    bool isOver = false;

    void End() override { Stop(); }
    void Stop();
    void Release();
};

// What a scene keeps to itself.
struct Scene::Parts {
    std::vector<std::unique_ptr<Object>> objects;    // in no order
    std::vector<Object*> roots;
    uint64_t treeRevision = 1;
    std::vector<Object*> destroyed;    // roots of the trees that die at the end of the frame

    std::vector<Component*> updating;    // by place; those who were switched off stay until the next frame
    std::vector<Component*> joining;     // switched on since then
    uint32_t components = 0;

    std::vector<std::shared_ptr<RunningRoutine>> routines;    // in the order of their start

    void AdmitJoining();
    void DropSwitchedOff();
    void BuryDestroyed();

    RoutineHandle Run(Component* host, RoutineMaker maker, const FrameTime& time);
    void Step(RunningRoutine& running, const FrameTime& time);
    bool IsDue(const RunningRoutine& running, const FrameTime& time) const;
    void ResumeDue(const FrameTime& time);
    void ResumeFrameEnd(const FrameTime& time);
};
