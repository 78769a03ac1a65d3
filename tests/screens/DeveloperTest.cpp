/*
 * Tries the developer commands, the scripts and the panel that send them, and the watch over the
 * wallet. A command is a line of text handed to DeveloperCommands::Take, which answers with an
 * empty string or with the problem. The command tests need only a Camp, while scripts, watch and
 * panel run in Screens with views and touches. The panel is reached by a gesture of five fingers,
 * and its buttons carry commands in the same notation.
 */
#include "core/GameConstants.h"
#include "core/GameVariant.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/script/Script.h"
#include "engine/script/ScriptEyes.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "presentation/Screens.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "screens/developer/DebugPanelController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/developer/DeveloperLog.h"
#include "screens/exception/Exception.h"

#include <gmock/gmock.h>

TEST(Developer, CommandsDoWhatTheySay) {
    using Check = bool (*)(Camp&);
    // The lambdas capture nothing, so they fit into plain function pointers and get the camp as an
    // argument. The comparison with 5e9f can be exact, since 5e9 is 9765625 * 512 and fits into a
    // float without rounding.
    const struct {
        const char* command;
        Check isDone;
    } kCases[] = {
        {"give Premium 100", [](Camp& game) { return game.Held(CurrencyType::Premium) >= 100; }},
        {"give Coins 1e104",
         [](Camp& game) { return game.Held(CurrencyType::Coins) >= BigAmount::FromParts(1, 104); }},
        {"give Iron 5", [](Camp& game) { return game.Held(ItemType::Iron) == 5; }},
        {"give everything 5e9", [](Camp& game) { return game.Held(ItemType::FusionReactor) == 5e9f; }},
        {"take Coins", [](Camp& game) { return game.Held(CurrencyType::Coins).IsZero(); }},
        {"chests 5", [](Camp& game) { return !game.Get<Manager20DomainController>().Managers().empty(); }},
        {"take chiefs", [](Camp& game) { return game.Get<Manager20DomainController>().Managers().empty(); }},
        {"orders",
         [](Camp& game) { return game.Get<OrderDomainController>().AllOrdersCompleted(OrderType::Area); }},
        {"mines 3 7",
         [](Camp& game) {
             // The mine is looked up before its level is read, so a mine that wasn't built fails
             // the case instead of crashing the test.
             const Mine* mine = game.Get<MineDomainController>().GetMine(3);
             return mine && mine->GetLevel(MineStat::MiningRate) == 7;
         }},
        {"build Tower",
         [](Camp& game) { return game.Get<BuildingsDomainController>().IsUnlocked(MapObjectType::Tower); }},
        {"lock Tower",
         [](Camp& game) { return !game.Get<BuildingsDomainController>().IsUnlocked(MapObjectType::Tower); }},
        {"chapter 3",
         [](Camp& game) {
             // Chapters are counted from 1 in the command and from 0 in the campaign, so chapter 3
             // is index 2.
             return game.Get<CampaignDomainController>().CurrentCampaign().CurrentAreaIndex() == 2;
         }},
        {"chapter 1",
         [](Camp& game) {
             return game.Get<CampaignDomainController>().CurrentCampaign().CurrentAreaIndex() == 0;
         }},
        {"step 8", [](Camp& game) { return game.Get<TutorialDomainController>().CurrentStepIndex() >= 8; }},
        {"feature Reset",
         [](Camp& game) {
             return game.Get<FeatureLockController>().IsFeatureUnlocked(LockableFeature::Reset);
         }},
        {"group TRIBE_MENU none", [](Camp& game) { return !game.Get<GameVariant>().hasTribeMenu; }},
        {"group NO_CHAPTERS variant_a", [](Camp& game) { return !game.Get<GameVariant>().hasChapters; }},
        {"clock +2d",
         [](Camp& game) { return game.Get<TimeProvider>().TimeOffset() == TimeSpan::FromDays(2); }},
        {"clock -60h",
         [](Camp& game) { return game.Get<TimeProvider>().TimeOffset() == TimeSpan::FromHours(-12); }},
        {"clock +6d",
         [](Camp& game) { return game.Get<TimedEventsController>().IsActive("TournamentUpcoming"); }},
        {"event Tournament",
         [](Camp& game) { return game.Get<TimedEventsController>().IsActive("Tournament"); }},
        {"event Rocks", [](Camp& game) { return game.Get<TimedEventsController>().IsActive("Rocks"); }},
    };
    // One camp goes through all cases, so their order counts. Taking the chiefs needs those from
    // the chests, and locking the tower needs it built. The clock adds up: two days less 60 hours
    // are 48 - 60 = -12 hours, and six days more make 132 hours, when the tournament is announced.
    Camp game;
    for (const auto& [command, isDone] : kCases) {
        EXPECT_EQ(game.Get<DeveloperCommands>().Take(command), "") << command;
        game.Run(5);    // events start at the calendar's next look
        EXPECT_TRUE(isDone(game)) << command;
    }

    // Rocks is running since the last case. No time is run between the two readings, so their
    // difference is exactly the eight hours skipped.
    const TimeSpan left = *game.Get<TimedEventsController>().GetTimeLeft("Rocks");
    game.Get<DeveloperCommands>().Take("skip 8");
    EXPECT_EQ(left - *game.Get<TimedEventsController>().GetTimeLeft("Rocks"), TimeSpan::FromHours(8));
}

