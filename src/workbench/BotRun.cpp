/*
 * Lets a bot play a campaign on a clock that is moved by hand, and reports how it went. Run
 * composes the game, then Play loops over visits: a row of looks five seconds apart, perhaps a
 * trip to an event, and a jump over the time until the next visit. In a look the bot acts first,
 * then figures are taken and a sale is tried, and only then does the game move on. m_now runs
 * beside the game's own time, so whatever lets time pass must move both. Books follows the Coins
 * by listening to the wallet, not from the loop.
 */
#include "workbench/BotRun.h"

#include "core/EventNotifierSystem.h"
#include "core/GameFolders.h"
#include "core/Random.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Clock.h"
#include "engine/platform/Engine.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/ShopDomainController.h"
#include "services/saves/ProfileController.h"
#include "startup/Composition.h"
#include "startup/Stages.h"
#include "workbench/BotCollector.h"
#include "workbench/BotNews.h"
#include "workbench/BotPlayer.h"
#include "workbench/BotTraveller.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

namespace {
// In microseconds, unlike the constants below, which are in seconds unless they say otherwise.
constexpr int64_t kMorning = 1'795'683'600'000'000;    // 2026-11-26 09:00 UTC: a month with seasons
constexpr double kHour = 3600, kLook = 5;              // seconds between two looks at the camp
constexpr double kLongestVisit = 10 * 60;
constexpr double kFirstHours = 2 * kHour;    // in which there must always be something to buy
constexpr double kDeadEnd = 3 * kHour;       // of play without buying anything
constexpr int64_t kWorthSelling = 30;        // Prestige
constexpr double kBetterThanLastTime = 1.15;
constexpr double kHalfADay = 12 * kHour;
constexpr double kEventDays = 2;

// Every Coin that came and went. A camp that is sold keeps those that were left in it.
class Books {
public:
    // Remembers the campaign that is current now, so it must be built after an event has been
    // entered, or it would count the wrong purse.
    explicit Books(Services& services)
        : m_wallet(services.Get<InventoryDomainController>()),
          m_campaigns(services.Get<CampaignDomainController>()),
          m_campaign(m_campaigns.CurrentCampaignType()) {
        // What is there at the start counts as earned, so that earned less spent can be compared
        // with what is held in the end.
        m_earned = Held();
        m_listening.Listen(m_wallet.onCurrencyAdded, [this](CurrencyType type, const BigAmount& amount) {
            if (Counts(type)) m_earned += amount;
        });
        m_listening.Listen(m_wallet.onCurrencyRemoved,
                           [this](CurrencyType type, const BigAmount& amount, CurrencySpendReason) {
                               if (Counts(type)) m_spent += amount;
                           });
    }
    BigAmount Held() const { return m_wallet.GetCurrencyQuantity(CurrencyType::Coins); }
    const BigAmount& Earned() const { return m_earned; }
    const BigAmount& Spent() const { return m_spent; }
    // For Coins that a sale takes away with the old camp: they count as spent, though nothing was
    // bought with them.
    void LeaveBehind(const BigAmount& coins) { m_spent += coins; }

private:
    // An event has a purse of its own.
    bool Counts(CurrencyType type) const {
        return type == CurrencyType::Coins && m_campaigns.CurrentCampaignType() == m_campaign;
    }

    InventoryDomainController& m_wallet;
    const CampaignDomainController& m_campaigns;
    const CampaignType m_campaign;
    BigAmount m_earned, m_spent;
    // Declared last and therefore destroyed first, before the sums that its callbacks write to.
    Subscriptions m_listening;
};

class Run {
public:
    // The body runs after all members have been built, the bots among them. None of them may ask
    // for a service while it is being constructed, because ComposeGame hasn't added the game's
    // services by then.
    explicit Run(const BotOptions& options)
        : m_options(options),
          m_folders(options.game, options.userFolder.empty()
                                      ? std::filesystem::temp_directory_path() / "copperfang-bot"
                                      : options.userFolder),
          m_engine(m_services, {.display = EngineOptions::Display::None, .clock = &m_clock}) {
        m_services.AddExisting<GameFolders>(m_folders);
        ComposeGame(m_services);
    }

