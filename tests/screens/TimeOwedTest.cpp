/*
 * Measures how many minutes of absence a camp is paid for, and how many of those at a boosted
 * mining rate. The table rows each name a way of being away and the two sums expected; a new
 * Player sets up the camp, lives through the row and is then asked for its sums. These come from a
 * simulation listener that counts only during a fast-forward, so ordinary play adds nothing. A
 * restart replaces the whole game but keeps the sums. The last test looks at clocks and waits
 * instead, while the server's time is unknown.
 */
#include "core/EventNotifierSystem.h"
#include "core/SimulationController.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "engine/platform/Files.h"
#include "presentation/Screens.h"
#include "presentation/ShownTime.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/economy/welcomeBack/WelcomeBackView.h"
#include "services/ads/AdDomainController.h"
#include "services/ads/AdService.h"
#include "services/saves/ProfileController.h"

#include <functional>

// What a camp is owed for the time without its player, and what it is paid.

namespace {
using Server = Camp::Clock;

// Somebody who plays, leaves in every way there is, and counts what the camp works off.
class Player {
public:
    Player() { Start(Server::Synced, TestGame::kMorning); }

    // The profile is read after HandleQuit, so that it holds the camp as it was left.
    // Subscriptions are cleared while the game they belong to still exists. The new clock starts
    // at the old one plus the time away, in microseconds: 60 minutes add 60 * 60e6 = 3.6e9.
    void CloseFor(double minutes, Server server = Server::Synced) {
        Get<EventNotifierSystem>().HandleQuit();
        const std::string camp = *Files::Read(m_game->folders.User() / "profile");
        const int64_t left = m_game->clock.UtcMicroseconds();
        m_counting.Clear();
        m_game = nullptr;
        Start(server, left + static_cast<int64_t>(minutes * 60e6), camp);
    }
    // Time passes in steps of a minute between the two pause reports. The second of play at the
    // end lets the game pay before the caller reads the sums.
    void LookElsewhere(double minutes) {    // the game goes on behind the other window
        Get<EventNotifierSystem>().HandlePaused(true);
        m_game->Run(minutes * 60, 60);
        Get<EventNotifierSystem>().HandlePaused(false);
        Play();
    }
    // A single frame spans the whole time and no pause is reported, so only the jump in time can
    // tell the game of the absence.
    void Sleep(double minutes) {
        m_game->Frame(minutes * 60);
        Play();
    }
    void TravelFor(double minutes) {
        Travel(CampaignType::Cliffs);
        Play(minutes);
        Travel(CampaignType::Main);
    }
    // The welcome-back controller is off during the switch and enabled again for the camp that is
    // then current. SwitchCampaign returns an error text, empty on success.
    void Travel(CampaignType where) {
        Get<WelcomeBackController>().DisableController();
        ASSERT_EQ(Get<GameState>().SwitchCampaign(where), "");
        Get<WelcomeBackController>().EnableController(nullptr);
        Play();
    }
    // Returns with the ad still running; WatchAd plays five seconds more to see it end.
    void BeginAd() {
        Get<AdService>().Initialize([] {});
        m_game->Run(2);
        Get<AdDomainController>().ShowAd(AdLocationId::SpinToken, nullptr, nullptr);
        m_game->Run(2);
    }
    void WatchAd() {
        BeginAd();
        m_game->Run(5);
    }
    // The server's answer, arriving in a game that began offline. No frame runs here, so callers
    // have to play on before they look at the sums.
    void HearServer() { Get<TimeProvider>().SetServerTimeOffset({}, true); }
    void Boost(double minutes) {
        Get<BoostersDomainController>().MineBoost().ActivateBoost(static_cast<float>(minutes * 60));
    }
    void BuildMine() {
        m_game->Give(CurrencyType::Coins, 1000);
        EXPECT_TRUE(Get<MineDomainController>().BuildMine(1));
    }
    void SellCamp() { Get<CampaignDomainController>().CurrentCampaign().ResetArea(false, false); }
    void Play() { m_game->Run(1, 0.1); }
    void Play(double minutes) { m_game->Run(minutes * 60, 4); }
    bool IsWelcomed() { return m_game->Find<WelcomeBackView>() != nullptr; }

