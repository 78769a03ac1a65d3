/*
 * Checks how crafts use up time and materials, and what producers do with their slots. Smelter
 * sets up a recipe with round numbers and writes the producer's signals into a string, so a test
 * can compare what happened and in which order. Its Step drives a process directly, outside the
 * slots of the producer. The later tests use the camp's own recipes and go through the producer.
 */
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/production/ItemProductionDomainController.h"

#include <gtest/gtest.h>

#include <cmath>
#include <string>

namespace {
// The smelter with a recipe of our own: 10 s for a bar of 4 copper.
struct Smelter {
    // The copper of the new camp is taken away, so that each test counts from zero. In events,
    // "start " stands for a start signal and a number for the crafts reported as finished
    // together.
    Smelter() {
        recipe.itemType = ItemType::CopperBar;
        recipe.producerType = ItemProducerType::Refinery;
        recipe.baseProductionTime = 10;
        recipe.materials = {{ItemType::Copper, 4}};
        camp.Get<InventoryDomainController>().RemoveAll(ItemType::Copper, ItemsSpendReason::UNDEFINED);
        listening.Listen(producer.onProductionStarted,
                         [this](ItemProducerType, ItemType) { events += "start "; });
        listening.Listen(producer.onProductionFinish, [this](ItemProducerType, ItemType, int count) {
            events += std::to_string(count) + " ";
        });
    }
    void Step(ProductionProcess& process, float seconds, float speed = 1) {
        process.Update(seconds, speed, camp.Get<InventoryDomainController>(), recipe.materials);
    }

    Camp camp;
    // Points into the camp, which therefore has to be declared above it. The subscriptions stand
    // last and so end first, before the string that their lambdas write to.
    ItemProducer& producer =
        *camp.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    ItemRecipe recipe;
    std::string events;
    Subscriptions listening;
};
}    // namespace

TEST(Production, SettlesALongStepAtOnce) {
    Smelter smelter;
    ProductionProcess process(smelter.recipe, smelter.producer, 8);
    smelter.camp.Give(ItemType::Copper, 20);
    smelter.Step(process, 25);
    // The running craft ends after 2 s, two whole ones fit into the rest, a fourth has been running for 3 s.
    EXPECT_EQ(smelter.events, "start 3 ");
    EXPECT_EQ(smelter.camp.Held(ItemType::CopperBar), 3);
    // The craft that was running had its materials already. The three begun in this step take 3 *
    // 4 = 12 of the 20 copper, yet the start is signalled just once.
    EXPECT_EQ(smelter.camp.Held(ItemType::Copper), 8);
    EXPECT_FLOAT_EQ(process.ElapsedTime(), 3);
}

// Away makes as much as being there, at any number of frames a second.
TEST(Production, MakesTheSameInLongStepsAndInShortOnes) {
    // At speed 3.7 an hour makes 360 * 3.7 = 1332 bars, which need 5328 copper, so the 10000 given
    // can't run out. Steps of 7 s don't fit evenly: 514 of them make 3598 s, which the tolerance
    // of 2 bars allows for.
    for (const float step : {0.02f, 0.5f, 7.0f, 30.0f, 3600.0f}) {
        Smelter smelter;
        ProductionProcess process(smelter.recipe, smelter.producer, 0);
        smelter.camp.Give(ItemType::Copper, 10000);
        for (int i = 0; i < std::lround(3600 / step); ++i) smelter.Step(process, step, 3.7f);
        EXPECT_NEAR(smelter.camp.Held(ItemType::CopperBar), 360 * 3.7f, 2) << step;
    }
}

TEST(Production, DoublesAsOftenInAMountainOfBars) {
    Smelter smelter;
    smelter.camp.Get<StatModifierDomainController>().Register(
        StatModifierHelper::ProducerDoubleChance(0.25f, ItemProducerType::Refinery));
    ProductionProcess process(smelter.recipe, smelter.producer);
    smelter.camp.Give(ItemType::Copper, 40000);
    // 40000 copper are enough for 10000 crafts, and 100000 s are just long enough for them. A
    // quarter on top makes exactly 12500, so in such a long step the doubles must come as their
    // fair share, not as a matter of luck.
    smelter.Step(process, 100000);
    EXPECT_EQ(smelter.camp.Held(ItemType::CopperBar), 12500);
}

