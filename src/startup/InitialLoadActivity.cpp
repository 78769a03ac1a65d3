#include "startup/InitialLoadActivity.h"

#include "core/ABTestDomainController.h"
#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "core/IdleTimeService.h"
#include "core/LocalizationManager.h"
#include "core/SimulationController.h"
#include "core/TelemetryDispatch.h"
#include "core/TimeMetricsService.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "presentation/ActivityController.h"
#include "services/RemoteConfig.h"
#include "services/ServerTimeSyncService.h"
#include "startup/AutoLoginActivity.h"
#include "startup/LoginActivity.h"

FIELDS(InitialLoadActivity, Activity)

bool InitialLoadActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    Activity::OnActivityEnter(std::move(data), std::move(onEntered));
    PrimaryLoad();
    return true;
}

// What stands in brackets has its place in the order but isn't there yet.

void InitialLoadActivity::PrimaryLoad() {
    BeginStage("PrimaryLoad");
    // [RenderController] [ResourceCache: env, unit, tex, au, prefab, vfx, ability, ui]
    WaitFor("the server's time", 0, &InitialLoadActivity::ContinuePrimaryLoad, [this](auto onReady) {
        m_services.Get<ServerTimeSyncService>().Initialize([onReady](bool) { onReady(); });
    });
}

void InitialLoadActivity::ContinuePrimaryLoad() {
    BeginStage("ContinuePrimaryLoad");
    Initialize<TimeMetricsService>();
    Initialize<IdleTimeService>();
    Initialize<SimulationController>();
    Initialize<CooldownController>();
    // [TimedEventsController]
    Initialize<ABTestDomainController>();
    // [GameDataLoader] [GameDataCreator]
    Initialize<LocalizationManager>();
    // [CampaignDomainController] [InventoryDomainController] [Manager20DomainController]
    // [MapDomainController] [BuildingsDomainController] [AdDomainController] [OreOrbDomainController]
    // [LootboxDomainController] [ShopDomainController] [BuildTreeDomainController]
    // [PermanentTreeDomainController] [MarketDomainController] [TournamentDomainController]
    // [RoverDomainController] [PerkDomainController] [RelicDomainController] [ValorGeneratorDomainController]
    // [GemUpgradesDomainController]
    SecondaryLoad();
}

void InitialLoadActivity::SecondaryLoad() {
    BeginStage("SecondaryLoad");
    // [IdleRewardDomainController] [PlayerHUDController] [ItemProductionDomainController]
    // [MineDomainController] [BeaconDomainController] [DebugPanelController and the frame rate, for
    // developers]
    Tertiary();
}

void InitialLoadActivity::Tertiary() {
    BeginStage("Tertiary");
    // [OrderDomainController] [OffersDomainController] [TutorialDomainController] [WelcomeBackController]
    // [AnimatedCurrencyController] [RateUsDomainController] [BoostersDomainController]
    // [SeasonDomainController] [AchievementsDomainController]
    m_services.Get<TelemetryDispatch>().ItitializeMMPOnly();
    // [AdService]
    Quaternary();
}

void InitialLoadActivity::Quaternary() {
    BeginStage("Quaternary");
    m_services.Get<TelemetryDispatch>().Initialize();
    // [ViewEventController] [ViewTransitionController]
    Quinary();
}

void InitialLoadActivity::Quinary() {
    BeginStage("Quinary");
    // It limits itself to 3 seconds, which stand still while the game is paused.
    WaitFor("the remote configuration", 0, &InitialLoadActivity::Senary,
            [this](auto onReady) { m_services.Get<RemoteConfig>().Initialize(onReady); });
}

void InitialLoadActivity::Senary() {
    BeginStage("Senary");
    // [LeaderboardService]
    InitialLoadComplete();
}

void InitialLoadActivity::InitialLoadComplete() {
    BeginStage("");
    ActivityController& activities = m_services.Get<ActivityController>();
    auto data = std::make_shared<AutoLoginActivity::TransitionData>();
    data->onComplete = [&activities] { activities.EnterActivity<LoginActivity>(); };
    activities.EnterActivity<AutoLoginActivity>(std::move(data));
}

void InitialLoadActivity::WaitFor(std::string_view what, float limitSeconds, Stage next,
                                  const std::function<void(std::function<void()>)>& start) {
    // A late answer may find this activity gone; that it is late is all it can still learn.
    const auto isWaiting = std::make_shared<bool>(true);
    if (limitSeconds > 0)
        m_services.Get<CoroutineController>().DelayActionRealTime(
            [this, isWaiting, what, next] {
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
    m_stage = name;
    m_stageBegan = now;
}
