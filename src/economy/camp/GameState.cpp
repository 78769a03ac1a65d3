/*
 * Keeps the saved game as one JSON document and moves campaigns between it and the controllers. A
 * switch stores the campaign that is left, then fills the controllers from the node of the other
 * one, or with starting resources if it has none. While a campaign is played its node grows stale,
 * until a switch or GetJSON stores it again.
 */
#include "economy/camp/GameState.h"

#include "core/GameConstants.h"
#include "core/StateSerializer.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "engine/base/Log.h"

#include <utility>

namespace {
// Stacks that were saved before their kind was switched on. Only now all bonuses on prices act.
void SellAutoSold(Services& services) {
    auto& inventory = services.Get<InventoryDomainController>();
    // Walks a copy of the list, so that nothing a sale sets off can disturb the loop.
    for (const ItemType type : std::vector(inventory.AutoSellItems()))
        if (inventory.Has(type, 1)) inventory.SellAll(type);
}
}    // namespace

bool GameState::StateExists(CampaignType type) const { return m_stateJSON.HasNonNull(EnumName(type)); }

// Goes down one key at a time; an empty path gives the campaign's whole node. A key that is
// missing or null ends the search with a line in the log.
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
    // The campaign is filled only if the common part went well, and an error in either returns
    // before listeners hear of a loaded game.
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
    // Must come before Enter, which replaces the current campaign. It also writes the node from
    // which the way back is restored if the other campaign fails to load.
    StoreCurrentCampaign();
    // Has to happen before Enter, which takes a missing node as the sign to start afresh.
    if (m_campaignDC->BeginsAnew(type)) DestroyState(type);
    std::string error = Enter(type);
    // Half restored, the campaign would soon be saved over its good state: back to where the player came
    // from.
    if (!error.empty()) Enter(left);
    onGameStateLoaded.Raise();
    SellAutoSold(m_services);
    return error;
}

std::string GameState::Enter(CampaignType type) {
    // The new campaign comes first, because loading and starting resources both work on the
    // current one. Then the serializer forgets what belonged to the campaign before, so that none
    // of it mixes with what is filled in next.
    m_campaignDC->SetCampaign(type);
    m_stateSerializer->Forget(Lives::AsLongAsTheCampaign);
    if (StateExists(type)) return m_stateSerializer->Populate(m_stateJSON[EnumName(type)]);
    m_campaignDC->CurrentCampaign().AddStartingResources();
    return {};
}

const Json& GameState::GetJSON(int version) {
    Json& common = m_stateJSON["Common"];
    common = m_stateSerializer->GetCommonData(std::move(common));
    StoreCurrentCampaign();
    m_stateJSON["version"] = version;
    // This is the document itself, not a copy: it changes with the next switch or save.
    return m_stateJSON;
}