    BotReport Play() {
        // Seeded before the stages run, so that whatever they draw from this generator also
        // follows from the seed.
        m_services.Get<Random>().Seed(m_options.seed);
        m_services.Get<TimeProvider>().SetServerTimeOffset({}, true);
        // An empty text means success, here and in the steps below. Each step runs only if those
        // before it left the error empty, so the first failure is the one reported.
        std::string error = Stages::RunAll(m_services);
        auto& state = m_services.Get<GameState>();
        if (error.empty() && m_options.userFolder.empty()) state.InitNewDefaultCampaign();
        if (error.empty() && !m_options.userFolder.empty())
            m_services.Get<ProfileController>().Initialize([] {}, [] {},
                                                           [&](const std::string& why) { error = why; });
        if (error.empty() && m_options.campaign != CampaignType::Main) error = EnterEvent();
        if (!error.empty()) {
            m_report.error = "The game can't start: " + error;
            return m_report;
        }

        // Bonus and books come after the campaign has been chosen: the books remember which one is
        // current, and Visit needs them.
        GiveBonus();
        m_books.emplace(m_services);
        // The column widths must match those in PrintLine.
        Tell(fmt::format("{:>7} {:>7} {:>5} {:>9} {:>9} {:>5}  {}", "time", "chapter", "mines", "Coins",
                         "value", "EXP", "waits for"));
        while (m_now < m_options.hours * kHour && !m_report.isStuck) Visit();
        PrintLine();
        Tell(m_player.Possessions());
        m_report.chapter = m_chapter;
        m_report.mines = m_services.Get<MineDomainController>().UnlockedMinesCount();
        m_report.purchases = static_cast<int>(m_services.Get<ShopDomainController>().PurchasedIds().size());
        m_report.earned = m_books->Earned();
        m_report.spent = m_books->Spent();
        m_report.held = m_books->Held();
        // Only a camp that came from a user folder is written back, and only here at the end. A
        // start that failed has returned long before.
        if (!m_options.userFolder.empty()) {
            m_services.Get<ProfileController>().SetSavesEnabled();
            m_services.Get<ProfileController>().SaveImmediate();
        }
        return m_report;
    }

private:
    // As players meet it: announced, open for its two days, entered from the main camp.
    std::string EnterEvent() {
        // One that the calendar has opened, or announced, would end too soon.
        auto& events = m_services.Get<TimedEventsController>();
        const std::string event = EnumName(m_options.campaign);
        events.ForceStop(event);
        events.ForceStop(CampaignDomainController::EventUpcomingHandle(m_options.campaign));
        // Both the event and its announcement are stopped first, so that this start sets the end:
        // two days from the game's present time.
        events.ForceStart(event, m_services.Get<TimeProvider>().ClientUTCTime().AddDays(kEventDays));
        return m_services.Get<GameState>().SwitchCampaign(m_options.campaign);
    }

    // What chiefs, runes, relics and traditions come to after a long time.
    void GiveBonus() {
        if (m_options.bonus <= 1) return;
        // The bonus is split over factors that multiply. For a bonus of 16, half is 4 and speed is
        // 2: mines dig and load 4 times as much, items are worth 4 times as much, and 4 x 4 gives
        // the 16. Producers run only twice as fast.
        const auto half = static_cast<float>(std::sqrt(m_options.bonus));
        const float speed = std::sqrt(half);
        auto& registry = m_services.Get<StatModifierDomainController>();
        registry.Register(StatModifierHelper::AllMinesConcreteStats(half, ModifiableStat::MineMiningRate));
        registry.Register(StatModifierHelper::AllMinesConcreteStats(half, ModifiableStat::MineLoadCapacity));
        registry.Register(StatModifierHelper::ItemValue(half));
        registry.Register(StatModifierHelper::AllProducersSpeed(speed));
    }

