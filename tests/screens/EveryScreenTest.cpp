/*
 * Opens screens through the developer commands, in the home camp and at an event, and checks two
 * things: that repeated visits leave no growing number of objects, resources or locks, and that
 * numbers on open screens follow a bonus. Prepare has to come first, as it brings the game to the
 * camp under test and fills it. Visit opens a screen and hands over to Leave, which goes back to
 * the views noted before. Count and LeftSince compare the game around a visit, while Seen and
 * TextOf read labels by a path of class and field names.
 */
#include "Census.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Contains.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "liveops/season/SeasonDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/widgets/BaseToggle.h"
#include "scene/map/PointBurstContainer.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/home/HomeActivity.h"

namespace {
// What a screen is opened about, if it asks for something.
const std::map<std::string_view, std::string> kAbout = {{"open Ad", " MineBoost"},
                                                        {"open BoosterPurchase", " OrcBooster"},
                                                        {"open CloudSaveFound", " 4"},
                                                        {"open GemsPurchased", " Premium 5"},
                                                        {"open Lootbox", " 0"},
                                                        {"open LootboxOpen", " 1"},
                                                        {"open ManagerAssigment", " 1"},
                                                        {"open ManagerPromote", " 1"},
                                                        {"open Mine", " 2"},
                                                        {"open Offer", " BuildingTower"},
                                                        {"open Orders", " 0"},
                                                        {"open MessageDialog", " #UI_OK #UI_OK"},
                                                        {"open RecepieSelection", " Refinery"},
                                                        {"open Toast", " #UI_OK"},
                                                        {"open WelcomeBack", " 2h"}};

// Opens whatever developers can open. A new screen joins by its own "open" line.
class EveryScreen : public testing::TestWithParam<CampaignType> {
protected:
    EveryScreen() {
        game.Frame(30 * 3600);                                    // Christmas, when a season begins
        game.Get<SeasonDomainController>().SetPassPurchased();    // which joins it, whatever the chapter
        game.Get<ViewTransitionController>().Initialize(nullptr);
        game.Frame();
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(5, 0.05);
    }

    // Take answers with an empty string when the command was carried out and with a reason when it
    // was not, so the reason shows up in the failure.
    void Say(const std::string& command) {
        EXPECT_EQ(game.Get<DeveloperCommands>().Take(command), "") << command;
    }

    void Prepare() {
        Say("chests 3");
        if (GetParam() != CampaignType::Main) {
            Say("event " + EnumName(GetParam()));
            game.Run(5, 0.1);    // events start at the calendar's next look
            Say("travel " + EnumName(GetParam()));
            game.Run(5, 0.1);
        }
        // Handed out after the journey, when the camp under test is the current one.
        for (const char* wealth : {"plans", "mines 3", "give everything 100"}) Say(wealth);
    }

    // "OrderTileView.m_rewardLabel": of all that are there.
    std::vector<Object*> Seen(std::string_view path) {
        // The path is cut at its first dot only.
        // "RecepieSelectionView.m_selectedRecipeTile.m_productionTimeLabel" gives the class
        // RecepieSelectionView and the field path "m_selectedRecipeTile.m_productionTimeLabel". A
        // path needs at least one dot, as substr throws when its start lies beyond the end.
        const std::string_view name = path.substr(0, path.find('.')), field = path.substr(name.size() + 1);
        std::vector<Object*> seen;
        for (View* view : Views())
            for (Component* part : view->GetObject().AllBelow<Component>())
                if (part->ClassName() == name && part->GetObject().IsActive())
                    seen.push_back(part == view ? view->GetChildObjectByName(field)
                                                : FindByFields(*part, field));
        // A path that leads nowhere must stop the test. Otherwise a renamed field would give an
        // empty text, and the failure would not name the path.
        if (seen.empty() || Contains(seen, nullptr))
            throw std::runtime_error(std::string(path) + " isn't there");
        return seen;
    }
    // Puts the texts of all parts found into one string, a line for each, so a change in a single
    // tile of a list is enough to make two results differ.
    std::string TextOf(std::string_view path) {
        std::string text;
        for (const Object* part : Seen(path)) text += part->GetBelow<Label>(true)->Text() + "\n";
        return text;
    }

    // Opens it and takes the player's way back. Some screens don't belong to events, and say so.
    void Visit(const std::string& line) {
        // A copy, because Views() returns a reference to the controller's own list, which changes
        // as soon as the screen opens.
        const std::vector<View*> before = Views();
        // A refusal is accepted at an event, where the visit simply ends, but fails in the Main
        // camp.
        if (const std::string why = game.Get<DeveloperCommands>().Take(line); !why.empty()) {
            EXPECT_NE(GetParam(), CampaignType::Main) << line << ": " << why;
            return;
        }
        game.Run(1.5, 0.1);
        EXPECT_NE(Views(), before) << line;
        EXPECT_EQ(IdleButtons(), "") << line;
        Leave(before);
        // Takes the errors and clears them in one step, so that those of this screen are not
        // counted against the next one.
        EXPECT_EQ(std::exchange(game.errors, ""), "") << line;
    }

