/*
 * Turns the options into a played game and an exit code. RunGame prepares what outlasts a single
 * play: the time zone, the folders, the lock, the steps, the clock's start and the seed. It then
 * hands the parts of the script to Play one by one, and each gets services and an engine of its
 * own over the same folders. Play reports trouble through its exit code and a StartFailure, which
 * RunGame shows once Play has returned. The first exit code other than 0 ends the series.
 */
#include "startup/RunGame.h"

#include "core/GameConstants.h"
#include "core/GameFolders.h"
#include "core/LocalPrefs.h"
#include "core/Random.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Services.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Files.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/Folders.h"
#include "engine/scene/Scene.h"
#include "engine/script/Script.h"
#include "engine/script/ScriptEyes.h"
#include "presentation/ActivityController.h"
#include "presentation/View.h"
#include "screens/developer/DeveloperCommands.h"
#include "services/Settings.h"
#include "services/online/AnalyticsServices.h"
#include "startup/Composition.h"
#include "startup/Display.h"
#include "startup/EarlyNotice.h"
#include "startup/GameOptions.h"
#include "startup/InitialLoadActivity.h"
#include "startup/WindowIcon.h"

#include <csignal>
#include <cstdlib>
#include <ctime>
#include <random>

namespace {
constexpr const char* kName = "copperfang";

// The machine's clock, put forward or back.
class ShiftedTimeSource : public TimeSource {
public:
    // The shift is in microseconds: 3'600'000'000 puts the clock an hour ahead, and it goes on at
    // the machine's pace from there.
    explicit ShiftedTimeSource(int64_t shift) : m_shift(shift) {}
    int64_t UtcMicroseconds() const override { return TimeSource::UtcMicroseconds() + m_shift; }

private:
    int64_t m_shift;
};

// Views know names of their own: "MainMenuView.MENU_TOGGLE:Depot".
class ViewEyes : public ScriptEyes {
public:
    using ScriptEyes::ScriptEyes;
    Object* FindBelow(Component& component, std::string_view path) const override {
        View* view = CastTo<View>(&component);
        return view ? view->GetChildObjectByName(path) : ScriptEyes::FindBelow(component, path);
    }
};

// The script that the options name, or write in short; none, after an error line, if it can't be read.
std::optional<std::string> ReadSteps(const GameOptions& options) {
    // A picture wins over a script if both are given. With shotAfter 2.5 and shot "a.png" the
    // steps are "wait 2.5" and "shot a.png".
    if (!options.shot.empty()) return fmt::format("wait {}\nshot {}", options.shotAfter, options.shot);
    // An empty text means no steps and the game is played all the same; only an absent one stops
    // RunGame.
    if (options.script.empty()) return "";
    std::optional<std::string> steps = Files::Read(options.script);
    if (!steps) Log::Write(LogLevel::Error, "Script", options.script + " can't be read");
    return steps;
}

void TellHowToRepeat(int64_t now, uint64_t seed) {
    const DateTime::Parts time = DateTime::FromUnixMicroseconds(now).GetParts();
    Log::Write(
        LogLevel::Info, "Script",
        fmt::format("--seed {} --now {}-{:02}-{:02}T{:02}:{:02}:{:02}Z plays the same in the same camp", seed,
                    time.year, time.month, time.day, time.hour, time.minute, time.second));
}

// The game from its start to its end, once. The clock moves only if the game is simulated.
int Play(const GameOptions& options, GameFolders& folders, int64_t now, ManualTimeSource* clock,
         const std::string& steps, uint64_t seed, StartFailure& failure) {
    Services services;
    EngineOptions engineOptions;
    engineOptions.display = options.display;
    engineOptions.size = options.size;
    engineOptions.clock = clock;
    // Declared after the services, so it is destroyed before them.
    Engine engine(services, engineOptions);
    if (!engine.IsReady()) {
        failure = {"#UI_NO_GRAPHICS", "#UI_NO_GRAPHICS_DESC"};
        return 1;
    }
    // A manual clock has already gone to the engine with its options. Otherwise the shift is
    // worked out here, not when the maker runs, so time that passes in between counts as played.
    if (!clock)
        services.AddMaker<TimeSource>([shift = now - TimeSource().UtcMicroseconds()](Services&) {
            return std::make_unique<ShiftedTimeSource>(shift);
        });
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);
    if (const std::string& error = services.Get<Settings>().Error(); !error.empty()) {
        // The error is used as a path, and its beginning tells whose file it is: one under
        // "assets/" is looked for in the game's folder, any other in the player's settings.
        const bool isOurs = error.starts_with("assets/");
        const auto folder = isOurs ? folders.Game() : Folders::FindUser(kName, options.userFolder).settings;
        failure = {"#UI_SETTINGS_BROKEN", "#UI_SETTINGS_BROKEN_DESC", (folder / error).string()};
        return 1;
    }
    services.Get<AnalyticsServices>().openedByLink = options.link;
    // Must be set before the first activity is entered, as Stages::SecondaryLoad reads it to
    // decide on the debug panel.
    services.Get<GameConstants>().debugControlsEnabled = services.Get<Settings>()["developerPanel"].ToBool();
    services.Get<Random>().Seed(seed);

