/*
 * Keeps a relic's id and an extra text until the view is there, then looks the relic up and fills
 * the view, or shuts down if there is none.
 */
#include "screens/progression/relics/RelicInfoController.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(RelicInfoController, EntityController)

void RelicInfoController::Initialize(int relicId, std::string additionalData) {
    // These must be set before Open, as ShowData takes no arguments for them.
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
