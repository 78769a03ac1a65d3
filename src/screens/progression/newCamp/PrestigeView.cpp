/*
 * Draws the render data at its final values and can then replay the total and the scale as a
 * count. SetViewData keeps a copy of the data, and CountUp passes growing shares to ShowTotal and
 * ShowScale, which multiply that copy; so SetViewData has to come before CountUp. The buttons
 * merely tell their events and leave the decision to the listener.
 */
#include "screens/progression/newCamp/PrestigeView.h"

#include "engine/ui/Slider.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

#include <algorithm>

FIELDS(PrestigeView, PopupView, required(m_campValueLabel), required(m_stockValueLabel),
       required(m_totalValueLabel), required(m_scaleSlider0), required(m_scaleSlider1),
       required(m_coinsLabel), required(m_rewardLabel), required(m_progressPanel), required(m_resetPanel),
       required(m_nextAreaPanel), required(m_prestigePointsLabel), required(m_doublePointsLabel),
       required(m_prestigePointsLabel2), required(m_claimRewardButton), required(m_doubleRewardButton))

void PrestigeView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_claimRewardButton, Tell(claimRewardClicked));
    ReSetButtonCallback(m_doubleRewardButton, Tell(doubleRewardClicked));
}

void PrestigeView::SetViewData(const PrestigeViewRenderData& data) {
    // The running motions read this copy at each step, so new data during a count changes the
    // value it heads for.
    m_data = data;
    m_campValueLabel->SetText(data.campValue.ToIdleString());
    m_stockValueLabel->SetText(data.stockValue.ToIdleString());
    // A share of 1 draws the final values, so the popup is also right without a count.
    ShowTotal(1);
    ShowScale(1);
    // The shorter list sets the limit: with two labels and three values, the third value isn't
    // shown.
    for (size_t i = 0; i < std::min(m_coinsLabel.size(), data.scaleCoinsValue.size()); ++i)
        m_coinsLabel[i]->SetText(data.scaleCoinsValue[i].ToIdleString());
    for (size_t i = 0; i < std::min(m_rewardLabel.size(), data.scaleRewardsValue.size()); ++i)
        m_rewardLabel[i]->SetText(std::to_string(data.scaleRewardsValue[i]));
    // One slider is visible at a time, by whether the camp can be sold.
    m_scaleSlider0->GetObject().SetActive(!data.resetAvailable);
    m_scaleSlider1->GetObject().SetActive(data.resetAvailable);

    m_nextAreaPanel->SetActive(data.nextAreaAvailable);
    // The next area goes before the sale, and the conditions exclude each other: exactly one of
    // the three panels is active.
    m_resetPanel->SetActive(!data.nextAreaAvailable && data.resetAvailable);
    m_progressPanel->SetActive(!data.nextAreaAvailable && !data.resetAvailable);
    m_prestigePointsLabel->SetText(std::to_string(data.prestigePoints));
    m_prestigePointsLabel2->SetText(std::to_string(data.prestigePoints));
    m_doublePointsLabel->SetText(std::to_string(data.doublePoints));
    m_doubleRewardButton->SetText(data.premiumResetCost.ToIdleString());
}

void PrestigeView::CountUp() {
    constexpr float kBarAfter = 0.7f;
    motion::CountUp(m_totalValueLabel->GetObject(), [this](float share) { ShowTotal(share); });
    motion::CountUp(
        m_scaleSlider0->GetObject(), [this](float share) { ShowScale(share); }, kBarAfter);
}

void PrestigeView::ShowTotal(float share) {
    // With a total of 200, a share of 0.25 shows 50.
    m_totalValueLabel->SetText((m_data.totalValue * share).ToIdleString());
}

void PrestigeView::ShowScale(float share) {
    // Both sliders get the value, so it doesn't matter here which of them is visible.
    for (Slider* slider : {m_scaleSlider0, m_scaleSlider1}) slider->SetValue(m_data.scaleSliderValue * share);
}
