/*
 * Gathers what the chapter popup shows: number, title and description, and from the second chapter
 * on the new goods and chiefs. Create reads the current campaign and passes its zero-based area
 * index to two helpers, which pick out what belongs to that chapter. The definitions come from the
 * current campaign type.
 */
#include "screens/progression/chapters/ChapterInfoRenderData.h"

#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/production/ItemProductionDomainController.h"

#include <algorithm>

ChapterInfoRenderData ChapterInfoRenderData::Factory::Create() const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    const int area = campaign.CurrentAreaIndex();
    // Area 0 is shown as chapter 1.
    ChapterInfoRenderData data{.chapterIndex = area + 1,
                               .chapterTitle = campaign.CurrentArea().areaName,
                               .description = campaign.CurrentArea().description};
    // Area 0 has none before it: NewItems would ask for chapter -1.
    if (area == 0) return data;
    data.itemsRenderData = NewItems(area);
    data.managersRenderData = UnlockedManagers(area);
    return data;
}

std::vector<TileRenderDataPtr> ChapterInfoRenderData::Factory::NewItems(int areaIndex) const {
    const std::vector<ItemType> before = m_itemProductionDC->GetAvailableItemTypesByChapter(areaIndex - 1);
    std::vector<TileRenderDataPtr> items;
    for (const ItemType type : m_itemProductionDC->GetAvailableItemTypesByChapter(areaIndex)) {
        // If A and B were available before and A, B and C are now, only C gets a tile.
        if (std::ranges::count(before, type)) continue;
        const ItemDefinition* item =
            m_gameDataDC->GetItemDefinition(m_campaignDC->CurrentCampaignType(), type);
        // A type without a definition is left out.
        if (!item) continue;
        items.push_back(std::make_shared<TileRenderData>());
        items.back()->imageKey = item->iconKey;
    }
    return items;
}

std::vector<std::shared_ptr<Manager20RenderData>> ChapterInfoRenderData::Factory::UnlockedManagers(
    int areaIndex) const {
    std::vector<std::shared_ptr<Manager20RenderData>> managers;
    // Compared with the zero-based index: a chief with unlocksAtChapter 2 is listed when the popup
    // says chapter 3.
    for (const ManagerDefinition& manager :
         m_gameDataDC->GetManagerDefinitions(m_campaignDC->CurrentCampaignType()))
        if (manager.unlocksAtChapter == areaIndex) {
            managers.push_back(m_managerRenderDataFactory->Create(manager));
            managers.back()->useAltMaterial = true;    // somebody to look forward to
        }
    return managers;
}
