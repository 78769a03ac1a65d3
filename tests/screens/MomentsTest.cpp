/*
 * Plays the short shows that follow a change in the economy and checks that the change doesn't
 * wait for them. A test alters the economy through its domain controllers or a map controller,
 * lets time pass in small steps with Run, and then compares what stands on the screen with what
 * the economy says. Two things are asked for: the new state holds while the show still runs, and a
 * show that is cut short leaves nothing half moved. The fixture owns one Screens game, which the
 * tests reach for controllers, views and input.
 */
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/scene/FieldPath.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UnseenRewards.h"
#include "scene/map/MapLayout.h"
#include "scene/map/MinePriceComponent.h"
#include "screens/economy/orders/OrdersSide.h"
#include "screens/home/HomeController.h"
#include "screens/home/HomeMapController.h"
#include "screens/home/HomeView.h"
#include "screens/progression/chapters/ChapterInfo.h"
#include "screens/progression/newCamp/Reset.h"
#include "screens/progression/trees/PermanentTree.h"

#include <fmt/core.h>

// Gestures of a second or three. All has happened before they begin, and whoever leaves finds it so.

namespace {
// GoogleTest builds a new fixture for each test, so the mines laid here and all that a test
// unlocks are gone before the next one begins.
class Moments : public testing::Test {
protected:
    Moments() { game.BuildMines(3, 0); }

    template <class Activity>
    void Enter(double seconds, EntranceData data = nullptr) {
        // Entering alone isn't enough: the activity gets the given seconds in steps of 0.05 to
        // finish its entrance before the caller looks at it. The data is moved on, so the caller's
        // pointer is spent.
        game.Get<ActivityController>().EnterActivity<Activity>(std::move(data));
        game.Run(seconds, 0.05);
    }
    HomeContext& Home() {
        // Asked for anew on each call, because the tests leave the home screen and come back. It
        // needs a HomeController to be there, so HomeActivity must have been entered first.
        return game.Get<ControllerController>().GetController<HomeController>()->Context();
    }

    // How large things stand on the map, and how high: what the moments move.
    std::vector<std::string> Land() {
        // One line of text per object, so that two states compare with a plain == and a failure
        // prints the name of what moved. Three decimals swallow the tiny differences that a
        // finished movement may leave behind.
        std::vector<std::string> land;
        const auto note = [&](const Object& object) {
            const Vec3 place = object.LocalPosition(), size = object.LocalScale();
            land.push_back(fmt::format("{} {:.3f} {:.3f}", object.Name(), place.y, size.x));
        };
        const Object& map = Home().Map->GetObject();
        for (auto* thing : map.AllBelow<MapObjectComponent>(true)) {
            note(thing->GetObject());
            for (const char* model : {"beforeConstruction", "afterConstruction"})
                if (const Object* part = FindByFields(*thing, model)) note(*part);
        }
        for (const auto* price : map.AllBelow<MinePriceComponent>(true)) note(price->GetObject());
        // The sets are asked for by index until one isn't found, so the loop needs no count, but a
        // gap in the array would end it early.
        for (int set = 0; Object* shape = FindByFields(*Home().Map, fmt::format("m_fowSets[{}]", set)); ++set)
            note(*shape);
        return land;
    }

    Screens game;
};
}    // namespace

TEST_F(Moments, LeaveTheLandAsItIsWhenOneGoesInTheMiddle) {
    Enter<HomeActivity>(4);
    // One set is opened and played out to its end before the measure is taken, so the reference is
    // land at rest.
    game.Get<MineDomainController>().UnlockMineSet(1);
    game.Run(4, 0.05);
    const std::vector<std::string> land = Land();
    // Each round needs land that is still closed. The three lengths of the first moment use up the
    // sets 2, 3 and 4, and the lambda counts on through the reference.
    int set = 2;
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"new land", [&] { game.Get<MineDomainController>().UnlockMineSet(set++); }},
        {"a building", [&] { Home().MapController->Construct({MapObjectType::Refinery}, false, nullptr); }},
    };
    for (const auto& [name, begin] : moments)
        for (const double seconds : {0.3, 1.6, 2.5}) {
            SCOPED_TRACE(fmt::format("{} after {} s", name, seconds));
            begin();
            game.Run(seconds, 0.05);
            Enter<PermanentTreeActivity>(1);
            Enter<HomeActivity>(4);
            EXPECT_EQ(Land(), land);
        }
    EXPECT_EQ(game.errors, "");
}