TEST(Production, FinishesACraftOnlyAfterItsTime) {
    Smelter smelter;
    ProductionProcess process(smelter.recipe, smelter.producer, 4);
    // 4 s done and 3 s at double speed bring the craft to exactly 10 of 10 s, which is not yet
    // enough. The next small step finishes it.
    smelter.Step(process, 3, 2);
    EXPECT_EQ(smelter.events, "");
    smelter.Step(process, 0.1f, 2);
    EXPECT_EQ(smelter.events, "1 ");
    smelter.Step(process, 100);
    EXPECT_EQ(smelter.events, "1 ") << "nothing to smelt";
    smelter.camp.Give(ItemType::Copper, 4);
    smelter.Step(process, 0);
    EXPECT_EQ(smelter.events, "1 start ") << "a paused game begins what it has materials for";
}

// Stock divided by need must not run over what an int holds.
TEST(Production, WorksFromAMountainOfOre) {
    Smelter smelter;
    ProductionProcess process(smelter.recipe, smelter.producer);
    // Divided by 4 this is enough for 2.5e11 crafts, while a 32-bit int ends near 2.1e9. Time must
    // set the limit: 100 s give 10 crafts.
    smelter.camp.Give(ItemType::Copper, 1e12f);
    smelter.Step(process, 100);
    EXPECT_EQ(smelter.events, "start 10 ");
}

TEST(Production, GivesBackTheMaterialsOfAStoppedCraft) {
    Camp camp;
    auto& smelter = *camp.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    const ItemRecipe& recipe = *smelter.GetItemRecipe(ItemType::CopperBar);
    camp.Get<StatModifierDomainController>().Register(
        StatModifierHelper::ProducerMaterialDiscount(0.5f, ItemProducerType::Refinery));
    ItemMap needed;
    smelter.FillRequiredMaterials(recipe, needed);
    EXPECT_EQ(*needed.Find(ItemType::Copper), *recipe.materials.Find(ItemType::Copper) / 2);

    const float held = camp.Held(ItemType::Copper);
    smelter.CreatePocess(ItemType::CopperBar, 0);
    smelter.Update(1);
    // Shows that the materials really were taken, or the equality after the stop would prove
    // nothing.
    EXPECT_LT(camp.Held(ItemType::Copper), held);
    smelter.DestroyProcess(0);
    // Only the discounted half was paid, so only that much may come back. Returning the full
    // recipe would make copper out of nothing.
    EXPECT_EQ(camp.Held(ItemType::Copper), held);
    EXPECT_TRUE(smelter.IsSlotEmpty(0));
}

TEST(Production, SellsSlotsUntilAllAreThere) {
    Camp camp;
    auto& smelter = *camp.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    camp.Get<InventoryDomainController>().ReplaceCurrency(CurrencyType::Coins, 0);
    EXPECT_FALSE(smelter.AddSlot());
    camp.Give(CurrencyType::Coins, 1e300);
    // With this much money the loop ends only when there is no further slot to sell.
    while (smelter.AddSlot()) {
    }
    const auto* definition =
        camp.Get<GameDataDomainController>().GetItemProducerDefinition(ItemProducerType::Refinery);
    EXPECT_EQ(smelter.GetSlots().size(), definition->slotCountUpgrades.values.size());
}

TEST(Production, FindsWhatAnEarlierGameLostCountOf) {
    Camp camp;
    auto& smelter = *camp.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    Json saved = smelter.GetJSON();
    // A count that ran over 32 bits. Adding 2^32 restores it: 4294967296 - 983446144 = 3311521152,
    // which must also survive being saved again.
    saved["itemsProduced"] = -983446144;
    smelter.PopulateJSON(saved);
    EXPECT_EQ(smelter.ItemsProduced(), 3311521152);
    EXPECT_EQ(smelter.GetJSON()["itemsProduced"].ToInt64(), 3311521152);
}

TEST(Production, KnowsWhatAChapterOffers) {
    Camp camp;
    const auto& production = camp.Get<ItemProductionDomainController>();
    const std::vector<ItemType> ores = production.GetAvailableOreTypesByChapter(1);
    ASSERT_FALSE(ores.empty());
    EXPECT_TRUE(std::is_sorted(ores.begin(), ores.end()));
    // Answers kept for one list of ores don't hold for another, so the empty list gets a memo of
    // its own.
    ItemProductionDomainController::Memo memo, none;
    EXPECT_TRUE(production.IsProducible(ItemType::CopperBar, ores, memo));
    EXPECT_FALSE(production.IsProducible(ItemType::Aether, ores, memo));
    EXPECT_FALSE(production.IsProducible(ItemType::CopperBar, {}, none));
    const std::vector<ItemType> offered = production.GetAvailableItemTypesByChapter(1);
    EXPECT_NE(std::find(offered.begin(), offered.end(), ItemType::CopperWire), offered.end());
    EXPECT_EQ(std::find(offered.begin(), offered.end(), ItemType::SubspaceRelay), offered.end());
}
