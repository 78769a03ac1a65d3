#pragma once

#include "core/BigAmount.h"
#include "data/ItemDefinition.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <vector>

class CampaignDomainController;
class CampaignTables;
class ItemCollection;
class ItemProductionDomainController;
class StatModifierDomainController;

// A stack of one kind of item. The quantity may hold a fraction: mines dig without pause.
struct Item {
    const ItemDefinition* definition = nullptr;    // never none in a stack that a factory made
    float quantity = 0;

    ItemType Type() const { return definition->type; }
    ItemTier Tier() const { return definition->tier; }
    const std::string& NameKey() const { return definition->nameKey; }
    const std::string& IconKey() const { return definition->iconKey; }
    ItemProducerType ProducerType() const { return definition->itemProducer; }

    class Factory;
    class Info;
};

// Makes stacks of what the current campaign knows.
class Item::Factory {
public:
    std::optional<Item> Create(ItemType type, float quantity) const;    // none, and a log line, if unknown

private:
    Injected<CampaignTables> m_tables;
};

// What an item is and what it is worth, here and now: in the current campaign, with all bonuses.
class Item::Info {
public:
    const std::string& GetNameKey(ItemType type) const;
    ItemProducerType GetProducerType(ItemType type) const;
    bool IsItem(ItemType type) const;    // crafted, neither ore nor bar

    BigAmount GetItemValue(ItemType type) const;    // Coins for one, with its fraction
    BigAmount GetItemValue(ItemType type, const BigAmount& quantity) const;    // whole Coins
    BigAmount GetItemCollectionValue(const ItemCollection& items) const;       // whole Coins for each stack
    std::vector<ItemType> GetOreTypes() const;                                 // of the current chapter

private:
    const ItemDefinition& Find(ItemType type) const;

    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<ItemProductionDomainController> m_itemProductionDC;
};
