/*
 * Opens the panels of the home screen one by one and uses them by tap, press, slider and scroll.
 * Most tests create a controller, initialise it with an empty context, and then check two sides:
 * the text and buttons of its view, and the stock, orders or plans in the domain controllers.
 * Where a finger couldn't reach a button, its event is raised directly. Much of it is about
 * timing: panels closed in mid-action, prices that change under a finger, second taps, and pauses
 * during an ad. The last test goes through the real home activity and its map.
 */
#include "core/EventNotifierSystem.h"
#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/AssetFolder.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "scene/map/MapLayout.h"
#include "screens/economy/ad/AdController.h"
#include "screens/economy/mines/MineController.h"
#include "screens/economy/orders/OrdersController.h"
#include "screens/economy/production/ProductionController.h"
#include "screens/economy/production/RecepieSelectionView.h"
#include "screens/economy/storage/MarketBonusWidget.h"
#include "screens/economy/storage/StorageController.h"
#include "screens/home/CustomSelectionView.h"
#include "screens/home/HomeActivity.h"
#include "screens/home/HomeContext.h"
#include "screens/home/MainMenuView.h"
#include "screens/progression/trees/BuildTreeController.h"
#include "screens/progression/trees/PermanentTree.h"
#include "services/ads/AdService.h"

#include <algorithm>

// The panels of the home screen, as a finger uses them.

namespace {
// The context is left as it was built and serves panels that are opened on their own, without a
// home screen around them.
class Panels : public testing::Test {
protected:
    bool IsToastSeen() {
        const View* toast = game.Get<ViewController>().GetView(ToastView::StaticClass());
        // A toast that was never opened has no view, and one that has faded may still have an
        // inactive one. Both count as not seen.
        return toast && toast->GetObject().IsActive();
    }

    Screens game;
    HomeContext context;
};
}    // namespace

