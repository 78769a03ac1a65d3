/*
 * Times three kinds of frame on the same scene: a plain one, one that also reads world positions,
 * and one that first switches the whole tree off and on. Each benchmark builds its own Camp ahead
 * of the timed loop, so construction is not counted. Time comes from a manual clock that
 * Camp::Frame moves, so the simulated step does not depend on the speed of the machine.
 */
#include "engine/scene/Scene.h"
#include "engine/base/Clock.h"
#include "engine/scene/Tween.h"

#include <benchmark/benchmark.h>

#include <cmath>

// What the scene tree costs in a frame of the busy camp, without drawing.
namespace {
// Sits on each group, so moving it also changes the world positions of the nine things below.
class Swaying : public Component {
protected:
    void Update() override {
        m_phase += DeltaTime();
        SetLocalPosition({std::sin(m_phase), 0, 0});
    }

private:
    float m_phase = 0;
    HAS_FIELDS(Swaying);
};
FIELDS(Swaying, Component)

class Idle : public Component {
    HAS_FIELDS(Idle);
};
FIELDS(Idle, Component)

struct Camp {
    // Stands before the services, which are given a reference to it, so it outlives them.
    ManualTimeSource clock{0};
    Services services;
    Scene* scene = nullptr;
    Object* root = nullptr;

    Camp() {
        services.AddExisting<TimeSource>(clock);
        scene = &services.Get<Scene>();
        root = &scene->Make("camp");
        // 300 groups of one parent and nine things make 3,000 objects, the root not counted.
        for (int i = 0; i < 300; ++i) {
            Object* parent = &scene->Make("group", root);
            parent->Add<Swaying>();
            for (int k = 0; k < 9; ++k) scene->Make("thing", parent).Add<Idle>();
        }
    }

    // The clock moves before BeginFrame, so the frame begins at the new time, 1/30 of a second
    // later.
    void Frame() {
        clock.Advance(1. / 30);
        services.Get<FrameTime>().BeginFrame();
        scene->Update();
        scene->ResumeRoutines();
        services.Get<Tweens>().Advance();
        scene->LateUpdate();
        scene->EndFrame();
    }
};

// 3,000 objects, 300 of which move, 100 routines and 100 tweens.
void Frame(benchmark::State& state) {
    Camp camp;
    for (int i = 0; i < 100; ++i) {
        camp.scene->Run([]() -> Routine {
            // Never finishes, so the number of routines stays at 100 however many frames are run.
            for (;;) co_await NextFrame{};
        });
        camp.services.Get<Tweens>().To(camp.root, 0, 1, 1e6f, [](float) {});
    }
    for (auto _ : state) camp.Frame();
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

void PlacesOfAll(benchmark::State& state) {
    Camp camp;
    for (auto _ : state) {
        camp.Frame();
        float sum = 0;
        // Reads the 2,700 things, not the groups themselves. The sum goes to DoNotOptimize, or the
        // compiler could drop the reading.
        for (const Object* group : camp.root->Children())
            for (const Object* thing : group->Children()) sum += thing->LocalToWorld()[3].x;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(PlacesOfAll)->Unit(benchmark::kMicrosecond);

void SwitchAllOffAndOn(benchmark::State& state) {
    Camp camp;
    for (auto _ : state) {
        camp.root->SetActive(false);
        // Back on before the frame, so the frame runs with the root active.
        camp.root->SetActive(true);
        camp.Frame();
    }
}
BENCHMARK(SwitchAllOffAndOn)->Unit(benchmark::kMicrosecond);
}    // namespace

BENCHMARK_MAIN();
