/*
 * Drives the world map and the screens that lead from one chapter to the next as a player would,
 * by entering activities, waiting for views and tapping their named parts, and compares labels and
 * wallet with what was shown before. The fixture gives each test a game of its own. Chapter,
 * orders and purse are set up first and the activity is entered afterwards, so that its view opens
 * on the finished state. WaitFor ties the steps together: it moves the game on until the next view
 * can be used.
 */
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/FeatureLockController.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/home/HomeActivity.h"
#include "screens/progression/chapters/ChapterEndController.h"
#include "screens/progression/chapters/ChapterStart.h"
#include "screens/progression/chapters/DoubleExp.h"
#include "screens/progression/newCamp/PrestigeConfirmView.h"
#include "screens/progression/newCamp/PrestigeView.h"
#include "screens/progression/worldMap/WorldMapChapterInfoComponent.h"
#include "screens/progression/worldMap/WorldMapController.h"

// The world map and the way to the next chapter.

namespace {
class WorldMap : public testing::Test {
protected:
    WorldMap() {
        // The transition controller gets an empty callback and the game runs four steps of 0.05 s,
        // so tests begin on a game that is already under way.
        game.Get<ViewTransitionController>().Initialize([] {});
        game.Run(0.2, 0.05);
    }
    Campaign& Camp() { return game.Get<CampaignDomainController>().CurrentCampaign(); }
    OrderDomainController& Orders() { return game.Get<OrderDomainController>(); }
    void CompleteOrders(size_t count) {
        // Completes the orders with ids from 0 up to count - 1. A count of 2 marks ids 0 and 1,
        // and the number of area orders marks the whole chapter.
        for (size_t id = 0; id < count; ++id)
            Orders().SetOrderCompleted(OrderType::Area, static_cast<int>(id));
    }
    template <class Screen>
    void Enter() {
        game.Get<ActivityController>().EnterActivity<Screen>();
    }
    // Steps the game in twentieths of a second until the view exists, is active and no lock is
    // held, about 20 turns for the default second. A view that is there but still locked doesn't
    // count yet. Running out of time throws, which fails the test at once and spares callers a
    // null check. The limit is in game time, not real time.
    template <class V>
    V& WaitFor(double seconds = 1) {
        for (double waited = 0; waited < seconds; waited += 0.05) {
            game.Run(0.05, 0.05);
            View* view = game.Get<ViewController>().GetView(V::StaticClass());
            if (view && view->GetObject().IsActive() && game.Locks() == 0) return *CastTo<V>(view);
        }
        throw std::runtime_error(std::string(V::StaticClass().Name()) + " doesn't come");
    }

    Screens game;
};
}    // namespace

