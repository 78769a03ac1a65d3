/*
 * Builds the render data for both lists of chiefs and puts each in its order. Unlocked ones are
 * sorted by the stat they improve, locked ones by the chapter that unlocks them.
 */
#include "screens/progression/chiefs/Managers20ViewRenderData.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "liveops/events/CustomCampaignController.h"

#include <algorithm>
#include <tuple>

namespace {
// Whoever betters something else comes first.
constexpr ManagerStat kOrder[] = {
    ManagerStat::MineSpeed,    ManagerStat::MineCargo,    ManagerStat::SmeltSpeed,   ManagerStat::CraftSpeed,
    ManagerStat::OreSellPrice, ManagerStat::BarSellPrice, ManagerStat::ItemSellPrice};

int PlaceOf(const std::shared_ptr<Manager20RenderData>& chief) {
    // A stat missing from kOrder gives -1 and so sorts before MineSpeed at 0; ItemSellPrice comes
    // last with 6.
    const auto* place = std::ranges::find(kOrder, chief->managerStat);
    return place == std::end(kOrder) ? -1 : static_cast<int>(place - kOrder);
}
}    // namespace

Managers20ViewRenderData Managers20ViewRenderData::Factory::Create() const {
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // Outside a custom campaign the event is null and noDuplicates is false.
    return {.unlockedManagers = CreateUnlocked(),
            .lockedManagers = CreateLocked(),
            .noDuplicates = event && event->unlockAllManagersOnInit};
}

Managers20ViewRenderData::Chiefs Managers20ViewRenderData::Factory::CreateUnlocked() const {
    Chiefs chiefs;
    for (const auto& chief : m_manager20DC->Managers())
        chiefs.push_back(m_manager20RenderDataFactory->Create(*chief));
    // Stable, so chiefs with the same stat keep the order in which Managers() gave them.
    std::ranges::stable_sort(chiefs, {}, PlaceOf);
    return chiefs;
}

Managers20ViewRenderData::Chiefs Managers20ViewRenderData::Factory::CreateLocked() const {
    std::vector<const ManagerDefinition*> strangers;
    // Ids without an entry in the tables are left out.
    for (const int id : m_manager20DC->GetLockedIds())
        if (const auto* chief = m_tables->Chief(id)) strangers.push_back(chief);
    // The id settles ties: chapter 2 with id 9 comes before chapter 3 with id 1, and within
    // chapter 3 id 1 comes before id 4.
    std::ranges::sort(strangers, {},
                      [](const auto* chief) { return std::tuple(chief->unlocksAtChapter, chief->id); });
    Chiefs chiefs;
    for (const ManagerDefinition* chief : strangers)
        chiefs.push_back(m_manager20RenderDataFactory->Create(*chief));
    return chiefs;
}
