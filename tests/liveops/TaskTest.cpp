/*
 * Tests the tasks given to players: what each type counts, when a stage is reported, where its
 * link leads, and how progress survives a save. Most tests start a task through Started, which
 * creates it with the camp's TaskFactory and counts its reports, then act on the camp's
 * controllers, whose events move the task on. Order matters throughout: what happens before a task
 * starts is its starting point, and what follows is counted. The last tests cover achievements,
 * which unlock relics when they are completed.
 */
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "engine/base/Log.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "services/ads/AdDomainController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

namespace {
// A task as an owner starts it, with a count of how often it was reported.
struct Started {
    // The definition is a member because Initialize is handed it and the task lives as long as
    // this object. The callback holds this, so a Started has to stay where it was built.
    Started(Camp& camp, TaskType type, std::string objectId, std::vector<BigAmount> targets)
        : definition(TaskDefinition::Factory::Create(0, type, std::move(objectId), std::move(targets), {})),
          task(camp.Get<TaskFactory>().Create(type)) {
        task->Initialize(definition, [this](Task&) { ++reports; });
    }
    TaskDefinition definition;
    std::unique_ptr<Task> task;
    int reports = 0;
};

// Nothing is left to build, to unlock or to upgrade.
void FinishCamp(Camp& camp) {
    // Coins come first, to pay for what follows.
    camp.Give(CurrencyType::Coins, BigAmount::FromParts(1, 300));
    while (!camp.Get<BuildTreeDomainController>().IsComplete()) camp.OpenEverything();
    // As many mines as the campaign's table lists, without further upgrades here. The loop below
    // then takes the three stats of each mine to their last level.
    camp.BuildMines(static_cast<int>(camp.Get<CampaignTables>().Mines().size()), 0);
    for (const auto& each : camp.Get<MineDomainController>().MineMap())
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            while (!each->mine.IsMaxLevel(stat)) each->mine.Upgrade(stat);
    // AddSlot returns false once a producer has no slot left to add, and that ends the inner loop.
    for (const auto& [type, producer] : camp.Get<ItemProductionDomainController>().ItemProducers())
        while (producer->AddSlot()) {
        }
}

// Uses up the boosts of the camp as it is now: one for each unlocked mine, and one each for
// refinery and constructor. Call it after the mines are built, since a mine unlocked later would
// still have its boost free.
void BoostEverything(Camp& camp) {
    auto& boosters = camp.Get<BoostersDomainController>();
    for (const int id : camp.Get<MineDomainController>().GetUnlockedMinesIds())
        boosters.OrcsBoost().GetBooster(id).ActivateBoost();
    boosters.RefineryBoost().ActivateBoost();
    boosters.ConstructorBoost().ActivateBoost();
}
}    // namespace

TEST(Tasks, ReportEachStageOnce) {
    Camp camp;
    auto& orb = camp.Get<OreOrbDomainController>();
    // Raises the event directly, so the orb's own waiting times don't matter here.
    const auto pick = [&](int count) {
        for (int i = 0; i < count; ++i) orb.onOrbPicked.Raise(ItemType::Copper, 1);
    };
    Started started(camp, TaskType::COLLECT_OREORB, "", {2, 3, 5});
    Task& task = *started.task;
    // Four picks pass the first target of 2, yet it is reported once and not again for the third
    // and fourth pick.
    pick(4);
    EXPECT_EQ(started.reports, 1);
    EXPECT_EQ(task.Progress(), 4) << "goes on past the target";
    // The target is now 3 and progress is 4 already. Advancing doesn't report by itself; the fifth
    // pick does.
    task.AdvanceNextStageOrComplete();
    EXPECT_EQ(started.reports, 1) << "the next stage waits for the next event, though it is reached";
    pick(1);
    EXPECT_EQ(started.reports, 2);

    // Restored, it goes on where it was. A stage that the tables no longer have becomes the last one.
    Started restored(camp, TaskType::COLLECT_OREORB, "", {2, 3, 5});
    // Loaded over a task that has already been initialized, as its targets come from the
    // definition and only progress and stage from the JSON.
    restored.task->PopulateJSONData(task.GetJSONData());
    EXPECT_EQ(restored.task->CurrentStage(), 1);
    EXPECT_EQ(restored.task->Target(), 3);
    // Three stages have the indexes 0 to 2, so 9 is brought down to 2, whose target is 5.
    restored.task->PopulateJSONData(Json::Object({{"progress", "7"}, {"stage", 9}}));
    EXPECT_EQ(restored.task->Target(), 5);

    // One call more than there are stages left: from stage 1 the first leads to 2, the second
    // completes the task, and the third must change nothing. The index stays at the last stage and
    // doesn't run past it.
    for (int i = 0; i < 3; ++i) task.AdvanceNextStageOrComplete();
    EXPECT_TRUE(task.AllStagesCompleted());
    EXPECT_EQ(task.CurrentStage(), 2);
    // After this the task no longer listens, so the pick below leaves progress at 5.
    task.Shutdown();
    pick(1);
    EXPECT_EQ(task.Progress(), 5);
}

