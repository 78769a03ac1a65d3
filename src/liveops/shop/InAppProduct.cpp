#include "liveops/shop/InAppProduct.h"

#include <iterator>

namespace {
using enum InAppProduct::Grant;
constexpr bool kOneTime = true;

// In the order of InAppId.
constexpr InAppProduct kProducts[] = {
    {InAppId::Undefined},
    {InAppId::InAppId01, PremiumPack},
    {InAppId::InAppId02, PremiumPack},
    {InAppId::InAppId03, PremiumPack},
    {InAppId::InAppId04, PremiumPack},
    {InAppId::InAppId05, PremiumPack},
    {InAppId::InAppId06, PremiumPack},
    {InAppId::NoAds, Offer, MapObjectType::NoAds, kOneTime},
    {InAppId::NoAdsDiscount, Offer, MapObjectType::NoAds, kOneTime},
    {InAppId::TowerOffer, Offer, MapObjectType::Tower, kOneTime},
    {InAppId::AltarOffer, Offer, MapObjectType::Altar, kOneTime},
    {InAppId::ThroneOffer, Offer, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHallOffer, Offer, MapObjectType::TradeHall, kOneTime},
    {InAppId::BarrackOffer, Offer, MapObjectType::Barracks, kOneTime},
    {InAppId::CauldronOffer, Offer, MapObjectType::Cauldron, kOneTime},
    {InAppId::BoostersMineOffer, Offer},
    {InAppId::BoostersRefineryOffer, Offer},
    {InAppId::BoostersWorkshopOffer, Offer},
    {InAppId::BoostersProductionOffer, Offer},
    {InAppId::BoostersComboOffer, Offer},
    {InAppId::PiggyBank01, PiggyBank},
    {InAppId::PiggyBank02, PiggyBank},
    {InAppId::PiggyBank03, PiggyBank},
    {InAppId::RedRockBooster, Offer, MapObjectType::RedRockBooster},
    {InAppId::RedRockStarterPack, Offer},
    {InAppId::RedRockPack01, Offer},
    {InAppId::RedRockPack02, Offer},
    {InAppId::RedRockPack03, Offer},
    {InAppId::RedRockPack04, Offer},
    {InAppId::RedRockPack05, Offer},
    {InAppId::RedRockPass, EventPass},
    {InAppId::Tower, None, MapObjectType::Tower, kOneTime},
    {InAppId::Altar, None, MapObjectType::Altar, kOneTime},
    {InAppId::Throne, None, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHall, None, MapObjectType::TradeHall, kOneTime},
    {InAppId::Barracks, None, MapObjectType::Barracks, kOneTime},
    {InAppId::Cauldron, None, MapObjectType::Cauldron, kOneTime},
    {InAppId::SeasonPass, SeasonPass},
    {InAppId::MinerStatue, None, MapObjectType::MinerStatue, kOneTime},
    {InAppId::TowerOfferSale, Offer, MapObjectType::Tower, kOneTime},
    {InAppId::AltarOfferSale, Offer, MapObjectType::Altar, kOneTime},
    {InAppId::ThroneOfferSale, Offer, MapObjectType::Throne, kOneTime},
    {InAppId::TradeHallOfferSale, Offer, MapObjectType::TradeHall, kOneTime},
    {InAppId::BarrackOfferSale, Offer, MapObjectType::Barracks, kOneTime},
    {InAppId::CauldronOfferSale, Offer, MapObjectType::Cauldron, kOneTime},
    {InAppId::MinerStatueOffer, Offer, MapObjectType::MinerStatue, kOneTime},
    {InAppId::MinerStatueOfferSale, Offer, MapObjectType::MinerStatue, kOneTime},
};

constexpr bool IsInOrder() {
    for (size_t place = 0; place < std::size(kProducts); ++place)
        if (static_cast<size_t>(kProducts[place].id) != place) return false;
    return std::size(kProducts) == EnumCount<InAppId>();
}
static_assert(IsInOrder());
}    // namespace

const InAppProduct& InAppProduct::Find(InAppId id) { return kProducts[static_cast<size_t>(id)]; }
