/*
 * Drives the booster popups as a player would and compares the wallet before and after. One test
 * buys a pack through the confirmation dialog, one moves the clock while popups stand open, and
 * one spends boosters and then gems until neither is left. Each ends by checking that the game
 * logged no errors.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/boosts/BoosterPurchaseController.h"
#include "screens/economy/boosts/BoostersController.h"
#include "screens/home/HomeContext.h"

// The popups that sell boosters and use them.

namespace {
class BoosterPopups : public testing::Test {
protected:
    // Empties the balance before giving, so the count is exact whatever the game started with.
    void HaveGems(int count) {
        auto& wallet = game.Get<InventoryDomainController>();
        wallet.RemoveCurrency({CurrencyType::Premium, game.Held(CurrencyType::Premium)},
                              CurrencySpendReason::Undefined);
        game.Give(CurrencyType::Premium, count);
    }

    Screens game;
};
}    // namespace

TEST_F(BoosterPopups, AreSoldInPacksToWhoConfirmsIt) {
    int completed = 0;
    const auto open = [&]() -> BoosterPurchaseView& {
        game.Get<EntityControllerFactory>().Create<BoosterPurchaseController>()->Initialize(
            CurrencyType::OrcBooster, [&] { ++completed; });
        return game.Shown<BoosterPurchaseView>();
    };
    HaveGems(0);
    const BigAmount before = game.Held(CurrencyType::OrcBooster);
    BoosterPurchaseView& popup = open();
    game.Tap(popup, "m_buyButton");
    EXPECT_TRUE(popup.GetObject().IsActive()) << "it stays, for the other ways";
    game.Tap(popup, "m_backButton");

    HaveGems(1000);
    game.Tap(open(), "m_buyButton");
    EXPECT_EQ(game.Held(CurrencyType::Premium), 1000) << "not yet confirmed";
    game.Tap(game.Shown<MessageDialogView>(), "m_dialogButton1");
    EXPECT_LT(game.Held(CurrencyType::Premium), 1000);
    EXPECT_GT(game.Held(CurrencyType::OrcBooster), before);
    // The first popup was left without a purchase and shares this counter, so a callback on that
    // path would make it 2.
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(game.errors, "");
}

TEST_F(BoosterPopups, FollowTheTimeWhileTheyStandOpen) {
    HomeContext home;
    auto& boosters = game.Get<BoostersDomainController>();
    // Shifting the clock alone is not enough; the frames after it give the open popup time to
    // notice.
    const auto pass = [&](TimeSpan time) {
        game.Get<TimeProvider>().OffsetTime(time);
        game.Run(0.5, 0.05);
    };
    game.BuildMines(1, 0);
    boosters.MineBoost().ActivateBoost();
    boosters.OrcsBoost().GetBooster(1).ActivateBoost();
    game.Give(CurrencyType::TimeBooster, 1);
    game.Create<BoostersController>()->Initialize(home);
    BoostersView& popup = game.Shown<BoostersView>();
    const auto& skipTime = *game.Part(popup, "m_timeBoostButton").Get<BaseButton>();
    EXPECT_FALSE(game.Part(popup, "m_mineBoostButton").IsActive());
    // Holding a TimeBooster does not enable the button while the boosts run; it becomes usable
    // once two hours have passed.
    EXPECT_FALSE(skipTime.interactable);
    pass(TimeSpan::FromHours(2));
    EXPECT_TRUE(game.Part(popup, "m_mineBoostButton").IsActive());
    EXPECT_TRUE(skipTime.interactable);
    game.Tap(popup, "m_backButton");

    // With these views used up the sale opens without its ad panel, and a day later the same open
    // popup must show it again.
    boosters.SetDailyAdViews({5, 5, 5});
    game.Create<BoosterPurchaseController>()->Initialize(CurrencyType::OrcBooster, [] {});
    BoosterPurchaseView& sale = game.Shown<BoosterPurchaseView>();
    EXPECT_FALSE(game.Part(sale, "m_adPanel").IsActive());
    pass(TimeSpan::FromHours(24));
    EXPECT_TRUE(game.Part(sale, "m_adPanel").IsActive());
    EXPECT_EQ(game.errors, "");
}

TEST_F(BoosterPopups, AreUsedBeforeGemsAre) {
    HomeContext home;
    // Gems for exactly one purchase and a single booster allow two takes: the first must use the
    // booster and leave the gems alone, the second must bring the gems to 0.
    HaveGems(ShopDomainController::coinsBoosterPrice);
    game.Give(CurrencyType::CoinsBooster, 1);
    game.Get<EntityControllerFactory>().Create<BoostersController>()->Initialize(home);
    BoostersView& popup = game.Shown<BoostersView>();
    const auto take = [&] {
        const BigAmount coins = game.Held(CurrencyType::Coins);
        // The event is raised directly instead of tapping the button, so the third attempt reaches
        // the handler, which has to refuse by itself.
        popup.onCoinsBoostButtonClicked.Raise();
        game.Run(1, 0.05);
        // Success is read from the coins alone, so nothing else may add coins during this second,
        // or the last take would seem to work.
        return game.Held(CurrencyType::Coins) > coins;
    };
    EXPECT_TRUE(take());
    EXPECT_EQ(game.Held(CurrencyType::CoinsBooster), 0);
    EXPECT_EQ(game.Held(CurrencyType::Premium), ShopDomainController::coinsBoosterPrice);
    EXPECT_TRUE(take());
    EXPECT_EQ(game.Held(CurrencyType::Premium), 0);
    EXPECT_FALSE(take()) << "there is nothing left to pay with";
    EXPECT_EQ(game.errors, "");
}
