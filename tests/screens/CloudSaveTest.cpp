/*
 * Plays out what happens when the camp on the device meets a copy in the cloud, which is a plain
 * folder named in the settings here. The fixture saves its camp, signs in once to lay it in that
 * folder, and then rewrites the copy's description so that it claims to be further. Tests come
 * home or press the settings button, answer the view that offers the copy, and compare the files
 * on both sides. Pending writes are finished before files are read, as the outcome is judged by
 * what lies on disk.
 */
#include "engine/platform/FileWriter.h"
#include "engine/ui/Label.h"
#include "presentation/ControllerController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "screens/home/cloud/CloudSaveFound.h"
#include "services/online/GPSAdapter.h"
#include "services/saves/ProfileController.h"

namespace {
// A camp with a copy in the cloud that is three chapters further.
class CloudCopy : public testing::Test {
protected:
    // The order matters: the settings name the folder first, saving is enabled before the camp is
    // saved, and the sign-in needs that camp to make a copy of it. The own profile is read last,
    // as the state that later comparisons start from.
    CloudCopy() {
        game.folders.WriteUserFile("settings.json",
                                   R"({"cloudFolder": ")" + (game.folders.User() / "cloud").string() + "\"}");
        game.Get<ProfileController>().Initialize([] {}, [] {}, [](const std::string&) {});
        game.Get<ProfileController>().SetSavesEnabled();
        game.Get<ProfileController>().SaveImmediate();
        ComeHome();    // lays the camp in the cloud
        Json copy = Copy();
        // The number before the first colon is the chapter the copy claims to have reached. The
        // data inside stay those of the own camp.
        copy["description"] = "4:639000000000000000:1";
        game.folders.WriteUserFile("cloud/cloudProfile.json", WriteJson(copy));
        mine = game.folders.ReadUserFile("profile");
    }

    void ComeHome() {
        game.Get<CloudSaveController>().SignInAtHome();
        game.Run(1, 0.05);
        game.Get<FileWriter>().Finish();
    }
    Json Copy() { return ReadJson(*game.folders.ReadUserFile("cloud/cloudProfile.json")).document; }
    // Null while no copy is offered. Part, Text and Tap use the result unchecked, so a test has to
    // assert Shown first.
    View* Shown() { return game.Get<ViewController>().GetView(CloudSaveFoundView::StaticClass()); }
    Object& Part(const char* name) { return *Shown()->GetChildObjectByName(name); }
    std::string Text(const char* name) { return Part(name).Get<Label>()->Text(); }
    void Tap(const char* name) {
        game.Tap(*Part(name).Get<Rectangle>());
        game.Run(1, 0.05);
        game.Get<FileWriter>().Finish();
    }
    void Press() {    // the button of the settings
        game.Get<CloudSaveController>().HandleCloudButton([] {});
        game.Run(1, 0.05);
        game.Get<FileWriter>().Finish();
        // The answer may depend on the finished write, so more frames follow for it to appear.
        game.Run(1, 0.05);
    }
    std::string Told() { return Told(game); }
    // Takes the game as a parameter because one test asks a second game. No dialog reads as an
    // empty title.
    static std::string Told(Screens& game) {
        View* message = game.Get<ViewController>().GetView(MessageDialogView::StaticClass());
        return message ? message->GetChildObjectByName("m_title")->Get<Label>()->Text() : "";
    }

    Screens game;
    std::optional<std::string> mine;
};
}    // namespace

TEST_F(CloudCopy, ThatIsFurtherCanBeTakenAndThenNothingElseIsPossible) {
    EXPECT_FALSE(Shown());
    ComeHome();
    ASSERT_TRUE(Shown());
    EXPECT_EQ(Text("m_currentChapterLabel") + " or " + Text("m_cloudsaveChapterLabel"), "1 or 4");
    EXPECT_NE(Text("m_cloudsaveDateLabel"), "");
    Tap("m_loadButton");
    ASSERT_TRUE(Shown());
    EXPECT_TRUE(Part("m_profileLoadedContainer").IsActive());
    EXPECT_FALSE(Part("m_selectProfileContainer").IsActive());
    EXPECT_EQ(game.Locks(), 1);
    const std::optional<std::string> taken = game.folders.ReadUserFile("profile");
    EXPECT_NE(taken, mine);
    // The old camp is still in memory. Neither forty seconds nor the quit event may save it over
    // the profile that was just taken.
    game.Run(40, 1);
    game.engine.onQuit.Raise();
    EXPECT_EQ(game.folders.ReadUserFile("profile"), taken) << "it is played from the next start on";
    EXPECT_EQ(game.errors, "");
}

