#include "economy/camp/GameState.h"

#include "core/GameConstants.h"
#include "core/SessionPrefs.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/ColonizationDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Log.h"
#include "liveops/tasks/TasksDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "services/saves/StateSerializer.h"

#include <utility>

namespace {
template <class T>
void Reset(Services& services) {
    services.Get<T>().Reset();
}

// Whoever holds something of the current campaign forgets it before another one is entered, in this order.
constexpr void (*kForgetCampaign[])(Services&) = {
    [](Services& services) { services.Get<ManagerDomainController>().DeepReset(); },
    Reset<Manager20DomainController>,
    Reset<BuildTreeDomainController>,
    Reset<ItemProductionDomainController>,
    Reset<BeaconDomainController>,
    Reset<ColonizationDomainController>,
    Reset<MineDomainController>,
    Reset<BoostersDomainController>,
    Reset<IdleRewardDomainController>,
    Reset<InventoryDomainController>,
    Reset<OreOrbDomainController>,
    Reset<MarketDomainController>,
    [](Services& services) { services.Get<OrderDomainController>().RecreateOrders(true); },
    Reset<TutorialDomainController>,
    Reset<SessionPrefs>,
    Reset<RoomDomainController>,
    Reset<TasksDomainController>,
    Reset<BuildingsDomainController>,
    Reset<TournamentDomainController>,
};

// Stacks that were saved before their kind was switched on. Only now all bonuses on prices act.
void SellAutoSold(Services& services) {
    auto& inventory = services.Get<InventoryDomainController>();
    for (const ItemType type : std::vector(inventory.AutoSellItems()))
        if (inventory.Has(type, 1)) inventory.SellAll(type);
}
}    // namespace

bool GameState::StateExists(CampaignType type) const { return m_stateJSON.HasNonNull(EnumName(type)); }

const Json* GameState::GetNode(CampaignType type, Path path) const {
    const Json* node = &m_stateJSON[EnumName(type)];
    if (!StateExists(type)) return nullptr;
    for (const std::string_view key : path) {
        if (!node->HasNonNull(key)) {
            LogError(this, "couldn't find key {}", key);
            return nullptr;
        }
        node = &(*node)[key];
    }
    return node;
}

bool GameState::ReplaceNode(CampaignType type, Json value, Path path) {
    const Json* node = GetNode(type, path);
    if (node) const_cast<Json&>(*node) = std::move(value);    // m_stateJSON's own, which isn't const here
    return node != nullptr;
}

void GameState::DestroyState(CampaignType type) {
    if (!StateExists(type)) return;
    m_stateJSON.Remove(EnumName(type));
    onStateDestroyed.Raise();
}

void GameState::InitNewDefaultCampaign() {
    m_stateJSON = Json::Object();
    m_campaignDC->CurrentCampaign().AddStartingResources();
    onGameStateLoaded.Raise();
}

std::string GameState::SetStatesAndLoadDefaultCampaign(Json root) {
    m_stateJSON = std::move(root);
    m_idleRewardDC->Reset();    // the saved game knows since when the player was away
    std::string error = m_stateSerializer->PopulateCommon(m_stateJSON["Common"]);
    if (error.empty())
        error = m_stateSerializer->Populate(m_stateJSON[EnumName(m_gameConstants->defaultCampaignType)]);
    if (!error.empty()) return error;
    onGameStateLoaded.Raise();
    SellAutoSold(m_services);
    return error;
}

void GameState::StoreCurrentCampaign() {
    Json& node = m_stateJSON[EnumName(m_campaignDC->CurrentCampaignType())];
    node = m_stateSerializer->GetProfile(std::move(node));
}

std::string GameState::SwitchCampaign(CampaignType type) {
    const CampaignType left = m_campaignDC->CurrentCampaignType();
    StoreCurrentCampaign();
    std::string error = Enter(type);
    // Half restored, the campaign would soon be saved over its good state: back to where the player came
    // from.
    if (!error.empty()) Enter(left);
    onGameStateLoaded.Raise();
    SellAutoSold(m_services);
    return error;
}

std::string GameState::Enter(CampaignType type) {
    m_campaignDC->SetCampaign(type);
    for (const auto& forget : kForgetCampaign) forget(m_services);
    if (StateExists(type)) return m_stateSerializer->Populate(m_stateJSON[EnumName(type)]);
    m_campaignDC->CurrentCampaign().AddStartingResources();
    return {};
}

const Json& GameState::GetJSON(int version) {
    Json& common = m_stateJSON["Common"];
    common = m_stateSerializer->GetCommonData(std::move(common));
    StoreCurrentCampaign();
    m_stateJSON["version"] = version;
    return m_stateJSON;
}
