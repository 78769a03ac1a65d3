/*
 * Gathers what the booster popup shows from the boosts, the ads, the shop and the inventory.
 * Create turns the currency into a BoosterKind, picks the texts and strength by it, and adds the
 * three offers. The result is a snapshot, so it has to be created again after a change.
 */
#include "screens/economy/boosts/BoosterPurchaseRenderData.h"

#include "core/ABTestDomainController.h"
#include "data/InventoryDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "services/ads/AdDomainController.h"

// Whatever isn't an orc or refinery booster counts as Production, so callers must sort out other
// currencies first.
BoosterKind BoosterPurchaseRenderData::Factory::KindOf(CurrencyType type) {
    return type == CurrencyType::OrcBooster        ? BoosterKind::Orc
           : type == CurrencyType::RefineryBooster ? BoosterKind::Refinery
                                                   : BoosterKind::Production;
}

BoosterPurchaseRenderData BoosterPurchaseRenderData::Factory::Create(CurrencyType type) const {
    struct Kind {
        const char *nameKey, *descriptionKey;
        float strength;
    };
    const BoosterKind kind = KindOf(type);
    const Kind kinds[] = {// in the order of BoosterKind
                          {"#BOOSTERS_ORC_BOOST", "#BOOSTERS_ORC_BOOST_DESC",
                           m_boostersDC->OrcsBoost().GetBooster(0).Strength()},
                          {"#BOOSTERS_REFINERY_BOOST", "#BOOSTERS_REFINERY_BOOST_DESC",
                           m_boostersDC->RefineryBoost().Strength()},
                          {"#BOOSTERS_PRODUCTION_BOOST", "#BOOSTERS_PRODUCTION_BOOST_DESC",
                           m_boostersDC->ConstructorBoost().Strength()}};
    // The enum value is the index: a kind added or moved in BoosterKind needs its row in the same
    // place here.
    const auto& [nameKey, descriptionKey, strength] = kinds[static_cast<size_t>(kind)];
    // Ads have two flags: one for whether the offer stands, one for whether an ad can be shown
    // now. With a daily limit of 3, the offer stands after 2 views and ends at 3.
    BoosterPurchaseRenderData data{
        .type = type,
        .nameKey = nameKey,
        .descriptionKey = descriptionKey,
        .boostStrength = strength,
        .freeBoostersCount =
            m_abTestDC->IsUserInGroupA(ABTestId::NO_GENERATOR) ? 0 : m_boostersDC->BoostersGenerated(kind),
        .adBoostersAvailable =
            !m_adDC->NoAdsEnabled() && m_boostersDC->AdsViewed(kind) < m_boostersDC->AdsDailyLimit(kind),
        .adAvailable = m_adDC->IsAdAvailable(),
        .adBringsPair = kind != BoosterKind::Orc,
    };
    // Without a pack its size and price stay 0 and canBuyPack stays false.
    if (const CurrencyPack* pack = m_shopDC->GetCurrencyPack(type, 0)) {
        data.boosterPackSize = pack->count;
        data.boosterPackPrice = pack->price;
        data.canBuyPack = m_inventoryDC->Has(CurrencyType::Premium, pack->price);
    }
    return data;
}
