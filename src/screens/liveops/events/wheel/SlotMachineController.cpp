/*
 * Runs the wheel screen: the bet, the spin and the rewards of finished tasks. A spin is settled by
 * EventWheel at once; the win is held back from the displayed numbers, the view turns the wheel to
 * the sector, and when it stands still the reward flies in. Changes of tokens, of the spin bonus
 * and of the tasks come in through subscriptions made in ShowData. The chosen bet is kept in the
 * session prefs.
 */
#include "screens/liveops/events/wheel/SlotMachineController.h"

#include "core/SessionPrefs.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Engine.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/tasks/TasksDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"

#include <algorithm>

FIELDS(SlotMachineController, EntityController)

namespace {
constexpr const char* kBetPref = "SlotsBetIndex";
}

void SlotMachineController::ShowData(SlotMachineView& view) {
    m_subscriptions.Listen(view.onBetSizeSet, [this](int index) { HandleBetSizeChanged(index); });
    m_subscriptions.Listen(view.onSpinClicked, [this] { HandleSpinClicked(); });
    m_subscriptions.Listen(view.onClaimRewardClicked, [this] { HandleClaimTaskRewardClicked(); });
    // Tokens may come from elsewhere while the screen is open, and both the count and whether the
    // player can pay depend on them.
    m_subscriptions.Listen(m_inventoryDC->onCurrencyAdded, [this](CurrencyType type, auto&&...) {
        if (type == CurrencyType::SpinToken) UpdateView();
    });
    Campaign& campaign = m_campaignDC->CurrentCampaign();
    if (CustomCampaignController* event = campaign.CustomCampaign())
        m_subscriptions.Listen(event->SpinBonus().onActiveStateChanged, [this](bool) { UpdateView(); });
    if (campaign.Definition().taskMode == CampaignDefinition::TaskMode::TASKS)
        m_subscriptions.Listen(m_tasksDC->onTaskCompleted, [this] { HandleTaskCompleted(); });

    constexpr int kLast = static_cast<int>(SlotMachineView::kBets.size()) - 1;
    // The stored index may be out of range, and BetSize() uses it to index kBets. Without a stored
    // one the first bet is taken.
    m_betSizeIndex = std::clamp(m_sessionPrefs->GetInt(kBetPref, 0), 0, kLast);
    std::vector<int> prices;
    for (const int bet : SlotMachineView::kBets) prices.push_back(m_eventWheel->Price(bet));
    std::vector<const Reward*> prizes;
    // The view gets plain pointers to the prizes; the sectors go on owning them.
    for (const EventWheel::Sector& sector : EventWheel::Sectors()) prizes.push_back(sector.prize.get());
    view.Initialize(m_renderDataFactory->Create(BetSize()), m_betSizeIndex, prices, prizes);
    // Must come after Initialize, which hides the button. It covers tasks that were completed
    // before the subscription.
    if (m_tasksDC->AnyTasksCompleted()) view.ShowClaimRewardButton();
}

void SlotMachineController::Shutdown() {
    // Messages are shown by the shared toast controller, so one that is still up has to be taken
    // down here.
    m_toastController->HideImmediate();
    ScreenOwner::Shutdown();
}

float SlotMachineController::GetCurrencySpawnOffset() const {
    // A share of the screen height, so that it fits each resolution: 2000 pixels give 130.
    return static_cast<float>(m_engine->GetDevice().Size().y) * 0.065f;
}

void SlotMachineController::ShowMessage(std::string_view key, std::vector<TextArgument> arguments,
                                        bool hasIcon) {
    constexpr float kAboveTheWheel = 115;
    m_toastController->ShowMessage(std::string(key), std::move(arguments), hasIcon, kAboveTheWheel);
}

void SlotMachineController::HandleBetSizeChanged(int index) {
    m_betSizeIndex = index;
    // The index is stored, not the bet itself, so a change in the order of kBets would change what
    // a stored value means.
    m_sessionPrefs->SetInt(kBetPref, index);
    UpdateView();
    ShowMessage("#SLOT_REDROCK_REWARDS_SIZE", {BetSize()}, true);
}

void SlotMachineController::HandleSpinClicked() {
    // By the time this returns the result stands; the animation only shows it. No win means that
    // the turn was not paid for.
    const std::optional<EventWheel::Win> win = m_eventWheel->Spin(BetSize());
    if (!win) return TellWhereTokensComeFrom();
    std::vector<Currency> won = {win->prize};
    if (win->bonus) won.push_back(*win->bonus);
    // Must come before UpdateView, which subtracts what is unseen. With 5 tokens, a price of 1 and
    // 3 tokens won, the wallet holds 7 but the view shows 4, and doesn't give the win away while
    // the wheel turns.
    const UnseenRewards::Ticket ticket = m_unseenRewards->HoldBack(won);
    UpdateView();
    m_view->ShowSpinAnimation(win->sector, WhileHere([this, ticket] {
                                  m_rewardFlight->Show(ticket, GetCurrencySpawnOffset());
                                  UpdateView();
                              }));
}

void SlotMachineController::TellWhereTokensComeFrom() {
    const bool isOver = m_campaignDC->CurrentCampaign().IsEventOver();    // then from nowhere
    ShowMessage(isOver ? "#UI_EVENT_OVER_UNPAID" : "#SLOT_REDROCK_NO_SPIN_TOKENS", {}, false);
}

void SlotMachineController::HandleTaskCompleted() {
    m_view->ShowClaimRewardButton();
    ShowMessage("#TASK_COMPLETED", {}, true);
}

void SlotMachineController::HandleClaimTaskRewardClicked() {
    // One click claims one task, the first of the completed ones.
    if (const std::vector<Task*> completed = m_tasksDC->GetCurrentCompletedTasks(); !completed.empty()) {
        // Taken before the claim completes the task, because the flight needs it afterwards. It
        // flies only if the claim went through and there is a reward.
        const RewardPtr reward = completed.front()->GetReward();
        if (m_tasksDC->ClaimRewardAndCompleteTask(completed.front()) && reward)
            m_rewardFlight->Show(*reward, m_view->ClaimButton(), GetCurrencySpawnOffset());
    }
    // Runs even if there was nothing to claim, so a stale button goes too. Once it is gone the
    // tasks are asked again, and the button returns for the next completed one.
    m_view->HideClaimRewardButton(WhileHere([this] {
        if (m_tasksDC->AnyTasksCompleted()) m_view->ShowClaimRewardButton();
    }));
}