TEST_F(Moments, OpenTheNextHallBeforeTheyTellOfIt) {
    auto& orders = game.Get<OrderDomainController>();
    const Campaign& campaign = game.Get<CampaignDomainController>().CurrentCampaign();
    const auto panel = game.Create<OrdersSideController>();
    panel->Initialize(nullptr, nullptr);
    // Walks a copy of the list, since completing an order may change the one it was taken from.
    for (const Order& order : std::vector(orders.Orders(OrderType::Area)))
        orders.SetOrderCompleted(OrderType::Area, order.id);
    const int chapter = campaign.CurrentAreaIndex();
    // The panel was first opened while the orders were still open. This second opening is the one
    // that finds them all completed.
    panel->Initialize(nullptr, nullptr);
    auto& list = game.Shown<OrdersSideView>();
    list.LetOrdersArrive();
    // Starting from 0 makes the check below cut both ways: at least one row must reach its full
    // width within 30 steps of 0.03 s, and none may grow beyond 1 on its way.
    float widest = 0;
    for (int frame = 0; frame < 30; ++frame) {
        game.Run(0.03, 0.03);
        for (const auto* row : list.GetObject().AllBelow<OrderTileView>())
            widest = std::max(widest, row->GetObject().LocalScale().x);
    }
    EXPECT_EQ(widest, 1) << "a row is as wide as the screen";
    game.Tap(list, "m_unlockGreatHallButton");
    // No time has passed since the tap, so the chapter must have changed before the news of it is
    // shown.
    EXPECT_EQ(campaign.CurrentAreaIndex(), chapter + 1);
    ChapterInfoView& news = game.Shown<ChapterInfoView>();
    EXPECT_TRUE(game.Part(news, "m_bonusOverLabel").IsActive()) << "only beginners had it";
    panel->Shutdown();    // the panel goes first
    game.Tap(news, "m_backButton");
    EXPECT_FALSE(game.Find<ChapterInfoView>());
    EXPECT_EQ(game.errors, "");
}

// The wallet has it at once; the counter, when it has flown there.
TEST_F(Moments, BringTheExpOfASoldCampHome) {
    game.Get<RewardFlight>().Initialize();
    game.Get<PlayerHUDController>().Initialize();
    game.Get<ViewTransitionController>().Initialize([] {});
    game.Run(0.5, 0.05);
    game.Give(CurrencyType::Coins, 20000000);
    // Read before the sale, because the test goes by the difference and not by what the wallet
    // happens to hold.
    const BigAmount before = game.Held(CurrencyType::Prestige);
    Enter<ResetActivity>(1);
    const BigAmount earned = game.Held(CurrencyType::Prestige) - before;
    EXPECT_GT(earned, 0);
    const auto unseen = [&] { return game.Get<UnseenRewards>().Unseen(CurrencyType::Prestige); };
    // The whole gain is in the wallet and still counted as unseen. Both must agree, or the counter
    // would start its flight from a wrong number.
    EXPECT_EQ(unseen(), earned);
    // The way home has no fixed length here: it is waited for second by second, 15 at most, so a
    // sale that never leads home fails below and doesn't hang.
    for (int second = 0; second < 15 && !game.Find<HomeView>(); ++second) game.Run(1, 0.05);
    game.Run(6, 0.05);
    EXPECT_EQ(unseen(), 0);
    // The flight only shows what was paid. Had its arrival paid again, the wallet would hold more
    // than before + earned.
    EXPECT_EQ(game.Held(CurrencyType::Prestige), before + earned);
    EXPECT_EQ(game.errors, "");
}