    template <class T>
    T& Get() {
        return m_game->Get<T>();
    }

    // They lie outside m_game, so they add up over every restart of this Player.
    double paid = 0, boosted = 0;    // minutes

private:
    // The game is created before login, so that a saved profile can be put into its folder before
    // ProfileController initializes; an empty camp writes nothing and begins a new one. The
    // counter is attached before WelcomeBackController is enabled and the first frames run, or a
    // payment made during the start would be missed.
    void Start(Server server, int64_t now, const std::string& camp = "") {
        m_game = std::make_unique<Screens>(Camp::Start::BeforeLogin, server, now);
        if (!camp.empty()) m_game->folders.WriteUserFile("profile", camp);
        Get<ProfileController>().Initialize([] {}, [] {}, [](const std::string& error) { FAIL() << error; });
        Get<ProfileController>().SetSavesEnabled();
        m_counting.Listen(Get<SimulationController>().OnFastForwardSimulationStateChanged,
                          [this](bool isReplayed) { m_isReplayed = isReplayed; });
        Get<SimulationController>().RegisterListener(m_listener);
        Get<WelcomeBackController>().EnableController(nullptr);
        Play();
    }
    // Steps outside a fast-forward are ordinary play and are ignored. Within one, each step is
    // paid, and boosted too if mine 1 digs faster than usual; without that mine it adds to paid
    // alone.
    void Count(float seconds) {
        if (!m_isReplayed) return;
        paid += seconds / 60;
        static const float kUsualRate = UsualRate();
        const Mine* mine = Get<MineDomainController>().GetMine(1);
        if (mine && mine->GetMiningRate() > kUsualRate) boosted += seconds / 60;
    }

    // Read from a separate camp where no boost was activated. Its mine has to match the one that
    // Player::BuildMine gives, or the comparison in Count would mean nothing.
    static float UsualRate() {
        Camp camp;
        camp.BuildMines(1, 0);
        return camp.Get<MineDomainController>().GetMine(1)->GetMiningRate();
    }

    std::unique_ptr<Screens> m_game;
    SimulationListener m_listener{[this](TimeSpan, float seconds) { Count(seconds); }};
    bool m_isReplayed = false;
    Subscriptions m_counting;
};
}    // namespace

// Each row begins with one mine and a boost of 20 minutes, so an hour away gives 60 paid minutes,
// 20 of them boosted, whichever way the player leaves. Payment stops at 120 minutes, as the row
// with 600 shows.
TEST(TimeOwed, IsPaidOnceWithTheBoostsOfItsOwn) {
    const struct {
        const char* way;
        std::function<void(Player&)> live;
        double paid, boosted;    // minutes
    } kLives[] = {
        {"closed", [](Player& player) { player.CloseFor(60); }, 60, 20},
        {"behind another window", [](Player& player) { player.LookElsewhere(60); }, 60, 20},
        {"asleep", [](Player& player) { player.Sleep(60); }, 60, 20},
        {"on a journey", [](Player& player) { player.TravelFor(60); }, 60, 20},
        {"closed on a journey, and the event ended",
         [](Player& player) {
             player.Travel(CampaignType::Cliffs);
             player.CloseFor(60);
         },
         60, 20},
        {"used twice",
         [](Player& player) {
             player.Boost(20);
             player.LookElsewhere(60);
         },
         60, 40},
        {"used again for the next time",
         [](Player& player) {
             // The first half hour uses up the 20 minutes from the start; the second has only
             // these 10, which makes 30.
             player.LookElsewhere(30);
             player.Boost(10);
             player.LookElsewhere(30);
         },
         60, 30},
        {"over before",
         [](Player& player) {
             // 21 minutes of play outlast the boost of 20. They aren't fast-forwarded, so they
             // don't show in paid.
             player.Play(21);
             player.CloseFor(60);
         },
         60, 0},
        {"too long", [](Player& player) { player.CloseFor(600); }, 120, 20},
        {"an ad, then another window",
         [](Player& player) {
             player.WatchAd();
             EXPECT_FALSE(player.IsWelcomed());
             player.LookElsewhere(60);
             EXPECT_TRUE(player.IsWelcomed());
         },
         60, 20},
        {"another window during an ad",
         [](Player& player) {
             // The 5 minutes and the 55 make the hour. LookElsewhere reports the pause a second
             // time before the single return, which mustn't change the sum.
             player.BeginAd();
             player.Get<EventNotifierSystem>().HandlePaused(true);
             player.Play(5);    // the ad ends
             player.LookElsewhere(55);
             EXPECT_TRUE(player.IsWelcomed());
         },
         60, 20},
        {"asleep during an ad",
         [](Player& player) {
             player.BeginAd();
             player.Sleep(60);
             player.Play(1);
         },
         60, 20},
    };
    for (const auto& [way, live, paid, boosted] : kLives) {
        SCOPED_TRACE(way);
        Player player;
        player.BuildMine();
        player.Boost(20);
        live(player);
        // 0.3 minutes are 18 seconds, room for the few seconds that the helpers play by
        // themselves.
        EXPECT_NEAR(player.paid, paid, 0.3);
        EXPECT_NEAR(player.boosted, boosted, 0.3);
    }
}

