/*
 * Keeps the question and the rewards current while the popup is open, and hands a yes to a stored
 * callback. Initialize stores the callbacks and opens the popup; ShowData then listens to the
 * buttons and to the changes that can move the reward, and ShowReward works everything out again
 * on each of them. A click on yes doesn't close the popup by itself: the callback has to, as
 * SellCamp does.
 */
#include "screens/progression/newCamp/PrestigeConfirmController.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/progression/newCamp/Reset.h"

FIELDS(PrestigeConfirmController, EntityController)

void PrestigeConfirmController::Initialize(bool premiumReset, Done onConfirm) {
    m_premiumReset = premiumReset;
    m_onConfirmCallback = std::move(onConfirm);
    Open();
}

void PrestigeConfirmController::Initialize(Done onConfirm, Done onDouble) {
    // Stored before the other overload opens the popup, since ShowReward chooses its layout by
    // whether this callback is set.
    m_onDoubleCallback = std::move(onDouble);
    Initialize(false, std::move(onConfirm));
}

void PrestigeConfirmController::AskToSell(bool premiumReset) {
    // The choice is bound into the callback, so a yes sells for the same kind of reward that the
    // popup shows.
    Initialize(premiumReset, [this, premiumReset] { SellCamp(premiumReset); });
}

void PrestigeConfirmController::ShowData(PrestigeConfirmView& view) {
    m_subscriptions.Listen(view.onConfirmClicked, [this] { m_onConfirmCallback(); });
    m_subscriptions.Listen(view.onDoubleClicked, [this] { HandleDoubleClicked(); });
    // Read once on opening, unlike the reward, which follows the changes below.
    view.SetCrystalsLeftBehind(m_inventoryDC->GetCurrencyQuantity(CurrencyType::PerkToken));
    // The camp goes on working while the player thinks, and a tournament may end.
    for (Event<>* change :
         {&m_viewEventController->OnWalletUpdated, &m_viewEventController->OnStatModifiersUpdated,
          &m_timedEventsController->onTimedEventStateChanged})
        m_subscriptions.Listen(*change, [this] { ShowReward(); });
    ShowReward();
}

void PrestigeConfirmController::ShowReward() {
    const int64_t reward = m_prestigeController->GetPrestigePoints();
    const int64_t doubleReward = m_prestigeController->GetPremiumPrestigePoints();
    m_view->SetQuestion(reward > 0, m_tournamentDC->GetPlayerState() == TournamentPlayerState::PARTICIPATING);
    // With rewards of 10 and 20, two ways show both and the gem price; one way shows 20 for a
    // premium reset and 10 otherwise.
    if (m_onDoubleCallback)
        m_view->SetRewards(reward, doubleReward, m_gameConstants->premiumResetCost.ToIdleString());
    else
        m_view->SetReward(m_premiumReset ? doubleReward : reward);
}

void PrestigeConfirmController::HandleDoubleClicked() {
    // Only looks at the balance: no gems are taken here.
    if (m_inventoryDC->Has(CurrencyType::Premium, m_gameConstants->premiumResetCost))
        m_onDoubleCallback();
    else
        m_toastController->ShowMessage("#TOAST_NO_GEMS");
}

void PrestigeConfirmController::SellCamp(bool premiumReset, bool joinTournament) {
    const auto data = std::make_shared<ResetActivity::TransitionData>();
    data->premiumReset = premiumReset;
    data->joinTournament = joinTournament;
    // Also when a second finger has said no: the screen is dark, and somebody must open it again.
    m_viewTransitionController->ChangeBehind(TransitionType::Fade, [this, self = shared_from_this(), data] {
        // The captured self keeps this controller alive until the fade gets here, even if the
        // popup has been closed meanwhile.
        Shutdown();
        // The fade already covers the change, so the activity needs no transition of its own.
        m_viewTransitionController->EnterActivity<ResetActivity>(data, TransitionType::NoTransition);
    });
}

void PrestigeConfirmController::Shutdown(bool immediate) {
    // Hide reads this flag to choose how the view goes, so it is set before the base class shuts
    // down.
    m_isClosedAtOnce = immediate;
    ViewOwner::Shutdown();
}

void PrestigeConfirmController::Hide(PrestigeConfirmView& view) {
    if (m_isClosedAtOnce)
        view.DeactivateImmediateAndRelease();
    else
        view.DeactivateAndRelease();
}
