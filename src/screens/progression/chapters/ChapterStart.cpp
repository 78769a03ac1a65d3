/*
 * Sells the camp, shows the current chapter with the experience earned, and enters the home
 * activity 3.5 seconds later. Initialize must read the premium choice before it opens the screen,
 * because ShowData sells with it. The sale happens while the view is being filled.
 */
#include "screens/progression/chapters/ChapterStart.h"

#include "core/CoroutineController.h"
#include "economy/camp/CampaignDomainController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/home/HomeActivity.h"
#include "screens/progression/newCamp/EarnedExp.h"

FIELDS(ChapterStartView, View, required(m_chapterLabel), required(m_titleLabel), required(m_earnedExp))
FIELDS(ChapterStartController, EntityController)
FIELDS(ChapterStartActivity, Activity)

void ChapterStartView::SetData(int areaIndex, const std::string& titleKey, const BigAmount& earnedExp) {
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {areaIndex});
    m_titleLabel->SetText(titleKey);
    m_earnedExp->Show(earnedExp);
}

void ChapterStartController::Initialize(const EntranceData& data) {
    // Missing data, or data of another type, gives null here and so a sale without the premium
    // reset.
    const auto* sale = dynamic_cast<const TransitionData*>(data.get());
    m_premiumReset = sale && sale->premiumReset;
    Open();
}

void ChapterStartController::ShowData(ChapterStartView& view) {
    constexpr float kArrival = 3.5f;    // seconds
    const BigAmount exp = m_campSale->Sell(m_orderDesk->IsNextHallReady(), m_premiumReset);
    // Read after the sale, so the labels name the area as the sale left it.
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    view.SetData(campaign.CurrentAreaIndex(), campaign.CurrentArea().areaName, exp);

    const auto home = std::make_shared<HomeActivity::TransitionData>();
    home->showLongIntro = home->showChapterInfo = true;
    // The action shares ownership of the transition data, which therefore lasts until it runs.
    m_subscriptions.Hold(m_coroutineController->DelayAction(
        [this, home] { m_viewTransitionController->EnterActivity<HomeActivity>(home); }, kArrival));
}
