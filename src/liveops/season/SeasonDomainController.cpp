#include "liveops/season/SeasonDomainController.h"

#include "core/CooldownController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "engine/base/Log.h"
#include "liveops/season/Season.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "progression/chests/LootboxDomainController.h"

#include <algorithm>

SeasonDomainController::SeasonDomainController(Services& services)
    : m_services(services),
      m_cooldownController(services),
      m_timeProvider(services),
      m_gameDataDC(services),
      m_campaignDC(services),
      m_gameState(services),
      m_featureLockController(services),
      m_inventoryDC(services),
      m_lootboxDC(services),
      m_telemetry(services),
      m_valorGeneratorDC(services) {}
SeasonDomainController::~SeasonDomainController() = default;

void SeasonDomainController::Initialize() {
    m_subscriptions.Hold(m_cooldownController->CreateDailyCooldown([this] { UpdateSeason(); }));
    m_subscriptions.Listen(m_campaignDC->onNextAreaActivate, [this](int) { TryStartNewSeason(); });
    m_firstLoad.Listen(m_gameState->onGameStateLoaded, [this] { HandleGameStateLoaded(); });
}

const std::vector<CurrencyPack>& SeasonDomainController::ShopPacks() {
    using enum CurrencyType;
    static const std::vector<CurrencyPack> kPacks = {
        {SkillToken, 0, 10, Season::skillTreeTokensPrice},
        {ValorPerMinutes, 1, 120, 50},
        {Undefined, 2, 2, 720},
        {Premium, 3, 50, 100},
        {Premium, 4, 100, 180},
        {Premium, 5, 250, 440},
    };
    return kPacks;
}

std::optional<SeasonDomainController::Purchase> SeasonDomainController::BuyPack(int index) {
    const CurrencyPack& pack = ShopPacks().at(index);
    const Currency price{CurrencyType::SeasonPassToken, pack.price};
    if (!m_inventoryDC->Has(price.type, price.quantity)) return std::nullopt;
    m_inventoryDC->RemoveCurrency(price.type, price.quantity, CurrencySpendReason::Undefined);
    const bool isChest = pack.type == CurrencyType::Undefined;
    m_telemetry->SendObject(SeasonShopPurchaseEvent{pack.price, isChest ? "Lootbox" : EnumName(pack.type)});

    const Lootbox* chest =
        isChest ? m_lootboxDC->GetLootbox(static_cast<int>(pack.count.ToInt64())) : nullptr;
    if (chest) return Purchase{.chest = m_lootboxDC->GetLootboxContent(*chest)};
    Purchase purchase{.currency = {pack.type, pack.count}};
    if (pack.type == CurrencyType::ValorPerMinutes)
        purchase.currency = {CurrencyType::ValorToken, m_valorGeneratorDC->ResolveReward(pack.count * 60)};
    m_inventoryDC->AddCurrency(purchase.currency);
    return purchase;
}

bool SeasonDomainController::IsSeasonUnlocked() const {
    return m_featureLockController->IsFeatureUnlocked(LockableFeature::Season);
}

const SeasonDefinition* SeasonDomainController::GetCurrentSeasonDef() const {
    const DateTime now = m_timeProvider->ClientUTCTime();
    for (const SeasonDefinition& season : m_gameDataDC->GetSeasonDefs())
        if (season.startDate <= now && now < season.endDate) return &season;
    return nullptr;
}

void SeasonDomainController::TryStartNewSeason() {
    if (!m_currentSeason && IsSeasonUnlocked()) StartSeason();
}

void SeasonDomainController::StartSeason() {
    if (const SeasonDefinition* definition = GetCurrentSeasonDef())
        InitSeason(std::make_unique<Season>(m_services, *definition));
}

void SeasonDomainController::InitSeason(std::unique_ptr<Season> season) {
    m_seasonEvents.Clear();
    m_currentSeason = std::move(season);
    m_seasonEvents.Listen(m_currentSeason->onTaskStateChanged, [this] { onTaskStateChanged.Raise(); });
    if (!m_currentSeason->IsFinished()) m_currentSeason->DailySeasonUpdate();
}

void SeasonDomainController::CloseFinishedSeason() {
    m_currentSeason->AutoClaimAllReward();
    m_seasonEvents.Clear();
    m_currentSeason = nullptr;
}

void SeasonDomainController::UpdateSeason() {
    if (!m_currentSeason) {
        TryStartNewSeason();
    } else if (m_currentSeason->IsFinished()) {
        CloseFinishedSeason();
        StartSeason();
        onSeasonChanged.Raise();
    } else {
        m_currentSeason->DailySeasonUpdate();
    }
}

// A season that ended while the game was closed is paid only now: before, the wallet and the shelf of relics
// were still to be loaded.
void SeasonDomainController::HandleGameStateLoaded() {
    m_firstLoad.Clear();
    if (m_currentSeason && m_currentSeason->IsFinished()) CloseFinishedSeason();
    TryStartNewSeason();
}

void SeasonDomainController::SetPassPurchased() {
    if (!m_currentSeason) StartSeason();
    if (m_currentSeason)
        onPassPurchased.Raise(m_currentSeason->PurchasePass());
    else
        LogError(this, "A pass was bought, but there is no season");
}

Json SeasonDomainController::GetJSON() const { return m_currentSeason ? m_currentSeason->GetJSON() : Json(); }

void SeasonDomainController::PopulateJSON(const Json& saved) {
    const std::vector<SeasonDefinition>& seasons = m_gameDataDC->GetSeasonDefs();
    const int id = saved["defId"].ToInt();
    const auto definition = std::find_if(seasons.begin(), seasons.end(),
                                         [id](const SeasonDefinition& season) { return season.id == id; });
    if (definition == seasons.end()) {
        LogError(this, "Couldn't restore season from json. ID not found");
        return;
    }
    auto season = std::make_unique<Season>(m_services, *definition);
    season->PopulateJSON(saved);
    InitSeason(std::move(season));
}
