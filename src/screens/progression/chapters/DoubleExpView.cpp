#include "screens/progression/chapters/DoubleExpView.h"

#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(DoubleExpView, PopupView, required(m_rewardLabel), required(m_doubleRewardLabel),
       required(m_claimButton), required(m_doubleButton), required(m_shopButton))

void DoubleExpView::WireWidgets() {
    PopupView::WireWidgets();
    const auto tell = [this](Event<>& event) {
        return [this, &event] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise();
        };
    };
    ReSetButtonCallback(m_claimButton, tell(claimClicked));
    ReSetButtonCallback(m_doubleButton, tell(doubleRewardClicked));
    ReSetButtonCallback(m_shopButton, tell(shopClicked));
}

void DoubleExpView::SetData(int64_t reward, int64_t doubleReward, const std::string& price) {
    constexpr float kSecondOneLater = 0.3f;
    motion::CountUp(*m_rewardLabel, reward);
    motion::CountUp(*m_doubleRewardLabel, doubleReward, kSecondOneLater);
    m_doubleButton->SetText(price);
}
