/*
 * Opens the shop by its controller, lets frames pass, and compares what the view shows with what
 * the shop's domain controller and the wallet hold. The roulette is driven both directly, with a
 * chosen prize, and by its spin event, where the draw is left to the game. Time moves only as the
 * tests ask for it, so each wait is there to let an animation, a load or a closing view finish
 * before the next look.
 */
#include "engine/ui/ScrollView.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/Screens.h"
#include "presentation/currency/UnseenRewards.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/offers/ShopOfferComponent.h"
#include "screens/liveops/shop/ShopController.h"
#include "screens/liveops/shop/roulette/ShopRouletteAutoScroll.h"

#include <algorithm>
#include <cmath>

namespace {
class ShopScreen : public testing::Test {
protected:
    // The second of frames gives the view time to fill. Tests keep the returned controller in a
    // local, so it lives at least as long as they look at the view.
    std::shared_ptr<ShopController> Open() {
        const auto shop = game.Get<EntityControllerFactory>().Create<ShopController>();
        shop->Initialize(nullptr);
        game.Run(1, 0.05);
        return shop;
    }
    // Looks the view up at each call and dereferences it, so it may be used only while a shop is
    // open. To ask whether the view is gone, go to the ViewController itself.
    ShopFullView& View() {
        return *CastTo<ShopFullView>(game.Get<ViewController>().GetView(ShopFullView::StaticClass()));
    }
    void Tap(std::string_view button) { game.Tap(*View().GetChildObjectByName(button)->Get<BaseButton>()); }

    Screens game;
};
}    // namespace

// Whatever is drawn, the wallet has it at once; the counters tell when the strip stands on it.
TEST_F(ShopScreen, PaysTheRoulettesPrizeBeforeTheStripStopsOnIt) {
    const auto shop = Open();
    const ScrollView& strip = *View().GetChildObjectByName("m_roulette.m_rouletteStrip")->Get<ScrollView>();
    const auto& prizes = ShopRouletteController::RouletteContent();
    for (int place = 0; place < static_cast<int>(prizes.size()); ++place) {
        bool hasStopped = false;
        // Shows a given place without a draw, so that the loop can try every prize and not just
        // the one luck picks.
        View().ShowRoulette(place, [&] { hasStopped = true; });
        EXPECT_EQ(game.Locks(), 1);
        while (!hasStopped) game.Frame(0.02);
        const float middle = strip.GetObject().Get<Rectangle>()->WorldCenter().x;
        const auto items = strip.GetObject().AllBelow<ShopRouletteItem>();
        // The strip stands on the item whose centre is nearest to its own, measured along x only.
        const auto shown = std::ranges::min_element(items, {}, [&](const ShopRouletteItem* item) {
            return std::abs(item->GetObject().Get<Rectangle>()->WorldCenter().x - middle);
        });
        const int count = static_cast<int>(prizes.size());
        // The strip repeats the prizes, and the item at index 8 carries the first one. Were there
        // 6 prizes, the item at index 9 would give (9 + 6 - 2) % 6 = 1, the second prize. Adding
        // count first keeps the number from going below zero.
        EXPECT_EQ((shown - items.begin() + count - 8 % count) % count, place);
        EXPECT_NEAR((*shown)->GetObject().Get<Rectangle>()->WorldCenter().x, middle, 2);
        // The lock taken when the spin began may outlast the stop a little, but no longer than
        // this.
        game.Run(0.3, 0.02);
        EXPECT_EQ(game.Locks(), 0);
    }

    // What the counters show: the wallet less what the player hasn't seen arrive. Summed over
    // several currencies, because the test can't know which of them the draw will pay.
    const auto all = [&] {
        BigAmount sum;
        for (const CurrencyType type :
             {CurrencyType::Premium, CurrencyType::ValorToken, CurrencyType::OrcBooster,
              CurrencyType::RefineryBooster, CurrencyType::ProductionBooster})
            sum += game.Held(type) - game.Get<UnseenRewards>().Unseen(type);
        return sum;
    };
    const BigAmount before = all();
    View().onSpinClicked.Raise();
    EXPECT_TRUE(game.Get<ShopDomainController>().Roulette().IsFreeSpinClaimed());
    // The prize is in Held and in Unseen alike, so the difference stays. When the strip has
    // stopped, Unseen lets go of it and the sum rises.
    EXPECT_EQ(all(), before) << "nobody gives the prize away";
    game.Run(3, 0.05);
    EXPECT_GT(all(), before);
    EXPECT_EQ(game.errors, "");
}

