/*
 * Runs the slots of one producer. Recipes and further slots are bought with Coins, and an unlocked
 * recipe can then be set to work in a slot. Update hands each process the current speed and
 * material needs; the two Handle methods, open to ProductionProcess as a friend, announce a start
 * and put finished items into the stock. Emptying a slot in mid-craft gives materials back. The
 * JSON methods carry recipes, slots and the running total through a save.
 */
#include "economy/production/ItemProducer.h"

#include "core/Random.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/MaterialNeed.h"
#include "engine/base/Contains.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cmath>

namespace {
// How many of so many come twice.
int CountDoubled(int count, float chance, Random& random) {
    if (chance <= 0) return 0;
    // After a night away there are millions: luck evens out, and one draw for each would take a second.
    constexpr int kMostDraws = 500;
    // Large counts get the expected number: 10000 at a chance of 0.25 gives 2500. The chance is
    // capped at 1 so that no more are doubled than were made, and double is used because float
    // can't hold every whole number above 16777216.
    if (count > kMostDraws)
        return static_cast<int>(std::lround(static_cast<double>(count) * std::min(chance, 1.0f)));
    int doubled = 0;
    for (int i = 0; i < count; ++i)
        if (random.Range(0, 1) < chance) ++doubled;
    return doubled;
}
}    // namespace

ItemProducer::ItemProducer(const ItemProducerDefinition& definition)
    : m_type(definition.type), m_slotUpgrades(definition.slotCountUpgrades), m_slots(1) {
    // GetAllRecipes asks the tables by m_type, so this has to come after the initializers. A cost
    // below one Coin counts as free.
    for (const ItemRecipe* recipe : GetAllRecipes())
        if (recipe->unlockCost < 1) m_unlockedRecipes.push_back(recipe->itemType);
}

BigAmount ItemProducer::SlotUnlockPrice() const {
    return m_statModifierDC->GetPrice(*this, ModifiableStat::ProductionSlotPrice,
                                      m_slotUpgrades.UpgradePrice());
}

bool ItemProducer::AddSlot() {
    // The price is taken before Upgrade moves on to the next level, so the check and the payment
    // use the same amount.
    const Currency price = {CurrencyType::Coins, SlotUnlockPrice()};
    if (!IsNewSlotAvailable() || !m_inventoryDC->Has(price)) return false;
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Production);
    m_slotUpgrades.Upgrade();
    m_slots.emplace_back();
    onSlotAdded.Raise(m_type);
    return true;
}

const ItemRecipe* ItemProducer::GetItemRecipe(ItemType type) const {
    const ItemRecipe* recipe = FindRecipe(type);
    if (!recipe)
        LogError(this, "Cant find recipe for {}. Either the recipe locked or does not exist.",
                 EnumName(type));
    return recipe;
}

// A recipe that belongs to another producer counts as none. PopulateJSON relies on the silence
// here to try names from a save without filling the log.
const ItemRecipe* ItemProducer::FindRecipe(ItemType type) const {
    const ItemRecipe* recipe = m_tables->Recipe(type);
    return recipe && recipe->producerType == m_type ? recipe : nullptr;
}

std::vector<const ItemRecipe*> ItemProducer::GetAllRecipes() const { return m_tables->Recipes(m_type); }

bool ItemProducer::UnlockRecepie(ItemType type) {
    if (IsItemRecipeUnlocked(type)) {
        LogError(this, "{} recipe already unlocked.", EnumName(type));
        return false;
    }
    const ItemRecipe* recipe = GetItemRecipe(type);
    if (!recipe || !m_inventoryDC->Has(CurrencyType::Coins, recipe->unlockCost)) return false;
    m_inventoryDC->RemoveCurrency(CurrencyType::Coins, recipe->unlockCost, CurrencySpendReason::RecipeUnlock);
    m_unlockedRecipes.push_back(type);
    m_inventoryDC->AddItem(type, 0);    // from now on it shows up in the storage
    onRecipeUnlocked.Raise(type);
    return true;
}

