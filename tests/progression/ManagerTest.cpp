/*
 * Checks how chiefs rise and strengthen their mines, what chests hold and when they are free, and
 * that managers from a save are read back unchanged. Each test with a camp asks its controllers
 * and reads the result from the mines, the balances or the saved state. Cards from a chest count
 * for the chiefs once they are added to their controller, and this in turn decides whom the next
 * chest introduces. Where many chests are drawn, the random numbers are seeded first, so each run
 * sees the same ones.
 */
#include "core/Random.h"
#include "data/GameDataDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Log.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

TEST(Chiefs, ShineAtTheirStarLevels) {
    ManagerDefinition definition;
    // Steps that cost cards mark the stars. The prices at 2 and 5 do so here: at level 2 the chief
    // is at his cap without a star, and the step to 3 brings the first star and the cap 5. After
    // the last star the cap is the top level, 8, and the next cap stays there too.
    std::vector<ManagerDefinition::ManagerPromotePrice> prices(8);
    prices[2].duplicatesCount = 1;
    prices[5].duplicatesCount = 3;
    definition.managerMultiplierValue = {std::vector<float>(9, 1), prices};
    Manager20 chief(definition);
    struct {
        int level, stars, cap, next;
    } const cases[] = {{0, 0, 2, 5}, {2, 0, 2, 5}, {3, 1, 5, 8}, {5, 1, 5, 8}, {6, 2, 8, 8}, {8, 2, 8, 8}};
    for (const auto& expected : cases) {
        chief.SetLevel(expected.level);
        EXPECT_EQ(chief.Stars(), expected.stars) << expected.level;
        EXPECT_EQ(chief.LevelCap(), expected.cap) << expected.level;
        EXPECT_EQ(chief.LevelCapNext(), expected.next) << expected.level;
    }
}

TEST(Chiefs, BetterTheirMinesWithEveryPromotion) {
    Camp camp;
    camp.BuildMines(6, 0);
    auto& chiefs = camp.Get<Manager20DomainController>();
    auto& mines = camp.Get<MineDomainController>();
    const auto rate = [&](int mine) { return mines.GetMine(mine)->GetMiningRate(); };
    const float first = rate(1), sixth = rate(6);

    EXPECT_FALSE(chiefs.PromoteManager(kBucket)) << "nobody knows him yet";
    // The first of the three cards makes the chief known, the other two are kept as duplicates.
    EXPECT_TRUE(chiefs.AddManager(kBucket, 3));
    EXPECT_EQ(chiefs.GetDuplicateCount(kBucket), 2);
    EXPECT_FLOAT_EQ(rate(1), first * 1.05f);
    EXPECT_EQ(rate(6), sixth);
    // He serves the fifth mine but not the sixth, where no chief is active and the result is null.
    // That is why the sixth rate didn't change above.
    EXPECT_EQ(chiefs.GetActiveManagerForStat(ManagerStat::MineSpeed, 5)->Id(), kBucket);
    EXPECT_EQ(chiefs.GetActiveManagerForStat(ManagerStat::MineSpeed, 6), nullptr);

    EXPECT_FALSE(chiefs.PromoteManager(kBucket)) << "without valor";
    // Exactly the price is given, so the balance of 0 below shows that all of it was taken.
    camp.Give(CurrencyType::ValorToken, chiefs.GetUpgradePrice(*chiefs.GetManager(kBucket)).price);
    EXPECT_TRUE(chiefs.PromoteManager(kBucket));
    EXPECT_EQ(camp.Held(CurrencyType::ValorToken), 0);
    EXPECT_FLOAT_EQ(rate(1), first * 1.1f);

    // A bonus on chiefs scales what he adds, at once.
    const StatModifierPtr bonus = StatModifierHelper::ManagerAllStatBonus(1.5f);
    camp.Get<StatModifierDomainController>().Register(bonus);
    // Only the part above 1 is scaled: 1 + 0.1 * 1.5 = 1.15, not 1.1 * 1.5.
    EXPECT_FLOAT_EQ(rate(1), first * 1.15f);

    // A star takes cards: 20 -> 21 takes one. At the top there is nothing to buy.
    Manager20& bucket = *chiefs.GetManager(kBucket);
    // The level is set directly to stand just before a star. No valor is left from the step above,
    // so this one is paid in cards alone: of two duplicates one remains.
    bucket.SetLevel(20);
    EXPECT_TRUE(chiefs.PromoteManager(kBucket));
    EXPECT_EQ(chiefs.GetDuplicateCount(kBucket), 1);
    bucket.SetLevel(bucket.MaxLevel());
    EXPECT_FALSE(chiefs.PromoteManager(kBucket));
}