TEST_F(ShopScreen, SaysWhatGemsAreFor) {
    const auto shop = Open();
    std::string caption;
    for (const UILocalizedText* text :
         View().GetChildObjectByName("m_roulette.m_rouletteGemSpinButton")->AllBelow<UILocalizedText>(true))
        caption += text->Text() + " ";
    // Each text adds a blank after itself, hence the one at the end.
    EXPECT_EQ(caption, "Spin 25 ");
}

// What moves asks for sixty pictures a second.
TEST_F(ShopScreen, LetsTheRouletteDriftOnlyWhereItIsSeen) {
    const auto shop = Open();
    const ScrollView& strip = *View().GetChildObjectByName("m_roulette.m_rouletteStrip")->Get<ScrollView>();
    ScrollView& list = *View().GetChildObjectByName("m_scrollRect")->Get<ScrollView>();
    list.GlideTo(*strip.GetObject().Get<Rectangle>(), 0);
    game.Run(1.5, 0.05);
    // Below zero, so the strip drifts towards smaller x.
    EXPECT_EQ(strip.Velocity().x, -140);
    View().SetNormalizedPosition(0);    // to the gems, at the end
    game.Run(0.1, 0.05);
    EXPECT_EQ(strip.Velocity().x, 0);
}

TEST_F(ShopScreen, StaysWhereItStandsWhileItIsBoughtFrom) {
    const auto shop = Open();
    const ScrollView& list = *View().GetChildObjectByName("m_scrollRect")->Get<ScrollView>();
    View().SetNormalizedPosition(0);
    game.Run(0.5, 0.05);
    const Vec2 place = list.content->Place();
    // Makes sure the list is really scrolled down. At the top, a jump back to the top would go
    // unnoticed.
    EXPECT_GT(place.y, 1000);
    for (int purchase = 0; purchase < 10; ++purchase) {
        // Reports the purchase as done, with no sheet in between, since only the refilling of the
        // list matters here. The place must be equal to the last digit after each of the ten.
        game.Get<ShopDomainController>().HandleInAppPurchaseSuccess(InAppId::InAppId01, false);
        game.Run(0.2, 0.05);
        EXPECT_EQ(list.content->Place(), place) << purchase;
    }
    EXPECT_EQ(game.errors, "");
}

// New data may come while the tiles of the last are still being loaded.
TEST_F(ShopScreen, ShowsEachOfferOnceAndLeavesNothingBehind) {
    const auto offers = [&] { return View().GetObject().AllBelow<ShopOfferComponent>().size(); };
    size_t expected = 0;
    for (int visit = 0; visit < 3; ++visit) {
        const auto shop = game.Get<EntityControllerFactory>().Create<ShopController>();
        shop->Initialize(nullptr);
        // Ten updates within 0.2 seconds, before the longer wait below lets the loading come to
        // rest.
        for (int i = 0; i < 10; ++i) {
            game.Get<ShopDomainController>().onShopUpdated.Raise();
            game.Frame(0.02);
        }
        game.Run(1, 0.05);
        // The first visit sets the number the later ones must meet. The floor of two at the end
        // keeps an empty shop from passing.
        if (visit == 0) expected = offers();
        EXPECT_EQ(offers(), expected);
        shop->Shutdown();
        game.Run(1, 0.05);
        EXPECT_EQ(game.Get<ViewController>().GetView(ShopFullView::StaticClass()), nullptr);
        // The local still holds the controller here, so it must be Shutdown that unsubscribes, not
        // the destructor.
        EXPECT_FALSE(game.Get<ShopDomainController>().onShopUpdated.HasSubscribers());
        EXPECT_EQ(game.Locks(), 0);
    }
    EXPECT_GE(expected, 2u);
    EXPECT_EQ(game.errors, "");
}
