/*
 * Plays small scripts against views and checks what is logged, then checks sample texts in another
 * language. Play runs a script for ten seconds with the log captured and returns the lines, so a
 * script that meets no trouble returns none. Views are drawn at 1080 by 1920, where one view unit
 * is one pixel.
 */
#include "ViewTest.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "engine/script/Script.h"
#include "engine/script/ScriptEyes.h"
#include "engine/ui/Label.h"
#include "presentation/widgets/BaseButton.h"

#include <gmock/gmock.h>

namespace {
class ViewScriptTest : public ViewTest {
protected:
    ViewScriptTest() : ViewTest({1080, 1920}, true) {}

    // All that is said while a script plays.
    std::vector<std::string> Play(std::string_view text) {
        // Declared before the capture, which writes into it until the end of the function.
        std::vector<std::string> lines;
        const Log::Capture log([&](LogLevel, std::string_view line) { lines.emplace_back(line); }, true);
        const ScriptEyes eyes(studio.GetServices());
        Script script(studio.GetServices(), eyes, "play", text);
        script.Start();
        studio.Run(10);
        // A script has to end the engine by itself within the ten seconds.
        EXPECT_TRUE(studio.GetServices().Get<Engine>().IsOver());
        return lines;
    }
};
}    // namespace

TEST_F(ViewScriptTest, ScrollsToWhatItTapsInAListWithinAList) {
    // The strip lies 900 to 1200 down in a window 600 high, and row6 lies 2400 to 2800 along a
    // window 1080 wide, so both lists have to scroll before the tap can land.
    Object& view = Show(R"({ "kids": [ { "rect": "tl 0 0 1080 600", "scroll": {}, "hit": "rect", "kids": [
        { "rect": "row-t 0 0 0 0", "fit": "y", "layout": { "column": true }, "kids": [
            { "rect": "tl 0 0 1080 900" },
            { "rect": "tl 0 0 1080 300", "scroll": { "axis": "x" }, "hit": "rect", "kids": [
                { "rect": "col-l 0 0 0 0", "fit": "x", "layout": { "row": true }, "kids": [
                    { "repeat": 9, "id": "row{i}", "rect": "tl 0 0 400 300", "shape": "card", "button": {} } ] } ] }
        ] } ] } ] })");
    int clicks = 0;
    Subscriptions listening;
    listening.Listen(Find<BaseButton>(view, "row6").onClick, [&] { ++clicks; });
    EXPECT_THAT(Play("tap BaseButton[6]\nexpect-seen BaseButton[6]\nexpect-seen BaseButton[0]"),
                testing::ElementsAre(testing::HasSubstr("play:3: expect-seen BaseButton[0]: ")))
        << "the first one has left the list's window";
    EXPECT_EQ(clicks, 1);
}

TEST_F(ViewScriptTest, WarnsOnceOfTextsThatDoNotFitAndOfPicturesThatStayBlank) {
    Show(R"({ "kids": [
        { "id": "long", "rect": "tl 0 0 90 40", "text": {}, "sample": "Much longer than its place" },
        { "id": "good", "rect": "tl 0 90 900 60", "text": {}, "sample": "Short" },
        { "id": "hidden", "rect": "tl 0 0 90 40", "alpha": 0, "text": {}, "sample": "Nobody can see this one" },
        { "id": "icon", "rect": "tl 0 200 90 90", "img": "", "sample": "tex.none" } ] })");
    EXPECT_THAT(
        Play("wait 0.1\nresize 540 960\nwait 0.1"),
        testing::ElementsAre(
            "Script: play:1: ui/test.view:2: long: \"Much longer than its place\" doesn't fit into 90 x 40",
            "Script: play:1: ui/test.view:5: icon: tex.none stays blank"));
}

TEST_F(ViewScriptTest, SamplesSpeakTheChosenLanguage) {
    const char* view = R"({ "kids": [
        { "id": "level", "rect": "fill", "text": {}, "sample": { "#MINE_LEVEL": [4] } },
        { "id": "sold", "rect": "fill", "text": {}, "sample": { "#TASK_SELL_ITEM": ["5,000", "#ITEM_COPPER"] } },
        { "id": "ok", "rect": "fill", "text": "#UI_CANCEL" } ] })";
    // The language is chosen before the view is made, since its texts are looked up from then on.
    ASSERT_TRUE(studio.Speak("German"));
    Object& german = Show(view);
    EXPECT_EQ(Find<Label>(german, "level").Text(), "Stufe 4");
    EXPECT_THAT(Find<Label>(german, "sold").Text(), testing::HasSubstr("Kupfer"));
    EXPECT_EQ(Find<Label>(german, "ok").Text(), "Abbrechen");
}
