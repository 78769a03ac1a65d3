/*
 * Takes the tournament screen from joining to the quiet days after the prizes by moving the game's
 * clock. Tests either enter the activity anew or keep a view open while time passes, and read its
 * state off named parts. An advance of 33 hours from the start lands on Friday 18:00, after the
 * end. Joining is tied to selling the camp, so the sale and its question are tested on both sides
 * of that moment.
 */
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/tournament/TournamentActivity.h"
#include "screens/liveops/tournament/TournamentView.h"
#include "screens/progression/newCamp/CampSale.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"
#include "screens/progression/newCamp/Reset.h"

namespace {
// Thursday 9:00: a tournament runs until Friday evening.
class TournamentScreen : public testing::Test {
protected:
    TournamentScreen() {
        game.Get<ViewTransitionController>().Initialize([] {});
        game.Run(0.5, 0.05);
    }
    // Enters the activity again on each call and gives the view a second of frames to appear; it
    // has to exist by then.
    TournamentView& Enter() {
        game.Get<ActivityController>().EnterActivity<TournamentActivity>(nullptr);
        game.Run(1, 0.05);
        return *static_cast<TournamentView*>(
            game.Get<ViewController>().GetView(TournamentView::StaticClass()));
    }
    // The clock jumps in one go, then ten seconds of frames let open views catch up. Tests that
    // want no frame after the jump advance the clock themselves.
    void Wait(double hours) {
        game.clock.Advance(hours * kHour);
        game.Run(10, 1);
    }
    static bool IsSeen(View& view, const char* part) { return view.GetChildObjectByName(part)->IsActive(); }
    static std::string Text(View& view, const char* part) {
        return view.GetChildObjectByName(part)->GetBelow<UILocalizedText>(true)->Text();
    }

    Screens game;
    // Taken from game, so it has to be declared after it.
    TournamentDomainController& tournament = game.Get<TournamentDomainController>();
};
}    // namespace

// The join button only leads to the sale's question; confirming that sells the camp and makes the
// player a participant.
TEST_F(TournamentScreen, HasAFaceForEveryDayAndPaysOnce) {
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(4);
    TournamentView& open = Enter();
    EXPECT_TRUE(IsSeen(open, "m_joinPanel"));
    game.Tap(*open.GetChildObjectByName("m_joinButton")->Get<BaseButton>());
    game.Run(1, 0.05);
    View* sale = game.Get<ViewController>().GetView(PrestigeConfirmView::StaticClass());
    ASSERT_TRUE(sale);
    EXPECT_EQ(Text(*sale, "m_questionLabel"), "It brings no EXP yet. Start a new camp anyway?");
    game.Tap(*sale->GetChildObjectByName("m_bigConfirmButton")->Get<BaseButton>());
    game.Run(6, 0.05);
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::PARTICIPATING);
    TournamentView& ranking = Enter();
    EXPECT_TRUE(IsSeen(ranking, "m_ongoingPanel"));
    int listed = 0;
    for (const auto* row : ranking.GetObject().AllBelow<LeaderboardEntryTileView>())
        listed += row->IsActive();
    EXPECT_GT(listed, 10);
    EXPECT_LT(listed, 101) << "who hasn't begun isn't listed";
    const auto* list = ranking.GetChildObjectByName("m_entryTemplate")->GetAbove<ScrollView>();
    EXPECT_LT(list->ScrolledShare().y, 0.5f) << "it opens at the player's own place, among the last";

    // Given before the end, these coins lift the player from among the last to the winner's place,
    // on which the podium checks below rely.
    game.Give(CurrencyType::Coins, BigAmount::FromParts(1, 300));
    Wait(33);
    EXPECT_TRUE(IsSeen(ranking, "m_finishedPanel")) << "it ended before the player's eyes";
    TournamentView& podium = Enter();
    EXPECT_TRUE(IsSeen(podium, "m_finishedPanel"));
    EXPECT_FALSE(IsSeen(podium, "m_resultContainer")) << "the winner stands on the steps";
    EXPECT_EQ(Text(podium, "m_rareChestContainer"), "1");
    EXPECT_EQ(Text(podium, "m_currencyContainer"), "150");
    const BigAmount gems = game.Held(CurrencyType::Premium), valor = game.Held(CurrencyType::ValorToken);
    // The click is raised twice on the same button. The second must leave the gems at +150, not
    // +300.
    BaseButton& claim = *podium.GetChildObjectByName("m_claimRewardButton")->Get<BaseButton>();
    claim.onClick.Raise();
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 150);
    EXPECT_GT(game.Held(CurrencyType::ValorToken), valor) << "the chests are the player's at once";
    claim.onClick.Raise();
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 150);
    game.Run(1, 0.05);
    TournamentView& quiet = Enter();
    EXPECT_TRUE(IsSeen(quiet, "m_notAnnouncedPanel"));
    // Friday evening and four days make Tuesday, when the next tournament is already announced.
    Wait(4 * 24);
    EXPECT_TRUE(IsSeen(quiet, "m_soonPanel"));
    EXPECT_EQ(game.errors, "");
}

