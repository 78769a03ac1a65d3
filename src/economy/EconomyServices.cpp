/*
 * Adds the economy's controllers, its GameState, its wallet and its calculator to the services,
 * where other code gets them by type. One call registers all of them.
 */
#include "economy/EconomyServices.h"

#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/ColonizationDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/camp/MainCampWallet.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/camp/RoverDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Services.h"

void AddEconomyServices(Services& services) {
    // The entries stand in alphabetical order and not by who needs whom:
    // StatModifierDomainController comes last, though BoostOrcCollection holds it injected. A new
    // service takes its place by name and needs its header included above, since a forward
    // declaration isn't enough to construct it.
    services.Add<BeaconDomainController>();
    services.Add<BoostersDomainController>();
    services.Add<BuildingsDomainController>();
    services.Add<CampaignDomainController>();
    services.Add<ColonizationDomainController>();
    services.Add<GameState>();
    services.Add<IdleRewardDomainController>();
    services.Add<ItemProductionDomainController>();
    services.Add<MainCampWallet>();
    services.Add<MarketDomainController>();
    services.Add<MineDomainController>();
    services.Add<OrderDomainController>();
    services.Add<OreOrbDomainController>();
    services.Add<PrestigeRewardCalculator>();
    services.Add<RoverDomainController>();
    services.Add<StatModifierDomainController>();
}
