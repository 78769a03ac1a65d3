// What the camp can make, and in which chapter: the questions of ItemProductionDomainController.
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/base/Contains.h"
#include "progression/trees/BuildTreeDomainController.h"

#include <algorithm>

namespace {
constexpr int kInNoChapter = -999;
// Bounds the search in GetProducibleRecipesFromItemTypes: an item more than this many crafts away
// from the sources isn't found.
constexpr int kMostStages = 4;    // of making items from items

void Append(std::vector<ItemType>& list, const std::vector<ItemType>& more) {
    list.insert(list.end(), more.begin(), more.end());
}
}    // namespace

const std::vector<ItemRecipe>& ItemProductionDomainController::Recipes() const { return m_tables->Recipes(); }

// Goes from the chapter to its mine sets, from those to single mines, and from the mines to what
// they yield.
auto ItemProductionDomainController::GetAvailableOreTypesByChapter(int chapterIndex) const -> Ores {
    const std::vector<int> sets = m_skillTreeDC->GetMineSetIdsAvailableAtAreaIndex(chapterIndex);
    return m_mineDC->GetItemsAvailableAtMineIds(m_mineDC->SetIdsToMineIds(sets));
}

// Follows the recipes down to the ores. The memo holds for one choice of ores only, so a caller
// that changes the ores must start with an empty one.
bool ItemProductionDomainController::IsProducible(ItemType type, const Ores& ores, Memo& memo) const {
    if (const bool* known = memo.Find(type)) return *known;
    // Ores end the recursion, even if a recipe for them exists.
    if (Contains(ores, type)) return memo[type] = true;
    // Noted first: of things that need one another, none can be made.
    memo[type] = false;
    const ItemRecipe* recipe = m_tables->Recipe(type);
    if (!recipe) return false;    // ore that isn't dug, for one
    // One material that can't be made is enough to rule the item out. A recipe without materials
    // counts as producible.
    const bool isProducible =
        std::all_of(recipe->materials.begin(), recipe->materials.end(),
                    [&](const auto& material) { return IsProducible(material.first, ores, memo); });
    return memo[type] = isProducible;
}

// Takes the first unbroken run in recipe order. Recipes of other producers don't interrupt it. If
// this producer's recipes come out as no, yes, yes, no, yes, the result is the second and third;
// the fifth is left out.
std::vector<ItemType> ItemProductionDomainController::GetProducibleInARow(ItemProducerType producer,
                                                                          const Ores& ores) const {
    std::vector<ItemType> run;
    Memo memo;
    for (const ItemRecipe& recipe : Recipes()) {
        if (recipe.producerType != producer) continue;
        if (IsProducible(recipe.itemType, ores, memo))
            run.push_back(recipe.itemType);
        else if (!run.empty())
            break;
    }
    return run;
}

// Unlike GetProducibleInARow this doesn't stop at a gap. The chapter limit applies to the recipe
// itself, not to the recipes of its materials, since IsProducible looks only at ores.
std::vector<ItemType> ItemProductionDomainController::GetProducibleInChapter(ItemProducerType producer,
                                                                             const Ores& ores,
                                                                             int chapterIndex,
                                                                             Memo& memo) const {
    std::vector<ItemType> items;
    for (const ItemRecipe& recipe : Recipes())
        if (recipe.unlockChapter <= chapterIndex && recipe.producerType == producer &&
            IsProducible(recipe.itemType, ores, memo))
            items.push_back(recipe.itemType);
    return items;
}

std::vector<ItemType> ItemProductionDomainController::GetProducibleInARowByChapter(ItemProducerType producer,
                                                                                   int chapterIndex) const {
    std::vector<ItemType> run = GetProducibleInARow(producer, GetAvailableOreTypesByChapter(chapterIndex));
    // The chapter is applied after the run is complete, so a recipe that unlocks later is dropped
    // without ending the run. What remains can therefore have gaps.
    std::erase_if(run, [&](ItemType type) {
        return std::none_of(Recipes().begin(), Recipes().end(), [&](const ItemRecipe& recipe) {
            return recipe.itemType == type && recipe.producerType == producer &&
                   recipe.unlockChapter <= chapterIndex;
        });
    });
    return run;
}

std::vector<ItemType> ItemProductionDomainController::GetAvailableItemTypesByChapter(int chapterIndex) const {
    const Ores ores = GetAvailableOreTypesByChapter(chapterIndex);
    // Both calls below ask about the same ores, so bars worked out for the first needn't be worked
    // out again for the second.
    Memo memo;
    std::vector<ItemType> items = ores;
    Append(items, GetProducibleInChapter(ItemProducerType::Refinery, ores, chapterIndex, memo));
    Append(items, GetProducibleInChapter(ItemProducerType::Constructor, ores, chapterIndex, memo));
    return items;
}

// Looks a single craft ahead: every material must be among the sources themselves. With only an
// ore given, its bar is found but not an item made from that bar. The result can include items
// that are already sources.
std::vector<ItemType> ItemProductionDomainController::GetProducibleFromItemTypes(
    std::span<const ItemType> sources) const {
    std::vector<ItemType> items;
    for (const ItemRecipe& recipe : Recipes())
        if (std::all_of(recipe.materials.begin(), recipe.materials.end(),
                        [&](const auto& material) { return Contains(sources, material.first); }))
            items.push_back(recipe.itemType);
    return items;
}

std::vector<const ItemRecipe*> ItemProductionDomainController::GetProducibleRecipesFromItemTypes(
    std::span<const ItemType> sources) const {
    std::vector<ItemType> reached(sources.begin(), sources.end());
    // Each stage builds on what the earlier ones reached: ore gives a bar in the first, and the
    // bar gives an item in the second. The inner loop runs over a finished list of its own, so
    // adding to the reached items meanwhile doesn't disturb it.
    for (int stage = 0; stage < kMostStages; ++stage)
        for (const ItemType type : GetProducibleFromItemTypes(reached))
            if (!Contains(reached, type)) reached.push_back(type);
    std::vector<const ItemRecipe*> recipes;
    // The sources were only the starting point, so their own recipes are left out.
    for (const ItemType type : reached)
        if (!Contains(sources, type))
            if (const ItemRecipe* recipe = m_tables->Recipe(type)) recipes.push_back(recipe);
    return recipes;
}

// Judges by ores alone and ignores the chapter in which a recipe unlocks, unlike
// GetAvailableItemTypesByChapter. It also takes runs, so producible items behind a gap are
// missing.
std::vector<ItemType> ItemProductionDomainController::GetAvailableItemTypesByOreAvailability(
    int chapterIndex) const {
    const Ores ores = GetAvailableOreTypesByChapter(chapterIndex);
    std::vector<ItemType> items = ores;
    Append(items, GetProducibleInARow(ItemProducerType::Refinery, ores));
    Append(items, GetProducibleInARow(ItemProducerType::Constructor, ores));
    return items;
}

// The range is exclusive: 5 searches chapters 0 to 4, and 0 searches none. The lists are built
// anew for each chapter, so a long search for an item that is never found costs the most.
int ItemProductionDomainController::GetFirstChapterForItem(ItemType type, int maxSearchRange) const {
    if (!m_tables->Item(type)) return kInNoChapter;
    for (int chapter = 0; chapter < maxSearchRange; ++chapter)
        if (Contains(GetAvailableItemTypesByOreAvailability(chapter), type)) return chapter;
    return kInNoChapter;
}
