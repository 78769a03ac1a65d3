/*
 * Checks controllers that open a view, fill it and close it again. Teller writes a word for each
 * thing it is told: "data" when its view wants filling, "there" when it has come in and "gone"
 * when it has left. The tests compare these words after a stretch of time, because opening and
 * closing take several frames. What matters is that each opening ends with one "gone", however
 * early it is broken off, and that no view, lock or frozen picture is left over.
 */
#include "presentation/ViewOwner.h"

#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/items/ItemCollection.h"
#include "screens/economy/mines/MineView.h"

namespace {
// Tells what happens to it, in words.
template <class V>
class Teller : public PanelOwner<V> {
public:
    void Initialize(std::string& told) {
        // Keeps the address of the caller's string and writes into it until the view has gone, so
        // the string has to live that long.
        m_told = &told;
        this->Open([&told] { told += "there "; }, [&told] { told += "gone "; });
    }
    bool staysAway = false;

private:
    void ShowData(V&) override {
        *m_told += "data ";
        // Closes the view in the middle of being filled, which is the earliest moment a controller
        // can change its mind with the view in hand.
        if (staysAway) this->Shutdown();
    }
    std::string* m_told = nullptr;
};

class Panel : public Teller<MineView> {
    HAS_FIELDS(Panel);
};
class Popup : public Teller<ItemCollectionView> {
    HAS_FIELDS(Popup);
};
// A view class that can't be loaded, for the test of a failed opening.
class DrawnByNobody : public HudView {
    HAS_FIELDS(DrawnByNobody);
};
class Blank : public Teller<DrawnByNobody> {
    HAS_FIELDS(Blank);
};
FIELDS(Panel, EntityController)
FIELDS(Popup, EntityController)
FIELDS(DrawnByNobody, HudView)
FIELDS(Blank, EntityController)

class ViewOwners : public testing::Test {
protected:
    template <class T>
    std::shared_ptr<T> Create() {
        return game.Get<EntityControllerFactory>().Create<T>();
    }
    // What was told since the last time.
    std::string After(double seconds) {
        game.Run(seconds, 0.05);
        return std::exchange(told, "");
    }
    template <class V>
    int Live() {
        // Counts hidden views too, so one that was closed but not released would be found.
        return static_cast<int>(std::ranges::count_if(game.Get<ViewController>().Views(),
                                                      [](View* view) { return CastTo<V>(view) != nullptr; }));
    }

    Screens game;
    std::string told;
};
}    // namespace

TEST_F(ViewOwners, ShowNewDataWhenOpenedAgainAndTellTheMapOnce) {
    const auto panel = Create<Panel>();
    for (int visit = 0; visit < 3; ++visit) {
        panel->Initialize(told);
        EXPECT_EQ(After(1), "data there ");
        // Opening it again while it is open just brings new data. A second "there" would tell the
        // listeners of an opening that didn't happen.
        panel->Initialize(told);
        EXPECT_EQ(After(1), "data ");
        View* view = game.Get<ViewController>().GetView(MineView::StaticClass());
        // The back button already starts the closing, so the Shutdown after it must add neither an
        // error nor a second "gone".
        game.Tap(*view->GetChildObjectByName("m_backButton")->Get<BaseButton>());
        panel->Shutdown();    // nothing more to end
        EXPECT_EQ(After(1), "gone ") << visit;
        EXPECT_EQ(Live<MineView>(), 0);
    }
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

// However early somebody changes their mind, only the last wish counts, and nothing hangs about.
TEST_F(ViewOwners, FallSilentWhenTheyGoBeforeTheirViewHasCome) {
    const auto panel = Create<Panel>();
    panel->Initialize(told);
    panel->Shutdown();    // the view is still being loaded
    panel->Initialize(told);
    // The "gone" belongs to the first opening, which never got its data, and the "data" to the
    // second. There is no "there" yet, since after 0.1 s the view is still sliding in.
    EXPECT_EQ(After(0.1), "gone data ");
    EXPECT_EQ(Live<MineView>(), 1);
    panel->Shutdown();    // while it slides in
    // Broken off while sliding in, the opening ends with "gone" and leaves out "there".
    EXPECT_EQ(After(1), "gone ");

    const auto popup = Create<Popup>();
    popup->Initialize(told);
    game.Frame(0.01);
    popup->Shutdown();    // before the picture behind it is taken
    popup->staysAway = true;
    // What this opening told isn't of interest here, so it is thrown away before the next one.
    After(1);
    popup->Initialize(told);
    EXPECT_EQ(After(1), "data gone ");
    EXPECT_EQ(Live<MineView>() + Live<ItemCollectionView>(), 0);
    EXPECT_EQ(game.Locks(), 0);
    // A popup freezes the picture behind it. One that leaves early has to let it go again, or the
    // game would stand still.
    EXPECT_FALSE(game.pipeline->isPaused);
    EXPECT_EQ(game.errors, "");
}

TEST_F(ViewOwners, GoAgainWhenTheirViewCannotBeLoaded) {
    // The test doesn't keep the controller, and yet it must live long enough to tell "gone". After
    // that nobody may hold it, so the lookup below finds none.
    Create<Blank>()->Initialize(told);
    EXPECT_EQ(told, "") << "never inside the call that opens it";
    EXPECT_EQ(After(0.2), "gone ");
    EXPECT_EQ(game.Get<ControllerController>().GetController<Blank>(), nullptr);
    EXPECT_NE(game.errors, "");
}
