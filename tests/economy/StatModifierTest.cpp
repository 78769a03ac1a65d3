/*
 * Checks how bonuses change a value, from the bare registry up to prices in a running camp. The
 * first tests use an empty registry, a Target of their own and modifiers made by Bonus, so that
 * nothing else acts on the numbers. The later ones make bonuses with StatModifierHelper, register
 * them in a camp and compare rates or prices before and after. As registered bonuses work
 * together, tests that try several in turn take each one out again before the next.
 */
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/ColonizationDomainController.h"
#include "economy/camp/ColonizationTask.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/base/Log.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"

#include <gtest/gtest.h>

#include <map>

namespace {
using Make = StatModifierHelper;
using Stat = ModifiableStat;

// The smallest thing a bonus can act on. The id is there only for conditions to tell two targets
// apart.
struct Target : StatTargetOf<Target> {
    int id = 0;
};

// Makes a bonus for the Target type and one stat. Without a function in matches it acts on each
// Target; with one, only on those it accepts. The function may cast to Target, as the key in the
// condition names that type.
StatModifierPtr Bonus(Stat stat, StatModifierData data,
                      std::function<bool(const StatTarget&)> matches = nullptr) {
    auto modifier = std::make_shared<StatModifier>();
    modifier->statModData = data;
    modifier->condition = {KeyOf<Target>(), std::move(matches), stat, ""};
    return modifier;
}
}    // namespace

TEST(StatModifiers, MultiplyTheBaseAndAddOffsetsAfterwards) {
    StatModifierDomainController registry;
    Target target;
    EXPECT_EQ(registry.GetModifiedValue(target, Stat::MineMiningRate, 10), 10);

    // The empty pointer is there on purpose: registering and unregistering a list must pass over
    // it.
    const StatModifiers bonuses = {Bonus(Stat::MineMiningRate, {1.5f, 0}),
                                   Bonus(Stat::MineMiningRate, {2, 1}), nullptr, Make::ValorRate(3)};
    registry.Register(bonuses);
    // 10 * 1.5 * 2 = 30, and the offset of 1 on top makes 31.
    EXPECT_EQ(registry.GetModifiedValue(target, Stat::MineMiningRate, 10), 31);
    EXPECT_EQ(registry.GetModifiedValue(target, Stat::MineLoadCapacity, 10), 10);
    EXPECT_EQ(registry.GetGlobalModifiedValue(Stat::MineMiningRate, 10), 10)
        << "a bonus of things is not global";
    EXPECT_EQ(registry.GetGlobalModifiedValue(Stat::ValorGenerationRate, 1), 3);
    // It doesn't hold the other way round: a global bonus also counts when a target is asked
    // about.
    EXPECT_EQ(registry.GetModifiedValue(target, Stat::ValorGenerationRate, 1), 3);

    registry.Unregister(bonuses);
    EXPECT_EQ(registry.GetModifiedValue(target, Stat::MineMiningRate, 10), 10);
    EXPECT_TRUE(registry.All().empty());
}

// What a target has kept must not outlive a change, nor leak to a copy or to another game.
TEST(StatModifiers, AreNeverAnsweredFromAnOlderState) {
    StatModifierDomainController registry, other;
    Target first;
    first.id = 1;
    registry.Register(Bonus(Stat::ItemValue, {2, 0}, [](const StatTarget& target) {
        return static_cast<const Target&>(target).id == 1;
    }));
    EXPECT_EQ(registry.GetModifiedValue(first, Stat::ItemValue, 1), 2);
    // The target has just kept the answer 2 from the first registry. Another registry must not
    // take it for its own.
    EXPECT_EQ(other.GetModifiedValue(first, Stat::ItemValue, 1), 1);
    // Copied after the first answer was kept, and then given another id, so the old answer would
    // be wrong for it.
    Target second = first;
    second.id = 2;
    EXPECT_EQ(registry.GetModifiedValue(second, Stat::ItemValue, 1), 1);
    // These two share a place in what the target keeps.
    ASSERT_EQ(static_cast<int>(Stat::ItemValue) % 4, static_cast<int>(Stat::MineLoadCapacity) % 4);
    // Takes the place that the answer for ItemValue had, so the next line shows that the two stats
    // aren't mixed up.
    EXPECT_EQ(registry.GetModifiedValue(first, Stat::MineLoadCapacity, 1), 1);
    EXPECT_EQ(registry.GetModifiedValue(first, Stat::ItemValue, 1), 2);
}

