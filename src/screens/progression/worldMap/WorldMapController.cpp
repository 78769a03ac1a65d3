/*
 * Connects the map screen to the rest of the game. When the view opens, its button events are
 * subscribed first and the view is then filled from a freshly made data snapshot. A sale passes
 * through two dialogs, the choice of reset and its confirmation, before the chapter end activity
 * takes over. Unlocking the next area enters that same activity directly.
 */
#include "screens/progression/worldMap/WorldMapController.h"

#include "economy/camp/CampaignDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/progression/chapters/ChapterEndController.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"
#include "screens/progression/newCamp/PrestigeController.h"

FIELDS(WorldMapController, EntityController)
FIELDS(WorldMapActivity, Activity)

void WorldMapController::ShowData(WorldMapView& view) {
    m_subscriptions.Listen(view.onResetButtonClicked, [this] { HandleResetButtonClicked(); });
    m_subscriptions.Listen(view.onResetLockedButtonClicked,
                           [this] { m_messageController->ShowMessage("#UI_LOCKED", "#UI_WORLDMAP_LOCKED"); });
    m_subscriptions.Listen(view.onUnlockNextAreaButtonClicked,
                           [this] { m_viewTransitionController->EnterActivity<ChapterEndActivity>(); });
    m_subscriptions.Listen(view.onNextLockedButtonClicked, [this] { m_orderDesk->CheckNextHall(); });
    // Modifiers can change what the camp is worth while the screen is open. The values and the
    // sale part are redrawn from a new snapshot, while the chapter markers stay as they are.
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated,
                           [this] { m_view->SetCampValue(m_renderDataFactory->Create()); });
    view.Initialize(m_renderDataFactory->Create());
}

void WorldMapController::HandleResetButtonClicked() {
    // The two callbacks differ in the flag alone: the first asks for the plain reset, the second
    // for the premium one.
    m_entityControllerFactory->Create<PrestigeController>()->Initialize(
        WhileHere([this] { AskToSell(false); }), WhileHere([this] { AskToSell(true); }));
}

void WorldMapController::AskToSell(bool premiumReset) {
    const auto question = m_entityControllerFactory->Create<PrestigeConfirmController>();
    // The callback takes a raw pointer to the dialog that calls it, so it holds no ownership of
    // that dialog.
    question->Initialize(premiumReset, WhileHere([this, premiumReset, asked = question.get()] {
                             asked->Shutdown(false);
                             m_viewTransitionController->EnterActivity<ChapterEndActivity>(
                                 ChapterEndController::Sold(premiumReset));
                         }));
}

static const DeveloperCommand kOpenWorldMap(
    "open WorldMap", "the way of the campaign", [](Services& game) -> std::string {
        if (!game.Get<CampaignDomainController>().CurrentCampaign().WorldMapAvailable())
            return "this campaign has no map";
        OpenScreen<WorldMapActivity>(game);
        return "";
    });
