/*
 * Tests starting, saving and ending the game, partly inside the test with a TestGame and partly by
 * running RunGame in a forked child. The in-process tests enter InitialLoadActivity, drive the
 * engine and watch events and services. The forked ones share the user folder with the child, so
 * they judge it by its exit code, the files it leaves and sometimes its log. The rest checks how
 * command-line options are read and how the activity history leads back through the screens.
 */
#include "TestGame.h"
#include "core/IdleTimeService.h"
#include "core/SimulationController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "engine/base/Log.h"
#include "engine/platform/FolderLock.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "screens/home/HomeActivity.h"
#include "startup/Display.h"
#include "startup/EarlyNotice.h"
#include "startup/GameOptions.h"
#include "startup/InitialLoadActivity.h"
#include "startup/RunGame.h"
#include "startup/Stages.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

namespace {
// Notes the two profile events in the order they come. The dispatch works with this very object,
// so it has to be removed there before it goes out of scope, as StartAndLeave does.
struct Diary : DispatchHandler {
    Diary() {
        RegisterTypeHandler<NextChapterEvent>([this](const NextChapterEvent&) { text += "new "; });
        RegisterTypeHandler<ProfileLoadedEvent>([this](const ProfileLoadedEvent&) { text += "loaded "; });
    }
    std::string text;
};

// Plays from the loading screen to home, quits, and returns the profile events seen on the way.
// Once onQuit has been raised the profile files exist, and a caller may copy them.
std::string StartAndLeave(TestGame& game) {
    Diary diary;
    game.Get<TelemetryDispatch>().RegisterHandler(diary);
    std::string visited;
    Subscriptions listening;
    listening.Listen(game.Get<ActivityTransitionController>().onCurrentActivityChanged,
                     [&](const ClassInfo& activity) { visited += std::string(activity.Name()) + " "; });
    game.Get<ActivityController>().EnterActivity<InitialLoadActivity>();
    game.Run(1.5);
    game.engine.onQuit.Raise();
    game.Get<TelemetryDispatch>().RemoveHandler(diary);
    EXPECT_EQ(visited, "InitialLoadActivity AutoLoginActivity LoginActivity HomeActivity ");
    return diary.text;
}

// The whole program in a process of its own, as a player starts it.
pid_t Play(const GameOptions& options) {
    // _exit ends the child without running destructors, so its copies of the test's objects clean
    // nothing up, and the test framework doesn't carry on in a second process.
    const pid_t child = fork();
    if (child == 0) _exit(RunGame(options));
    return child;
}

// Blocks until the child has ended. Death by a signal gives -1, which no exit code can equal, as
// those run from 0 to 255.
int ExitCodeOf(pid_t child) {
    int status = 0;
    waitpid(child, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

class Program : public testing::Test {
protected:
    Program() {
        options.display = EngineOptions::Display::None;
        options.userFolder = game.folders.User();
    }
    TestGame game;    // lends its folder
    GameOptions options;
};
}    // namespace

TEST(Startup, FoundsACampAndFindsItAgain) {
    TestGame first;
    EXPECT_EQ(StartAndLeave(first), "new ");
    EXPECT_TRUE(first.Get<TimeProvider>().IsServerTimeSynced());
    EXPECT_GT(first.Get<SimulationController>().CurrentTime(), TimeSpan::FromSeconds(1));

    TestGame second;
    for (const char* file : {"profile", "profileBackup"})
        second.folders.WriteUserFile(file, *first.folders.ReadUserFile(file));
    EXPECT_EQ(StartAndLeave(second), "loaded ");
}

// Start-up lets the server's time hear of a pause before the time away is measured, so that a clock that is
// set meanwhile earns nothing.
TEST(Startup, LetsNobodyEarnByTheDevicesClock) {
    TestGame game;
    StartAndLeave(game);
    double away = 0;
    Subscriptions listening;
    listening.Listen(game.Get<IdleTimeService>().OnIdleValueUpdated,
                     [&](TimeSpan span) { away = span.TotalSeconds(); });
    game.engine.onFocused.Raise(true);
    // The time away begins here. 100 seconds pass and the clock is then set 3600 further, so
    // trusting the device would give 3700.
    game.engine.onFocused.Raise(false);
    game.clock.Advance(100);
    game.clock.SetUtcMicroseconds(game.clock.UtcMicroseconds() + 3'600'000'000);
    game.engine.onFocused.Raise(true);
    EXPECT_NEAR(away, 100, 0.1);
}

// A server that has gone, ads that never begin: the game goes on without them, and a late answer changes
// nothing.
TEST(Startup, ComesHomeWhenNobodyAnswers) {
    TestGame game;
    game.folders.WriteUserFile("settings.json", R"({"timeServer": "http://127.0.0.1:1/ping", "ads": "silent",
                                                    "remoteConfig": "http://127.0.0.1:1/config"})");
    ActivityController& activities = game.Get<ActivityController>();
    activities.EnterActivity<InitialLoadActivity>();
    double seconds = 0;
    // Each pass counts as 0.1 seconds, so the loop gives up after about 200 passes if home is
    // never reached.
    for (; seconds < 20 && !CastTo<HomeActivity>(activities.CurrentActivity()); seconds += 0.1) {
        game.Frame();
        usleep(10'000);    // the refusals come from outside
    }
    EXPECT_TRUE(CastTo<HomeActivity>(activities.CurrentActivity()));
    // The two waits come one after the other; side by side they would be over after 5 seconds.
    EXPECT_GT(seconds, 8) << "5 seconds for the ads, 3 for the configuration";
    EXPECT_FALSE(game.Get<TimeProvider>().IsServerTimeSynced());
}

TEST_F(Program, SavesAndEndsWhenTheSystemAsksItTo) {
    int log[2];
    ASSERT_EQ(pipe(log), 0);
    const int console = dup(STDERR_FILENO);
    // The child inherits stderr at the fork, so it points to the pipe only around Play and then
    // returns to the console.
    dup2(log[1], STDERR_FILENO);
    const pid_t child = Play(options);
    dup2(console, STDERR_FILENO);
    // With this writing end closed, read returns 0 once the child is gone. Otherwise the loop
    // below would hang if the child died early.
    close(log[1]);
    std::string told;
    // Waiting for this text puts the signal after start-up. As no profile exists yet at that
    // point, the one found later was written because of the signal.
    for (char letter; told.find("At home") == told.npos && read(log[0], &letter, 1) == 1;) told += letter;
    EXPECT_NE(told.find("Senary took "), told.npos) << told;
    EXPECT_FALSE(game.folders.ReadUserFile("profile"));

    kill(child, SIGTERM);
    EXPECT_EQ(ExitCodeOf(child), 0);
    EXPECT_TRUE(game.folders.ReadUserFile("profile"));
    EXPECT_TRUE(game.folders.ReadUserFile("profileBackup"));
    close(log[0]);
}

TEST_F(Program, PlaysGameTimeAsFastAsItCan) {
    options.simulateSeconds = 40;    // past the first autosave
    options.seed = 1;
    EXPECT_EQ(ExitCodeOf(Play(options)), 0);
    EXPECT_TRUE(game.folders.ReadUserFile("profile"));
}

TEST_F(Program, PlaysAScriptAndTellsHowItWent) {
    options.script = game.folders.User() / "steps";
    // The three runs share one folder and differ in the script. Exit code 1 reports a failed
    // expectation: without a SnowView, expect-none passes and expect doesn't.
    const auto play = [&](const char* steps) {
        game.folders.WriteUserFile("steps", steps);
        return ExitCodeOf(Play(options));
    };
    EXPECT_EQ(play("wait 5\nexpect-none SnowView"), 0);
    EXPECT_EQ(play("expect SnowView"), 1);
    EXPECT_EQ(play(""), 0) << "nothing to do is done at once";
}

TEST_F(Program, LeavesACampToWhoeverPlaysInIt) {
    options.simulateSeconds = 10;
    {
        // Held until the end of this block: the first run meets the lock and gives up without
        // saving, the second starts with the same options once it is released.
        const FolderLock another(options.userFolder);
        EXPECT_EQ(ExitCodeOf(Play(options)), 1);
        EXPECT_FALSE(game.folders.ReadUserFile("profile"));
    }
    EXPECT_EQ(ExitCodeOf(Play(options)), 0);
    EXPECT_TRUE(game.folders.ReadUserFile("profile"));
}

TEST_F(Program, OutlivesTheReaderOfItsLog) {
    int log[2];
    ASSERT_EQ(pipe(log), 0);
    // With no reader left, writing to the pipe raises SIGPIPE, which by default would kill the
    // child and make ExitCodeOf return -1.
    close(log[0]);
    const int console = dup(STDERR_FILENO);
    dup2(log[1], STDERR_FILENO);
    options.simulateSeconds = 10;
    const pid_t child = Play(options);
    dup2(console, STDERR_FILENO);
    close(log[1]);
    EXPECT_EQ(ExitCodeOf(child), 0);
    EXPECT_TRUE(game.folders.ReadUserFile("profile"));
}

TEST_F(Program, EndsWithAnErrorWhenTheCampCouldntBeSaved) {
    // The file inside makes profile.new a directory that isn't empty, so no file of that name can
    // be created there. The backup is still written.
    game.folders.WriteUserFile("profile.new/in the way", "");
    options.simulateSeconds = 10;
    EXPECT_EQ(ExitCodeOf(Play(options)), 1);
    EXPECT_TRUE(game.folders.ReadUserFile("profileBackup"));
}

TEST_F(Program, RefusesDamagedSettingsAndTouchesNothing) {
    game.folders.WriteUserFile("settings.json", "{\"timeServer\": ");
    options.runSeconds = 1;
    EXPECT_EQ(ExitCodeOf(Play(options)), 1);
    EXPECT_EQ(game.folders.ReadUserFile("settings.json"), "{\"timeServer\": ");
    EXPECT_FALSE(game.folders.ReadUserFile("profile"));
}

TEST_F(Program, RefusesASavedGameThatItCannotUnderstandAndKeepsIt) {
    const std::string strange = R"({"version": 12, "Main": {}, "Common": {}})";
    game.folders.WriteUserFile("profile", strange);
    // Longer than the 40 seconds that reach past the first autosave, so a game that went on
    // regardless would have saved by then.
    options.simulateSeconds = 60;
    EXPECT_EQ(ExitCodeOf(Play(options)), 1);
    EXPECT_EQ(game.folders.ReadUserFile("profile"), strange);
    EXPECT_FALSE(game.folders.ReadUserFile("profileBackup"));
}

TEST(Startup, EndsWithAMessageWithoutTheGamesTables) {
    TestGame game;
    // Both paths lead to the user folder, which gets a settings file but no tables. This has to be
    // set before the loading screen is entered.
    game.GetServices().AddMaker<GameFolders>(
        [&](Services&) { return std::make_unique<GameFolders>(game.folders.User(), game.folders.User()); });
    game.folders.WriteUserFile("assets/settings.json", "{}");
    std::string errors;
    const Log::Capture log(
        [&](LogLevel level, std::string_view line) {
            if (level == LogLevel::Error) errors += line;
        },
        true);
    game.Get<ActivityController>().EnterActivity<InitialLoadActivity>();
    EXPECT_EQ(game.engine.Run(), 1);
    EXPECT_NE(errors.find("GameData/gameData"), errors.npos) << errors;
    EXPECT_NE(game.Get<StartFailure>().detail.find("GameData/gameData"), errors.npos) << "for the player";
}

TEST(GameOptions, AreUnderstoodOrRefusedWithAReason) {
    const auto read = [](std::vector<const char*> arguments) { return GameOptions::Read(arguments); };
    const GameOptions good = read({"--headless", "--run", "2.5", "--simulate", "60", "--user-dir", "x",
                                   "--time-zone", "Asia/Tokyo", "--now", "2026-12-24T09:30Z", "--seed", "7"});
    EXPECT_EQ(good.error, "");
    EXPECT_EQ(good.display, EngineOptions::Display::None);
    EXPECT_EQ(good.runSeconds, 2.5);
    EXPECT_EQ(good.now, DateTime::FromDate(2026, 12, 24, 9, 30));
    EXPECT_EQ(good.seed, 7u);
    const GameOptions shot = read({"--shot", "x.png", "--size", "540x960"});
    EXPECT_EQ(shot.size, IVec2(540, 960));
    EXPECT_EQ(shot.display, EngineOptions::Display::Offscreen);

    // Each has to give a reason rather than a default or a half-read value: 30 February mustn't
    // slide into March, the x after a valid time isn't ignored, and a size needs two numbers above
    // zero.
    const std::vector<std::vector<const char*>> kBad = {{"--fast"},
                                                        {"--run"},
                                                        {"--run", "soon"},
                                                        {"--run", "-1"},
                                                        {"--run", "nan"},
                                                        {"--simulate", ""},
                                                        {"--time-zone", "Moon/Crater"},
                                                        {"--time-zone", "../../../etc/passwd"},
                                                        {"--now", "tomorrow"},
                                                        {"--now", "2026-02-30T10:00"},
                                                        {"--now", "2026-12-24T09:30x"},
                                                        {"--seed", "1.5"},
                                                        {"--size", "540"},
                                                        {"--size", "0x960"},
                                                        {"--user-dir"}};
    for (const auto& arguments : kBad)
        EXPECT_NE(read(arguments).error, "") << arguments[0] << " " << arguments.back();
}

// A screen with one piece of state. It hands out its tab as entrance data and takes it back on
// entering, so the history can restore the tab even in a new object.
struct TestShopActivity : Activity {
    struct TransitionData : IActivityTransitionData {
        explicit TransitionData(int tab) : tab(tab) {}
        int tab;
    };
    bool OnActivityEnter(EntranceData data, Callback onEntered) override {
        // Without data of its own type the tab stays as it is. The cast comes first because data
        // is moved away in the next step.
        if (const auto own = std::dynamic_pointer_cast<const TransitionData>(data)) tab = own->tab;
        return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
    }
    EntranceData GetActivityEntranceData() const override { return std::make_shared<TransitionData>(tab); }
    int tab = 0;
    HAS_FIELDS(TestShopActivity);
};
struct TestMapActivity : Activity {
    HAS_FIELDS(TestMapActivity);
};
FIELDS(TestShopActivity, Activity)
FIELDS(TestMapActivity, Activity)

TEST(Activities, LeadBackToEachScreenAsItWas) {
    TestGame game;
    InitializeDisplay(game.GetServices());
    Stages::RunAll(game.GetServices());
    ActivityController& activities = game.Get<ActivityController>();
    ActivityTransitionController& history = game.Get<ActivityTransitionController>();
    const auto current = [&] { return std::string(activities.CurrentActivity()->ClassName()); };
    // Looks the screen up anew each time, as navigating may replace the object. The shop must be
    // current, since CastTo gives null for another class.
    const auto tab = [&] { return CastTo<TestShopActivity>(activities.CurrentActivity())->tab; };

    activities.EnterActivity<HomeActivity>();
    activities.EnterActivity<TestShopActivity>();
    // Changed after entering, so the 3 can only return through the data the screen hands out.
    CastTo<TestShopActivity>(activities.CurrentActivity())->tab = 3;
    activities.EnterActivity<TestMapActivity>();
    activities.EnterActivity<TestMapActivity>();    // replaces itself
    EXPECT_EQ(history.GetHistory(),
              "State History: HomeActivity, TestShopActivity, \nCurrent Activity: TestMapActivity");
    history.NavigateBack();
    EXPECT_EQ(tab(), 3);
    activities.EnterActivity<TestMapActivity>();
    // Data given here wins over the saved data: the shop opens at 5, not at 3.
    history.NavigateBack(std::make_shared<TestShopActivity::TransitionData>(5));
    EXPECT_EQ(tab(), 5);
    history.NavigateBack();
    EXPECT_EQ(current(), "HomeActivity");
    EXPECT_TRUE(history.History().empty());
    history.NavigateBack();    // nothing lies before the camp
    EXPECT_EQ(current(), "HomeActivity");

    // 100 entries leave 100 screens behind, of which the history keeps 40.
    for (int i = 0; i < 50; ++i) {
        activities.EnterActivity<TestShopActivity>();
        activities.EnterActivity<TestMapActivity>();
        game.Frame();
    }
    EXPECT_EQ(history.History().size(), 40u);
    // A class that isn't an activity is answered with null.
    EXPECT_EQ(activities.EnterActivity(ActivityController::StaticClass()), nullptr);
}
