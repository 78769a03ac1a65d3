/*
 * Checks how a mine digs and loads, how a porter walks and how the registry builds, upgrades and
 * pays. The first tests use OneMine, a mine with a definition and a bonus registry of its own, so
 * that the expected numbers follow from the few values given here. The porter tests drive a Ship
 * directly with seconds and a speed. The registry tests take the mines of a real camp and compare
 * the purse before and after.
 */
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"

#include <gtest/gtest.h>

namespace {
using Levels = MineDefinition::Levels;

// A mine of our own making, with the game's items.
struct OneMine {
    explicit OneMine(std::vector<Mine::MinableItem> ores, float capacity = 5, float rate = 1)
        : definition(Define(std::move(ores), capacity, rate)),
          mine(definition, camp.Get<ItemCollection::Factory>().Create(), bonuses),
          cargo(camp.Get<ItemCollection::Factory>().Create()) {}

    static MineDefinition Define(std::vector<Mine::MinableItem> ores, float capacity, float rate) {
        MineDefinition definition;
        definition.minableItems = std::move(ores);
        // At speed 5 this way takes 2 s, so going and coming back takes 4 s. A capacity of 6 is
        // then carried at 6 / 4 = 1.5 a second.
        definition.distance = 10;
        definition.miningRate = Levels({rate}, {});
        definition.shippingSpeed = Levels({5}, {});
        definition.loadCapacity = Levels({capacity}, {});
        return definition;
    }

    // Members are made in the order they stand here, so camp, bonuses and definition must stay
    // above the mine built from them. The registry is separate from the camp's, whose bonuses
    // therefore don't reach this mine.
    Camp camp;
    StatModifierDomainController bonuses;
    MineDefinition definition;
    Mine mine;
    ItemCollection cargo;
};
}    // namespace

TEST(Mines, LoadWholeUnitsOfTheMostAdvancedOreFirst) {
    OneMine one({{ItemType::Lead, 0.5f}, {ItemType::Gold, 0.5f}}, 12.9f);
    one.mine.AddItem(ItemType::Lead, 4.6f);
    one.mine.AddItem(ItemType::Gold, 10.2f);
    // Gold goes first with 10 of its 10.2 units. Of the 12.9 there is room for 2.9 more, which
    // takes 2 whole lead and leaves 4.6 - 2 = 2.6 in the mine.
    one.mine.TransferItemsToShip(one.cargo);
    EXPECT_EQ(one.cargo.GetItemQuantity(ItemType::Gold), 10);
    EXPECT_EQ(one.cargo.GetItemQuantity(ItemType::Lead), 2);
    EXPECT_FLOAT_EQ(one.mine.Storage().GetItemQuantity(ItemType::Lead), 2.6f);
}

TEST(Mines, DeliverNoMoreThanTheyDigAndThePorterCarries) {
    OneMine slow({{ItemType::Lead, 0.5f}, {ItemType::Gold, 0.5f}}, 6, 2);    // carries 1.5 a second
    slow.mine.GetItemRatesPerSecond(slow.cargo);
    // The mine digs 1 gold and 1 lead a second, more than can be carried. Gold gets its full 1 and
    // lead the remaining 0.5.
    EXPECT_FLOAT_EQ(slow.cargo.GetItemQuantity(ItemType::Gold), 1);
    EXPECT_FLOAT_EQ(slow.cargo.GetItemQuantity(ItemType::Lead), 0.5f);
}

TEST(Mines, KeepSomethingToDigWhateverSkillsDo) {
    OneMine one({{ItemType::Lead, 0.3f}, {ItemType::Gold, 0.7f}});
    one.mine.AddItem(ItemType::Lead, 8);
    // The stock turns along with the ore: 8 lead become 8 silver.
    one.mine.ReplaceMinableItem(ItemType::Lead, ItemType::Silver);
    EXPECT_EQ(one.mine.Storage().GetItemQuantity(ItemType::Silver), 8);
    one.mine.RemoveMinableItem(ItemType::Silver);
    // Gold is the last ore by now, so this removal must leave it in place, with the whole share of
    // 1 instead of 0.7.
    one.mine.RemoveMinableItem(ItemType::Gold);
    ASSERT_EQ(one.mine.MinableItems().size(), 1u);
    EXPECT_EQ(one.mine.MinableItems()[0], (Mine::MinableItem{ItemType::Gold, 1}));
    // Goes back to the definition in one call, whatever was replaced or removed before.
    one.mine.UndoMineModification();
    EXPECT_EQ(one.mine.MinableItems(), one.definition.minableItems);
}

TEST(Mines, ShowAnOreOnceThatTwoTurnInto) {
    OneMine one({{ItemType::Lead, 0.3f}, {ItemType::Silver, 0.2f}, {ItemType::Gold, 0.5f}});
    // The shares add up, 0.3 + 0.5 = 0.8, and lead keeps its place at the front.
    one.mine.ReplaceMinableItem(ItemType::Gold, ItemType::Lead);
    EXPECT_EQ(one.mine.MinableItems(),
              (std::vector<Mine::MinableItem>{{ItemType::Lead, 0.8f}, {ItemType::Silver, 0.2f}}));
}

