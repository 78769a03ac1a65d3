// Mines, goods, recipes and orders.
#include "data/GameDataDomainController.h"
#include "engine/base/Contains.h"
#include "workbench/CheckData.h"
#include "workbench/OpenGoods.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {
constexpr int kLastOrders = 18;    // the last chapter that one can leave

// Makes the name that a report shows: "Main CopperBar" for a named enum, "Main 12" for a number.
// The choice falls at compile time, so EnumName is never asked for a plain number.
template <class T>
std::string Name(CampaignType campaign, T what) {
    if constexpr (NamedEnum<T>)
        return EnumName(campaign) + " " + EnumName(what);
    else
        return fmt::format("{} {}", EnumName(campaign), what);
}

// Searches for a neighbour that is not greater than the one before it. 1, 2, 3 is rising, 1, 2, 2
// is not; a list of one value or none passes.
bool IsRising(const std::vector<float>& values) {
    return std::adjacent_find(values.begin(), values.end(), std::greater_equal<>()) == values.end();
}

// Every expectation is tested even after one has failed, so one run shows all that is wrong with a
// mine. The lists of values must not be empty, as their first entries are read.
void CheckMine(const MineDefinition& mine, DataReport& report) {
    const std::string name = Name(mine.campaignType, mine.id);
    const auto expect = [&](bool isTrue, std::string_view otherwise) {
        report.Expect(isTrue, "mines", name, otherwise);
    };
    expect(mine.id >= 1 && mine.id < 1000, "ids are 1 to 999");
    float yields = 0;
    for (const MineDefinition::MinableItem& ore : mine.minableItems) yields += ore.yield;
    // Yields are fractions by now, while the message speaks of the percents in the table: 0.7 and
    // 0.3 make 1. The small tolerance allows for the rounding of floats.
    expect(std::abs(yields - 1) < 1e-4f, "the yields of its ores must add up to 100");
    for (const MineDefinition::Levels* levels : {&mine.miningRate, &mine.shippingSpeed, &mine.loadCapacity}) {
        expect(IsRising(levels->values), "every level must be worth more than the one before");
        // As the values must rise, the first is the lowest, and testing it covers the others.
        expect(levels->values.front() > 0, "every stat must begin above 0");
    }
    expect(mine.loadCapacity.values.front() >= 1, "a porter that carries less than 1 carries nothing");
    // Index 19 has to exist, so that at least the jumps at 9 and 19 are there.
    expect(mine.miningRate.maxLevel > 19, "without 20 levels of its rate it shows no tiers");
    // Levels count from 0 here, so the tenth, twentieth and so on are looked at. Values of 20 at
    // index 8 and 40 at index 9 give a jump of 2, which passes; 50 would give 2.5 and fail. The
    // limit of 1.5 rules out a factor of 1, which is whole but no jump. The rate must have a value
    // for every level below maxLevel.
    for (int level = 9; level < mine.miningRate.maxLevel; level += 10) {
        const float jump = mine.miningRate.values[level] / mine.miningRate.values[level - 1];
        expect(std::abs(jump - std::round(jump)) < 1e-3f && jump > 1.5f,
               fmt::format("level {} must multiply the rate by a whole number, not {}", level, jump));
    }
}

