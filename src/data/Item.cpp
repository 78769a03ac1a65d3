/*
 * Looks items up in the campaign's tables, to make stacks and to price them. The factory gives
 * nothing for an unknown type, while the info falls back on a blank definition, so its callers
 * needn't test for null.
 */
#include "data/Item.h"

#include "data/ItemCollection.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/ItemProductionDomainController.h"

std::optional<Item> Item::Factory::Create(ItemType type, float quantity) const {
    const ItemDefinition* definition = m_tables->Item(type);
    if (!definition) return std::nullopt;
    return Item{definition, quantity};
}

const ItemDefinition& Item::Info::Find(ItemType type) const {
    // Static because callers get a reference to it, or to its nameKey, that must outlive this
    // call.
    static const ItemDefinition kUnknown;    // worth nothing and made by nobody
    const ItemDefinition* definition = m_tables->Item(type);
    return definition ? *definition : kUnknown;
}

const std::string& Item::Info::GetNameKey(ItemType type) const { return Find(type).nameKey; }

ItemProducerType Item::Info::GetProducerType(ItemType type) const { return Find(type).itemProducer; }

bool Item::Info::IsItem(ItemType type) const {
    return GetProducerType(type) == ItemProducerType::Constructor;
}

BigAmount Item::Info::GetItemValue(ItemType type) const {
    const ItemDefinition& item = Find(type);
    // Modifying 1 gives a factor: if 1.5 comes back, a sellValue of 5 becomes 7.5.
    return item.sellValue * m_statModifierDC->GetModifiedValue(item, ModifiableStat::ItemValue, 1);
}

BigAmount Item::Info::GetItemValue(ItemType type, const BigAmount& quantity) const {
    // Rounded after multiplying: 3 at 7.5 make 22.5, so 22 Coins, not 21.
    return (GetItemValue(type) * quantity).Truncate();
}

BigAmount Item::Info::GetItemCollectionValue(const ItemCollection& items) const {
    BigAmount sum;
    for (const Item& item : items) sum += GetItemValue(item.Type(), item.quantity);
    return sum;
}

std::vector<ItemType> Item::Info::GetOreTypes() const {
    return m_itemProductionDC->GetAvailableOreTypesByChapter(
        m_campaignDC->CurrentCampaign().CurrentAreaIndex());
}
