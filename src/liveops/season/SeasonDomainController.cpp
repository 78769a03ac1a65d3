/*
 * Keeps one season current by comparing the clock with the season definitions, and sells the packs
 * of the season shop. Once the first game state has loaded, FollowCalendar runs on every update
 * and does the switching: LeaveSeason turns the live season into Json in m_leftBehind and pays
 * what has finished, then StartSeason moves a remembered entry back into a live object or begins
 * afresh. Saved seasons must be in place before onGameStateLoaded is raised, because its handler
 * pays and switches at once.
 */
#include "liveops/season/SeasonDomainController.h"

#include "core/EventNotifierSystem.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "engine/base/FindBy.h"
#include "engine/base/Log.h"
#include "liveops/FeatureLockController.h"
#include "liveops/season/Season.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <algorithm>

SeasonDomainController::SeasonDomainController() = default;
SeasonDomainController::~SeasonDomainController() = default;

void SeasonDomainController::Initialize() {
    m_subscriptions.Listen(m_campaignDC->onNextAreaActivate, [this](int) { FollowCalendar(); });
    m_firstLoad.Listen(m_gameState->onGameStateLoaded, [this] { HandleGameStateLoaded(); });
}

std::vector<CurrencyPack> SeasonDomainController::ShopPacks() const {
    using enum CurrencyType;
    std::vector<CurrencyPack> packs = {
        {SkillToken, 0, 10, Season::skillTreeTokensPrice},
        {ValorPerMinutes, 1, 120, 50},
        {Undefined, 2, 2, 720},
        {Premium, 3, 50, 100},
        {Premium, 4, 100, 180},
        {Premium, 5, 250, 440},
    };
    if (m_traditions->IsComplete()) packs.front().purchasesLeft = 0;
    return packs;
}

std::optional<SeasonDomainController::Purchase> SeasonDomainController::BuyPack(int index) {
    const CurrencyPack pack = ShopPacks().at(index);
    const Currency price{CurrencyType::SeasonPassToken, pack.price};
    if (pack.purchasesLeft <= 0 || !m_inventoryDC->Has(price.type, price.quantity)) return std::nullopt;
    m_inventoryDC->RemoveCurrency(price.type, price.quantity, CurrencySpendReason::Undefined);
    const bool isChest = pack.type == CurrencyType::Undefined;
    m_telemetry->SendObject(SeasonShopPurchaseEvent{pack.price, isChest ? "Lootbox" : EnumName(pack.type)});

    // For a chest, count is a lootbox number and not an amount: the pack {Undefined, 2, 2, 720}
    // looks up lootbox 2. Its content is only returned, while currency goes into the inventory
    // below.
    const Lootbox* chest =
        isChest ? m_lootboxDC->GetLootbox(static_cast<int>(pack.count.ToInt64())) : nullptr;
    if (chest) return Purchase{.chest = m_lootboxDC->GetLootboxContent(*chest)};
    Purchase purchase{.currency = {pack.type, pack.count}};
    // The count is a length of time here: 120 minutes become 7200 seconds, which ResolveReward
    // turns into an amount of ValorToken.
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
    // The end is exclusive, so if one season ends at the moment the next begins, that moment
    // belongs to the next alone.
    for (const SeasonDefinition& season : m_gameDataDC->GetSeasonDefs())
        if (season.startDate <= now && now < season.endDate) return &season;
    return nullptr;
}

// A season that ended while the game was closed is paid only now: before, the wallet and the shelf of relics
// were still to be loaded.
void SeasonDomainController::HandleGameStateLoaded() {
    // Without this, a second load would subscribe FollowCalendar to the updates once more.
    m_firstLoad.Clear();
    PayFinishedSeasons();
    FollowCalendar();
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated, [this](float) { FollowCalendar(); });
}

