/*
 * Opens chests through LootboxOpener in a whole game that Screens puts together. The fixture
 * enters the home activity and lets it settle; a test then hands over the contents and runs frames
 * until the lootbox activity is no longer the current one. In the first test the holdings are read
 * right after Open, before a frame has passed, and again after the show, so a reward that waits
 * for the show or is paid twice is caught. The last test opens a chest for a camp that isn't being
 * played.
 */
#include "data/InventoryDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "screens/home/HomeActivity.h"
#include "screens/progression/chests/LootboxOpenActivity.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "screens/progression/chiefs/Manager20RenderData.h"
#include "screens/settings/Settings.h"

namespace {
class Chest : public testing::Test {
protected:
    Chest() {
        game.Get<ViewTransitionController>().Initialize(nullptr);
        game.BuildMines(1, 0);
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(4, 0.05);
    }
    bool IsOpening() {
        return CastTo<LootboxOpenActivity>(game.Get<ActivityController>().CurrentActivity()) != nullptr;
    }
    // Counts the chief himself as one card on top of his duplicates, so five cards read as 1 + 4.
    int Cards(int id) { return chiefs.Has(id) + chiefs.GetDuplicateCount(id); }

    Screens game;
    Manager20DomainController& chiefs = game.Get<Manager20DomainController>();
    LootboxOpener& opener = game.Get<LootboxOpener>();
};
}    // namespace

TEST_F(Chest, IsThePlayersBeforeItFallsAndEndsHoweverTheyTap) {
    int opened = 0;
    Subscriptions listening;
    listening.Listen(game.Get<LootboxDomainController>().onChestsOpened, [&](int count) { opened += count; });
    const float rate = game.Get<MineDomainController>().GetMine(1)->GetMiningRate();

    // kBucket lies in two chests, 3 + 2 = 5 cards, and the valor adds up to 50 + 70 = 120. The
    // third chest is empty and still counts as opened, which makes three.
    const LootboxUnboxedContent some{1, {{kBucket, 3}, {2, 1}}, 50},
        five{2, {{kBucket, 2}, {2, 1}, {3, 1}, {4, 1}, {5, 1}}, 70}, empty;
    opener.Open({some, five, empty});
    EXPECT_EQ(Cards(kBucket), 5);
    EXPECT_EQ(Cards(5), 1);
    EXPECT_EQ(game.Held(CurrencyType::ValorToken), 120);
    EXPECT_EQ(opened, 3);
    EXPECT_GT(game.Get<MineDomainController>().GetMine(1)->GetMiningRate(), rate)
        << "a new chief works at once";

    int frames = 0;
    // The limit ends the loop if the show hangs; the home activity is then missing below, and the
    // test fails instead of running on.
    for (game.Run(0.2, 0.05); IsOpening() && frames < 2000; ++frames) {
        View* view = game.Get<ViewController>().GetView(LootboxOpenView::StaticClass());
        // Skip is tapped at frames 60, 157, 254 and so on, next at the others.
        const bool skips = frames % 97 == 60;
        if (view)
            game.Tap(*view->GetChildObjectByName(skips ? "m_skipButton" : "m_nextButton")->Get<BaseButton>());
        game.Frame(0.03);
    }
    EXPECT_GT(frames, 100);
    EXPECT_TRUE(CastTo<HomeActivity>(game.Get<ActivityController>().CurrentActivity()));
    EXPECT_EQ(Cards(kBucket), 5);
    EXPECT_EQ(game.Held(CurrencyType::ValorToken), 120);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Chest, GoesOnAfterEveryPopup) {
    opener.Open({{2, {{kBucket, 2}, {2, 1}, {3, 1}, {4, 1}, {5, 1}}, 70}});
    int frames = 0;
    for (game.Run(0.2, 0.05); IsOpening() && frames < 1000; ++frames) {
        if (frames % 37 == 30) {    // at another moment of the show each time
            const auto popup = game.Create<SettingsController>();
            popup->Initialize();
            game.Run(1, 0.05);
            popup->Shutdown();
            game.Run(0.5, 0.05);
        }
        if (View* view = game.Get<ViewController>().GetView(LootboxOpenView::StaticClass()))
            game.Tap(*view->GetChildObjectByName("m_nextButton")->Get<BaseButton>());
        game.Frame(0.03);
    }
    EXPECT_FALSE(IsOpening());
    EXPECT_EQ(game.errors, "");
}

TEST_F(Chest, OfTheMainCampIsKeptThereDuringAnEvent) {
    chiefs.AddManager(kBucket, 1);
    game.Give(CurrencyType::ValorToken, 5);
    GameState& state = game.Get<GameState>();
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    // Cards looks at the chiefs of the camp being played, here those of the event, so this number
    // must not move.
    const int cards = Cards(kBucket);
    opener.Open({{0, {{kBucket, 2}, {2, 1}}, 10}}, CampaignType::Main);
    EXPECT_EQ(Cards(kBucket), cards) << "the event has chiefs of its own";
    const auto owners = game.Get<LootboxDomainController>().ChiefsOf(CampaignType::Main);
    const auto card =
        game.Get<Manager20RenderData::Factory>().CreateWithCounter(*owners->GetManager(kBucket), 2, *owners);
    EXPECT_EQ(card->duplicatesCount, 2) << "and his card doesn't count theirs";
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    // One card from the start and two from the chest make 3, and 5 + 10 valor make 15.
    EXPECT_EQ(Cards(kBucket), 3);
    EXPECT_EQ(Cards(2), 1);
    EXPECT_EQ(game.Held(CurrencyType::ValorToken), 15);
}
