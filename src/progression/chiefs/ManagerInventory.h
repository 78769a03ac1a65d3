#pragma once

#include "core/CampaignType.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"
#include "progression/chiefs/Manager20.h"

#include <memory>
#include <vector>

class GameDataDomainController;

// The chiefs that the player owns in one campaign, and their spare cards.
class ManagerInventory {
public:
    explicit ManagerInventory(CampaignType campaign);

    // Hires the chief if he is new, at that level, for one of the cards; all others are spare. False, and a
    // line in the log, if there is no such chief in the campaign, or without a card.
    bool AddManager(int id, int count, int level = 0);

    CampaignType GetCampaignType() const { return m_campaignType; }
    const std::vector<std::unique_ptr<Manager20>>& Managers() const { return m_managers; }    // as they came
    Manager20* GetManager(int id) const;    // none if not owned
    bool Has(int id) const { return GetManager(id) != nullptr; }

    int GetDuplicateCount(int id) const;
    int GetAllDuplicatesCount() const;
    void RemoveDuplicates(int id, int count) { m_collectedCardMap[id] -= count; }

    Json GetJson() const;
    bool PopulateJson(const Json& saved);    // into an empty one. False as soon as a chief is unknown.

private:
    Injected<GameDataDomainController> m_gameDataDC;
    CampaignType m_campaignType;
    std::vector<std::unique_ptr<Manager20>> m_managers;
    OrderedMap<int, int> m_collectedCardMap;    // spare cards by chief
};