bool ItemProducer::IsItemRecipeUnlocked(ItemType type) const { return Contains(m_unlockedRecipes, type); }

// The speed divides the time: a base of 60 at speed 2 takes 30. An unknown recipe gives 0.
float ItemProducer::GetProductionDuration(ItemType type) const {
    const ItemRecipe* recipe = GetItemRecipe(type);
    if (!recipe) return 0;
    return static_cast<float>(recipe->baseProductionTime) /
           m_statModifierDC->GetModifiedValue(*recipe, ModifiableStat::ProductionSpeed, 1);
}

void ItemProducer::FillRequiredMaterials(const ItemRecipe& recipe, ItemMap& result) const {
    result.Clear();
    const float discount =
        m_statModifierDC->GetModifiedValue(recipe, ModifiableStat::ProductionMaterialDiscount, 1);
    for (const auto& [type, amount] : recipe.materials) result[type] = MaterialNeed(amount, discount);
}

// All checks come before the old process is removed, so a refused call leaves the slot as it was.
// The old materials are back in the stock before the new process is made.
void ItemProducer::CreatePocess(ItemType type, int slotIndex) {
    if (slotIndex < 0 || slotIndex >= static_cast<int>(m_slots.size())) {
        LogError(this, "Slot {} does not exist.", slotIndex);
        return;
    }
    if (!IsItemRecipeUnlocked(type)) {
        LogError(this, "{} recipe is locked.", slotIndex);
        return;
    }
    const ItemRecipe* recipe = GetItemRecipe(type);
    if (!recipe) return;
    if (!IsSlotEmpty(slotIndex)) DestroyProcess(slotIndex);
    m_slots[slotIndex] = std::make_unique<ProductionProcess>(*recipe, *this);
    onProductionAdded.Raise(m_type, type);
}

void ItemProducer::DestroyProcess(int slotIndex) {
    const ProductionProcess* process = ProcessAt(slotIndex);
    if (!process) {
        LogError(this, "Attempt to stop empty production slot");
        return;
    }
    // Has to be read before the slot is cleared, since that destroys the process.
    const bool isCrafting = process->ProductionInProgress();
    const ItemRecipe& recipe = process->GetItemRecipe();
    m_slots[slotIndex] = nullptr;
    // A process that is still waiting gets nothing back; otherwise, stopping it would create
    // materials.
    if (!isCrafting) return;
    ItemMap materials;    // at what a craft takes now
    FillRequiredMaterials(recipe, materials);
    m_inventoryDC->AddItems(materials);
}

const ProductionProcess* ItemProducer::ProcessAt(int slotIndex) const {
    // A negative index turns into a huge one here and fails the same bounds check.
    const auto index = static_cast<size_t>(slotIndex);
    return index < m_slots.size() ? m_slots[index].get() : nullptr;
}

ItemType ItemProducer::GetSlotProcessItemType(int slotIndex) const {
    const ProductionProcess* process = ProcessAt(slotIndex);
    return process ? process->GetItemRecipe().itemType : ItemType::Undefined;
}

bool ItemProducer::IsItemBeingProducedNow(ItemType type) const {
    return !GetItemProductionProcess(type).empty();
}

bool ItemProducer::IsUsedInProduction(ItemType type) const {
    return std::any_of(m_slots.begin(), m_slots.end(),
                       [type](const auto& process) { return process && process->RecipeHasMaterial(type); });
}

// The slots keep ownership: a pointer from this list dies when its slot is emptied or set to
// another recipe.
std::vector<const ProductionProcess*> ItemProducer::GetItemProductionProcess(ItemType type) const {
    std::vector<const ProductionProcess*> processes;
    for (const auto& process : m_slots)
        if (process && process->GetItemRecipe().itemType == type) processes.push_back(process.get());
    return processes;
}

