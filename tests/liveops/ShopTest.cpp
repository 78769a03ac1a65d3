/*
 * Tests what the shop hands out for money and for gems, and how its free things come back with
 * time: shells, spin tokens, the roulette spin, presents and valor. Each test builds its own Camp,
 * takes the controllers it needs from it, acts on them and compares balances with those held
 * before. Time is moved by Wait, by Simulate or by setting the clock. A later start of the game is
 * played by writing state to JSON and reading it into a fresh Camp, so anything the JSON lacks is
 * lost.
 */
#include "core/SimulationController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"

#include <gtest/gtest.h>

namespace {
// Writes down hard currency receipts in the order they are reported, so a test can check how a
// payment was split and not just its sum. The dispatch has to outlive the book: declare the Camp
// first, and the book is destroyed before it.
class GemBook : public DispatchHandler {
public:
    explicit GemBook(TelemetryDispatch& telemetry) : m_telemetry(telemetry) {
        RegisterTypeHandler<HardCurrencyReceivedEvent>([this](const HardCurrencyReceivedEvent& received) {
            lines.push_back(EnumName(received.source) + " " + received.value.ToText());
        });
        // The dispatch learns of the book only once the handler for its event type is in place.
        m_telemetry.RegisterHandler(*this);
    }
    // Without this the dispatch would go on knowing a handler that no longer exists.
    ~GemBook() override { m_telemetry.RemoveHandler(*this); }
    std::vector<std::string> lines;

private:
    TelemetryDispatch& m_telemetry;
};
}    // namespace

TEST(Shop, PaysTheBonusOfAGemPackTheFirstTimeOnly) {
    Camp camp;
    GemBook book(camp.Get<TelemetryDispatch>());
    auto& shop = camp.Get<ShopDomainController>();
    const BigAmount start = camp.Held(CurrencyType::Premium);
    shop.HandleInAppPurchaseSuccess(InAppId::InAppId03, false);
    // 1400 gems of the pack and 420 of the bonus. The second purchase adds 1400 alone, which makes
    // 3220.
    EXPECT_EQ(camp.Held(CurrencyType::Premium), start + 1820);
    shop.HandleInAppPurchaseSuccess(InAppId::InAppId03, false);
    EXPECT_EQ(camp.Held(CurrencyType::Premium), start + 3220);
    EXPECT_EQ(book.lines, (std::vector<std::string>{"GEMSIAP 1400", "GEMSIAPBONUS 420", "GEMSIAP 1400"}));
    EXPECT_EQ(shop.PurchasedIds(), std::vector(2, InAppId::InAppId03));
}

TEST(Shop, GivesWhatWasPaidFor) {
    // What a single purchase brings. The combo offer, for example, must come to 300 gems and 25
    // boosters after one purchase and to 600 and 50 after two, while the tower offer stays at 400
    // gems however often it is reported.
    const struct {
        InAppId product;
        MapObjectType building;    // Ground for none
        double gems, orcBoosters;
        bool again;    // can be bought twice
    } kCases[] = {
        {InAppId::Tower, MapObjectType::Tower, 0, 0, false},
        {InAppId::TowerOffer, MapObjectType::Tower, 400, 0, false},
        {InAppId::ThroneOfferSale, MapObjectType::Throne, 2000, 0, false},
        {InAppId::NoAdsDiscount, MapObjectType::NoAds, 0, 0, false},
        {InAppId::BoostersComboOffer, MapObjectType::Ground, 300, 25, true},
        {InAppId::RedRockBooster, MapObjectType::Ground, 0, 0, true},    // for events
        {InAppId::RedRockPack02, MapObjectType::Ground, 0, 0, true},     // likewise
    };
    for (const auto& line : kCases) {
        // A new camp for each product, so that a building unlocked by one row can't be counted in
        // the next.
        Camp camp;
        auto& shop = camp.Get<ShopDomainController>();
        const auto& buildings = camp.Get<BuildingsDomainController>();
        const BigAmount gems = camp.Held(CurrencyType::Premium),
                        boosters = camp.Held(CurrencyType::OrcBooster);
        int told = 0;
        // Declared after the camp and the counter that its callback writes to, so it is destroyed
        // before both.
        Subscriptions listening;
        listening.Listen(shop.onPurchaseSuccess, [&] { ++told; });
        for (int times = 1; times <= 2; ++times) {
            shop.HandleInAppPurchaseSuccess(line.product, times == 2);
            // A product that can't be bought twice must leave everything as it was the second
            // time: no gems, no boosters and no further onPurchaseSuccess.
            const int counted = line.again ? times : 1;
            EXPECT_EQ(told, counted) << EnumName(line.product);
            EXPECT_EQ(camp.Held(CurrencyType::Premium), gems + line.gems * counted) << EnumName(line.product);
            EXPECT_EQ(camp.Held(CurrencyType::OrcBooster), boosters + line.orcBoosters * counted);
            // The size is checked along with the product's own building, so one unlocked by
            // mistake shows up too.
            EXPECT_EQ(buildings.UnlockedBuildings().size(), line.building == MapObjectType::Ground ? 0u : 1u)
                << EnumName(line.product);
            EXPECT_EQ(buildings.IsUnlocked(line.building), line.building != MapObjectType::Ground);
        }
    }
}

