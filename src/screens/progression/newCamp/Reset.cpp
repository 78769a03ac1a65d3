#include "screens/progression/newCamp/Reset.h"

#include "economy/camp/CampaignDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/ViewController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/home/HomeActivity.h"
#include "services/saves/ProfileController.h"

FIELDS(ResetView, View)
FIELDS(ResetController, EntityController)
FIELDS(ResetActivity, Activity)

void ResetController::Initialize(const EntranceData& sale) {
    if (const auto* own = dynamic_cast<const TransitionData*>(sale.get())) m_sale = *own;
    Open();
}

void ResetController::Show(ResetView& view, Done onActive) {
    ScreenOwner::Show(view, std::move(onActive));
    ResetAndLoadHome();
}

void ResetController::ResetAndLoadHome() {
    constexpr float kWayToNextSlope = 3.5f;    // seconds
    // Nobody sells a camp for a tournament that has just ended.
    if (m_sale.joinTournament && !m_tournamentDC->CanJoin())
        return m_viewTransitionController->EnterActivity<HomeActivity>();
    m_viewController->EndLeaving();
    m_campaignDC->CurrentCampaign().ResetArea(false, m_sale.premiumReset);
    if (m_sale.joinTournament) m_tournamentDC->Join();
    m_profileController->Save();

    const auto arrival = std::make_shared<HomeActivity::TransitionData>();
    arrival->showLongIntro = true;
    m_coroutineController->DelayAction(WhileHere([transitions = m_viewTransitionController.get(), arrival] {
                                           transitions->EnterActivity<HomeActivity>(arrival);
                                       }),
                                       kWayToNextSlope);
}
