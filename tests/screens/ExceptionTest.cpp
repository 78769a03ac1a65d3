#include "core/ReadablePath.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/exception/Exception.h"
#include "services/online/WebPages.h"

namespace {
// Addresses are appended, so one opened twice would show up as a doubled text and fail the
// comparison.
class TestWebPages : public WebPages {
public:
    std::string opened;

private:
    bool OpenAddress(const std::string& address) override {
        opened += address;
        return true;
    }
};

// Returns null while no such popup is open, so the tests assert on it before they read labels.
ExceptionView* Shown(Screens& game) {
    for (View* open : game.Get<ViewController>().Views())
        if (auto* view = CastTo<ExceptionView>(open)) return view;
    return nullptr;
}

std::string TextOf(View& view, const char* label) {
    return view.GetChildObjectByName(label)->Get<UILocalizedText>()->Text();
}
}    // namespace

TEST(ExceptionPopup, TellsTheMessageAndShowsTheWayToTheCommunity) {
    for (const std::string address : {"", "https://example.org/camp"}) {
        Screens game;
        game.folders.WriteUserFile("settings.json", R"({"communityAddress": ")" + address + "\"}");
        // The maker is added before anything here asks for WebPages, which is what makes the cast
        // further down valid.
        game.GetServices().AddMaker<WebPages>([](Services&) { return std::make_unique<TestWebPages>(); });
        std::string closed;
        const auto popup = game.Get<EntityControllerFactory>().Create<ExceptionController>();
        popup->Initialize("C:\\camp/mines\nline 4, #5", [&] { closed += "closed"; });
        game.Run(1, 0.05);

        ExceptionView* view = Shown(game);
        ASSERT_TRUE(view);
        // The backslash, the slash and the line break have each become a space.
        EXPECT_EQ(TextOf(*view, "m_messageLabel"), "C: camp mines line 4, #5");
        const Object& community = *view->GetChildObjectByName("m_discordButton");
        EXPECT_EQ(community.IsActive(), !address.empty());
        if (community.IsActive()) game.Tap(*community.Get<BaseButton>());
        // Holds in both rounds: with no address the button is hidden, nothing is tapped and the
        // text stays empty.
        EXPECT_EQ(static_cast<TestWebPages&>(game.Get<WebPages>()).opened, address);
        EXPECT_EQ(closed, "") << "it stays open";

        // The way out depends on the address: the OK button without one, the back button with one.
        const char* wayBack = address.empty() ? "m_okButton" : "m_backButton";
        game.Tap(*view->GetChildObjectByName(wayBack)->Get<BaseButton>());
        game.Run(1, 0.05);
        EXPECT_EQ(closed, "closed");
        EXPECT_EQ(game.Locks(), 0);
    }
}

TEST(ExceptionPopup, SaysFirstWhatThePlayerCanDoAndThenWhere) {
    Screens game;
    game.Get<EntityControllerFactory>().Create<ExceptionController>()->Initialize(
        "Take this file away.\n\n" + ReadablePath("/camp/profile"));
    game.Run(1, 0.05);
    ASSERT_TRUE(Shown(game));
    EXPECT_EQ(TextOf(*Shown(game), "m_adviceLabel"), "Take this file away.");
    // The blank line has parted the advice from the path. ReadablePath puts a zero-width space
    // behind each slash, where a long path may wrap.
    EXPECT_EQ(TextOf(*Shown(game), "m_messageLabel"), "/\u200Bcamp/\u200Bprofile");
}