TEST_F(Panels, StorageSellsWhatItsSliderOffers) {
    // Emptied first, so that 7.9 is all the copper there is and the label can be compared with a
    // fixed number.
    game.Get<InventoryDomainController>().RemoveAll(ItemType::Copper, ItemsSpendReason::UNDEFINED);
    game.Give(ItemType::Copper, 7.9f);
    const BigAmount coins = game.Held(CurrencyType::Coins);
    const auto storage = game.Create<StorageController>();
    storage->Initialize(context, nullptr, nullptr);
    StorageView& view = game.Shown<StorageView>();
    game.Tap(view, "ITEM_TOGGLE:0");
    EXPECT_EQ(game.Text(view, "m_sellWidget.m_sellQuantityLabel"), "7") << "all whole units";

    Slider& slider = *game.Part(view, "m_sellWidget.m_sellSlider").Get<Slider>();
    // Near its lower end the slider jumps to 0, and 0 still means one unit, so the panel can't
    // offer a sale of nothing.
    slider.SetValue(0.01f);
    EXPECT_EQ(slider.Value(), 0) << "snaps to its end";
    EXPECT_EQ(game.Text(view, "m_sellWidget.m_sellQuantityLabel"), "1");
    game.Tap(view, "m_sellWidget.m_sellButton");
    // One whole unit is sold out of 7.9, and the fraction stays in the store.
    EXPECT_FLOAT_EQ(game.Held(ItemType::Copper), 6.9f);
    EXPECT_EQ(game.Held(CurrencyType::Coins), coins + 1);

    // A panel that is closed in the middle of a sale leaves no lock behind.
    game.Tap(*game.Part(view, "m_sellWidget.m_sellButton").Get<Rectangle>());
    // Closed right after the tap with no frame between. The second that follows would bring out a
    // sale that still finishes late, but the stock has to stay at 6.9.
    storage->Shutdown();
    game.Run(1, 0.05);
    EXPECT_FLOAT_EQ(game.Held(ItemType::Copper), 6.9f);
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, StorageTellsWhoTakesAGoodAndWhenTheNextOneIsDone) {
    game.OpenEverything();
    // Starts production straight in the domain, so the storage is the only panel in play.
    const auto start = [&](ItemProducerType producer, ItemType type) {
        game.Get<ItemProductionDomainController>().GetProducer(producer)->CreatePocess(type, 0);
    };
    start(ItemProducerType::Refinery, ItemType::CopperBar);
    // The wire is ordered before a single bar exists. This gives the test one product that is on
    // its way and one that only waits.
    start(ItemProducerType::Constructor, ItemType::CopperWire);    // there are no bars yet
    game.Frame();
    game.Create<StorageController>()->Initialize(context, nullptr, nullptr);
    StorageView& view = game.Shown<StorageView>();
    // Switches the tab, lets a frame fill the list, and takes the part from the first tile it
    // finds. Without the frame the tile could still show the tab before.
    const auto tile = [&](StorageView::ToggleType tab, const char* part) {
        view.SetFilter(tab);
        game.Frame();
        return FindByFields(*view.GetObject().GetBelow<StorageItemTileView>(), part);
    };
    using enum StorageView::ToggleType;
    // An icon that is switched off counts as no user, so its last picture can't pass for an
    // answer.
    const auto user = [&](StorageView::ToggleType tab) {
        const Object* icon = tile(tab, "m_isMaterialIcon");
        return icon->IsActive() ? icon->Get<Image>()->PictureName() : "";
    };
    const auto time = [&](StorageView::ToggleType tab) {
        return tile(tab, "m_productionTimerLabel")->Get<UILocalizedText>()->Text();
    };
    EXPECT_EQ(user(Ore), "tex.ui.refinery");
    EXPECT_EQ(user(Bar), "tex.ui.workshop");
    // The bars are being made, so there must be a time, whatever it says. The wire, which lacks
    // its bars, must show none.
    EXPECT_NE(time(Bar), "");
    EXPECT_EQ(time(Item), "") << "it stands still";
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, StorageTakesNothingOutOfTheHandWhenPricesChange) {
    game.OpenEverything();
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(9);    // with all kinds of ore
    game.Give(ItemType::Copper, 1000);
    game.Create<StorageController>()->Initialize(context, nullptr, nullptr);
    StorageView& view = game.Shown<StorageView>();
    // Each call registers one more modifier and takes none away, so prices differ after each of
    // the calls, not just after the first.
    const auto changePrices = [&] {
        game.Get<StatModifierDomainController>().Register(StatModifierHelper::ItemValue(2));
        game.Frame();
    };
    const auto price = [&] { return game.Text(view, "m_sellWidget.m_itemValueLabel"); };
    // Iron is chosen here so that the later change to Copper is a visible one.
    game.Tap(view, "ITEM:Iron");
    const std::string before = price();
    changePrices();
    EXPECT_NE(price(), before);

    const Rectangle& copper = *game.Part(view, "ITEM:Copper").Get<Rectangle>();
    // The prices change between press and lift. If the tiles were thrown away and built anew at
    // that moment, the lift would find no tile and Iron would stay chosen.
    game.Press(copper);
    changePrices();
    game.Lift(copper);
    EXPECT_EQ(game.Text(view, "m_minableWidget.m_nameLabel"), "Copper");

    Slider& slider = *game.Part(view, "m_sellWidget.m_sellSlider").Get<Slider>();
    ScrollView& list = *game.Part(view, "m_itemScroll").Get<ScrollView>();
    slider.SetValue(0.5f);
    list.SetScrolledShare({0, 0.25f});
    game.Frame();
    // Read back after a frame and not taken from the 0.25 that was asked for, because the list has
    // its own say in where it comes to rest.
    const Vec2 place = list.ScrolledShare();
    changePrices();
    game.Frame();
    // The slider keeps its share and the list its place through another change of prices. The
    // bound below 0.5 shows that the list still stands in the part that was asked for.
    EXPECT_EQ(slider.Value(), 0.5f);
    EXPECT_EQ(list.ScrolledShare(), place);
    EXPECT_LT(place.y, 0.5f);

    // What arrives is on offer at once.
    game.Get<InventoryDomainController>().RemoveAll(ItemType::Copper, ItemsSpendReason::UNDEFINED);
    // Lets the panel see the empty store first, so the copper that follows arrives at a panel with
    // nothing to sell.
    game.Frame();
    slider.SetValue(0);
    game.Give(ItemType::Copper, 500);
    game.Frame();
    // The slider stands at 0 and isn't touched again, so the single unit on offer comes from the
    // arrival alone.
    EXPECT_EQ(game.Text(view, "m_sellWidget.m_sellQuantityLabel"), "1");
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, StorageRemembersTabAndChoice) {
    game.OpenEverything();
    // The same controller is opened twice. What it remembers has to outlast its view, and the test
    // asks for no more than that.
    const auto storage = game.Create<StorageController>();
    storage->Initialize(context, nullptr, nullptr);
    StorageView& view = game.Shown<StorageView>();
    game.Tap(view, "m_refinedFilterToggle");
    game.Tap(view, "ITEM_TOGGLE:1");
    // The title is noted and compared later. A panel that opened again on its first tab or first
    // item would show another one.
    const std::string name = game.Text(view, "m_craftWidget.m_titleLabel");
    storage->Shutdown();
    game.Run(1, 0.05);
    storage->Initialize(context, nullptr, nullptr);
    EXPECT_EQ(game.Text(game.Shown<StorageView>(), "m_craftWidget.m_titleLabel"), name);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, MarketPricesHaveTheirArrows) {
    const auto storage = game.Create<StorageController>();
    storage->Initialize(context, nullptr, nullptr);
    auto& widget =
        *game.Part(game.Shown<StorageView>(), "m_sellWidget.m_marketBonusWidget").Get<MarketBonusWidget>();
    // A bonus and the number of arrows that it should switch on, up and down.
    struct Case {
        float bonus;
        int up, down;
    };
    // The count doesn't simply grow with the bonus: 3 shows two arrows up, 4 shows one and 6 shows
    // three. At 1 the price is the usual one and nothing is shown.
    for (const auto& [bonus, up, down] : {Case{0.33f, 0, 2}, Case{0.5f, 0, 1}, Case{1, 0, 0}, Case{2, 1, 0},
                                          Case{3, 2, 0}, Case{4, 1, 0}, Case{5, 2, 0}, Case{6, 3, 0}}) {
        // One widget goes through all the rows, so an arrow that isn't switched off again is
        // counted in the next.
        widget.Initialize(bonus);
        int seen[2] = {0, 0};
        // Whatever picture isn't tex.ui.up counts as an arrow down, so any other image that is
        // switched on in the widget would spoil the count.
        for (const Image* arrow : widget.GetObject().AllBelow<Image>(true))
            if (arrow->GetObject().IsSwitchedOn()) ++seen[arrow->PictureName() == "tex.ui.up" ? 0 : 1];
        EXPECT_EQ(seen[0], up) << bonus;
        EXPECT_EQ(seen[1], down) << bonus;
        // Without arrows the whole widget must be off, not just its label, or it would still take
        // up room.
        EXPECT_EQ(widget.GetObject().IsSwitchedOn(), up + down > 0) << bonus << " leaves a gap";
        EXPECT_EQ(FindByFields(widget, "m_bonusLabel")->IsSwitchedOn(), up + down > 0) << bonus;
    }
}

