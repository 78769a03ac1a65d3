/*
 * Follows what a frame, a pause and the end of the game set off, and in which order.
 * EventNotifierSystem merges focus, pauses and films into one paused state and tells its
 * listeners; game time stops with it, while real time runs on. Callbacks append words to a string,
 * so one comparison proves both which of them ran and in what order.
 */
#include "TestGame.h"
#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/SimulationController.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <string>

// A frame without services, a pause, and the end of the game: what the others hear, and in which order.
TEST(EventNotifierSystem, TellsOnlyChangesOfThePause) {
    TestGame game;
    EventNotifierSystem& notifier = game.Get<EventNotifierSystem>();
    game.Frame();
    std::string heard;
    Subscriptions listening;
    listening.Listen(notifier.onApplicationPaused, [&](bool paused) { heard += paused ? "P" : "R"; });
    listening.Listen(notifier.onApplicationPausedLate, [&](bool paused) { heard += paused ? "p" : "r"; });
    listening.Listen(notifier.onApplicationQuited, [&] { heard += "Q"; });

    notifier.HandleFocus(false);
    notifier.HandlePaused(true);
    EXPECT_EQ(heard, "Pp");
    notifier.HandlePaused(false);
    notifier.HandleFocus(true);
    EXPECT_EQ(heard, "PpRr");
    // The first call pauses the game before Q, and the second finds it paused already and adds
    // only Q.
    notifier.HandleQuit();
    notifier.HandleQuit();
    EXPECT_EQ(heard, "PpRrPpQQ");
}

TEST(EventNotifierSystem, PausesForTheWholeOfAFilmAndAsLongAsThePlayerIsAway) {
    TestGame game;
    EventNotifierSystem& notifier = game.Get<EventNotifierSystem>();
    std::string heard;
    Subscriptions listening;
    listening.Listen(notifier.onApplicationPaused, [&](bool paused) { heard += paused ? "P" : "R"; });
    // The bracket is added after HandleFilm returns, so P( and R) also prove that listeners are
    // told inside the call.
    const auto film = [&](bool isPlaying) {
        notifier.HandleFilm(isPlaying);
        heard += isPlaying ? "(" : ")";
    };
    film(true);
    notifier.HandleFocus(false);
    notifier.HandleFocus(true);
    film(false);
    EXPECT_EQ(heard, "P(R)");

    heard.clear();
    film(true);
    notifier.HandleFocus(false);
    film(false);
    notifier.HandleFocus(true);
    EXPECT_EQ(heard, "P(RP)R") << "the film's pause, then the player's own";
}

TEST(EventNotifierSystem, HearsTheWindow) {
    TestGame game;
    game.Get<SimulationController>().Initialize();
    game.engine.onFocused.Raise(false);
    EXPECT_EQ(game.Get<FrameTime>().Scale(), 0);
    game.engine.onFocused.Raise(true);
    EXPECT_EQ(game.Get<FrameTime>().Scale(), 1);
}

class FrameOrder : public testing::Test {
protected:
    FrameOrder() {
        game.Get<SimulationController>().Initialize();
        game.Get<CooldownController>().Initialize();
    }

    std::function<void()> Note(std::string word) {
        return [this, word] { heard += word + " "; };
    }

    TestGame game;
    CoroutineController& delays = game.Get<CoroutineController>();
    CooldownController& cooldowns = game.Get<CooldownController>();
    EventNotifierSystem& notifier = game.Get<EventNotifierSystem>();
    std::string heard;
    // Declared last and so destroyed first, while the notifier it listens to still exists.
    Subscriptions listening;
};

TEST_F(FrameOrder, DelaysRunBetweenUpdateAndLateUpdateOfALaterFrame) {
    game.Frame();
    listening.Listen(notifier.onUpdated, [&](float) {
        // Requests are made in one frame only: heard is set just below and is not emptied
        // afterwards, so later updates return here.
        if (!heard.empty()) return;
        delays.DelayActionFrameEnd(Note("end"));
        delays.DelayActionTwoFrames(Note("two"));
        delays.DelayActionOneFrame(Note("one"));
        delays.DelayAction(Note("zero"), 0);
        heard = "update ";
    });
    listening.Listen(notifier.onLateUpdate, Note("late"));
    game.Frame();
    EXPECT_EQ(heard, "update late end ");
    heard = "2 ";
    game.Frame();
    // A delay of zero seconds still waits for the next frame, like one of one frame, and the two
    // run in the order of their requests.
    EXPECT_EQ(heard, "2 one zero late ");
    heard = "3 ";
    game.Frame();
    EXPECT_EQ(heard, "3 two late ");
}

