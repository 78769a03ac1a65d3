/*
 * Keeps currencies in a map that grows as types arrive, and leaves items to the ItemCollection.
 * Loading starts from an empty wallet and adds saved amounts through the same calls that the game
 * uses.
 */
#include "data/Inventory.h"

#include "engine/base/Json.h"

void Inventory::AddCurrency(CurrencyType type, const BigAmount& quantity) { m_currency[type] += quantity; }

void Inventory::RemoveCurrency(CurrencyType type, const BigAmount& quantity) {
    // Find, unlike the index operator, creates no entry, so a type that was never held stays out
    // of GetCurrency.
    if (BigAmount* held = m_currency.Find(type)) *held -= quantity;
}

void Inventory::ReplaceCurrency(CurrencyType type, const BigAmount& quantity) { m_currency[type] = quantity; }

BigAmount Inventory::GetCurrencyQuantity(CurrencyType type) const {
    const BigAmount* held = m_currency.Find(type);
    return held ? *held : 0;
}

std::vector<Currency> Inventory::GetCurrency() const {
    std::vector<Currency> amounts;
    for (const auto& [type, quantity] : m_currency) amounts.push_back({type, quantity});
    return amounts;
}

Inventory Inventory::Factory::Create() const { return Inventory(m_itemCollectionFactory->Create()); }

Inventory Inventory::Factory::Create(const Json& saved) const {
    Inventory inventory = Create();
    // Unknown names share one entry: 5 and 7 of two such currencies load as 12 Undefined.
    for (const auto& [name, amount] : saved["currency"].GetMembers())
        inventory.AddCurrency(EnumFromName<CurrencyType>(name).value_or(CurrencyType::Undefined),
                              BigAmount::Parse(amount.ToText()).value_or(0));
    for (const auto& [name, quantity] : saved["items"].GetMembers())
        inventory.Items().AddItem(EnumFromName<ItemType>(name).value_or(ItemType::Undefined),
                                  quantity.ToFloat());
    return inventory;
}