TEST(Chests, HoldWhatTheyPromise) {
    Camp camp;
    auto& chests = camp.Get<LootboxDomainController>();
    camp.Get<Random>().Seed(7);
    int rareCards = 0;
    for (int i = 0; i < 2000; ++i)
        rareCards += chests.GetLootboxContent(*chests.GetLootbox(0)).managers.Size() == 2;
    // One tenth of 2000 is 200, with a standard deviation of about 13. The margin of 45 is more
    // than three of those, so another seed would hardly fail.
    EXPECT_NEAR(rareCards, 200, 45) << "one chest in ten holds a rare chief as well";

    const auto& table = camp.Get<GameDataDomainController>();
    for (int i = 0; i < 200; ++i) {
        // One map counts different chiefs, the other their cards. Comparing whole maps also rules
        // out any further rarity, as it would add an entry.
        std::map<ManagerRarity, int> kinds, cards;
        for (const auto& [id, count] : chests.GetLootboxContent(*chests.GetLootbox(2)).managers) {
            const ManagerDefinition* chief = table.GetManagerDefinition(CampaignType::Main, id);
            ASSERT_TRUE(chief && count > 0);
            // Chiefs of later chapters must not turn up before the player gets there.
            EXPECT_LE(chief->unlocksAtChapter, 1);
            ++kinds[chief->managerRarity];
            cards[chief->managerRarity] += count;
        }
        ASSERT_EQ(kinds,
                  (std::map<ManagerRarity, int>{{ManagerRarity::Common, 3}, {ManagerRarity::Rare, 2}}));
        ASSERT_EQ(cards,
                  (std::map<ManagerRarity, int>{{ManagerRarity::Common, 8}, {ManagerRarity::Rare, 4}}));
    }
}

TEST(Chests, IntroduceTheChiefsInTheirOrder) {
    Camp camp;
    auto& chests = camp.Get<LootboxDomainController>();
    auto& chiefs = camp.Get<Manager20DomainController>();
    // Hands the cards over before it returns the first chief's number. Without that he would stay
    // unknown, and the next chest would have no reason to go on to the one after him.
    const auto open = [&](const LootboxUnboxedContent& content) {
        for (const auto& [id, count] : content.managers) chiefs.AddManager(id, count);
        return content.managers.begin()->first;
    };
    const std::optional<LootboxUnboxedContent> first = chests.OpenFreeLootbox();
    ASSERT_TRUE(first);
    EXPECT_EQ(first->managers.Size(), 1u) << "beginners get one common chief";
    EXPECT_EQ(first->valorTokens, 37);
    // The free chest already holds the first chief in the order, so the other six come from the
    // chests drawn here.
    for (int order = 0; order < 7; ++order) {
        const int id = open(order == 0 ? *first : chests.GetLootboxContent(*chests.GetLootbox(3)));
        EXPECT_EQ(chiefs.GetManager(id)->Definition().generationOrder, order);
    }

    // In an event the chests of the main campaign go on where they were.
    auto& state = camp.Get<GameState>();
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_TRUE(chiefs.GetLockedIds().empty()) << "events begin with all of their chiefs";
    // Asks for the main campaign while the event is running. The chiefs known there have to be
    // used, not those of the event; the check needs the switch back, since the controller answers
    // for the current campaign.
    const int known =
        chests.GetLootboxContent(CampaignType::Main, *chests.GetLootbox(3)).managers.begin()->first;
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    EXPECT_TRUE(chiefs.Has(known)) << "all chiefs of the first chapter are known already";
}

