/*
 * Shows two rewards and a price, and turns its three buttons into events for its owner.
 */
#include "screens/progression/chapters/DoubleExpView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(DoubleExpView, PopupView, required(m_rewardLabel), required(m_doubleRewardLabel),
       required(m_claimButton), required(m_doubleButton), required(m_shopButton))

void DoubleExpView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_claimButton, Tell(claimClicked));
    ReSetButtonCallback(m_doubleButton, Tell(doubleRewardClicked));
    ReSetButtonCallback(m_shopButton, Tell(shopClicked));
}

void DoubleExpView::SetData(int64_t reward, int64_t doubleReward, const std::string& price) {
    constexpr float kSecondOneLater = 0.3f;
    // Each SetData starts both counts, the second one 0.3 later, so calling it just to refresh a
    // figure would replay them.
    motion::CountUp(*m_rewardLabel, reward);
    motion::CountUp(*m_doubleRewardLabel, doubleReward, kSecondOneLater);
    m_doubleButton->SetText(price);
}