// What each kind counts, and what it leaves out.
TEST(Tasks, CountWhatTheySay) {
    using enum TaskType;
    // The deed is done after the task has started. The expected number is the progress from then
    // on, plus whatever a type takes over from the camp at the start.
    struct Case {
        TaskType type;
        const char* objectId;
        double expected;
        std::function<void(Camp&)> deed;
    };
    // The return type is written out because the lambda would otherwise deduce a plain value and
    // try to copy the controller.
    const auto mines = [](Camp& camp) -> MineDomainController& { return camp.Get<MineDomainController>(); };
    const auto upgrade = [mines](Camp& camp, int id, MineStat stat) {
        mines(camp).Upgrade(*mines(camp).GetMine(id), stat);
    };
    // Mines 1 and 2 stand before the task starts. A task for mine 1 therefore has progress 1
    // without any deed, while one for no particular mine counts new ones only. Upgrade tasks for
    // one mine show its level: BuildMines(2, 2) leaves it at 3, so an upgrade makes 4. The
    // relative ones count upgrades since the start.
    const Case cases[] = {
        {BUILD_MINE, "1", 1, [](Camp&) {}},
        {BUILD_MINE, "", 1, [=](Camp& camp) { mines(camp).BuildMine(3); }},
        {BUILD_MINE, "4", 0, [=](Camp& camp) { mines(camp).BuildMine(3); }},
        {UPGRADE_MINE_MINING, "2", 4, [=](Camp& camp) { upgrade(camp, 2, MineStat::MiningRate); }},
        {UPGRADE_MINE_CARGO, "2", 3, [=](Camp& camp) { upgrade(camp, 1, MineStat::LoadCapacity); }},
        {UPGRADE_MINE_SPEED, "9", 0, [](Camp&) {}},
        {UPGRADE_MINE_RELATIVE, "", 2,
         [=](Camp& camp) {
             // With no object named, upgrades of different stats in different mines add up. With
             // "ShippingSpeed", as in the next row, an upgrade of another stat counts for nothing.
             upgrade(camp, 1, MineStat::MiningRate);
             upgrade(camp, 2, MineStat::LoadCapacity);
         }},
        {UPGRADE_MINE_RELATIVE, "ShippingSpeed", 0,
         [=](Camp& camp) { upgrade(camp, 1, MineStat::MiningRate); }},
        {UPGRADE_EVENT_MINE, "", 0, [=](Camp& camp) { upgrade(camp, 1, MineStat::MiningRate); }},
        {UPGRADE_MINEORGREATER_RELATIVE, "2,3", 1,
         [=](Camp& camp) {
             // The task names 2 first, so this upgrade of mine 1 is left out and only the one of
             // mine 2 counts.
             upgrade(camp, 1, MineStat::MiningRate);
             upgrade(camp, 2, MineStat::MiningRate);
         }},
        {SELL_ITEM, "Iron", 10,    // 25.7 become 15
         [](Camp& camp) {
             camp.Get<InventoryDomainController>().RemoveItem(ItemType::Iron, 10, ItemsSpendReason::SELL);
             // Leaves the store for another reason than a sale, so it must not be added to the 10.
             camp.Get<InventoryDomainController>().RemoveItem(ItemType::Iron, 5, ItemsSpendReason::CRAFT);
         }},
        {SELL_ITEM_MARKET_POSITIVE, "", 1,
         [](Camp& camp) {
             const DateTime tomorrow = camp.Get<TimeProvider>().ClientUTCTime().AddDays(1);
             camp.Get<MarketDomainController>().SetMarket(
                 tomorrow, 0, {{ItemType::Iron, 1.5f}, {ItemType::Lead, 0.9f}}, {});
             // Iron is sold twice but counts once. Lead sells at 0.9, below its normal price, and
             // Copper has no entry in this market.
             for (const ItemType type : {ItemType::Iron, ItemType::Iron, ItemType::Lead, ItemType::Copper})
                 camp.Get<InventoryDomainController>().RemoveItem(type, 1, ItemsSpendReason::SELL);
         }},
        {SPEND_GEMS, "Manager", 5,
         [](Camp& camp) {
             auto& wallet = camp.Get<InventoryDomainController>();
             // The only one of the three that counts: the next has another reason, and the last
             // has the right reason but isn't paid in gems.
             wallet.RemoveCurrency(CurrencyType::Premium, 5, CurrencySpendReason::Manager);
             wallet.RemoveCurrency(CurrencyType::Premium, 7, CurrencySpendReason::Undefined);
             wallet.RemoveCurrency(CurrencyType::Coins, 7, CurrencySpendReason::Manager);
         }},
        {OPEN_CHEST, "", 3, [](Camp& camp) { camp.Get<LootboxDomainController>().NotifyChestsOpened(3); }},
        {UNLOCK_SKILL, "1,1", 0,
         [](Camp& camp) {
             // A neighbour of the skill that the task asks for. Raising the event is enough, as
             // the task listens to it.
             camp.Get<BuildTreeDomainController>().onSkillUnlocked.Raise({2, 1});
         }},
        {USE_MINE_BOOSTER, "", 1,
         [](Camp& camp) { camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(2).ActivateBoost(); }},
        {UNLOCK_SMELTER, "", 1,
         [](Camp& camp) {
             // Each producer gets a slot, but only the smelter's may count, so the sum stays at 1.
             for (const auto& [type, producer] : camp.Get<ItemProductionDomainController>().ItemProducers())
                 producer->AddSlot();
         }},
    };
    // All cases start from the same stock: enough coins for the upgrades, some Iron and Lead to
    // sell, all plans open and two mines.
    for (const Case& each : cases) {
        Camp camp;
        camp.Give(CurrencyType::Coins, 1e12);
        camp.Give(ItemType::Iron, 25.7f);
        camp.Give(ItemType::Lead, 5);
        camp.OpenEverything();
        camp.BuildMines(2, 2);
        // The target of 1000 is far above what any deed brings, so no stage is reached and
        // progress can be compared as it is.
        Started started(camp, each.type, each.objectId, {1000});
        each.deed(camp);
        EXPECT_EQ(started.task->Progress(), each.expected) << EnumName(each.type) << " " << each.objectId;
    }
}

