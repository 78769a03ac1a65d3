/*
 * Draws views offscreen and checks the pixels. Two tests compare a whole shot with a stored PNG
 * through ExpectPicture; the others look for changes between shots, for draw calls, or for the
 * colour at a few points. The studio here is 360 by 640 while views are laid out 1080 wide, so
 * three view units fall on one pixel. A test is skipped when the studio is not ready to draw.
 */
#include "ProjectFolder.h"
#include "ViewTest.h"
#include "engine/gfx/Device.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"

namespace {
// What the interface looks like, against pictures that a person has looked at. To take over a change:
//     cp $TMPDIR/NAME.png tests/engine/ui/NAME.png
class InterfacePictureTest : public ViewTest {
protected:
    InterfacePictureTest() : ViewTest({360, 640}, true) {}

    // Skipping or a failed ASSERT leaves only this helper, not the test that called it, so a test
    // should do nothing after it that relies on the comparison.
    void ExpectPicture(const std::string& name, std::string_view view) {
        if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
        Show(view);
        const Picture shot = studio.Shot();
        const std::string made = testing::TempDir() + name + ".png";
        // Written before the stored picture is read, so that a new test without one still leaves a
        // file that can be looked at and copied.
        WritePicture(shot, made);
        const std::optional<Picture> expected =
            ReadPicture(ProjectFolder() / "tests/engine/ui" / (name + ".png"));
        ASSERT_TRUE(expected) << made;
        // Small differences pass; the limit is on the difference of the two pictures as a whole.
        EXPECT_LT(PictureDifference(shot, *expected), 0.5) << made;
    }
};
}    // namespace

TEST_F(InterfacePictureTest, ShapesLettersAndPictures) {
    // The buttons are 320 wide and start at 40, 380 and 720, which leaves gaps of 20 and ends the
    // row at 1040.
    ExpectPicture("widgets", R"({ "kids": [
        { "rect": "fill", "shape": "panelBody" },
        { "repeat": [ {"x": 40, "look": "green"}, {"x": 380, "look": "gem"}, {"x": 720, "look": "danger"} ],
          "use": "parts/button", "rect": "tl {x} 40 320 114", "args": { "look": "{look}", "icon": "tex.currency.Coins", "text": "#UI_OK" } },
        { "rect": "tl 40 200 300 300", "shape": "medallion", "kids": [ { "rect": "fill 20", "shape": "medalFace" } ] },
        { "rect": "tl 400 260 300 120", "turn": -12, "pivot": [0.5, 0.5], "shape": "plaque" },
        { "rect": "tl 760 200 280 300", "alpha": 0.5, "shape": "cardSelected", "kids": [ { "rect": "fill 40", "img": "tex.ore.ore1Copper" } ] },
        { "use": "parts/slider", "rect": "tl 40 560 1000 36", "sample": 0.3 },
        { "rect": "tl 40 660 1000 160", "text": { "style": "titleXL", "align": "center" }, "sample": "Медный клык 12" },
        { "rect": "tl 40 840 1000 200", "text": { "style": "body", "wrap": true }, "sample": "The camp dug on <color=red>without</color> you for <size=60>7</size> hours, and <b>filled</b> every sack it could find in the tents." }
    ] })");
}

TEST_F(InterfacePictureTest, WhatRestsIsKeptAndLooksTheSame) {
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    Object& view = Show(R"({ "kids": [
        { "rect": "tl 40 100 1000 600", "shape": "panelBody", "alpha": 0.7 },
        { "rect": "tl 300 200 300 300", "img": "tex.ore.ore1Copper" },
        { "rect": "tl 40 300 1000 160", "id": "count", "text": { "style": "titleXL", "align": "center" } }
    ] })");
    Label& count = Find<Label>(view, "count");
    const Device& device = studio.GetServices().Get<Device>();
    constexpr double kFrame = 1 / 60.0;
    // The label has no text yet, so the first pass compares "12" with an empty place.
    Picture before = studio.Shot();
    for (const char* text : {"12", "13"}) {
        count.SetText(text);
        studio.Run(kFrame);
        // Several calls show that the parts of the view were drawn anew for the changed text.
        EXPECT_GT(device.LastFrame().drawCalls, 2);
        const Picture drawn = studio.Shot();
        EXPECT_GT(PictureDifference(drawn, before), 0.01) << "the change must be seen at once";
        // Ten frames without a change give the interface time to come to rest.
        studio.Run(10 * kFrame);
        // At rest one call is enough for everything. With a graphics card the count is not
        // checked.
        EXPECT_TRUE(device.HasGraphicsCard() || device.LastFrame().drawCalls == 1);
        // The next pass starts from the picture at rest, so "13" must replace what was kept for
        // "12".
        before = studio.Shot();
        EXPECT_LT(PictureDifference(drawn, before), 0.02);
    }
}

