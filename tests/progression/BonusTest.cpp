/*
 * Follows bonuses from their sources, such as rooms, the beacon, relics and perks, to the mining
 * rate of a mine, and checks what they cost and what survives a sale or a reload. Most tests start
 * a camp of their own, note the rate of the first mine, change one source through its controller
 * and compare the new rate with the old one times a factor. The expected rates therefore don't
 * depend on the mine's own numbers. The last two tests check the materials for colonization and
 * the rover's teams, without a mine.
 */
#include "core/Random.h"
#include "data/GameDataDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/Campaign.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/ColonizationDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/expeditions/RoverDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "progression/perks/PerkDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/runes/RoomDomainController.h"

#include <gtest/gtest.h>

namespace {
// Uses the mine without checking for it, so mines have to be built first, and built again after
// the area is reset or the campaign changes.
float MiningRate(Camp& camp) { return camp.Get<MineDomainController>().GetMine(1)->GetMiningRate(); }
}    // namespace

TEST(Rooms, AreOfferedInPairsAtTheDearerPrice) {
    Camp camp;
    auto& rooms = camp.Get<RoomDomainController>();
    const auto& all = camp.Get<GameDataDomainController>().GetRoomDefinitions();
    const auto dearest = std::max_element(
        all.begin(), all.end(), [](const auto& a, const auto& b) { return a.unlockCost < b.unlockCost; });
    EXPECT_FALSE(rooms.UnlockRoom(RoomType::Engineering)) << "without Prestige";
    camp.Give(CurrencyType::Prestige, 1e6);
    EXPECT_TRUE(rooms.FirstRoomAvailable());
    EXPECT_FALSE(rooms.UnlockRoom(dearest->type)) << "not its turn";
    // Each pass buys one room, and the loop ends when there is no further offer. The front room is
    // the cheaper of the pair, yet the price of the offer is taken whichever is chosen.
    while (const auto offer = rooms.GetNextAvailableRooms()) {
        const RoomDefinition& cheaper = *offer->unlockableRooms.front();
        EXPECT_GE(offer->unlockCost, offer->unlockableRooms.back()->unlockCost);
        // The front room is taken every time, so the dearest one is left until the end and sets
        // the price of the last offers.
        if (rooms.LockedRoomsCount() <= 2) {
            EXPECT_EQ(offer->unlockCost, dearest->unlockCost);
        }
        const BigAmount before = camp.Held(CurrencyType::Prestige);
        ASSERT_TRUE(rooms.UnlockRoom(cheaper.type));
        EXPECT_EQ(before - camp.Held(CurrencyType::Prestige), offer->unlockCost);
    }
    EXPECT_EQ(rooms.Rooms().size(), all.size());
}

TEST(Rooms, GrowAndFollowBonusesOnRooms) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& rooms = camp.Get<RoomDomainController>();
    // The first value belongs to a room as it is added, the second to its first upgrade, and so
    // on.
    const auto& values = camp.Get<GameDataDomainController>()
                             .GetRoomDefinition(RoomType::Engineering)
                             ->bonusValuesDefinition.values;
    const float base = MiningRate(camp);
    rooms.AddRoom(RoomType::Engineering);
    EXPECT_FLOAT_EQ(MiningRate(camp), base * values[0]);
    EXPECT_FALSE(rooms.UpgradeRoom(RoomType::Engineering));
    // Exactly the price is given, so a balance of 0 afterwards proves that the whole price was
    // taken and nothing else.
    camp.Give(CurrencyType::Prestige, rooms.GetRoomUpgradePrice(RoomType::Engineering));
    EXPECT_TRUE(rooms.UpgradeRoom(RoomType::Engineering));
    EXPECT_EQ(camp.Held(CurrencyType::Prestige), 0);
    EXPECT_FLOAT_EQ(MiningRate(camp), base * values[1]);

    camp.Get<StatModifierDomainController>().Register(StatModifierHelper::AllRuneStoneBonus(2));
    // The bonus scales only what the room adds above 1. A value of 1.5 would become 1 + 0.5 * 2 =
    // 2, not 3.
    EXPECT_FLOAT_EQ(MiningRate(camp), base * (1 + (values[1] - 1) * 2)) << "at once, as the screen says";

    camp.Give(CurrencyType::Prestige, 1e9);
    // Runs until an upgrade is refused. The first value comes with the room, so there is one
    // upgrade fewer than there are values; if the money ran out early, the count below would fall
    // short.
    while (rooms.UpgradeRoom(RoomType::Engineering)) {
    }
    EXPECT_EQ(rooms.GetTotalUpgrades(), static_cast<int>(values.size()) - 1);
}