// "Go" finds the first place with room for it, what has to be built before, or says that there is none.
TEST(Tasks, LeadToWhereTheyCanBeDone) {
    using enum TaskType;
    enum class Where { NewCamp, GrownCamp, Rocks };    // with none, two and one mine
    // The expected text is a map object with its id, the name of a view element or the key of a
    // refusal. It is looked for in all three, so a row needn't say which kind it means.
    struct Case {
        Where where;
        TaskType type;
        const char* objectId;
        const char* expected;
        std::function<void(Camp&)> before = [](Camp&) {};
    };
    // The inner lambda keeps its own copy of the stat, because it runs long after this call has
    // returned. Mine 1 has to exist by then.
    const auto finish = [](MineStat stat) {    // of the first mine
        return [stat](Camp& camp) {
            Mine& mine = *camp.Get<MineDomainController>().GetMine(1);
            while (!mine.IsMaxLevel(stat)) mine.Upgrade(stat);
        };
    };
    const auto boostMine = [](Camp& camp) {
        camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(1).ActivateBoost();
    };
    const auto boostSmelter = [](Camp& camp) {
        camp.Get<BoostersDomainController>().RefineryBoost().ActivateBoost();
    };
    const auto openCliffs = [](Camp& camp) { camp.Get<TimedEventsController>().ForceStart("Cliffs"); };
    const auto leaveCliffsUnpaid = [](Camp& camp) {    // until the Rocks have opened
        EXPECT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
        // Points are earned at the event and nothing claims a reward for them before the camp goes
        // home. The rows that use this expect the way to lead to Rocks, and Cliffs to be closed.
        camp.Give(CurrencyType::VictoryPoint, 1e5);
        EXPECT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
        Wait(camp, 33 * kHour);
    };
    const auto openStorage = [](Camp& camp) {
        auto& plans = camp.Get<BuildTreeDomainController>();
        // With skill 1,1 unlocked, the way to a market sale must point to the next missing plan,
        // 1,3, and no longer to 1,1.
        plans.UnlockSkill(*plans.GetSkill({1, 1})->AsSkill());
    };
    const auto offerLittle = [](Camp& camp) {
        const DateTime tomorrow = camp.Get<TimeProvider>().ClientUTCTime().AddDays(1);
        // The only ore on offer sells at half its price, so no sale could count today and the
        // player is told to come back.
        camp.Get<MarketDomainController>().SetMarket(tomorrow, 0, {{ItemType::Iron, 0.5f}}, {});
    };
    const auto takeGift = [](Camp& camp) {
        camp.Get<BoostersDomainController>().CurrentCurrencyGift().SetAdCooldown();
    };
    const auto takeGiftAtTheDen = [takeGift](Camp& camp) {
        // Without ads the way to a reward leads to the shop button, where it otherwise leads to
        // the boost of the mines.
        camp.Get<AdDomainController>().SetNoAdsEnabled();
        takeGift(camp);
    };
    const auto joinRace = [](Camp& camp) { camp.Get<TournamentDomainController>().Join(); };
    const auto endRace = [joinRace](Camp& camp) {
        joinRace(camp);
        // The race that was joined is over after this, so the link invites to the next one and no
        // longer says that the player has joined.
        Wait(camp, 33 * kHour);
    };
    // Rows for the same type show how the link moves on as places fill up: with the first mine's
    // speed at its maximum, "Mine 1" becomes "Mine 2", and once the whole camp is finished a
    // refusal takes the place of a link.
    const Case cases[] = {
        {Where::GrownCamp, BUILD_MINE, "", "Mine 3"},
        {Where::GrownCamp, UPGRADE_MINE_RELATIVE, "ShippingSpeed", "Mine 1"},
        {Where::GrownCamp, UPGRADE_MINE_RELATIVE, "ShippingSpeed", "Mine 2", finish(MineStat::ShippingSpeed)},
        {Where::GrownCamp, USE_MINE_BOOSTER, "", "Mine 2", boostMine},
        {Where::GrownCamp, USE_PRODUCTION_BOOSTER, "", "Constructor 0", boostSmelter},
        {Where::GrownCamp, UNLOCK_SKILL, "", "Bonfire 0"},
        {Where::GrownCamp, REACH_EVENT_MILESTONE, "Cliffs", "HomeView/m_eventWidget", openCliffs},
        {Where::GrownCamp, REACH_EVENT_MILESTONE, "Rocks", "#TASK_WAY_CLOSED", openCliffs},
        {Where::GrownCamp, COLLECT_OREORB, "", "#TOAST_COME_BACK_LATER",
         [](Camp& camp) { camp.Get<OreOrbDomainController>().GetOrbResources(); }},
        {Where::NewCamp, SELL_ITEM_MARKET_POSITIVE, "", "SKILL_ID:1,1.m_button"},
        {Where::NewCamp, CRAFT_ITEMS_VALUE, "Constructor", "SKILL_ID:1,1.m_button"},
        {Where::NewCamp, BUILD_MINE, "9", "SKILL_ID:1,1.m_button"},
        {Where::NewCamp, USE_MINE_BOOSTER, "", "Mine 1", [](Camp& camp) { camp.OpenEverything(); }},
        {Where::NewCamp, SELL_ITEM_MARKET_POSITIVE, "", "SKILL_ID:1,3.m_button", openStorage},
        {Where::GrownCamp, SELL_ITEM_MARKET_POSITIVE, "", "#TOAST_COME_BACK_LATER", offerLittle},
        {Where::GrownCamp, BUILD_MINE, "", "#TASK_ALL_DONE", FinishCamp},
        {Where::GrownCamp, UNLOCK_SKILL, "", "#TASK_ALL_DONE", FinishCamp},
        {Where::GrownCamp, UNLOCK_SMELTER, "", "#TASK_ALL_DONE", FinishCamp},
        {Where::GrownCamp, USE_MINE_BOOSTER, "", "#BOOSTERS_TIME_DISABLED", BoostEverything},
        {Where::GrownCamp, USE_PRODUCTION_BOOSTER, "", "#BOOSTERS_TIME_DISABLED", BoostEverything},
        {Where::GrownCamp, COLLECT_AD_REWARD, "", "HomeView/m_mineBoostButton", takeGift},
        {Where::GrownCamp, COLLECT_AD_REWARD, "", "HomeView/m_shopButton", takeGiftAtTheDen},
        {Where::GrownCamp, ENTER_TOURNAMENT, "", "HomeView/m_tournamentWidget"},
        {Where::GrownCamp, ENTER_TOURNAMENT, "", "#TASK_TOURNAMENT_JOINED", joinRace},
        {Where::GrownCamp, ENTER_TOURNAMENT, "", "HomeView/m_tournamentWidget", endRace},
        {Where::GrownCamp, REACH_EVENT_MILESTONE, "Rocks", "HomeView/m_eventWidget", leaveCliffsUnpaid},
        {Where::GrownCamp, REACH_EVENT_MILESTONE, "Cliffs", "#TASK_WAY_CLOSED", leaveCliffsUnpaid},
        {Where::Rocks, COLLECT_ITEM, "Silver", "Mine 6"},
        {Where::Rocks, COLLECT_ITEM_PER_MINUTE_RATE, "Lead", "Mine 3"},
        {Where::Rocks, UPGRADE_EVENT_MINE, "", "m_loadCapacityVector.m_upgradeButton",
         finish(MineStat::MiningRate)},
        {Where::Rocks, SPIN_EVENT_ROULETTE, "", "HomeEventView/m_slotMachineButton"},
    };
    for (const Case& each : cases) {
        Camp camp;
        if (each.where == Where::Rocks) {
            ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
            camp.BuildMines(1, 2);
        } else if (each.where == Where::GrownCamp) {
            camp.OpenEverything();
            camp.BuildMines(2, 2);
        }
        // Paid in after any switch of campaign, so that the coins are there in the campaign where
        // the link is asked for.
        camp.Give(CurrencyType::Coins, 1e12);
        // Runs once the mines are built, since some preparations upgrade or boost mine 1.
        each.before(camp);
        // The task starts after the preparation and so meets the camp as it is now. The link is
        // copied, because the temporary Started is gone at the end of this statement.
        const ActionLink way = *Started(camp, each.type, each.objectId, {1000}).task->GetActionLink();
        const std::string place =
            way.mapObjectId ? EnumName(way.mapObjectId->type) + " " + std::to_string(way.mapObjectId->id)
                            : "";
        const std::string element = way.viewElementName.empty() ? "" : way.viewElementName.front();
        // One match is enough; the other two texts are not checked.
        EXPECT_THAT((std::vector{place, element, way.refusal}), testing::Contains(each.expected))
            << EnumName(each.type) << " " << each.objectId;
    }
}

