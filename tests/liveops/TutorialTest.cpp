/*
 * Tests the tutorial of a simulated camp, from its whole list of steps down to single ones. The
 * first test does by hand what each step asks and lets the controller move on by itself; others
 * set the current step or load a save section and look where the tutorial stands. Watched runs one
 * step without the controller and counts its callbacks. The steps learn of progress from the
 * camp's own services, so the tests act on mines, inventory, orders and skills rather than on the
 * tutorial.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStepFactory.h"
#include "progression/trees/BuildTreeDomainController.h"

#include <gtest/gtest.h>

#include <functional>

namespace {
// Gives exactly the materials that the skill costs before buying it, so a refusal means that
// something other than the price stands in the way. A failed ASSERT leaves this helper but not the
// test that called it.
void Unlock(Camp& camp, HexCoord position) {
    auto& tree = camp.Get<BuildTreeDomainController>();
    Skill& skill = *tree.GetSkill(position)->AsSkill();
    for (const auto& [item, quantity] : tree.GetRequiredMaterials(skill)) camp.Give(item, quantity);
    ASSERT_TRUE(tree.PurchaseSkill(skill)) << position.ToString();
}

void Build(Camp& camp, int mineId) {
    auto& mines = camp.Get<MineDomainController>();
    camp.Give(CurrencyType::Coins, mines.MineUnlockCost(mineId).quantity);
    ASSERT_TRUE(mines.BuildMine(mineId)) << mineId;
}

// A single step, as the tutorial would make it.
struct Watched {
    // The callbacks hold this, so a Watched has to stay where it was made while its step lives.
    // Declare it after the Camp, so that it goes before the services that its step was made from.
    // The counters are set to 0 before this body runs, so a callback during Initialize would count
    // too.
    Watched(Camp& camp, TutorialStepType type, std::string objectId, int value)
        : step(camp.Get<TutorialStepFactory>().Create(type)) {
        definition.type = type;
        definition.objectId = std::move(objectId);
        definition.value = value;
        // Initialize returns false when there is nothing left to wait for, as with a mine that is
        // already built.
        isOpen = step->Initialize(
            definition, [this] { ++updates; }, [this] { ++completions; });
    }
    TutorialStepDefinition definition;
    std::unique_ptr<TutorialStep> step;
    bool isOpen = false;
    int updates = 0, completions = 0;
};
}    // namespace

TEST(Tutorial, LeadsThroughTheFirstCampToTheFirstEvent) {
    Camp camp;    // on a Thursday
    auto& tutorial = camp.Get<TutorialDomainController>();
    auto& events = camp.Get<TimedEventsController>();
    std::vector<std::string> done;
    Subscriptions listening;
    listening.Listen(tutorial.onStepCompleted, [&](int index, const std::string& name) {
        // The index must equal the number of steps told so far, so a step that is skipped or told
        // twice fails here.
        EXPECT_EQ(index, static_cast<int>(done.size()));
        done.push_back(name);
    });
    auto& orders = camp.Get<OrderDomainController>();
    const auto deliver = [&](int count) {
        for (const Order& order : orders.Orders(OrderType::Area)) {
            // Completed orders are passed over before count is touched, so they use up none of it.
            // With deliver(1), the first open order finds 1 and leaves 0, and the next one finds 0
            // and is skipped. The later deliver(4) thus takes four further orders.
            if (orders.IsCompleted(order) || count-- <= 0) continue;
            camp.Give(order.itemType, order.quantity);
            ASSERT_TRUE(orders.Deliver(order));
        }
    };
    // The place in this list is the index of the step that the action has to finish, so an added
    // or moved step needs its action at the same place.
    const std::vector<std::function<void()>> steps = {
        [&] { Build(camp, 1); },
        [&] {
            const BigAmount coins = camp.Held(CurrencyType::Coins);
            Unlock(camp, {1, 1});
            // The materials that Unlock gives are spent again by the purchase, so the 50 coins
            // come from passing the step.
            EXPECT_EQ(camp.Held(CurrencyType::Coins), coins + 50);
        },
        [&] {
            camp.Give(ItemType::Copper, 200);
            camp.Get<InventoryDomainController>().SellAll(ItemType::Copper);
        },
        [&] { Build(camp, 2); },
        [&] {
            Mine& mine = *camp.Get<MineDomainController>().GetMine(2);
            camp.Give(CurrencyType::Coins, 1e6);
            // Buys levels until the tutorial itself moves on from step 4, this action's own index.
            // The check below then shows that level 2 was enough.
            while (tutorial.CurrentStepIndex() == 4)
                ASSERT_TRUE(camp.Get<MineDomainController>().Upgrade(mine, MineStat::LoadCapacity));
            EXPECT_EQ(mine.GetLevel(MineStat::LoadCapacity), 2);
        },
        [&] {
            Unlock(camp, {2, 1});
        },
        [&] {
            Unlock(camp, {1, 3});
        },
        [&] {
            Unlock(camp, {2, 3});
        },
        [&] { deliver(1); },
        [&] {
            // Event access opens with the last of these deliveries, not before; the same moment
            // makes the event upcoming.
            EXPECT_FALSE(camp.Get<FeatureLockController>().IsFeatureUnlocked(LockableFeature::EventAccess));
            deliver(4);
            EXPECT_TRUE(events.IsActive("CliffsEventUpcoming"));
            EXPECT_TRUE(camp.Get<FeatureLockController>().IsFeatureUnlocked(LockableFeature::EventAccess));
        },
        [&] { camp.Get<ActionLinkEvents>().onTaskActionLinkExecutionStart.Raise(); },
        [&] { camp.Get<CampaignDomainController>().CurrentCampaign().GoToNextAreaWithoutReset(); },
    };
    for (size_t step = 0; step < steps.size(); ++step) {
        // Checked before each action: the one before must have finished its own step and no other.
        // The loop stops at the first mismatch, since later actions build on the earlier ones.
        ASSERT_EQ(tutorial.CurrentStepIndex(), static_cast<int>(step))
            << "after " << (done.empty() ? "" : done.back());
        ASSERT_TRUE(tutorial.CurrentStep());
        steps[step]();
    }
    // The next chapter was the last step as well, so it was passed over.
    EXPECT_TRUE(tutorial.TutorialCompleted());
    EXPECT_FALSE(tutorial.CurrentStep());
    EXPECT_TRUE(events.IsActive("Cliffs"));
    EXPECT_TRUE(events.IsActive("RedRockBooster"));
    // The camp starts on Thursday, 24 December 2026, so this is the Thursday after, a week later.
    EXPECT_EQ(events.GetEndTime("EventBlocker"), DateTime::FromDate(2026, 12, 31, 17))
        << "past the rocks on Friday";
}

TEST(Tutorial, GoesOnWhereItWasLeftAndPaysWhatIsDone) {
    Camp camp;
    auto& tutorial = camp.Get<TutorialDomainController>();
    camp.BuildMines(1, 0);
    int told = 0;
    Subscriptions listening;
    listening.Listen(tutorial.onStepCompleted, [&](int, const std::string&) { ++told; });
    const BigAmount coins = camp.Held(CurrencyType::Coins);
    // A step whose goal is already met is passed at once. It pays its 25 coins, but listeners
    // aren't told of it.
    tutorial.SetCurrentStep(0);    // its mine stands
    EXPECT_EQ(tutorial.CurrentStepIndex(), 1);
    EXPECT_EQ(camp.Held(CurrencyType::Coins), coins + 25);
    EXPECT_EQ(told, 0);

    auto& state = camp.Get<GameState>();
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Cliffs), "");
    EXPECT_TRUE(tutorial.TutorialCompleted()) << "events have none";
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    // Progress belongs to the campaign: the other one counts as completed, and step 1 is found
    // again on the return.
    EXPECT_EQ(tutorial.CurrentStepIndex(), 1);
    tutorial.SetCurrentStep(99);
    EXPECT_TRUE(tutorial.TutorialCompleted());
}

// The list was put in another order once; whoever stood in its middle goes on with what they had come to, and
// keeps what was open.
TEST(Tutorial, FindsItsPlaceInAnotherList) {
    struct Case {
        const char *saved, *step;
    };
    // The first star takes the element from the iterator and the second follows the pointer held
    // there. The search has to find a section, as the end of the list can't be read.
    const SaveSection& section =
        **std::ranges::find(SaveSection::All(), SaveOrder::Tutorial, &SaveSection::order);
    // A known step name wins over the index; an unknown one leaves the index to decide. The index
    // alone is read by the former order: Mine2_Build comes from 5 without a name, but from 3
    // beside an unknown name.
    for (const Case& each :
         {Case{R"({"tutorial": {"taskIndex": 1}})", "Storage_Build"},
          {R"({"tutorial": {"taskIndex": 4}})", "Copper_Sell"},
          {R"({"tutorial": {"taskIndex": 5}})", "Mine2_Build"},
          {R"({"tutorial": {"taskIndex": 9}})", "Order1_Deliver"},
          {R"({"tutorial": {"taskIndex": 10}})", "Event_News"},
          {R"({"tutorial": {"taskIndex": 3}, "tutorialStep": "Workshop_Build"})", "Workshop_Build"},
          {R"({"tutorial": {"taskIndex": 3}, "tutorialStep": "Nobody_Knows"})", "Mine2_Build"}}) {
        Camp camp;
        const Json saved = ReadJson(each.saved).document;
        DataErrors errors;
        section.load(camp.GetServices(), DataRow(saved, "saved", errors));
        const auto& tutorial = camp.Get<TutorialDomainController>();
        ASSERT_TRUE(tutorial.CurrentStep()) << each.saved;
        EXPECT_EQ(tutorial.CurrentStep()->Definition().taskId, each.step) << each.saved;
        Json again;
        section.save(camp.GetServices(), again);
        // Saving writes the name of the step, so the next load no longer hangs on the order of the
        // list.
        EXPECT_EQ(again["tutorialStep"].ToText(), each.step);
    }
}

TEST(TutorialSteps, CountWhatTheyWatch) {
    Camp camp;
    camp.BuildMines(1, 3);
    auto& inventory = camp.Get<InventoryDomainController>();
    EXPECT_FALSE(Watched(camp, TutorialStepType::UPGRADE_MINE, "1", 3).isOpen);
    EXPECT_FALSE(Watched(camp, TutorialStepType::BUILD_MINE, "1", 1).isOpen);

    Watched speed(camp, TutorialStepType::UPGRADE_MINE_SPEED, "2", 3);
    // Mine 2 doesn't stand, as BuildMines made one mine, yet its progress starts at 1 and not at
    // 0.
    EXPECT_EQ(speed.step->Progress(), 1) << "not built yet";

    camp.Give(ItemType::Copper, 20);
    Watched sale(camp, TutorialStepType::SELL_ITEM, "Copper", 10);
    inventory.RemoveItem(ItemType::Copper, 4, ItemsSpendReason::CRAFT);
    camp.Give(ItemType::Copper, 50);
    // What leaves the stock counts, even for crafting, and what comes in takes nothing away. The 4
    // here and the 6 below make the 10 that the step asks for.
    EXPECT_EQ(sale.step->Progress(), 4);
    inventory.RemoveItem(ItemType::Copper, 6, ItemsSpendReason::SELL);
    EXPECT_EQ(sale.completions, 1);

    // At least 20 - 4 + 50 - 6 = 60 pieces are there, more than the 40 asked for. The step still
    // opens and completes with the next change of the stock. The item's name is also understood in
    // lower case.
    Watched stock(camp, TutorialStepType::HAVE_ITEM, "copper", 40);
    EXPECT_TRUE(stock.isOpen) << "there is enough, but nothing has happened yet";
    camp.Give(ItemType::Copper, 1);
    EXPECT_EQ(stock.completions, 1);

    Watched orders(camp, TutorialStepType::COMPLETE_ORDER, "Area", 0);
    // A value of 0 asks for all orders of that type.
    EXPECT_EQ(orders.step->Target(), camp.Get<OrderDomainController>().OrdersCount(OrderType::Area));

    Watched value(camp, TutorialStepType::HAVE_CAMP_VALUE, "", 1'000'000);
    camp.Give(CurrencyType::Coins, 2e6);
    camp.Run(2, 0.5);
    EXPECT_EQ(value.completions, 1);
}
