/*
 * Runs the relic screen from its scene to its lists. The controller asks the factory for the
 * visible relics of each rarity, and the panel makes a tile for each under the group of that
 * rarity. A tap travels from the render data's callback through the panel's event to the
 * controller, which opens the popup. The info button takes the same way to the summary.
 */
#include "screens/progression/relics/Relics.h"

#include "presentation/resources/ResourceCollection.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/relics/RelicInfo.h"
#include "screens/progression/relics/RelicSummary.h"

FIELDS(RelicPanelView, HudView, required(m_infoButton), required(m_listItemTemplate), required(m_commonGroup),
       required(m_rareGroup), required(m_epicGroup))
FIELDS(RelicController, EntityController)
FIELDS(RelicActivity, Activity)

void RelicPanelView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.relicScene"}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true,
        false);
}

void RelicPanelView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_infoButton, Tell(onInfoButtonClicked));
}

void RelicPanelView::SetViewData(const RelicRenderData::List& common, const RelicRenderData::List& rare,
                                 const RelicRenderData::List& epic) {
    Fill(m_commonRelicScrollList, *m_commonGroup, common);
    Fill(m_rareRelicScrollList, *m_rareGroup, rare);
    Fill(m_epicRelicScrollList, *m_epicGroup, epic);
}

void RelicPanelView::Fill(RelicList& list, Object& group, const RelicRenderData::List& relics) {
    // The old tiles go first, so that a second call doesn't add to them.
    list.Shutdown();
    list.Initialize(m_listItemTemplate, static_cast<int>(relics.size()), [&](RelicTileView& tile, int index) {
        // All three lists share one template, so each tile has to be moved to its own group.
        tile.GetObject().SetParent(&group);
        // The callback is set before the tile gets the data.
        relics[index]->onClicked = Tell(onRelicClicked, *relics[index]);
        tile.InitWidgets(relics[index], m_resourceLoader);
    });
}

void RelicPanelView::OnRelease() {
    // Each list lets go of its tiles before the base view is released.
    for (RelicList* list : {&m_commonRelicScrollList, &m_rareRelicScrollList, &m_epicRelicScrollList})
        list->Shutdown();
    HudView::OnRelease();
}

void RelicController::ShowData(RelicPanelView& view) {
    m_subscriptions.Listen(view.onRelicClicked, [this](RelicRenderData& relic) {
        m_entityControllerFactory->Create<RelicInfoController>()->Initialize(relic.id);
    });
    // Without any id: the summary covers the relics as a whole.
    m_subscriptions.Listen(view.onInfoButtonClicked, [this] {
        m_entityControllerFactory->Create<RelicSummaryController>()->Initialize();
    });
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    view.SetViewData(m_relicRenderDataFactory->CreateVisible(RelicRarity::Common),
                     m_relicRenderDataFactory->CreateVisible(RelicRarity::Rare),
                     m_relicRenderDataFactory->CreateVisible(RelicRarity::Epic));
}

static const DeveloperCommand kOpenRelics("open Relics", "the shelf of relics", OpenScreen<RelicActivity>);
