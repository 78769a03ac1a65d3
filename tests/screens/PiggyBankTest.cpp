/*
 * Fills the piggy bank by spending spin tokens, reads its progress from a button widget and
 * empties it through the popup. Two widgets are registered and the first is taken away, so every
 * progress check depends on the second still being updated.
 */
#include "data/InventoryDomainController.h"
#include "engine/scene/Scene.h"
#include "liveops/shop/PiggyBankController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/piggyBank/CommonHomeWidgetsController.h"
#include "screens/liveops/piggyBank/PiggyBank.h"
#include "screens/liveops/piggyBank/PiggyBankHomeWidgetView.h"

// From the button on the map to the tokens in the wallet.
TEST(PiggyBank, FillsAtTheWheelAndIsBoughtOnce) {
    Screens game;
    game.folders.WriteUserFile("settings.json", R"({"store": "free"})");
    game.Get<PiggyBankController>().Initialize();
    Object& canvas = *game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/animatedCurrencyView.view");
    canvas.SetActive(true);
    const auto makeWidget = [&]() -> PiggyBankHomeWidgetView& {
        Object& button =
            *game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/parts/piggyBankButton.view", &canvas);
        button.SetActive(true);
        return *button.Get<PiggyBankHomeWidgetView>();
    };
    auto& widgets = game.Get<CommonHomeWidgetsController>();
    PiggyBankHomeWidgetView &home = makeWidget(), &wheel = makeWidget();
    // Joins the text of all labels under the button, so an exact match also proves that no other
    // label shows anything.
    const auto shown = [&] {
        std::string text;
        for (const UILocalizedText* label : wheel.GetObject().AllBelow<UILocalizedText>())
            text += label->Text();
        return text;
    };
    widgets.Register(home);
    widgets.Register(wheel);
    widgets.Unregister(home);    // gone after the next one has come

    // Gives and spends the same amount, so the wallet ends where it began and only the bank moves.
    // Each token spent adds two: 49 make 98.
    const auto spin = [&](int tokens) {
        game.Give(CurrencyType::SpinToken, tokens);
        game.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::SpinToken, tokens,
                                                             CurrencySpendReason::Undefined);
    };
    spin(49);
    EXPECT_EQ(shown(), "98/100");
    const auto tapButton = [&] {
        game.Tap(*wheel.GetObject().GetBelow<BaseButton>());
        game.Run(1, 0.05);
        return CastTo<PiggyBankView>(game.Get<ViewController>().GetView(PiggyBankView::StaticClass()));
    };
    PiggyBankView* popup = tapButton();
    ASSERT_TRUE(popup);
    EXPECT_FALSE(popup->GetChildObjectByName("m_buyButton")->IsActive());
    game.Tap(*popup->GetChildObjectByName("m_backButton")->Get<BaseButton>());
    game.Run(1, 0.05);

    spin(1);
    // Read after the last spin, so the 100 expected below can come only from the purchase.
    const BigAmount before = game.Held(CurrencyType::SpinToken);
    popup = tapButton();
    BaseButton& buy = *popup->GetChildObjectByName("m_buyButton")->Get<BaseButton>();
    EXPECT_EQ(buy.Text(), "Claim");
    game.Tap(buy);
    game.Run(1, 0.05);
    EXPECT_EQ(game.Held(CurrencyType::SpinToken), before + 100);
    // Buying starts a new round: the count returns to 0 and the goal rises from 100 to 130.
    EXPECT_EQ(shown(), "0/130");
    EXPECT_FALSE(popup->GetObject().IsActive());
    EXPECT_EQ(game.errors, "");
}
