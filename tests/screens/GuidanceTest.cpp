#include "economy/mines/MineDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/mine/MineView.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/guidance/ActionLinkExecutionController.h"

// Asked twice before the panel opens, it still begins with the first button; and each tap does what it always
// does.
TEST(Guidance, LeadsFromOneButtonToTheNext) {
    Screens game;
    game.BuildMines(1, 0);
    game.Give(CurrencyType::Coins, 1e6);
    game.Get<ActivityController>().EnterActivity<HomeActivity>();
    game.Run(4, 0.05);
    HomeContext& home = game.Get<ControllerController>().GetController<HomeController>()->Context();
    const char* const buttons[] = {"m_miningRateVector.m_upgradeButton",
                                   "m_loadCapacityVector.m_upgradeButton"};
    const ActionLink link{MapObjectID{MapObjectType::Mine, 1}, "MineView", {}, {buttons[0], buttons[1]}};
    for (int i = 0; i < 2; ++i) game.Get<ActionLinkExecutionController>().Start(home, link);
    home.BuildingPanelController->ShowMineView(1);
    game.Run(1.5, 0.05);

    View& panel = *game.Get<ViewController>().GetView(MineView::StaticClass());
    for (const char* button : buttons) {
        EXPECT_TRUE(game.Get<ScreenLocker>().IsTutorialLocked());
        game.Tap(*panel.GetChildObjectByName(button)->Get<BaseButton>());
        game.Run(0.5, 0.05);
    }
    const Mine& mine = *game.Get<MineDomainController>().GetMine(1);
    EXPECT_EQ(mine.GetLevel(MineStat::MiningRate), 1);
    EXPECT_EQ(mine.GetLevel(MineStat::LoadCapacity), 1);
    EXPECT_FALSE(game.Get<ScreenLocker>().IsTutorialLocked());
    EXPECT_EQ(game.errors, "");
}
