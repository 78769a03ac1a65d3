/*
 * Shows the bets, the spin button, the bonus and the claim button, and drives the wheel in its
 * separately loaded scene. Assets come first, then WireWidgets, then Initialize with the first
 * data; UpdateData follows after each change. Clicks go out as events and the controller decides.
 * While the wheel turns, m_interactable blocks the bets, the spin button, the way back and the
 * home widgets.
 */
#include "screens/liveops/events/wheel/SlotMachineView.h"

#include "core/CoroutineController.h"
#include "economy/camp/CampaignDomainController.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/resources/ResourceCollection.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/events/wheel/SlotMachineRenderData.h"
#include "screens/liveops/piggyBank/CommonHomeWidgetsController.h"
#include "screens/liveops/piggyBank/PiggyBankHomeWidgetView.h"

FIELDS(SlotMachineView, HudView, required(m_bet1Toggle), required(m_bet3Toggle), required(m_bet10Toggle),
       required(m_factorLabels), required(m_priceLabels), required(m_spinButton), required(m_spinGlow),
       required(m_claimRewardButton), required(m_claimRewardAnimation), required(m_piggyBankWidget),
       required(m_bonusContainer), required(m_bonusLabel), required(m_bonusTimer))

void SlotMachineView::LoadRequiredAssets(Done onLoaded) {
    const bool isCliffs = m_campaignDC->CurrentCampaignType() == CampaignType::Cliffs;
    const std::string name = isCliffs ? "env.cliffsSlotMachineScene" : "env.rocksSlotMachineScene";
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {name},
        [this, name, onLoaded = std::move(onLoaded)](ResourceCollection& loaded) {
            // If the scene or its object is absent, m_slotMachineComponent is left unset. That is
            // why Initialize and ShowSpinAnimation check it.
            const ResourceHandlePtr scene = loaded.GetFirst(name);
            if (scene && scene->SceneObject())
                m_slotMachineComponent = scene->SceneObject()->Get<SlotMachineComponent>();
            onLoaded();
        },
        true, false);
}

void SlotMachineView::WireWidgets() {
    HudView::WireWidgets();
    m_toggleGroup.Assign(false, {m_bet1Toggle, m_bet3Toggle, m_bet10Toggle});
    m_toggleGroup.SetAllTogglesOff();
    int index = 0;
    // The index counts along with the toggles, so their order must be that of kBets. It is
    // captured by value, as the loop goes on changing it.
    for (BaseToggle* toggle : Toggles()) {
        toggle->ResetToggleListener([this, index](bool isOn) {
            // A change of bet switches one toggle on and another off; reporting just the first
            // gives one event for each change.
            if (!isOn) return;
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            onBetSizeSet.Raise(index);
        });
        ++index;
    }
    ReSetButtonCallback(m_spinButton, [this] {
        // Whether the player can pay is not asked here: a click without enough tokens must reach
        // the controller, which tells where they come from.
        if (!m_interactable) return;
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        onSpinClicked.Raise();
    });
    ReSetButtonCallback(m_claimRewardButton, Tell(onClaimRewardClicked));
    m_commonHomeWidgetsController->Register(*m_piggyBankWidget);
}

void SlotMachineView::OnBackClick() {
    // Nobody leaves while the wheel turns; the win is shown when it stops.
    if (m_interactable) HudView::OnBackClick();
}

void SlotMachineView::OnRelease() {
    // The waiting action uses this view and its button, so it is dropped before the rest is
    // released.
    m_claimButtonLeaves.Clear();
    m_commonHomeWidgetsController->Unregister(*m_piggyBankWidget);
    m_resourceLoader.ReleaseAll(true);
    HudView::OnRelease();
}

