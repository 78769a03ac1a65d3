#pragma once

#include "data/Item.h"

#include <array>
#include <cstdint>
#include <vector>

// Stacks of items, one a kind, in the order in which the kinds first came. An emptied stack keeps its place.
// Kinds that the current campaign doesn't know can't enter by their type alone.
class ItemCollection {
public:
    class Factory;

    explicit ItemCollection(const Item::Factory& itemFactory);

    void AddItem(const Item& item);
    void AddItem(ItemType type, float quantity);
    // More than there is: a log line, and nothing changes.
    void RemoveItem(ItemType type, float quantity);
    void RemoveItem(const Item& item) { RemoveItem(item.Type(), item.quantity); }
    void RemoveAll(ItemType type);
    void ReplaceItem(ItemType type, float quantity);

    float GetItemQuantity(ItemType type) const;    // 0 when there is none
    const Item* GetItem(ItemType type) const;      // stays valid until another kind comes or goes
    bool ContainsType(ItemType type) const { return Find(type) != nullptr; }
    size_t Count() const { return m_items.size(); }

    void SetEveryItemToZero();
    void CopyFrom(const ItemCollection& source);    // kinds that the source lacks stay, at 0
    void Add(const ItemCollection& other);
    void RemoveNegativeQuantityItems();
    void Reset() { Keep({}); }

    // New collections, of what the current campaign knows.
    ItemCollection Clone() const;
    ItemCollection Subtract(const ItemCollection& other) const;    // what differs; may be negative

    auto begin() const { return m_items.begin(); }
    auto end() const { return m_items.end(); }

private:
    Item* Find(ItemType type);
    const Item* Find(ItemType type) const { return const_cast<ItemCollection*>(this)->Find(type); }
    void Append(const Item& item);
    void Keep(std::vector<Item> items);

    const Item::Factory* m_itemFactory;
    std::vector<Item> m_items;
    std::array<uint8_t, EnumCount<ItemType>()> m_places{};    // place of each kind plus 1, 0 for none
};

class ItemCollection::Factory {
public:
    ItemCollection Create() const;

private:
    Injected<Item::Factory> m_itemFactory;
};