// Only events come and go. Whatever else can't be done has a reason.
TEST(Tasks, NeverCallTheCampClosed) {
    using enum TaskType;
    // At home these may rightly find their event closed, so they are skipped there and asked about
    // only in the event campaigns.
    const std::set<TaskType> atEvents = {REACH_EVENT_MILESTONE, SPIN_EVENT_ROULETTE, UPGRADE_EVENT_MINE};
    // Each situation is tried in each of three campaigns, which makes 15 camps. "boosted" finishes
    // the camp first, so that the boosts cover all of its mines.
    const std::pair<const char*, std::function<void(Camp&)>> situations[] = {
        {"new", [](Camp&) {}},
        {"with all plans and no mine", [](Camp& camp) { camp.OpenEverything(); }},
        {"finished", FinishCamp},
        {"boosted", [](Camp& camp) { FinishCamp(camp), BoostEverything(camp); }},
        {"quiet", [](Camp& camp) { camp.Get<AdDomainController>().SetNoAdsEnabled(); }},
    };
    for (const CampaignType where : {CampaignType::Main, CampaignType::Rocks, CampaignType::Cliffs})
        for (const auto& [name, prepare] : situations) {
            Camp camp;
            const bool isAtHome = where == CampaignType::Main;
            ASSERT_EQ(isAtHome ? "" : camp.Get<GameState>().SwitchCampaign(where), "");
            prepare(camp);
            // Starts the task in the camp as prepared and asks for its way. A completed task needs
            // none. The return leaves only this lambda, so the remaining definitions are still
            // asked.
            const auto ask = [&](const TaskDefinition& definition) {
                const std::unique_ptr<Task> task = camp.Get<TaskFactory>().Create(definition.type);
                task->Initialize(definition, [](Task&) {});
                if (task->Completed() || (isAtHome && atEvents.contains(definition.type))) return;
                // Any other refusal passes, such as the one for a camp where all is done. Only the
                // refusal of NoWay is ruled out.
                EXPECT_NE(task->GetActionLink()->refusal, NoWay().refusal)
                    << EnumName(definition.type) << " " << definition.objectId << " in a camp of "
                    << EnumName(where) << ", " << name;
            };
            // The camp at home is asked about its season tasks, an event about the tasks of its
            // own table.
            const auto& tables = camp.Get<GameDataDomainController>();
            if (isAtHome)
                for (const SPTaskDefinition& task : tables.GetSeasonTasksDefs()) ask(task);
            else
                for (const TaskDefinition& task : tables.GetTaskDefinitions(where)) ask(task);
        }
}

