/*
 * Runs the game for five seconds in frames of 0.05 s and expects the overlay's label to read 20,
 * since 1 / 0.05 = 20.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "presentation/Screens.h"
#include "presentation/widgets/FPSOverlayUpdater.h"

TEST(FPSOverlay, TellsDevelopersHowManyFramesAreDrawn) {
    Screens game;
    FPSOverlayUpdater::CreateFPSOverlay(game.GetServices());
    game.Run(5, 0.05);
    std::string shown;
    for (Object* root : game.Get<Scene>().Roots())
        if (root->Get<FPSOverlayUpdater>()) shown += root->AllBelow<Label>().at(0)->Text();
    EXPECT_EQ(shown, "20");
    EXPECT_EQ(game.errors, "");
}
