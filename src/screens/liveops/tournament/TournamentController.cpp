#include "screens/liveops/tournament/TournamentController.h"

#include "core/RenderController.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "services/CheckInternetConnectionService.h"
#include "services/PushMessagingService.h"

FIELDS(TournamentController, EntityController)

void TournamentController::ShowData(TournamentView& view) {
    m_subscriptions.Listen(view.onClaimRewardButtonClicked, [this] { ClaimReward(); });
    m_subscriptions.Listen(view.onDebugButtonClicked, [this] { Update(); });
    m_renderController->EnterFullscreen();
    Update();
}

// A ranking among rivals is only shown to those who could have any.
void TournamentController::Update() {
    m_checkInternetConnectionService->CheckInternetConnection(
        WhileHere([this] { m_view->Initialize(m_renderDataFactory->Create()); }),
        WhileHere([this] { m_view->ShowNoInternet(); }));
}

void TournamentController::ClaimReward() {
    const auto prize = m_tournamentDC->ClaimReward();
    if (prize && !prize->chests.empty()) return m_lootboxOpener->Open(prize->chests);
    if (prize && prize->currency.quantity > 0) m_animatedCurrencyController->Show(prize->currency);
    Update();
}

void TournamentController::Hide(TournamentView& view) {
    ScreenOwner::Hide(view);
    m_renderController->ExitFullscreen();
}

void TournamentController::Shutdown() {
    if (IsOpen()) m_pushMessagingService->RequestNotificationConsentPopup();
    ScreenOwner::Shutdown();
}
