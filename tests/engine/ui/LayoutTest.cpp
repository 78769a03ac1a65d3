/*
 * Shows little views written as JSON, lets the layout place them and compares the outcome as text.
 * Rectangles are read back from their world corners, so parents, anchors and scale have all had
 * their say, and are turned into left, top, width and height in whole pixels. Some tests change
 * the tree afterwards and ask for a rebuild at once instead of waiting for a frame.
 */
#include "engine/ui/Layout.h"

#include "ViewTest.h"
#include "engine/ui/Label.h"

namespace {
class LayoutTest : public ViewTest {
protected:
    // Left, top, width and height on the screen of 1080 x 1920.
    static std::string Placed(const Object& object) {
        // Corner 1 is the upper left and corner 3 the lower right. World y counts upwards, so a
        // top edge at 1900 reads as 20.
        const std::array<Vec2, 4> corners = object.Get<Rectangle>()->WorldCorners();
        const auto round = [](float value) { return std::to_string(std::lround(value)); };
        return round(corners[1].x) + " " + round(1920 - corners[1].y) + " " +
               round(corners[3].x - corners[0].x) + " " + round(corners[1].y - corners[0].y);
    }
    std::string PlacedKids(const Object& object) {
        std::string all;
        // Kids that are switched off are left out, as they hold no place in a group either.
        for (const Object* kid : object.Children())
            if (kid->IsActive()) all += (all.empty() ? "" : ", ") + Placed(*kid);
        return all;
    }
};
}    // namespace

TEST_F(LayoutTest, ShortRectanglesCountRightAndDownOrInwards) {
    // Worked out for two of them: "c 0 -60 100 50" has its top at (1920 - 50) / 2 - 60 = 875, and
    // "br 10 20 100 50" its left at 1080 - 10 - 100 = 970. In rows the first two numbers are the
    // margins left and right, in columns those above and below.
    const std::pair<const char*, const char*> cases[] = {
        {"fill", "0 0 1080 1920"},
        {"fill 10 20 30 40", "10 20 1040 1860"},
        {"tl 10 20 100 50", "10 20 100 50"},
        {"t 10 20 100 50", "500 20 100 50"},
        {"c 0 -60 100 50", "490 875 100 50"},
        {"br 10 20 100 50", "970 1850 100 50"},
        {"b 0 20 100 50", "490 1850 100 50"},
        {"row-t 10 20 30 50", "10 30 1050 50"},
        {"row-b 10 20 30 50", "10 1840 1050 50"},
        {"col-c 100 20 0 80", "500 100 80 1800"},
        {"col-r 100 20 5 80", "995 100 80 1800"},
    };
    for (const auto& [text, expected] : cases) {
        const Object& root = Show(std::string(R"({ "kids": [ { "rect": ")") + text + "\" } ] }");
        EXPECT_EQ(Placed(*root.Children()[0]), expected) << text;
    }
}

TEST_F(LayoutTest, GroupsPlaceTheirKids) {
    // In the second case the row is 100 + 10 + 60 = 170 wide, so it starts at 400 - 170 = 230, and
    // each kid stands on the lower edge: 300 - 40 = 260 and 300 - 80 = 220.
    const std::pair<const char*, const char*> cases[] = {
        {R"("row": true, "gap": 10, "pad": 5)", "5 5 100 40, 115 5 60 80"},
        {R"("row": true, "gap": 10, "align": "br")", "230 260 100 40, 340 220 60 80"},
        {R"("column": true, "gap": 10, "stretch": true)", "0 0 400 40, 0 50 400 80"},
        {R"("grid": [150, 90], "gap": [10, 20])", "0 0 150 90, 160 0 150 90"},
        {R"("grid": [150, 90], "columns": 1, "gap": [10, 20], "align": "t")", "125 0 150 90, 125 110 150 90"},
    };
    for (const auto& [layout, expected] : cases) {
        Object& root =
            Show(std::string(R"({ "kids": [ { "rect": "tl 0 0 400 300", "layout": { )") + layout +
                 R"( }, "kids": [ { "rect": "c 7 7 100 40" }, { "off": true }, { "rect": "tl 0 0 60 80" },
                                             { "rect": "br 0 0 1 1", "cell": { "ignore": true } } ] } ] })");
        const std::string placed = PlacedKids(*root.Children()[0]);
        // The last kid ignores the group, so it is cut off at the last comma and checked apart: it
        // must keep its own corner, whatever the layout. The kid that is off must not cost a gap.
        EXPECT_EQ(placed.substr(0, placed.rfind(", ")), expected) << layout;
        EXPECT_EQ(placed.substr(placed.rfind(", ") + 2), "399 299 1 1") << layout;
    }
}

