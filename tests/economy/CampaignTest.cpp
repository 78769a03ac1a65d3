/*
 * Checks what a camp keeps and what it loses when the player switches campaigns, loads a save,
 * sells the camp or moves on through the chapters. Most tests bring a camp to a rich state with
 * Prosper and UseWhatComesBack, note its JSON, its stats or the number of registered bonuses, do
 * the one thing in question and compare. The JSON shows what would be saved, while AllStats and
 * the registry show whether the running objects agree with it. Both are needed, as a bonus could
 * be lost or doubled without a trace in the save.
 */
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Log.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/runes/RoomDomainController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {
// Counts what only a mistake in our own books can cause.
struct WatchedLog {
    int errors = 0;
    // Each error fails the running test at once with its own text, and lower levels pass. The
    // lambda holds this, so the struct must stay where it was made. Tests declare it before the
    // camp, so it also hears what the camp logs while it starts and while it is torn down.
    Log::Capture capture{[this](LogLevel level, std::string_view line) {
        if (level != LogLevel::Error) return;
        ++errors;
        ADD_FAILURE() << line;
    }};
};

// Puts the values that bonuses act on into one flat list, in the order of the containers. Two
// lists can be compared place by place only if the same mines, items, producers and recipes stand
// behind them.
std::vector<float> AllStats(Camp& camp) {
    std::vector<float> stats;
    for (const auto& pair : camp.Get<MineDomainController>().MineMap())
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            stats.push_back(pair->mine.GetStat(stat));
    for (const Item& item : camp.Get<InventoryDomainController>().Items())
        stats.push_back(camp.Get<Item::Info>().GetItemValue(item.Type()).ToFloat());
    for (const auto& [type, producer] : camp.Get<ItemProductionDomainController>().ItemProducers()) {
        stats.push_back(producer->SlotUnlockPrice().ToFloat());
        for (const ItemType item : producer->UnlockedRecipes())
            stats.push_back(producer->GetProductionDuration(item));
    }
    return stats;
}

void Prosper(Camp& camp) {
    camp.OpenEverything();
    camp.BuildMines(12, 15);
    // The coins must come before the slots, since AddSlot refuses without the money.
    camp.Give(CurrencyType::Coins, 1e12);
    for (const auto& [type, producer] : camp.Get<ItemProductionDomainController>().ItemProducers()) {
        producer->AddSlot();
        // Slots count from 0, so this fills the second one and needs the AddSlot above.
        producer->CreatePocess(producer->UnlockedRecipes()[0], 1);
    }
    camp.Get<BuildingsDomainController>().UnlockBuilding(MapObjectType::Altar);
    camp.Get<InventoryDomainController>().SetAutoSell(ItemType::Iron, true);
    camp.Get<Manager20DomainController>().AddManager(1, 3, 7);
    camp.Get<RoomDomainController>().AddRoom(RoomType::Classroom, 4);
    camp.Give(CurrencyType::AdToken, 1);
    camp.Get<BeaconDomainController>().Upgrade(0, MineStat::LoadCapacity);
    camp.Get<RelicDomainController>().UnlockRelic(10000);
    camp.Get<GemUpgradesDomainController>().Upgrade(1);
    // Lets mines and producers work for a while, so that the state also holds half-done things and
    // not just round starting values.
    camp.Simulate(500);
}

// And all that is given for nothing, or for a while.
void UseWhatComesBack(Camp& camp) {
    if (camp.Get<CampaignDomainController>().IsDefaultCampaign()) {    // events have no chests
        camp.Get<LootboxDomainController>().OpenFreeLootbox();
        camp.Get<LootboxDomainController>().OpenAdLootbox();
    }
    camp.Get<ValorGeneratorDomainController>().ClaimValor();
    auto& shop = camp.Get<ShopDomainController>();
    shop.Roulette().FreeSpinClaimed();
    shop.Roulette().AdsSpinClaimed();
    shop.SpinTokens().Free().Increment();
    shop.SpinTokens().ForAd().Increment();
    camp.Get<OreOrbDomainController>().GetOrbResources();
    auto& boosters = camp.Get<BoostersDomainController>();
    boosters.CurrentCurrencyGift().SetAdCooldown();
    for (BoostStatMod* boost : std::initializer_list<BoostStatMod*>{
             &boosters.MineBoost(), &boosters.CraftBoost(), &boosters.RefineryBoost(),
             &boosters.ConstructorBoost(), &boosters.OrcsBoost().GetBooster(1)})
        boost->ActivateBoost();
    auto& orders = camp.Get<OrderDomainController>();
    for (const OrderType type : {OrderType::Area, OrderType::Daily}) {
        if (orders.OrdersNotAvailable(type)) continue;    // an event has none
        const Order& order = orders.Orders(type)[0];
        // The goods are handed out first, so that the delivery finds in stock what the order asks
        // for.
        camp.Give(order.itemType, order.quantity);
        orders.Deliver(order);
    }
    camp.Get<TournamentDomainController>().Join();
    auto& oldChiefs = camp.Get<ManagerDomainController>();
    oldChiefs.Hire(oldChiefs.CreateManager(2));
}
}    // namespace