    // What answers the finger, and then does nothing.
    std::string IdleButtons() {
        std::string idle;
        for (View* view : Views())
            for (BaseButton* button : view->GetObject().AllBelow<BaseButton>())
                if (button->interactable && !button->onClick.HasSubscribers() &&
                    !button->OnLongPressedStateChanged.HasSubscribers() && !CastTo<BaseToggle>(button))
                    idle += fmt::format("{}: {}\n", view->ClassName(), NameByFields(button->GetObject()));
        return idle;
    }

    // Tiles that are on their way into the picture.
    int CountArriving() {
        int arriving = 0;
        // A rectangle scaled below half its width counts as arriving. The sum is only compared
        // with an earlier one, so parts that are small all the time do no harm.
        for (const View* view : Views())
            for (const Rectangle* part : view->GetObject().AllBelow<Rectangle>())
                arriving += part->LocalScale().x < 0.5f;
        return arriving;
    }

    void Leave(const std::vector<View*>& before) {
        // Up to three rounds, because closing one view may uncover another that is new as well. A
        // round without a button to tap still lets time pass, in which a view may close by itself.
        for (int i = 0; i < 3 && !IsBack(before); ++i) {
            if (const BaseButton* wayBack = FindWayBack(before)) game.Tap(*wayBack);
            game.Run(1, 0.1);
        }
        if (!IsBack(before)) {    // some lead on instead, others belong to the camp's own buttons
            Say("open Home");
            game.Run(4, 0.1);
        }
    }

    // Changes the game a little: it releases the rising numbers and plays one frame before
    // counting. Resources, locks and the frame rate join the census under names of their own, so
    // LeftSince treats them like objects: a lock that stays held is reported as "1 locks of the
    // screen".
    Census::Counts Count() {
        // The numbers that rise where ore arrives come and go.
        for (Object* root : game.Get<Scene>().Roots())
            for (PointBurstContainer* numbers : root->AllBelow<PointBurstContainer>()) numbers->OnRelease();
        game.Frame(0.1);
        Census::Counts counts = m_census.Count();
        counts.erase("SoundClip");    // kept from the first time it is heard, and chance picks among them
        counts["resources"] = game.Get<ResourceCache>().HeldCount();
        counts["locks of the screen"] = game.Locks();
        counts["frames a second"] = game.engine.TargetFps();
        return counts;
    }

    std::string LeftSince(const Census::Counts& before) {
        // Lists what there is more of than before. With 4 of a kind before and 6 now, the line
        // starts with 2; a kind unknown before counts from 0, and a kind that has become fewer is
        // not mentioned. The text is cleared at each look, so the result is that of the last one,
        // and the first look that finds nothing ends the search.
        std::string left;
        // A porter may be unloading, a picture still fading: what is left for good is there at every look.
        for (int look = 0; look < 10 && (look == 0 || !left.empty()); ++look) {
            if (look > 0) game.Run(0.2, 0.1);
            left.clear();
            for (const auto& [what, count] : Count()) {
                const auto then = before.find(what);
                const int extra = count - (then == before.end() ? 0 : then->second);
                if (extra > 0) left += fmt::format("{} {}\n", extra, what);
            }
        }
        return left;
    }

    Screens game;

    const std::vector<View*>& Views() { return game.Get<ViewController>().Views(); }

private:
    // Back means that home is the current activity and no view stands open that was not there
    // before. Views that have closed in the meantime don't matter.
    bool IsBack(const std::vector<View*>& before) {
        return CastTo<HomeActivity>(game.Get<ActivityController>().CurrentActivity()) &&
               std::ranges::all_of(Views(), [&](View* view) { return Contains(before, view); });
    }

    // Looks only at active views that have been added since before. Within a view the names are
    // tried in this order, so going back is preferred to confirming, which might set off something
    // new. Null means there is nothing to tap, and Leave then just waits.
    const BaseButton* FindWayBack(const std::vector<View*>& before) {
        for (View* view : Views()) {
            if (Contains(before, view) || !view->GetObject().IsActive()) continue;
            for (const char* name :
                 {"m_backButton", "m_okButton", "m_dialogButton1", "m_cancelButton", "m_confirmButton"}) {
                const Object* button = view->GetChildObjectByName(name);
                if (button && button->IsActive()) return button->Get<BaseButton>();
            }
        }
        return nullptr;
    }

    Census m_census;
};
}    // namespace