    ShowWindowIcon(services);
    InitializeDisplay(services);
    const ViewEyes eyes(services);
    Script script(services, eyes, options.script, steps, &services.Get<DeveloperCommands>(), seed);
    if (options.IsPlayedByItself()) script.Start();    // also without a single step

    services.Get<ActivityController>().EnterActivity<InitialLoadActivity>();
    if (options.runSeconds)
        services.Get<Scene>().Run([&engine, seconds = static_cast<float>(*options.runSeconds)]() -> Routine {
            co_await RealSeconds{{seconds}};
            engine.Quit();
        });
    if (options.simulateSeconds) {
        engine.Simulate(*options.simulateSeconds);
        // If the game ended by itself while simulated, it isn't told to quit a second time.
        if (!engine.IsOver()) engine.Quit();
    }
    const int exitCode = engine.Run();
    services.Get<LocalPrefs>().Save();
    // Copied out now, because the services end with this function.
    failure = services.Get<StartFailure>();
    return exitCode;
}
}    // namespace

int RunGame(const GameOptions& options) {
    // Whoever reads the log may go: the line is lost then, not the game.
    std::signal(SIGPIPE, [](int) {});
    if (!options.timeZone.empty()) {
        // The environment comes first, since tzset reads the zone from it.
        setenv("TZ", options.timeZone.c_str(), 1);
        tzset();
    }
    const std::filesystem::path gameFolder = Folders::FindGame(kName);
    if (gameFolder.empty()) return 1;
    const Folders::User user = Folders::FindUser(kName, options.userFolder);
    GameFolders folders(gameFolder, user.data, user.settings);

    // Held until RunGame returns, so it covers all parts of a script and the notices between them.
    const FolderLock lock(user.data);
    if (lock.IsTaken()) {
        ShowEarlyNotice(options, folders, {"#UI_ALREADY_OPEN", "#UI_ALREADY_OPEN_DESC", user.data.string()});
        return 1;
    }

    const std::optional<std::string> steps = ReadSteps(options);
    if (!steps) return 1;
    // What nobody watches needn't wait, and goes the same way every time.
    const bool isUnseen = options.display != EngineOptions::Display::Window;
    // A given simulateSeconds is enough, even with a window. A script or picture alone is
    // simulated only without one; in a window it follows the running clock.
    const bool isSimulated = options.simulateSeconds || (options.IsPlayedByItself() && isUnseen);
    int64_t now = options.now ? options.now->ToUnixMicroseconds() : TimeSource().UtcMicroseconds();
    // For example, 1'700'000'000'654'321 becomes 1'700'000'000'000'000, which TellHowToRepeat can
    // write down without loss.
    if (isSimulated) now -= now % 1'000'000;    // as exact as the command line
    const uint64_t seed = options.seed.value_or(std::random_device()());
    if (!options.script.empty()) TellHowToRepeat(now, seed);
    int exitCode = 0;
    for (const Script::Part& part : Script::PartsOf(*steps)) {
        if (exitCode != 0) break;
        // Time the player is away between parts: 90.5 seconds move the start by 90'500'000
        // microseconds.
        now += static_cast<int64_t>(part.secondsAway * 1e6);
        ManualTimeSource clock(now);
        StartFailure failure;
        exitCode = Play(options, folders, now, isSimulated ? &clock : nullptr, part.text, seed, failure);
        if (failure) ShowEarlyNotice(options, folders, failure);
        // Play has moved the manual clock, and the next part sets out from where it stopped.
        if (isSimulated) now = clock.UtcMicroseconds();
    }
    return exitCode;
}