TEST(Porters, FinishSeveralLegsInALongStep) {
    OneMine one({{ItemType::Copper, 1}});
    Ship ship(10, 1, one.camp.Get<ItemCollection::Factory>().Create());
    int legs = 0;
    // 7 s at speed 5 make 35, which is three legs of 10 and half of a fourth. Each Update with 0 s
    // only spends what the long step has left over, so the loop ends when that no longer reaches
    // the end of a leg.
    for (ship.Update(7, 5); ship.HasArrived(); ship.Update(0, 5)) {
        ship.Restart();
        ++legs;
    }
    EXPECT_EQ(legs, 3);
    EXPECT_TRUE(ship.HasCargo()) << "loaded, unloaded, loaded";
    EXPECT_FLOAT_EQ(ship.DistanceTraveledPercentage(), 0.5f);
}

TEST(Porters, RecoverFromATap) {
    OneMine one({{ItemType::Copper, 1}});
    Ship ship(1000, 1, one.camp.Get<ItemCollection::Factory>().Create());
    ship.Stun();
    std::vector<float> steps;
    for (int i = 0; i < 5; ++i) {
        const float before = ship.DistanceTraveledPercentage();
        ship.Update(0.2f, 5000);    // a whole way a step
        // On arrival the percentage starts over, so a whole way is added to get the real progress.
        // In the fourth step that is 0 + 1 - 1/3 = 2/3.
        steps.push_back(ship.DistanceTraveledPercentage() + (ship.HasArrived() ? 1 : 0) - before);
        if (ship.HasArrived()) ship.Restart();
    }
    // After the tap the porter stands for two steps, then gains a third of its speed with each
    // one, until it is at full speed in the fifth.
    const float expected[] = {0, 0, 1 / 3.0f, 2 / 3.0f, 1};
    for (int i = 0; i < 5; ++i) EXPECT_NEAR(steps[i], expected[i], 1e-5) << "step " << i;
}

TEST(MineRegistry, BuildsAndUpgradesForCoinsOnly) {
    Camp camp;
    auto& mines = camp.Get<MineDomainController>();
    const BigAmount price = mines.MineUnlockCost(1).quantity;
    const BigAmount rest = camp.Held(CurrencyType::Coins) - price;
    EXPECT_TRUE(mines.BuildMine(1));
    EXPECT_EQ(camp.Held(CurrencyType::Coins), rest + 25) << "with what the tutorial pays for it";
    // With money for ten more, the refusal below can only come from the mine that stands there.
    camp.Give(CurrencyType::Coins, price * 10);
    EXPECT_FALSE(mines.BuildMine(1)) << "it stands already";

    Mine& mine = *mines.GetMine(1);
    const BigAmount cost = mine.GetUpgradeCost(MineStat::MiningRate), held = camp.Held(CurrencyType::Coins);
    EXPECT_TRUE(mines.Upgrade(mine, MineStat::MiningRate));
    EXPECT_EQ(mine.GetLevel(MineStat::MiningRate), 1);
    EXPECT_EQ(camp.Held(CurrencyType::Coins), held - cost);
    // With an empty purse the upgrade has to fail and leave the level as it was.
    camp.Get<InventoryDomainController>().ReplaceCurrency(CurrencyType::Coins, 0);
    EXPECT_FALSE(mines.Upgrade(mine, MineStat::MiningRate));
    EXPECT_EQ(mine.GetLevel(MineStat::MiningRate), 1);
}

TEST(MineRegistry, PaysCurrenciesForTheWholeTimeGathered) {
    Camp camp;
    camp.BuildMines(1, 0);
    camp.Get<MineDomainController>().AddCurrencyGeneration(
        1, MineCurrencyGenerator(CurrencyType::ValorToken, {2}));
    // Nothing is paid out within the first 10 s. The payment that comes within the next 2 s covers
    // all 12 s at 2 a second, so 24.
    camp.Simulate(10);
    EXPECT_EQ(camp.Held(CurrencyType::ValorToken), 0);
    camp.Simulate(2);
    EXPECT_EQ(camp.Held(CurrencyType::ValorToken), 24);
}

TEST(MineRegistry, KeepsASetOpenAsLongAsOneSkillHoldsIt) {
    Camp camp;
    auto& mines = camp.Get<MineDomainController>();
    const int mine = mines.SetIdToMineIds(1).at(0);
    // Opened twice, the set must be closed twice: the first lock leaves it visible and only the
    // second one hides it.
    mines.UnlockMineSet(1);
    mines.UnlockMineSet(1);
    mines.LockMineSet(1);
    EXPECT_TRUE(mines.IsMineVisible(mine));
    mines.LockMineSet(1);
    EXPECT_FALSE(mines.IsMineVisible(mine));
}
