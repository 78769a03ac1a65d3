/*
 * Owns the campaign being played and answers questions about the events from their saved state.
 * Switching shuts the old campaign down, makes the new one and passes its events on, so listeners
 * here needn't subscribe again. Questions about an event often have two sources: its live
 * controller while an event is played, or else the JSON of its saved game. Together with the
 * calendar of timed events they decide which event is shown or played and whether it still has
 * something to pay.
 */
#include "economy/camp/CampaignDomainController.h"

#include "core/ABTestDomainController.h"
#include "core/GameConstants.h"
#include "core/GameVariant.h"
#include "core/SavedTime.h"
#include "core/TimeMetricsService.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/GameState.h"
#include "engine/base/Log.h"
#include "liveops/events/CampaignEvents.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/LeaderboardService.h"

#include <cstdlib>

namespace {
constexpr int kFriday = 5;
}

void CampaignDomainController::Initialize() {
    SetCampaign(m_gameConstants->defaultCampaignType);
    // Both may apply, and then the later one wins. SetArea clamps, so 19 means the last chapter
    // where there are fewer than 20.
    if (m_variant->beginsInSecondChapter) m_currentCampaign->SetArea(1);
    if (!m_variant->hasChapters) m_currentCampaign->SetArea(19);

    m_timedEventsController->AddTimedEvent(m_services.Make<DesertEvent>());
    m_timedEventsController->AddTimedEvent(m_services.Make<CampaignEvent>(CampaignType::Rocks, kFriday));
    m_timedEventsController->AddTimedEvent(m_services.Make<CliffsEvent>());
    m_timedEventsController->AddTimedEvent(
        m_services.Make<TimedEvent>(std::vector{std::string(CampaignEvent::kBlocker)}));
    m_subscriptions.Listen(m_gameState->onGameStateLoaded, [this] {
        if (CustomCampaignController* event = m_currentCampaign->CustomCampaign()) event->LateInitialize();
    });
}

bool CampaignDomainController::IsDefaultCampaign() const {
    // The workbench shows views without any camp.
    return !m_currentCampaign || CurrentCampaignType() == m_gameConstants->defaultCampaignType;
}

void CampaignDomainController::SetCampaign(CampaignType type) {
    const CampaignDefinition* definition = m_gameDataDC->GetCampaign(type);
    // Checked before the old campaign is touched, so a failed switch leaves the running one as it
    // was. One area must exist, because Campaign reads its modifiers at once.
    if (!definition || definition->areas.empty()) {
        LogError(this, "There is no campaign {}", EnumName(type));
        if (!m_currentCampaign) std::abort();    // start-up stops before, when the tables can't be read
        return;
    }
    // The subscriptions go before the campaign they belong to is replaced, and Shutdown takes its
    // modifiers back while it still exists.
    m_campaignEvents.Clear();
    if (m_currentCampaign) m_currentCampaign->Shutdown();
    // Campaign keeps a reference to the definition, so the game tables must outlive it.
    m_currentCampaign = m_services.Make<Campaign>(*definition);
    // Has to run before the event controller is asked for below, since Initialize creates it.
    m_currentCampaign->Initialize();
    m_campaignEvents.Listen(m_currentCampaign->onAreaReset, [this] { onAreaReset.Raise(); });
    m_campaignEvents.Listen(m_currentCampaign->onNextAreaActivate,
                            [this](int areaIndex) { onNextAreaActivate.Raise(areaIndex); });
    if (CustomCampaignController* event = m_currentCampaign->CustomCampaign()) {
        m_campaignEvents.Listen(event->onRouletteSpinned,
                                [this](int count) { onEventRouletteSpinned.Raise(count); });
        m_campaignEvents.Listen(event->onTierReached, [this](int tier) { onEventTierReached.Raise(tier); });
    }
}

// The calendar itself notices an end some seconds later.
bool CampaignDomainController::IsEventOpen(CampaignType type) const {
    const std::string handle = EnumName(type);
    const std::optional<TimeSpan> left = m_timedEventsController->GetTimeLeft(handle);
    return m_timedEventsController->IsActive(handle) && (!left || *left > TimeSpan());
}

