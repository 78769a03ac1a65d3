/*
 * Follows a camp from the offer to sell it, through the sale, to the runes that the prestige buys.
 * The tests set up wealth and orders through the domain controllers, open one popup or panel by
 * its controller, and read the view that it shows. Money is checked on both sides of a step, so a
 * purchase must take the right price and a refusal must take nothing. Several steps are checked
 * without running a frame between, which pins down that they happen in the call itself and not at
 * the end of an animation.
 */
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/runes/RoomDomainController.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"
#include "screens/progression/newCamp/PrestigeController.h"
#include "screens/progression/newCamp/Reset.h"
#include "screens/progression/runes/RoomController.h"
#include "screens/progression/runes/RoomShop.h"

#include <algorithm>

// From a camp that is worth something to the runes that it leaves.

namespace {
// Nothing is prepared here: each test starts from a new game and gives itself the coins, gems or
// prestige that it needs.
class NewCamp : public testing::Test {
protected:
    Screens game;
};
}    // namespace

TEST_F(NewCamp, OffersWhatTheCampIsWorth) {
    Campaign& campaign = game.Get<CampaignDomainController>().CurrentCampaign();
    auto& orders = game.Get<OrderDomainController>();
    const auto completeOrders = [&] {
        // The orders are made anew first, because the last case has just moved the camp to another
        // area and its own orders are the ones to be completed.
        orders.RecreateOrders(false);
        for (const Order& order : orders.Orders(OrderType::Area))
            orders.SetOrderCompleted(OrderType::Area, order.id);
    };
    // One row per state of the camp. The rows share one game, so what a row does to orders and
    // area is still there for the next, and their order matters.
    struct Case {
        const char* when;
        BigAmount coins;
        bool isChapterDone, isLastChapter;
        const char* panel;    // the only one of the three
    };
    // The first two rows stand on either side of 10,000,000, so they differ by the worth alone.
    // The last two have the same worth and finished orders, and only the missing next hall turns
    // the offer back into a sale.
    for (const Case& c : {Case{"nobody asks for it yet", 9999999, false, false, "m_progressPanel"},
                          Case{"somebody does", 10000001, false, false, "m_resetPanel"},
                          Case{"the next hall is paid for", 10000001, true, false, "m_nextAreaPanel"},
                          Case{"there is no next hall", 10000001, true, true, "m_resetPanel"}}) {
        SCOPED_TRACE(c.when);
        // An index far beyond the chapters stands for the end of the road. It must be set before
        // the orders are completed, as these belong to the area.
        if (c.isLastChapter) campaign.SetArea(1000);
        if (c.isChapterDone) completeOrders();
        // Tops the camp up to the wanted worth instead of adding the full sum. If it still stands
        // at 9,999,999, the second row gives just 2.
        game.Give(CurrencyType::Coins, c.coins - game.Get<InventoryDomainController>().GetGalaxyValue());
        const auto popup = game.Create<PrestigeController>();
        popup->Initialize();
        PrestigeView& view = game.Shown<PrestigeView>();
        // All three panels are looked at in each row, so a panel that stays on beside the right
        // one fails too.
        for (const std::string panel : {"m_progressPanel", "m_resetPanel", "m_nextAreaPanel"})
            EXPECT_EQ(game.Part(view, panel).IsActive(), panel == c.panel) << panel;
        // Closed and given a second to go, so that the next row finds its own popup and not this
        // one.
        popup->Shutdown();
        game.Run(1, 0.05);
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(NewCamp, IsFoundedBeforeAnybodySeesIt) {
    auto& wallet = game.Get<InventoryDomainController>();
    game.Give(CurrencyType::Premium, 150);
    game.Give(CurrencyType::Coins, 20000000);
    // Read after the gift, so it holds the 150 and whatever the game started with.
    const BigAmount gems = game.Held(CurrencyType::Premium);
    // Joined before the popup opens: the question about the tournament is expected because the
    // camp takes part.
    game.Get<TournamentDomainController>().Join();
    const auto popup = game.Create<PrestigeController>();
    popup->Initialize();
    game.Tap(game.Shown<PrestigeView>(), "m_doubleRewardButton");
    PrestigeConfirmView& question = game.Shown<PrestigeConfirmView>();
    // std::stoi stops at the first character that isn't a digit, so the label has to show the
    // plain number. A shortened one such as 1.2K would be read as 1 and fail against the wallet
    // below.
    const int reward = std::stoi(game.Text(question, "m_prestigePointsLabel"));
    EXPECT_GT(reward, 0);
    EXPECT_EQ(game.Text(question, "m_questionLabel"), "Only the new camp will count in the tournament");
    // Backing out of the question must leave the camp unsold, which the worth below proves.
    game.Tap(question, "m_backButton");
    EXPECT_FALSE(game.Find<PrestigeConfirmView>());
    EXPECT_GT(wallet.GetGalaxyValue(), 20000000) << "nothing was sold";

    const auto sale = game.Create<ResetController>();
    // The sale is run by its own controller, with the doubling asked for through the transition
    // data, as if the question had been answered with yes.
    const auto doubled = std::make_shared<ResetController::TransitionData>();
    doubled->premiumReset = true;
    sale->Initialize(doubled);
    ASSERT_TRUE(game.Find<ResetView>());
    // No frame has run since Initialize, so prestige, gems and coins have all changed hands before
    // the view can draw. The sum equals the promise on the label, which also means that no
    // prestige was held before.
    EXPECT_EQ(game.Held(CurrencyType::Prestige), reward);
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems - 100);
    EXPECT_LT(wallet.GetGalaxyValue(), 20000000);
    sale->Shutdown();
    EXPECT_EQ(game.errors, "");
}

TEST_F(NewCamp, ShowsABlankStoneForEachRuneBeforeThereIsAny) {
    const auto popup = game.Create<RoomPopupController>();
    popup->Initialize();
    game.Run(1, 0.05);
    // The template is found only to get at its parent. All switched-on children of that list are
    // counted, so one blank too many or a template left on breaks the match.
    const Object& blank = *game.Shown<RoomView>().GetChildObjectByName("m_listPlaceholderTemplate");
    EXPECT_EQ(std::ranges::count_if(blank.Parent()->Children(), &Object::IsSwitchedOn),
              game.Get<RoomDomainController>().LockedRoomsCount());
}

TEST_F(NewCamp, RunesAreCarvedAndRaisedUntilNoneIsLeft) {
    auto& rooms = game.Get<RoomDomainController>();
    const auto panel = game.Create<RoomPanelController>();
    panel->Initialize(nullptr, nullptr);
    RoomPanelView& view = game.Shown<RoomPanelView>();
    EXPECT_TRUE(game.Part(view, "m_noRoomsPlaceholder").IsActive());
    game.Tap(view, "m_buyButton");
    // Tapped with an empty purse: the shop opens all the same, but the purchase must not go
    // through.
    game.Tap(game.Shown<RoomShopView>(), "m_tileView2.m_button");
    EXPECT_TRUE(rooms.Rooms().empty()) << "there is nothing to pay with";

    game.Give(CurrencyType::Prestige, 100000);
    game.Tap(game.Shown<RoomShopView>(), "m_backButton");
    // Buys until nothing is locked. The ASSERT at the end of the round leaves the test when a
    // purchase fails, without which the loop would never end.
    while (rooms.LockedRoomsCount() > 0) {
        const int locked = rooms.LockedRoomsCount();
        view.onBuyButtonClicked.Raise();    // further down with every rune
        RoomShopView& shop = game.Shown<RoomShopView>();
        // The shop has a second tile only while two or more runes are left. With one left, locked
        // > 1 is false and the tile must be gone.
        EXPECT_EQ(game.Part(shop, "m_tileView2").IsActive(), locked > 1);
        game.Run(0.3, 0.05);    // to read what is for sale
        game.Tap(shop, "m_tileView1.m_button");
        ASSERT_EQ(rooms.LockedRoomsCount(), locked - 1);
    }
    EXPECT_FALSE(game.Part(view, "m_buyButtonContainer").IsActive());

    // The first tile in the panel is taken to belong to the first room in the list. The checks on
    // level and price rest on that order.
    const RoomType first = rooms.Rooms().front()->Type();
    // Price and purse are read before the tap, since the next level may cost another sum.
    const BigAmount price = rooms.GetRoomUpgradePrice(first), held = game.Held(CurrencyType::Prestige);
    BaseButton& raise =
        *view.GetObject().AllBelow<RoomTileView>().front()->GetObject().GetBelow<BaseButton>();
    game.Tap(raise);
    EXPECT_EQ(rooms.GetRoom(first)->Level(), 1);
    EXPECT_EQ(game.Held(CurrencyType::Prestige), held - price);

    // Pressed and not lifted, so time counts as holding. From level 1, more than four further
    // levels must come within 1.5 s.
    game.Press(raise);
    game.Run(1.5, 0.05);
    EXPECT_GT(rooms.GetRoom(first)->Level(), 5) << "it goes on while it is held";
    game.Run(4, 0.05);
    // Held on until there is nothing more to raise. A button that is hidden and one that is merely
    // switched off both pass.
    EXPECT_FALSE(raise.IsActive() && raise.interactable);
    game.Lift(raise);
    EXPECT_FALSE(game.Find<ToastView>()) << "whoever has spent it all isn't told so";
    panel->Shutdown();
    EXPECT_EQ(game.errors, "");
}
