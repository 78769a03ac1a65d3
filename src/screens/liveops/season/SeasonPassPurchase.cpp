/*
 * Offers the season's pass in a popup and passes the purchase on to a store sheet. ShowData
 * refuses to open without a season, looks for a relic among the pass rewards and gives the view
 * its picture, the dates, the points and the price. A buy click opens the sheet, which the
 * controller remembers so that both close together.
 */
#include "screens/liveops/season/SeasonPassPurchase.h"

#include "engine/ui/Graphic.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/relics/RelicDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/StoreSheet.h"

FIELDS(SeasonPassPurchaseView, PopupView, required(m_datesLabel), required(m_relicCard),
       required(m_relicPicture), required(m_sidePicture), required(m_pointsCard), required(m_usp3Label),
       required(m_buyButton))
FIELDS(SeasonPassPurchaseController, EntityController)

namespace {
// None for whoever has it: they get lore in its place.
const RelicDefinition* RelicOf(const Season& season, const RelicDomainController& relics) {
    // Tiers are searched from 0 upwards and the first relic wins, even if later tiers hold others.
    for (int tier = 0; tier < season.GetRewardTable().GetTotalTierCount(); ++tier)
        if (const auto* reward = dynamic_cast<const RelicReward*>(season.PassReward(tier).get()))
            return relics.GetRelic(reward->relicId);
    return nullptr;
}
}    // namespace

void SeasonPassPurchaseView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(onPurchaseButtonClicked));
}

void SeasonPassPurchaseView::SetData(const Season& season, std::string_view relicPicture,
                                     std::string_view price) {
    const DateTime::Parts from = season.StartDate().GetParts(), to = season.EndDate().GetParts();
    // The arguments are start month, start day, end month and end day; a season from 3 May to 1
    // June gives 5, 3, 6, 1. The text must place them in that order.
    m_datesLabel->SetKey("#SEASON_DATES", {from.month, from.day, to.month, to.day});
    m_relicPicture->SetPicture(relicPicture);
    // An empty picture key stands for no relic: the card is hidden and the side picture falls back
    // to the event rocks.
    m_relicCard->SetActive(!relicPicture.empty());
    m_sidePicture->SetPicture(relicPicture.empty() ? "tex.ui.eventRocks" : relicPicture);
    const BigAmount& points = season.VictoryPoints();
    m_usp3Label->SetKey("#SEASON_USP3", {points.ToIdleString()});
    // The card about points already earned would say nothing at zero, so it is hidden then.
    m_pointsCard->SetActive(points > 0);
    m_buyButton->SetText(price);
}

void SeasonPassPurchaseController::ShowData(SeasonPassPurchaseView& view) {
    const Season* season = m_seasonDC->CurrentSeason();
    if (!season) return Shutdown();    // nobody pays for a pass to nothing
    m_subscriptions.Listen(m_seasonDC->onSeasonChanged, [this] { Shutdown(); });
    // The handler doesn't look at what was bought, so any success reported by the shop closes the
    // popup.
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, [this] { Shutdown(); });
    m_subscriptions.Listen(view.onPurchaseButtonClicked, [this] { AskToBuy(); });

    const RelicDefinition* relic = RelicOf(*season, *m_relicDC);
    view.SetData(*season, relic ? relic->iconKey : "", m_shopDC->GetPrice(InAppId::SeasonPass));
}

void SeasonPassPurchaseController::AskToBuy() {
    const auto question = m_entityControllerFactory->Create<StoreSheet>();
    // Remembered before Ask, so that Shutdown can find the sheet as soon as the question is up.
    m_question = question;
    question->Ask(InAppId::SeasonPass);
}

void SeasonPassPurchaseController::Shutdown() {
    // The sheet may be gone already, in which case lock() gives nothing. Closing it first keeps
    // the question from outliving the popup that asked it.
    if (const auto question = m_question.lock()) question->Shutdown();
    ViewOwner::Shutdown();
}

static const DeveloperCommand kOpenSeasonPassPurchase(
    "open SeasonPassPurchase", "the season's Orc Pass", [](Services& game) -> std::string {
        // Checked here as well as in ShowData so that the developer gets a reason, and not a popup
        // that closes at once.
        if (!game.Get<SeasonDomainController>().CurrentSeason()) return "there is no season now";
        OpenScreen<SeasonPassPurchaseController>(game);
        return "";
    });