TEST(Beacon, KeepsItsLevelsWhenTheCampIsSold) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& beacon = camp.Get<BeaconDomainController>();
    const auto& table = camp.Get<GameDataDomainController>();
    const std::vector<int>& prices = table.GetBeaconMineSetUpgradePrices();
    const float step = table.GetBeaconStatModDataDefinition().miningRate, base = MiningRate(camp);
    // Enough for exactly two steps. The second upgrade is for another stat but costs the second
    // price, which leaves nothing for a third.
    camp.Give(CurrencyType::AdToken, prices[0] + prices[1]);
    beacon.UnlockBeackon();
    EXPECT_TRUE(beacon.Upgrade(0, MineStat::MiningRate));
    EXPECT_TRUE(beacon.Upgrade(0, MineStat::ShippingSpeed)) << "one ladder of prices for all stats";
    EXPECT_FALSE(beacon.Upgrade(0, MineStat::MiningRate));
    EXPECT_EQ(camp.Held(CurrencyType::AdToken), 0);
    // One step only: the level bought for shipping speed doesn't touch the mining rate.
    EXPECT_FLOAT_EQ(MiningRate(camp), base * (1 + step));

    // The reset takes away the mines and the beacon but not its levels. The mine is built again to
    // have a rate to read, which stays plain until the beacon is unlocked once more.
    camp.Get<CampaignDomainController>().CurrentCampaign().ResetArea(false, false);
    camp.BuildMines(1, 0);
    EXPECT_EQ(MiningRate(camp), base) << "it doesn't stand any more";
    beacon.UnlockBeackon();
    EXPECT_FLOAT_EQ(MiningRate(camp), base * (1 + step));

    EXPECT_FALSE(beacon.Refund()) << "20 gems aren't enough";
    // With the 20 gems from the start this makes 25, the price of a refund. They are all spent, so
    // the next gift leaves exactly 25, and the refused refund must not touch them.
    camp.Give(CurrencyType::Premium, 5);
    EXPECT_TRUE(beacon.Refund());
    EXPECT_EQ(camp.Held(CurrencyType::AdToken), prices[0] + prices[1]);
    EXPECT_EQ(MiningRate(camp), base);
    camp.Give(CurrencyType::Premium, 25);
    EXPECT_FALSE(beacon.Refund()) << "there is nothing to give back";
    EXPECT_EQ(camp.Held(CurrencyType::Premium), 25);

    // The refund has also set the ladder back to its first step, so there is one upgrade for each
    // price and then no more.
    camp.Give(CurrencyType::AdToken, 1e6);
    for (const int price : prices) EXPECT_TRUE(beacon.Upgrade(0, MineStat::MiningRate)) << price;
    EXPECT_FALSE(beacon.UpgradeAvailable(0)) << "the ladder ends";
}

TEST(Relics, AddUpAndStayAtHome) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& relics = camp.Get<RelicDomainController>();
    auto& gems = camp.Get<GemUpgradesDomainController>();
    const float base = MiningRate(camp);
    const size_t bonuses = camp.Get<StatModifierDomainController>().All().size();
    // Unlocking the same relic twice counts once, and an unknown number is ignored, so four calls
    // leave two relics.
    relics.UnlockRelic(10000);
    relics.UnlockRelic(10000);
    relics.UnlockRelic(10006);
    relics.UnlockRelic(12345);
    EXPECT_EQ(relics.UnlockedCount(), 2);
    EXPECT_FLOAT_EQ(MiningRate(camp), base * 1.06f);
    gems.Upgrade(0);
    // Relics add up among themselves, but their sum is multiplied with the gem upgrade: 1.06 * 1.1
    // = 1.166.
    EXPECT_FLOAT_EQ(MiningRate(camp), base * 1.06f * 1.1f);
    EXPECT_EQ(camp.Get<StatModifierDomainController>().All().size(), bonuses + 1) << "one for each kind";
    EXPECT_TRUE(relics.IsVisible(10000) && !relics.IsVisible(30000));

    relics.UnlockAllRelics();
    // The sizes are compared as well, so a type that isn't listed here would fail the test. The
    // sums are built from floats, hence the small tolerance.
    const std::pair<ConfigStatModType, float> totals[] = {
        {ConfigStatModType::MineRate, 2.21f},   {ConfigStatModType::SmeltSpeed, 1.96f},
        {ConfigStatModType::CraftSpeed, 2.14f}, {ConfigStatModType::EXP, 2.73f},
        {ConfigStatModType::ValorCap, 2.64f},   {ConfigStatModType::ValorGen, 2.96f}};
    const auto values = relics.GetModTypeValueMap();
    EXPECT_EQ(values.Size(), std::size(totals));
    for (const auto& [type, total] : totals) EXPECT_NEAR(*values.Find(type), total, 1e-5) << EnumName(type);

    // An empty string from the switch means success. The mine is built after it, since the event
    // has mines of its own.
    const auto rateInEvent = [](Camp& event) {
        EXPECT_EQ(event.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
        event.BuildMines(1, 0);
        return MiningRate(event);
    };
    Camp poor;
    // One camp has all relics and a gem upgrade, the other nothing. Equal rates mean that neither
    // counts in the event.
    EXPECT_EQ(rateInEvent(camp), rateInEvent(poor));
}

