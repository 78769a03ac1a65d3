/*
 * Plays the skill trees inside a whole Camp: the tests fetch its controllers and follow a purchase
 * into constructed buildings, stat modifiers and mines, then undo it with Reset or load it again
 * from JSON. Skills are mostly looked up by their properties, so the tests lean little on the
 * layout of the tree. To be bought, a skill needs its parents unlocked and its materials in the
 * camp; UnlockWay and GiveMaterials see to that before PurchaseSkill. The permanent tree and the
 * reading of modifier rows are checked apart.
 */
#include "core/DataRow.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {
// Takes the first match in the order of Skills() and passes over nodes that are no skill. Nothing
// found gives null, so callers must assert or skip before they dereference it.
Skill* FindSkill(const TreeDomainController& tree, const std::function<bool(const Skill&)>& matches) {
    for (SkillNode* node : tree.Skills())
        if (Skill* skill = node->AsSkill(); skill && matches(*skill)) return skill;
    return nullptr;
}

// Everything above the skill, so that it is its turn.
void UnlockWay(TreeDomainController& tree, const Skill& skill) {
    // Climbs by parent pointers and unlocks without payment. The check for unlocked skills
    // matters, since a second UnlockSkill on the same skill can raise its level.
    for (SkillNode* above = skill.parent; above; above = above->parent)
        if (above->AsSkill() && !tree.IsSkillUnlocked(above->positionId)) tree.UnlockSkill(*above->AsSkill());
}

void GiveMaterials(Camp& camp, const Skill& skill) {
    for (const auto& [type, quantity] : camp.Get<BuildTreeDomainController>().GetRequiredMaterials(skill))
        camp.Give(type, quantity);
}
}    // namespace

TEST(HexCoord, ReadsWhatItWrites) {
    EXPECT_EQ(HexCoord::Parse("3,-2"), (HexCoord{3, -2}));
    EXPECT_EQ(HexCoord::Parse("\" 3 , -2 \""), (HexCoord{3, -2}));
    for (const char* text : {"", "3", "3,", "3,x", "1,2,3"}) EXPECT_FALSE(HexCoord::Parse(text)) << text;
    // Opposite directions lie three apart among the six, so going 4 and then (4 + 3) % 6 = 1 must
    // lead back.
    for (int direction = 0; direction < 6; ++direction)
        EXPECT_EQ((HexCoord{3, -2}.Neighbor(direction).Neighbor((direction + 3) % 6)), (HexCoord{3, -2}));
    EXPECT_EQ((HexCoord{-3, 2}.ToString()), "-3,2");
}

TEST(BuildTree, SellsSkillsInTheirTurn) {
    Camp camp;
    auto& tree = camp.Get<BuildTreeDomainController>();
    Skill* storage = tree.GetSkill({1, 1})->AsSkill();
    Skill* later =
        FindSkill(tree, [](const Skill& skill) { return skill.parent && skill.unlockedByArea <= 1; });
    Skill* distant = FindSkill(tree, [](const Skill& skill) { return skill.unlockedByArea == 5; });
    ASSERT_TRUE(storage && later && distant);
    EXPECT_EQ(tree.GetState(*storage), SkillState::ReadyToUnlock);
    EXPECT_EQ(tree.GetState(*later), SkillState::DependencyLocked);
    EXPECT_EQ(tree.GetState(*distant), SkillState::AreaRestricted);

    HexCoord bought;
    Subscriptions listening;
    listening.Listen(tree.onSkillUnlocked, [&](HexCoord position) { bought = position; });
    EXPECT_FALSE(tree.PurchaseSkill(*later));
    EXPECT_TRUE(tree.PurchaseSkill(*storage)) << "a new camp can pay for its storage";
    EXPECT_EQ(bought, storage->positionId);
    EXPECT_EQ(tree.GetState(*storage), SkillState::Unlocked);
    EXPECT_TRUE(camp.Get<MapModifierController>().IsBuildingConstructed(MapObjectType::Storage));
    tree.Reset();
    EXPECT_FALSE(camp.Get<MapModifierController>().IsBuildingConstructed(MapObjectType::Storage));
}

// Levels are bought one by one; they end with the camp, and come back with the saved game.
TEST(BuildTree, KeepsTheLevelsOfItsSkills) {
    Camp camp, loaded;
    auto& tree = camp.Get<BuildTreeDomainController>();
    Skill* skill = FindSkill(tree, [](const Skill& each) { return each.MaxLevel() >= 2; });
    if (!skill) GTEST_SKIP() << "no skill has levels";
    UnlockWay(tree, *skill);
    // Counted after UnlockWay, so that the modifiers of the parents are not taken for those of the
    // skill.
    const size_t bonuses = camp.Get<StatModifierDomainController>().All().size();
    // The first call opens the skill at level 0, the second lifts it to level 1. The modifier of
    // level 1 takes the place of the one before, which is why the total grows by one and not by
    // two.
    tree.UnlockSkill(*skill);
    tree.UnlockSkill(*skill);
    EXPECT_EQ(skill->level, 1);
    EXPECT_EQ(tree.GetState(*skill), SkillState::Upgradeable);
    EXPECT_EQ(camp.Get<StatModifierDomainController>().All().size(), bonuses + 1) << "one level at a time";

    // The keys must be the names handed to PopulateJSON below; "data" is absent here, so the
    // skills have to load without it.
    const Json node = Json::Object({{"skills", tree.GetSkillsJSON()}, {"levels", tree.GetSkillLevelsJSON()}});
    DataErrors errors;
    loaded.Get<BuildTreeDomainController>().PopulateJSON(DataRow(node, "", errors), "skills", "data",
                                                         "levels");
    EXPECT_EQ(loaded.Get<BuildTreeDomainController>().GetSkill(skill->positionId)->AsSkill()->level, 1);

    tree.Reset();
    EXPECT_EQ(skill->level, 0);
}

