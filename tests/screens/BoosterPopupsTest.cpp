#include "data/InventoryDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "screens/economy/boosts/BoosterPurchaseController.h"
#include "screens/economy/boosts/BoostersController.h"
#include "screens/home/HomeContext.h"

// The popups that sell boosters and use them.

namespace {
class BoosterPopups : public testing::Test {
protected:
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
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(game.errors, "");
}

TEST_F(BoosterPopups, AreUsedBeforeGemsAre) {
    HomeContext home;
    HaveGems(ShopDomainController::coinsBoosterPrice);
    game.Give(CurrencyType::CoinsBooster, 1);
    game.Get<EntityControllerFactory>().Create<BoostersController>()->Initialize(home);
    BoostersView& popup = game.Shown<BoostersView>();
    const auto take = [&] {
        const BigAmount coins = game.Held(CurrencyType::Coins);
        popup.onCoinsBoostButtonClicked.Raise();
        game.Run(1, 0.05);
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