TEST(StatModifiers, AreRefusedTheSecondTimeAndMissedOnlyOnce) {
    StatModifierDomainController registry;
    int changes = 0, updates = 0, errors = 0;
    Subscriptions listening;
    listening.Listen(registry.OnStatChanged, [&](Stat) { ++changes; });
    listening.Listen(registry.OnStatModifiersUpdated, [&] { ++updates; });
    // Counts the log lines of any level. One is expected for the refused Register and one for the
    // Unregister that finds nothing.
    const Log::Capture log([&](LogLevel, std::string_view) { ++errors; }, true);

    const StatModifierPtr bonus = Make::ValorCap(2);
    registry.Register(bonus);
    registry.Register(bonus);
    EXPECT_EQ(registry.All().size(), 1u);
    registry.Unregister(bonus);
    registry.Unregister(bonus);
    // One change for the first Register and one for the first Unregister. The repeated calls must
    // signal nothing.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(updates, 2);
    EXPECT_EQ(errors, 2);
}

TEST(StatModifiers, ActOnWhatTheirNameSays) {
    Camp camp;
    camp.BuildMines(6, 0);
    auto& registry = camp.Get<StatModifierDomainController>();
    auto& mines = camp.Get<MineDomainController>();
    const auto rate = [&](int mine) { return mines.GetMine(mine)->GetMiningRate(); };
    // The 0 in front lets the mine's number serve as the index.
    const std::vector<float> before = {0, rate(1), rate(2), rate(3), rate(4), rate(5), rate(6)};

    const struct {
        const char* ids;
        int from, to;
    } kRanges[] = {{"3", 3, 3}, {"2-4", 2, 4}, {" 2 - 4 ", 2, 4}, {"7", 7, 7}};
    for (const auto& range : kRanges) {
        const StatModifierPtr bonus = Make::CreateStatMod(ManagerStat::MineSpeed, range.ids, 2);
        registry.Register(bonus);
        for (int mine = 1; mine <= 6; ++mine)
            EXPECT_FLOAT_EQ(rate(mine), before[mine] * (mine >= range.from && mine <= range.to ? 2 : 1))
                << range.ids;
        // Without this the next range would multiply on top of this one.
        registry.Unregister(bonus);
    }

    // The texts below are meant to be refused, so what gets logged about them is swallowed here.
    const Log::Capture log([](LogLevel, std::string_view) {}, true);
    EXPECT_EQ(Make::CreateStatMod(ManagerStat::MineSpeed, "the third", 2), nullptr);
    EXPECT_EQ(Make::CreateStatMod("mineRate", "1.1"), nullptr) << "names are exact";
    EXPECT_EQ(Make::CreateStatMod("MineRate", "much"), nullptr);
    // A number in form, but far beyond the 3.4e38 or so that a float can hold.
    EXPECT_EQ(Make::CreateStatMod("MineRate", "1e99"), nullptr);
    // Goes through the whole enum, so a kind added later without a way to make it fails here by
    // name. Only the kind with the value 0 must give nothing.
    for (const EnumEntry& kind : EnumEntries<ConfigStatModType>())
        EXPECT_EQ(Make::CreateStatMod(kind.name, "1.1") != nullptr, kind.value != 0) << kind.name;
}