TEST(MineSkills, ChangeTheMineThatWasPickedAndOnlyOnceItIsPaidFor) {
    Camp camp;
    auto& tree = camp.Get<BuildTreeDomainController>();
    camp.Get<CampaignDomainController>().CurrentCampaign().SetArea(19);
    // Must come before GetMine(1) below, whose result is dereferenced unchecked.
    camp.BuildMines(2, 0);
    // A skill without a map modifier gives a null cast and is passed over like one of another
    // kind.
    Skill* skill = FindSkill(tree, [](const Skill& each) {
        const auto* change = dynamic_cast<MineModifierMapMod*>(each.MapMod());
        return change && change->effectType == MineModifierMapMod::Type::ReplaceItem;
    });
    ASSERT_TRUE(skill);
    UnlockWay(tree, *skill);
    auto& change = dynamic_cast<MineModifierMapMod&>(*skill->MapMod());
    const Mine& mine = *camp.Get<MineDomainController>().GetMine(1);
    // A copy, since the list behind mine changes with the purchase and is compared with this one
    // after Reset.
    const std::vector<Mine::MinableItem> usual = mine.MinableItems();

    change.SetTarget(1, ItemType::Copper);
    EXPECT_FALSE(tree.PurchaseSkill(*skill)) << "nothing to pay with";
    EXPECT_FALSE(tree.IsMineModified(1)) << "another skill may have it";

    change.SetTarget(1, ItemType::Copper);
    GiveMaterials(camp, *skill);
    EXPECT_TRUE(tree.PurchaseSkill(*skill));
    EXPECT_TRUE(tree.IsMineModified(1));
    EXPECT_FALSE(mine.IsItemMinable(ItemType::Copper));
    const auto isSource = [&] {
        return Contains(camp.Get<MineDomainController>().GetMinesContaining(ItemType::Copper), 1);
    };
    EXPECT_FALSE(isSource()) << "nobody is sent there for copper";
    tree.Reset();
    EXPECT_TRUE(isSource());
    EXPECT_EQ(mine.MinableItems(), usual);
    EXPECT_FALSE(tree.IsMineModified(1));
}

TEST(PermanentTree, OutlivesCampsAndActsEverywhere) {
    Camp camp;
    auto& tree = camp.Get<PermanentTreeDomainController>();
    Skill& root = *tree.GetSkill({0, 0})->AsSkill();
    EXPECT_FALSE(tree.PurchaseSkill(root));
    // The root costs 20: of 21 tokens one is left. Before the gift the same purchase is refused.
    camp.Give(CurrencyType::SkillToken, 21);
    EXPECT_TRUE(tree.PurchaseSkill(root));
    EXPECT_EQ(camp.Held(CurrencyType::SkillToken), 1);
    camp.Get<CampaignDomainController>().CurrentCampaign().ResetArea(false, false);
    EXPECT_TRUE(tree.IsSkillUnlocked({0, 0}));
    const StatModifiers& bonuses = camp.Get<StatModifierDomainController>().All();
    const auto& bonus = dynamic_cast<StatModifierMapMod&>(*root.MapMod()).statModifier;
    // One and no more: the modifier must survive the reset of the area without being applied a
    // second time.
    EXPECT_EQ(std::count(bonuses.begin(), bonuses.end(), bonus), 1);
}

TEST(MapModifiers, AreReadFromTheirRows) {
    // levels is how many modifiers Create returns, isRight whether it leaves errors empty. The two
    // are independent: "1.5;0.5" reports an error and still gives one modifier, while the unknown
    // name "Statmod" gives none.
    const struct {
        const char* row;
        size_t levels;
        bool isRight;
    } kCases[] = {
        {R"({"mod": "StatMod", "val1": "MineRate", "val2": "1.5"})", 1, true},
        {R"({"mod": "StatMod", "val1": "MineRate", "val2": "1.1;0.05;4"})", 4, true},
        {R"({"mod": "StatMod", "val1": "MineRate", "val2": "1.5;0.5"})", 1, false},
        {R"({"mod": "StatMod", "val1": "mineRate", "val2": "1.5"})", 1, false},
        {R"({"mod": "Statmod", "val1": "MineRate", "val2": "1.5"})", 0, false},
        {R"({"mod": "MineSet", "val1": "two"})", 1, false},
        {R"({"mod": "Build", "val1": "storage", "val2": "0"})", 1, true},
        {R"({"mod": "Feature", "val1": "Shrine"})", 1, true},
    };
    const Log::Capture log([](LogLevel, std::string_view) {}, true);
    for (const auto& test : kCases) {
        const Json json = ReadJson(test.row).document;
        // Fresh for each row, or one bad row would make every later one look wrong.
        DataErrors errors;
        EXPECT_EQ(MapModifierFactory::Create(DataRow(json, "skills", errors)).size(), test.levels)
            << test.row;
        EXPECT_EQ(errors.Empty(), test.isRight) << test.row;
    }
    // Levels from a first value in equal steps.
    const Json ladder = ReadJson(kCases[1].row).document;
    DataErrors errors;
    const auto levels = MapModifierFactory::Create(DataRow(ladder, "", errors));
    // From "1.1;0.05;4", index 3 is the last of four levels: 1.1 + 3 * 0.05 = 1.25.
    EXPECT_FLOAT_EQ(dynamic_cast<StatModifierMapMod&>(*levels[3]).statModifier->statModData.multiplier,
                    1.25f);
}