TEST(Developer, CommandsSayWhatIsWrongAndChangeNothing) {
    Camp game;
    const BigAmount gems = game.Held(CurrencyType::Premium);
    // Only the start of an answer is compared, because some go on with a list that depends on the
    // game's data. A command with one word too many must be refused as a whole: "give Premium 5 6"
    // may not give the 5.
    for (const auto& [command, problem] : {std::pair{"dance", "no such command"},
                                           {"give Premium", "amount is missing"},
                                           {"give Premium many", "many is no amount"},
                                           {"give Premium 5 6", "6 is too much"},
                                           {"clock 5", "5 is no time"},
                                           {"chapter 99", "there are chapters 1 to"},
                                           {"event Main", "that is no event"},
                                           {"lose-focus", "the settings name no"},
                                           {"open Offer Gems1", "there is no offer Gems1"},
                                           {"group TRIBE_MENU other", "other is no ABTestGroupId: NONE"},
                                           {"open Nothing", "there is no such thing; there are Ad, "}})
        EXPECT_THAT(game.Get<DeveloperCommands>().Take(command), testing::StartsWith(problem)) << command;
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems);
}

TEST(Developer, BonusesAreDescribedInALine) {
    using Make = StatModifierHelper;
    // A bonus that isn't bound to a type or a stat says null there. The multiplier is named even
    // when it is 1, while offset and scale appear just in the lines of bonuses that have them.
    for (const auto& [bonus, line] :
         {std::pair{Make::ValorRate(1.5f), "Type: null | Stat: ValorGenerationRate | Mult: 1.5"},
          {Make::MineBoostStrength(2), "Type: BoostOrc | Stat: BoosterStrength | Mult: 2"},
          {Make::AllMinesAllStats(2), "Type: Mine | Stat: null | Mult: 2"},
          {Make::ProducerDoubleChance(0.25f, ItemProducerType::Refinery),
           "Type: ItemRecipe (Refinery) | Stat: ProductionDoubleChance | Mult: 1 | Offset: 0.25"},
          {Make::AllMinesUpgradePriceDecreasePerColonyLevel(0.5f),
           "Type: Mine | Stat: MineUpgradePrice | Mult: 0.5 | Scale: ColonyLevel"}})
        EXPECT_EQ(DeveloperLog::Describe(*bonus), line);
}

TEST(Developer, ScriptsSayCommands) {
    Screens game;
    const BigAmount gems = game.Held(CurrencyType::Premium);
    const ScriptEyes eyes(game.GetServices());
    // The commands are handed to the script as its last argument. Its lines give gems, open a
    // dialog and wait for the dialog's view; that the engine is over after three seconds shows
    // that the script came to its end.
    Script script(game.GetServices(), eyes, "play.txt",
                  "give Premium 100\nopen MessageDialog #UI_OK #UI_OK\nwait-for MessageDialogView",
                  &game.Get<DeveloperCommands>());
    script.Start();
    game.Run(3, 0.05);
    EXPECT_TRUE(game.engine.IsOver());
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 100);
    EXPECT_EQ(game.errors, "");
}

