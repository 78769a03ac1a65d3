/*
 * Holds the table of everything sold for shells and looks products up by id or by building. The id
 * doubles as the index into the table, which a check at compile time guarantees, so Find needs no
 * search. Both lookups return references into constant static data, which stay valid as long as
 * the program runs. The first row, Undefined, has no price and serves as the answer when nothing
 * fits.
 */
#include "liveops/shop/InAppProduct.h"

#include <iterator>

namespace {
using enum InAppProduct::Grant;
// Makes the last argument readable in the rows. The constructor that takes a building demands it,
// so a building that can be bought repeatedly, such as RedRockBooster, says !kOneTime.
constexpr bool kOneTime = true;

// In the order of InAppId. The prices keep what the ribbons claim: a building with its gems is worth so many
// percent of its price, and packs cost so much less than what is in them.
constexpr InAppProduct kProducts[] = {
    InAppProduct(InAppId::Undefined),
    {InAppId::InAppId01, 4, PremiumPack},
    {InAppId::InAppId02, 7, PremiumPack},
    {InAppId::InAppId03, 14, PremiumPack},
    {InAppId::InAppId04, 20, PremiumPack},
    {InAppId::InAppId05, 34, PremiumPack},
    {InAppId::InAppId06, 65, PremiumPack},
    {InAppId::NoAds, 30, Offer, MapObjectType::NoAds, kOneTime},
    {InAppId::NoAdsDiscount, 20, Offer, MapObjectType::NoAds, kOneTime},
    {InAppId::TowerOffer, 10, Offer, MapObjectType::Tower, kOneTime},
    {InAppId::AltarOffer, 27, Offer, MapObjectType::Altar, kOneTime},
    {InAppId::ThroneOffer, 34, Offer, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHallOffer, 27, Offer, MapObjectType::TradeHall, kOneTime},
    {InAppId::BarrackOffer, 20, Offer, MapObjectType::Barracks, kOneTime},
    {InAppId::CauldronOffer, 20, Offer, MapObjectType::Cauldron, kOneTime},
    {InAppId::BoostersMineOffer, 5, Offer, "#OFFERS_BOOSTERS_MINE"},
    {InAppId::BoostersRefineryOffer, 4, Offer, "#OFFERS_BOOSTERS_REFINERY"},
    {InAppId::BoostersWorkshopOffer, 4, Offer, "#OFFERS_BOOSTERS_WORKSHOP"},
    {InAppId::BoostersProductionOffer, 6, Offer, "#OFFERS_BOOSTERS_PRODUCTION"},
    {InAppId::BoostersComboOffer, 8, Offer, "#OFFERS_BOOSTERS_COMBO"},
    {InAppId::PiggyBank01, 2, PiggyBank, "#UI_BOARBANK_TITLE"},
    {InAppId::PiggyBank02, 3, PiggyBank, "#UI_BOARBANK_TITLE"},
    {InAppId::PiggyBank03, 4, PiggyBank, "#UI_BOARBANK_TITLE"},
    {InAppId::RedRockBooster, 3, Offer, MapObjectType::RedRockBooster, !kOneTime},
    {InAppId::RedRockStarterPack, 2, Offer, "#OFFERS_RED_ROCK_STARTER_PACK"},
    {InAppId::RedRockPack01, 7, Offer, "#OFFERS_RED_ROCK_PACK"},
    {InAppId::RedRockPack02, 8, Offer, "#OFFERS_RED_ROCK_PACK"},
    {InAppId::RedRockPack03, 9, Offer, "#OFFERS_RED_ROCK_PACK"},
    {InAppId::RedRockPack04, 12, Offer, "#OFFERS_RED_ROCK_PACK"},
    {InAppId::RedRockPack05, 14, Offer, "#OFFERS_RED_ROCK_PACK"},
    {InAppId::RedRockPass, 4, EventPass, "#STORE_EVENT_PASS"},
    {InAppId::Tower, 12, None, MapObjectType::Tower, kOneTime},
    {InAppId::Altar, 39, None, MapObjectType::Altar, kOneTime},
    {InAppId::Throne, 54, None, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHall, 39, None, MapObjectType::TradeHall, kOneTime},
    {InAppId::Barracks, 24, None, MapObjectType::Barracks, kOneTime},
    {InAppId::Cauldron, 24, None, MapObjectType::Cauldron, kOneTime},
    {InAppId::SeasonPass, 14, SeasonPass, "#UI_PASS_TITLE"},
    {InAppId::MinerStatue, 24, None, MapObjectType::MinerStatue, kOneTime},
    {InAppId::TowerOfferSale, 7, Offer, MapObjectType::Tower, kOneTime},
    {InAppId::AltarOfferSale, 19, Offer, MapObjectType::Altar, kOneTime},
    {InAppId::ThroneOfferSale, 24, Offer, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHallOfferSale, 19, Offer, MapObjectType::TradeHall, kOneTime},
    {InAppId::BarrackOfferSale, 14, Offer, MapObjectType::Barracks, kOneTime},
    {InAppId::CauldronOfferSale, 14, Offer, MapObjectType::Cauldron, kOneTime},
    {InAppId::MinerStatueOffer, 20, Offer, MapObjectType::MinerStatue, kOneTime},
    {InAppId::MinerStatueOfferSale, 14, Offer, MapObjectType::MinerStatue, kOneTime},
};

// Compares each row with its place: NoAds has the value 7 and must therefore be the eighth row. A
// swapped, doubled or forgotten row in the middle shifts the ids and stops the build.
constexpr bool IsInOrder() {
    for (size_t place = 0; place < std::size(kProducts); ++place)
        if (static_cast<size_t>(kProducts[place].id) != place) return false;
    // A row missing at the very end shifts nothing, so only the count reveals it.
    return std::size(kProducts) == EnumCount<InAppId>();
}
static_assert(IsInOrder());
}    // namespace

// There is no range check: the id must be one of the declared values.
const InAppProduct& InAppProduct::Find(InAppId id) { return kProducts[static_cast<size_t>(id)]; }

// Offers for the same building come earlier in the table, so the grant has to be compared too. For
// Tower the search passes over TowerOffer at 10 shells and returns Tower at 12.
// MapObjectType::NoAds is sold only through offers and yields Undefined.
const InAppProduct& InAppProduct::Selling(MapObjectType building) {
    for (const InAppProduct& product : kProducts)
        if (product.grant == None && product.building == building) return product;
    return Find(InAppId::Undefined);
}