std::optional<DateTime> CampaignDomainController::GetSavedEnd(CampaignType type) const {
    // While an event is played, its controller answers and the type isn't looked at.
    if (const CustomCampaignController* event = m_currentCampaign->CustomCampaign())
        return event->CampaignEndTime();
    if (!m_gameState->StateExists(type)) return std::nullopt;
    const Json* end = m_gameState->GetNode(type, {"customCampaignData", "endTime"});
    // No saved camp gives no end, but a camp without a saved end gives now, which OwesNothing
    // treats as over.
    return end ? ReadSafeUtc(*end) : m_timeProvider->ClientUTCTime();
}

bool CampaignDomainController::HasCamp(CampaignType type) const {
    const std::optional<DateTime> end = GetSavedEnd(type);
    // A saved camp counts until it is settled, provided that its end fits the calendar or the
    // event is open.
    return end && !OwesNothing(type) &&
           (m_timedEventsController->CanEndAt(EnumName(type), *end) || IsEventOpen(type));
}

// True only when the event is over, no milestone reward is waiting and the rank brings none.
// Without a reward table the answer is no, so such a camp isn't taken as settled.
bool CampaignDomainController::OwesNothing(CampaignType type) const {
    const std::optional<DateTime> end = GetSavedEnd(type);
    if (!end || m_timeProvider->GetRemainingTime(*end) > TimeSpan()) return false;
    const std::shared_ptr<BattlePassRewardTable> milestones = GetRewardTable(type);
    if (!milestones || milestones->IsRewardAvailable(GetVictoryPoints(type))) return false;
    const std::optional<Leaderboard> ranking = GetLeaderboard(type);
    return !ranking || !GetPVPRewardTable(type).GetReward(ranking->playerEntry.rank);
}

// The saved round is over and paid, yet the calendar has the event open: a new round can start.
bool CampaignDomainController::BeginsAnew(CampaignType type) const {
    return IsDefaultCampaign() && IsEventOpen(type) && OwesNothing(type);
}

bool CampaignDomainController::IsCampaignUpcoming(CampaignType type) const {
    return m_timedEventsController->IsActive(EventUpcomingHandle(type));
}

bool CampaignDomainController::IsCampaignActive(CampaignType type) const {
    return IsEventOpen(type) || HasCamp(type);
}

CampaignType CampaignDomainController::FindEvent(std::initializer_list<Question> questions) const {
    std::vector<CampaignType> events;    // the cliffs come first wherever both would do
    if (!m_abTestDC->IsUserInGroupA(ABTestId::NO_CLIFFSEVENT)) events.push_back(CampaignType::Cliffs);
    if (!m_abTestDC->IsUserInGroupA(ABTestId::NO_REDROCKEVENT)) events.push_back(CampaignType::Rocks);
    // Questions go before events: if the rocks have a camp and the cliffs are merely open,
    // GetMostImportantCampaign answers with the rocks. The order of the events decides only
    // between two that satisfy the same question.
    for (const Question isWanted : questions)
        for (const CampaignType type : events)
            if ((this->*isWanted)(type)) return type;
    return CampaignType::Main;
}

CampaignType CampaignDomainController::GetMostImportantCampaign() const {
    using This = CampaignDomainController;
    return FindEvent({&This::HasCamp, &This::IsEventOpen, &This::IsCampaignUpcoming});
}

CampaignType CampaignDomainController::GetCampaignToPlay() const {
    using This = CampaignDomainController;
    // Differs from GetMostImportantCampaign in the first question alone, which asks for an event
    // played instead of a camp.
    return FindEvent({&This::IsEventPlayed, &This::IsEventOpen, &This::IsCampaignUpcoming});
}

void CampaignDomainController::DestroyAllCampaigns() {
    constexpr CampaignType kCalendar[] = {CampaignType::Cliffs, CampaignType::Rocks};
    for (const CampaignType type : kCalendar) m_gameState->DestroyState(type);
    for (const CampaignType type : kCalendar) m_timedEventsController->ForceStop(EnumName(type));
    for (const CampaignType type : kCalendar) m_timedEventsController->ForceStop(EventUpcomingHandle(type));
}

DateTime CampaignDomainController::GetCalendarEnd(CampaignType type) const {
    return m_timedEventsController->GetEndTime(EnumName(type)).value_or(m_timeProvider->ClientUTCTime());
}

