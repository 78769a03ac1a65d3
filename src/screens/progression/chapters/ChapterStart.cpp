#include "screens/progression/chapters/ChapterStart.h"

#include "core/CoroutineController.h"
#include "economy/camp/CampaignDomainController.h"
#include "presentation/ViewController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/home/HomeActivity.h"
#include "services/saves/ProfileController.h"

FIELDS(ChapterStartView, View, required(m_chapterLabel), required(m_titleLabel))
FIELDS(ChapterStartController, EntityController)
FIELDS(ChapterStartActivity, Activity)

void ChapterStartView::SetData(int areaIndex, const std::string& titleKey) {
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {areaIndex});
    m_titleLabel->SetText(titleKey);
}

void ChapterStartController::Initialize(const EntranceData& data) {
    const auto* sale = dynamic_cast<const TransitionData*>(data.get());
    m_premiumReset = sale && sale->premiumReset;
    Open();
}

void ChapterStartController::ShowData(ChapterStartView& view) {
    constexpr float kArrival = 3.5f;    // seconds
    Campaign& campaign = m_campaignDC->CurrentCampaign();
    m_viewController->EndLeaving();
    campaign.ResetArea(m_orderDesk->IsNextHallReady(), m_premiumReset);
    m_profileController->Save();
    view.SetData(campaign.CurrentAreaIndex(), campaign.CurrentArea().areaName);

    const auto home = std::make_shared<HomeActivity::TransitionData>();
    home->showLongIntro = home->showChapterInfo = true;
    m_subscriptions.Hold(m_coroutineController->DelayAction(
        [this, home] { m_viewTransitionController->EnterActivity<HomeActivity>(home); }, kArrival));
}
