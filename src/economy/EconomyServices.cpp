#include "economy/EconomyServices.h"

#include "economy/BoostersDomainController.h"
#include "economy/BuildingsDomainController.h"
#include "economy/CampaignDomainController.h"
#include "economy/GameState.h"
#include "economy/IdleRewardDomainController.h"
#include "economy/ItemProductionDomainController.h"
#include "economy/MarketDomainController.h"
#include "economy/MineDomainController.h"
#include "economy/OrderDomainController.h"
#include "economy/OreOrbDomainController.h"
#include "economy/PrestigeRewardCalculator.h"
#include "economy/StatModifierDomainController.h"
#include "engine/base/Services.h"

void AddEconomyServices(Services& services) {
    services.Add<BoostersDomainController>();
    services.Add<BuildingsDomainController>();
    services.Add<CampaignDomainController>();
    services.Add<GameState>();
    services.Add<IdleRewardDomainController>();
    services.Add<ItemProductionDomainController>();
    services.Add<MarketDomainController>();
    services.Add<MineDomainController>();
    services.Add<OrderDomainController>();
    services.Add<OreOrbDomainController>();
    services.Add<PrestigeRewardCalculator>();
    services.Add<StatModifierDomainController>();
}
