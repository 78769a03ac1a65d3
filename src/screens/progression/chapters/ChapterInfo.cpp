/*
 * Builds and shows the popup that tells what a new chapter brings. The factory compares the
 * chapter with the one before to find new goods and a bonus that has ended, and looks up the
 * chiefs it unlocks. The view turns goods and chiefs into two lists of tiles, and the controller
 * opens the popup and reports its end through a callback.
 */
#include "screens/progression/chapters/ChapterInfo.h"

#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/ItemProductionDomainController.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

#include <algorithm>

FIELDS(ChapterInfoView, PopupView, required(m_chapterLabel), required(m_titleLabel),
       required(m_descriptionLabel), required(m_bonusOverLabel), required(m_itemsContainer),
       required(m_itemTemplate), required(m_managersContainer), required(m_managerTemplate))
FIELDS(ChapterInfoController, EntityController)

namespace {
// These run on separate clocks: the sound waits 0.375 s from OnSwitchOn, and the tiles 0.45 s from
// SetData. Changing one does not move the other.
constexpr float kHallFalls = 0.375f, kNewsAfter = 0.45f;    // seconds; its way down stands in the view's file
}

ChapterInfoRenderData ChapterInfoRenderData::Factory::Create() const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    const int area = campaign.CurrentAreaIndex();
    ChapterInfoRenderData data{.chapterIndex = area,
                               .chapterTitle = campaign.CurrentArea().areaName,
                               .description = campaign.CurrentArea().description};
    // At index 0 there is no area before to compare with, and areas[area - 1] would reach outside
    // the list. Title and description are already set by now.
    if (area == 0) return data;
    // Over means that the area before had modifiers and this one has none. Going from one set of
    // modifiers to another does not count.
    data.isBonusOver =
        campaign.CurrentArea().statMods.empty() && !campaign.Definition().areas[area - 1].statMods.empty();
    data.itemsRenderData = NewItems(area);
    data.managersRenderData = UnlockedManagers(area);
    return data;
}

std::vector<TileRenderDataPtr> ChapterInfoRenderData::Factory::NewItems(int areaIndex) const {
    const std::vector<ItemType> before = m_itemProductionDC->GetAvailableItemTypesByChapter(areaIndex - 1);
    std::vector<TileRenderDataPtr> items;
    for (const ItemType type : m_itemProductionDC->GetAvailableItemTypesByChapter(areaIndex)) {
        // Only types not available in the chapter before get a tile: with 1 and 2 before, and 1, 2
        // and 5 now, that is 5 alone.
        if (std::ranges::count(before, type)) continue;
        const ItemDefinition* item = m_tables->Item(type);
        // A type without a definition has no icon to show, so it is left out.
        if (!item) continue;
        items.push_back(std::make_shared<TileRenderData>());
        items.back()->imageKey = item->iconKey;
    }
    return items;
}

std::vector<std::shared_ptr<Manager20RenderData>> ChapterInfoRenderData::Factory::UnlockedManagers(
    int areaIndex) const {
    std::vector<std::shared_ptr<Manager20RenderData>> managers;
    // The match is exact, so chiefs unlocked in earlier chapters are not listed again.
    for (const ManagerDefinition& manager : m_tables->Chiefs())
        if (manager.unlocksAtChapter == areaIndex) {
            managers.push_back(m_managerRenderDataFactory->Create(manager));
            managers.back()->useAltMaterial = true;    // somebody to look forward to
        }
    return managers;
}

void ChapterInfoView::SetData(const ChapterInfoRenderData& data) {
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {data.chapterIndex});
    m_titleLabel->SetText(data.chapterTitle);
    m_descriptionLabel->SetText(data.description);
    m_bonusOverLabel->SetActive(data.isBonusOver);
    // An empty list hides its whole container. Shutdown comes before Initialize so that a second
    // SetData replaces the earlier tiles instead of adding to them.
    const auto show = [this](Object& container, auto& list, auto* tileTemplate, const auto& tiles) {
        container.SetActive(!tiles.empty());
        list.Shutdown();
        list.Initialize(tileTemplate, static_cast<int>(tiles.size()),
                        [&](auto& tile, int index) { tile.InitWidgets(tiles[index], m_resourceLoader); });
    };
    show(*m_itemsContainer, m_items, m_itemTemplate, data.itemsRenderData);
    show(*m_managersContainer, m_managers, m_managerTemplate, data.managersRenderData);
    // Goods come first and chiefs after them, in one list, so that a single motion brings in both.
    std::vector<Object*> news;
    for (const auto& item : m_items.Items()) news.push_back(&item->GetObject());
    for (const auto& chief : m_managers.Items()) news.push_back(&chief->GetObject());
    motion::Arrive(news, kNewsAfter);
}

void ChapterInfoView::OnSwitchOn() {
    PopupView::OnSwitchOn();
    Run([this]() -> Routine {
        co_await RealSeconds{{kHallFalls}};
        m_audioSystem->PostEvent(AudioEvent::CHAPTER_END);
    });
}

void ChapterInfoView::OnRelease() {
    // The tiles go while the view is still whole, before the base class releases it.
    m_items.Shutdown();
    m_managers.Shutdown();
    PopupView::OnRelease();
}

void ChapterInfoController::Initialize(Done onComplete) {
    // Stored before Open, so that a popup which ends at once can still report back.
    m_onComplete = std::move(onComplete);
    Open();
}

void ChapterInfoController::Shutdown() {
    ViewOwner::Shutdown();
    // The callback is taken out before it is called, so it runs once even if Shutdown comes again,
    // perhaps from the callback itself. A null one, as the developer command passes, is skipped.
    // ViewOwner::Shutdown has run by then, so what the callback starts comes after this popup's
    // own end.
    if (const Done onComplete = std::exchange(m_onComplete, nullptr)) onComplete();
}

static const DeveloperCommand kOpenChapterInfo(
    "open ChapterInfo", "what the chapter brings", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<ChapterInfoController>()->Initialize(nullptr);
    });
