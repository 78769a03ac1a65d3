/*
 * Reports times away to the game and checks the goods paid and the popup that tells of them. The
 * reports are raised straight on IdleTimeService, so no real absence is played. Goods arrive
 * whether or not the popup opens; the popup also needs an enabled controller and an absence that
 * is long enough and doesn't come from an ad. The callback given to EnableController runs once the
 * player is through with it.
 */
#include "core/IdleTimeService.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/economy/welcomeBack/WelcomeBackView.h"
#include "services/ads/AdDomainController.h"
#include "services/ads/AdService.h"
#include "services/online/RemoteConfig.h"

// What a player finds who comes back.

namespace {
class WelcomeBack : public testing::Test {
protected:
    WelcomeBack() { game.BuildMines(1, 5); }
    // Leaves the game's clock where it is apart from the second of frames, in which the goods
    // arrive and the popup can open.
    void ComeBackAfter(double seconds) {
        game.Get<IdleTimeService>().OnIdleValueUpdated.Raise(TimeSpan::FromSeconds(seconds));
        game.Run(1, 0.05);
    }
    // A view may still be found after it was closed, so only an active one counts. Tap needs the
    // popup to be up.
    View* Shown() {
        View* view = game.Get<ViewController>().GetView(WelcomeBackView::StaticClass());
        return view && view->GetObject().IsActive() ? view : nullptr;
    }
    void Tap(const char* name) {
        game.Tap(*Shown()->GetChildObjectByName(name)->Get<Rectangle>());
        game.Run(1, 0.05);
    }
    // The file has to be written before RemoteConfig initializes, or the group in it would come
    // too late.
    void OfferDoubling() {
        game.folders.WriteUserFile("remoteConfig.json",
                                   R"({"STR_NO_WELCOMEBACK_X2_TEST_GROUP_ID": "CONTROL"})");
        game.Get<RemoteConfig>().Initialize([] {});
        game.Run(1);
    }
    Screens game;
    WelcomeBackController& controller = game.Get<WelcomeBackController>();
};
}    // namespace

TEST_F(WelcomeBack, OnlyLongAbsencesAreWorthAPopup) {
    // Reported before the controller is enabled, these 100 seconds mustn't be lost: enabling it
    // brings up their popup.
    ComeBackAfter(100);
    EXPECT_FALSE(Shown()) << "nobody sees to the time away yet";
    bool isSeen = false;
    controller.EnableController([&] { isSeen = true; });
    game.Run(1, 0.05);
    ASSERT_TRUE(Shown());
    EXPECT_FALSE(isSeen);
    Tap("m_okButton");
    EXPECT_FALSE(Shown());
    EXPECT_TRUE(isSeen);

    struct Case {
        double secondsAway;
        bool afterAd, isShown;
    };
    // 30 seconds are just enough, 29.9 aren't. An ad excuses one absence only: the same 100
    // seconds show nothing right after it and a popup the next time.
    for (const auto& [secondsAway, afterAd, isShown] :
         {Case{29.9, false, false}, Case{30, false, true}, Case{100, true, false}, Case{100, false, true}}) {
        const float before = game.Held(ItemType::Copper);
        if (afterAd) game.Get<AdService>().onAdStarted.Raise();
        ComeBackAfter(secondsAway);
        EXPECT_EQ(Shown() != nullptr, isShown) << secondsAway;
        EXPECT_GT(game.Held(ItemType::Copper), before) << secondsAway;
        EXPECT_FALSE(game.Get<IdleRewardDomainController>().IdleRewardReady());
        if (Shown()) Tap("m_okButton");
    }
    EXPECT_EQ(game.errors, "");
}

// On a desktop each change of windows is a time away, and they come in quick succession.
TEST_F(WelcomeBack, ReportsThatFollowEachOtherAreToldOnceAndWhole) {
    controller.EnableController(nullptr);
    const float rate = game.Get<MineDomainController>().GetMine(1)->GetMiningRate();
    // Unlike ComeBackAfter this runs no frames, so the loop alone sets the 0 to 4 between the
    // reports.
    const auto comeBack = [&](double seconds) {
        game.Get<IdleTimeService>().OnIdleValueUpdated.Raise(TimeSpan::FromSeconds(seconds));
    };
    for (int framesBetween = 0; framesBetween < 5; ++framesBetween) {
        const float before = game.Held(ItemType::Copper);
        comeBack(1000);
        for (int i = 0; i < framesBetween; ++i) game.Frame(0.01);
        comeBack(40);
        game.Run(1, 0.05);
        // 1000 + 40 = 1040 seconds of mining. With the first report lost it would be about 40,
        // with it paid twice about 2040.
        EXPECT_NEAR((game.Held(ItemType::Copper) - before) / rate, 1040, 100) << framesBetween;
        ASSERT_TRUE(Shown());
        EXPECT_FALSE(game.Get<IdleRewardDomainController>().IdleRewardReady());
        EXPECT_FALSE(Shown()->GetObject().AllBelow<WelcomeBackItemTileView>().empty()) << framesBetween;
        Tap("m_okButton");
        EXPECT_FALSE(Shown());
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(WelcomeBack, GoodsAreDoubledForWhoNeedsNoAds) {
    OfferDoubling();
    controller.EnableController(nullptr);
    const float before = game.Held(ItemType::Copper);
    ComeBackAfter(300);
    const float once = game.Held(ItemType::Copper) - before;
    Tap("m_okButton");
    game.Get<AdDomainController>().SetNoAdsEnabled();
    ComeBackAfter(302);    // five minutes aren't enough, a little more are
    // The sum covers both absences: 1 for the first and 2 * 302 / 300 for the doubled second make
    // about 3.01 times once. Without doubling it would be about 2.01.
    EXPECT_GT(game.Held(ItemType::Copper) - before, 2.9f * once);
    EXPECT_EQ(Shown()->GetChildObjectByName("m_miscLabel")->Get<UILocalizedText>()->Text(),
              "All goods doubled");
    EXPECT_EQ(game.errors, "");
}

// The camp waits behind it.
TEST_F(WelcomeBack, IsOverWhenTheOfferThatItLedToHasClosed) {
    OfferDoubling();
    game.Get<AdService>().Initialize([] {});
    game.Run(2);    // the first ad loads
    ComeBackAfter(1000);
    int seen = 0;
    controller.EnableController([&] { ++seen; });
    game.Run(1, 0.05);
    Tap("m_disableAdButton");
    EXPECT_FALSE(Shown());
    // The popup is gone, but the offer has taken its place, so the callback has to wait and then
    // run exactly once.
    EXPECT_EQ(seen, 0);
    game.Tap(
        *game.Get<ViewController>().GetFocusView()->GetChildObjectByName("m_backButton")->Get<Rectangle>());
    game.Run(1, 0.05);
    EXPECT_EQ(seen, 1);
    EXPECT_EQ(game.errors, "");
}