// Goes from Main to Rocks, back to Main and to Rocks once more. Each camp is noted just before it
// is left and compared just after it is entered again, so whatever a save forgets, or loading
// changes, shows up as a difference in the text.
TEST(Campaigns, AreFoundAsTheyWereLeft) {
    WatchedLog log;
    Camp camp;
    Prosper(camp);
    UseWhatComesBack(camp);
    auto& state = camp.Get<GameState>();
    auto& registry = camp.Get<StatModifierDomainController>();
    const Json before = state.GetJSON(12)["Main"];
    // Taken from the live objects, because equal JSON alone would not prove that the bonuses act
    // again after the return.
    const std::vector<float> stats = AllStats(camp);
    const size_t bonuses = registry.All().size();

    EXPECT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    const size_t upgrades = 24, chiefs = 10;
    // 24 + 10 = 34 bonuses are expected here, however many the main camp had registered.
    EXPECT_EQ(registry.All().size(), upgrades + chiefs) << "nothing of the main camp acts here";
    EXPECT_EQ(camp.Held(CurrencyType::Coins), 300);
    EXPECT_TRUE(camp.Get<MineDomainController>().BuildMine(1)) << "a new event can be begun";
    // The same things are used in the event too, so that anything shared by mistake would change
    // the main camp that was noted before.
    UseWhatComesBack(camp);
    camp.Simulate(100);
    const Json rocks = state.GetJSON(12)["Rocks"];
    EXPECT_EQ(state.SwitchCampaign(CampaignType::Main), "");

    EXPECT_EQ(WriteJson(state.GetJSON(12)["Main"], true), WriteJson(before, true));
    // Their bonuses come back in another order, which may turn a last digit.
    EXPECT_THAT(AllStats(camp), testing::Pointwise(testing::FloatEq(), stats));
    // The same number as before: no bonus was lost on the way and none was registered twice.
    EXPECT_EQ(registry.All().size(), bonuses);
    // The second visit must load the event as it was left and not begin a new one.
    EXPECT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_EQ(WriteJson(state.GetJSON(12)["Rocks"], true), WriteJson(rocks, true));
}

// Whoever comes from a camp that has everything finds the same event as a beginner.
TEST(Campaigns, BeginWithNothingOfTheOneThatWasLeft) {
    // Two separate games, which differ only in what was done before the event.
    Camp rich, poor;
    Prosper(rich);
    UseWhatComesBack(rich);
    // Both camps go through the same steps. Once the keys that may differ are taken out, the rest
    // is compared as one text, so a leftover of the rich camp in any other key fails the test
    // without being named here.
    const auto enterRocks = [](Camp& camp) {
        auto& state = camp.Get<GameState>();
        EXPECT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
        Json node = state.GetJSON(12)["Rocks"];
        // What belongs to no campaign alone, and the luck of the draw.
        for (const char* key : {"uptime", "maxMineId", "beacon", "adCooldown"}) node.Remove(key);
        node["customCampaignData"].Remove("seed");
        return WriteJson(node, true);
    };
    EXPECT_EQ(enterRocks(rich), enterRocks(poor));
}