// Asked in every frame rather than by a timer: seasons and their days begin at midnight UTC wherever the
// player is, and a corrected clock may be in another season at once.
void SeasonDomainController::FollowCalendar() {
    const SeasonDefinition* now = GetCurrentSeasonDef();
    if (m_currentSeason && now && m_currentSeason->Id() == now->id) {
        if (m_currentSeason->DailySeasonUpdate()) onNewTasks.Raise();
        return;
    }
    // The lock counts only while no season is running; from a running one the player passes
    // straight into the next. In a gap between seasons only LeaveSeason runs, and listeners of
    // onSeasonChanged then find no current season.
    if (!m_currentSeason && !(now && IsSeasonUnlocked())) return;
    if (m_currentSeason) LeaveSeason();
    if (now) StartSeason(*now);
    onSeasonChanged.Raise();
}

void SeasonDomainController::StartSeason(const SeasonDefinition& definition) {
    auto season = m_services.Make<Season>(definition);
    Json::Items& left = m_leftBehind.GetItems();
    const auto known = std::ranges::find_if(
        left, [&](const Json& saved) { return saved["defId"].ToInt() == definition.id; });
    if (known != left.end()) {
        // Read before erasing, since erase invalidates the iterator. Taking the entry out keeps
        // the season from being stored twice when it is left again.
        season->PopulateJSON(*known);
        left.erase(known);
    }
    season->DailySeasonUpdate();
    SetSeason(std::move(season));
}

void SeasonDomainController::SetSeason(std::unique_ptr<Season> season) {
    // Must come before the assignment, which destroys the old season whose event is listened to.
    m_seasonEvents.Clear();
    m_currentSeason = std::move(season);
    m_seasonEvents.Listen(m_currentSeason->onTaskStateChanged, [this] { onTaskStateChanged.Raise(); });
}

void SeasonDomainController::LeaveSeason() {
    constexpr size_t kRemembered = 8;    // no wrong clock leads through more of them
    m_leftBehind.Add(m_currentSeason->GetJSON());
    m_seasonEvents.Clear();
    m_currentSeason = nullptr;
    PayFinishedSeasons();
    // Trimmed only after the payment, so that a finished season isn't dropped before its rewards
    // are claimed. A ninth entry pushes out the one left longest ago.
    if (m_leftBehind.Size() > kRemembered) m_leftBehind.GetItems().erase(m_leftBehind.GetItems().begin());
}

// By a clock that was behind, one may have been left before its time, and be over when the clock is right.
// What was paid is marked as claimed, so nothing is paid twice.
void SeasonDomainController::PayFinishedSeasons() {
    // Each entry is rebuilt as a temporary Season. Those with an unknown id or still unfinished
    // stay as they are; the others are overwritten through the reference, which is what records
    // the claims.
    for (Json& saved : m_leftBehind.GetItems())
        if (const std::unique_ptr<Season> season = Restore(saved); season && season->IsFinished()) {
            season->AutoClaimAllReward();
            saved = season->GetJSON();
        }
}

void SeasonDomainController::SetPassPurchased() {
    if (const SeasonDefinition* now = GetCurrentSeasonDef(); now && !m_currentSeason) StartSeason(*now);
    if (m_currentSeason)
        onPassPurchased.Raise(m_currentSeason->PurchasePass());
    else
        LogError(this, "A pass was bought, but there is no season");
}

Json SeasonDomainController::GetJSON() const { return m_currentSeason ? m_currentSeason->GetJSON() : Json(); }

std::unique_ptr<Season> SeasonDomainController::Restore(const Json& saved) const {
    const std::vector<SeasonDefinition>& seasons = m_gameDataDC->GetSeasonDefs();
    const int id = saved["defId"].ToInt();
    const SeasonDefinition* definition = FindBy(seasons, id, &SeasonDefinition::id);
    if (!definition) return nullptr;
    auto season = m_services.Make<Season>(*definition);
    season->PopulateJSON(saved);
    return season;
}

void SeasonDomainController::PopulateJSON(const Json& saved) {
    // The calendar isn't asked here: a season that has ended meanwhile still becomes current, and
    // the next FollowCalendar leaves it and pays it out.
    if (std::unique_ptr<Season> season = Restore(saved))
        SetSeason(std::move(season));
    else
        LogError(this, "Couldn't restore season from json. ID not found");
}