// A new camp must be able to build its first mine and its Storage, and to live from them.
void CheckStart(const GameDataDomainController& data, const CampaignDefinition& campaign,
                DataReport& report) {
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(campaign.campaignType);
    if (mines.empty()) return report.Add("mines", EnumName(campaign.campaignType), "there are no mines");
    const MineDefinition& first = mines.front();
    const std::string name = Name(campaign.campaignType, first.id);
    // Coins from both purses are added up, and other currencies are passed over.
    BigAmount coins;
    for (const std::vector<Currency>* purse : {&campaign.initialCurrency, &campaign.resetCurrency})
        for (const Currency& currency : *purse)
            if (currency.type == CurrencyType::Coins) coins += currency.quantity;
    report.Expect(first.unlockCost.quantity <= coins, "mines", name, "costs more than a new camp has");

    // Coins per second at the first level: each ore brings its price times its share of the rate.
    // An ore worth 4 with a yield of 0.5 at a rate of 0.5 brings exactly 1, which is enough. Ores
    // without a definition add nothing.
    BigAmount income;
    for (const MineDefinition::MinableItem& ore : first.minableItems)
        if (const ItemDefinition* item = data.GetItemDefinition(campaign.campaignType, ore.type))
            income += item->sellValue * (ore.yield * first.miningRate.values.front());
    report.Expect(income >= 1, "mines", name, "the first mine must earn a Coin a second");

    const OpenGoods goods(data, campaign.campaignType, 0, {first.setId});
    for (const SkillNode* node : data.GetBuildSkills(campaign.campaignType)) {
        // Only a skill without a parent can be the first plan; everything else needs another one
        // before it.
        if (node->parent || !node->AsSkill()) continue;
        for (const auto& [material, quantity] : node->AsSkill()->materials) {
            const float* held = campaign.resetItems.Find(material);
            const auto isDugThere = [&, type = material](const MineDefinition::MinableItem& ore) {
                return ore.type == type;
            };
            // Either the camp starts with the whole quantity, or the first mine digs the material.
            // In the second case the amount doesn't matter, since the mine goes on digging.
            report.Expect((held && *held >= quantity) ||
                              std::any_of(first.minableItems.begin(), first.minableItems.end(), isDugThere),
                          "skills", Name(campaign.campaignType, node->positionId.ToString()),
                          "a new camp can't pay for its first plan");
        }
    }
}

// Walks the items in table order, because the place of the ores is part of what it checks.
void CheckItems(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    // Relies on the enum listing the rarities in one run, from Common to Legendary.
    const auto isOreTier = [](ItemTier tier) {
        return tier >= ItemTier::Common && tier <= ItemTier::Legendary;
    };
    ItemType lastOre = ItemType::Undefined;
    bool areOresOver = false;
    for (const ItemDefinition& item : data.GetItemDefinitions(campaign)) {
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            report.Expect(isTrue, "items", Name(campaign, item.type), otherwise);
        };
        expect(item.sellValue > 0, "must be worth something");
        // Both sides must agree: a crafted item with a rarity fails, and so does an ore or a bar
        // without one.
        expect(isOreTier(item.tier) == (item.itemProducer != ItemProducerType::Constructor),
               "ores and bars have a rarity, crafted items a class");
        const DailyOrderItemData* daily = data.GetDailyOrderItemData(campaign, item.type);
        if (item.itemProducer == ItemProducerType::Mine) {
            // The comparison is strict, so an ore listed twice fails as well. Types 1, 3, 2 fail
            // at the 2, and any ore after the first bar or crafted item fails whatever its type.
            expect(!areOresOver && item.type > lastOre, "ores stand first, in the order of their types");
            lastOre = item.type;
            // The rest concerns what is made from a recipe, so ores stop here.
            continue;
        }
        areOresOver = true;
        const ItemRecipe* recipe = data.GetRecipe(campaign, item.type);
        // A missing recipe is reported with the same words as one that takes less than a second.
        expect(recipe && recipe->baseProductionTime >= 1, "making it takes a second or more");
        expect(daily->dailyCount >= 1, "\"dailyCount\" must be at least 1");
        expect(
            item.itemProducer == ItemProducerType::Refinery ? daily->complexity >= 1 : daily->totalTime >= 1,
            "bars need a \"complexity\", crafted items a \"totalTime\" of at least 1");
    }
}