// A sold camp has no mine to work, so its hour is held back: paid stays 0 until a mine is built,
// then becomes 60 plus what the row adds. Boosts used up to that point don't reach the waiting
// time, hence the rows with 0 boosted minutes.
TEST(TimeOwed, OfAnEmptyCampWaitsForItsFirstMine) {
    const struct {
        const char* way;
        std::function<void(Player&)> live;
        double paid, boosted;    // minutes
    } kLives[] = {
        {"paid at once", [](Player& player) { player.BuildMine(); }, 60, 0},
        {"a boost in the empty camp",
         [](Player& player) {
             player.Boost(5);
             player.BuildMine();
         },
         60, 0},
        {"a boost that was over before",
         [](Player& player) {
             player.Boost(5);
             player.Play(6);
             player.BuildMine();
         },
         60, 0},
        {"closed with a boost",
         [](Player& player) {
             // The waiting hour survives the restart and grows by the time closed: 60 + 10 = 70.
             player.Boost(5);
             player.CloseFor(10);
             player.BuildMine();
         },
         70, 0},
        {"a boost of later",
         [](Player& player) {
             // Building pays the first 60 without a boost. Each later absence of 10 brings 5
             // boosted minutes: 60 + 10 + 10 = 80 paid, 10 boosted.
             player.BuildMine();
             player.Boost(5);
             player.LookElsewhere(10);
             player.Boost(5);
             player.LookElsewhere(10);
         },
         80, 10},
        {"a boost of later, and closed",
         [](Player& player) {
             player.BuildMine();
             player.Boost(5);
             player.CloseFor(10);
         },
         70, 5},
        {"closed again",
         [](Player& player) {
             player.CloseFor(30);
             player.BuildMine();
         },
         90, 0},
        {"after an ad",
         [](Player& player) {
             player.WatchAd();
             player.BuildMine();
             EXPECT_FALSE(player.IsWelcomed());
             player.LookElsewhere(10);
             EXPECT_TRUE(player.IsWelcomed());
         },
         70, 0},
    };
    for (const auto& [way, live, paid, boosted] : kLives) {
        SCOPED_TRACE(way);
        Player player;
        player.BuildMine();
        player.SellCamp();
        player.LookElsewhere(60);
        EXPECT_EQ(player.paid, 0);
        live(player);
        EXPECT_NEAR(player.paid, paid, 0.3);
        EXPECT_NEAR(player.boosted, boosted, 0.3);
    }
}