// Strong chiefs turn a discount of a half into less than nothing.
TEST(StatModifiers, NeverPayForWhatIsBought) {
    Camp camp;
    const auto price = [&] { return camp.Get<MineDomainController>().MineUnlockCost(1).quantity; };
    const BigAmount before = price();
    // Taken as it is, a factor of -0.5 would turn the price negative. It has to stay above 0 and
    // still be lower than before.
    camp.Get<StatModifierDomainController>().Register(Make::AllMinesUnlockCost(-0.5f));
    EXPECT_GT(price(), 0);
    EXPECT_LT(price(), before);
}

// As a float 0.54 is a hair more. Whoever rounds up would ask for one too many.
TEST(StatModifiers, LeaveRoundThePricesThatTheyMakeRound) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& bonuses = camp.Get<StatModifierDomainController>();
    auto& mines = camp.Get<MineDomainController>();
    auto& runes = camp.Get<RoomDomainController>();
    auto& chiefs = camp.Get<Manager20DomainController>();
    runes.AddRoom(RoomType::Engineering);
    chiefs.AddManager(kBucket, 1, 249);
    // Not a journey of the game, just one with a round price: 100 copper at 0.54 must cost 54,
    // while rounding up the float's 54.000002 would ask for 55.
    ColonizationTask journey;
    journey.materials = {{ItemType::Copper, 100}};
    const auto& smelter = *camp.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    const auto& plans = camp.Get<BuildTreeDomainController>();
    const auto& journeys = camp.Get<ColonizationDomainController>();
    // Asks for all prices anew with each call, under the same names. The first call has to come
    // before the bonuses are registered, as the full prices are what the reduced ones are measured
    // against.
    const auto prices = [&] {
        return std::map<std::string, BigAmount>{
            {"a mine", mines.MineUnlockCost(5).quantity},
            {"its level", mines.GetMine(1)->GetUpgradeCost(MineStat::LoadCapacity)},
            {"a slot", smelter.SlotUnlockPrice()},
            {"a rune's level", runes.GetRoomUpgradePrice(RoomType::Engineering)},
            {"a chief's level", chiefs.GetUpgradePrice(*chiefs.GetManager(kBucket)).price},
            {"a plan", *plans.GetRequiredMaterials(*plans.GetSkill({2, 1})).Find(ItemType::Copper)},
            {"a journey", *journeys.GetRequiredMaterials(journey).Find(ItemType::Copper)}};
    };
    const auto full = prices();
    for (const auto make :
         {Make::AllMinesUnlockCost, Make::AllMinesUpgradePrice, Make::AllRuneStoneUpgradePrice,
          Make::ManagerUpgradeValorPrice, Make::SkillMaterialPriceDecrese, Make::ColonizationPriceDecrease})
        bonuses.Register(make(0.54f));
    bonuses.Register(Make::ProducerSlotPrice(0.54f));
    for (const auto& [what, price] : prices())
        EXPECT_EQ(price.ToText(), (full.at(what) * 54 / 100).ToText()) << what;
}

// A good more if the price is a hair above a whole number, but not for the hair that a float adds.
TEST(StatModifiers, RoundPricesInGoodsUp) {
    Camp camp;
    auto& bonuses = camp.Get<StatModifierDomainController>();
    struct Case {
        float full, factor, price;
    };
    // 17500 * 0.886115 = 15507.0125 is really above a whole number and becomes 15508. 2.5e6 * 0.88
    // is meant to be exactly 2.2e6, so the float's error must not add a unit. The last two have no
    // discount at all, and still 2.1 costs 3 and 0.2 costs 1.
    for (const auto& [full, factor, price] :
         {Case{17500, 0.886115f, 15508}, Case{2.5e6f, 0.88f, 2.2e6f}, Case{2.5e6f, 0.589207f, 1473018},
          Case{2.1f, 1, 3}, Case{0.2f, 1, 1}}) {
        const StatModifierPtr discount = Make::ColonizationPriceDecrease(factor);
        bonuses.Register(discount);
        EXPECT_EQ(bonuses.GetMaterialPrice(ColonizationTask(), Stat::ColonizationMaterialCost, full), price);
        // Taken out again, or the factors of the following cases would multiply with this one.
        bonuses.Unregister(discount);
    }
}