TEST_P(EveryScreen, LeavesNothingBehindWhenItIsOpenedTwice) {
    Prepare();
    for (const DeveloperCommand* command : DeveloperCommand::All()) {
        if (!command->name.starts_with("open ")) continue;
        const auto about = kAbout.find(command->name);
        // The texts in kAbout bring their own leading space: "open Mine" and " 2" make "open Mine
        // 2". Commands without an entry are sent as they are.
        const std::string line = std::string(command->name) + (about == kAbout.end() ? "" : about->second);
        // This visit is not measured. It lets the screen make what it keeps after its first
        // opening before the counting starts.
        Visit(line);
        // What is made once for good may come with any visit; a leak comes with every one.
        std::string left = "anything";
        // Ends at the first visit that leaves nothing. If the first leaves 3 of a kind and the
        // second none, the screen passes; if all three leave something, the last list is reported.
        // The starting text only has to be non-empty, to let the loop begin.
        for (int visit = 0; visit < 3 && !left.empty(); ++visit) {
            const Census::Counts before = Count();
            Visit(line);
            left = LeftSince(before);
        }
        EXPECT_EQ(left, "") << line;
        // Stops the whole test, as the screens after it would otherwise be opened in a different
        // camp from the one in the parameter.
        ASSERT_EQ(game.Get<CampaignDomainController>().CurrentCampaignType(), GetParam()) << line;
    }
}

// A boost ends, the market changes, a building is bought in a popup above: all that is a bonus here.
TEST_P(EveryScreen, FollowsTheBonusesWhileItStandsOpen) {
    // A row has the command that opens the screen, the path of something to tap first, or "" for
    // nothing, and the path of the label whose number must follow the bonus.
    struct Number {
        const char *line, *tapped, *label;
    };
    static const std::vector<Number> kAtHome = {
        {"open Mine 2", "", "MineUpgradeableVectorComponent.m_valueLabel"},
        {"open Refinery", "", "ProductionView.m_unlockSlotPriceLabel"},
        {"open RecepieSelection Refinery", "RecepieSelectionView.RECIPE:CopperBar",
         "RecepieSelectionView.m_selectedRecipeTile.m_productionTimeLabel"},
        {"open Storage", "StorageItemTileView.m_button", "StorageSellWidget.m_itemValueLabel"},
        {"open Orders 0", "", "OrderTileView.m_rewardLabel"},
        {"open OrdersSide", "", "OrderTileView.m_rewardLabel"},
        {"open BuildTree", "", "BuildTreePanelView.m_prestigeRewardLabel"},
        {"open RoomPanel", "", "RoomPanelView.m_sellReward"},
        {"open Boosters", "", "BoostersView.m_coinsBoostDescriptionLabel"},
        {"open BoosterPurchase OrcBooster", "", "BoosterPurchaseView.m_descriptionLabel"},
        {"open Prestige", "", "PrestigeView.m_totalValueLabel"},
        {"open Prestige", "PrestigeView.m_claimRewardButton", "PrestigeConfirmView.m_prestigePointsLabel"},
        {"open DoubleExp", "", "DoubleExpView.m_rewardLabel"},
        {"open WorldMap", "", "WorldMapView.m_resetRewardQuantityLabel"},
        {"open ChapterEnd", "", "ChapterEndView.m_rewardLabel"},
    };
    static const std::vector<Number> kAtAnEvent = {
        {"open CampaignUpgrades", "", "CampaignUpgradesView.m_valorGenerationRateLabel"},
        {"open Offer RedRockPack05", "", "OfferGoodView.m_text"},
    };
    Prepare();
    Say("feature Reset");
    Say("give everything 1e9");
    // Shared, since the same modifier is registered and unregistered again for each row.
    const auto everything = std::make_shared<StatModifier>();
    everything->statModData.multiplier = 1000;
    auto& bonuses = game.Get<StatModifierDomainController>();
    for (const auto& [line, tapped, label] : GetParam() == CampaignType::Main ? kAtHome : kAtAnEvent) {
        const std::vector<View*> home = Views();
        Say(line);
        game.Run(2, 0.1);
        // Tests the first character, so "" means no tap. If the path fits several tiles, the first
        // one found is tapped.
        if (*tapped) game.Tap(*Seen(tapped).front()->Get<Rectangle>());
        game.Run(1, 0.1);
        const std::string before = TextOf(label);
        game.Run(0.2, 0.1);
        // The label must hold still while no bonus changes. If it moved by itself, as a countdown
        // does, the difference found below would prove nothing.
        EXPECT_EQ(TextOf(label), before) << line;
        const int arriving = CountArriving();
        bonuses.Register(everything);
        game.Run(0.2, 0.1);
        EXPECT_NE(TextOf(label), before) << line;
        // Tiles built again would come in small once more and raise this count, so an equal count
        // means the standing tiles were kept.
        EXPECT_EQ(CountArriving(), arriving) << line << ": it is only filled anew";
        // Taken away before the next row, whose first reading has to be made without the bonus.
        bonuses.Unregister(everything);
        Leave(home);
    }
    EXPECT_EQ(game.errors, "");
}

// Runs both tests once in the Main camp and once at Rocks. The camp's name becomes part of the
// test's name, so it must be unique and fit for one.
INSTANTIATE_TEST_SUITE_P(Campaigns, EveryScreen, testing::Values(CampaignType::Main, CampaignType::Rocks),
                         [](const auto& test) { return std::string(EnumName(test.param)); });
