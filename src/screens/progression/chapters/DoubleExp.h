#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class GameConstants;
class InventoryDomainController;
class PrestigeRewardCalculator;
class ToastController;
class ViewEventController;

// The reward of a chapter on two cards: as it is, and twice that for gems.
class DoubleExpView : public PopupView {
public:
    void SetData(int64_t reward, int64_t doubleReward, const std::string& price);
    void CountUp();

    Event<> claimClicked, doubleRewardClicked, shopClicked;

protected:
    void WireWidgets() override;

private:
    int64_t m_reward = 0, m_doubleReward = 0;
    UILocalizedText* m_rewardLabel = nullptr;
    UILocalizedText* m_doubleRewardLabel = nullptr;
    BaseButton* m_claimButton = nullptr;
    BaseButton* m_doubleButton = nullptr;
    BaseButton* m_shopButton = nullptr;

    HAS_FIELDS(DoubleExpView);
};

// Offers the reward of a chapter twice for gems. It pays and takes nothing: that is done with the sale.
class DoubleExpController : public ViewOwner<DoubleExpView> {
public:
    using Claim = std::function<void(bool isDoubled)>;
    void Initialize(Claim onClaimClicked);    // closed without an answer, it calls nobody

private:
    void ShowData(DoubleExpView& view) override;
    void ShowRewards();
    void HandleDoubleClicked();
    void Answer(bool isDoubled);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PrestigeRewardCalculator> m_prestigeRewardCalculator;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;
    Claim m_onClaimClicked;

    HAS_FIELDS(DoubleExpController);
};
