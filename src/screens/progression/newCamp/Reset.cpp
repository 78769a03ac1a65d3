/*
 * Sells the camp while its own screen is up, then goes home after a pause. Initialize copies the
 * options of the sale before the screen opens, and Show starts the sale once the base class has
 * done its part. A missing view leads to the same sale, just without the plate.
 */
#include "screens/progression/newCamp/Reset.h"

#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/home/HomeActivity.h"
#include "screens/progression/newCamp/EarnedExp.h"

FIELDS(ResetView, View, required(m_earnedExp))
FIELDS(ResetController, EntityController)
FIELDS(ResetActivity, Activity)

void ResetView::ShowEarned(const BigAmount& exp) { m_earnedExp->Show(exp); }

void ResetController::Initialize(const EntranceData& sale) {
    // With no data, or data of another type, the defaults remain: the single reward and no
    // tournament.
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
    const BigAmount exp = m_campSale->Sell(false, m_sale.premiumReset);
    // Joined after the sale, so that it is the new camp that takes part.
    if (m_sale.joinTournament) m_tournamentDC->Join();
    if (m_view) m_view->ShowEarned(exp);

    const auto arrival = std::make_shared<HomeActivity::TransitionData>();
    arrival->showLongIntro = true;
    m_coroutineController->DelayAction(WhileHere([transitions = m_viewTransitionController.get(), arrival] {
                                           transitions->EnterActivity<HomeActivity>(arrival);
                                       }),
                                       kWayToNextSlope);
}
