/*
 * Runs CheckNames on the real project, which must miss nothing, and on a tiny made-up game whose
 * files mix good names, bad names and text that only looks like a name.
 */
#include "ProjectFolder.h"
#include "workbench/CheckNames.h"

#include <gmock/gmock.h>

#include <fstream>

namespace fs = std::filesystem;
using testing::ElementsAre;

TEST(CheckNames, FindsWhatTheGameNames) {
    EXPECT_THAT(CheckNames(ProjectFolder()).missing, testing::IsEmpty());
}

TEST(CheckNames, TellsWhereSomethingIsNamedThatIsNotThere) {
    // The process id keeps test runs that go on at the same time out of each other's folder.
    const fs::path game = fs::path(testing::TempDir()) / ("names" + std::to_string(getpid()));
    for (const char* folder : {"src", "GameData/texts", "assets/tex/ui", "assets/env"})
        fs::create_directories(game / folder);
    std::ofstream(game / "assets/tex/ui/close.png") << "";
    std::ofstream(game / "assets/env/camp.scene") << R"({"kids": [
        {"picture": "tex.ui.close", "sounds": ["au.pick", "au.{ore}"]}]})";
    // Only env.valley, ui.homeView and #UI_NO are to be reported as missing. The name in the
    // comment, the lone quote character, the unfinished "tex.ui." and "#UI_" and the colour must
    // not be.
    std::ofstream(game / "src/Camp.cpp") << R"(// "tex.ui.old"
        const char kQuote = '"', *kPrefix = "tex.ui.", *kScene = "env.camp", *kOther = "env.valley";
        Show("ui.homeView"); Show("ui.neverBuiltView");
        Say("#UI_OK"); Say("#UI_" + name); Say("#UI_NO"); Paint("#FFC000");)";
    std::ofstream(game / "GameData/texts/texts.csv") << "Key,English,German,Russian\n#UI_OK,OK,OK,OK\n";
    const NamedResources named = CheckNames(game);
    EXPECT_THAT(
        named.missing,
        ElementsAre("assets/env/camp.scene:2: There is no au.pick", "src/Camp.cpp:2: There is no env.valley",
                    "src/Camp.cpp:3: There is no ui.homeView", "src/Camp.cpp:4: There is no #UI_NO"));
    EXPECT_THAT(named.toCome, ElementsAre("ui.neverBuiltView"));
    fs::remove_all(game);
}
