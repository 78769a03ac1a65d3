/*
 * Drives the season panel through its taps, its clock and its closing. A shared fixture sets up
 * the game, opens the panel and counts how often the panel reports that it is gone. The tests
 * follow the token balance through rewards, pass and packs, then let the season run out under open
 * popups, and last compare the game's state before and after several screens.
 */
#include "economy/camp/CampaignDomainController.h"
#include "engine/ui/Graphic.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/expeditions/ExpeditionTeams.h"
#include "screens/home/HomeContext.h"
#include "screens/liveops/season/SeasonPassController.h"
#include "screens/liveops/season/SeasonPassPurchase.h"
#include "screens/progression/chapters/ChapterInfo.h"
#include "screens/progression/relics/RelicInfo.h"

#include <algorithm>

namespace {
constexpr int kSpinTask = 6;

// The season's panel, on the first day of a season.
class SeasonScreen : public testing::Test {
protected:
    SeasonScreen() {
        game.folders.WriteUserFile("settings.json", R"({"store": "free"})");
        game.clock.Advance(30 * 3600);    // Christmas, 15:00
        game.Run(1, 0.5);
        game.Get<CampaignDomainController>().CurrentCampaign().SetArea(3);
        game.Get<CampaignDomainController>().CurrentCampaign().GoToNextAreaWithoutReset();
    }
    void Open() {
        panel->Initialize(
            home, [] {}, [this] { ++timesGone; });
        game.Run(1, 0.05);
    }
    template <class V>
    V* Shown() {
        // A view may still be registered after it was closed, so being found isn't enough: its
        // object must be active too. Null therefore means either never opened or closed.
        View* view = game.Get<ViewController>().GetView(V::StaticClass());
        return view && view->GetObject().IsActive() ? CastTo<V>(view) : nullptr;
    }
    template <class V>
    void Tap(const char* part) {
        // Dereferences the view unchecked, so V must be on screen before the call.
        game.Tap(*Shown<V>()->GetChildObjectByName(part)->template Get<Rectangle>());
        game.Run(0.8, 0.05);
    }
    BigAmount Tokens() { return game.Held(CurrencyType::SeasonPassToken); }

    // Must stay the first member: the ones below are initialized from it, and since members are
    // destroyed in reverse order, the panel lets go of its controller while the game still exists.
    Screens game;
    HomeContext home;
    SeasonDomainController& seasons = game.Get<SeasonDomainController>();
    std::shared_ptr<SeasonPassController> panel =
        game.Get<EntityControllerFactory>().Create<SeasonPassController>();
    int timesGone = 0;
};
}    // namespace

TEST_F(SeasonScreen, PaysWhatIsTappedAndSellsThePass) {
    Season& season = *seasons.CurrentSeason();
    game.Get<ShopDomainController>().Roulette().PayedSpinClaimed();
    // Claims paid spins until the task itself says it is complete, so the test needn't know how
    // many it asks for.
    while (!season.GetTask(kSpinTask)->Completed())
        game.Get<ShopDomainController>().Roulette().PayedSpinClaimed();
    Open();
    auto* view = Shown<SeasonPassView>();
    ASSERT_TRUE(view);
    const auto rows = view->GetObject().AllBelow<TaskTileView>();
    ASSERT_EQ(rows.size(), season.Tasks().size());
    const auto done =
        std::ranges::find_if(rows, [](TaskTileView* row) { return row->Data()->id == kSpinTask; });
    // Raises the view's event directly instead of tapping, passing the row's task id and object as
    // arguments.
    view->onClaimTaskRewardClicked.Raise((*done)->Data()->id, (*done)->GetObject());
    EXPECT_EQ(Tokens(), 10);

    season._debugAddVictoryPoints(390);    // two tiers, the first one for owners of the pass
    // With the 10 from the task this makes 720 tokens, the balance that the sums below start from.
    game.Give(CurrencyType::SeasonPassToken, 710);
    // Opened again now that points and tokens have changed, this time with null for both
    // callbacks, which the panel has to accept.
    panel->Initialize(home, nullptr, nullptr);
    Tap<SeasonPassView>("m_passToggle");
    const BigAmount lore = game.Held(CurrencyType::SkillToken);
    Tap<SeasonPassView>("m_rewards[1].m_passReward");
    // The second tap must pay nothing: the balance rises by 10 once, not by 20.
    Tap<SeasonPassView>("m_rewards[1].m_passReward");
    EXPECT_EQ(game.Held(CurrencyType::SkillToken), lore + 10);
    Tap<SeasonPassView>("m_rewards[0].m_passReward");
    EXPECT_EQ(game.Held(CurrencyType::SkillToken), lore + 10) << "not without the pass";

    Tap<SeasonPassView>("m_passPurchaseButton");
    const int last = season.GetRewardTable().GetTotalTierCount() - 1;
    // The cast is to a reference, so it throws if the last tier's pass reward isn't a relic,
    // rather than comparing pictures with a wrong id.
    const int relic = dynamic_cast<const RelicReward&>(*season.PassReward(last)).relicId;
    for (const char* picture : {"m_sidePicture", "m_relicPicture"})
        EXPECT_EQ(Shown<SeasonPassPurchaseView>()->GetChildObjectByName(picture)->Get<Image>()->PictureName(),
                  "tex.achievements.bdg_" + std::to_string(relic));
    Tap<SeasonPassPurchaseView>("m_buyButton");
    EXPECT_FALSE(Shown<SeasonPassPurchaseView>());
    // 720 held before plus 400 for the points gathered so far.
    EXPECT_EQ(Tokens(), 1120) << "all points once more";
    // The same tile that paid nothing before the purchase now gives its 10, which makes 20 in all.
    Tap<SeasonPassView>("m_rewards[0].m_passReward");
    EXPECT_EQ(game.Held(CurrencyType::SkillToken), lore + 20);
    Tap<SeasonPassView>("m_rewards[2].m_passReward");
    ASSERT_TRUE(Shown<RelicInfoView>()) << "a relic is worth a look";
    EXPECT_EQ(game.Text(*Shown<RelicInfoView>(), "m_relicTileView.m_requirementLabel"),
              "How it came to the tribe");
    Tap<RelicInfoView>("m_backButton");

    Tap<SeasonPassView>("m_packs[2]");
    EXPECT_EQ(Tokens(), 1120) << "it asks first";
    Tap<MessageDialogView>("m_dialogButton1");
    // The pack takes 720 of the 1120, and only once the dialog is confirmed. The 400 left are less
    // than that price, so the next tap mustn't even bring up the question.
    EXPECT_EQ(Tokens(), 400);
    Tap<SeasonPassView>("m_packs[2]");
    EXPECT_FALSE(Shown<MessageDialogView>()) << "too dear";
    EXPECT_EQ(game.errors, "");
}