void SlotMachineView::Initialize(const SlotMachineRenderData& data, int betIndex,
                                 const std::vector<int>& prices, const std::vector<const Reward*>& prizes) {
    // Initialize leaves the button hidden, so whoever wants it shown must do so afterwards.
    m_claimRewardButton->GetObject().SetActive(false);
    // Labels and prices share the index with kBets and need at least as many entries.
    for (size_t i = 0; i < kBets.size(); ++i) {
        m_factorLabels[i]->SetText("x" + std::to_string(kBets[i]));
        m_priceLabels[i]->SetText(std::to_string(prices[i]));
    }
    m_toggleGroup.SetAllTogglesOff();
    Toggles()[betIndex]->SetToggle(true);
    if (m_slotMachineComponent) m_slotMachineComponent->ShowPrizes(prizes);
    UpdateData(data);
    // Comes after UpdateData, because the glow depends on m_canPay, which is set there.
    SetInteractable(true);
}

void SlotMachineView::UpdateData(const SlotMachineRenderData& data) {
    // Having exactly the price is enough. With 5 tokens and a price of 3 the button reads "5/3"
    // with a green 5; with 2 it reads "2/3" without colour.
    m_canPay = data.spins >= data.oneSpinPrice;
    const std::string spins = data.spins.ToText();
    m_spinButton->SetText((m_canPay ? "<color=lime>" + spins + "</color>/" : spins + "/") +
                          data.oneSpinPrice.ToText());
    // UpdateData also runs while the wheel turns, so the glow needs both conditions here as in
    // SetInteractable.
    m_spinGlow->SetActive(m_canPay && m_interactable);
    m_bonusContainer->SetActive(data.bonusActive);
    // With 4 spins to the bonus a bet of 3 shows the countdown, while a bet of 10 reaches it now.
    // Ten turns hold two fifth ones, hence the 2; smaller bets get 1.
    if (data.betSize < data.counterToBonus)
        m_bonusLabel->SetKey("#SLOT_REDROCK_BONUS_IN", {data.counterToBonus});
    else
        m_bonusLabel->SetKey("#SLOT_REDROCK_BONUS_NOW", {data.betSize < 10 ? 1 : 2});
    m_bonusTimer->Initialize(data.timeLeftFunc);
}

void SlotMachineView::SetInteractable(bool isInteractable) {
    // Kept as a field besides the state of the widgets, because the back click and UpdateData ask
    // for it.
    m_interactable = isInteractable;
    for (BaseToggle* toggle : Toggles()) toggle->SetInteractable(isInteractable);
    m_spinButton->SetInteractable(isInteractable);
    m_spinGlow->SetActive(m_canPay && isInteractable);
    if (isInteractable)
        m_commonHomeWidgetsController->UnlockWidgets();
    else
        m_commonHomeWidgetsController->LockWidgets();
}

void SlotMachineView::ShowSpinAnimation(int sector, Done onStopped) {
    // The win is shown first, and half a second later the controls come back.
    const auto stopped = [this, onStopped = std::move(onStopped)] {
        onStopped();
        m_widgets.Hold(m_coroutineController->DelayAction([this] { SetInteractable(true); }, 0.5f));
    };
    // Without a wheel the win is told at once, so the player still sees the reward. The controls
    // were not locked in that case.
    if (!m_slotMachineComponent) return stopped();
    // Must come before the wheel starts, so that no second spin can be clicked while it turns.
    SetInteractable(false);
    m_slotMachineComponent->Spin(sector, stopped);
}

const Object& SlotMachineView::ClaimButton() const { return m_claimRewardButton->GetObject(); }

void SlotMachineView::ShowClaimRewardButton() {
    // Drops a hiding that is still under way; its delayed end would switch off the button just
    // shown.
    m_claimButtonLeaves.Clear();
    m_claimRewardButton->GetObject().SetActive(true);
    m_claimRewardAnimation->Play(true);
}

void SlotMachineView::HideClaimRewardButton(Done onGone) {
    m_claimRewardAnimation->Play(false);
    // Replaces an earlier hiding, so one end at most is waiting.
    m_claimButtonLeaves.Clear();
    m_claimButtonLeaves.Hold(m_coroutineController->DelayActionRealTime(
        [this, onGone = std::move(onGone)] {
            // Must come before onGone, which may show the button again for another completed task;
            // in the other order it would be switched off at once.
            m_claimRewardButton->GetObject().SetActive(false);
            onGone();
        },
        m_claimRewardAnimation->Duration(false)));
}
