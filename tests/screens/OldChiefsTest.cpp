/*
 * Drives the screen of the old chiefs by taps and checks the outcome in ManagerDomainController.
 * The fixture hires out no one: it creates five chiefs, opens the screen and gives it a second.
 * Each helper taps and then waits another second, so a test can name the next button without
 * caring which view has come to the top.
 */
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"
#include "screens/progression/oldChiefs/Managers.h"

namespace {
class OldChiefs : public testing::Test {
protected:
    OldChiefs() {
        for (int i = 0; i < 5; ++i) chiefs.CreateManager(0);
        game.Get<EntityControllerFactory>().Create<ManagersController>()->Initialize();
        game.Run(1, 0.05);
    }
    // Fails on an empty screen, as it follows the focus pointer without a check.
    View& Top() { return *game.Get<ViewController>().GetFocusView(); }
    void Tap(std::string_view button) {
        game.Tap(*Top().GetChildObjectByName(button)->Get<BaseButton>());
        game.Run(1, 0.05);
    }
    void TapChief(int place) {    // also one further down the list
        Top()
            .GetObject()
            .AllBelow<ManagerTileView>()
            .at(place)
            ->GetObject()
            .Get<BaseButton>()
            ->onClick.Raise();
        game.Run(1, 0.05);
    }

    Screens game;
    // Declared after game because it is taken from it, and members are built in that order. The
    // constructor's body already uses it.
    ManagerDomainController& chiefs = game.Get<ManagerDomainController>();
};
}    // namespace

TEST_F(OldChiefs, StepDownForAnotherOnlyIfTheyWereChosen) {
    // A reference to the living list: its indices shift when a chief is hired. The plain pointers
    // beside it keep naming the same two chiefs.
    const auto& looking = chiefs.UnemployedManagers();
    const Manager *first = looking[0].get(), *spared = looking[2].get();
    TapChief(0);
    Tap("m_hireButton");
    ASSERT_TRUE(chiefs.IsHired(*first));

    TapChief(0);
    Tap("m_promoteButton");
    // With the first one hired, four are still looking and the spared one has moved from index 2
    // to 1. On the screen he is tile 2, the last to be tapped below.
    ASSERT_EQ(looking[1].get(), spared);
    // The first is himself; the fourth is one too many.
    for (const int chosen : {1, 3, 4, 2}) TapChief(chosen);
    Tap("m_promoteButton");
    EXPECT_EQ(first->Level(), 1);
    // Three of the four gave up their place for the promotion, and the one who was tapped too late
    // is left.
    ASSERT_EQ(looking.size(), 1u);
    EXPECT_EQ(looking[0].get(), spared);
    EXPECT_EQ(game.errors, "");
}

TEST_F(OldChiefs, TakeGemsForASeatOnceEach) {
    // Brings the purse to exactly 249 whatever the game starts with. That is one gem short of both
    // seats, 100 + 150.
    game.Give(CurrencyType::Premium, BigAmount(249) - game.Held(CurrencyType::Premium));
    Tap("m_addSlotButton");
    Tap("m_addSlotButton");
    EXPECT_EQ(chiefs.Slots(), 3);
    EXPECT_EQ(game.Held(CurrencyType::Premium), 149) << "the first new seat costs 100";
    Tap("m_addSlotButton");
    EXPECT_EQ(chiefs.Slots(), 3) << "the next one 150";
    EXPECT_EQ(game.Held(CurrencyType::Premium), 149);
}