TEST(Tasks, KeepATargetThatWasWorkedOutAtTheStart) {
    Camp camp;
    // The target is given in minutes and turned into an amount at the start. With nobody digging
    // Gold a minimum rate has to serve, or the target would be 0: here 1200 a minute, and 5
    // minutes make 6000.
    Started idle(camp, TaskType::COLLECT_ITEM_PER_MINUTE_RATE, "Gold", {5});
    EXPECT_EQ(idle.task->Target(), 6000) << "of what nobody digs";
    Started gems(camp, TaskType::COLLECT_CURRENCY_PER_MINUTE_RATE, "Premium", {2});
    // Gems count as 60 a minute, so 2 minutes make 120.
    EXPECT_EQ(gems.task->Target(), 120);

    // Started before the mines are built, so it keeps the low target of the poor camp. The same
    // task started afterwards gets a higher one.
    Started coins(camp, TaskType::COLLECT_CURRENCY_PER_MINUTE_RATE, "Coins", {2});
    camp.BuildMines(3, 10);
    Started later(camp, TaskType::COLLECT_CURRENCY_PER_MINUTE_RATE, "Coins", {2});
    EXPECT_GT(later.task->Target(), coins.task->Target());
    // Loading must bring back the target that was saved, not work it out again from the richer
    // camp. Otherwise a player's goal would move with each start of the game.
    later.task->PopulateJSONData(coins.task->GetJSONData());
    EXPECT_EQ(later.task->Target(), coins.task->Target());
}

