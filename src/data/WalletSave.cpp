/*
 * Saves and loads the player's currencies, items, auto-sell choices and spending totals. There are
 * two sections, one for the permanent currency and one for everything else, each a pair of
 * functions handed to a SaveSection at the end. Enum values are stored by name. Loading checks the
 * currency amounts first, and only then builds an inventory from the JSON and gives it to the
 * controller.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "data/InventoryDomainController.h"

namespace {
Json SaveCurrency(const std::vector<Currency>& list) {
    Json saved = Json::Object();
    // If a type came twice in the list, the later quantity would replace the earlier one.
    for (const Currency& currency : list) saved[EnumName(currency.type)] = currency.quantity.ToText();
    return saved;
}

// Reading what isn't an amount as nothing would take it from the player.
void ExpectAmounts(const DataRow& wallet) {
    const DataRow currency = wallet.Inner("currency");
    // The results are dropped; Amount is called for its complaint about a member that isn't an
    // amount.
    for (const auto& [name, amount] : currency.GetJson().GetMembers()) currency.Amount(name);
}

// Before the wallet is there: a kind that is switched on sells what it finds.
void LoadAutoSell(InventoryDomainController& inventory, const Json& names) {
    // Kinds missing from the saved names must end up switched off, whatever was set before.
    inventory.ResetAutosell();
    // An unknown name is passed over, and the rest still load.
    for (const Json& name : names.GetItems())
        if (const auto type = EnumFromName<ItemType>(name.TextView()); type && *type != ItemType::Undefined)
            inventory.SetAutoSell(*type, true);
}

void SavePermanentWallet(Services& services, Json& node) {
    const auto& inventory = services.Get<InventoryDomainController>();
    node["inventory"] = Json::Object({{"currency", SaveCurrency(inventory.GetPermanentCurrency())}});
}

void LoadPermanentWallet(Services& services, const DataRow& node) {
    ExpectAmounts(node.Inner("inventory"));
    services.Get<InventoryDomainController>().SetPermanentInventory(
        services.Get<Inventory::Factory>().Create(node.GetJson()["inventory"]));
}

void SaveWallet(Services& services, Json& node) {
    const auto& inventory = services.Get<InventoryDomainController>();
    // The references items and spendings are each filled before saved gets its next member, so
    // neither has to outlast an insertion.
    Json& saved = node["inventory"] = Json::Object();
    saved["currency"] = SaveCurrency(inventory.GetNonPermanentCurrency());
    Json& items = saved["items"] = Json::Object();
    for (const Item& item : inventory.Items()) items[EnumName(item.Type())] = item.quantity;
    saved["autosell"] = JSONUtils::EnumArrayToJSONArray(inventory.AutoSellItems());
    Json& spendings = saved["goldSpendings"] = Json::Object();
    for (const auto& [reason, amount] : inventory.CoinsSpendings())
        spendings[EnumName(reason)] = amount.ToExponentialText();
    saved["itemsSpentValue"] = inventory.ItemsSpentValue().ToExponentialText();
}

void LoadWallet(Services& services, const DataRow& node) {
    auto& inventory = services.Get<InventoryDomainController>();
    const DataRow saved = node.Inner("inventory");
    const Json& json = saved.GetJson();
    // Comes ahead of the first change to the inventory, which LoadAutoSell makes.
    ExpectAmounts(saved);
    LoadAutoSell(inventory, json["autosell"]);
    inventory.SetInventory(services.Get<Inventory::Factory>().Create(json));

    const DataRow counted = node.Named("Spendings").Inner("inventory");
    const DataRow spent = counted.Inner("goldSpendings");
    OrderedMap<CurrencySpendReason, BigAmount> spendings;
    // A reason that the enum doesn't know is left out, and its amount with it.
    for (const auto& [name, amount] : spent.GetJson().GetMembers())
        if (const auto reason = EnumFromName<CurrencySpendReason>(name))
            spendings[*reason] = spent.Amount(name);
    // Takes the amounts by spend reason, not a sum.
    inventory.SetTotalCashEarned(std::move(spendings));
    inventory.SetItemsSpentValue(counted.Amount("itemsSpentValue"));
}

// Nothing calls these two objects by name; constructing them is what hands over the functions.
// Only the wallet's section is also given a reset and a lifetime.
const SaveSection kPermanentWalletSection(SaveOrder::PermanentWallet, {"inventory"}, SavePermanentWallet,
                                          LoadPermanentWallet);
const SaveSection kWalletSection(SaveOrder::Wallet, {"inventory"}, SaveWallet, LoadWallet,
                                 SaveSection::Reset<InventoryDomainController>, Lives::AsLongAsTheCamp);
}    // namespace
