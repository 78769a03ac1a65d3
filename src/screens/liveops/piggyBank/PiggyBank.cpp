/*
 * Opens the boar bank's screen and keeps it in step with the event. ShowData listens for taps and
 * purchases, then fills the view from fresh render data. A tap hands the bank's product to a
 * StoreSheet; the screen closes once the shop reports success. If the event ends while it is open,
 * the data is shown anew.
 */
#include "screens/liveops/piggyBank/PiggyBank.h"

#include "economy/camp/CampaignDomainController.h"
#include "engine/ui/Slider.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/StoreSheet.h"

FIELDS(PiggyBankView, PopupView, required(m_collectingContainer), required(m_collectedContainer),
       required(m_fillSlider), required(m_fillingLabel), required(m_collectedLabel), required(m_maxLabel),
       required(m_rewardLabel), required(m_noSaleLabel), required(m_buyButton))
FIELDS(PiggyBankViewController, EntityController)

void PiggyBankView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(onPurchaseClicked));
}

void PiggyBankView::SetViewData(const PiggyBankRenderData& data) {
    m_fillSlider->SetValue(data.completionRate);
    m_collectedLabel->SetText(data.collectedAmount.ToIdleString());
    m_maxLabel->SetKey("#PIGGYBANK_MAX", {data.maxAmount.ToIdleString()});
    m_rewardLabel->SetText(data.maxAmount.ToIdleString());
    // Once the event is over, the hint about filling goes and the other label tells that it has
    // ended.
    m_fillingLabel->GetObject().SetActive(!data.isEventOver);
    m_noSaleLabel->SetText(data.isEventOver ? "#UI_BOARBANK_OVER" : "#UI_BOARBANK_HOW");
    m_buyButton->SetText(data.price);
    m_buyButton->GetObject().SetActive(data.purchasable);
    // The two containers exclude each other, and purchasable picks one. A full slider alone does
    // not bring up the buy button: the shop must have the product for sale.
    m_collectingContainer->SetActive(!data.purchasable);
    m_collectedContainer->SetActive(data.purchasable);
}

void PiggyBankViewController::ShowData(PiggyBankView& view) {
    m_subscriptions.Listen(view.onPurchaseClicked, [this] {
        m_entityControllerFactory->Create<StoreSheet>()->Ask(m_piggyBankController->GetInAppId());
    });
    m_subscriptions.Listen(m_shopDomainController->onPurchaseSuccess, [this] { Shutdown(); });
    view.SetViewData(m_renderDataFactory->Create());
    // Without an event, or with one already over, there is no end to wait for.
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // The refresh asks the factory again, so the change in the shop's answers reaches the view.
    if (event && !event->IsOver())
        m_shownTime.EndsAt(event->CampaignEndTime(), WhileHere([this] { ShowNewData(*m_view); }));
}

static const DeveloperCommand kOpenPiggyBank("open PiggyBank", "the boar bank",
                                             OpenScreen<PiggyBankViewController>);
