/*
 * Runs one campaign: it tracks the chapter and the order tier, keeps the chapter's stat modifiers
 * registered and sells the camp. The modifiers follow the chapter index, so the index changes only
 * between taking back the old ones and registering the new. A sale claims the reward first, then
 * clears the camp, and at the end hands back the lasting currencies with the campaign's starting
 * resources.
 */
#include "economy/camp/Campaign.h"

#include "core/GameConstants.h"
#include "core/StateSerializer.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Log.h"
#include "liveops/events/CustomCampaignController.h"
#include "progression/chiefs/ManagerDomainController.h"

#include <algorithm>

namespace {
// What outlives a camp.
constexpr CurrencyType kCampaignPermanentCurrencies[] = {
    CurrencyType::Premium,         CurrencyType::Prestige,          CurrencyType::AdToken,
    CurrencyType::CoinsBooster,    CurrencyType::ValorToken,        CurrencyType::OrcBooster,
    CurrencyType::RefineryBooster, CurrencyType::ProductionBooster, CurrencyType::TimeBooster,
    CurrencyType::SkillToken,      CurrencyType::SeasonPassToken};
}    // namespace

Campaign::Campaign(const CampaignDefinition& definition) : m_campaignDefinition(definition) {}
Campaign::~Campaign() = default;

void Campaign::Initialize() {
    ResetDateTime();
    RegisterMods();
    // The default campaign gets no event controller, so IsEventOver stays false for it.
    if (GetCampaignType() == m_gameConstants->defaultCampaignType) return;
    m_customCampaign = m_services.Make<CustomCampaignController>(m_campaignDefinition);
    m_customCampaign->Initialize();
}

bool Campaign::IsEventOver() const { return m_customCampaign && m_customCampaign->IsOver(); }

void Campaign::Shutdown() {
    UnregisterMods();
    if (m_customCampaign) m_customCampaign->Shutdown();
}

void Campaign::RegisterMods() { m_statModifierDC->Register(CurrentArea().statMods); }
void Campaign::UnregisterMods() { m_statModifierDC->Unregister(CurrentArea().statMods); }
void Campaign::ResetDateTime() { m_activeAreaLastResetDateTime = m_timeProvider->ClientUTCTime(); }

void Campaign::TryActivateNextTier() {
    // Asked first, so that a tier without orders can't pass for a completed one.
    if (m_orderDC->TierOrdersCount(OrderType::Area, m_currentTier) == 0)
        LogError(this, "No orders. Is this the last tier?");
    else if (m_orderDC->AllTierOrdersCompleted(OrderType::Area, m_currentTier))
        ++m_currentTier;
}

void Campaign::GoToNextAreaWithoutReset() {
    if (IsLastAreaReached()) return;
    ActivateNextArea();
    m_orderDC->RecreateOrders(false);
}

// Callers check for the last chapter first: SetArea would stay there, yet the telemetry and the
// event would still go out.
void Campaign::ActivateNextArea() {
    SetArea(m_currentAreaIndex + 1);
    m_telemetry->SendObject(NextChapterEvent{m_currentAreaIndex});
    onNextAreaActivate.Raise(m_currentAreaIndex);
}

void Campaign::ResetArea(bool moveToNextArea, bool premiumReward) {
    m_prestigeRewardCalculator->ClaimReward(premiumReward);    // for the camp as it still stands
    if (moveToNextArea && !IsLastAreaReached() && m_orderDC->AllOrdersCompleted(OrderType::Area))
        ActivateNextArea();

    // Copied after the reward, so that the Prestige it pays is included, and before the wallet is
    // replaced.
    const OrderedMap<CurrencyType, BigAmount> kept = m_inventoryDC->GetCurrency(kCampaignPermanentCurrencies);
    m_managerDC->Reset();
    m_stateSerializer->Forget(Lives::AsLongAsTheCamp);
    if (moveToNextArea) m_orderDC->RecreateOrders(true);
    ResetDateTime();
    // Must precede the starting resources, which replacing the wallet would wipe out again.
    m_inventoryDC->ReplaceCurrency(kept);
    AddResetResources(moveToNextArea);
    // Comes last, so listeners find the new camp with its resources in place.
    if (!moveToNextArea) onAreaReset.Raise();
}

void Campaign::AddStartingResources() {
    for (const Currency& currency : m_campaignDefinition.initialCurrency)
        m_inventoryDC->AddCurrency(currency);
    AddResetResources(true);
}

void Campaign::AddResetResources(bool nextArea) {
    for (const Currency& currency : m_campaignDefinition.resetCurrency) m_inventoryDC->AddCurrency(currency);
    if (!m_campaignDefinition.resetItems.Empty()) m_inventoryDC->AddItems(m_campaignDefinition.resetItems);
    if (!nextArea) return;
    m_inventoryDC->AddCurrency(CurrencyType::OrcBooster, 0);    // from now on the wallet lists them
    m_inventoryDC->AddCurrency(CurrencyType::ProductionBooster, 0);
}

void Campaign::SetArea(int index) {
    UnregisterMods();
    // With 20 chapters, 25 becomes 19 and -1 becomes 0. This needs at least one chapter, which
    // SetCampaign checks before it makes a campaign.
    m_currentAreaIndex = std::clamp(index, 0, m_campaignDefinition.AreasCount() - 1);
    RegisterMods();
}

void Campaign::SetTierIndex(int index) {
    // A tier is taken only while the current one is still 0, so loading can't overwrite progress
    // already made.
    if (m_currentTier != 0)
        LogError(this, "Cant update tier index from tier {}", m_currentTier);
    else
        m_currentTier = std::max(index, 0);
}
