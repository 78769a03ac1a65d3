/*
 * Walks from the home screen through the tribe's board to the orders, chiefs, building and beacon
 * panels, tapping buttons by name and reading toasts and labels. The fixture enters the home
 * activity first, because the panels are opened through its controller. Game state is changed
 * directly where a test needs it, then frames are run so that marks and open panels can follow.
 * Several tests show a panel again and go on with the view they already hold, since it is reused.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/scene/FieldPath.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/economy/beacon/BeaconView.h"
#include "screens/economy/beacon/MineStatSelection.h"
#include "screens/economy/buildings/BuildingInfo.h"
#include "screens/economy/buildings/BuildingShopTileRenderData.h"
#include "screens/economy/orders/OrdersSide.h"
#include "screens/economy/tribe/TribeView.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/home/MainMenuView.h"
#include "screens/liveops/offers/OfferBuildingView.h"
#include "screens/progression/chapters/ChapterInfo.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

// The tribe's board and what lies behind it.

namespace {
class Tribe : public testing::Test {
protected:
    Tribe() {
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(4, 0.05);
    }
    // Reached through HomeController, so it can be used only while that controller exists.
    HomeBuildingPanelController& Panels() {
        return *game.Get<ControllerController>()
                    .GetController<HomeController>()
                    ->Context()
                    .BuildingPanelController;
    }
    Campaign& Camp() { return game.Get<CampaignDomainController>().CurrentCampaign(); }
    // Empty when no toast is up, so a missing message fails the comparison and the test goes on.
    std::string Toast() {
        const View* toast = game.Get<ViewController>().GetView(ToastView::StaticClass());
        return toast ? toast->GetObject().GetBelow<UILocalizedText>()->Text() : "";
    }
    // Loops over a copy, since delivering may change the list that Orders returns. Each order is
    // then taken from the live list with its id as the index. The goods given are just the
    // quantity it asks for.
    void DeliverEverything() {
        auto& orders = game.Get<OrderDomainController>();
        for (const Order& order : std::vector(orders.Orders(OrderType::Area))) {
            game.Give(order.itemType, order.quantity);
            orders.Deliver(orders.Orders(OrderType::Area)[order.id]);
        }
    }

    Screens game;
};
}    // namespace

// The button to the next hall has an order of answers: the last chapter comes before open orders,
// and only when neither holds does it move the chapter on by one.
TEST_F(Tribe, LeadsToTheNextHallAsLongAsThereIsOne) {
    const int chapter = Camp().CurrentAreaIndex();
    Panels().ShowPanel(MainMenuToggleType::Relics);
    TribeView& board = game.Shown<TribeView>();
    game.Tap(board, "m_lockedRunesButton");
    EXPECT_EQ(Toast(), "After chapter 1");
    game.Tap(board, "m_ordersButton");
    OrdersSideView& orders = game.Shown<OrdersSideView>();
    game.Tap(orders, "m_unlockGreatHallButton");
    EXPECT_EQ(Toast(), "Deliver every order first");

    // Opened again, it shows how things stand now, in the same view.
    DeliverEverything();
    Panels().ShowPanel<OrdersSideController>({});
    EXPECT_EQ(&game.Shown<OrdersSideView>(), &orders);
    game.Tap(orders, "m_unlockGreatHallButton");
    EXPECT_EQ(Camp().CurrentAreaIndex(), chapter + 1);
    game.Tap(game.Shown<ChapterInfoView>(), "m_backButton");
    Panels().ShowPanel(MainMenuToggleType::Relics);
    EXPECT_TRUE(game.Part(game.Shown<TribeView>(), "m_lockedSkillTreeButton").IsActive());

    while (!Camp().IsLastAreaReached()) Camp().GoToNextAreaWithoutReset();
    Panels().ShowPanel<OrdersSideController>({});
    game.Tap(game.Shown<OrdersSideView>(), "m_unlockGreatHallButton");
    EXPECT_EQ(Toast(), "Last chapter") << "orders that are still open lead nowhere either";
    DeliverEverything();
    // With everything delivered in the last chapter, the Tasks toggle mustn't stay marked. The
    // mark is read only after these frames, which give it time to follow.
    game.Run(2.5, 0.05);
    BaseToggle& place = *game.Part(game.Shown<MainMenuView>(), "MENU_TOGGLE:Tasks").Get<BaseToggle>();
    EXPECT_FALSE(FindByFields(place, "m_notification")->IsActive()) << "nothing waits any more";
    EXPECT_EQ(game.errors, "");
}

TEST_F(Tribe, IsMarkedWhereNewsLiesBehindItAndOpensAgainOnTheWayBack) {
    EXPECT_EQ(game.Get<DeveloperCommands>().Take("no-guide"), "");
    Camp().SetArea(6);
    game.Run(2.5, 0.05);
    // Looked up once and kept, so the same object is read before and after the prestige arrives.
    const Object* mark = FindByFields(
        *game.Part(game.Shown<MainMenuView>(), "MENU_TOGGLE:Relics").Get<BaseToggle>(), "m_notification");
    EXPECT_FALSE(mark->IsActive());
    game.Give(CurrencyType::Prestige, 100);    // the first rune can be carved
    game.Run(2.5, 0.05);
    EXPECT_TRUE(mark->IsActive());

    // Set up only now, for the change of activity behind the chiefs button and the way back.
    game.Get<ViewTransitionController>().Initialize([] {});
    game.Run(0.5, 0.05);
    Panels().ShowPanel(MainMenuToggleType::Relics);
    game.Tap(game.Shown<TribeView>(), "m_chiefsButton");
    game.Run(2, 0.05);
    // The board has to be gone here, or finding it after NavigateBack would prove nothing.
    EXPECT_FALSE(game.Find<TribeView>());
    game.Get<ActivityTransitionController>().NavigateBack();
    game.Run(4, 0.05);
    EXPECT_TRUE(game.Find<TribeView>());
    EXPECT_EQ(game.errors, "");
}

// The tower has no panel until it stands, while the statue brings up an offer without any panel
// controller becoming active. Once the tower is unlocked, its panel opens and its tile counts as
// purchased.
TEST_F(Tribe, BuildingsTellWhatTheyDoOnceTheyStand) {
    auto& buildings = game.Get<BuildingsDomainController>();
    const auto& tiles = game.Get<BuildingShopTileRenderData::Factory>();
    const MapObjectID tower{MapObjectType::Tower}, statue{MapObjectType::RedRockBooster};
    Panels().ShowPanel(tower, false);
    EXPECT_FALSE(Panels().IsAnyControllerActive()) << "it isn't there yet";
    EXPECT_FALSE(tiles.Create(tower)->purchased);
    Panels().ShowPanel(statue, false);
    OfferBuildingView& offer = game.Shown<OfferBuildingView>();
    EXPECT_FALSE(Panels().IsAnyControllerActive()) << "this one is sold where it will stand";
    game.Tap(offer, "m_backButton");

    buildings.UnlockBuildingSilently(tower);
    // The tile data is created again, so that it is built from the state after the unlock.
    EXPECT_TRUE(tiles.Create(tower)->purchased) << "nobody pays for it twice";
    Panels().ShowPanel(tower, false);
    const std::vector<UILocalizedText*> lines =
        game.Shown<BuildingInfoView>().GetObject().AllBelow<UILocalizedText>();
    // The expected text is taken from the building's own definition, which must have at least one
    // stat.
    const std::string bonus = buildings.GetDefinition(tower)->statValuePairs.begin()->second;
    EXPECT_TRUE(std::ranges::any_of(lines, [&](auto* line) { return line->Text() == bonus; })) << bonus;
    EXPECT_EQ(game.errors, "");
}

TEST_F(Tribe, BeaconBettersTheMinesItIsPaidFor) {
    auto& beacon = game.Get<BeaconDomainController>();
    game.Give(CurrencyType::AdToken, 5);
    Panels().ShowPanel({MapObjectType::Beacon}, false);
    BeaconView& view = game.Shown<BeaconView>();
    // Collected anew at each use, because showing the panel again after UnlockMineSet brings a
    // second row.
    const auto rows = [&] { return view.GetObject().AllBelow<BeaconMineSetTileView>(); };
    const auto upgrade = [&](size_t row) {
        game.Tap(*FindByFields(*rows()[row], "upgradeButton")->Get<BaseButton>());
        game.Run(0.7, 0.05);
    };
    // Has to come before UnlockBeackon, since the refusal is what is tested here.
    upgrade(0);
    EXPECT_EQ(Toast(), "Beacon: from chapter 3") << "it would be paid and do nothing";

    beacon.UnlockBeackon();
    game.Get<MineDomainController>().UnlockMineSet(1);
    Panels().ShowPanel({MapObjectType::Beacon}, false);    // the same view, with a row more
    game.Run(0.7, 0.05);
    ASSERT_EQ(rows().size(), 2u);
    upgrade(1);
    MineStatSelectionView& choice = game.Shown<MineStatSelectionView>();
    game.Tap(choice, "m_shippingSpeedButton");
    // Shipping speed is the middle one of the three levels, and row 1 belongs to set 1.
    EXPECT_EQ(beacon.GetSet(1)->StatLevels(), (MineSetStatModData::Levels{0, 1, 0}));
    EXPECT_LT(game.Held(CurrencyType::AdToken), 5);
    const auto* speed = FindByFields(*rows()[1], "shipSpeedLabel")->Get<Label>();
    EXPECT_NE(speed->Text(), "-");

    // Who owns no-ads gets tokens once a day, also in a panel that stands open meanwhile.
    game.Get<AdDomainController>().SetNoAdsEnabled();
    // Noted after the upgrade, whose price would otherwise blur the 20 tokens expected.
    const BigAmount before = game.Held(CurrencyType::AdToken);
    game.Tap(view, "m_noAdsButton");
    EXPECT_EQ(game.Held(CurrencyType::AdToken), before + 20);
    EXPECT_FALSE(game.Part(view, "m_noAdsContainer").IsActive());
    // Only the clock moves on by a day. The container must come back within half a second of
    // frames, without the panel being shown again.
    game.Get<TimeProvider>().OffsetTime(TimeSpan::FromDays(1));
    game.Run(0.5, 0.05);
    EXPECT_TRUE(game.Part(view, "m_noAdsContainer").IsActive());
    EXPECT_EQ(game.errors, "");
}