TEST_F(Panels, AMineTellsWhenItsChiefsMayCome) {
    game.BuildMines(13, 0);
    Campaign& camp = game.Get<CampaignDomainController>().CurrentCampaign();
    const auto panel = game.Create<MineController>();
    const auto notes = [&](int chapter) {
        // The area is set before the panel opens, as the notes depend on it.
        camp.SetArea(chapter);
        panel->Initialize(13, context, nullptr, nullptr);
        MineView& view = game.Shown<MineView>();
        return game.Text(view, "m_noMineRateManager") + ", " + game.Text(view, "m_noCargoManager");
    };
    // The two chiefs have their own thresholds, 3 and 4. In area 3 neither is passed; in area 4
    // the first is, so that chief now comes from chests while the other is still waited for.
    EXPECT_EQ(notes(3), "After chapter 3, After chapter 4");
    EXPECT_EQ(notes(4), "From chests, After chapter 4");
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, PlansOpenWhatLiesBehindThem) {
    const auto plans = game.Create<BuildTreeController>();
    plans->Initialize(context, nullptr, nullptr);
    BuildTreePanelView& view = game.Shown<BuildTreePanelView>();
    const auto& tree = game.Get<BuildTreeDomainController>();
    // The key names a plan by its place on the board. This one depends on 1,1, so it can be picked
    // and looked at, but not unlocked yet.
    game.Tap(view, "SKILL_ID:2,1");
    game.Tap(view, "m_skillDetails.m_unlockButton");
    EXPECT_TRUE(IsToastSeen()) << "the storage comes first";
    EXPECT_FALSE(tree.IsSkillUnlocked({2, 1}));

    game.Tap(view, "SKILL_ID:1,1");
    game.Tap(view, "m_skillDetails.m_unlockButton");
    EXPECT_TRUE(tree.IsSkillUnlocked({1, 1}));
    // The materials leave the store in the same tap that unlocks the plan.
    EXPECT_EQ(game.Held(ItemType::Copper), 525);
    // The very plan that was refused a moment ago, in the same open panel. It fails if the tile
    // keeps its old state until the panel is opened again.
    game.Tap(view, "SKILL_ID:2,1");
    game.Tap(view, "m_skillDetails.m_unlockButton");
    EXPECT_TRUE(tree.IsSkillUnlocked({2, 1})) << "its tile knows at once that it can be had";
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, TraditionsArePaidInTokens) {
    const auto& tree = game.Get<PermanentTreeDomainController>();
    // Looks for a tradition that can be had right now instead of naming one, so the test survives
    // a change of the tree. Nodes that are no skill are passed over.
    const auto first = std::ranges::find_if(tree.Skills(), [&](const SkillNode* node) {
        return node->AsSkill() && tree.GetState(*node) == SkillState::ReadyToUnlock;
    });
    ASSERT_NE(first, tree.Skills().end());
    const Currency price = *tree.GetPrice(**first);
    // Exactly the price and no more, which is why the counter must read 0 after the purchase.
    game.Give(price.type, price.quantity);
    const auto traditions = game.Create<PermanentTreeController>();
    traditions->Initialize();
    PermanentTreePanelView& view = game.Shown<PermanentTreePanelView>();
    const std::string cell = "SKILL_ID:" + (*first)->positionId.ToString();
    game.Tap(view, cell + ".m_button");    // the board opens where something can be paid
    EXPECT_EQ(game.Text(view, "m_skillDetails.m_buttonPriceLabel"), price.quantity.ToIdleString());
    game.Tap(view, "m_skillDetails.m_unlockButton");
    EXPECT_TRUE(tree.IsSkillUnlocked((*first)->positionId));
    EXPECT_EQ(game.Text(view, "m_perkTokenCountLabel"), "0");

    // Off the middle in both directions, so a board that opens at a place of its own choosing is
    // unlikely to match.
    const Vec2 aside = {0.9f, 0.7f};
    game.Part(view, "m_treeScrollRect").Get<ScrollView>()->SetScrolledShare(aside);
    traditions->Shutdown();
    game.Run(1, 0.05);
    // A new controller, not the one that was shut down, so the place on the board must be kept
    // somewhere outside it.
    game.Create<PermanentTreeController>()->Initialize();
    const Object& board = game.Part(game.Shown<PermanentTreePanelView>(), "m_treeScrollRect");
    // Compared by distance, because setting and reading a scrolled share may cost a little
    // precision.
    EXPECT_LT(glm::distance(board.Get<ScrollView>()->ScrolledShare(), aside), 0.01f) << "where it was left";
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, TraditionsComeWithoutTheirSceneAndSaySo) {
    namespace fs = std::filesystem;
    AssetFolder& assets = game.Get<AssetFolder>();
    // A second asset folder is built from links to the real one. Only env is a real directory and
    // stays empty, so the scene is missing while all else is found.
    const fs::path holed = game.folders.User() / "assets";
    fs::create_directories(holed / "env");
    for (const auto& entry : fs::directory_iterator(assets.Root()))
        if (entry.path().filename() != "env") fs::create_symlink(entry, holed / entry.path().filename());
    // The folder is replaced inside the object that the game already holds, so whoever keeps a
    // reference to it reads from the new place.
    assets = AssetFolder(holed);
    game.Create<PermanentTreeController>()->Initialize();
    // The panel must come up in spite of the missing scene.
    game.Shown<PermanentTreePanelView>();
    // Here an error is wanted, and it must name what is missing. A panel that came up in silence
    // would fail.
    EXPECT_NE(game.errors.find("env/relicScene"), std::string::npos) << game.errors;
}

