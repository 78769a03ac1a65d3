/*
 * Runs the start-up as a chain of steps, in which each step calls the next one or hands it to
 * WaitFor. Entering the activity starts PrimaryLoad; the chain then waits in turn for the server's
 * time, the ads, the transitions and the remote configuration, and ends by entering the
 * auto-login, whose completion enters the login. BeginStage keeps the running step's name and
 * start in two fields, so that the next call can log how long it took. An error from the first of
 * the Stages breaks the chain, and the engine is told to quit with code 1.
 */
#include "startup/InitialLoadActivity.h"

#include "core/CoroutineController.h"
#include "core/RenderController.h"
#include "core/TelemetryDispatch.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "liveops/tournament/LeaderboardService.h"
#include "presentation/ActivityController.h"
#include "presentation/ScreenLockerPlates.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/DragThresholdController.h"
#include "screens/economy/ad/AdPoster.h"
#include "services/ads/AdService.h"
#include "services/online/RemoteConfig.h"
#include "services/online/ServerTimeSyncService.h"
#include "startup/AutoLoginActivity.h"
#include "startup/EarlyNotice.h"
#include "startup/LoginActivity.h"
#include "startup/Stages.h"

#include <utility>

FIELDS(InitialLoadActivity, Activity)

bool InitialLoadActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    Activity::OnActivityEnter(std::move(data), std::move(onEntered));
    PrimaryLoad();
    return true;
}

void InitialLoadActivity::PrimaryLoad() {
    BeginStage("PrimaryLoad");
    RenderController& frames = m_services.Get<RenderController>();
    frames.Initialize();
    frames.SetBaseFps(120);    // until there is something to see nobody waits for the next one
    ScreenLockerPlates::Make(m_services);
    m_services.Get<DragThresholdController>().Initialize();
    // A limit of 0 sets no timer, so the start stays here until the service answers. The bool it
    // answers with is dropped: the game goes on either way.
    WaitFor("the server's time", 0, &InitialLoadActivity::ContinuePrimaryLoad, [this](auto onReady) {
        m_services.Get<ServerTimeSyncService>().Initialize([onReady](bool) { onReady(); });
    });
}

void InitialLoadActivity::ContinuePrimaryLoad() {
    BeginStage("ContinuePrimaryLoad");
    if (const std::string error = Stages::ContinuePrimaryLoad(m_services); !error.empty()) {
        LogError(this, "The game can't start. {}", error);
        // Play copies this record once the engine's run is over, and RunGame shows it as a notice.
        // The return matters as much: the later stages must not run without the tables.
        m_services.Get<StartFailure>() = {"#UI_START_FAILS", "#UI_START_FAILS_DESC", error};
        m_services.Get<Engine>().Quit(1);
        return;
    }
    BeginStage("SecondaryLoad");
    Stages::SecondaryLoad(m_services);
    BeginStage("Tertiary");
    Stages::Tertiary(m_services);
    m_services.Get<TelemetryDispatch>().ItitializeMMPOnly();
    // Goes on with the answer or after 5 seconds of real time, whichever comes first.
    WaitFor("the ads", 5, &InitialLoadActivity::Quaternary,
            [this](auto onReady) { m_services.Get<AdService>().Initialize(onReady); });
}

void InitialLoadActivity::Quaternary() {
    BeginStage("Quaternary");
    m_services.Get<TelemetryDispatch>().Initialize();
    m_services.Get<ViewEventController>().Initialize();
    m_services.Get<AdPosterController>().Initialize();
    WaitFor("the transitions", 0, &InitialLoadActivity::Quinary,
            [this](auto onReady) { m_services.Get<ViewTransitionController>().Initialize(onReady); });
}

void InitialLoadActivity::Quinary() {
    BeginStage("Quinary");
    // It limits itself to 3 seconds, which stand still while the game is paused.
    WaitFor("the remote configuration", 0, &InitialLoadActivity::Senary,
            [this](auto onReady) { m_services.Get<RemoteConfig>().Initialize(onReady); });
}

void InitialLoadActivity::Senary() {
    BeginStage("Senary");
    m_services.Get<LeaderboardService>();    // makes up its rivals
    InitialLoadComplete();
}

void InitialLoadActivity::InitialLoadComplete() {
    // The empty name logs the time of the last step and starts no new one.
    BeginStage("");
    ActivityController& activities = m_services.Get<ActivityController>();
    auto data = std::make_shared<AutoLoginActivity::TransitionData>();
    // Holds on to the activity controller and not to this activity, which needn't exist any more
    // when the auto-login is done.
    data->onComplete = [&activities] { activities.EnterActivity<LoginActivity>(); };
    activities.EnterActivity<AutoLoginActivity>(std::move(data));
}

void InitialLoadActivity::WaitFor(std::string_view what, float limitSeconds, Stage next,
                                  const std::function<void(std::function<void()>)>& start) {
    // A late answer may find this activity gone; that it is late is all it can still learn.
    const auto isWaiting = std::make_shared<bool>(true);
    // The timer and the answer share one flag, and whoever finds it true clears it and goes on.
    // With a limit of 5, an answer after 7 seconds finds false and does nothing; an answer after 2
    // seconds leaves the timer nothing to do. The timer is set before the service is started, as
    // the service may answer at once.
    if (limitSeconds > 0)
        m_services.Get<CoroutineController>().DelayActionRealTime(
            [this, isWaiting, what, next] {
                // The flag must be asked before anything of this activity is touched.
                if (!std::exchange(*isWaiting, false)) return;
                LogWarning(this, "No answer from {}, so the game starts without", what);
                (this->*next)();
            },
            limitSeconds);
    start([this, isWaiting, next] {
        if (std::exchange(*isWaiting, false)) (this->*next)();
    });
}

void InitialLoadActivity::BeginStage(std::string_view name) {
    const double now = m_services.Get<FrameTime>().RealNow();
    if (!m_stage.empty()) LogInfo(this, "{} took {:.3f} s", m_stage, now - m_stageBegan);
    // Only a view is kept, so the name must live until the next call, as a literal does.
    m_stage = name;
    m_stageBegan = now;
}
