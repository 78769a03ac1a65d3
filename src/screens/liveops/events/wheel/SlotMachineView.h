/*
 * Declares the screen where a player picks a bet, spins the wheel and claims the prize. Clicks
 * leave it through events, so whoever listens decides what follows, and the changed state comes
 * back through UpdateData. Bets are told apart by their index in kBets rather than by their
 * amount, and the toggles are listed in that same order. Spinning and hiding the claim button each
 * take a callback, so a caller can chain the next step to them.
 */
#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/BaseToggle.h"
#include "screens/liveops/events/wheel/SlotMachineComponent.h"

class CampaignDomainController;
class CommonHomeWidgetsController;
class CoroutineController;
class PiggyBankHomeWidgetView;
class UIAnimation;
class UITimer;
struct SlotMachineRenderData;

// Before the wheel: what one bets, and the button that turns it.
class SlotMachineView : public HudView {
public:
    // The length of this array also sets the length of Toggles(). A fourth bet would still compile
    // there, but the last toggle would be null until one is added to its list.
    static constexpr std::array kBets = {1, 3, 10};

    void Initialize(const SlotMachineRenderData& data, int betIndex, const std::vector<int>& prices,
                    const std::vector<const Reward*>& prizes);
    void UpdateData(const SlotMachineRenderData& data);
    // Nothing else can be done until the wheel stands still and the prize was seen.
    void ShowSpinAnimation(int sector, Done onStopped);
    void ShowClaimRewardButton();    // slides in
    void HideClaimRewardButton(Done onGone);

    const Object& ClaimButton() const;

    Event<> onSpinClicked;
    Event<> onClaimRewardClicked;
    // A value of 2 therefore means a bet of 10, not of 2.
    Event<int> onBetSizeSet;    // its place in kBets

    void LoadRequiredAssets(Done onLoaded) override;

protected:
    void WireWidgets() override;
    void OnBackClick() override;
    void OnRelease() override;

private:
    void SetInteractable(bool isInteractable);
    // The order must match kBets, since the index is the one link between a toggle and its bet:
    // place 1 is the toggle of bet 3.
    std::array<BaseToggle*, kBets.size()> Toggles() const {
        return {m_bet1Toggle, m_bet3Toggle, m_bet10Toggle};
    }

    BaseToggle* m_bet1Toggle = nullptr;
    BaseToggle* m_bet3Toggle = nullptr;
    BaseToggle* m_bet10Toggle = nullptr;
    std::vector<UILocalizedText*> m_factorLabels, m_priceLabels;    // of the bets
    BaseButton* m_spinButton = nullptr;
    Object* m_spinGlow = nullptr;
    BaseButton* m_claimRewardButton = nullptr;
    UIAnimation* m_claimRewardAnimation = nullptr;
    PiggyBankHomeWidgetView* m_piggyBankWidget = nullptr;
    Object* m_bonusContainer = nullptr;
    UILocalizedText* m_bonusLabel = nullptr;
    UITimer* m_bonusTimer = nullptr;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CommonHomeWidgetsController> m_commonHomeWidgetsController;
    Injected<CoroutineController> m_coroutineController;
    BaseToggleGroup m_toggleGroup;
    Subscriptions m_claimButtonLeaves;
    ObjRef<SlotMachineComponent> m_slotMachineComponent;
    bool m_interactable = true;
    bool m_canPay = false;

    HAS_FIELDS(SlotMachineView);
};