DateTime CampaignDomainController::GetCampEnd(CampaignType type) const {
    const std::optional<DateTime> saved = GetSavedEnd(type);
    // A saved end that doesn't fit the calendar gives way to the calendar's own, or to now if it
    // has none.
    return saved && m_timedEventsController->CanEndAt(EnumName(type), *saved) ? *saved : GetCalendarEnd(type);
}

DateTime CampaignDomainController::GetCampaignEndTime(CampaignType type) const {
    if (const CustomCampaignController* event = m_currentCampaign->CustomCampaign())
        return event->CampaignEndTime();
    return OwesNothing(type) ? GetCalendarEnd(type) : GetCampEnd(type);
}

std::shared_ptr<BattlePassRewardTable> CampaignDomainController::GetRewardTable(CampaignType type) const {
    if (const CustomCampaignController* event = m_currentCampaign->CustomCampaign())
        return event->GetRewardTable();
    const Json* saved = m_gameState->GetNode(type, {"customCampaignData", "rewardTable"});
    if (!saved || !saved->IsObject()) return nullptr;
    // Built anew on each call: the rewards come from the game tables and the saved state is laid
    // over them. Changes are lost unless SaveRewardTable writes them back.
    auto table = std::make_shared<BattlePassRewardTable>(m_gameDataDC->GetCampaign(type)->rewards);
    table->PopulateJSON(*saved);
    return table;
}

void CampaignDomainController::SaveRewardTable(CampaignType type, const BattlePassRewardTable& table) {
    m_gameState->ReplaceNode(type, table.GetJSON(), {"customCampaignData", "rewardTable"});
}

void CampaignDomainController::SetPassPurchased(CampaignType type) {
    const std::shared_ptr<BattlePassRewardTable> table = GetRewardTable(type);
    if (!table || OwesNothing(type)) return;
    table->SetPassPurchased();
    // In the main camp the table was read from the save and has to go back there; during an event
    // it came from the controller.
    if (IsDefaultCampaign()) SaveRewardTable(type, *table);
}

RewardTable<TournamentReward> CampaignDomainController::GetPVPRewardTable(CampaignType type) const {
    return RewardTable(m_gameDataDC->GetCampaign(type)->pvprewards);
}

std::optional<Leaderboard> CampaignDomainController::GetLeaderboard(CampaignType type) const {
    const auto rank = [&](int seed, double progress) {
        return m_leaderboardService->GetLeaderboard(LeaderboardId::Event, m_timeMetrics->FirstSession(),
                                                    GetVictoryPoints(type), seed, progress);
    };
    if (const CustomCampaignController* event = m_currentCampaign->CustomCampaign())
        return rank(event->Seed(), event->Progress());
    if (!m_gameState->StateExists(type)) return std::nullopt;
    const Json* seed = m_gameState->GetNode(type, {"customCampaignData", "seed"});
    // GetCampEnd rather than GetCampaignEndTime, which asks OwesNothing, which comes back here for
    // the ranking: that could go round without end.
    const TimeSpan left = m_timeProvider->GetRemainingTime(GetCampEnd(type));
    // Progress is the share of the event that has passed: with 1 of 4 days left, 1 - 0.25 gives
    // 0.75. Without a saved seed 0 is used.
    return rank(seed ? seed->ToInt() : 0,
                1 - left.TotalSeconds() / m_gameDataDC->GetCampaign(type)->duration.TotalSeconds());
}

BigAmount CampaignDomainController::GetVictoryPoints(CampaignType type) const {
    // In an event the live wallet has the points. Otherwise they come from the saved game as text,
    // and a text that can't be parsed counts as 0.
    if (!IsDefaultCampaign()) return m_inventoryDC->GetCurrencyQuantity(CurrencyType::VictoryPoint);
    const Json* wallet = m_gameState->GetNode(type, {"inventory", "currency"});
    if (!wallet || !wallet->HasNonNull("VictoryPoint")) return 0;    // only what was earned stands there
    return BigAmount::Parse((*wallet)["VictoryPoint"].ToText()).value_or(0);
}

int CampaignDomainController::GetCurrentAreaIndex(CampaignType type) const {
    // The campaign being played is asked directly, since its saved index may lag behind; for
    // another one without a saved index the first chapter is assumed.
    if (type == CurrentCampaignType()) return m_currentCampaign->CurrentAreaIndex();
    const Json* areaIndex = m_gameState->GetNode(type, {"currentArea"});
    return areaIndex ? areaIndex->ToInt() : 0;
}