TEST_F(CloudCopy, GivesWayToTheCampThatThePlayerKeeps) {
    ComeHome();
    ASSERT_TRUE(Shown());
    Tap("m_backButton");
    EXPECT_FALSE(Shown());
    // Refusing the copy replaces it with the own camp, which is in chapter 1, so the next sign-in
    // finds nothing to offer.
    EXPECT_TRUE(Copy()["description"].ToText().starts_with("1:"));
    ComeHome();
    EXPECT_FALSE(Shown());
}

TEST_F(CloudCopy, GivesWayToACampThatWasNeverSavedBefore) {
    std::filesystem::remove(game.folders.User() / "profile");
    ComeHome();
    Tap("m_backButton");
    EXPECT_TRUE(Copy()["description"].ToText().starts_with("1:"));
    EXPECT_TRUE(game.folders.ReadUserFile("profile"));
}

TEST_F(CloudCopy, ThatCantBeWrittenIsToldOf) {
    // A file under the folder's name makes every write below it fail.
    std::filesystem::remove_all(game.folders.User() / "cloud");
    game.folders.WriteUserFile("cloud", "a file where the folder should be");
    Press();
    EXPECT_EQ(Told(), "No copy kept");
}

TEST_F(CloudCopy, ThatCantBePlayedLeavesEverythingAsItIs) {
    Json copy = Copy();
    // The description still promises chapter 4, so the copy is offered, and the trouble shows up
    // only when its data are loaded.
    copy["data"] = "{}";
    game.folders.WriteUserFile("cloud/cloudProfile.json", WriteJson(copy));
    ComeHome();
    ASSERT_TRUE(Shown());
    Tap("m_loadButton");
    EXPECT_FALSE(Shown());
    EXPECT_TRUE(game.Get<ViewController>().GetView(ToastView::StaticClass())) << "the player is told";
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.folders.ReadUserFile("profile"), mine);
    EXPECT_EQ(WriteJson(Copy()), WriteJson(copy));
}

TEST_F(CloudCopy, OfANewerGameStaysHoweverFarItIs) {
    Json copy = Copy();
    // The data are a JSON text inside the JSON copy, so they are read, changed and put back as
    // text.
    Json newer = ReadJson(copy["data"].ToText()).document;
    newer["version"] = 13;
    copy["data"] = WriteJson(newer);
    // One description is further than the own camp and one is behind it. The second would normally
    // give way to the own camp, but the version inside protects it.
    for (const char* description : {"4:639000000000000000:1", "0:639000000000000000:0"}) {
        copy["description"] = description;
        game.folders.WriteUserFile("cloud/cloudProfile.json", WriteJson(copy));
        ComeHome();
        EXPECT_FALSE(Shown());
        EXPECT_EQ(Told(), "Copy can't be read");
        // Even a direct request to save must leave the file as it is, byte for byte.
        game.Get<GPSAdapter>().SaveCampToGPSCloud([](bool isDone) { EXPECT_FALSE(isDone); });
        game.Run(1, 0.05);
        EXPECT_EQ(game.folders.ReadUserFile("cloud/cloudProfile.json"), WriteJson(copy));
    }
}

// Half a file, as a slow network leaves it, may be whole again tomorrow.
TEST_F(CloudCopy, ThatCantBeReadStaysAndIsToldOfOnlyWhenAsked) {
    const std::string whole = WriteJson(Copy());
    Json undescribed = Copy();
    undescribed["description"] = "?";
    // Three ways to be unreadable: cut off in the middle, empty, and whole JSON whose description
    // has no chapter.
    for (const std::string& copy :
         {whole.substr(0, whole.size() / 2), std::string(), WriteJson(undescribed)}) {
        game.folders.WriteUserFile("cloud/cloudProfile.json", copy);
        ComeHome();
        EXPECT_FALSE(Shown());
        EXPECT_EQ(game.folders.ReadUserFile("cloud/cloudProfile.json"), copy);
    }
    EXPECT_EQ(Told(), "");
    Press();
    EXPECT_EQ(Told(), "Copy can't be read");
}

TEST_F(CloudCopy, HasNoPlaceWithoutAFolderAndTheButtonSaysSo) {
    // A second game without the fixture's settings file, so no cloud folder is named.
    Screens homeless;
    homeless.Get<CloudSaveController>().HandleCloudButton([] { ADD_FAILURE() << "nobody is signed in"; });
    homeless.Run(1, 0.05);
    EXPECT_EQ(Told(homeless), "No place for a copy");
}

TEST_F(CloudCopy, IsLookedForByTheButtonOfTheSettings) {
    Press();
    ASSERT_TRUE(Shown());
    Tap("m_backButton");
    // Going back has replaced the copy with the own camp, so this time there is nothing to offer.
    Press();
    EXPECT_FALSE(Shown());
    EXPECT_EQ(Told(), "Nothing newer") << "that is an answer, too";
}
