/*
 * Answers table lookups for the campaign that is being played, by asking for its type on every
 * call and passing it on to the game data. Nothing is remembered here, so the first call after a
 * switch already answers for the new campaign. For the same reason a caller should ask again after
 * a switch, not hold on to a list or a row.
 */
#include "economy/camp/CampaignTables.h"

#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"

bool CampaignTables::IsMain() const { return m_campaignDC->IsDefaultCampaign(); }

const std::vector<ItemDefinition>& CampaignTables::Items() const {
    return m_gameDataDC->GetItemDefinitions(m_campaignDC->CurrentCampaignType());
}

const ItemDefinition* CampaignTables::Item(ItemType type) const {
    return m_gameDataDC->GetItemDefinition(m_campaignDC->CurrentCampaignType(), type);
}

const std::vector<ItemRecipe>& CampaignTables::Recipes() const {
    return m_gameDataDC->GetRecipes(m_campaignDC->CurrentCampaignType());
}

// Unlike the full list, this vector belongs to the caller; the recipes it points to don't.
std::vector<const ItemRecipe*> CampaignTables::Recipes(ItemProducerType producer) const {
    return m_gameDataDC->GetRecipes(m_campaignDC->CurrentCampaignType(), producer);
}

const ItemRecipe* CampaignTables::Recipe(ItemType type) const {
    return m_gameDataDC->GetRecipe(m_campaignDC->CurrentCampaignType(), type);
}

const std::vector<MineDefinition>& CampaignTables::Mines() const {
    return m_gameDataDC->GetMineDefinitions(m_campaignDC->CurrentCampaignType());
}

const MineDefinition* CampaignTables::Mine(int id) const {
    return m_gameDataDC->GetMineDefinition(m_campaignDC->CurrentCampaignType(), id);
}

const std::vector<ManagerDefinition>& CampaignTables::Chiefs() const {
    return m_gameDataDC->GetManagerDefinitions(m_campaignDC->CurrentCampaignType());
}

const ManagerDefinition* CampaignTables::Chief(int id) const {
    return m_gameDataDC->GetManagerDefinition(m_campaignDC->CurrentCampaignType(), id);
}