TEST_F(InterfacePictureTest, PicturesStayWhereTheyAreWhenMoreComeThanThereWasRoomFor) {
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    constexpr int kSide = Pictures::kSize;
    const auto plain = [](uint8_t red, uint8_t green) {
        Picture picture{.width = kSide, .height = kSide};
        for (int i = 0; i < kSide * kSide; ++i)
            picture.pixels.insert(picture.pixels.end(), {red, green, 0, 255});
        return picture;
    };
    Pictures& pictures = studio.GetServices().Get<Pictures>();
    pictures.Set("first", plain(255, 0));
    // Forty black pictures between the red and the green one: if either lost its place, its half
    // of the screen would show another colour.
    for (int i = 0; i < 40; ++i) pictures.Set("other" + std::to_string(i), plain(0, 0));
    pictures.Set("last", plain(0, 255));
    Object& view = Show(
        R"({ "kids": [ { "rect": "tl 0 0 540 1920", "id": "left" }, { "rect": "tl 540 0 540 1920", "id": "right" } ] })");
    Find<Rectangle>(view, "left").GetObject().Add<Image>().SetPicture("first");
    Find<Rectangle>(view, "right").GetObject().Add<Image>().SetPicture("last");
    studio.Run(0.1);
    const Picture shot = studio.Shot();
    // Each half is 180 pixels wide in the shot, so 90 and 270 are their middles. Channel 0 is red,
    // channel 1 green.
    EXPECT_GT(shot.At(90, 320)[0], 250);
    EXPECT_GT(shot.At(270, 320)[1], 250);
}

TEST_F(InterfacePictureTest, PicturesComeBackHoweverManyWereShownSince) {
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    constexpr int kCount = Pictures::kMostLayers + 20;
    for (int i = 0; i < kCount; ++i) {
        Picture dot{.width = 2, .height = 2, .pixels = {}};
        // Red carries the picture's number, so that the colour on the screen tells which one is
        // shown. It wraps above 255, which leaves number 7 unambiguous.
        for (int pixel = 0; pixel < 4; ++pixel)
            dot.pixels.insert(dot.pixels.end(), {static_cast<uint8_t>(i), 0, 100, 255});
        WriteAsset("dots/" + std::to_string(i) + ".png", dot);
    }
    Pictures& pictures = studio.GetServices().Get<Pictures>();
    // The file dots/7.png is found under the name "dots.7". A layer below zero counts as not
    // shown.
    const auto isShown = [&](int number) {
        return pictures.Region(*pictures.Find("dots." + std::to_string(number)), 100).layer >= 0;
    };
    for (int i = 0; i < kCount; ++i) {
        EXPECT_TRUE(isShown(i)) << i;
        // Time passes only after every tenth picture, so ten are asked for between two runs.
        if (i % 10 == 9) studio.Run(0.1);
    }
    Object& view = Show(R"({ "kids": [ { "rect": "fill", "id": "all" } ] })");
    // Number 7 was asked for early, and more pictures than kMostLayers have followed it.
    Find<Rectangle>(view, "all").GetObject().Add<Image>().SetPicture("dots.7");
    studio.Run(0.1);
    EXPECT_NEAR(studio.Shot().At(180, 320)[0], 7, 1);
    EXPECT_NEAR(studio.Shot().At(180, 320)[2], 100, 1);
}

TEST_F(InterfacePictureTest, ListsAreCutAtTheirEdges) {
    // The content of 900 by 900 starts 80 left of and 60 above its window of 700 by 700, so it
    // also reaches 120 past the right edge and 140 past the lower one. The turned plaques test the
    // cut with slanted sides.
    ExpectPicture("cut", R"({ "kids": [ { "rect": "fill", "shape": "menuBeam" },
        { "rect": "tl 100 100 700 700", "scroll": {}, "kids": [ { "rect": "tl -80 -60 900 900", "layout": { "grid": [280, 280], "gap": 12 }, "kids": [
            { "repeat": 9, "shape": "card", "kids": [ { "rect": "c 0 0 200 80", "turn": 30, "pivot": [0.5, 0.5], "shape": "plaque" },
                { "rect": "fill", "text": { "style": "valueXL", "align": "center" }, "sample": "{i*111}" } ] } ] } ] } ] })");
}
