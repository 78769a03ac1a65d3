#pragma once

#include "presentation/PopupView.h"

// The reward of a chapter on two cards: as it is, and twice that for gems.
class DoubleExpView : public PopupView {
public:
    void SetData(int64_t reward, int64_t doubleReward, const std::string& price);

    Event<> claimClicked, doubleRewardClicked, shopClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_rewardLabel = nullptr;
    UILocalizedText* m_doubleRewardLabel = nullptr;
    BaseButton* m_claimButton = nullptr;
    BaseButton* m_doubleButton = nullptr;
    BaseButton* m_shopButton = nullptr;

    HAS_FIELDS(DoubleExpView);
};