TEST_F(TournamentScreen, SellsNoCampForATournamentThatHasEnded) {
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(4);
    game.Give(CurrencyType::Coins, 1e9);
    game.Tap(Enter(), "m_joinButton");
    ASSERT_TRUE(game.Find<PrestigeConfirmView>());
    game.clock.Advance(33 * kHour);
    EXPECT_FALSE(game.Find<PrestigeConfirmView>()) << "the question goes with it";
    // Goes past the question straight to the sale, as if it had been confirmed. With the
    // tournament over, the whole sale must be turned down: the coins stay, home is shown and the
    // player hasn't joined.
    const auto sale = std::make_shared<ResetActivity::TransitionData>();
    sale->joinTournament = true;
    game.Get<ActivityController>().EnterActivity<ResetActivity>(sale);
    game.Run(6, 0.05);
    EXPECT_GE(game.Held(CurrencyType::Coins), 1e9);
    EXPECT_TRUE(game.Get<ControllerController>().GetController<HomeController>());
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::NONE);
}

TEST_F(TournamentScreen, CountsTheCampThatIsSoldRightAfterTheEnd) {
    tournament.Join();
    game.Give(CurrencyType::Coins, 1e9);
    // No frames are run between the end and the sale, and the coins earned in time still count.
    game.clock.Advance(33 * kHour);
    game.Get<CampSale>().Sell(false, false);
    EXPECT_GE(tournament.GetPlayerTournamentCampValue(), 1e9);
}

TEST_F(TournamentScreen, WarnsOfASaleOnlyWhileItLasts) {
    tournament.Join();
    game.Give(CurrencyType::Coins, 1e9);
    game.Create<PrestigeConfirmController>()->AskToSell(false);
    PrestigeConfirmView& question = game.Shown<PrestigeConfirmView>();
    EXPECT_EQ(Text(question, "m_questionLabel"), "Only the new camp will count in the tournament");
    // The view is still the one opened above; its text has to change while it stands open.
    Wait(33);
    EXPECT_EQ(Text(question, "m_questionLabel"), "Sell this camp and start a new one?");
}

TEST_F(TournamentScreen, LeavesNothingBehind) {
    // The first visit sets the measure, as it may load things that stay; later ones must add
    // nothing. The tuple holds copies, so first doesn't change along with the game.
    const auto visit = [&] {
        Enter();
        return std::tuple(game.Get<ResourceCache>().HeldCount(), game.Get<ViewController>().Views().size(),
                          game.engine.TargetFps(), game.Locks());
    };
    const auto first = visit();
    EXPECT_EQ(visit(), first);
    EXPECT_EQ(visit(), first);
}
