/*
 * Plays journeys between the home camp and the event camps in a running game and checks what has
 * changed on arrival. Travel goes through Enter, which starts an activity, lets the game run on
 * and tells where it has ended. The fixture's game is shared by these helpers, and the tests enter
 * home before they call OpenPanel, which takes the panels from the home controller's context.
 * Camp, style and telemetry are compared first, then the names on the start popup, then panels
 * left open at departure.
 */
#include "core/LocalizationManager.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/ui/Styles.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "screens/home/HomeActivity.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/events/travel/CampaignLoad.h"
#include "screens/progression/chapters/ChapterStart.h"
#include "screens/progression/newCamp/Reset.h"

namespace {
// The handler captures this, so a diary has to stay in place while events arrive. Entries are
// appended with a space behind them, which shows repeats too: entering Cliffs twice would read
// "Cliffs Cliffs ".
class EventDiary : public DispatchHandler {
public:
    EventDiary() {
        RegisterTypeHandler<LiveOpsEnterEvent>(
            [this](const LiveOpsEnterEvent& entered) { text += EnumName(entered.campaignType) + " "; });
    }
    std::string text;
};

class EventTravel : public testing::Test {
protected:
    // The name returned is that of the activity standing there after the run, which need not be A:
    // a load activity may have led on to home by then.
    template <class A>
    std::string_view Enter(EntranceData data = nullptr) {
        game.Get<ActivityController>().EnterActivity<A>(std::move(data));
        game.Run(4, 0.05);
        return game.Get<ActivityController>().CurrentActivity()->ClassName();
    }
    // Without next the journey is expected to end in HomeActivity. With next, the callback takes
    // the place of that last step, so the load activity is still the current one afterwards.
    std::string_view Travel(CampaignType where, std::function<void()> next = nullptr) {
        auto data = std::make_shared<CampaignLoadActivity::TransitionData>();
        data->campaignType = where;
        data->overrideNextActivityEnterAction = std::move(next);
        return Enter<CampaignLoadActivity>(std::move(data));
    }
    void OpenPanel(MapObjectID id) {
        OpenPanel([id](HomeBuildingPanelController& panels) { panels.ShowPanel(id, false); });
    }
    // In a camp that is as busy as can be.
    void OpenPanel(const std::function<void(HomeBuildingPanelController&)>& open) {
        game.BuildMines(2, 0);
        for (const auto& [type, producer] : game.Get<ItemProductionDomainController>().ItemProducers())
            if (const auto recipes = producer->GetAllRecipes(); !recipes.empty()) {
                const ItemType first = recipes[0]->itemType;
                // A recipe may be locked in this camp, so it is unlocked before a process is made
                // from it.
                if (!producer->IsItemRecipeUnlocked(first)) producer->UnlockRecepie(first);
                producer->CreatePocess(first, 0);
            }
        HomeContext& home = game.Get<ControllerController>().GetController<HomeController>()->Context();
        open(*home.BuildingPanelController);
        game.Run(1, 0.05);
        // Without this check a panel that failed to open would let the journey after it pass
        // without having tested anything.
        EXPECT_TRUE(home.BuildingPanelController->IsAnyControllerActive());
    }

    Screens game;
};
}    // namespace

TEST_F(EventTravel, LeadsToAPlaceOfItsOwnAndBack) {
    EventDiary diary;
    game.Get<TelemetryDispatch>().RegisterHandler(diary);
    Enter<HomeActivity>();
    Styles& styles = game.Get<Styles>();
    // Held by value, not by reference: the same entry is looked up again after each journey and
    // compared with this copy.
    const ShapeStyle plaque = styles.Shapes()[styles.FindShape("plaque")];
    EXPECT_EQ(Travel(CampaignType::Cliffs), "HomeActivity");
    EXPECT_EQ(game.Get<CampaignDomainController>().CurrentCampaignType(), CampaignType::Cliffs);
    EXPECT_NE(styles.Shapes()[styles.FindShape("plaque")], plaque);

    bool isThere = false;
    EXPECT_EQ(Travel(CampaignType::Main, [&] { isThere = true; }), "CampaignLoadActivity");
    EXPECT_TRUE(isThere);
    EXPECT_TRUE(game.Get<CampaignDomainController>().IsDefaultCampaign());
    EXPECT_EQ(styles.Shapes()[styles.FindShape("plaque")], plaque);
    EXPECT_TRUE(game.Get<ActivityTransitionController>().History().empty()) << "leads into the event's camp";
    // Two journeys but one entry: the way back to Main must not be reported as entering an event.
    EXPECT_EQ(diary.text, "Cliffs ");
    // The diary is a local and goes before the fixture's game does, so it is taken off the
    // dispatch while both still exist.
    game.Get<TelemetryDispatch>().RemoveHandler(diary);
    EXPECT_EQ(game.errors, "");
}

