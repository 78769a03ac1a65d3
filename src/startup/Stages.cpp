/*
 * Initializes the game's services in three stages, each a plain list worked through from top to
 * bottom. The first also reads the game's tables and is the only one that can fail, which it tells
 * by returning a text; the other two must follow only when that text is empty. Nothing is kept
 * here: all state lives in the services. InitialLoadActivity calls the stages one by one, and
 * RunAll does the same in a single call.
 */
#include "startup/Stages.h"

#include "core/ABTestDomainController.h"
#include "core/CooldownController.h"
#include "core/GameConstants.h"
#include "core/IdleTimeService.h"
#include "core/LocalizationManager.h"
#include "core/SimulationController.h"
#include "core/TimeMetricsService.h"
#include "data/GameData.h"
#include "data/GameDataCreator.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/expeditions/RoverDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/RateUsDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/widgets/FPSOverlayUpdater.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/perks/PerkDomainController.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"
#include "screens/developer/DebugPanelController.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/liveops/purchase/GemsPurchased.h"
#include "services/ads/AdDomainController.h"

// Time, simulation, cooldowns, timed events and tests come before the tables; the texts and the
// domain controllers come after. A failure in the middle undoes nothing: what was initialized
// above the tables stays so, and the caller is expected to give up, as InitialLoadActivity does by
// quitting.
std::string Stages::ContinuePrimaryLoad(Services& services) {
    services.Get<TimeMetricsService>().Initialize();
    services.Get<IdleTimeService>().Initialize();
    services.Get<SimulationController>().Initialize();
    services.Get<CooldownController>().Initialize();
    services.Get<TimedEventsController>().Initialize();
    services.Get<ABTestDomainController>().Initialize();
    auto& gameData = services.Get<GameData>();
    // The file's name goes in front, so an error "no such table" comes back as "GameData/gameData:
    // no such table". This text ends up in the notice the player sees.
    if (!gameData.PopulateFromFile("GameData/gameData")) return "GameData/gameData: " + gameData.Error();
    // From here on the tables are filled, so a service that needs them at its start belongs below
    // this line.
    services.Get<GameDataCreator>().Initialize();
    services.Get<LocalizationManager>().Initialize();
    services.Get<CampaignDomainController>().Initialize();
    services.Get<InventoryDomainController>().Initialize();
    services.Get<Manager20DomainController>().Initialize();
    services.Get<RoomDomainController>().Initialize();
    services.Get<BuildingsDomainController>().Initialize();
    services.Get<AdDomainController>().Initialize();
    services.Get<OreOrbDomainController>().Initialize();
    services.Get<LootboxDomainController>().Initialize();
    services.Get<ShopDomainController>().Initialize();
    services.Get<BuildTreeDomainController>().Initialize();
    services.Get<PermanentTreeDomainController>().Initialize();
    services.Get<MarketDomainController>().Initialize();
    services.Get<TournamentDomainController>().Initialize();
    services.Get<RoverDomainController>().Initialize();
    services.Get<PerkDomainController>().Initialize();
    services.Get<RelicDomainController>().Initialize();
    services.Get<ValorGeneratorDomainController>().Initialize();
    services.Get<GemUpgradesDomainController>().Initialize();
    // The empty text is the sign of success that both callers test for.
    return {};
}

// Can't report a failure, so call it only after ContinuePrimaryLoad has returned an empty text.
void Stages::SecondaryLoad(Services& services) {
    services.Get<IdleRewardDomainController>().Initialize();
    services.Get<PlayerHUDController>().Initialize();
    services.Get<ItemProductionDomainController>().Initialize();
    services.Get<MineDomainController>().Initialize();
    services.Get<BeaconDomainController>().Initialize();
    // Read once, at this moment: Play sets debugControlsEnabled from the player's settings before
    // start-up begins, and a change after this stage adds no panel.
    const GameConstants& constants = services.Get<GameConstants>();
    if (constants.debugControlsEnabled) services.Get<DebugPanelController>().Initialize();
    // The counter needs both switches. With the controls off it stays away even if it is enabled
    // itself; with only the controls on there is the panel alone.
    if (constants.debugControlsEnabled && constants.debugFPSCounterEnabled)
        FPSOverlayUpdater::CreateFPSOverlay(services);
}

// Follows SecondaryLoad directly in both callers. In the start-up the ad service, telemetry and
// the remote configuration are initialized only after this stage, so nothing in this list can
// count on them being ready.
void Stages::Tertiary(Services& services) {
    services.Get<OrderDomainController>().Initialize();
    services.Get<OffersDomainController>().Initialize();
    services.Get<TutorialDomainController>().Initialize();
    services.Get<WelcomeBackController>().Initialize();
    services.Get<RewardFlight>().Initialize();
    services.Get<GemsPurchasedNotices>().Initialize();
    services.Get<RateUsDomainController>().Initialize();
    services.Get<BoostersDomainController>().Initialize();
    services.Get<SeasonDomainController>().Initialize();
    services.Get<AchievementsDomainController>().Initialize();
}

// Stops at the first stage's error and passes it on unchanged, with the later stages not begun.
// What InitialLoadActivity initializes around the stages, such as the render controller, the
// server's time, the ads and telemetry, isn't initialized here; whoever needs it must see to it.
std::string Stages::RunAll(Services& services) {
    std::string error = ContinuePrimaryLoad(services);
    if (!error.empty()) return error;
    SecondaryLoad(services);
    Tertiary(services);
    return {};
}
