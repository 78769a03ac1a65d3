#include "screens/progression/chapters/DoubleExp.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "presentation/ToastController.h"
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
    constexpr float kSecondOneLater = 0.3f;
    motion::CountUp(*m_rewardLabel, reward);
    motion::CountUp(*m_doubleRewardLabel, doubleReward, kSecondOneLater);
    m_doubleButton->SetText(price);
}

void DoubleExpController::Initialize(Claim onClaimClicked) {
    m_onClaimClicked = std::move(onClaimClicked);
    Open();
}

void DoubleExpController::ShowData(DoubleExpView& view) {
    m_subscriptions.Listen(view.claimClicked, [this] { Answer(false); });
    m_subscriptions.Listen(view.doubleRewardClicked, [this] { HandleDoubleClicked(); });
    m_subscriptions.Listen(view.shopClicked,
                           [this] { m_entityControllerFactory->Create<GemsShopController>()->Initialize(); });
    view.SetData(m_prestigeRewardCalculator->GetPrestigePoints(),
                 m_prestigeRewardCalculator->GetPremiumPrestigePoints(),
                 m_gameConstants->premiumResetCost.ToIdleString());
}

void DoubleExpController::HandleDoubleClicked() {
    if (m_inventoryDC->Has(CurrencyType::Premium, m_gameConstants->premiumResetCost))
        Answer(true);
    else
        m_toastController->ShowMessage("#TOAST_NO_GEMS");
}

void DoubleExpController::Answer(bool isDoubled) {
    Shutdown();
    m_onClaimClicked(isDoubled);
}