TEST(Perks, GrowWithEveryDrawAndOutliveTheGame) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& perks = camp.Get<PerkDomainController>();
    const float base = MiningRate(camp);
    const BigAmount price = camp.Get<MineDomainController>().GetMine(1)->GetUpgradeCost(MineStat::MiningRate);
    // Sets the perks directly, without a draw. The reset below removes them again, so that the
    // total after the draws is exactly 150.
    perks.PopulateJSON(Json::Object({{"0", 3}, {"10", 2}, {"18", 1}}));
    EXPECT_FLOAT_EQ(MiningRate(camp), base * 1.09f);
    EXPECT_LT(camp.Get<MineDomainController>().GetMine(1)->GetUpgradeCost(MineStat::MiningRate), price)
        << "a discount makes things cheaper";
    perks.Reset();

    camp.Get<Random>().Seed(3);
    for (int i = 0; i < 150; ++i) {
        const PerkDefinition& drawn = perks.AddRandomPerk().Definition();
        // Starts at -1 to leave out the card just drawn, which the levels already include. If the
        // levels of a rarity add up to 4 now, 3 were held before the draw, and a perk that needs 4
        // must not have come yet.
        int ofRarity = -1;
        for (const Perk& perk : perks.Perks())
            if (perk.Definition().rarity == drawn.rarity) ofRarity += perk.Level();
        EXPECT_LE(drawn.unlockCount, ofRarity) << drawn.id;
    }
    EXPECT_EQ(perks.CountTotalPerks(), 150);

    // A camp that hasn't logged in takes over the saved state, so its perks can only come from the
    // save.
    Camp later(Camp::Start::BeforeLogin);
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(camp.Get<GameState>().GetJSON(12)), "");
    EXPECT_EQ(later.Get<PerkDomainController>().GetJSON(), perks.GetJSON());
}

TEST(Colonization, TakesWholeMaterials) {
    Camp camp;
    auto& colonization = camp.Get<ColonizationDomainController>();
    ColonizationTask task;
    task.materials = {{ItemType::Iron, 10}, {ItemType::Lead, 0.2f}};
    // Each amount is multiplied by 0.85 and rounded up: 10 becomes 8.5 and then 9, 0.2 becomes
    // 0.17 and then 1.
    camp.Get<StatModifierDomainController>().Register(StatModifierHelper::ColonizationPriceDecrease(0.85f));
    EXPECT_EQ(colonization.GetRequiredMaterials(task), (ItemMap{{ItemType::Iron, 9}, {ItemType::Lead, 1}}));
    camp.Give(ItemType::Iron, 9);
    // A refusal must leave the iron alone, or the second try would fail although only lead was
    // added.
    EXPECT_FALSE(colonization.Upgrade(task));
    camp.Give(ItemType::Lead, 1);
    EXPECT_TRUE(colonization.Upgrade(task));
    EXPECT_EQ(camp.Held(ItemType::Iron) + camp.Held(ItemType::Lead), 0);
}

TEST(Rover, SendsTwoTeams) {
    Camp camp;
    auto& rover = camp.Get<RoverDomainController>();
    const std::vector<ExpeditionDefinition> expeditions = rover.GetExpeditionDefs();
    ASSERT_EQ(expeditions.size(), 5u);
    for (const ExpeditionReward& each : expeditions[4].rewards) EXPECT_GE(each.reward.quantity, 20);
    // The third start has no effect: two teams may be out at once, and the last one stays at home
    // without an error.
    for (int team = 0; team < 3; ++team) rover.StartExpedition(team, expeditions[0]);
    EXPECT_TRUE(rover.Teams()[1].InProgress());
    EXPECT_FALSE(rover.Teams()[2].InProgress());
    // Claiming too early changes nothing; the team goes on with its way and arrives once the clock
    // has moved.
    rover.ClaimReward(0);
    EXPECT_TRUE(rover.Teams()[0].InProgress()) << "still on the way";
    camp.clock.Advance(4.5);
    EXPECT_TRUE(rover.HasEnded(rover.Teams()[0]));
}