TEST(Chests, AreFreeEverySixHours) {
    Camp camp;
    auto& chests = camp.Get<LootboxDomainController>();
    EXPECT_FALSE(chests.BuyLootbox(*chests.GetLootbox(1))) << "20 gems aren't enough";
    // The free chest and the one for an ad wait separately: opening the first doesn't use up the
    // second, but neither opens twice.
    EXPECT_TRUE(chests.OpenFreeLootbox());
    EXPECT_TRUE(chests.OpenAdLootbox());
    EXPECT_FALSE(chests.OpenFreeLootbox());
    EXPECT_FALSE(chests.OpenAdLootbox());

    // The waiting time has to be in the save, or starting again would be a way to another chest.
    Camp later(Camp::Start::BeforeLogin);
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(camp.Get<GameState>().GetJSON(12)), "");
    EXPECT_FALSE(later.Get<LootboxDomainController>().FreeChestAvailable())
        << "a restart brings no new chest";

    // One second more than six hours. The frame lets the camp take notice of the new time before
    // the check.
    camp.clock.Advance(6 * 3600 + 1);
    camp.Frame();
    EXPECT_TRUE(chests.FreeChestAvailable() && chests.AdChestAvailable());
}

TEST(OldManagers, AreKeptAsTheyWere) {
    Camp camp;
    auto& managers = camp.Get<ManagerDomainController>();
    const auto saved = [](uint32_t seed) {
        return Json::Object({{"male", false}, {"seed", seed}, {"level", 2}});
    };
    // The second has a name that nobody had.
    Json list = Json::Array({saved(0x0A050203), saved(0xFF050203)});
    managers.PopulateJSON(Json::Object({{"slots", 5}, {"hiredManagers", std::move(list)}}));
    ASSERT_EQ(managers.HiredManagers().size(), 1u);
    Manager& manager = *managers.HiredManagers()[0];
    const MetaManagerDefinitions& lists = camp.Get<GameDataDomainController>().GetManagerDefinition();
    EXPECT_EQ(manager.nameKey, lists.femaleNames[10]);
    EXPECT_EQ(manager.iconKey, "tex.avatar.afemale06");
    EXPECT_EQ(manager.primaryStat.statNameKey, "Mine\nCargo");
    EXPECT_EQ(manager.secondaryStat.statNameKey, "Refine\nSpeed");
    // Written out again, the record equals the one read, so loading and saving loses nothing.
    EXPECT_EQ(managers.GetJSON()["hiredManagers"].At(0), saved(0x0A050203));

    // Merging takes three others of the same level. The bonus on the mine grows with it.
    camp.BuildMines(1, 0);
    const Mine& mine = *camp.Get<MineDomainController>().GetMine(1);
    // Noted before a manager is assigned, as the measure for both the raised and the restored
    // value.
    const float cargo = mine.GetStat(MineStat::LoadCapacity);
    managers.Assign(manager, 1);
    std::vector<Manager*> others;
    for (int i = 0; i < 3; ++i) others.push_back(&managers.CreateManager(2));
    // The same manager given twice makes only two different ones, so the merge is refused and uses
    // up nobody; the next call still finds all three.
    EXPECT_FALSE(managers.Upgrade(manager, std::vector{others[0], others[1], others[1]}));
    EXPECT_TRUE(managers.Upgrade(manager, others));
    EXPECT_TRUE(managers.UnemployedManagers().empty());
    EXPECT_FLOAT_EQ(mine.GetStat(MineStat::LoadCapacity), cargo * 3);
    // The reset must also take the bonus off the mine, not just empty the list of managers.
    managers.Reset();
    EXPECT_EQ(mine.GetStat(MineStat::LoadCapacity), cargo);
}
