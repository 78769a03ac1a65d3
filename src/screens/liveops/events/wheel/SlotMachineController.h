/*
 * Declares the owner of the wheel screen, which stands between the wheel's rules and its view.
 * Opening leads to ShowData, which must set the bet before anything is drawn, since price and
 * bonus text depend on it. The handlers change the state and then redraw through UpdateView.
 */
#pragma once

#include "liveops/events/EventWheel.h"
#include "presentation/ViewOwner.h"
#include "presentation/currency/UnseenRewards.h"
#include "screens/liveops/events/wheel/SlotMachineRenderData.h"
#include "screens/liveops/events/wheel/SlotMachineView.h"

class Engine;
class RewardFlight;
class SessionPrefs;
class TasksDomainController;
class ToastController;

// The wheel of the event where the player is. What it wins is in the wallet before it turns; here the player
// learns of it.
class SlotMachineController : public ScreenOwner<SlotMachineView> {
public:
    void Initialize() override { Open(); }
    void Shutdown() override;

private:
    void ShowData(SlotMachineView& view) override;
    // Indexes kBets directly, so m_betSizeIndex must stay within it.
    int BetSize() const { return SlotMachineView::kBets[m_betSizeIndex]; }
    float GetCurrencySpawnOffset() const;    // pixels
    // Asks for fresh data at each call, so it can be called after any change without saying what
    // changed. The view must be open.
    void UpdateView() { m_view->UpdateData(m_renderDataFactory->Create(BetSize())); }

    void HandleBetSizeChanged(int index);
    void HandleSpinClicked();
    void TellWhereTokensComeFrom();
    void HandleTaskCompleted();
    void HandleClaimTaskRewardClicked();
    void ShowMessage(std::string_view key, std::vector<TextArgument> arguments, bool hasIcon);

    Injected<CampaignDomainController> m_campaignDC;
    Injected<Engine> m_engine;
    Injected<EventWheel> m_eventWheel;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<RewardFlight> m_rewardFlight;
    Injected<SessionPrefs> m_sessionPrefs;
    Injected<SlotMachineRenderData::Factory> m_renderDataFactory;
    Injected<TasksDomainController> m_tasksDC;
    Injected<ToastController> m_toastController;
    Injected<UnseenRewards> m_unseenRewards;

    // A position in kBets and in the row of toggles, not the number of turns.
    int m_betSizeIndex = 0;

    HAS_FIELDS(SlotMachineController);
};