// After an offline start nothing is paid until the server's time arrives or a later start has it.
// What passes meanwhile is owed as well, even if it was played: an hour closed and 10 minutes of
// play make 70. The boost of 20 minutes is kept for that payment.
TEST(TimeOwed, WaitsForTheServer) {
    const struct {
        const char* heard;
        std::function<void(Player&)> live;
        double paid, boosted;    // minutes
    } kLives[] = {
        {"never", [](Player& player) { player.Play(10); }, 0, 0},
        {"at the next start", [](Player& player) { player.CloseFor(30); }, 90, 20},
        {"at once", [](Player& player) { player.HearServer(); }, 60, 20},
        {"late",
         [](Player& player) {
             player.Play(10);
             player.HearServer();
         },
         70, 20},
        {"during a pause",
         [](Player& player) {
             player.Get<EventNotifierSystem>().HandlePaused(true);
             player.Play(10);
             player.HearServer();
             player.Play(20);
             player.Get<EventNotifierSystem>().HandlePaused(false);
         },
         90, 20},
        {"after a journey",
         [](Player& player) {
             player.TravelFor(10);
             player.HearServer();
         },
         70, 20},
        {"on a journey",
         [](Player& player) {
             // The hour belongs to the main camp. The one at the Cliffs gets none of it, even with
             // a mine to work.
             player.Travel(CampaignType::Cliffs);
             player.BuildMine();
             player.HearServer();
             player.Play();
             EXPECT_EQ(player.paid, 0) << "this camp is new";
             player.Travel(CampaignType::Main);
         },
         60, 20},
    };
    for (const auto& [heard, live, paid, boosted] : kLives) {
        SCOPED_TRACE(heard);
        Player player;
        player.BuildMine();
        player.Boost(20);
        player.CloseFor(60, Server::Offline);
        EXPECT_EQ(player.paid, 0);
        live(player);
        player.Play();
        EXPECT_NEAR(player.paid, paid, 0.3);
        EXPECT_NEAR(player.boosted, boosted, 0.3);
    }
}

// What repeats and what comes back waits for its own time, not for that of the player's absence.
TEST(TimeOwed, KeepsNothingWaitingWhileTheServerIsSilent) {
    Player player;
    player.BuildMine();
    player.CloseFor(600, Server::Offline);
    const auto expectUsualWaits = [&] {
        auto& boosters = player.Get<BoostersDomainController>();
        EXPECT_LE(boosters.NextGenerationIn(), TimeSpan::FromMinutes(15));
        EXPECT_LE(boosters.MidnightResetIn(), TimeSpan::FromHours(24));
        EXPECT_LE(boosters.CurrentCurrencyGift().Pause().TimeLeft(), TimeSpan::FromMinutes(5));
        EXPECT_LE(player.Get<MarketDomainController>().TimeToReset(), TimeSpan::FromHours(8));
    };
    expectUsualWaits();
    player.Play(2);
    EXPECT_TRUE(player.Get<OreOrbDomainController>().OrbAvailable());

    const DateTime left = player.Get<TimeProvider>().ClientUTCTime();
    bool isOver = false;
    player.Get<ShownTime>().EndsAt(left.AddDays(2), [&] { isOver = true; });
    player.Boost(20);
    player.LookElsewhere(60);
    EXPECT_NEAR(player.Get<TimeProvider>().GetElapsedTime(left).TotalMinutes(), 0, 0.1);
    EXPECT_NEAR(player.Get<BoostersDomainController>().MineBoost().TimeLeft().TotalMinutes(), 20, 0.1);
    expectUsualWaits();

    player.TravelFor(30);
    EXPECT_NEAR(player.Get<TimeProvider>().GetElapsedTime(left).TotalMinutes(), 30, 0.3)
        << "the way back leads to no earlier hour";
    expectUsualWaits();
    // About 1 + 0.5 + 24 = 25.5 hours have passed since left, and the 10 hours closed before would
    // make it 35.5, still short of the two days given to EndsAt.
    player.HearServer();
    player.Sleep(24 * 60);
    EXPECT_FALSE(isOver) << "what a screen shows lasts as long as it says";
}
