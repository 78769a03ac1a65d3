/*
 * Gathers the results of the current chapter from the campaign, inventory, production, mines,
 * chiefs and tournament. Create reads them all anew and stores nothing, so the screen can call it
 * again whenever something changes.
 */
#include "screens/progression/chapters/ChapterEndRenderData.h"

#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProducer.h"
#include "economy/production/ItemProductionDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "progression/chiefs/ManagerDomainController.h"

ChapterEndRenderData ChapterEndRenderData::Factory::Create() const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    // A missing producer counts as 0, so the results can still be shown when the camp has no
    // refinery or constructor.
    const auto produced = [this](ItemProducerType type) {
        const ItemProducer* producer = m_itemProductionDC->GetProducer(type);
        return producer ? producer->ItemsProduced() : int64_t{0};
    };
    ChapterEndRenderData data;
    data.chapterIndex = campaign.CurrentAreaIndex();
    data.chapterTitle = campaign.CurrentArea().areaName;
    data.campValue = m_inventoryDC->GetGalaxyValue();
    data.population = Population();
    data.barsSmelt = produced(ItemProducerType::Refinery);
    data.itemsProduced = produced(ItemProducerType::Constructor);
    // The age runs from the last reset of the active area. It is turned into text here, so the
    // view only has to print it.
    data.campAge =
        m_numberFormatUtil->Format(m_timeProvider->GetElapsedTime(campaign.ActiveAreaLastResetDateTime()));
    data.reward = m_prestigeRewardCalculator->GetPrestigePoints();
    data.takesPartInTournament = m_tournamentDC->GetPlayerState() == TournamentPlayerState::PARTICIPATING;
    return data;
}

// Two at every mine, three at every slot, the chiefs, and three who always sit round the fire.
int ChapterEndRenderData::Factory::Population() const {
    // With 4 mines, 5 hired and 2 unemployed chiefs, this is 3 + 8 + 5 + 2 = 18. Two producers
    // with 1 and 3 slots then add 3 and 9, which makes 30.
    size_t people = 3 + 2 * m_mineDC->UnlockedMinesCount() + m_managerDC->HiredManagers().size() +
                    m_managerDC->UnemployedManagers().size();
    for (const auto& [type, producer] : m_itemProductionDC->ItemProducers())
        people += 3 * producer->GetSlots().size();
    return static_cast<int>(people);
}
