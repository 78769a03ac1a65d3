/*
 * Keeps stacks in the order in which they came, with a table of places by type that finds one
 * without a search. Append writes both, so new stacks have to go through it. Emptied stacks stay
 * in the list at 0, which keeps the places of the others valid.
 */
#include "data/ItemCollection.h"

#include "engine/base/Log.h"

ItemCollection::ItemCollection(const Item::Factory& itemFactory) : m_itemFactory(&itemFactory) {}

void ItemCollection::AddItem(const Item& item) {
    if (Item* held = Find(item.Type()))
        held->quantity += item.quantity;
    else
        Append(item);
}

void ItemCollection::AddItem(ItemType type, float quantity) {
    if (Item* held = Find(type))
        held->quantity += quantity;
    else if (const std::optional<Item> made = m_itemFactory->Create(type, quantity))
        Append(*made);
}

void ItemCollection::RemoveItem(ItemType type, float quantity) {
    Item* held = Find(type);
    if (!held) return;
    // All or nothing: taking 5 from a stack of 3 leaves 3.
    if (held->quantity < quantity)
        LogError(this, "Can't remove more than what is on the list");
    else
        held->quantity -= quantity;
}

void ItemCollection::RemoveAll(ItemType type) {
    if (Item* held = Find(type)) held->quantity = 0;
}

void ItemCollection::ReplaceItem(ItemType type, float quantity) {
    if (Item* held = Find(type))
        held->quantity = quantity;
    else
        AddItem(type, quantity);
}

float ItemCollection::GetItemQuantity(ItemType type) const {
    const Item* held = Find(type);
    return held ? held->quantity : 0;
}

const Item* ItemCollection::GetItem(ItemType type) const { return Find(type); }

void ItemCollection::SetEveryItemToZero() {
    for (Item& item : m_items) item.quantity = 0;
}

void ItemCollection::CopyFrom(const ItemCollection& source) {
    // Copying from itself would otherwise zero the very stacks it is about to read.
    if (&source == this) return;
    SetEveryItemToZero();
    Add(source);
}

void ItemCollection::Add(const ItemCollection& other) {
    // By place: added to itself, every stack doubles.
    for (size_t i = 0, count = other.m_items.size(); i < count; ++i) AddItem(Item(other.m_items[i]));
}

void ItemCollection::RemoveNegativeQuantityItems() {
    std::vector<Item> kept;
    // Keeps stacks of 0, and NaN too, since NaN < 0 is false.
    for (const Item& item : m_items)
        if (!(item.quantity < 0)) kept.push_back(item);
    Keep(std::move(kept));
}

ItemCollection ItemCollection::Clone() const {
    ItemCollection clone(*m_itemFactory);
    for (const Item& item : m_items) clone.AddItem(item.Type(), item.quantity);
    return clone;
}

ItemCollection ItemCollection::Subtract(const ItemCollection& other) const {
    ItemCollection difference(*m_itemFactory);
    for (const EnumEntry& entry : EnumEntries<ItemType>()) {
        const auto type = static_cast<ItemType>(entry.value);
        const float mine = GetItemQuantity(type), theirs = other.GetItemQuantity(type);
        // Differences may be negative: 2 here against 5 there give -3. Equal amounts leave no
        // stack.
        if (mine != theirs) difference.AddItem(type, mine - theirs);
    }
    return difference;
}

Item* ItemCollection::Find(ItemType type) {
    const auto index = static_cast<size_t>(type);
    const int place = index < m_places.size() ? m_places[index] : 0;
    // Places are stored plus 1, so 0 can mean none: the third stack has 3 and lies at index 2.
    return place > 0 ? &m_items[place - 1] : nullptr;
}

void ItemCollection::Append(const Item& item) {
    // May move all stacks in memory, so pointers from Find or GetItem don't outlast it.
    m_items.push_back(item);
    m_places[static_cast<size_t>(item.Type())] = static_cast<uint8_t>(m_items.size());
}

void ItemCollection::Keep(std::vector<Item> items) {
    m_items.clear();
    // Old places would point at the wrong stacks once some are dropped; Append numbers the rest
    // anew.
    m_places.fill(0);
    for (const Item& item : items) Append(item);
}

ItemCollection ItemCollection::Factory::Create() const { return ItemCollection(*m_itemFactory); }
