#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class CampaignDomainController;
class EventWheel;
class InventoryDomainController;
class NumberFormatUtil;
class UnseenRewards;

// What the next turn of the wheel takes, and what it may bring besides.
struct SlotMachineRenderData {
    BigAmount spins;    // tokens that the player has, as far as they know
    BigAmount oneSpinPrice;
    int betSize = 1;
    bool bonusActive = false;    // science for every fifth spin
    std::function<std::string()> timeLeftFunc;
    int counterToBonus = 0;    // spins

    class Factory;
};

class SlotMachineRenderData::Factory {
public:
    SlotMachineRenderData Create(int betSize) const;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EventWheel> m_eventWheel;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<UnseenRewards> m_unseenRewards;
};