TEST_F(Panels, MachinesMakeWhatIsPickedAndGiveBackWhatTheyStop) {
    const auto production = game.Create<ProductionController>();
    production->Initialize(ItemProducerType::Refinery, context, nullptr, nullptr);
    ProductionView& view = game.Shown<ProductionView>();
    game.Tap(*view.GetObject().GetBelow<ItemProductionSlotView>());
    // Raised while the first slot is already opening its recipes. The bar must still land in slot
    // 0, as the check on the refinery shows.
    view.onSlotClicked.Raise(1);    // a second finger
    RecepieSelectionView& recipes = game.Shown<RecepieSelectionView>();
    game.Tap(*recipes.GetObject().GetBelow<RecipeTileView>());
    game.Tap(recipes, "m_startProductionButton");
    const ItemProducer& refinery =
        *game.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    EXPECT_EQ(refinery.GetSlotProcessItemType(0), ItemType::CopperBar);
    game.Run(1, 0.05);
    // The selection must be gone after a second, for the slots behind it are needed next.
    EXPECT_FALSE(game.Get<ViewController>().GetView(RecepieSelectionView::StaticClass()));
    game.Run(1, 0.05);
    // The input is paid when the work begins. Stopping it below gives back the full 100, from 525
    // to 625.
    EXPECT_EQ(game.Held(ItemType::Copper), 525);

    // Fetched again, because the tile of the slot may have changed since production began.
    auto& slot = *view.GetObject().GetBelow<ItemProductionSlotView>();
    game.Tap(*FindByFields(slot, "m_processTile.m_stopButton")->Get<Rectangle>());
    EXPECT_TRUE(refinery.IsSlotEmpty(0));
    EXPECT_EQ(game.Held(ItemType::Copper), 625);
    // Opened for the other producer without being shut down first. The old view reference is used
    // on purpose: the title must change in that same view.
    production->Initialize(ItemProducerType::Constructor, context, nullptr, nullptr);
    EXPECT_EQ(game.Text(view, "m_titleLabel"), "Workshop") << "in the same panel";
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, BoostersThatArriveCanBeStartedAtOnce) {
    game.OpenEverything();
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(9);
    // One panel serves both producers in turn, so it also has to drop the boosters of the first
    // when it opens for the second.
    const auto panel = game.Create<ProductionController>();
    for (const auto& [producer, booster] :
         {std::pair(ItemProducerType::Refinery, CurrencyType::RefineryBooster),
          std::pair(ItemProducerType::Constructor, CurrencyType::ProductionBooster)}) {
        // Takes away all the boosters that are held, or the button that offers more wouldn't be
        // there to disappear.
        game.Get<InventoryDomainController>().RemoveCurrency(booster, game.Held(booster),
                                                             CurrencySpendReason::Undefined);
        panel->Initialize(producer, context, nullptr, nullptr);
        ProductionView& view = game.Shown<ProductionView>();
        EXPECT_TRUE(game.Part(view, "m_getMoreBoostersButton").IsActive());
        game.Give(booster, 10);
        // No frame lies between the gift and this check: the panel must listen to the purse
        // itself.
        EXPECT_FALSE(game.Part(view, "m_getMoreBoostersButton").IsActive());
        game.Tap(view, "m_startProductionBoostButton");
        // One of the ten is used up, and the boost runs as soon as the button is tapped.
        EXPECT_EQ(game.Held(booster), 9);
        EXPECT_TRUE(game.Part(view, "m_boostActiveContainer").IsActive());
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, ADoubleTapOnAClaimWatchesNoFurtherAd) {
    game.Get<AdService>().Initialize([] {});
    // The service gets two seconds after its start before an ad is asked of it.
    game.Run(2);
    int claims = 0, ads = 0;
    Subscriptions listening;
    // Counts the ads that really start, which the claims alone wouldn't show.
    listening.Listen(game.Get<AdService>().onAdStarted, [&] { ++ads; });
    game.Create<AdController>()->Initialize(AdLocationId::MineBoost, std::nullopt, [&](auto&&) { ++claims; });
    AdView& view = game.Shown<AdView>();
    game.Tap(view, "m_watchButton");
    game.Run(7, 0.05);
    // Claim and watch are tapped with no time between them. The claim is already being paid, so
    // the second tap must neither start an ad nor pay again.
    for (int tap = 0; tap < 2; ++tap)
        game.Tap(*game.Part(view, tap == 0 ? "m_claimButton" : "m_watchButton").Get<Rectangle>());
    EXPECT_EQ(std::pair(claims, ads), std::pair(1, 1));
    // A second later the same button works again. The lock was for the moment of the claim, not
    // for good.
    game.Run(1, 0.05);
    game.Tap(view, "m_watchButton");
    EXPECT_EQ(ads, 2);
}

TEST_F(Panels, AnAdThatWasWatchedIsPaidBeforeTheGameCloses) {
    game.Get<AdService>().Initialize([] {});
    game.Run(2);
    // Both locations go through the same steps, as each may pay and close in its own way.
    for (const AdLocationId location : {AdLocationId::MineBoost, AdLocationId::InstantCoins}) {
        int claims = 0;
        // The player goes and comes back at once, with no frame in between, so whatever is paid
        // has to be paid inside the pause itself.
        const auto leave = [&] {
            game.Get<EventNotifierSystem>().HandlePaused(true);
            game.Get<EventNotifierSystem>().HandlePaused(false);
        };
        game.Create<AdController>()->Initialize(location, Currency{CurrencyType::Coins, 100},
                                                [&](auto&&) { ++claims; });
        AdView& view = game.Shown<AdView>();
        // Leaving before anything was watched must not pay.
        leave();
        EXPECT_EQ(claims, 0);
        game.Tap(view, "m_watchButton");
        game.Run(7, 0.05);
        EXPECT_EQ(claims, 0) << "the player takes it";
        // Leaves twice after the ad was watched but not claimed. The first time pays it out, and
        // the second must find it paid.
        leave();
        leave();
        EXPECT_EQ(claims, 1);
        game.Run(1, 0.05);
        // The popup may have closed by itself after paying. Where it is still there, going back
        // must not pay once more.
        if (game.Find<AdView>()) game.Tap(view, "m_backButton");
        EXPECT_EQ(claims, 1);

        game.Create<AdController>()->Initialize(location, Currency{CurrencyType::Coins, 100},
                                                [&](auto&&) { ++claims; });
        game.Tap(game.Shown<AdView>(), "m_watchButton");
        // This time the pause comes while the ad is running and isn't lifted until it is over. The
        // reward must be paid during the pause, without waiting for a tap.
        game.Get<EventNotifierSystem>().HandlePaused(true);
        game.Run(7, 0.05);
        EXPECT_EQ(claims, 2) << "nobody knows whether the player comes back from the other window";
        game.Get<EventNotifierSystem>().HandlePaused(false);
        // Closed before the round ends, because the callback holds claims by reference and that
        // variable goes with the round.
        if (AdView* left = game.Find<AdView>()) game.Tap(*left, "m_backButton");
        EXPECT_EQ(claims, 2);
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, OrdersLeadToTheNextHall) {
    const auto& orders = game.Get<OrderDomainController>();
    const Campaign& campaign = game.Get<CampaignDomainController>().CurrentCampaign();
    const int area = campaign.CurrentAreaIndex();
    const auto panel = game.Create<OrdersController>();
    panel->Initialize(0, nullptr, nullptr);
    OrdersView& view = game.Shown<OrdersView>();
    // Tapped too early on purpose: the button can be reached, but it must not open the next hall.
    game.Tap(view, "m_unlockGreatHallButton");
    EXPECT_EQ(campaign.CurrentAreaIndex(), area) << "not before all is delivered";

    // A copy, since the list is needed again while the orders in it are being completed.
    const std::vector<Order> wanted = orders.Orders(OrderType::Area);
    ASSERT_FALSE(wanted.empty());
    // Gives just what is asked for. If a delivery took more than its due, a later order for the
    // same good would stay open.
    for (const Order& order : wanted) game.Give(order.itemType, order.quantity);
    game.Frame();
    for (const Order& order : wanted) {
        // The id of an order serves as the index of its tile, so this holds only while ids run
        // from 0 in the order of the list.
        OrderTileView* tile = view.GetObject().AllBelow<OrderTileView>()[order.id];
        Object* button = FindByFields(*tile, "m_button");
        button->Get<BaseButton>()->onClick.Raise();    // far down in the list no finger reaches it
    }
    EXPECT_TRUE(orders.AllOrdersCompleted(OrderType::Area));
    // The deliveries get two seconds to play out before the button is tapped again.
    game.Run(2, 0.05);
    game.Tap(view, "m_unlockGreatHallButton");
    EXPECT_EQ(campaign.CurrentAreaIndex(), area + 1);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, OrdersOfANewChapterOpenWithAnEmptyBar) {
    auto& orders = game.Get<OrderDomainController>();
    for (const Order& order : std::vector(orders.Orders(OrderType::Area)))
        orders.SetOrderCompleted(OrderType::Area, order.id);
    // Opens the panel, reads its bar after a tenth of a second and closes it. A bar that glided
    // over from an older value would be caught between the two.
    const auto open = [&] {
        const auto panel = game.Create<OrdersController>();
        panel->Initialize(0, nullptr, nullptr);
        game.Run(0.1, 0.02);
        View* view = game.Get<ViewController>().GetView(OrdersView::StaticClass());
        const float share = game.Part(*view, "m_progressSlider").Get<Slider>()->Value();
        panel->Shutdown();
        game.Run(1, 0.05);
        return share;
    };
    EXPECT_EQ(open(), 1);
    // Moves on to the next chapter's orders without selling the camp. The bar has to begin at 0
    // and not run down from the full one just seen.
    game.Get<CampaignDomainController>().CurrentCampaign().GoToNextAreaWithoutReset();
    EXPECT_EQ(open(), 0);
}

TEST_F(Panels, OrdersOfAnEventLeadOnFromTierToTier) {
    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Desert), "");
    auto& orders = game.Get<OrderDomainController>();
    // Tiers count from 0, so a maximum above 0 means that there is at least one to go on to.
    ASSERT_GT(orders.GetMaxTier(OrderType::Area), 0);
    game.Create<OrdersController>()->Initialize(0, nullptr, nullptr);
    OrdersView& view = game.Shown<OrdersView>();
    // A reference to the button itself, so the same name shows its state before and after the
    // deliveries.
    const auto& next = *game.Part(view, "m_nextTierButton").Get<BaseButton>();
    const std::string title = game.Text(view, "m_subtitleLabel");
    game.Tap(view, "m_nextTierButton");
    EXPECT_EQ(game.Text(view, "m_subtitleLabel"), title) << "not before all is delivered";
    EXPECT_FALSE(next.interactable);

    // Delivers the first tier only. Orders of later tiers stay open, and the way on must be free
    // all the same.
    for (const Order& order : std::vector(orders.Orders(OrderType::Area)))
        if (order.tier == 0) {
            game.Give(order.itemType, order.quantity);
            // Only the index is filled in, and it carries the order's id. The panel has to find
            // the order by that alone.
            OrderRenderData tapped;
            tapped.index = order.id;
            view.onAreaDeliverClicked.Raise(tapped, view.GetObject());
        }
    EXPECT_TRUE(next.interactable);
    game.Tap(view, "m_nextTierButton");
    EXPECT_NE(game.Text(view, "m_subtitleLabel"), title);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Panels, NewDailyOrdersAreThereAsSoonAsTheyArePaid) {
    const auto panel = game.Create<OrdersController>();
    panel->Initialize(0, nullptr, nullptr);
    OrdersView& view = game.Shown<OrdersView>();
    int recreated = 0;
    Subscriptions listening;
    // Listens to the domain's own event, which tells when the orders really change and not when
    // the show of it is over.
    listening.Listen(game.Get<OrderDomainController>().onDailyOrdersRecreated, [&] { ++recreated; });
    const auto refresh = [&] { view.onDailyRefreshButtonClicked.Raise(); };
    const int price = game.Get<GameConstants>().dailyOrdersRefreshCost;
    // Empties the purse first, so the refusal is certain and the exact price given later leaves 0.
    game.Get<InventoryDomainController>().RemoveCurrency(
        {CurrencyType::Premium, game.Held(CurrencyType::Premium)}, CurrencySpendReason::Undefined);
    refresh();
    EXPECT_EQ(recreated, 0) << "not without gems";
    game.Give(CurrencyType::Premium, price);
    // Counted straight after the event, with no frame run. The payment and the new orders belong
    // to one step.
    refresh();
    EXPECT_EQ(recreated, 1) << "a game that is closed during the show would lose them";
    EXPECT_EQ(game.Held(CurrencyType::Premium), 0);
}

