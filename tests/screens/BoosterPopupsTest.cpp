#include "data/InventoryDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/boost/BoosterPurchaseController.h"
#include "screens/economy/boost/BoostersController.h"
#include "screens/home/HomeContext.h"

// The popups that sell boosters and use them.

namespace {
class BoosterPopups : public testing::Test {
protected:
    template <class V>
    V& Shown() {
        game.Run(0.7, 0.05);
        View* view = game.Get<ViewController>().GetView(V::StaticClass());
        if (!view || !view->GetObject().IsActive())
            throw std::runtime_error(std::string(V::StaticClass().Name()) + " isn't there");
        return *CastTo<V>(view);
    }
    void Tap(View& view, const char* name) {
        game.Tap(*view.GetChildObjectByName(name)->Get<BaseButton>());
        game.Run(0.5, 0.05);
    }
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
        return Shown<BoosterPurchaseView>();
    };
    HaveGems(0);
    const BigAmount before = game.Held(CurrencyType::OrcBooster);
    BoosterPurchaseView& popup = open();
    Tap(popup, "m_buyButton");
    EXPECT_TRUE(popup.GetObject().IsActive()) << "it stays, for the other ways";
    Tap(popup, "m_backButton");

    HaveGems(1000);
    Tap(open(), "m_buyButton");
    EXPECT_EQ(game.Held(CurrencyType::Premium), 1000) << "not yet confirmed";
    Tap(Shown<MessageDialogView>(), "m_dialogButton1");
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
    BoostersView& popup = Shown<BoostersView>();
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
