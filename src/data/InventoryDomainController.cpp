/*
 * Sends currency to one of two wallets and items to the campaign's stock, then raises events. A
 * sale is no special path: it removes items and adds Coins through the ordinary methods, so it
 * raises their events too. Coins spent are also totalled by reason, which lets the camp's value
 * count them after they have left the wallet. Both wallets are empty optionals at first, so
 * Initialize has to run before anything reads them.
 */
#include "data/InventoryDomainController.h"

#include "data/Reward.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cmath>

namespace {
// Any other amount could never be spent nor saved, and would make one of all that is added to it.
bool IsFinite(auto type, double quantity) {
    // False for NaN as well as for both infinities. The type may be a currency or an item, as it
    // serves only for the log line.
    if (std::isfinite(quantity)) return true;
    Log::Write(LogLevel::Error, "InventoryDomainController",
               fmt::format("{} {} are no amount", quantity, EnumName(type)));
    return false;
}
}    // namespace

void InventoryDomainController::Initialize() {
    // Reset makes the campaign wallet, and the next line the permanent one. Calling Initialize
    // again therefore empties Premium and AdToken too, which Reset alone leaves untouched.
    Reset();
    m_permanentInventory = m_inventoryFactory->Create();
}

void InventoryDomainController::Reset() {
    m_coinsSpendings.Clear();
    m_itemsSpendValue = 0;
    m_autoSellItems.clear();
    // The old stacks go with the old wallet, so a pointer from GetItem must not be kept across a
    // reset.
    m_inventory = m_inventoryFactory->Create();
}

bool InventoryDomainController::IsPermanent(CurrencyType type) {
    return type == CurrencyType::Premium || type == CurrencyType::AdToken;
}

void InventoryDomainController::AddCurrency(CurrencyType type, const BigAmount& quantity) {
    if (type == CurrencyType::Undefined) return;
    if (!IsFinite(type, quantity.Mantissa())) return;
    WalletOf(type).AddCurrency(type, quantity);
    onCurrencyAdded.Raise(type, quantity);
    // Comes last, so a listener of onCurrencyAdded may already have spent some: read the wallet
    // here instead of relying on the announced quantity.
    OnWalletUpdated.Raise();
}

void InventoryDomainController::RemoveCurrency(CurrencyType type, const BigAmount& quantity,
                                               CurrencySpendReason reason) {
    if (type == CurrencyType::Undefined) return;
    if (!IsFinite(type, quantity.Mantissa())) return;
    WalletOf(type).RemoveCurrency(type, quantity);
    // Counted before the events, so a listener sees a steady camp value: with 100 Coins held and
    // 30 spent, 70 in the wallet and 30 in the totals still make 100.
    if (type == CurrencyType::Coins) m_coinsSpendings[reason] += quantity;
    onCurrencyRemoved.Raise(type, quantity, reason);
    OnWalletUpdated.Raise();
}

void InventoryDomainController::ReplaceCurrency(CurrencyType type, const BigAmount& quantity) {
    if (!IsFinite(type, quantity.Mantissa())) return;
    // Leaves m_coinsSpendings alone, so setting Coins does move the camp value: from 70 to 50
    // Coins it falls by 20.
    WalletOf(type).ReplaceCurrency(type, quantity);
}

void InventoryDomainController::ReplaceCurrency(const OrderedMap<CurrencyType, BigAmount>& amounts) {
    for (const auto& [type, quantity] : amounts) ReplaceCurrency(type, quantity);
}

bool InventoryDomainController::Has(CurrencyType type, const BigAmount& quantity) const {
    // Exactly enough is enough: 50 held pays a price of 50. A type that was never held counts as
    // 0.
    return GetCurrencyQuantity(type) >= quantity;
}

BigAmount InventoryDomainController::GetCurrencyQuantity(CurrencyType type) const {
    return WalletOf(type).GetCurrencyQuantity(type);
}

OrderedMap<CurrencyType, BigAmount> InventoryDomainController::GetCurrency(
    std::span<const CurrencyType> types) const {
    std::vector<CurrencyType> sorted(types.begin(), types.end());
    // OrderedMap keeps the order in which keys first came, so sorting before filling gives the
    // order of CurrencyType. A type listed twice just writes the same entry again.
    std::sort(sorted.begin(), sorted.end());
    OrderedMap<CurrencyType, BigAmount> amounts;
    for (const CurrencyType type : sorted) amounts[type] = GetCurrencyQuantity(type);
    return amounts;
}

void InventoryDomainController::AddItem(ItemType type, float quantity) {
    if (!IsFinite(type, quantity)) return;
    m_inventory->Items().AddItem(type, quantity);
    onItemAdded.Raise(type, quantity);
    // Sells after onItemAdded, so listeners hear of the arrival before the sale. With auto-sell
    // on, OnWalletUpdated is raised three times: by RemoveAll, by AddCurrency and at the end here.
    TryToSellItem(type);
    OnWalletUpdated.Raise();
}

void InventoryDomainController::AddItem(const Item& item) {
    // Copied before adding, because the item may be a stack of this very stock: a stack of 3 added
    // to itself becomes 6, but the event must still say 3.
    const ItemType type = item.Type();
    const float quantity = item.quantity;
    m_inventory->Items().AddItem(item);
    onItemAdded.Raise(type, quantity);
    TryToSellItem(type);
    OnWalletUpdated.Raise();
}

void InventoryDomainController::AddItems(const ItemCollection& items) {
    for (const Item& item : items) {
        m_inventory->Items().AddItem(item);
        onItemAdded.Raise(item.Type(), item.quantity);
        TryToSellItem(item.Type());
    }
    OnWalletUpdated.Raise();
}

