/*
 * Holds the campaign being played and replaces it as a whole. SetCampaign builds the new one from
 * its definition and passes its events on as the controller's own. The current area of another
 * campaign is read from the node that GameState has for it.
 */
#include "economy/CampaignDomainController.h"

#include "core/ABTestDomainController.h"
#include "core/GameConstants.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/GameState.h"
#include "engine/base/Log.h"

#include <cstdlib>

CampaignDomainController::CampaignDomainController(Services& services)
    : m_services(services),
      m_gameConstants(services),
      m_gameDataDC(services),
      m_abTestDC(services),
      m_gameState(services),
      m_inventoryDC(services) {}

void CampaignDomainController::Initialize() {
    SetCampaign(m_gameConstants->defaultCampaignType);
    // SetCampaign has to come first, as these need a current campaign. For a user in both groups
    // area 19 is set last.
    if (m_abTestDC->IsUserInGroupA(ABTestId::NO_FIRST_CHAPTER)) m_currentCampaign->SetArea(1);
    if (m_abTestDC->IsUserInGroupA(ABTestId::NO_CHAPTERS)) m_currentCampaign->SetArea(19);
}

bool CampaignDomainController::IsDefaultCampaign() const {
    return CurrentCampaignType() == m_gameConstants->defaultCampaignType;
}

void CampaignDomainController::SetCampaign(CampaignType type) {
    const CampaignDefinition* definition = m_gameDataDC->GetCampaign(type);
    if (!definition || definition->areas.empty()) {
        LogError(this, "There is no campaign {}", EnumName(type));
        // CurrentCampaign() would dereference null without a first campaign. Later on, the one
        // being played simply stays.
        if (!m_currentCampaign) std::abort();    // start-up stops before, when the tables can't be read
        return;
    }
    // Cleared before Shutdown, so that nothing the old campaign raises while it ends is passed on.
    m_campaignEvents.Clear();
    if (m_currentCampaign) m_currentCampaign->Shutdown();
    m_currentCampaign = std::make_unique<Campaign>(m_services, *definition);
    m_currentCampaign->Initialize();
    // Listening starts after Initialize, so what the new campaign raises in there isn't passed on
    // either.
    m_campaignEvents.Listen(m_currentCampaign->onAreaReset, [this] { onAreaReset.Raise(); });
    m_campaignEvents.Listen(m_currentCampaign->onNextAreaActivate,
                            [this](int areaIndex) { onNextAreaActivate.Raise(areaIndex); });
}

BigAmount CampaignDomainController::GetVictoryPoints(CampaignType type) const {
    if (!IsDefaultCampaign()) return m_inventoryDC->GetCurrencyQuantity(CurrencyType::VictoryPoint);
    const Json* points = m_gameState->GetNode(type, {"inventory", "currency", "VictoryPoint"});
    // A missing node counts as 0, and so does text that can't be parsed.
    return points ? BigAmount::Parse(points->ToText()).value_or(0) : 0;
}

int CampaignDomainController::GetCurrentAreaIndex(CampaignType type) const {
    if (type == CurrentCampaignType()) return m_currentCampaign->CurrentAreaIndex();
    const Json* areaIndex = m_gameState->GetNode(type, {"currentArea"});
    return areaIndex ? areaIndex->ToInt() : 0;
}
