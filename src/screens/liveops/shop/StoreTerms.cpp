/*
 * Puts a purchase for shells into words for the player. Name, price and pouch are read afresh from
 * the product table and the shop with every call, and nothing is kept between calls, so a text
 * asked for again follows the pouch and the clock.
 */
#include "screens/liveops/shop/StoreTerms.h"

#include "core/LocalizationManager.h"
#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "economy/camp/BuildingsDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/ShopDomainController.h"

#include <algorithm>

std::string StoreTerms::NameOf(InAppId product) const {
    const InAppProduct& sold = InAppProduct::Find(product);
    if (sold.building) return m_buildingsDC->GetDefinition(*sold.building)->nameKey;
    // The bonus counts only until the pack has been purchased: 100 gems with a bonus of 50 read
    // 150 at first and 100 afterwards.
    for (const ShopDomainController::PremiumPack& pack : ShopDomainController::PremiumPacks())
        if (pack.inAppId == product)
            return m_localizationManager->LocalizeAndFormat(
                "#STORE_GEMS", {pack.quantity + (m_shopDC->WasPurchased(product) ? 0 : pack.bonus)});
    return sold.nameKey;
}

// Never below zero: a price of 50 with 20 in the pouch gives 30, with 80 it gives 0.
int StoreTerms::MissingShells(InAppId product) const {
    return std::max(InAppProduct::Find(product).shells - m_shopDC->Pouch().Shells(), 0);
}

std::string StoreTerms::TextOf(InAppId product) const {
    const int price = InAppProduct::Find(product).shells, missing = MissingShells(product);
    if (missing > 0)
        return m_localizationManager->LocalizeAndFormat("#STORE_MISSING", {price, missing}) + "\n" + Pouch();
    return m_localizationManager->LocalizeAndFormat("#STORE_ASK", {price}) + "\n" + Pouch() + "\n" +
           m_localizationManager->Localize("#STORE_NO_MONEY");
}

std::string StoreTerms::Pouch() const {
    const int shells = m_shopDC->Pouch().Shells();
    const auto [more, time] = m_shopDC->Pouch().NextRefill();
    // With nothing more to come the time isn't looked at.
    if (more == 0) return m_localizationManager->LocalizeAndFormat("#STORE_POUCH_FULL", {shells});
    const std::string wait = m_numberFormatUtil->Format(m_timeProvider->GetRemainingTime(time));
    return m_localizationManager->LocalizeAndFormat("#STORE_POUCH", {shells, more, wait});
}
