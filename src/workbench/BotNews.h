#pragma once

#include "core/CampaignType.h"
#include "engine/base/Services.h"

#include <set>
#include <string>

class BuildTreeDomainController;
class CampaignDomainController;
class GemUpgradesDomainController;
class Manager20DomainController;
class MineDomainController;
class OrderDomainController;
class PerkDomainController;
class PermanentTreeDomainController;
class RelicDomainController;
class RoomDomainController;
class TreeDomainController;

// Remembers everything a player has ever had: chapters, mines, plans, an order, traditions, chiefs, runes,
// relics, perks, and of events their mines, plans and milestones. What a new camp builds again is no news.
class BotNews {
public:
    std::string Next();    // all since the last time it was asked, for people

private:
    std::string NextOfEvent(CampaignType event, const std::string& place);
    void Note(std::string name);
    void LookAt(const TreeDomainController& tree, const std::string& name);

    Injected<CampaignDomainController> m_campaign;
    Injected<MineDomainController> m_mines;
    Injected<OrderDomainController> m_orders;
    Injected<BuildTreeDomainController> m_plans;
    Injected<PermanentTreeDomainController> m_traditions;
    Injected<Manager20DomainController> m_chiefs;
    Injected<RoomDomainController> m_runes;
    Injected<RelicDomainController> m_relics;
    Injected<PerkDomainController> m_perks;
    Injected<GemUpgradesDomainController> m_gemUpgrades;
    std::set<std::string> m_known;
    std::string m_news;
};
