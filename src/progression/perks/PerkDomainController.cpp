/*
 * Draws perks by weighted chance, raises their levels and turns the levels into stat modifiers.
 * Initialize builds the list of perks and has to come before a draw, a load or a reset, since
 * these work on that list. Each of the three ends in ReApplyStatMods, which swaps the registered
 * modifiers for new ones. The save holds levels alone, and the modifiers are computed from them
 * again.
 */
#include "progression/perks/PerkDomainController.h"

#include "core/Random.h"
#include "core/SavedCount.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/OrderedMap.h"

#include <algorithm>

namespace {
using enum PerkRarity;
using Mod = ConfigStatModType;

// Every rarity has at least one row with an unlock count of 0, so that AddRandomPerk finds a perk
// even on the first draw of that rarity. The ids are the keys in the save: a changed or reused id
// would give a player's levels to another perk.
constexpr PerkDefinition kPerks[] = {
    {0, Common, 1.01f, Mod::MineRate, 0},
    {1, Common, 1.01f, Mod::MineCargo, 0},
    {2, Common, 1.01f, Mod::IdleTime, 0},
    {3, Common, 1.01f, Mod::MineBoostDuration, 100},
    {4, Common, 1.01f, Mod::OreValue, 500},
    {5, Rare, 1.02f, Mod::BarValue, 0},
    {6, Rare, 1.02f, Mod::SmeltSpeed, 0},
    {7, Rare, 1.02f, Mod::SmeltDiscount, 0},
    {8, Rare, 1.02f, Mod::CraftDiscount, 500},
    {9, Rare, 1.02f, Mod::SmeltBoostDuration, 1500},
    {10, Epic, 1.03f, Mod::MineRate, 0},
    {11, Epic, 1.04f, Mod::ItemValue, 0},
    {12, Epic, 1.03f, Mod::CraftSpeed, 0},
    {13, Epic, 1.03f, Mod::CraftBoostDuration, 100},
    {14, Epic, 1.03f, Mod::SmeltSlotValue, 500},
    {15, Legendary, 1.07f, Mod::OreValue, 0},
    {16, Legendary, 1.05f, Mod::MineUnlock, 0},
    {17, Legendary, 1.05f, Mod::BarValue, 0},
    {18, Legendary, 1.1f, Mod::MineUpgrade, 150},
    {19, Legendary, 1.1f, Mod::CraftSlotValue, 300},
    {20, Mythic, 1.2f, Mod::MineRate, 0},
    {21, Mythic, 1.2f, Mod::OreValue, 0},
    {22, Mythic, 1.15f, Mod::EXP, 0},
    {23, Mythic, 1.05f, Mod::Managers, 75},
    {24, Mythic, 1.05f, Mod::ManagerUpgrade, 125},
    {25, Divine, 1.5f, Mod::EXP, 0},
    {26, Divine, 1.2f, Mod::RunesUpgrade, 3},
    {27, Divine, 1.2f, Mod::Runes, 6},
    {28, Divine, 1.3f, Mod::Managers, 10},
};

// In the order of PerkRarity.
const std::vector<float> kChances = {0.48f, 0.3f, 0.14f, 0.07f, 0.01f, 0.00004f};
}    // namespace

bool PerkDomainController::IsDiscount(ConfigStatModType type) {
    // For these types GetStatMods inverts the summed gain, so that more levels make the stat
    // smaller: a gain of 0.6 becomes 0.625 here and 1.6 for other types. The inverted factor stays
    // above 0 however many levels there are. A new type that isn't listed is treated as one that
    // grows.
    constexpr Mod kDiscounts[] = {Mod::SmeltDiscount,  Mod::CraftDiscount, Mod::SmeltSlotValue,
                                  Mod::CraftSlotValue, Mod::MineUnlock,    Mod::MineUpgrade,
                                  Mod::ManagerUpgrade, Mod::RunesUpgrade};
    return Contains(kDiscounts, type);
}

// Each perk points to its row in kPerks, which lives as long as the program.
void PerkDomainController::Initialize() { m_perks = {std::begin(kPerks), std::end(kPerks)}; }

void PerkDomainController::Reset() {
    for (Perk& perk : m_perks) perk.SetLevel(0);
    ReApplyStatMods();
}

int PerkDomainController::CountTotalPerks() const {
    int sum = 0;
    for (const Perk& perk : m_perks) sum += perk.Level();
    return sum;
}

int PerkDomainController::CountPerks(PerkRarity rarity) const {
    int sum = 0;
    for (const Perk& perk : m_perks)
        if (perk.Definition().rarity == rarity) sum += perk.Level();
    return sum;
}

const Perk& PerkDomainController::AddRandomPerk() {
    // The index is cast straight to a rarity, so a rarity added to the enum needs its weight at
    // the same place in kChances.
    const auto rarity = static_cast<PerkRarity>(m_random->TakeWeightedRandomIndex(kChances));
    // Counts levels, not different perks, so repeated draws of one perk open others too. At 99
    // common levels three of the five common perks can come, at 100 the fourth joins them.
    const int drawn = CountPerks(rarity);
    std::vector<Perk*> eligible;
    for (Perk& perk : m_perks)
        if (perk.Definition().rarity == rarity && perk.Definition().unlockCount <= drawn)
            eligible.push_back(&perk);
    Perk& perk = *m_random->TakeRandom(eligible);
    perk.AddLevel();
    ReApplyStatMods();
    return perk;
}

void PerkDomainController::ReApplyStatMods() {
    // Has to run while m_statMods is still the registered list. Overwritten first, the old bonuses
    // could no longer be taken back and would act beside the new ones.
    m_statModDC->Unregister(m_statMods);
    m_statMods = GetStatMods(m_perks);
    m_statModDC->Register(m_statMods);
}

StatModifiers PerkDomainController::GetStatMods(std::span<const Perk> perks) const {
    OrderedMap<Mod, float> gains;
    // Gains of one type add up over perks and don't multiply: level 5 of the 1.01 perk and level 2
    // of the 1.03 perk, both on MineRate, give 0.05 + 0.06, a factor of 1.11.
    for (const Perk& perk : perks)
        if (perk.Level() > 0) gains[perk.Definition().modType] += perk.Multiplier() - 1;
    StatModifiers statMods;
    for (const auto& [type, gain] : gains)    // a discount of 25 % more divides the price by 1.25
        statMods.push_back(
            StatModifierHelper::CreateStatMod(type, IsDiscount(type) ? 1 / (1 + gain) : 1 + gain));
    return statMods;
}

Json PerkDomainController::GetJSON() const {
    Json levels = Json::Object();
    for (const Perk& perk : m_perks)
        if (perk.Level() > 0) levels[std::to_string(perk.Definition().id)] = perk.Level();
    return levels;
}

void PerkDomainController::PopulateJSON(const Json& saved) {
    // Goes through the perks and not the saved entries, so every level from before the load is
    // replaced, and saved ids without a perk are ignored.
    for (Perk& perk : m_perks) perk.SetLevel(SavedCount(saved[std::to_string(perk.Definition().id)].ToInt()));
    ReApplyStatMods();
}
