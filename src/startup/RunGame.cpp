#include "startup/RunGame.h"

#include "core/GameFolders.h"
#include "core/LocalPrefs.h"
#include "core/Random.h"
#include "engine/base/Clock.h"
#include "engine/base/Services.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Folders.h"
#include "engine/scene/Scene.h"
#include "presentation/ActivityController.h"
#include "services/Settings.h"
#include "startup/Composition.h"
#include "startup/GameOptions.h"
#include "startup/InitialLoadActivity.h"

#include <cstdlib>
#include <ctime>

namespace {
constexpr const char* kName = "copperfang";

// The machine's clock, put forward or back.
class ShiftedTimeSource : public TimeSource {
public:
    explicit ShiftedTimeSource(int64_t shift) : m_shift(shift) {}
    int64_t UtcMicroseconds() const override { return TimeSource::UtcMicroseconds() + m_shift; }

private:
    int64_t m_shift;
};
}    // namespace

int RunGame(const GameOptions& options) {
    if (!options.timeZone.empty()) {
        setenv("TZ", options.timeZone.c_str(), 1);
        tzset();
    }
    const std::filesystem::path gameFolder = Folders::FindGame(kName);
    if (gameFolder.empty()) return 1;
    const Folders::User user = Folders::FindUser(kName, options.userFolder);
    GameFolders folders(gameFolder, user.data, user.settings);

    const int64_t machineNow = TimeSource().UtcMicroseconds();
    const int64_t now = options.now ? options.now->ToUnixMicroseconds() : machineNow;
    ManualTimeSource simulatedClock(now);

    Services services;
    EngineOptions engineOptions;
    engineOptions.display = options.display;
    if (options.simulateSeconds) engineOptions.clock = &simulatedClock;
    Engine engine(services, engineOptions);
    if (!engine.IsReady()) return 1;
    if (!options.simulateSeconds)
        services.AddMaker<TimeSource>(
            [shift = now - machineNow](Services&) { return std::make_unique<ShiftedTimeSource>(shift); });
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);
    if (!services.Get<Settings>().IsReadable()) return 1;
    if (options.seed) services.Get<Random>().Seed(*options.seed);

    services.Get<ActivityController>().EnterActivity<InitialLoadActivity>();
    if (options.runSeconds)
        services.Get<Scene>().Run([&engine, seconds = static_cast<float>(*options.runSeconds)]() -> Routine {
            co_await RealSeconds{{seconds}};
            engine.Quit();
        });
    if (options.simulateSeconds) {
        engine.Simulate(*options.simulateSeconds);
        if (!engine.IsOver()) engine.Quit();
    }
    const int exitCode = engine.Run();
    services.Get<LocalPrefs>().Save();
    return exitCode;
}