TEST(Tasks, CountDifferentOresAfreshInEachStage) {
    Camp camp;
    auto& orb = camp.Get<OreOrbDomainController>();
    Started started(camp, TaskType::COLLECT_OREORB_DIFFERENT, "", {3, 6});
    // The second Copper adds nothing, so the four picks make three different ores and reach the
    // first target.
    for (const ItemType ore : {ItemType::Copper, ItemType::Copper, ItemType::Iron, ItemType::Gold})
        orb.onOrbPicked.Raise(ore, 1);
    EXPECT_EQ(started.reports, 1);
    // Copper was picked in the first stage already but counts again now, which takes progress from
    // 3 to 4. The list of ores seen begins anew when the stage is reached, without a call to
    // advance.
    orb.onOrbPicked.Raise(ItemType::Copper, 1);
    EXPECT_EQ(started.task->Progress(), 4);
}

TEST(Tasks, ExistForEveryTypeThatTablesUse) {
    Camp camp;
    // Compared in both directions: a new type fails until the factory can create it, and a type
    // listed here fails as soon as the factory does.
    for (const EnumEntry& entry : EnumEntries<TaskType>()) {
        const std::string name(entry.name);
        const bool isUnused = name == "INVALID" || name == "BUILD_MINE_COUNT" ||
                              name == "BUILD_MINE_IN_DAYS" || name == "KEEP_SMELTERS_GOING";
        EXPECT_EQ(camp.Get<TaskFactory>().Create(static_cast<TaskType>(entry.value)) == nullptr, isUnused)
            << name;
    }
}

