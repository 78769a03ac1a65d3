#include "economy/Camp.h"

#include "core/CooldownController.h"
#include "core/IdleTimeService.h"
#include "core/SimulationController.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "data/GameData.h"
#include "data/GameDataCreator.h"
#include "data/InventoryDomainController.h"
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
#include "progression/BuildTreeDomainController.h"
#include "progression/PermanentTreeDomainController.h"

Camp::Camp(Start start) {
    Get<TimeProvider>().SetServerTimeOffset({}, true);
    Get<TimeMetricsService>().Initialize();
    Get<IdleTimeService>().Initialize();
    Get<SimulationController>().Initialize();
    Get<CooldownController>().Initialize();
    Get<GameData>().PopulateFromFile("");
    Get<GameDataCreator>().Initialize();
    Get<CampaignDomainController>().Initialize();
    Get<InventoryDomainController>().Initialize();
    Get<BuildingsDomainController>().Initialize();
    Get<OreOrbDomainController>().Initialize();
    Get<BuildTreeDomainController>().Initialize();
    Get<PermanentTreeDomainController>().Initialize();
    Get<MarketDomainController>().Initialize();
    Get<IdleRewardDomainController>().Initialize();
    Get<ItemProductionDomainController>().Initialize();
    Get<MineDomainController>().Initialize();
    Get<OrderDomainController>().Initialize();
    Get<BoostersDomainController>().Initialize();
    if (start == Start::NewGame) Get<GameState>().InitNewDefaultCampaign();
}

void Camp::Give(CurrencyType type, const BigAmount& amount) {
    Get<InventoryDomainController>().AddCurrency(type, amount);
}
void Camp::Give(ItemType type, float quantity) { Get<InventoryDomainController>().AddItem(type, quantity); }
BigAmount Camp::Held(CurrencyType type) { return Get<InventoryDomainController>().GetCurrencyQuantity(type); }
float Camp::Held(ItemType type) { return Get<InventoryDomainController>().GetItemQuantity(type); }

void Camp::OpenEverything() {
    auto& tree = Get<BuildTreeDomainController>();
    for (SkillNode* node : tree.Skills())
        if (Skill* skill = node->AsSkill()) tree.UnlockSkill(*skill);
}

void Camp::BuildMines(int count, int level) {
    auto& mines = Get<MineDomainController>();
    for (int id = 1; id <= count; ++id) {
        mines.AddMine(id);
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            mines.GetMine(id)->SetLevel(stat, level);
    }
}

void Camp::Simulate(double seconds, float step) {
    for (double left = seconds; left > 0; left -= step)
        Get<SimulationController>().FastForwardUnclamped(step);
}
