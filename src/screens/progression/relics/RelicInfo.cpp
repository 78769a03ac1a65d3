/*
 * Shows a single relic in a popup, with an optional extra line of text. Initialize keeps the id
 * and the text, ShowData turns the id into render data, and the view passes that to its tile. An
 * unknown id closes the popup instead of filling it.
 */
#include "screens/progression/relics/RelicInfo.h"

#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/relics/RelicTileView.h"

FIELDS(RelicInfoView, PopupView, required(m_relicTileView), required(m_addDataline), required(m_addDataLabel),
       required(m_addDataSpace))
FIELDS(RelicInfoController, EntityController)

void RelicInfoView::SetViewData(const std::shared_ptr<RelicRenderData>& relic,
                                std::string_view additionalData) {
    m_relicTileView->InitWidgets(relic, m_resourceLoader);
    // Line, label and space are switched together, so an empty text hides all three.
    for (Object* part : {m_addDataline, &m_addDataLabel->GetObject(), m_addDataSpace})
        part->SetActive(!additionalData.empty());
    m_addDataLabel->SetText(additionalData);
}

void RelicInfoView::OnRelease() {
    m_relicTileView->Shutdown();
    PopupView::OnRelease();
}

void RelicInfoController::Initialize(int relicId, std::string additionalData) {
    // Both values are kept before Open, because ShowData reads them from the members.
    m_relicId = relicId;
    m_additionalData = std::move(additionalData);
    Open();
}

void RelicInfoController::ShowData(RelicInfoView& view) {
    if (const auto relic = m_relicRenderDataFactory->Create(m_relicId))
        view.SetViewData(relic, m_additionalData);
    else
        Shutdown();
}

static const DeveloperCommand kOpenRelic(
    "open Relic", "one of them, by its id, or the first", [](Services& game, std::optional<int> id) {
        game.Get<EntityControllerFactory>().Create<RelicInfoController>()->Initialize(id.value_or(10000));
    });