// The watch reports through the game's errors. A payment or a sale with no finger on the screen is
// reported, an item used for crafting isn't, and with a finger down both payment and sale pass in
// silence.
TEST(Developer, WatchTellsWhatNoFingerHasSpent) {
    Screens game;
    auto& wallet = game.Get<InventoryDomainController>();
    game.Give(CurrencyType::Coins, 100);
    game.Give(ItemType::Iron, 9);
    const BigAmount before = game.Held(CurrencyType::Coins);
    // Runs a deed and hands back what it wrote into the errors, emptying them at the same time.
    // Each check thus hears its own deed alone, and expected reports don't pile up.
    const auto heard = [&](auto deed) {
        deed();
        return std::exchange(game.errors, "");
    };
    const auto pay = [&] { wallet.RemoveCurrency(CurrencyType::Coins, 5, CurrencySpendReason::Mine); };
    const auto sell = [&] { wallet.Sell(ItemType::Iron, 0.5f); };
    const auto forge = [&] { wallet.RemoveItem(ItemType::Iron, 1, ItemsSpendReason::CRAFT); };

    game.Get<DeveloperCommands>().Take("watch-purse");
    game.Run(1, 0.05);
    EXPECT_THAT(heard(pay), testing::HasSubstr("5 Coins went away"));
    EXPECT_TRUE(game.Held(CurrencyType::Coins).IsZero());
    // The reported payment has left no coins at all; within three seconds the wallet must be back
    // at the amount from before the watch.
    game.Run(3, 0.05);
    EXPECT_EQ(game.Held(CurrencyType::Coins), before) << "there is always something to spend";
    EXPECT_THAT(heard(sell), testing::HasSubstr("Iron went away"));
    EXPECT_EQ(heard(forge), "") << "the camp works by itself";
    // The finger stays down to the end of the test, and a frame passes so that the press is
    // noticed before the deeds.
    game.Get<Touches>().Press(0, {5, 5});
    game.Frame(0.02);
    EXPECT_EQ(heard(pay) + heard(sell), "");
}

namespace {
// A game with helpers for the panel. Its Tap takes a command and hides the Tap of Screens, which
// is therefore called by its full name.
class DeveloperPanel : public Screens {
public:
    // A view that exists but is inactive counts as not shown, so closing the panel doesn't have to
    // destroy it.
    DebugPanelView* Shown() {
        View* view = Get<ViewController>().GetView(DebugPanelView::StaticClass());
        return view && view->GetObject().IsActive() ? CastTo<DebugPanelView>(view) : nullptr;
    }
    void TapWith(int fingers) {
        // All fingers go down before the frame and come up after it, so that the frame sees them
        // together. Pressing and lifting one after the other would never look like five.
        for (int finger = 0; finger < fingers; ++finger) Get<Touches>().Press(finger, {5, 5});
        Frame(0.02);
        for (int finger = 0; finger < fingers; ++finger) Get<Touches>().Release(finger, {5, 5});
        Run(1, 0.05);
    }
    void Tap(std::string_view command) {
        // Finds the button by the exact text of its command and taps the first match. The panel
        // has to be open, and a command without a button fails the test.
        for (DeveloperButton* button : Shown()->GetObject().AllBelow<DeveloperButton>())
            if (button->command == command) return Screens::Tap(*button), Run(0.5, 0.05);
        FAIL() << command;
    }
};
}    // namespace

TEST(Developer, PanelOpensForFiveFingersWhereItIsAllowed) {
    DeveloperPanel game;
    game.TapWith(5);
    EXPECT_FALSE(game.Shown()) << "players never meet it";

    game.Get<DebugPanelController>().Initialize();    // as start-up does with the setting
    // Four fingers must not do, even where the panel is allowed.
    game.TapWith(4);
    EXPECT_FALSE(game.Shown());
    game.TapWith(5);
    ASSERT_TRUE(game.Shown());

    const BigAmount gems = game.Held(CurrencyType::Premium);
    game.Tap("give Premium 1000");
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 1000);
    game.Tap("clock -1d");
    // The clock starts without an offset here, so a day back is the whole offset.
    EXPECT_EQ(game.Get<TimeProvider>().TimeOffset(), TimeSpan::FromDays(-1));
    game.Screens::Tap(*game.Shown()->GetChildObjectByName("m_backButton")->Get<Rectangle>());
    game.Run(1, 0.05);
    EXPECT_FALSE(game.Shown());
    game.TapWith(5);
    ASSERT_TRUE(game.Shown()) << "again and again";
    game.Tap("open Exception");
    EXPECT_FALSE(game.Shown()) << "it would lie above what it opens";
    EXPECT_TRUE(game.Get<ViewController>().GetView(ExceptionView::StaticClass()));
    EXPECT_EQ(game.errors, "");
}
