#pragma once

#include "core/CampaignType.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <initializer_list>
#include <string>
#include <string_view>

class CampaignDomainController;
class GameConstants;
class IdleRewardDomainController;
class StateSerializer;

// The document behind the saved game: what is permanent under "Common", and one node for each campaign that
// was ever played. Only the current campaign lives in the controllers; the others rest here until the player
// comes back.
class GameState {
public:
    using Path = std::initializer_list<std::string_view>;

    bool StateExists(CampaignType type) const;    // something is saved of it
    // Inside the saved node of a campaign that isn't being played. None if the path leads nowhere.
    const Json* GetNode(CampaignType type, Path path) const;
    // Puts a value in place of one that is there. False, and a line in the log, if there is none.
    bool ReplaceNode(CampaignType type, Json value, Path path);
    void DestroyState(CampaignType type);

    void InitNewDefaultCampaign();    // a new game
    // From a loaded profile. Answers what is wrong with it: then the controllers are half filled, and nothing
    // may be saved any more.
    std::string SetStatesAndLoadDefaultCampaign(Json root);
    // Leaves the current campaign as it is and enters another, where the player left it or from its start.
    // Answers what went wrong: then the player is back in the campaign that was left, and the other one is as
    // it was saved.
    std::string SwitchCampaign(CampaignType type);

    const Json& GetJSON(int version);    // brought up to date, and stamped with the version of its layout

    Event<> onGameStateLoaded;    // the controllers hold the current campaign: loaded, new or entered
    Event<> onStateDestroyed;

private:
    std::string Enter(CampaignType type);
    void StoreCurrentCampaign();

    Injected<GameConstants> m_gameConstants;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<StateSerializer> m_stateSerializer;
    Services& m_services = Services::Current();

    Json m_stateJSON = Json::Object();
};