TEST(Achievements, BringTheirRelicOnce) {
    Camp camp;
    auto& achievements = camp.Get<AchievementsDomainController>();
    auto& relics = camp.Get<RelicDomainController>();
    int completed = 0;
    Subscriptions listening;
    listening.Listen(achievements.onTaskCompleted, [&] { ++completed; });
    const auto open = [](Camp& game, int count) {
        game.Get<LootboxDomainController>().NotifyChestsOpened(count);
    };
    // One short of the 200 chests that relic 10007 takes.
    open(camp, 199);
    EXPECT_FALSE(relics.IsUnlocked(10007));
    // Goes past the target, 209 in all, and the task must complete once and stop at 200.
    open(camp, 10);
    EXPECT_TRUE(relics.IsUnlocked(10007));
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(achievements.GetTaskByRelicId(10007)->Progress(), 200) << "it counts no more";

    // Chiefs promoted elsewhere are noticed once the game is loaded, and what the save lacks begins afresh.
    camp.Get<Manager20DomainController>().AddManager(1, 1, 250);
    Json saved = camp.Get<GameState>().GetJSON(12);
    // Drops the last task from the save, as if it had been written before that task existed. All
    // 32 must be there after loading.
    saved["Common"]["achievements"]["tasks"].GetItems().pop_back();
    // Not logged in yet, so that the save is loaded in place of a new game.
    Camp later(Camp::Start::BeforeLogin);
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
    EXPECT_EQ(later.Get<AchievementsDomainController>().Tasks().size(), 32u);
    EXPECT_TRUE(later.Get<RelicDomainController>().IsUnlocked(10000));
    // 209 from the save and 291 now make 500. This works only if the longer task went on counting
    // after the shorter one had stopped at 200.
    open(later, 291);
    EXPECT_TRUE(later.Get<RelicDomainController>().IsUnlocked(20001)) << "500 chests in both games together";
    EXPECT_EQ(later.Get<AchievementsDomainController>().GetTaskByRelicId(10007)->Progress(), 200);

    // Chiefs of an event are others, and go with it.
    const auto promotions = [&] {
        return later.Get<AchievementsDomainController>().GetTaskByRelicId(20000)->Progress();
    };
    EXPECT_EQ(promotions(), 250);
    ASSERT_EQ(later.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    later.Give(CurrencyType::ValorToken, 1000);
    // The promotion has to succeed, or the unchanged count below would prove nothing.
    EXPECT_TRUE(later.Get<Manager20DomainController>().PromoteManager(1));
    EXPECT_EQ(promotions(), 250);
}

TEST(Achievements, RememberWhoPlayedBeforeAnAnniversary) {
    // The day a player first came, and the relics due for it. The first two rows lie one minute
    // apart: whoever came at 23:59 on the 17th has relic 25000, and whoever came at midnight has
    // not.
    struct {
        DateTime first;
        std::vector<int> relics;
    } const cases[] = {
        {DateTime::FromDate(2024, 5, 17, 23, 59), {25000, 25001, 25002}},
        {DateTime::FromDate(2024, 5, 18), {25001, 25002}},
        {DateTime::FromDate(2026, 5, 18), {}},
    };
    for (const auto& [first, relics] : cases) {
        Camp camp(Camp::Start::BeforeLogin);
        const DateTime now = camp.Get<TimeProvider>().ClientUTCTime();
        // Moves the clock forward only if it stands before this day, so that the dates in the
        // table lie in the past whenever the test runs.
        if (now < DateTime::FromDate(2026, 5, 19))
            camp.Get<TimeProvider>().OffsetTime(DateTime::FromDate(2026, 5, 19) - now);
        // Must be set before the campaign begins, since the first day has to be known when the
        // relics are given out.
        camp.Get<TimeMetricsService>().SetData({}, first, first, 1, 1, 1);
        camp.Get<GameState>().InitNewDefaultCampaign();
        // With the number equal and each expected relic found, there can be none beyond those
        // listed. For the last row this is the whole check, as its list is empty.
        EXPECT_EQ(camp.Get<RelicDomainController>().UnlockedCount(), static_cast<int>(relics.size()));
        for (const int id : relics) EXPECT_TRUE(camp.Get<RelicDomainController>().IsUnlocked(id)) << id;
    }
}