TEST(Shop, SellsForGemsWhatThePlayerCanPay) {
    Camp camp;
    auto& shop = camp.Get<ShopDomainController>();
    CurrencyPack& pack = *shop.GetCurrencyPack(CurrencyType::SpinToken, 2);
    // Giving the difference sets the balance to exactly 228 whatever a new camp starts with. That
    // is one gem short of the price of 229, so the next gem makes the purchase possible and leaves
    // 0.
    camp.Give(CurrencyType::Premium, BigAmount(228) - camp.Held(CurrencyType::Premium));
    EXPECT_FALSE(shop.PurchasePack(pack));
    camp.Give(CurrencyType::Premium, 1);
    EXPECT_EQ(shop.PurchasePack(pack), (Currency{CurrencyType::SpinToken, 100}));
    EXPECT_EQ(camp.Held(CurrencyType::Premium), 0);
    EXPECT_EQ(camp.Held(CurrencyType::SpinToken), 100);
    EXPECT_FALSE(shop.GetCurrencyPack(CurrencyType::SpinToken, 3));

    // Events have no use for boosters: they are for the camp at home, and there when the player comes back.
    camp.Give(CurrencyType::Premium, 150);
    // Read at home, before the switch, because the comparison at the end is made at home as well.
    const BigAmount boosters = camp.Held(CurrencyType::RefineryBooster);
    camp.Get<TimedEventsController>().ForceStart("Cliffs",
                                                 camp.Get<TimeProvider>().ClientUTCTime().AddDays(1));
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    EXPECT_EQ(shop.PurchaseBoosterPack(1).size(), 3u);
    EXPECT_EQ(camp.Held(CurrencyType::Premium), 0);
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    EXPECT_EQ(camp.Held(CurrencyType::RefineryBooster), boosters + 6);
}

