#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/BaseToggle.h"

// What an event can pay, in pictures: for milestones, and for a place in the ranking.
class CampaignRewardsView : public PopupView {
public:
    void ShowMilestones() { Select(false); }

protected:
    void WireWidgets() override;

private:
    void Select(bool isRanked);

    BaseToggle* m_milestoneToggle = nullptr;
    BaseToggle* m_rankedToggle = nullptr;
    Object* m_milestonePanel = nullptr;
    Object* m_rankedPanel = nullptr;
    BaseToggleGroup m_toggleGroup;

    HAS_FIELDS(CampaignRewardsView);
};

// Shows what events pay. No other screen leads here yet.
class CampaignRewardsController : public ViewOwner<CampaignRewardsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(CampaignRewardsView& view) override { view.ShowMilestones(); }

    HAS_FIELDS(CampaignRewardsController);
};
