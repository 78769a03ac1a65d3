/*
 * Offers the plain reward and the premium one, and passes the player's choice to the caller as a
 * bool. The view turns its buttons into events, and the controller listens, checks the price and
 * answers. ShowRewards runs at opening and again whenever the stat modifiers change, so the
 * figures follow while the popup is open.
 */
#include "screens/progression/chapters/DoubleExp.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/shop/GemsShop.h"

FIELDS(DoubleExpView, PopupView, required(m_rewardLabel), required(m_doubleRewardLabel),
       required(m_claimButton), required(m_doubleButton), required(m_shopButton))
FIELDS(DoubleExpController, EntityController)

void DoubleExpView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_claimButton, Tell(claimClicked));
    ReSetButtonCallback(m_doubleButton, Tell(doubleRewardClicked));
    ReSetButtonCallback(m_shopButton, Tell(shopClicked));
}

void DoubleExpView::SetData(int64_t reward, int64_t doubleReward, const std::string& price) {
    // Kept besides the label texts because the counting animations read them through their
    // getters.
    m_reward = reward;
    m_doubleReward = doubleReward;
    m_rewardLabel->SetText(std::to_string(reward));
    m_doubleRewardLabel->SetText(std::to_string(doubleReward));
    m_doubleButton->SetText(price);
}

void DoubleExpView::CountUp() {
    constexpr float kSecondOneLater = 0.3f;
    // A getter and not a number: when it is read after another SetData, it gives the new reward.
    motion::CountUp(*m_rewardLabel, [this] { return m_reward; });
    motion::CountUp(
        *m_doubleRewardLabel, [this] { return m_doubleReward; }, kSecondOneLater);
}

// The callback must hold a function, as Answer calls it without a test.
void DoubleExpController::Initialize(Claim onClaimClicked) {
    m_onClaimClicked = std::move(onClaimClicked);
    Open();
}

void DoubleExpController::ShowData(DoubleExpView& view) {
    m_subscriptions.Listen(view.claimClicked, [this] { Answer(false); });
    m_subscriptions.Listen(view.doubleRewardClicked, [this] { HandleDoubleClicked(); });
    m_subscriptions.Listen(view.shopClicked,
                           [this] { m_entityControllerFactory->Create<GemsShopController>()->Initialize(); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { ShowRewards(); });
    ShowRewards();
    // Comes after ShowRewards, since both rewards are 0 until SetData has stored them.
    view.CountUp();
}

void DoubleExpController::ShowRewards() {
    m_view->SetData(m_prestigeRewardCalculator->GetPrestigePoints(),
                    m_prestigeRewardCalculator->GetPremiumPrestigePoints(),
                    m_gameConstants->premiumResetCost.ToIdleString());
}

void DoubleExpController::HandleDoubleClicked() {
    // Only checks the gems. With too few the popup stays open, and the player can still claim or
    // visit the shop.
    if (m_inventoryDC->Has(CurrencyType::Premium, m_gameConstants->premiumResetCost))
        Answer(true);
    else
        m_toastController->ShowMessage("#TOAST_NO_GEMS");
}

void DoubleExpController::Answer(bool isDoubled) {
    // The popup is shut down first, so whatever the caller does next comes after it.
    Shutdown();
    m_onClaimClicked(isDoubled);
}