void InventoryDomainController::AddItems(const ItemMap& items) {
    for (const auto& [type, quantity] : items) {
        m_inventory->Items().AddItem(type, quantity);
        onItemAdded.Raise(type, quantity);
    }
    // Raised once for the whole map, even an empty one, so a listener that redraws doesn't do so
    // for each entry.
    OnWalletUpdated.Raise();
}

void InventoryDomainController::RemoveItem(ItemType type, float quantity, ItemsSpendReason reason) {
    m_inventory->Items().RemoveItem(type, quantity);
    // Here and in RemoveAll this goes out before onItemRemoved, in RemoveItems after it. A
    // listener of both can't count on one order.
    OnWalletUpdated.Raise();
    onItemRemoved.Raise(type, quantity, reason);
}

void InventoryDomainController::RemoveItems(const ItemMap& items, ItemsSpendReason reason) {
    for (const auto& [type, quantity] : items) {
        m_inventory->Items().RemoveItem(type, quantity);
        onItemRemoved.Raise(type, quantity, reason);
    }
    OnWalletUpdated.Raise();
}

void InventoryDomainController::RemoveAll(ItemType type, ItemsSpendReason reason) {
    // Read first: afterwards the stack is 0 and the event could no longer tell how much went.
    const float held = GetItemQuantity(type);
    m_inventory->Items().RemoveAll(type);
    OnWalletUpdated.Raise();
    onItemRemoved.Raise(type, held, reason);
}

bool InventoryDomainController::Has(const ItemMap& items) const {
    // An empty map asks for nothing, so the answer is true.
    return std::all_of(items.begin(), items.end(),
                       [this](const auto& entry) { return Has(entry.first, entry.second); });
}

float InventoryDomainController::GetQuantity(ItemType type, float share) const {
    // Half of 7.5 is 3.75, which gives 3.
    return std::trunc(GetItemQuantity(type) * share);
}

void InventoryDomainController::Sell(ItemType type, float share) {
    const float amount = GetQuantity(type, share);
    // Priced before anything is removed, so listeners of the removal can't change what is paid.
    // The share may not exceed 1, as the stock refuses to give more than it holds.
    const BigAmount price = m_itemInfo->GetItemValue(type, amount);
    RemoveItem(type, amount, ItemsSpendReason::SELL);
    AddCurrency(CurrencyType::Coins, price);
}

void InventoryDomainController::SellAll(ItemType type) {
    // With 2.8 held at 10 Coins each, 2 are paid for, which makes 20, while RemoveAll empties the
    // stack and announces 2.8.
    const BigAmount price = m_itemInfo->GetItemValue(type, std::trunc(GetItemQuantity(type)));
    RemoveAll(type, ItemsSpendReason::SELL);
    AddCurrency(CurrencyType::Coins, price);
}

void InventoryDomainController::TryToSellItem(ItemType type) {
    if (IsAutoEnabled(type)) SellAll(type);
}

void InventoryDomainController::SetAutoSell(ItemType type, bool state) {
    // Keeps each type in the list at most once, and saves a second sale when nothing changes.
    if (IsAutoEnabled(type) == state) return;
    if (state) {
        // Listed before the sale, so listeners of the sale already find auto-sell on.
        m_autoSellItems.push_back(type);
        SellAll(type);
    } else {
        std::erase(m_autoSellItems, type);
    }
}

bool InventoryDomainController::IsAutoEnabled(ItemType type) const { return Contains(m_autoSellItems, type); }

void InventoryDomainController::AddReward(const Reward* reward) {
    // A dynamic_cast of a null pointer gives null, so no reward at all does nothing, like a reward
    // of another kind.
    if (const auto* item = dynamic_cast<const ItemReward*>(reward))
        AddItem(item->type, item->quantity.ToFloat());
    else if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward))
        AddCurrency(currency->type, currency->quantity);
}

void InventoryDomainController::AddItemsValueToSpentValue(ItemType type, float quantity) {
    // Values the items at today's price and keeps only the sum; later bonuses don't alter it. The
    // stock isn't touched, so the caller removes the items separately.
    m_itemsSpendValue += m_itemInfo->GetItemValue(type, quantity);
}

void InventoryDomainController::AddItemsValueToSpentValue(const ItemMap& items) {
    for (const auto& [type, quantity] : items) AddItemsValueToSpentValue(type, quantity);
}

BigAmount InventoryDomainController::GetCoinsSpendValue() const {
    BigAmount sum;
    for (const auto& [reason, amount] : m_coinsSpendings) sum += amount;
    return sum;
}

BigAmount InventoryDomainController::GetCoinsSpendValue(CurrencySpendReason reason) const {
    const BigAmount* amount = m_coinsSpendings.Find(reason);
    return amount ? *amount : 0;
}

BigAmount InventoryDomainController::GetInventoryItemsValue() const {
    return m_itemInfo->GetItemCollectionValue(Items());
}

BigAmount InventoryDomainController::GetInventoryItemsValue(ItemProducerType producer) const {
    // Each stack is rounded down to whole Coins by itself, as in the value of the whole stock, so
    // the values of all producers add up to that one.
    BigAmount sum;
    for (const Item& item : Items())
        if (item.ProducerType() == producer) sum += m_itemInfo->GetItemValue(item.Type(), item.quantity);
    return sum;
}

BigAmount InventoryDomainController::GetCampValue() const {
    // With 30 Coins spent, items worth 20 spent and 70 Coins held, the camp is worth 120.
    return GetCoinsSpendValue() + m_itemsSpendValue + m_inventory->GetCurrencyQuantity(CurrencyType::Coins);
}

BigAmount InventoryDomainController::GetGalaxyValue() const {
    return GetCampValue() + GetInventoryItemsValue();
}
