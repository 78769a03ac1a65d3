/*
 * Fills the popup that offers the pass for the current season and closes it as soon as its offer
 * no longer holds. Dates, points and price are read once, when the view is shown, and are not
 * refreshed while it is open.
 */
#include "screens/liveops/season/SeasonPassPurchaseController.h"

#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(SeasonPassPurchaseController, EntityController)

void SeasonPassPurchaseController::ShowData(SeasonPassPurchaseView& view) {
    const Season* season = m_seasonDC->CurrentSeason();
    if (!season) return Shutdown();    // nobody pays for a pass to nothing
    m_subscriptions.Listen(m_seasonDC->onSeasonChanged, [this] { Shutdown(); });
    // The event names no product, so a purchase of anything closes the popup.
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, [this] { Shutdown(); });
    m_subscriptions.Listen(view.onPurchaseButtonClicked,
                           [this] { m_shopDC->HandleInAppPurchaseSuccess(InAppId::SeasonPass, false); });

    const DateTime::Parts from = season->StartDate().GetParts(), to = season->EndDate().GetParts();
    // Month before day, without year or leading zeros: 3 May to 2 June reads "5.3-6.2".
    view.SetData(fmt::format("{}.{}-{}.{}", from.month, from.day, to.month, to.day), season->VictoryPoints(),
                 m_shopDC->GetPrice(InAppId::SeasonPass));
}

static const DeveloperCommand kOpenSeasonPassPurchase("open SeasonPassPurchase", "the season's Orc Pass",
                                                      OpenScreen<SeasonPassPurchaseController>);