void ItemProducer::Update(float deltaTime) {
    // An index stays good if a listener adds a slot during the step, which could invalidate an
    // iterator.
    for (size_t i = 0; i < m_slots.size(); ++i) {
        if (!m_slots[i]) continue;
        const ItemRecipe& recipe = m_slots[i]->GetItemRecipe();
        // Speed and needs are asked for in every step, so a changed bonus also reaches processes
        // already set up. The scratch map is refilled for each slot and holds good just for that
        // one call.
        const float speed = m_statModifierDC->GetModifiedValue(recipe, ModifiableStat::ProductionSpeed, 1);
        FillRequiredMaterials(recipe, m_requiredMaterials);
        m_slots[i]->Update(deltaTime, speed, *m_inventoryDC, m_requiredMaterials);
    }
}

void ItemProducer::HandleProductionStarted(const ItemRecipe& recipe) {
    onProductionStarted.Raise(m_type, recipe.itemType);
}

void ItemProducer::HandleProductionComplete(const ItemRecipe& recipe, int count) {
    const float doubleChance =
        m_statModifierDC->GetModifiedValue(recipe, ModifiableStat::ProductionDoubleChance, 0);
    // Three crafts with one of them doubled put 4 into the stock, the total and the event.
    const int quantity = count + CountDoubled(count, doubleChance, *m_random);
    m_itemsProduced += quantity;
    m_inventoryDC->AddItem(recipe.itemType, static_cast<float>(quantity));
    onProductionFinish.Raise(m_type, recipe.itemType, quantity);
}

Json ItemProducer::GetJSON() const {
    Json saved = Json::Object();
    saved["type"] = EnumName(m_type);
    saved["itemsProduced"] = m_itemsProduced;
    saved["slotLevel"] = SlotUpgradeLevel();
    Json& recipes = saved["unlockedRecipes"] = Json::Array();
    for (const ItemType type : m_unlockedRecipes) recipes.Add(EnumName(type));
    Json& processes = saved["processes"] = Json::Array();
    for (const auto& process : m_slots) {
        // An empty slot is written as null to keep the others in their places. A missing
        // elapsedTime marks a process that was waiting.
        Json slot = nullptr;
        if (process) {
            slot["itemType"] = EnumName(process->GetItemRecipe().itemType);
            if (process->ProductionInProgress()) slot["elapsedTime"] = process->ElapsedTime();
        }
        processes.Add(std::move(slot));
    }
    return saved;
}

void ItemProducer::PopulateJSON(const Json& saved) {
    // With the correction below, a stored -294967296 becomes 4000000000.
    m_itemsProduced = saved["itemsProduced"].ToInt64();
    // Earlier games counted in 32 bits: rich camps came out below zero.
    if (m_itemsProduced < 0) m_itemsProduced += int64_t{1} << 32;
    m_slotUpgrades.SetLevel(saved["slotLevel"].ToInt());
    for (const Json& name : saved["unlockedRecipes"].GetItems()) {
        const ItemType type = EnumFromName<ItemType>(name.TextView()).value_or(ItemType::Undefined);
        // The constructor has already unlocked the free recipes, so they are skipped here rather
        // than listed twice.
        if (FindRecipe(type) && !IsItemRecipeUnlocked(type)) m_unlockedRecipes.push_back(type);
    }
    // Drops the slot from the constructor; the number of slots now follows the saved processes.
    m_slots.clear();
    for (const Json& slot : saved["processes"].GetItems()) {
        // Added before the recipe is looked up, so an unknown one leaves an empty slot and the
        // later ones don't move up.
        m_slots.emplace_back();
        const ItemType type =
            EnumFromName<ItemType>(slot["itemType"].TextView()).value_or(ItemType::Undefined);
        const ItemRecipe* recipe = FindRecipe(type);
        if (!recipe) continue;    // empty, or no longer made here
        m_slots.back() = slot.HasNonNull("elapsedTime") ? std::make_unique<ProductionProcess>(
                                                              *recipe, *this, slot["elapsedTime"].ToFloat())
                                                        : std::make_unique<ProductionProcess>(*recipe, *this);
    }
}