TEST_F(WorldMap, ShowsTheWayAndWhatTheCampWouldBring) {
    struct Case {
        int chapter, value;    // millions
        bool areOrdersDone;
        bool canSell, canMoveOn, hasNext;
    };
    // The cases lie below, on and above the 10 million that the slider label names: 5 can't sell,
    // exactly 10 can. Chapter 19 has nothing after it, so the panel of the next area stays away
    // although its orders are done.
    for (const Case& c : {Case{1, 5, false, false, false, true}, Case{2, 10, true, true, true, true},
                          Case{19, 20, true, true, false, false}}) {
        SCOPED_TRACE(c.chapter);
        Camp().SetArea(c.chapter);
        Orders().RecreateOrders(false);
        if (c.areOrdersDone) CompleteOrders(Orders().Orders(OrderType::Area).size());
        // Gives the difference to what the camp is worth at this moment, so the total comes to
        // c.value millions whatever the turn before left behind.
        game.Give(CurrencyType::Coins,
                  BigAmount(c.value * 1000000.0) - game.Get<InventoryDomainController>().GetGalaxyValue());
        Enter<WorldMapActivity>();
        WorldMapView& view = WaitFor<WorldMapView>();
        EXPECT_EQ(game.Part(view, "m_resetButton").Get<BaseButton>()->interactable, c.canSell);
        EXPECT_EQ(game.Part(view, "m_resetSlider").IsActive(), !c.canSell);
        EXPECT_EQ(game.Part(view, "m_nextAreaPanel").IsActive(), c.hasNext);
        EXPECT_EQ(game.Part(view, "m_nextAreaUnlockButton").Get<BaseButton>()->interactable, c.canMoveOn);
        int reached = 0;
        // IsActive adds 0 or 1, so chapter 1 must show 2 active markers and chapter 19 must show
        // 20.
        for (const WorldMapChapterInfoComponent* marker :
             view.GetObject().AllBelow<WorldMapChapterInfoComponent>())
            reached += marker->GetObject().IsActive();
        EXPECT_EQ(reached, c.chapter + 1) << "all chapters up to this one, and the sign of the camp";
        EXPECT_EQ(game.Text(view, "m_resetSliderLabel"), std::to_string(c.value) + "m/10m");
        Enter<HomeActivity>();
        game.Run(3, 0.05);
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(WorldMap, IsGoneBeforeTheNextLandComes) {
    Enter<WorldMapActivity>();
    WaitFor<WorldMapView>();
    Enter<HomeActivity>();
    // No frame runs between entering the home activity and this check, so the map has to be taken
    // down within EnterActivity itself.
    EXPECT_FALSE(game.Get<ViewController>().GetView(WorldMapView::StaticClass()));
    EXPECT_EQ(game.errors, "");
}

TEST_F(WorldMap, TellsWhatBuildingsAreWorthBesideAFullPurse) {
    auto& inventory = game.Get<InventoryDomainController>();
    inventory.SetTotalCashEarned(
        {{CurrencySpendReason::Mine, 3000}, {CurrencySpendReason::Production, 2000}});
    // A double of this size can't hold a difference of a few thousand, so earnings worked out from
    // the purse would come out wrong here.
    game.Give(CurrencyType::Coins, 1e30);
    Enter<WorldMapActivity>();
    const std::string values = game.Text(WaitFor<WorldMapView>(), "m_values1TableLabel");
    // The text after the last line break is cut off and not checked. What remains has Production,
    // 2000, before Mine, 3000.
    EXPECT_EQ(values.substr(0, values.rfind('\n')), "2k\n3k");
}

// Whoever sells amid a chapter keeps the orders that are delivered, and is asked only once how.
TEST_F(WorldMap, SellsTheCampOnceAndForWhatWasAgreed) {
    const int chapter = Camp().CurrentAreaIndex();
    CompleteOrders(2);
    game.Give(CurrencyType::Coins, 20000000);
    game.Give(CurrencyType::Premium, 250);
    game.Get<FeatureLockController>()._openFeature(LockableFeature::Reset);
    // Taken after the gift of 250, so that the check further down sees just the price of doubling,
    // 100 gems.
    const BigAmount gems = game.Held(CurrencyType::Premium);
    Enter<WorldMapActivity>();
    game.Tap(WaitFor<WorldMapView>(), "m_resetButton");
    game.Tap(WaitFor<PrestigeView>(), "m_doubleRewardButton");
    PrestigeConfirmView& question = WaitFor<PrestigeConfirmView>();
    // The number in the question is the promise. The wallet is compared with it rather than with a
    // formula, so the test holds for whatever reward the game works out.
    const int agreed = std::stoi(game.Text(question, "m_prestigePointsLabel"));
    game.Tap(question, "m_confirmButton");
    game.Tap(WaitFor<ChapterEndView>(3), "m_continueButton");
    EXPECT_EQ(game.Held(CurrencyType::Prestige), 0) << "there is still a way back";

    ChapterStartView& start = WaitFor<ChapterStartView>(15);
    EXPECT_EQ(game.Held(CurrencyType::Prestige), agreed);
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems - 100);
    EXPECT_LT(game.Get<InventoryDomainController>().GetGalaxyValue(), 20000000);
    EXPECT_EQ(game.Text(start, "m_chapterLabel"), "Chapter " + std::to_string(chapter));
    EXPECT_EQ(Orders().CompletedOrdersCount(OrderType::Area, 0), 2);
    // Five more seconds without a tap lead home. The prestige must still be the agreed amount, so
    // the way there doesn't pay it a second time.
    game.Run(5, 0.05);
    EXPECT_TRUE(CastTo<HomeActivity>(game.Get<ActivityController>().CurrentActivity()));
    EXPECT_EQ(game.Held(CurrencyType::Prestige), agreed);
    EXPECT_EQ(game.errors, "");
}

TEST_F(WorldMap, LeadsToTheNextChapterWithTheRewardDoubledIfItIsPaidFor) {
    const int chapter = Camp().CurrentAreaIndex();
    game.Get<FeatureLockController>()._openFeature(LockableFeature::Reset);
    CompleteOrders(Orders().Orders(OrderType::Area).size());
    // Brings the purse to exactly 99, one short of the price. The first tap must leave the offer
    // open, one more gem lets the second go through, and 0 remains.
    game.Give(CurrencyType::Premium, BigAmount(99) - game.Held(CurrencyType::Premium));
    Enter<ChapterEndActivity>();
    game.Tap(WaitFor<ChapterEndView>(), "m_continueButton");
    DoubleExpView& offer = WaitFor<DoubleExpView>();
    game.Run(1, 0.05);    // the numbers count up
    const int doubled = std::stoi(game.Text(offer, "m_doubleRewardLabel"));
    EXPECT_EQ(doubled, 2 * std::stoi(game.Text(offer, "m_rewardLabel")));
    game.Tap(offer, "m_doubleButton");
    EXPECT_TRUE(offer.GetObject().IsActive()) << "a gem is missing";
    game.Give(CurrencyType::Premium, 1);
    game.Tap(offer, "m_doubleButton");

    ChapterStartView& start = WaitFor<ChapterStartView>(15);
    EXPECT_EQ(game.Held(CurrencyType::Prestige), doubled);
    EXPECT_EQ(game.Held(CurrencyType::Premium), 0);
    EXPECT_EQ(Camp().CurrentAreaIndex(), chapter + 1);
    EXPECT_EQ(game.Text(start, "m_chapterLabel"), "Chapter " + std::to_string(chapter + 1));
    EXPECT_EQ(game.errors, "");
}
