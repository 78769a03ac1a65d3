#pragma once

#include "engine/base/Services.h"

#include <set>
#include <string>

class BuildTreeDomainController;
class CampaignDomainController;
class Manager20DomainController;
class MineDomainController;
class PerkDomainController;
class PermanentTreeDomainController;
class RelicDomainController;
class RoomDomainController;
class TreeDomainController;

// Remembers everything a player has ever had: chapters, mines, plans, traditions, chiefs, runes, relics,
// perks. What a new camp builds again is no news.
class BotNews {
public:
    explicit BotNews(Services& services);
    std::string Next();    // all since the last time it was asked, for people

private:
    void Note(std::string name);
    void LookAt(const TreeDomainController& tree, const char* name);

    Injected<CampaignDomainController> m_campaign;
    Injected<MineDomainController> m_mines;
    Injected<BuildTreeDomainController> m_plans;
    Injected<PermanentTreeDomainController> m_traditions;
    Injected<Manager20DomainController> m_chiefs;
    Injected<RoomDomainController> m_runes;
    Injected<RelicDomainController> m_relics;
    Injected<PerkDomainController> m_perks;
    std::set<std::string> m_known;
    std::string m_news;
};