    void Visit() {
        ++m_report.visits;
        const double end = m_options.hours * kHour;
        const double day = 24 * kHour;
        // Seconds from the start of one visit to the start of the next. With 4 visits a day that
        // is 21,600: 600 are played and 21,000 skipped. With 200 it is 432, less than a full
        // visit, so one follows the other without a gap. With 0 visits a single one lasts until
        // the end.
        const double away = m_options.visits > 0 ? day / m_options.visits : 0;
        const double until = away > 0 ? std::min(end, m_now + std::min(kLongestVisit, away)) : end;
        const std::optional<CampaignType> event = EventToVisit();
        // An event gets the second half of the visit: of 600 seconds, the main camp has the first
        // 300.
        const double departure = event ? (m_now + until) / 2 : until;
        while (m_now < departure && !m_report.isStuck) Look();
        if (event) VisitEvent(*event, until);
        // Nothing is skipped when visits touch each other or the run is over.
        if (away <= kLongestVisit || m_now >= end) return;

        auto& life = m_services.Get<EventNotifierSystem>();
        // The clock has to jump between pause and return, so that the game finds the time gone
        // when it wakes. No frames are simulated for the absence; the idle reward is worked out
        // afterwards in one go.
        life.HandlePaused(true);
        m_clock.Advance(away - kLongestVisit);
        m_now += away - kLongestVisit;
        life.HandlePaused(false);
        m_services.Get<IdleRewardDomainController>().DoSimulation();
    }

    std::optional<CampaignType> EventToVisit() {
        if (!m_options.isKeen || m_options.campaign != CampaignType::Main) return {};
        // Done before asking for an open event, so each visit of a keen player first collects what
        // earlier trips have earned, even if no event is open now.
        m_traveller.CollectRewards();
        return m_traveller.OpenEvent();
    }

    void VisitEvent(CampaignType event, double until) {
        Travel(event);
        // A player of its own, so that the wishes and the bottleneck of the main camp's player
        // stay as they were. The time spent here doesn't count towards a dead end, since only Look
        // adds to that.
        for (BotPlayer player; m_now < until; m_now += kLook) {
            player.Play();
            m_collector.Play();
            NoteNews();
            m_engine.Simulate(kLook, 1);
        }
        Travel(m_options.campaign);
    }

    void Travel(CampaignType where) {
        m_traveller.Travel(where);
        // The journey needs some frames before the other camp is there, so a step passes before
        // anybody plays. Each way costs five seconds, and the way back may end a little after the
        // visit should.
        m_engine.Simulate(kLook, 1);
        m_now += kLook;
    }

    void Look() {
        // Told before the player acts, so that it knows which gems the collector wants kept.
        if (m_options.isKeen) m_player.SaveGems(m_collector.GemsToSave());
        const int bought = m_player.Play();
        if (m_options.isKeen) m_collector.Play();
        NoteNews();
        Weigh();
        // A chance counts even if it wasn't taken: the pause measured below is about having
        // nothing to buy, not about saving up.
        if (bought > 0 || m_player.HasSomethingToBuy()) m_lastChance = m_now;
        if (m_now < kFirstHours)
            m_report.longestPause = std::max(m_report.longestPause, m_now - m_lastChance);
        // Counts looks, not hours away. After 2,160 looks without a purchase it stands at 10,800
        // seconds, which is still allowed; the next one makes it 10,805 and ends the run.
        m_playedSincePurchase = bought > 0 ? 0 : m_playedSincePurchase + kLook;
        m_report.isStuck = !m_player.HasSomethingToDo() || m_playedSincePurchase > kDeadEnd;
        TellNews();
        TrySale();
        m_engine.Simulate(kLook, 1);
        m_now += kLook;
    }

    void NoteNews() {
        if (const std::string news = m_news.Next(); !news.empty()) {
            Tell(fmt::format("{:>7} new: {}", Time(m_now), news));
            m_lastNews = m_now;
        }
        // Compared at every look, not just when news comes, so a routine that lasts until the end
        // is found too. Hours away count as part of it.
        if (m_now - m_lastNews > m_report.longestRoutine) {
            m_report.longestRoutine = m_now - m_lastNews;
            m_report.routineBegan = m_lastNews;
        }
    }