TEST(Campaigns, ThatCantBeReadLeaveThePlayerWhereTheyWere) {
    Camp camp;
    auto& state = camp.Get<GameState>();
    // A first visit and a return, so that there is a stored state of Rocks to damage.
    state.SwitchCampaign(CampaignType::Rocks);
    state.SwitchCampaign(CampaignType::Main);
    // Puts a word where an amount belongs, deep inside the node, so that the loading fails at a
    // known key.
    ASSERT_TRUE(state.ReplaceNode(CampaignType::Rocks, "many", {"inventory", "currency", "Coins"}));
    const std::string damaged = WriteJson(*state.GetNode(CampaignType::Rocks, {}));
    // Given after the last switch, to tell the running camp from a newly loaded one: the 180 coins
    // of the start and these 7 make 187.
    camp.Give(CurrencyType::Coins, 7);

    const std::string error = state.SwitchCampaign(CampaignType::Rocks);
    // The error has to name the key that could not be read.
    EXPECT_NE(error.find("Coins"), error.npos) << error;
    EXPECT_EQ(camp.Get<CampaignDomainController>().CurrentCampaignType(), CampaignType::Main);
    EXPECT_EQ(camp.Held(CurrencyType::Coins), 187);
    EXPECT_EQ(WriteJson(state.GetJSON(12)["Rocks"]), damaged) << "never overwritten";
}

TEST(Campaigns, SellWhatLiesUnderAutoSellAsSoonAsTheyAreLoaded) {
    Camp camp;
    camp.OpenEverything();
    camp.Get<InventoryDomainController>().SetAutoSell(ItemType::Copper, true);
    Json saved = camp.Get<GameState>().GetJSON(12);
    // The copper is written into the save itself, so that loading is the only moment at which it
    // can be sold.
    saved["Main"]["inventory"]["items"]["Copper"] = 500;
    // Without a new campaign of its own, this game gets its first one from the save below.
    Camp later(Camp::Start::BeforeLogin);
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
    EXPECT_EQ(later.Held(ItemType::Copper), 0);
    // Both camps begin with the same saved coins, so whatever is more here was paid for the 500
    // copper.
    EXPECT_GT(later.Held(CurrencyType::Coins), camp.Held(CurrencyType::Coins));
}

TEST(CampSale, PaysForTheCampAndBeginsANewOne) {
    WatchedLog log;
    Camp camp;
    auto& registry = camp.Get<StatModifierDomainController>();
    // Counted before Prosper, so that it is the number of a fresh camp.
    const size_t bonuses = registry.All().size();
    Prosper(camp);
    camp.Give(CurrencyType::SkillToken, 3);
    auto& calculator = camp.Get<PrestigeRewardCalculator>();
    // Has to be asked before the sale, as it measures the camp that the sale takes away.
    const int64_t points = calculator.GetPrestigePoints();
    // Otherwise a worthless camp would pass the check below with 0 points for 0.
    ASSERT_GT(points, 0);
    Campaign& campaign = camp.Get<CampaignDomainController>().CurrentCampaign();
    const int chapter = campaign.CurrentAreaIndex();

    const BigAmount gems = camp.Held(CurrencyType::Premium);
    campaign.ResetArea(false, true);    // they don't pay for the premium sale
    EXPECT_EQ(camp.Held(CurrencyType::Prestige), points);
    EXPECT_EQ(camp.Held(CurrencyType::Premium), gems);
    EXPECT_EQ(camp.Held(CurrencyType::SkillToken), 3);
    // Coins and copper are back at what a new camp starts with, while the skill tokens above and
    // the chapter below are kept.
    EXPECT_EQ(camp.Held(CurrencyType::Coins), 180);
    EXPECT_EQ(camp.Held(ItemType::Copper), 625);
    EXPECT_EQ(campaign.CurrentAreaIndex(), chapter);
    EXPECT_EQ(camp.Get<MineDomainController>().UnlockedMinesCount(), 0);
    // What outlives the sale: 4 + 1 + 1 + 1 = 7 bonuses more than a fresh camp has.
    const size_t altar = 4, chief = 1, rune = 1, relic = 1;
    EXPECT_EQ(registry.All().size(), bonuses + altar + chief + rune + relic) << "the beacon is gone";
}

