/*
 * Carries out the sale in one call: it resets the area, takes the difference in the EXP balance as
 * the result, and saves the profile before it answers.
 */
#include "screens/progression/newCamp/CampSale.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/ViewController.h"
#include "presentation/currency/UnseenRewards.h"
#include "services/saves/ProfileController.h"

BigAmount CampSale::Sell(bool moveToNextArea, bool premiumReward) {
    constexpr CurrencyType kExp = CurrencyType::Prestige;
    m_viewController->EndLeaving();
    // Read before the reset: with 120 here and 150 afterwards, the sale has earned 30.
    const BigAmount before = m_inventoryDC->GetCurrencyQuantity(kExp);
    m_tournamentDC->GetPlayerState();    // a race that has just ended counts the camp as it still stands
    m_campaignDC->CurrentCampaign().ResetArea(moveToNextArea, premiumReward);
    const BigAmount earned = m_inventoryDC->GetCurrencyQuantity(kExp) - before;
    m_profileController->Save();
    if (earned > 0) m_unseenRewards->HoldBack({{kExp, earned}}, true);
    return earned;
}
