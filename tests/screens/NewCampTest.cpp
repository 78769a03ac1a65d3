#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/runes/RoomDomainController.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"
#include "screens/progression/newCamp/PrestigeController.h"
#include "screens/progression/newCamp/ResetController.h"
#include "screens/progression/runes/RoomController.h"
#include "screens/progression/runes/RoomShopView.h"

// From a camp that is worth something to the runes that it leaves.

namespace {
class NewCamp : public testing::Test {
protected:
    template <class T>
    std::shared_ptr<T> Create() {
        return game.Get<EntityControllerFactory>().Create<T>();
    }
    template <class V>
    V* Shown() {    // none if it is away
        game.Run(0.5, 0.05);
        View* view = game.Get<ViewController>().GetView(V::StaticClass());
        return view && view->GetObject().IsActive() ? CastTo<V>(view) : nullptr;
    }
    Object& Part(View& view, const char* name) {
        Object* part = view.GetChildObjectByName(name);
        EXPECT_TRUE(part) << name;
        return *part;
    }
    std::string Text(View& view, const char* name) {
        return Part(view, name).GetBelow<UILocalizedText>(true)->Text();
    }
    void Tap(View& view, const char* name) {
        game.Tap(*Part(view, name).Get<Rectangle>());
        game.Run(0.5, 0.05);
    }

    Screens game;
};
}    // namespace

TEST_F(NewCamp, OffersWhatTheCampIsWorth) {
    Campaign& campaign = game.Get<CampaignDomainController>().CurrentCampaign();
    auto& orders = game.Get<OrderDomainController>();
    const auto completeOrders = [&] {
        orders.RecreateOrders(false);
        for (const Order& order : orders.Orders(OrderType::Area))
            orders.SetOrderCompleted(OrderType::Area, order.id);
    };
    struct Case {
        const char* when;
        BigAmount coins;
        bool isChapterDone, isLastChapter;
        const char* panel;    // the only one of the three
    };
    for (const Case& c : {Case{"nobody asks for it yet", 9999999, false, false, "m_progressPanel"},
                          Case{"somebody does", 10000001, false, false, "m_resetPanel"},
                          Case{"the next hall is paid for", 10000001, true, false, "m_nextAreaPanel"},
                          Case{"there is no next hall", 10000001, true, true, "m_resetPanel"}}) {
        SCOPED_TRACE(c.when);
        if (c.isLastChapter) campaign.SetArea(1000);
        if (c.isChapterDone) completeOrders();
        game.Give(CurrencyType::Coins, c.coins - game.Get<InventoryDomainController>().GetGalaxyValue());
        const auto popup = Create<PrestigeController>();
        popup->Initialize();
        PrestigeView* view = Shown<PrestigeView>();
        ASSERT_TRUE(view);
        for (const std::string panel : {"m_progressPanel", "m_resetPanel", "m_nextAreaPanel"})
            EXPECT_EQ(Part(*view, panel.c_str()).IsActive(), panel == c.panel) << panel;
        popup->Shutdown();
        game.Run(1, 0.05);
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(NewCamp, IsFoundedBeforeAnybodySeesIt) {
    auto& wallet = game.Get<InventoryDomainController>();
    game.Give(CurrencyType::Premium, 150);
    game.Give(CurrencyType::Coins, 20000000);
    const BigAmount gems = game.Held(CurrencyType::Premium);
    const auto popup = Create<PrestigeController>();
    popup->Initialize();
    Tap(*Shown<PrestigeView>(), "m_doubleRewardButton");
    PrestigeConfirmView* question = Shown<PrestigeConfirmView>();
    ASSERT_TRUE(question);
    const int reward = std::stoi(Text(*question, "m_prestigePointsLabel"));
    EXPECT_GT(reward, 0);
    Tap(*question, "m_backButton");
    EXPECT_FALSE(Shown<PrestigeConfirmView>());
    EXPECT_GT(wallet.GetGalaxyValue(), 20000000) << "nothing was sold";

    const auto sale = Create<ResetController>();
    ResetActivity::TransitionData doubled;
    doubled.premiumReset = true;
    sale->Initialize(doubled);
    ASSERT_TRUE(Shown<ResetView>());
    EXPECT_EQ(game.Held(CurrencyType::Prestige), reward);
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems - 100);
    EXPECT_LT(wallet.GetGalaxyValue(), 20000000);
    sale->Shutdown();
    EXPECT_EQ(game.errors, "");
}

TEST_F(NewCamp, RunesAreCarvedAndRaisedUntilNoneIsLeft) {
    auto& rooms = game.Get<RoomDomainController>();
    const auto panel = Create<RoomPanelController>();
    panel->Initialize(nullptr, nullptr);
    RoomPanelView& view = *Shown<RoomPanelView>();
    EXPECT_TRUE(Part(view, "m_noRoomsPlaceholder").IsActive());
    Tap(view, "m_buyButton");
    Tap(*Shown<RoomShopView>(), "m_tileView2.m_button");
    EXPECT_TRUE(rooms.Rooms().empty()) << "there is nothing to pay with";

    game.Give(CurrencyType::Prestige, 100000);
    Tap(*Shown<RoomShopView>(), "m_backButton");
    while (rooms.LockedRoomsCount() > 0) {
        const int locked = rooms.LockedRoomsCount();
        view.onBuyButtonClicked.Raise();    // further down with every rune
        RoomShopView* shop = Shown<RoomShopView>();
        ASSERT_TRUE(shop);
        EXPECT_EQ(Part(*shop, "m_tileView2").IsActive(), locked > 1);
        Tap(*shop, "m_tileView1.m_button");
        ASSERT_EQ(rooms.LockedRoomsCount(), locked - 1);
    }
    EXPECT_FALSE(Part(view, "m_buyButtonContainer").IsActive());

    const RoomType first = rooms.Rooms().front()->Type();
    const BigAmount price = rooms.GetRoomUpgradePrice(first), held = game.Held(CurrencyType::Prestige);
    game.Tap(*view.GetObject().AllBelow<RoomTileView>().front()->GetObject().GetBelow<BaseButton>());
    EXPECT_EQ(rooms.GetRoom(first)->Level(), 1);
    EXPECT_EQ(game.Held(CurrencyType::Prestige), held - price);
    panel->Shutdown();
    EXPECT_EQ(game.errors, "");
}
