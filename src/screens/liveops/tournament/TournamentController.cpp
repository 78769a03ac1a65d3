/*
 * Runs the tournament screen: it fills the view, asks before joining, hands out the prize and
 * keeps up with the calendar. Nearly all ways end in Update, which checks the connection and then
 * builds the render data afresh, so the view never has to be patched. Callbacks that may come late
 * are wrapped in WhileHere.
 */
#include "screens/liveops/tournament/TournamentController.h"

#include "core/RenderController.h"
#include "liveops/events/TimedEventsController.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"
#include "services/online/CheckInternetConnectionService.h"
#include "services/online/PushMessagingService.h"

FIELDS(TournamentController, EntityController)

void TournamentController::ShowData(TournamentView& view) {
    m_subscriptions.Listen(view.onJoinButtonClicked, [this] { Join(); });
    m_subscriptions.Listen(view.onClaimRewardButtonClicked, [this] { ClaimReward(); });
    m_subscriptions.Listen(view.onDebugButtonClicked, [this] { Update(); });
    m_renderController->EnterFullscreen();
    FollowCalendar();
    Update();
}

// What is announced begins, and what runs ends, while the player looks on.
void TournamentController::FollowCalendar() {
    m_subscriptions.Listen(m_timedEventsController->onTimedEventStateChanged,
                           [this, shown = m_tournamentDC->GetState()]() mutable {
                               const TournamentState now = m_tournamentDC->GetState();
                               // The event tells of timed events in general, so the state is
                               // compared with the last one seen: exchange stores the new and
                               // returns the old, and only a difference leads to Update.
                               if (std::exchange(shown, now) != now) Update();
                           });
    // A participant's race ends a fixed number of days after the start, and the start time is read
    // only in this case.
    if (m_tournamentDC->GetPlayerState() == TournamentPlayerState::PARTICIPATING)
        m_shownTime.EndsAt(m_tournamentDC->StartTime()->AddDays(TournamentDomainController::durationDays),
                           WhileHere([this] { Update(); }));
}

// A ranking among rivals is only shown to those who could have any.
void TournamentController::Update() {
    m_checkInternetConnectionService->CheckInternetConnection(
        WhileHere([this] { m_view->Initialize(m_renderDataFactory->Create()); }),
        WhileHere([this] { m_view->ShowNoInternet(); }));
}

void TournamentController::Join() {
    if (!m_tournamentDC->CanJoin()) return Update();    // it has ended while this screen stood there
    const auto confirm = m_entityControllerFactory->Create<PrestigeConfirmController>();
    // The handlers are given to the confirm controller itself, so they hold a plain pointer: a
    // shared one could keep it alive through its own handlers.
    const auto sell = [seller = confirm.get()](bool premiumReset) {
        return [seller, premiumReset] { seller->SellCamp(premiumReset, true); };
    };
    confirm->Initialize(sell(false), sell(true));
    // The question goes with the tournament.
    if (const std::optional<DateTime> end = m_timedEventsController->GetEndTime("Tournament"))
        m_shownTime.EndsAt(*end, WhileHere([this, question = std::weak_ptr(confirm)] {
            if (const auto asked = question.lock()) asked->Shutdown(false);
            Update();
        }));
}

void TournamentController::ClaimReward() {
    const auto prize = m_tournamentDC->ClaimReward();
    // Chests go first: the opener takes over, and neither the flight nor Update below is reached.
    if (prize && !prize->chests.empty()) return m_lootboxOpener->Open(prize->chests);
    if (prize && prize->currency.quantity > 0)
        m_rewardFlight->Show({prize->currency}, &m_view->ClaimButton());
    // Reached without a prize as well, so the view shows how things stand after a claim that gave
    // nothing.
    Update();
}

void TournamentController::Hide(TournamentView& view) {
    ScreenOwner::Hide(view);
    // The counterpart of EnterFullscreen in ShowData; without it the mode would outlast the
    // screen.
    m_renderController->ExitFullscreen();
}

void TournamentController::Shutdown() {
    // Asked before the base class shuts down, while IsOpen can still tell whether the screen was
    // open at all.
    if (IsOpen()) m_pushMessagingService->RequestNotificationConsentPopup();
    ScreenOwner::Shutdown();
}
