#pragma once

#include "engine/base/Services.h"

#include <string>
#include <vector>

class AdDomainController;
class BeaconDomainController;
class InventoryDomainController;
class MapModifierController;
class UnseenRewards;

// A set of mines and what the beacon has done for it.
struct BeaconMineSetRenderData {
    int setId = 0;
    std::string mines;                                      // "1-5"
    float mineRate = 1, shipSpeed = 1, loadCapacity = 1;    // factors
    bool isAtTop = false;
    std::string upgradePrice;
    bool canUpgrade = false;
};

struct BeaconRenderData {
    std::vector<BeaconMineSetRenderData> sets;
    std::string adTokens;    // that have arrived
    bool ownsNoAds = false;
    bool isDailyGiftTaken = false;    // by those who own no-ads
    bool canTakeBack = false;         // there are tokens in the fire, and the tribe knows how

    class Factory;
};

class BeaconRenderData::Factory {
public:
    BeaconRenderData Create() const;

private:
    Injected<AdDomainController> m_adDC;
    Injected<BeaconDomainController> m_beaconDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MapModifierController> m_mapModController;
    Injected<UnseenRewards> m_unseenRewards;
};