TEST_F(SeasonScreen, GrowsWithItsTasksAndGoesWithTheSeason) {
    Open();
    const auto tiles = [&] { return Shown<SeasonPassView>()->GetObject().AllBelow<TaskTileView>().size(); };
    EXPECT_EQ(tiles(), 9u);
    // Moves exactly to the moment when new tasks are due, without reopening the panel, so the two
    // extra tiles have to appear in the open view.
    game.clock.Advance(seasons.CurrentSeason()->NextTasksIn().TotalSeconds());
    game.Run(1, 0.05);
    EXPECT_EQ(tiles(), 11u) << "a new day began while it was open";
    Tap<SeasonPassView>("m_passToggle");
    Tap<SeasonPassView>("m_passPurchaseButton");
    ASSERT_TRUE(Shown<SeasonPassPurchaseView>());
    game.clock.Advance(3500.0 * 24 * 3600);    // beyond the last season
    game.Run(3, 0.05);
    EXPECT_FALSE(seasons.CurrentSeason());
    // Panel and purchase popup were both open, yet the callback came only once.
    EXPECT_EQ(timesGone, 1);
    // The first pass checks what the season's end left on screen, the second what opening without
    // a season left there. Each Open calls the callback again, which takes the count from 1 to 3.
    for (int visit = 0; visit < 2; ++visit) {
        EXPECT_FALSE(Shown<SeasonPassView>()) << visit;
        EXPECT_FALSE(Shown<SeasonPassPurchaseView>()) << visit;
        Open();
        game.Get<EntityControllerFactory>().Create<SeasonPassPurchaseController>()->Initialize();
        game.Run(1, 0.05);
    }
    EXPECT_EQ(timesGone, 3);
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

TEST_F(SeasonScreen, LeavesNothingBehindNorDoTheQuietPopups) {
    // The pointer argument only carries the type for T to be deduced from; it is always null and
    // never read.
    const auto create = [&]<class T>(T*) { return game.Get<EntityControllerFactory>().Create<T>(); };
    using Screen = std::shared_ptr<EntityController>;
    const std::pair<const char*, std::function<Screen()>> screens[] = {
        {"season",
         [&]() -> Screen {
             const auto season = create(static_cast<SeasonPassController*>(nullptr));
             season->Initialize(home, nullptr, nullptr);
             return season;
         }},
        {"pass",
         [&]() -> Screen {
             const auto pass = create(static_cast<SeasonPassPurchaseController*>(nullptr));
             pass->Initialize();
             return pass;
         }},
        {"chapter",
         [&]() -> Screen {
             const auto chapter = create(static_cast<ChapterInfoController*>(nullptr));
             chapter->Initialize([this] { ++timesGone; });
             return chapter;
         }},
        {"expeditions",
         [&]() -> Screen {
             const auto teams = create(static_cast<ExpeditionTeamsController*>(nullptr));
             teams->Initialize();
             return teams;
         }},
    };
    // What a screen might leave changed: held resources, registered views, frame rate, locks and
    // the paused pipeline. As a tuple, they are compared in one go.
    const auto held = [&] {
        return std::tuple(game.Get<ResourceCache>().HeldCount(), game.Get<ViewController>().Views().size(),
                          game.engine.TargetFps(), game.Locks(), game.pipeline->isPaused);
    };
    const auto before = held();
    for (const auto& [name, open] : screens)
        for (int visit = 0; visit < 2; ++visit) {
            // Outlives the block below, whose end drops the test's own shared pointer. If the
            // controller still exists afterwards, something else is holding it.
            std::weak_ptr<EntityController> screen;
            {
                const Screen opened = open();
                game.Run(1, 0.05);
                // Without this, a screen that did nothing at all would pass the comparison after
                // closing.
                EXPECT_NE(held(), before) << name << " didn't open";
                screen = opened;
                opened->Shutdown();
            }
            game.Run(1, 0.05);
            EXPECT_EQ(held(), before) << name << ", visit " << visit;
            EXPECT_TRUE(screen.expired()) << name;
        }
    // Only the chapter screen was given a callback that counts, and it was opened twice.
    EXPECT_EQ(timesGone, 2) << "the intro goes on once for each popup";
    EXPECT_EQ(game.errors, "");
}