// Days since a Thursday, as the clock shows them at each start of the game, and the shells found then.
TEST(Shop, FillsThePouchOnceAWeekWhateverTheClockSays) {
    using Starts = std::vector<std::pair<int, int>>;
    // The first start finds 10 shells, and 7 more fall due on days 4, 11, 18 and 25, which are
    // Mondays. A start adds 7 at most, so a year away gives 17. A clock set back takes nothing
    // away, but it earns nothing either: in the fourth row the jumps to days 77 and 84 leave the
    // pouch at 17.
    const std::pair<const char*, Starts> kPlayers[] = {
        {"comes daily", {{0, 10}, {3, 10}, {4, 17}, {5, 17}, {10, 17}, {11, 24}}},
        {"is away for a year", {{0, 10}, {365, 17}, {366, 17}}},
        {"puts the clock forward and back", {{0, 10}, {70, 17}, {0, 17}, {4, 17}, {11, 24}, {70, 31}}},
        {"does it again and again", {{0, 10}, {70, 17}, {0, 17}, {77, 17}, {1, 17}, {84, 17}, {2, 17}}},
        {"goes ahead week by week",
         {{0, 10}, {4, 17}, {11, 24}, {18, 31}, {0, 31}, {4, 31}, {18, 31}, {25, 38}}},
        {"has a clock that falls back", {{0, 10}, {4, 17}, {11, 24}, {-9000, 24}, {11, 24}, {18, 31}}},
        {"began under a wrong clock", {{700, 10}, {0, 10}, {4, 10}, {11, 17}}},
    };
    for (const auto& [who, starts] : kPlayers) {
        // Empty at the first start, as for a new player. Later it is all that one start passes on
        // to the next.
        Json saved;
        for (const auto& [day, shells] : starts) {
            Camp camp(Camp::Start::BeforeLogin);
            // The factor is 64 bits wide because the microseconds of even one day don't fit into
            // 32.
            camp.clock.SetUtcMicroseconds(camp.clock.UtcMicroseconds() + day * int64_t{86'400'000'000});
            ShellPouch& pouch = camp.Get<ShopDomainController>().Pouch();
            pouch.PopulateJSON(saved);
            EXPECT_EQ(pouch.Shells(), shells) << who << ", day " << day;
            saved = pouch.GetJSON();
        }
    }

    // While the game runs, and no more than there is room for.
    Camp camp;
    ShellPouch& pouch = camp.Get<ShopDomainController>().Pouch();
    // Checks 10 in week 0 up to 59 in week 7. The eighth wait then brings 66.
    for (int week = 0; week < 8; ++week) {
        EXPECT_EQ(pouch.Shells(), 10 + 7 * week);
        Wait(camp, 7 * kDay);
    }
    EXPECT_EQ(pouch.Shells(), 66);
    // The refill is cut to the room that is left: 66 and 4 make 70, not 73. A full pouch announces
    // a refill of 0.
    EXPECT_EQ(pouch.NextRefill().shells, 4);
    Wait(camp, 7 * kDay);
    EXPECT_EQ(pouch.Shells(), ShellPouch::room);
    EXPECT_EQ(pouch.NextRefill().shells, 0);
}

TEST(Shop, KeepsItsWaitsOverTheDay) {
    Camp camp;
    auto& shop = camp.Get<ShopDomainController>();
    auto& state = camp.Get<GameState>();
    Wait(camp, 1);
    for (int claim = 0; claim < 3; ++claim) {
        EXPECT_TRUE(shop.SpinTokens().Free().Increment());
        EXPECT_FALSE(shop.SpinTokens().Free().Increment()) << "after a pause";
        // No wait after the third claim, so the state is saved while that cooldown still runs.
        if (claim < 2) Wait(camp, 601);
    }
    shop.Roulette().FreeSpinClaimed();
    const DateTime spin = shop.Roulette().FreeSpin().EndTime();
    const Json saved = state.GetJSON(12);

    // Plays a later start from the same save. The clock moves before the state is loaded, so
    // loading already sees the later time. The seconds count from the new camp's own start, not
    // from the save.
    const auto load = [&](double seconds) {
        auto later = std::make_unique<Camp>(Camp::Start::BeforeLogin);
        later->clock.Advance(seconds);
        EXPECT_EQ(later->Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
        return later;
    };
    // The claims above waited 1 + 601 + 601 = 1203 seconds, so 1300 lies shortly after the save.
    const auto soon = load(1300), tomorrow = load(24 * kHour);
    const TimedCounter& gifts = soon->Get<ShopDomainController>().SpinTokens().Free();
    EXPECT_EQ(gifts.Count(), 3);
    EXPECT_TRUE(gifts.OnCooldown());
    EXPECT_EQ(soon->Get<ShopDomainController>().Roulette().FreeSpin().EndTime(), spin);
    const ShopDomainController& fresh = tomorrow->Get<ShopDomainController>();
    // A new day sets the count back to 0 and frees the roulette spin, though the save holds three
    // claims.
    EXPECT_EQ(tomorrow->Get<ShopDomainController>().SpinTokens().Free().Count(), 0);
    EXPECT_TRUE(fresh.SomethingFreeAvailable());
    EXPECT_FALSE(tomorrow->Get<ShopDomainController>().Roulette().IsFreeSpinClaimed());

    // The day ends while the game runs.
    Wait(camp, 24 * kHour);
    EXPECT_EQ(shop.SpinTokens().Free().Count(), 0);
}

TEST(Shop, RefillsItsPresentsOneByOne) {
    Camp camp;
    FreebieController& freebies = camp.Get<ShopDomainController>().Freebies();
    for (int claim = 0; claim < 2; ++claim) {
        const std::vector<Currency> present = freebies.ClaimFreebie();
        ASSERT_FALSE(present.empty());
        EXPECT_EQ(present[0].type, CurrencyType::Premium);
        EXPECT_TRUE(present[0].quantity >= 1 && present[0].quantity <= 5);
    }
    EXPECT_TRUE(freebies.ClaimFreebie().empty());
    // One present returns per 600 seconds, and two are the most that are kept, so the third wait
    // adds nothing.
    for (const int count : {1, 2, 2}) {
        Wait(camp, 600);
        EXPECT_EQ(freebies.FreebieCount(), count);
    }
}

TEST(ValorDrum, FillsWithTimeAndKeepsTheFraction) {
    Camp camp;
    auto& drum = camp.Get<ValorGeneratorDomainController>();
    EXPECT_TRUE(drum.CapReached()) << "a new game begins with a full one";
    EXPECT_EQ(drum.ResolveReward(3600), 75);
    EXPECT_EQ(drum.ResolveReward(7200), 150);
    const BigAmount held = camp.Held(CurrencyType::ValorToken);
    EXPECT_EQ(drum.ClaimValor(), 30);
    // 600 seconds bring 12.48. The claim pays the whole 12 and leaves 0.48 in the drum, which is
    // why claiming again at once pays 0.
    camp.Simulate(600);    // 12.48
    EXPECT_EQ(drum.ClaimValor(), 12);
    EXPECT_EQ(drum.ClaimValor(), 0);
    camp.Simulate(30);    // with the 0.48 that were left 1.1
    EXPECT_EQ(drum.ClaimValor(), 1);
    // The claims together: 30 + 12 + 0 + 1.
    EXPECT_EQ(camp.Held(CurrencyType::ValorToken), held + 43);

    const StatModifierPtr bigger = StatModifierHelper::ValorCap(1.45f);
    camp.Get<StatModifierDomainController>().Register(bigger);
    // Long enough to fill the larger drum: at 12.48 per 600 seconds, 2400 bring 49.92, while the
    // cap is 30 * 1.45 = 43.5, shown as 43.
    camp.Simulate(2400);
    EXPECT_EQ(drum.ValorGenerated(), 43);
    camp.Get<StatModifierDomainController>().Unregister(bigger);
    // The drum holds more than the old cap of 30 now, and must count as full instead of waiting
    // for a claim.
    camp.Simulate(2);
    EXPECT_TRUE(drum.CapReached()) << "a smaller drum holds less";
}
