/*
 * Fills the relic panel with three lists, one for each rarity, and answers its two events by
 * opening a further controller for the tapped relic or for the summary.
 */
#include "screens/progression/relics/RelicController.h"

#include "screens/progression/relics/RelicInfoController.h"
#include "screens/progression/relics/RelicSummaryController.h"

FIELDS(RelicController, EntityController)

void RelicController::ShowData(RelicPanelView& view) {
    // Just the id is passed on, so the popup builds its own render data for the relic.
    m_subscriptions.Listen(view.onRelicClicked, [this](RelicRenderData& relic) {
        m_entityControllerFactory->Create<RelicInfoController>()->Initialize(relic.id);
    });
    m_subscriptions.Listen(view.onInfoButtonClicked, [this] {
        m_entityControllerFactory->Create<RelicSummaryController>()->Initialize();
    });
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    view.SetViewData(m_relicRenderDataFactory->CreateVisible(RelicRarity::Common),
                     m_relicRenderDataFactory->CreateVisible(RelicRarity::Rare),
                     m_relicRenderDataFactory->CreateVisible(RelicRarity::Epic));
}
