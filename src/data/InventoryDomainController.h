#pragma once

#include "data/Inventory.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <optional>
#include <span>
#include <vector>

class Reward;

// What currency was spent on. Coins are totalled for each. Stored by name in saves.
ENUM(CurrencySpendReason, Undefined, Mine, RecipeUnlock, Production, Manager, BoosterActivation,
     BoostersPacks, DailyRefresh, ValorPacks, SpinTokenPack)

ENUM(ItemsSpendReason, UNDEFINED, SKILLTREE, CRAFT, SELL, ORDERDELIVERY)

// What the player owns: the only way to earn and to spend. Premium currency and ad tokens lie in a permanent
// wallet, everything else in that of the current campaign. Every change is complete before it is announced,
// so listeners may earn and spend in turn.
class InventoryDomainController {
public:
    void Initialize();
    void Reset();    // a new campaign wallet; the permanent one stays. Silent.

    static bool IsPermanent(CurrencyType type);

    void AddCurrency(CurrencyType type, const BigAmount& quantity);
    void AddCurrency(const Currency& currency) { AddCurrency(currency.type, currency.quantity); }
    // Doesn't ask whether there is enough: callers ask Has before.
    void RemoveCurrency(CurrencyType type, const BigAmount& quantity, CurrencySpendReason reason);
    void RemoveCurrency(const Currency& currency, CurrencySpendReason reason) {
        RemoveCurrency(currency.type, currency.quantity, reason);
    }
    void ReplaceCurrency(CurrencyType type, const BigAmount& quantity);    // silent
    void ReplaceCurrency(const OrderedMap<CurrencyType, BigAmount>& amounts);
    bool Has(CurrencyType type, const BigAmount& quantity) const;
    bool Has(const Currency& currency) const { return Has(currency.type, currency.quantity); }
    BigAmount GetCurrencyQuantity(CurrencyType type) const;
    // What is held of each listed type, in the order of CurrencyType; 0 where there is none.
    OrderedMap<CurrencyType, BigAmount> GetCurrency(std::span<const CurrencyType> types) const;
    std::vector<Currency> GetPermanentCurrency() const { return PermanentInventory().GetCurrency(); }
    std::vector<Currency> GetNonPermanentCurrency() const { return CampaignInventory().GetCurrency(); }

    // Items on auto-sell are sold the moment they arrive, except for those of a map.
    void AddItem(ItemType type, float quantity);
    void AddItem(const Item& item);
    void AddItems(const ItemCollection& items);
    void AddItems(const ItemMap& items);
    void RemoveItem(ItemType type, float quantity, ItemsSpendReason reason);
    void RemoveItems(const ItemMap& items, ItemsSpendReason reason);
    void RemoveAll(ItemType type, ItemsSpendReason reason);
    bool Has(ItemType type, float quantity) const { return quantity <= GetItemQuantity(type); }
    bool Has(const ItemMap& items) const;
    float GetItemQuantity(ItemType type) const { return Items().GetItemQuantity(type); }
    const Item* GetItem(ItemType type) const { return Items().GetItem(type); }
    float GetQuantity(ItemType type, float share) const;    // whole units of a share of the stack

    void Sell(ItemType type, float share);
    void SellAll(ItemType type);    // the fraction of a unit is lost
    void TryToSellItem(ItemType type);
    void SetAutoSell(ItemType type, bool state);
    bool IsAutoEnabled(ItemType type) const;
    void ResetAutosell() { m_autoSellItems.clear(); }

    void AddReward(const Reward* reward);    // of currency or of an item; others are granted by their owners

    // What the camp is worth: all that was spent on it, and what lies in it.
    void AddItemsValueToSpentValue(ItemType type, float quantity);
    void AddItemsValueToSpentValue(const ItemMap& items);
    void SetItemsSpentValue(const BigAmount& value) { m_itemsSpendValue = value; }
    void SetTotalCashEarned(OrderedMap<CurrencySpendReason, BigAmount> spendings) {
        m_coinsSpendings = std::move(spendings);
    }
    BigAmount GetCoinsSpendValue() const;
    BigAmount GetCoinsSpendValue(CurrencySpendReason reason) const;
    BigAmount GetInventoryItemsValue() const;
    BigAmount GetInventoryItemsValue(ItemProducerType producer) const;
    BigAmount GetCampValue() const;      // without the stock
    BigAmount GetGalaxyValue() const;    // with the stock

    const std::vector<ItemType>& AutoSellItems() const { return m_autoSellItems; }
    const OrderedMap<CurrencySpendReason, BigAmount>& CoinsSpendings() const { return m_coinsSpendings; }
    const BigAmount& ItemsSpentValue() const { return m_itemsSpendValue; }

    // The stock of the current campaign: a new one after every reset and load.
    const ItemCollection& Items() const { return CampaignInventory().Items(); }
    const Inventory& PermanentInventory() const { return *m_permanentInventory; }
    const Inventory& CampaignInventory() const { return *m_inventory; }
    void SetPermanentInventory(Inventory inventory) { m_permanentInventory = std::move(inventory); }
    void SetInventory(Inventory inventory) { m_inventory = std::move(inventory); }

    Event<> OnWalletUpdated;
    Event<ItemType, float> onItemAdded;
    Event<ItemType, float, ItemsSpendReason> onItemRemoved;
    Event<CurrencyType, BigAmount> onCurrencyAdded;
    Event<CurrencyType, BigAmount, CurrencySpendReason> onCurrencyRemoved;

private:
    Inventory& WalletOf(CurrencyType type) {
        return IsPermanent(type) ? *m_permanentInventory : *m_inventory;
    }
    const Inventory& WalletOf(CurrencyType type) const {
        return IsPermanent(type) ? *m_permanentInventory : *m_inventory;
    }

    Injected<Inventory::Factory> m_inventoryFactory;
    Injected<Item::Info> m_itemInfo;

    std::vector<ItemType> m_autoSellItems;    // in the order in which they were switched on
    OrderedMap<CurrencySpendReason, BigAmount> m_coinsSpendings;    // since the last reset
    BigAmount m_itemsSpendValue;    // of items built in or delivered since the last reset
    std::optional<Inventory> m_permanentInventory, m_inventory;    // from Initialize on
};
