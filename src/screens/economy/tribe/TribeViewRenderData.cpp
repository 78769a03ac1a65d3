/*
 * Works out for every button of the board whether it is shown, which shipment opens it and whether
 * it carries a mark. Create asks LeadsAnywhere, LockOf and the private HasNews about each way in
 * turn, while the public HasNews goes over the same ways to answer for the board as a whole.
 * Nothing is kept between calls, so a result holds only for the moment it was made.
 */
#include "screens/economy/tribe/TribeViewRenderData.h"

#include "economy/mines/BeaconDomainController.h"
#include "engine/base/FindBy.h"
#include "liveops/FeatureLockController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "screens/economy/orders/OrderDesk.h"
#include "services/ads/AdDomainController.h"

namespace {
struct Lock {
    TribeWay way;
    LockableFeature feature;
    int shipment;    // that opens it
};
// A way without a row here is open from the start.
constexpr Lock kLocks[] = {{TribeWay::Runes, LockableFeature::RuneStonesTribe, 1},
                           {TribeWay::Relics, LockableFeature::Relics, 3},
                           {TribeWay::SkillTree, LockableFeature::SkillTree, 4},
                           {TribeWay::SeasonPass, LockableFeature::Season, 3}};
}    // namespace

TribeViewRenderData TribeViewRenderData::Factory::Create() const {
    TribeViewRenderData data;
    for (size_t i = 0; i < data.buttons.size(); ++i) {
        const auto way = static_cast<TribeWay>(i);
        data[way] = {
            .isShown = LeadsAnywhere(way), .opensWithShipment = LockOf(way), .hasNews = HasNews(way)};
    }
    // This replaces the answer of LeadsAnywhere. While locked, the button stays to announce its
    // shipment, here 3; once that has become 0, it needs a season that is running.
    Button& season = data[TribeWay::SeasonPass];
    season.isShown = season.opensWithShipment || m_seasonDC->CurrentSeason();
    return data;
}

bool TribeViewRenderData::Factory::HasNews() const {
    for (size_t i = 0; i < EnumCount<TribeWay>(); ++i) {
        const auto way = static_cast<TribeWay>(i);
        // The shop has a button with a mark of its own before the map.
        if (way != TribeWay::Shop && HasNews(way) && !LockOf(way)) return true;
    }
    return false;
}

bool TribeViewRenderData::Factory::HasNews(TribeWay way) const {
    switch (way) {
        case TribeWay::Orders:
            return m_orderDesk->IsChapterWaiting();
        case TribeWay::Runes:
            return m_roomDC->FirstRoomAvailable();
        case TribeWay::Beacon:
            return m_adDC->NoAdsEnabled() && !m_beaconDC->NoAdsClaimed();
        case TribeWay::Shop:
            return m_shopDC->SomethingFreeAvailable();
        default:
            return false;
    }
}

int TribeViewRenderData::Factory::LockOf(TribeWay way) const {
    // A way without a row gives 0 before the lock is read. Relics gives 3 until its feature is
    // unlocked, and 0 from then on.
    const Lock* lock = FindBy(kLocks, way, &Lock::way);
    return !lock || m_featureLockController->IsFeatureUnlocked(lock->feature) ? 0 : lock->shipment;
}
