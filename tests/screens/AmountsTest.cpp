/*
 * Feeds uneven amounts of money through the real screens and checks that what players read agrees
 * with what they can do and fits its place. The fixture brings the game to a state with mines and
 * panels by developer commands, and the tests then set balances and read labels and buttons.
 * Prices and balances grow by uneven factors, so their digits differ at every size.
 */
#include "core/IdleNotation.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/script/Eyesores.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/economy/mines/MineUpgradeableVectorComponent.h"
#include "screens/economy/mines/MineView.h"
#include "screens/economy/production/ProductionView.h"
#include "screens/economy/storage/StorageView.h"
#include "screens/home/HomeActivity.h"

#include <gmock/gmock.h>

#include <set>

// Amounts that never end in zeros, from the first coin to more than anybody will have.
namespace {
// The loops stop below this: from 12.34 in steps of 371.3 that makes 23 prices, from 1.234 in
// steps of 7373737.3 nine amounts.
constexpr double kMost = 1e60;

class Amounts : public testing::Test {
protected:
    Amounts() {
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(4, 0.05);
        for (const char* step : {"no-guide", "step 60", "chapter 6", "plans", "mines 3"}) Say(step);
        game.Run(3, 0.05);
    }
    // An empty answer means the command was taken; anything else is reported with the step's name,
    // and the test goes on.
    void Say(const std::string& step) { EXPECT_EQ(game.Get<DeveloperCommands>().Take(step), "") << step; }

    Screens game;
};
}    // namespace

TEST_F(Amounts, ReadAsWithinReachExactlyWhenTheButtonWorks) {
    Say("open Mine 1");
    auto& card =
        *FindByFields(game.Shown<MineView>(), "m_miningRateVector")->Get<MineUpgradeableVectorComponent>();
    auto& wallet = game.Get<InventoryDomainController>();
    for (BigAmount price = 12.34; price < kMost; price *= 371.3) {
        // For a price of 12.34 the smaller balance is 12.338766, just too little. Rounding both to
        // the same text would then show a price that seems affordable on a button that does not
        // work.
        for (const double factor : {0.9999, 1.0}) {
            wallet.ReplaceCurrency(CurrencyType::Coins, price * factor);
            MineUpgradeableVectorRenderData data;
            data.upgradePrice = price;
            data.upgradeAvailable = [&] { return wallet.Has(CurrencyType::Coins, price); };
            card.SetData(data, "{0}");
            const bool readsTheSame = card.UpgradeButton()->Text() == idleNotation::Held(price * factor);
            EXPECT_EQ(readsTheSame, card.UpgradeButton()->interactable) << price.ToText() << " x " << factor;
        }
    }
}

// Bonuses leave fractions: the next slot costs 485.437 coins.
TEST_F(Amounts, NameForASlotWhatItTakesWhileItIsOutOfReach) {
    game.Get<StatModifierDomainController>().Register(StatModifierHelper::ProducerSlotPrice(1 / 1.03f));
    // 485.437 is 500 / 1.03. With 485 coins the label must say 486, since 485 would look like
    // enough; once 486 are held, it may drop the fraction and say 485.
    game.Get<InventoryDomainController>().ReplaceCurrency(CurrencyType::Coins, 485);
    Say("open Refinery");
    ProductionView& view = game.Shown<ProductionView>();
    EXPECT_EQ(game.Text(view, "m_unlockSlotPriceLabel"), "486");
    game.Give(CurrencyType::Coins, 1);
    game.Run(0.2, 0.05);
    EXPECT_EQ(game.Text(view, "m_unlockSlotPriceLabel"), "485");
}

TEST_F(Amounts, FitWhereTheyStandInEveryLanguage) {
    // Findings are gathered first and asserted once at the end, so one run lists every distinct
    // one with its language.
    std::set<std::string> eyesores;
    for (const char* language : {"English", "German", "Russian"}) {
        Say(std::string("language ") + language);
        for (const char* panel : {"open Mine 2", "open Storage", "open Refinery", "open OrdersSide"}) {
            Say(panel);
            game.Run(1, 0.1);
            if (StorageView* storage = game.Find<StorageView>()) game.Tap(*storage, "ITEM_TOGGLE:0");
            for (BigAmount amount = 1.234; amount < kMost; amount *= 7373737.3) {
                Say("give Coins " + amount.ToText());
                // The other goods stop growing at 1e30, which the sixth amount is the first to
                // exceed, while coins go on.
                Say("give everything " + BigAmount::Min(amount, 1e30).ToText());
                game.Run(0.4, 0.2);
                for (const Object* root : game.Get<Scene>().Roots())
                    for (const std::string& eyesore : FindEyesores(*root))
                        eyesores.insert(language + (": " + eyesore));
            }
        }
    }
    EXPECT_THAT(eyesores, testing::IsEmpty());
    EXPECT_EQ(game.errors, "");
}