TEST_F(Panels, SomePlansChangeTheMineThatIsPickedOnTheMap) {
    auto& tree = game.Get<BuildTreeDomainController>();
    game.BuildMines(2, 1);
    // So far along that no chapter should stand in the way of the plans.
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(99);
    Skill* plan = nullptr;
    // Takes the first plan that boosts a single mine and unlocks the skills that don't change
    // mines at all. This clears the way to the plan while it stays locked itself. For a skill
    // without a map modifier dynamic_cast gives null, so it counts among the others.
    for (SkillNode* node : tree.Skills()) {
        Skill* skill = node->AsSkill();
        const auto* change = skill ? dynamic_cast<const MineModifierMapMod*>(skill->MapMod()) : nullptr;
        if (change && change->effectType == MineModifierMapMod::Type::BoostMine && !plan) plan = skill;
        if (skill && !change) tree.UnlockSkill(*skill);
    }
    ASSERT_TRUE(plan);
    for (const auto& [type, quantity] : tree.GetRequiredMaterials(*plan)) game.Give(type, quantity);

    game.Get<ActivityController>().EnterActivity<HomeActivity>();
    // The panel is opened from the menu this time, so the home screen must have come to rest
    // first.
    game.Run(10, 0.05);
    game.Tap(game.Shown<MainMenuView>(), "MENU_TOGGLE:Skills");
    BuildTreePanelView& view = game.Shown<BuildTreePanelView>();
    const std::string cell = "SKILL_ID:" + plan->positionId.ToString();
    game.Tap(view, cell + ".m_button");    // far down the board, which opens there
    game.Part(view, "m_skillDetails.m_unlockButton").Get<BaseButton>()->onClick.Raise();
    game.Shown<CustomSelectionView>();
    // Paying for the plan only asks which mine is meant. Until one is picked it stays locked, so a
    // choice that is broken off has used up nothing.
    EXPECT_FALSE(tree.IsSkillUnlocked(plan->positionId));

    // The map is looked for below the roots of the scene, because the test has no controller at
    // hand that would give it.
    MapLayout* map = nullptr;
    for (const Object* root : game.Get<Scene>().Roots())
        if (MapLayout* found = root->GetBelow<MapLayout>()) map = found;
    ASSERT_TRUE(map);
    // Stands for a tap on mine 2 without having to bring it under the finger. That choice
    // completes the purchase, brings the board back and boosts this very mine.
    map->onMapObjectClicked.Raise(*map->GetMapObject({MapObjectType::Mine, 2}));
    game.Shown<BuildTreePanelView>();
    EXPECT_TRUE(tree.IsSkillUnlocked(plan->positionId));
    EXPECT_TRUE(tree.IsMineModified(2));
    EXPECT_EQ(game.errors, "");
}
