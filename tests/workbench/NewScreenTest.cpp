/*
 * Makes one screen of each kind in a temporary copy of the project files it needs, then checks the
 * results and the cases in which Make must refuse.
 */
#include "ProjectFolder.h"
#include "engine/platform/Files.h"
#include "workbench/NewScreen.h"
#include "workbench/ScreenTemplates.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

namespace fs = std::filesystem;

TEST(NewScreen, WritesWhatIsMissingAndNeverWritesOver) {
    const fs::path game = fs::path(testing::TempDir()) / "newScreen", real = ProjectFolder();
    // The folder's name is fixed, so leftovers of a run that broke off would make Make find its
    // screens there already.
    fs::remove_all(game);
    for (const templates::File& line : templates::kLines)
        ASSERT_TRUE(Files::Write(game / line.path, Files::Read(real / line.path).value()));

    std::ofstream(game / "own.txt") << "as any program writes it";
    // A file written the plain way shows which permissions are usual here, whatever the user's
    // settings, and the made files must have the same.
    const fs::perms own = fs::status(game / "own.txt").permissions();
    for (const char* kind : {"popup", "panel", "screen"}) {
        const NewScreen screen{.kind = kind, .name = std::string("Old") + kind};
        const NewScreen::Result made = screen.Make(game);
        EXPECT_EQ(made.error, "");
        for (const std::string& file : made.files) {
            // A "$" left in a file would be a placeholder that was never filled in.
            EXPECT_THAT(Files::Read(game / file).value(), testing::Not(testing::HasSubstr("$"))) << file;
            EXPECT_EQ(fs::status(game / file).permissions(), own) << file << ": others can't read it";
        }
        EXPECT_THAT(screen.Make(game).error, testing::HasSubstr("is there already"));
    }
    const std::string texts = Files::Read(game / "GameData/texts/texts.csv").value();
    // The line break before the key proves that it starts a line of its own.
    EXPECT_THAT(texts, testing::HasSubstr("\n#UI_OLDPOPUP_TITLE,"));
    ASSERT_TRUE(Files::Write(game / "src/services/Login.h", "class LoginController;"));
    EXPECT_EQ((NewScreen{.kind = "popup", .name = "Login"}.Make(game).error),
              "LoginController is there already");
    EXPECT_EQ((NewScreen{.kind = "popup", .name = "../Way"}.Make(game).files), std::vector<std::string>());
    fs::remove_all(game);
}
