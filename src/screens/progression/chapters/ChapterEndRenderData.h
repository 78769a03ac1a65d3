/*
 * Declares the results shown at the end of a chapter as plain values, together with the factory
 * that gathers them. The factory holds injected services and no results of its own, so a view can
 * keep its copy while a newer one is made.
 */
#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

#include <cstdint>
#include <string>

class CampaignDomainController;
class InventoryDomainController;
class ItemProductionDomainController;
class ManagerDomainController;
class MineDomainController;
class NumberFormatUtil;
class PrestigeRewardCalculator;
class TimeProvider;
class TournamentDomainController;

// What the tribe made of a chapter.
struct ChapterEndRenderData {
    int chapterIndex = 0;    // from 1
    std::string chapterTitle;
    // Stays a BigAmount rather than text, because the view multiplies it by a share while counting
    // up.
    BigAmount campValue;
    int population = 0;
    int64_t barsSmelt = 0;
    int64_t itemsProduced = 0;
    // Already formatted, so it stands still while the numbers run.
    std::string campAge;
    int64_t reward = 0;                    // Prestige
    bool takesPartInTournament = false;    // the place there is lost with the camp

    class Factory;
};

class ChapterEndRenderData::Factory {
public:
    ChapterEndRenderData Create() const;

private:
    int Population() const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProductionDomainController> m_itemProductionDC;
    Injected<ManagerDomainController> m_managerDC;
    Injected<MineDomainController> m_mineDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<PrestigeRewardCalculator> m_prestigeRewardCalculator;
    Injected<TimeProvider> m_timeProvider;
    Injected<TournamentDomainController> m_tournamentDC;
};
