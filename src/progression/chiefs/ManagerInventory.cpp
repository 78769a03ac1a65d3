/*
 * Holds the chiefs of one campaign as objects, and beside them a count of spare cards by chief.
 * The first card of a new id becomes the chief himself, and the rest go into the count. A load
 * sends each saved entry through AddManager, so saved chiefs pass the same checks as new ones.
 */
#include "progression/chiefs/ManagerInventory.h"

#include "core/SavedCount.h"
#include "data/GameDataDomainController.h"
#include "engine/base/FindBy.h"
#include "engine/base/Log.h"

#include <algorithm>

ManagerInventory::ManagerInventory(CampaignType campaign) : m_campaignType(campaign) {}

bool ManagerInventory::AddManager(int id, int count, int level) {
    if (count < 1) {
        LogError(this, "Can't create manager with count below 1, count equals {}", count);
        return false;
    }
    if (!Has(id)) {
        const ManagerDefinition* definition = m_gameDataDC->GetManagerDefinition(m_campaignType, id);
        if (!definition) {
            LogError(this, "Can't create manager, id {}", id);
            return false;
        }
        m_managers.emplace_back(std::make_unique<Manager20>(*definition))->SetLevel(level);
        // The chief himself takes one card: 5 cards of a new id leave 4 spare. For a chief already
        // owned all 5 are added, and the level passed in is ignored.
        --count;
    }
    m_collectedCardMap[id] += count;
    return true;
}

Manager20* ManagerInventory::GetManager(int id) const { return FindBy(m_managers, id, &Manager20::Id); }

int ManagerInventory::GetDuplicateCount(int id) const {
    const int* count = m_collectedCardMap.Find(id);
    return count ? *count : 0;
}

int ManagerInventory::GetAllDuplicatesCount() const {
    int sum = 0;
    for (const auto& [id, count] : m_collectedCardMap) sum += count;
    return sum;
}

Json ManagerInventory::GetJson() const {
    Json unlocked = Json::Array();
    for (const auto& manager : m_managers)
        unlocked.Add(Json::Object({{"id", manager->Id()},
                                   {"level", manager->Level()},
                                   {"cards", GetDuplicateCount(manager->Id())}}));
    return unlocked;
}

bool ManagerInventory::PopulateJson(const Json& saved) {
    return std::all_of(saved.GetItems().begin(), saved.GetItems().end(), [this](const Json& manager) {
        // The card that became the chief isn't in the saved count, so it is added back: 4 saved
        // spares go in as 5 and end as 4. The first failure stops the load, with the chiefs before
        // it already added.
        return AddManager(manager["id"].ToInt(), SavedCount(manager["cards"].ToInt()) + 1,
                          manager["level"].ToInt());
    });
}