TEST(CampSale, TurnsPowersOfTenIntoPoints) {
    Camp camp;
    const auto& calculator = camp.Get<PrestigeRewardCalculator>();
    // At whole powers of ten from 1e7 on, the points in this table follow 5 * n * (n + 1), where n
    // is the exponent less 6. So 1e8 has n = 2 and gives 30, and 1e20 has n = 14 and gives 5 * 14
    // * 15 = 1050. Just below 1e7 there is nothing.
    const struct {
        double value;
        int points;
    } kCases[] = {{9.99e6, 0}, {1e7, 10},   {5e7, 17},   {1e8, 30},
                  {1e9, 60},   {1e10, 100}, {1e12, 210}, {1e20, 1050}};
    for (const auto& sale : kCases)
        EXPECT_EQ(calculator.GalaxyValueToPrestigePoints(sale.value), sale.points);
    // The way back, checked at two of the powers above, where no rounding blurs the answer.
    EXPECT_EQ(calculator.PrestigePointsToGalaxyValue(10), 1e7);
    EXPECT_EQ(calculator.PrestigePointsToGalaxyValue(30), 1e8);
}

TEST(Chapters, EndWithTheLastOne) {
    Camp camp;
    Campaign& campaign = camp.Get<CampaignDomainController>().CurrentCampaign();
    auto& registry = camp.Get<StatModifierDomainController>();
    EXPECT_EQ(campaign.CurrentAreaIndex(), 1);
    const size_t ofGems = 6;
    EXPECT_EQ(registry.All().size(), campaign.CurrentArea().statMods.size() + ofGems);
    // From chapter 1 it takes 18 steps to reach 19. The other 12 must change nothing, neither the
    // index nor the bonuses.
    for (int i = 0; i < 30; ++i) campaign.GoToNextAreaWithoutReset();
    EXPECT_EQ(campaign.CurrentAreaIndex(), 19);
    // The bonuses of the chapter left behind are gone, and the last chapter adds none of its own.
    EXPECT_EQ(registry.All().size(), ofGems);
    // A number far beyond the end must count as the last chapter too.
    campaign.SetArea(99);
    EXPECT_TRUE(campaign.IsLastAreaReached());
}

// Two purchases made in the event fare differently: the Tower shows only after the return, while
// NoAds counts at once and is also written to the main camp's state.
TEST(Buildings, BoughtInAnEventWaitInTheMainCamp) {
    Camp camp;
    auto& buildings = camp.Get<BuildingsDomainController>();
    camp.Get<GameState>().GetJSON(12);
    camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks);
    buildings.UnlockBuilding(MapObjectType::Tower);
    buildings.UnlockBuilding(MapObjectType::NoAds);
    EXPECT_FALSE(buildings.IsUnlocked(MapObjectType::Tower));
    EXPECT_TRUE(buildings.IsUnlocked(MapObjectType::NoAds));
    // A restart always leads to the main camp: what was paid for must be in its state.
    EXPECT_TRUE(camp.Get<GameState>().GetNode(CampaignType::Main, {"buildings", "NoAds"}));
    camp.Get<GameState>().SwitchCampaign(CampaignType::Main);
    EXPECT_TRUE(buildings.IsUnlocked(MapObjectType::Tower));
}
