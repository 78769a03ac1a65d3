/*
 * Lets deadlines pass while a screen or a question is open, and checks that it follows by itself.
 * Each test sets up the domain controllers so that the end is near or known, opens a screen, moves
 * the time past that end and looks at the same view again, without reopening it. Frame makes one
 * leap of the given seconds, while Run goes there in smaller steps. Purchases are tried on both
 * sides of an end where it matters, so that a refusal can be put down to the time and not to an
 * empty purse.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/expeditions/RoverDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "engine/base/Contains.h"
#include "engine/scene/FieldPath.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "progression/chests/LootboxDomainController.h"
#include "screens/economy/boosts/BoosterPurchaseController.h"
#include "screens/economy/expeditions/ExpeditionTeams.h"
#include "screens/economy/storage/MarketBonusWidget.h"
#include "screens/economy/storage/StorageController.h"
#include "screens/home/HomeContext.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/season/SeasonPassController.h"
#include "screens/liveops/season/SeasonPassPurchase.h"
#include "screens/liveops/shop/ShopController.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "screens/progression/chests/LootboxController.h"
#include "screens/progression/chests/LootboxShopItemTileView.h"

// What a screen shows for a time only, when that time runs out before the player's eyes.

namespace {
class ShownTimes : public testing::Test {
protected:
    bool IsThere(View& view, const std::string& part) { return game.Part(view, part).IsActive(); }
    Screens game;
};

// A set, so neither the order of the tiles nor two tiles of one item matter. Tiles that are
// switched off stay in the tree and have to be left out.
std::set<ItemType> ItemsIn(const std::vector<StorageItemTileView*>& tiles) {
    std::set<ItemType> items;
    for (const StorageItemTileView* tile : tiles)
        if (tile->GetObject().IsSwitchedOn()) items.insert(tile->GetItemType());
    return items;
}
}    // namespace

TEST_F(ShownTimes, AChestThatIsFreeAgainCanBeOpened) {
    auto& chests = game.Get<LootboxDomainController>();
    chests.OpenFreeLootbox();
    chests.OpenAdLootbox();
    game.Create<LootboxController>()->Initialize(*chests.GetLootbox(0));
    LootboxView& view = game.Shown<LootboxView>();
    EXPECT_FALSE(IsThere(view, "m_freeButton"));
    // Asks for the time left and goes a hundredth of a second beyond it, so that the reset has
    // surely passed and isn't just being reached.
    game.Frame(chests.FreeChestResetIn().TotalSeconds() + 0.01);
    EXPECT_TRUE(IsThere(view, "m_freeButton"));
    EXPECT_EQ(game.errors, "");
}

TEST_F(ShownTimes, AChestThatIsFreeAgainSaysSoInTheShop) {
    auto& chests = game.Get<LootboxDomainController>();
    chests.OpenFreeLootbox();
    chests.OpenAdLootbox();
    // Leaves two seconds, so the shop opens with the countdown still running. What is left is
    // asked again below, and whatever time the opening takes does no harm.
    game.Frame(chests.FreeChestResetIn().TotalSeconds() - 2);
    game.Create<ShopController>()->Initialize(nullptr);
    ShopFullView& view = game.Shown<ShopFullView>();
    Component& chest = *view.GetObject().GetBelow<LootboxShopItemTileView>();
    const auto isThere = [&](const char* part) { return FindByFields(chest, part)->IsActive(); };
    EXPECT_TRUE(isThere("m_freeTimerContainer"));
    game.Frame(chests.FreeChestResetIn().TotalSeconds() + 0.01);
    EXPECT_FALSE(isThere("m_freeTimerContainer"));
    EXPECT_TRUE(isThere("m_freeLabel"));
}

TEST_F(ShownTimes, AnExpeditionComesHome) {
    auto& rover = game.Get<RoverDomainController>();
    // The second team leaves first and on the longer trip. After 5 seconds only the first is home,
    // after 10 both are, so each button has to follow its own team and not the order of departure.
    rover.StartExpedition(1, rover.GetExpeditionDefs()[2]);
    rover.StartExpedition(0, rover.GetExpeditionDefs()[0]);
    game.Create<ExpeditionTeamsController>()->Initialize();
    ExpeditionTeamsView& view = game.Shown<ExpeditionTeamsView>();
    const auto home = [&] {
        return std::pair(IsThere(view, "m_teams[0].claimButton"), IsThere(view, "m_teams[1].claimButton"));
    };
    EXPECT_EQ(home(), std::pair(false, false));
    game.Run(5);
    EXPECT_EQ(home(), std::pair(true, false));
    game.Run(5);
    EXPECT_EQ(home(), std::pair(true, true));
}

TEST_F(ShownTimes, AnOpenMarketFollowsItsPrices) {
    game.OpenEverything();
    auto& market = game.Get<MarketDomainController>();
    // The first list holds until the reset in a day, the second takes its place afterwards: copper
    // now, iron then.
    market.SetMarket(game.Get<TimeProvider>().ClientUTCTime().AddDays(1), 0, {{ItemType::Copper, 2.0f}},
                     {{ItemType::Iron, 3.0f}});
    HomeContext context;
    game.Create<StorageController>()->Initialize(context, nullptr, nullptr);
    StorageView& view = game.Shown<StorageView>();
    view.SetFilter(StorageView::ToggleType::Market);
    const auto shown = [&] {
        return ItemsIn(game.Part(view, "m_marketContainer").AllBelow<StorageItemTileView>());
    };
    EXPECT_EQ(shown(), std::set{ItemType::Copper});
    view.SetFilter(StorageView::ToggleType::Ore);
    const auto withArrows = [&] {
        std::vector<StorageItemTileView*> tiles =
            game.Part(view, "m_itemPanel").AllBelow<StorageItemTileView>();
        // Keeps the tiles whose arrow is switched on. The widget is dereferenced at once, so each
        // tile must have one, shown or not.
        std::erase_if(tiles, [](StorageItemTileView* tile) {
            return !tile->GetObject().GetBelow<MarketBonusWidget>(true)->GetObject().IsSwitchedOn();
        });
        return ItemsIn(tiles);
    };
    EXPECT_EQ(withArrows(), std::set{ItemType::Copper});
    // The ore filter is open while the prices change, so the arrows must move without a new filter
    // being set. The market's own list is looked at only after that.
    game.Frame(market.TimeToReset().TotalSeconds() + 0.01);
    EXPECT_EQ(withArrows(), std::set{ItemType::Iron});
    view.SetFilter(StorageView::ToggleType::Market);
    EXPECT_EQ(shown(), std::set{ItemType::Iron});
    EXPECT_EQ(game.errors, "");
}

TEST_F(ShownTimes, NobodyTravelsToAnEventThatIsOver) {
    auto& events = game.Get<TimedEventsController>();
    // Moves the end by the difference between 5 seconds and what is left. With 100 seconds left it
    // adds -95, and 5 remain.
    events.DebugAddTimeSpanToEventEndDate("Cliffs", TimeSpan::FromSeconds(5) - *events.GetTimeLeft("Cliffs"));
    game.Create<CampaignStartController>()->Initialize();
    EXPECT_TRUE(IsThere(game.Shown<CampaignStartView>(), "m_allRewardStartButton"));
    // Stops 0.4 seconds short of the end. The screen must already be closed then, though the event
    // still counts as active: a journey begun now would arrive too late.
    game.Run(4.6, 0.05);
    EXPECT_FALSE(game.Find<CampaignStartView>());
    EXPECT_TRUE(events.IsActive("Cliffs")) << "the calendar hasn't noticed yet";
}

TEST_F(ShownTimes, AnEventThatIsOverPaysAndSellsNothingMore) {
    const DateTime end = game.Get<TimeProvider>().ClientUTCTime().AddDays(2);
    game.Get<TimedEventsController>().ForceStart("Cliffs", end);
    // An empty string means the switch worked. Without it the rest would test the wrong campaign,
    // so the test ends here if it fails.
    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    // Enough for everything tried below, so that a refusal after the end can't come from a lack of
    // gems.
    game.Give(CurrencyType::Premium, 1000);
    game.Create<CampaignStartController>()->Initialize();
    CampaignStartView& view = game.Shown<CampaignStartView>();
    auto& shop = game.Get<ShopDomainController>();
    CurrencyPack& spins = *shop.GetCurrencyPack(CurrencyType::SpinToken, 0);
    EXPECT_TRUE(IsThere(view, "m_passQuitButton"));
    EXPECT_TRUE(Contains(shop.Sections(), ShopSection::SpinTokensShop));
    // The same pack is bought now and tried again after the end, which shows that only the time
    // makes the difference.
    EXPECT_TRUE(shop.PurchasePack(spins));
    int closedOffers = 0;
    // Counts how often the offer closes: not at all while the event runs, and just once when it
    // ends.
    game.Get<OfferControllerProvider>().InitOfferController(OfferType::RedRockPack05,
                                                            [&] { ++closedOffers; });
    game.Run(0.5, 0.05);
    EXPECT_EQ(closedOffers, 0);
    // Plenty of shells, so the yes that comes too late doesn't fail for want of them.
    shop.Pouch()._setShells(100);
    game.Create<StoreSheet>()->Ask(InAppId::RedRockPack05);
    MessageDialogView& question = game.Shown<MessageDialogView>();

    // The event was given two days from an earlier moment, so this leap takes it past its end,
    // with the question still open.
    game.Frame(2 * 86400);
    game.Run(0.5, 0.05);
    EXPECT_EQ(closedOffers, 1);
    // The question outlives the offer. Its yes must then be answered with a toast, and nothing may
    // be bought.
    game.Tap(question, "m_dialogButton1");
    EXPECT_EQ(game.Text(game.Shown<ToastView>(), "m_message"), "This offer is over");
    EXPECT_TRUE(shop.PurchasedIds().empty());
    EXPECT_FALSE(IsThere(view, "m_claimAllButton")) << "no milestone was reached";
    // Whoever has travelled to the event still needs the way out, so this screen stays open,
    // unlike the start screen of someone who never left.
    EXPECT_TRUE(IsThere(view, "m_passQuitButton"));
    EXPECT_FALSE(IsThere(view, "m_timerContainer"));
    // Compared as a whole and in order: the event's own sections must be gone and these two must
    // be left.
    EXPECT_EQ(shop.Sections(), (std::vector{ShopSection::OffersShop, ShopSection::GemShop}));
    const BigAmount gems = game.Held(CurrencyType::Premium);
    EXPECT_FALSE(shop.PurchasePack(spins));
    EXPECT_TRUE(shop.PurchaseBoosterPack(0).empty());
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems);

    auto& wallet = game.Get<InventoryDomainController>();
    // Takes whatever tokens remain, the bought ones among them, so that the click below finds the
    // purse empty.
    wallet.RemoveCurrency(CurrencyType::SpinToken, game.Held(CurrencyType::SpinToken),
                          CurrencySpendReason::Undefined);
    game.Create<CampaignUpgradesController>()->Initialize();
    game.Shown<CampaignUpgradesView>().onUpgradeClicked.Raise(CustomUpgradeType::Mines);
    EXPECT_EQ(game.Text(game.Shown<ToastView>(), "m_message"), "The event is over")
        << "no wheel turns without tokens";
    EXPECT_EQ(game.errors, "");
}

TEST_F(ShownTimes, AYesToWhatIsOverTakesNoGems) {
    const DateTime end = game.Get<TimeProvider>().ClientUTCTime().AddDays(2);
    game.Get<TimedEventsController>().ForceStart("Cliffs", end);
    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    game.Give(CurrencyType::Premium, 1000);
    const BigAmount gems = game.Held(CurrencyType::Premium);
    game.Create<BoosterPurchaseController>()->Initialize(CurrencyType::OrcBooster, [] {});
    // This opens the question only. The two days pass before it is answered, and the gems are
    // compared with what was there before the screen opened.
    game.Tap(game.Shown<BoosterPurchaseView>(), "m_buyButton");
    MessageDialogView& question = game.Shown<MessageDialogView>();
    game.Frame(2 * kDay);
    game.Tap(question, "m_dialogButton1");
    EXPECT_EQ(game.Text(game.Shown<ToastView>(), "m_message"), "This offer is over");
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems);
}

// The stall of the season goes on in the next one. A pass doesn't.
TEST_F(ShownTimes, AQuestionKnowsItsSeason) {
    Campaign& camp = game.Get<CampaignDomainController>().CurrentCampaign();
    camp.SetArea(3);
    camp.GoToNextAreaWithoutReset();
    HomeContext context;
    // Tokens to pay for the pack below, so that its purchase depends only on whether the question
    // still holds.
    game.Give(CurrencyType::SeasonPassToken, 100);
    game.Create<SeasonPassController>()->Initialize(context, nullptr, nullptr);
    game.Shown<SeasonPassView>().onShopPackBuyClicked.Raise(3);
    MessageDialogView& pack = game.Shown<MessageDialogView>();
    const BigAmount gems = game.Held(CurrencyType::Premium);
    // The old season's screen closes, but the question about the pack stays. Its yes still counts
    // and brings the 50 gems of pack 3.
    game.Frame(kDay);    // Christmas, when a season begins
    EXPECT_FALSE(game.Find<SeasonPassView>());
    game.Tap(pack, "m_dialogButton1");
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 50);

    game.Get<ShopDomainController>().Pouch()._setShells(70);
    game.Create<SeasonPassPurchaseController>()->Initialize();
    game.Tap(game.Shown<SeasonPassPurchaseView>(), "m_buyButton");
    // Shows that the question was there, or its absence after the leap would prove nothing.
    EXPECT_TRUE(game.Find<MessageDialogView>());
    // Here the question itself must vanish with its season, so there is no yes left to tap.
    game.Frame(14 * kDay);
    EXPECT_FALSE(game.Find<MessageDialogView>());
    EXPECT_EQ(game.errors, "");
}