TEST_F(EventTravel, NamesThePlaceOnItsPopup) {
    // Labels are compared with the names of all three events, not just the current one. At Cliffs
    // the list must hold the Cliffs name exactly once; a Rocks name beside it, or a second Cliffs
    // label, fails.
    constexpr CampaignType kEvents[] = {CampaignType::Rocks, CampaignType::Cliffs, CampaignType::Desert};
    const auto nameOf = [&](CampaignType event) {
        return game.Get<LocalizationManager>().Localize(
            game.Get<GameDataDomainController>().GetCampaign(event)->nameKey);
    };
    for (const CampaignType event : kEvents) {
        Travel(event);
        game.Create<CampaignStartController>()->Initialize();
        CampaignStartView& popup = game.Shown<CampaignStartView>();
        std::vector<std::string> named;
        for (const UILocalizedText* label : popup.GetObject().AllBelow<UILocalizedText>())
            for (const CampaignType any : kEvents)
                if (label->Text() == nameOf(any)) named.push_back(label->Text());
        EXPECT_EQ(named, std::vector{nameOf(event)});
        // The popup is closed and the camp left again, so that the next event is also entered from
        // Main.
        game.Tap(popup, "m_backButton");
        Travel(CampaignType::Main);
    }
    EXPECT_EQ(game.errors, "");
}

// A panel that is open goes while the camp changes, and shows numbers until it has gone.
TEST_F(EventTravel, LeavesAnyPanelOfTheOldCampBehind) {
    using enum MapObjectType;
    game.OpenEverything();
    game.Get<ViewTransitionController>().Initialize([] {});
    Enter<HomeActivity>();
    // The inner loop opens the same panel twice: first in the home camp before leaving for Cliffs,
    // then at Cliffs before going back to Main. So the next panel starts at home again.
    for (const MapObjectID id : {MapObjectID{Storage}, MapObjectID{Refinery}, MapObjectID{Constructor},
                                 MapObjectID{Bonfire}, MapObjectID{ChapterObject}, MapObjectID{Mine, 1}})
        for (const CampaignType where : {CampaignType::Cliffs, CampaignType::Main}) {
            SCOPED_TRACE(EnumName(id.type) + " on the way to " + EnumName(where));
            OpenPanel(id);
            EXPECT_EQ(Travel(where), "HomeActivity");
        }
    // These are only at home.
    game.Get<BuildingsDomainController>().UnlockBuildingSilently({Tower, 0});
    // One opening serves for a round trip here: the panel is open on the way out, and the way back
    // brings the game home for the next one.
    for (const auto& open : std::initializer_list<std::function<void(HomeBuildingPanelController&)>>{
             [](auto& panels) { panels.ShowPanel(MainMenuToggleType::Relics); },
             [](auto& panels) { panels.ShowPanel(MapObjectID{Beacon}, false); },
             [](auto& panels) { panels.ShowPanel(MapObjectID{Tower}, false); }}) {
        OpenPanel(open);
        EXPECT_EQ(Travel(CampaignType::Cliffs), "HomeActivity");
        EXPECT_EQ(Travel(CampaignType::Main), "HomeActivity");
    }
    // Reset and chapter start are two more ways out of the camp. The panel is opened anew before
    // the second, since the first has already left the home activity it stood in.
    for (const MapObjectType type : {Refinery, Constructor}) {
        OpenPanel({type});
        Enter<ResetActivity>();
        EXPECT_EQ(Enter<HomeActivity>(), "HomeActivity");
        OpenPanel({type});
        Enter<ChapterStartActivity>();
        EXPECT_EQ(Enter<HomeActivity>(), "HomeActivity");
    }
    EXPECT_EQ(game.errors, "");
}
