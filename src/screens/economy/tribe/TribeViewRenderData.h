#pragma once

#include "engine/base/Services.h"
#include "screens/economy/tribe/TribeWay.h"

#include <array>

class AdDomainController;
class BeaconDomainController;
class FeatureLockController;
class OrderDesk;
class RoomDomainController;
class SeasonDomainController;
class ShopDomainController;

// The buttons of the tribe's board.
struct TribeViewRenderData {
    struct Button {
        bool isShown = false;
        int opensWithShipment = 0;    // locked until then; 0: open
        bool hasNews = false;
    };
    std::array<Button, EnumCount<TribeWay>()> buttons;
    Button& operator[](TribeWay way) { return buttons[static_cast<size_t>(way)]; }

    class Factory;
};

class TribeViewRenderData::Factory {
public:
    TribeViewRenderData Create() const;
    bool HasNews() const;    // for the mark on the way to the board

private:
    bool HasNews(TribeWay way) const;
    int LockOf(TribeWay way) const;    // the shipment that opens it, or 0

    Injected<AdDomainController> m_adDC;
    Injected<BeaconDomainController> m_beaconDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<OrderDesk> m_orderDesk;
    Injected<RoomDomainController> m_roomDC;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<ShopDomainController> m_shopDC;
};
