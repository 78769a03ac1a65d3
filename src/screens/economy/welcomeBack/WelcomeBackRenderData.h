#pragma once

#include "engine/base/Services.h"

#include <string>

class CampaignTables;
class IdleRewardDomainController;
class MineDomainController;
class NumberFormatUtil;

// How long the player was away, against the longest times for which the camp goes on by itself.
struct WelcomeBackRenderData {
    std::string awayTime;
    std::string maxIdleTime, miningMaxIdleTime;
    float idleTimeRate = 0, miningIdleTimeRate = 0;    // shares of these
    bool showCraftingSlider = false;

    class Factory;
};

class WelcomeBackRenderData::Factory {
public:
    WelcomeBackRenderData Create() const;    // before the time is replayed

private:
    Injected<CampaignTables> m_tables;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<MineDomainController> m_mineDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
};
