#pragma once

#include "presentation/PopupView.h"
#include "screens/progression/newCamp/PrestigeViewRenderData.h"

class Slider;
class UILocalizedText;

// The sale of the camp: what it is worth, what that brings, and one of three panels with what can be done
// about it.
class PrestigeView : public PopupView {
public:
    void SetViewData(const PrestigeViewRenderData& data);
    void CountUp();    // first what the camp is worth, then the star, then the way to the next one

    Event<> claimRewardClicked;
    Event<> doubleRewardClicked;

protected:
    void WireWidgets() override;

private:
    void ShowTotal(float share);
    void ShowScale(float share);

    PrestigeViewRenderData m_data;
    UILocalizedText* m_campValueLabel = nullptr;
    UILocalizedText* m_stockValueLabel = nullptr;
    UILocalizedText* m_totalValueLabel = nullptr;
    Slider* m_scaleSlider0 = nullptr;               // up to the first sale
    Slider* m_scaleSlider1 = nullptr;               // from one point to the next
    std::vector<UILocalizedText*> m_coinsLabel;     // below the three marks
    std::vector<UILocalizedText*> m_rewardLabel;    // on them
    Object* m_progressPanel = nullptr;              // nobody buys it yet
    Object* m_resetPanel = nullptr;                 // it can be sold
    Object* m_nextAreaPanel = nullptr;              // the next hall comes first
    UILocalizedText* m_prestigePointsLabel = nullptr;
    UILocalizedText* m_doublePointsLabel = nullptr;
    UILocalizedText* m_prestigePointsLabel2 = nullptr;    // beside the next hall
    BaseButton* m_claimRewardButton = nullptr;
    BaseButton* m_doubleRewardButton = nullptr;

    HAS_FIELDS(PrestigeView);
};
