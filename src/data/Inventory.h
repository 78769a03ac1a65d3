#pragma once

#include "core/Currency.h"
#include "data/ItemCollection.h"
#include "engine/base/OrderedMap.h"

#include <vector>

class Json;

// One wallet: currencies and a stock of items. Checks nothing: a careless payment leaves a debt.
class Inventory {
public:
    class Factory;

    explicit Inventory(ItemCollection items) : m_items(std::move(items)) {}

    void AddCurrency(CurrencyType type, const BigAmount& quantity);
    void RemoveCurrency(CurrencyType type, const BigAmount& quantity);    // nothing if it was never held
    void ReplaceCurrency(CurrencyType type, const BigAmount& quantity);
    BigAmount GetCurrencyQuantity(CurrencyType type) const;
    std::vector<Currency> GetCurrency() const;    // in the order in which they first came

    ItemCollection& Items() { return m_items; }
    const ItemCollection& Items() const { return m_items; }

private:
    OrderedMap<CurrencyType, BigAmount> m_currency;
    ItemCollection m_items;
};

class Inventory::Factory {
public:
    Inventory Create() const;
    // From a saved "inventory". Its items are looked up in the current campaign, so that must be set before.
    Inventory Create(const Json& saved) const;

private:
    Injected<ItemCollection::Factory> m_itemCollectionFactory;
};