TEST_F(FrameOrder, APauseStretchesGameTimeButNotRealTime) {
    delays.DelayAction(Note("game"), 3);
    const DelayHandle repeating = delays.StartRepeating(Note("real"), 5);
    EXPECT_EQ(heard, "real ");
    game.Run(1, 0.25);
    notifier.HandlePaused(true);
    game.Run(3.5, 0.25);
    EXPECT_EQ(heard, "real ");
    game.Frame(12);    // two periods are over, but they count once
    EXPECT_EQ(heard, "real real ");
    notifier.HandlePaused(false);
    // Game time stood at 1 during the pause, so this brings it to 2.75 of the 3 seconds, and the
    // half second after it to 3.25.
    game.Run(1.75, 0.25);
    EXPECT_EQ(heard, "real real ");
    game.Run(0.5, 0.25);
    EXPECT_EQ(heard, "real real game ");
    delays.Stop(repeating);
    game.Run(20, 5);
    delays.Stop(repeating);
    EXPECT_EQ(heard, "real real game ");
}

TEST_F(FrameOrder, ADelayEndsWithItsOwnerOrItself) {
    DelayHandle own;
    // StartRepeating makes the first call before it returns, while own is still empty, so that
    // call notes the word. The next one, a second later, ends the repetition from within its own
    // callback.
    own = delays.StartRepeating([&] { own ? own->End() : Note("once")(); }, 1);
    {
        Subscriptions owner;
        owner.Hold(delays.DelayAction(Note("never"), 1));
    }
    game.Run(5, 1);
    EXPECT_EQ(heard, "once ");
}

TEST_F(FrameOrder, TimersFireOncePerFrameAndCatchUp) {
    cooldowns.CreateCooldown(30, Note("again"), false);
    const auto once = cooldowns.CreateCooldown(10, Note("once"), true);
    game.Run(9.9);
    EXPECT_EQ(heard, "");
    game.Run(0.2);
    EXPECT_EQ(heard, "once ");
    EXPECT_LT(cooldowns.TimeLeft(*once), TimeSpan());

    heard.clear();
    notifier.HandlePaused(true);
    game.clock.Advance(110);    // four periods since the beginning
    notifier.HandlePaused(false);
    // The clock stands 120.1 seconds in, with 30, 60, 90 and 120 due. One is made up per frame,
    // and the fifth frame shows that nothing is left over.
    for (const char* expected : {"again ", "again again ", "again again again ", "again again again again ",
                                 "again again again again "}) {
        game.Frame();
        EXPECT_EQ(heard, expected);
    }
}

// Which timers fire is settled before the first callback; only the owner's end silences a timer that is due.
TEST_F(FrameOrder, TimersMayCancelEachOtherAndDestroyTheirOwners) {
    auto owner = std::make_unique<Subscriptions>();
    auto data = std::make_unique<std::string>("destroyed with its owner");
    std::shared_ptr<Cooldown> cancelled;
    // The callback captures cancelled by reference, because the timer it names is made only after
    // this one.
    cooldowns.CreateCooldown(
        1,
        [&] {
            cooldowns.CancelCooldown(cancelled);
            owner.reset();
            data.reset();
            cooldowns.CreateCooldown(0, Note("new"), true);
        },
        true);
    cancelled = cooldowns.CreateCooldown(1, Note("cancelled"), false);
    // The first callback destroys data together with owner, so this callback must not run once
    // owner has ended.
    owner->Hold(cooldowns.CreateCooldown(
        1, [&] { heard += *data; }, false));
    game.Frame(1);
    EXPECT_EQ(heard, "cancelled ");
    // The timer made inside the callback waits for this frame although it was due at once, and the
    // cancelled repeating one does not come again.
    game.Frame(1);
    EXPECT_EQ(heard, "cancelled new ");
    cooldowns.CancelCooldown(cancelled);
    cooldowns.CancelCooldown(nullptr);
}

TEST_F(FrameOrder, OnlyTimersThatFireOnceCanBeExtended) {
    const auto boost = cooldowns.CreateCooldown(
        10, [] {}, true);
    boost->ExtendCooldown(TimeSpan::FromSeconds(60));
    // Exact, since the clock stands still between the calls.
    EXPECT_EQ(cooldowns.TimeLeft(*boost).TotalSeconds(), 70);

    std::string line;
    const Log::Capture log([&](LogLevel, std::string_view text) { line = text; }, true);
    const auto market = cooldowns.CreateCooldown(
        10, [] {}, false);
    market->ExtendCooldown(TimeSpan::FromSeconds(60));
    EXPECT_EQ(cooldowns.TimeLeft(*market).TotalSeconds(), 10);
    EXPECT_EQ(line, "Cooldown: Cant extend not expirable cooldown");
}
