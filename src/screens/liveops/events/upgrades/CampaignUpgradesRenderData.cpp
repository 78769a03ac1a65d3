/*
 * Takes a snapshot of the current event's upgrades for the view to draw.
 */
#include "screens/liveops/events/upgrades/CampaignUpgradesRenderData.h"

#include "economy/camp/CampaignDomainController.h"

CampaignUpgradesRenderData CampaignUpgradesRenderData::Factory::Create() const {
    CampaignUpgradesRenderData data;
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // Without an event the defaults go out: level 0, multiplier 1, price 0 and nothing available.
    if (!event) return data;
    data.valorGenerationRate = event->GetValorGenerationRate();
    data.showMinesUpgrades = m_campaignDC->CurrentCampaignType() == CampaignType::Cliffs;
    // The array has a slot for each upgrade type. Types that are not offered keep their defaults,
    // so the view can look up its rows without asking what is on offer.
    for (const CustomUpgradeType type : event->OfferedUpgrades())
        data.vectors[static_cast<size_t>(type)] = {.level = event->GetLevel(type),
                                                   .multiplier = event->GetValue(type),
                                                   .upgradePrice = event->GetUpgradePrice(type),
                                                   .maxLevel = event->MaxLevelReached(type),
                                                   .upgradeAvailable = event->UpgradeAvailable(type)};
    return data;
}
