/*
 * Drives SimulationController by frames and by fast-forward, and reads the outcome from a string
 * in which every call leaves a letter. Two listeners stand for the camp: mine takes part in half
 * of a replay, smelter in all of it. The order of letters therefore shows the order of calls, the
 * number of steps and each listener's share at once.
 */
#include "TestGame.h"
#include "core/EventNotifierSystem.h"
#include "core/SimulationController.h"

#include <gtest/gtest.h>

#include <cfloat>

namespace {
class Simulation : public testing::Test {
protected:
    Simulation() {
        simulation.Initialize();
        simulation.RegisterListener(mine);
        // The second registration must change nothing: each frame is still heard as "ms", in the
        // order of registering.
        simulation.RegisterListener(mine);
        simulation.RegisterListener(smelter);
    }

    SimulationController::SimulationEvent Note(float seconds, char letter) {
        return {seconds, [this, letter] { steps += letter; }};
    }

    TestGame game;
    SimulationController& simulation = game.Get<SimulationController>();
    std::string steps;
    SimulationListener mine{[this](TimeSpan, float) { steps += 'm'; }, 0.5f};
    SimulationListener smelter{[this](TimeSpan, float) { steps += 's'; }};
};
}    // namespace

TEST_F(Simulation, RunsWithTheFramesUnlessPaused) {
    float fed = 0;
    SimulationListener listener{[&](TimeSpan, float seconds) { fed += seconds; }};
    simulation.RegisterListener(listener);
    game.Run(1, 0.25);
    EXPECT_EQ(steps, "msmsmsms");
    EXPECT_EQ(fed, 1);
    EXPECT_EQ(simulation.CurrentTime(), TimeSpan::FromSeconds(1));

    game.Get<EventNotifierSystem>().HandleFocus(false);
    game.Run(5);
    // Time without focus is dropped and not made up for later: after one more second the sum is 2,
    // not 7.
    EXPECT_EQ(fed, 1);
    game.Get<EventNotifierSystem>().HandleFocus(true);
    game.Run(1, 0.25);
    EXPECT_EQ(fed, 2);
}

TEST_F(Simulation, ReplaysTimeAwayWithEachListenersShare) {
    struct Case {
        float seconds, most;
        const char* steps;
        double uptime;
    };
    // Ten seconds make five steps of two. The mine's share is 5 seconds, so it joins the steps
    // that begin at 0, 2 and 4. Less than one step does nothing, and with a limit of 0 only the
    // uptime moves on.
    for (const Case& expected : {Case{10, 10, "msmsmsss", 10}, Case{1.9f, 10, "", 0}, Case{10, 0, "", 10},
                                 Case{FLT_MIN, 10, "", 0}, Case{-5, 10, "", 0}}) {
        steps.clear();
        simulation.SetUptime(TimeSpan());
        simulation.FastForward(expected.seconds, expected.most);
        EXPECT_EQ(steps, expected.steps) << expected.seconds << " of " << expected.most;
        EXPECT_EQ(simulation.CurrentTime().TotalSeconds(), expected.uptime);
    }
}

TEST_F(Simulation, FiresEventsAtTheirSecondAndOnlyOnce) {
    simulation.UnregisterListener(mine);
    Subscriptions listening;
    listening.Listen(simulation.OnFastForwardSimulationStateChanged,
                     [&](bool runs) { steps += runs ? '<' : '>'; });
    std::vector events = {Note(4, '4'), Note(99, 'E'), Note(0, '0'),
                          Note(5, '5'), Note(-1, '-'), {3, nullptr}};
    simulation.FastForward(10, 10, events);
    // What is due at 0 or before runs ahead of the first step, in list order; what lies beyond the
    // end runs last, still before the closing signal.
    EXPECT_EQ(steps, "<0-ssss45sE>");
    // An event without a callback is marked as done all the same.
    EXPECT_TRUE(events.back().Invoked());
    steps.clear();
    simulation.FastForward(1, 10, events);
    // The marks stay in the caller's list, so nothing fires again; one second is too short for a
    // step, but start and end are still announced.
    EXPECT_EQ(steps, "<>");
}

TEST_F(Simulation, WarpsWithoutShares) {
    for (const auto& [seconds, count] : {std::pair(0.f, 0), {0.5f, 1}, {2.f, 1}, {2.1f, 2}, {7.f, 4}}) {
        steps.clear();
        simulation.FastForwardUnclamped(seconds);
        // Steps are rounded up here, so 7 seconds make 4, and both listeners hear each of them,
        // whatever their share.
        EXPECT_EQ(steps.size(), count * 2u) << seconds;
    }
}
