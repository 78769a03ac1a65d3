#include "screens/economy/tribe/TribeViewRenderData.h"

#include "economy/mines/BeaconDomainController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "progression/runes/RoomDomainController.h"
#include "screens/economy/orders/OrderDesk.h"
#include "services/ads/AdDomainController.h"

bool TribeViewRenderData::HasNews() const {
    for (size_t way = 0; way < buttons.size(); ++way) {
        const Button& button = buttons[way];
        // The shop has a button with a mark of its own before the map.
        if (static_cast<TribeWay>(way) != TribeWay::Shop && button.isShown && !button.opensWithShipment &&
            button.hasNews)
            return true;
    }
    return false;
}

TribeViewRenderData TribeViewRenderData::Factory::Create() const {
    TribeViewRenderData data;
    for (size_t way = 0; way < data.buttons.size(); ++way)
        data.buttons[way].isShown = LeadsAnywhere(static_cast<TribeWay>(way));

    data[TribeWay::SeasonPass].isShown = m_seasonDC->CurrentSeason();

    const auto lock = [&](TribeWay way, LockableFeature feature, int shipment) {
        if (m_featureLockController->IsFeatureUnlocked(feature)) return;
        data[way] = {.isShown = true, .opensWithShipment = shipment};
    };
    lock(TribeWay::Runes, LockableFeature::RuneStonesTribe, 1);
    lock(TribeWay::Relics, LockableFeature::Relics, 3);
    lock(TribeWay::SkillTree, LockableFeature::SkillTree, 4);
    lock(TribeWay::SeasonPass, LockableFeature::Season, 3);

    data[TribeWay::Orders].hasNews = m_orderDesk->IsChapterWaiting();
    data[TribeWay::Runes].hasNews = m_roomDC->FirstRoomAvailable();
    data[TribeWay::Beacon].hasNews = m_adDC->NoAdsEnabled() && !m_beaconDC->NoAdsClaimed();
    data[TribeWay::Shop].hasNews = m_shopDC->SomethingFreeAvailable();
    return data;
}
