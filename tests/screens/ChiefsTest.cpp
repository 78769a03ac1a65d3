/*
 * Drives the promotion screen of one chief with presses and taps and checks what a promotion
 * costs. The fixture owns a single card of him and enters the activity; the tests then set his
 * level and the wallet directly and let frames run, since a held button promotes as time passes.
 * Levels are paid in valor until a star is due, which is paid in cards after a confirmation.
 */
#include "core/IdleNotation.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "screens/progression/chiefs/ManagerPromoteActivity.h"
#include "screens/progression/chiefs/ManagerPromoteConfirm.h"

namespace {
constexpr int kStarLevel = 20;    // the first one that takes cards

class Promotion : public testing::Test {
protected:
    Promotion() {
        chiefs.AddManager(kBucket, 1);
        game.Get<ActivityController>().EnterActivity<ManagerPromoteActivity>(
            ManagerPromoteActivity::For(kBucket));
        game.Run(1, 0.05);
    }
    BaseButton& Button() {
        return *game.Get<ViewController>()
                    .GetView(ManagerPromoteFullView::StaticClass())
                    ->GetChildObjectByName("m_promoteButton")
                    ->Get<BaseButton>();
    }
    // Filters a copy of the whole list instead of asking for one view, so that a second popup
    // above the first would be counted.
    std::vector<View*> Popups() {
        std::vector<View*> popups = game.Get<ViewController>().Views();
        std::erase_if(popups, [](View* view) { return !CastTo<ManagerPromoteConfirmView>(view); });
        return popups;
    }
    int Level() { return chiefs.GetManager(kBucket)->Level(); }

    Screens game;
    Manager20DomainController& chiefs = game.Get<Manager20DomainController>();
};
}    // namespace

// A held button spends valor, but cards only once the player has agreed.
TEST_F(Promotion, AsksOnceBeforeItSpendsCards) {
    // The second card becomes the one duplicate that the star takes; none is left at the end.
    chiefs.AddManager(kBucket, 1);
    // Level 14 leaves six promotions for valor. The button is held longer than they take, so
    // reaching exactly 20 shows that the star stopped it.
    chiefs.GetManager(kBucket)->SetLevel(kStarLevel - 6);
    game.Give(CurrencyType::ValorToken, 100000);
    game.Run(0.1, 0.05);
    game.Press(Button());
    game.Run(3, 0.02);
    EXPECT_EQ(Level(), kStarLevel);
    ASSERT_EQ(Popups().size(), 1U);
    game.Lift(Button());
    game.Run(1, 0.05);
    // Lifting the finger must neither close the question nor ask it again.
    ASSERT_EQ(Popups().size(), 1U);

    // Read after the six paid levels, so that the star alone could change it.
    const BigAmount valor = game.Held(CurrencyType::ValorToken);
    BaseButton& confirm = *Popups().front()->GetChildObjectByName("m_confirmButton")->Get<BaseButton>();
    game.Tap(confirm);
    game.Run(1, 0.05);
    EXPECT_EQ(Level(), kStarLevel + 1);
    EXPECT_EQ(chiefs.GetDuplicateCount(kBucket), 0);
    EXPECT_EQ(game.Held(CurrencyType::ValorToken), valor) << "a star costs cards alone";
    EXPECT_TRUE(Popups().empty());
    EXPECT_EQ(game.errors, "");
}

TEST_F(Promotion, StopsWhenTheValorIsSpent) {
    game.Give(CurrencyType::ValorToken, 10);
    game.Run(0.1, 0.05);
    game.Press(Button());
    game.Run(3, 0.02);
    game.Lift(Button());
    const int reached = Level();
    EXPECT_GT(reached, 0);
    EXPECT_FALSE(Button().interactable);
    // The button isn't interactable any more, yet a tap on it has to be answered with a toast.
    game.Tap(Button());
    game.Run(0.5, 0.05);
    EXPECT_EQ(Level(), reached);
    EXPECT_TRUE(game.Get<ViewController>().GetView(ToastView::StaticClass())) << "it says why";
}

TEST_F(Promotion, ReadsAsWithinReachExactlyWhenItIs) {
    Manager20& chief = *chiefs.GetManager(kBucket);
    chief.SetLevel(249);
    game.Get<StatModifierDomainController>().Register(StatModifierHelper::ManagerUpgradeValorPrice(0.9871f));
    const BigAmount price = chiefs.GetUpgradePrice(chief).price;
    ASSERT_GT(price, 100000) << "smaller ones are written out";
    // The wallet is set to exactly one short of the price. Both numbers are above 100000 and
    // shortened when shown, so plain rounding could make them read alike, and the player would see
    // a price that seems paid for but isn't.
    game.Get<InventoryDomainController>().ReplaceCurrency(CurrencyType::ValorToken, price - 1);
    // Entered again, because the level, the price and the wallet were changed behind the screen.
    game.Get<ActivityController>().EnterActivity<ManagerPromoteActivity>(
        ManagerPromoteActivity::For(kBucket));
    game.Run(1, 0.05);
    const auto shown = [&] {
        return game.Text(game.Shown<ManagerPromoteFullView>(), "m_managerTile.m_valorCostLabel");
    };
    EXPECT_NE(shown(), idleNotation::Held(price - 1));
    game.Give(CurrencyType::ValorToken, 1);
    game.Run(0.2, 0.05);
    EXPECT_EQ(shown(), idleNotation::Held(price));
}
