#include "screens/liveops/season/SeasonPassPurchase.h"

#include "engine/ui/Graphic.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/StoreSheet.h"

FIELDS(SeasonPassPurchaseView, PopupView, required(m_datesLabel), required(m_relicLabel),
       required(m_sidePicture), required(m_usp3Label), required(m_buyButton))
FIELDS(SeasonPassPurchaseController, EntityController)

namespace {
// Whoever has the season's relic gets lore for it.
bool BringsRelic(const Season& season) {
    for (int tier = 0; tier < season.GetRewardTable().GetTotalTierCount(); ++tier)
        if (dynamic_cast<const RelicReward*>(season.PassReward(tier).get())) return true;
    return false;
}
}    // namespace

void SeasonPassPurchaseView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_buyButton, Tell(onPurchaseButtonClicked));
}

void SeasonPassPurchaseView::SetData(const Season& season, std::string_view price) {
    const DateTime::Parts from = season.StartDate().GetParts(), to = season.EndDate().GetParts();
    m_datesLabel->SetKey("#SEASON_DATES", {from.month, from.day, to.month, to.day});
    const bool bringsRelic = BringsRelic(season);
    m_relicLabel->GetObject().Parent()->SetActive(bringsRelic);    // its whole card, like the next one
    m_sidePicture->SetPicture(bringsRelic ? "tex.achievements.bdg_20014" : "tex.ui.eventRocks");
    const BigAmount& points = season.VictoryPoints();
    m_usp3Label->SetKey("#SEASON_USP3", {points.ToIdleString()});
    m_usp3Label->GetObject().Parent()->SetActive(points > 0);
    m_buyButton->SetText(price);
}

void SeasonPassPurchaseController::ShowData(SeasonPassPurchaseView& view) {
    const Season* season = m_seasonDC->CurrentSeason();
    if (!season) return Shutdown();    // nobody pays for a pass to nothing
    m_subscriptions.Listen(m_seasonDC->onSeasonChanged, [this] { Shutdown(); });
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, [this] { Shutdown(); });
    m_subscriptions.Listen(view.onPurchaseButtonClicked, [this] {
        m_entityControllerFactory->Create<StoreSheet>()->Ask(InAppId::SeasonPass);
    });

    view.SetData(*season, m_shopDC->GetPrice(InAppId::SeasonPass));
}

static const DeveloperCommand kOpenSeasonPassPurchase(
    "open SeasonPassPurchase", "the season's Orc Pass", [](Services& game) -> std::string {
        if (!game.Get<SeasonDomainController>().CurrentSeason()) return "there is no season now";
        OpenScreen<SeasonPassPurchaseController>(game);
        return "";
    });