    void Weigh() {
        // Once for each camp, at the first look after half a day. Look calls this before TrySale,
        // so a camp sold at exactly 12 hours is still weighed; one sold sooner leaves no entry.
        if (!m_isWeighed && m_now - m_founded >= kHalfADay) {
            m_report.worth.push_back(m_services.Get<InventoryDomainController>().GetGalaxyValue());
            m_isWeighed = true;
        }
    }

    void TrySale() {
        if (m_options.campaign != CampaignType::Main || m_now - m_founded < m_options.sellAfter * kHour)
            return;
        // Has to be read before the sale, which changes the purse.
        const BigAmount left = m_books->Held();
        // Each sale has to beat the last by 15 percent, rounded down: after 50 Prestige the next
        // must bring 57. Before the first sale this is 0, and kWorthSelling decides.
        const auto better = static_cast<int64_t>(kBetterThanLastTime * static_cast<double>(m_bestSale));
        const int64_t points = m_player.TrySellCamp(std::max(kWorthSelling, better));
        // Not sold: the camp, its age and the mark to beat stay as they are.
        if (points == 0) return;
        // The new camp's first Coins were added after the old ones had gone.
        m_books->LeaveBehind(left);
        m_bestSale = points;
        m_founded = m_now;
        m_isWeighed = false;
        ++m_report.sales;
        Tell(fmt::format("{:>7} sold the camp for {} EXP", Time(m_now), points));
    }

    // A line whenever a chapter begins, and one at times that grow further apart.
    void TellNews() {
        const int chapter = m_services.Get<CampaignDomainController>().CurrentCampaign().CurrentAreaIndex();
        if (chapter == m_chapter && m_now < m_nextLine) return;
        // Every 5 minutes in the first hour, every 30 until the sixth, then every 4 hours. A line
        // printed for a new chapter in between doesn't shift this rhythm.
        if (m_now >= m_nextLine)
            m_nextLine = m_now + (m_now < kHour ? 300 : m_now < 6 * kHour ? 1800 : 4 * kHour);
        // m_chapter starts at -1, so the first look enters the first chapter as well. A sale can
        // lead back to an earlier chapter; that prints a line but enters no time.
        if (chapter > m_chapter) m_report.chapterBegan[chapter] = m_now;
        m_chapter = chapter;
        PrintLine();
    }

    void PrintLine() {
        auto& wallet = m_services.Get<InventoryDomainController>();
        Tell(fmt::format("{:>7} {:>7} {:>5} {:>9} {:>9} {:>5}  {}", Time(m_now), m_chapter,
                         m_services.Get<MineDomainController>().UnlockedMinesCount(),
                         m_books->Held().ToIdleString(), wallet.GetGalaxyValue().ToIdleString(),
                         wallet.GetCurrencyQuantity(CurrencyType::Prestige).ToIdleString(),
                         m_player.Bottleneck()));
    }

    void Tell(const std::string& line) const {
        // Calling an empty std::function would throw.
        if (m_options.tell) m_options.tell(line);
    }

    // Hours aren't wrapped into days: 5,460 seconds give 1:31, and two days give 48:00.
    static std::string Time(double seconds) {
        return fmt::format("{}:{:02}", static_cast<int>(seconds / kHour),
                           static_cast<int>(seconds / 60) % 60);
    }

    BotOptions m_options;
    // Clock and services stand before the engine, which is given both when it is built; members
    // are built in the order written here.
    ManualTimeSource m_clock{kMorning};
    GameFolders m_folders;
    Services m_services;
    Engine m_engine;
    Services::Scope m_scope{m_services};
    BotPlayer m_player;
    BotCollector m_collector;
    BotTraveller m_traveller;
    BotNews m_news;
    // Empty until Play has entered the campaign, because its constructor already reads the purse.
    std::optional<Books> m_books;

    double m_now = 0, m_founded = 0, m_nextLine = 0;    // seconds since the start
    double m_playedSincePurchase = 0;
    double m_lastChance = 0;    // to buy something
    double m_lastNews = 0;
    bool m_isWeighed = false;    // this camp
    int m_chapter = -1;
    int64_t m_bestSale = 0;
    BotReport m_report;
};
}    // namespace

BotReport PlayAsBot(const BotOptions& options) { return Run(options).Play(); }