TEST_F(LayoutTest, KidsThatGrowGiveWayAgain) {
    Object& root = Show(R"({ "kids": [ { "rect": "tl 0 0 400 100", "layout": { "row": true }, "kids": [
        { "rect": "l 0 0 100 100", "cell": { "grow": [1, 0] } }, { "rect": "l 0 0 50 100" } ] } ] })");
    Object& row = *root.Children()[0];
    Object& neighbour = *row.Children()[1];
    // The third round repeats the first on purpose. Having grown to 400, the kid must be measured
    // by its own 100 again, or the neighbour's 50 would no longer fit.
    for (const auto& [isThere, expected] : {std::pair{true, "0 0 350 100, 350 0 50 100"},
                                            {false, "0 0 400 100"},
                                            {true, "0 0 350 100, 350 0 50 100"}}) {
        neighbour.SetActive(isThere);
        layout::RebuildNow(*row.Get<Rectangle>());
        EXPECT_EQ(PlacedKids(row), expected);
    }
}

TEST_F(LayoutTest, ListsGrowWithTheirTilesInTheSameCall) {
    Object& root = Show(R"({ "kids": [ { "id": "list", "rect": "row-t 0 0 100 10", "fit": "y",
        "layout": { "flow": true, "gap": [10, 20], "pad": [0, 5, 0, 5] }, "kids": [
            { "rect": "t 0 0 1080 30" }, { "id": "tile", "template": true, "rect": "tl 0 0 500 100" } ] } ] })");
    Object& list = *root.Children()[0];
    Rectangle& rectangle = *list.Get<Rectangle>();
    // Padding of 5 above and below and the 30 of the first kid; the template takes no room.
    EXPECT_EQ(rectangle.Size().y, 40);
    for (int i = 0; i < 3; ++i)
        studio.GetServices().Get<NodeFiles>().Clone(*list.Children()[1])->SetActive(true);
    // Asked of the newest tile only, yet the list around it must grow in the same call.
    layout::RebuildNow(*list.Children().back()->Get<Rectangle>());
    EXPECT_EQ(rectangle.Size().y, 5 + 30 + 20 + 100 + 20 + 100 + 5);
    // Two tiles need 500 + 10 + 500 = 1010 of the 1080, so the third starts a new line. The list
    // itself begins at 100, which makes the first top 105.
    EXPECT_EQ(PlacedKids(list), "0 105 1080 30, 0 155 500 100, 510 155 500 100, 0 275 500 100");

    // What is on its way out leaves its place at once.
    list.Children().back()->Destroy();
    layout::RebuildNow(rectangle);
    EXPECT_EQ(rectangle.Size().y, 5 + 30 + 20 + 100 + 5);
}

TEST_F(LayoutTest, CanvasesKeepTheirWidthOnLongScreensAndTheirHeightOnOthers) {
    // The scale is the smaller of width / 1080 and height / 1920: for 1920 x 1080 that is 0.5625
    // and not 1.78, and the canvas gets wider instead of losing height.
    for (const auto& [window, scale] :
         {std::pair{IVec2(1080, 2400), 1.0f}, {IVec2(540, 960), 0.5f}, {IVec2(1920, 1080), 0.5625f}}) {
        studio.GetServices().Get<Device>().Resize(window);
        Object& root = Show(R"({})");
        EXPECT_FLOAT_EQ(root.LocalScale().x, scale);
        EXPECT_EQ(root.Get<Rectangle>()->Size(), Vec2(window) / scale);
        EXPECT_EQ(root.Get<Rectangle>()->WorldCorners()[2], Vec2(window));
    }
}

TEST_F(LayoutTest, WhoMovesAnObjectMovesItsPlace) {
    Object& root = Show(
        R"({ "kids": [ { "rect": "tl 0 0 400 300", "kids": [ { "rect": "br 10 20 100 50" } ] }, { "rect": "c 0 0 10 10" } ] })");
    Object& thing = *root.Children()[0]->Children()[0];
    thing.SetParent(root.Children()[1], true);    // flies off from where it was
    thing.SetPosition(thing.Position() + Vec3(0, 30, 0));
    // Gives the layout time to run, which must not pull the object back: its top was 300 - 50 - 20
    // = 230 and stays at 200 after the move by 30.
    studio.Run(0.04);
    EXPECT_EQ(Placed(thing), "290 200 100 50");
    // The place still counts from the lower right corner, now that of the new parent, which lies
    // (5, -5) from the middle of its 10 x 10.
    EXPECT_EQ(thing.Get<Rectangle>()->Place(), Vec2(thing.LocalPosition()) - Vec2(5, -5));
}