// Follows what an item is made of. None of it may need the item again.
bool IsMadeOfItself(const GameDataDomainController& data, const ItemRecipe& recipe,
                    std::vector<ItemType>& above) {
    // The list holds the path from the first recipe down to this one, not all that was visited. If
    // A needs B and B needs A, the second A finds itself in it.
    if (Contains(above, recipe.itemType)) return true;
    above.push_back(recipe.itemType);
    const bool isCircle =
        std::any_of(recipe.materials.begin(), recipe.materials.end(), [&](const auto& material) {
            // A material without a recipe, such as an ore, ends its branch.
            const ItemRecipe* inner = data.GetRecipe(recipe.campaignType, material.first);
            return inner && IsMadeOfItself(data, *inner, above);
        });
    // Taking the item off again lets two branches share a material: if A needs B and C, and both
    // need D, D is no circle.
    above.pop_back();
    return isCircle;
}

// Looks at each recipe's materials, then at the chapter in which it is said to unlock. That
// chapter must agree with the mines, so moving a mine to another set can make recipes fail here.
void CheckRecipes(const GameDataDomainController& data, CampaignType campaign, int chapters,
                  DataReport& report) {
    const std::vector<ItemDefinition>& items = data.GetItemDefinitions(campaign);
    for (const ItemRecipe& recipe : data.GetRecipes(campaign)) {
        const std::string name = Name(campaign, recipe.itemType);
        std::vector<ItemType> above;
        // One circle ends the check for the whole campaign, so later recipes are not looked at
        // until it is gone.
        if (IsMadeOfItself(data, recipe, above)) return report.Add("items", name, "is made of itself");
        // A Refinery takes up to two materials, any other producer up to three.
        const size_t most = recipe.producerType == ItemProducerType::Refinery ? 2 : 3;
        report.Expect(recipe.materials.Size() <= most, "items", name,
                      fmt::format("has room for {} materials", most));
        for (const auto& [material, amount] : recipe.materials) {
            const bool isKnown = std::any_of(items.begin(), items.end(), [type = material](const auto& item) {
                return item.type == type;
            });
            report.Expect(
                isKnown && amount > 0, "items", name,
                EnumName(material) + " must be an item of the same campaign, and more than none of it");
        }
        // Counts up to the first chapter whose open mines provide all the item needs. Only the
        // mine sets change from step to step; the goods are given the full number of chapters each
        // time. If the ores come in chapter 3, the loop stops at 3 and the recipe must say 3. An
        // item that never gets available ends at the number of chapters.
        int first = 0;
        while (first < chapters &&
               !OpenGoods(data, campaign, chapters, OpenMineSets(data, campaign, first)).Has(recipe.itemType))
            ++first;
        // Nobody sees the chapter before the first camp.
        report.Expect(
            recipe.unlockChapter == first || (first == 0 && recipe.unlockChapter == 1), "items", name,
            fmt::format("its ores are there from chapter {} on, not {}", first, recipe.unlockChapter));
    }
}

// The list of recipes ends at the first one that can't be made yet.
void CheckRecipeOrder(const GameDataDomainController& data, CampaignType campaign, int chapters,
                      DataReport& report) {
    // Goes through every chapter, since a list that is in order late in a campaign can still have
    // a gap early on.
    for (int chapter = 0; chapter < chapters; ++chapter) {
        const OpenGoods goods(data, campaign, chapters, OpenMineSets(data, campaign, chapter));
        for (const auto producer : {ItemProducerType::Refinery, ItemProducerType::Constructor}) {
            // Begins anew for each producer, as each has its own list.
            bool isOver = false;
            for (const ItemRecipe* recipe : data.GetRecipes(campaign, producer)) {
                const bool isOpen = goods.Has(recipe->itemType);
                report.Expect(!isOver || !isOpen, "items", Name(campaign, recipe->itemType),
                              fmt::format("hides in chapter {} behind one that can't be made yet", chapter));
                // Set after the test, so the first closed recipe is no fault itself. With open,
                // closed, open, the third is reported, because the list would end before it.
                isOver |= !isOpen;
            }
        }
    }
}

