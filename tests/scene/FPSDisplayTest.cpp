/*
 * Checks the text of the frame time display and, by counting bright pixels, that it is drawn only
 * while showFPS is set.
 */
#include "ProjectFolder.h"
#include "scene/FPSDisplay.h"

#include "engine/scene/Scene.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>

TEST(FPSDisplay, WritesTheFrameTimeAlongTheLowerEdge) {
    SceneStudio studio(ProjectFolder(), {270, 480});
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    FPSDisplay& display = studio.GetServices().Get<Scene>().Make("fps").Add<FPSDisplay>();
    const auto written = [&](int from, int to) {
        studio.Run(1. / 30);
        const Picture shot = studio.Shot();
        int pixels = 0;
        for (int y = from; y < to; ++y)
            for (int x = 0; x < shot.width; ++x) pixels += shot.At(x, y)[1] > 128;
        return pixels;
    };
    studio.Run(3);
    EXPECT_EQ(display.Text(), "33.3 ms (33.3 ms average, 30 fps)");
    EXPECT_EQ(written(0, 480), 0);
    display.showFPS = true;
    // 2 * 480 / 100 is 9 in whole numbers, so the text must lie in rows 471 to 479; the check
    // above them leaves out two more rows.
    EXPECT_GT(written(480 - 2 * 480 / 100, 480), 40);
    EXPECT_EQ(written(0, 480 - 2 * 480 / 100 - 2), 0);
    display.showFPS = false;
    EXPECT_EQ(written(0, 480), 0);
}
