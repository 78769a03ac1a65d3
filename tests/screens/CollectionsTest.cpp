/*
 * Checks two collections against the game's own data. The perk test taps through the panel and
 * compares wallet, perk count and subtitle; the relic test asks the render data factory before and
 * after a relic is unlocked.
 */
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "screens/progression/perks/Perks.h"
#include "screens/progression/relics/RelicRenderData.h"

// What the tribe collects.

TEST(Collections, ACrystalIsOnePerk) {
    Screens game;
    game.Give(CurrencyType::PerkToken, 1);
    const auto panel = game.Get<EntityControllerFactory>().Create<PerkController>();
    panel->Initialize(nullptr, nullptr);
    game.Run(1, 0.05);
    auto* view = CastTo<PerkPanelView>(game.Get<ViewController>().GetView(PerkPanelView::StaticClass()));
    ASSERT_TRUE(view);
    // There are two taps but just one token, so the count must still end at one perk.
    for (int tap = 0; tap < 2; ++tap)
        game.Tap(*view->GetChildObjectByName("m_openButton")->Get<BaseButton>());
    EXPECT_EQ(game.Held(CurrencyType::PerkToken), 0);
    EXPECT_EQ(game.Get<PerkDomainController>().CountTotalPerks(), 1);
    EXPECT_EQ(view->GetChildObjectByName("m_subtitle")->Get<UILocalizedText>()->Text(), "1 Total");
    panel->Shutdown();
    EXPECT_EQ(game.errors, "");
}

TEST(Collections, RelicsTellHowFarTheirDeedIs) {
    Screens game;
    auto& relics = game.Get<RelicDomainController>();
    const auto& make = game.Get<RelicRenderData::Factory>();
    const RelicDefinition& relic = *relics.GetRelic(10000);
    const Task* deed = game.Get<AchievementsDomainController>().GetTaskByRelicId(relic.id);
    ASSERT_TRUE(deed);
    // The target is taken from the task, so the test holds when the data change. A locked relic
    // puts its progress in front of it, "0/" here, and an unlocked one shows the target alone.
    const std::string target = deed->DescriptionParams().front().Format("");
    EXPECT_EQ(make.Create(relic)->descriptionParams.front().Format(""), "0/" + target);
    relics.UnlockRelic(relic.id);
    EXPECT_EQ(make.Create(relic)->descriptionParams.front().Format(""), target);

    // Keepsakes of those who played before an anniversary are no promise to all others.
    const auto hidden = std::ranges::find(relics.Relics(), true, &RelicDefinition::hidden);
    // Counted within the hidden relic's own rarity, where unlocking it must add exactly one.
    const size_t shown = make.CreateVisible(hidden->rarity).size();
    relics.UnlockRelic(hidden->id);
    EXPECT_EQ(make.CreateVisible(hidden->rarity).size(), shown + 1);
}