// Chapters are checked one by one, each against the goods that its own mines provide.
void CheckOrders(const GameDataDomainController& data, CampaignType campaign, int chapters,
                 DataReport& report) {
    for (int chapter = 0; chapter < chapters; ++chapter) {
        const std::vector<Order>& orders = data.GetOrders(campaign, chapter);
        const std::string place = fmt::format("{}, chapter {}", EnumName(campaign), chapter);
        // Chapter 0 and those after kLastOrders may have no orders; the ones between must have
        // some.
        report.Expect(!orders.empty() || chapter < 1 || chapter > kLastOrders, "orders", place,
                      "without orders nobody gets on");
        // Here the goods get the chapter itself, where the recipe checks give them the number of
        // chapters.
        const OpenGoods goods(data, campaign, chapter, OpenMineSets(data, campaign, chapter));
        for (const Order& order : orders) {
            // Order ids count from 0, the rows in the message from 1.
            const std::string name =
                fmt::format("{}, row {} ({})", place, order.id + 1, EnumName(order.itemType));
            report.Expect(goods.Has(order.itemType), "orders", name, "can't be had in that chapter");
            report.Expect(order.quantity >= 1, "orders", name, "asks for nothing");
            // Other campaigns may use any tier.
            report.Expect(order.tier == 0 || campaign != CampaignType::Main, "orders", name,
                          "only tier 0 is ever shown");
            report.Expect(order.reward.has_value(), "orders", name, "pays nothing");
            // Asks for the factor only where the reward is in Coins. An order without a reward has
            // been reported just above and passes here.
            report.Expect(order.rewardCoeff > 0 || !order.reward || order.reward->type != CurrencyType::Coins,
                          "orders", name, "Coins need a \"rewardCoeff\"");
        }
    }
}

// New ore always has a higher number than all before it.
void CheckOreOrder(const GameDataDomainController& data, CampaignType campaign, int chapters,
                   DataReport& report) {
    // The highest ore of the last chapter that had any. An ore must have been there in the chapter
    // before or lie above this. After a chapter with ores 1 and 3, ore 4 may come, but ore 2 is
    // reported.
    ItemType best = ItemType::Undefined;
    std::set<ItemType> known;
    for (int chapter = 0; chapter < chapters; ++chapter) {
        const std::set<int> sets = OpenMineSets(data, campaign, chapter);
        std::set<ItemType> now;
        for (const MineDefinition& mine : data.GetMineDefinitions(campaign))
            if (sets.contains(mine.setId))
                for (const MineDefinition::MinableItem& ore : mine.minableItems) now.insert(ore.type);
        for (const ItemType ore : now)
            report.Expect(known.contains(ore) || ore > best, "mines", Name(campaign, ore),
                          fmt::format("comes in chapter {} after better ores", chapter));
        // Replaced, not added to: an ore that goes away and comes back later counts as new.
        known = now;
        // The set is sorted, so its last entry is the highest. A chapter without ores keeps the
        // old mark.
        if (!now.empty()) best = *now.rbegin();
    }
}
}    // namespace

// Runs all checks for each campaign in turn, and none depends on another having passed. The
// producers have one definition for all campaigns, so they are looked up once at the end.
void CheckEconomy(const GameDataDomainController& data, DataReport& report) {
    for (const CampaignType type : kCampaigns) {
        const CampaignDefinition& campaign = *data.GetCampaign(type);
        for (const MineDefinition& mine : data.GetMineDefinitions(type)) CheckMine(mine, report);
        CheckStart(data, campaign, report);
        CheckItems(data, type, report);
        CheckRecipes(data, type, campaign.AreasCount(), report);
        CheckRecipeOrder(data, type, campaign.AreasCount(), report);
        CheckOrders(data, type, campaign.AreasCount(), report);
        CheckOreOrder(data, type, campaign.AreasCount(), report);
    }
    for (const auto producer : {ItemProducerType::Refinery, ItemProducerType::Constructor})
        report.Expect(data.GetItemProducerDefinition(producer) != nullptr, "producers", EnumName(producer),
                      "is missing");
}
