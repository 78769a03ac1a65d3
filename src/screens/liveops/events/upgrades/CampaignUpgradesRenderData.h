#pragma once

#include "engine/base/Services.h"
#include "liveops/events/CustomCampaignController.h"

#include <array>

// One thing that know-how makes better for the rest of the event.
struct CampaignUpgradeVectorRenderData {
    int level = 0;
    float multiplier = 1;
    int64_t upgradePrice = 0;    // science tokens
    bool maxLevel = false;
    bool upgradeAvailable = false;    // there is a next level, and the player can pay it
};

// What know-how buys at an event. Empty outside events.
struct CampaignUpgradesRenderData {
    const CampaignUpgradeVectorRenderData& operator[](CustomUpgradeType type) const {
        return vectors[static_cast<size_t>(type)];
    }

    BigAmount valorGenerationRate;    // a second
    std::array<CampaignUpgradeVectorRenderData, EnumCount<CustomUpgradeType>()> vectors;
    bool showMinesUpgrades = false;    // groups of mines, in place of what ores sell for

    class Factory;
};

class CampaignUpgradesRenderData::Factory {
public:
    CampaignUpgradesRenderData Create() const;

private:
    Injected<CampaignDomainController> m_campaignDC;
};
