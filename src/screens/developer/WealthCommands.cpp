/*
 * Gives things to the camp and takes them away for tests: currencies, goods, chests, mines, plans
 * and buildings. Each function fetches the controllers it needs from Services and goes through
 * their own methods, so that delivering or building runs as the controllers do it. Where something
 * has a price, the wallet is filled first. The table at the end binds the functions to their
 * names, and those that can refuse answer with a reason.
 */
#include "data/InventoryDomainController.h"
#include "data/ItemDefinition.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "screens/developer/DeveloperCommand.h"

// What developers give to a camp, and take from it.

namespace {
constexpr int kChestOfChiefs = 2;

// The word is taken as a plain name because it may belong to either enum. CurrencyType is tried
// first, so a name found in both would mean the currency. Goods are counted in float, which keeps
// about seven digits of a large amount.
std::string Give(Services& game, const std::string& what, const BigAmount& amount) {
    auto& wallet = game.Get<InventoryDomainController>();
    if (const auto currency = DeveloperWord<CurrencyType>::Read(what))
        wallet.AddCurrency(*currency, amount);
    else if (const auto item = DeveloperWord<ItemType>::Read(what))
        wallet.AddItem(*item, amount.ToFloat());
    else
        return what + " is neither a CurrencyType nor an ItemType";
    return "";
}

void GiveAllItems(Services& game, const BigAmount& amount) {
    for (const ItemDefinition& item : game.Get<CampaignTables>().Items())
        game.Get<InventoryDomainController>().AddItem(item.type, amount.ToFloat());
}

// Removes exactly what is there, so the wallet ends at nothing without the caller knowing the
// amount.
void TakeAll(Services& game, CurrencyType type) {
    auto& wallet = game.Get<InventoryDomainController>();
    wallet.RemoveCurrency(type, wallet.GetCurrencyQuantity(type), CurrencySpendReason::Undefined);
}

// The boosters are listed by hand: a new one is left in the wallet until it is added here.
void TakeBoosters(Services& game) {
    using enum CurrencyType;
    for (const CurrencyType booster :
         {OrcBooster, CoinsBooster, TimeBooster, ProductionBooster, RefineryBooster})
        TakeAll(game, booster);
}

void DeliverOrders(Services& game) {
    auto& orders = game.Get<OrderDomainController>();
    // Size and order are looked up anew in each round, since delivering works on the same
    // controller that owns the list.
    for (size_t i = 0; i < orders.Orders(OrderType::Area).size(); ++i) {
        const Order& order = orders.Orders(OrderType::Area)[i];
        if (orders.IsCompleted(order)) continue;
        // The goods come first, so that the wallet holds what the order asks for when it is
        // delivered.
        game.Get<InventoryDomainController>().AddItem(order.itemType, order.quantity);
        orders.Deliver(order);
    }
}

// Both checks come before the first chest, so a refusal has granted nothing. The content is asked
// for once per chest, not once for all. A count of 0 opens none and still counts as done.
std::string OpenChests(Services& game, int count) {
    auto& chests = game.Get<LootboxDomainController>();
    const Lootbox* chest = chests.GetLootbox(kChestOfChiefs);
    if (!chest) return "there is no such chest";
    if (!game.Get<CampaignDomainController>().IsDefaultCampaign())
        return "chests are opened in the main camp";
    for (int i = 0; i < count; ++i) chests.Grant(chests.GetLootboxContent(*chest));
    return "";
}

// "mines 3 10" builds mines 1 to 3 where they are still locked and sets three stats of each to
// level 10. Mines that were already there get the level too; without a level they stay as they
// are.
std::string BuildMines(Services& game, int count, std::optional<int> level) {
    auto& mines = game.Get<MineDomainController>();
    const size_t known = game.Get<CampaignTables>().Mines().size();
    // The cast turns a negative count into a huge one, so this check refuses it as well.
    if (static_cast<size_t>(count) > known) return fmt::format("there are only {} mines here", known);
    for (int id = 1; id <= count; ++id) {
        if (!mines.IsMineUnlocked(id)) {
            // Puts the price of this very mine into the wallet just before it is built, so
            // building doesn't depend on what the player owns.
            game.Get<InventoryDomainController>().AddCurrency(mines.MineUnlockCost(id));
            mines.BuildMine(id);
        }
        // Fetched only after the building, when a mine that was locked can be there.
        Mine* mine = mines.GetMine(id);
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            if (mine && level) mine->SetLevel(stat, *level);
    }
    return "";
}

void LearnPlans(Services& game) {
    auto& plans = game.Get<BuildTreeDomainController>();
    // Nodes that are no skill give null and are passed over, as are skills already unlocked, so
    // the command can be repeated.
    for (SkillNode* node : plans.Skills())
        if (Skill* plan = node->AsSkill(); plan && !plans.IsSkillUnlocked(plan->positionId))
            plans.UnlockSkill(*plan);
}

// "give everything" and "take boosters" share their first word with a general command and win over
// it, being the longer match.
const DeveloperCommand kWealthCommands[] = {
    {"give", "puts so much currency or goods into the wallet", Give},
    {"give everything", "so much of all goods of the campaign", GiveAllItems},
    {"shells", "what the pouch for the shop holds",
     [](Services& game, int count) { game.Get<ShopDomainController>().Pouch()._setShells(count); }},
    {"take", "all that the wallet holds of a currency", TakeAll},
    {"take boosters", "all boosters", TakeBoosters},
    {"take chiefs", "all chiefs of the campaign",
     [](Services& game) { game.Get<Manager20DomainController>().ClearAll(); }},
    {"chests", "opens so many chests with chiefs", OpenChests},
    {"orders", "delivers all orders of the chapter", DeliverOrders},
    {"relics", "puts every relic on the shelf",
     [](Services& game) { game.Get<RelicDomainController>().UnlockAllRelics(); }},
    {"plans", "builds everything that the Bonfire has plans for", LearnPlans},
    {"mines", "builds the first mines, and brings them to a level", BuildMines},
    {"build", "a building of the shop",
     [](Services& game, MapObjectType type) {
         game.Get<BuildingsDomainController>().UnlockBuildingSilently({type, 0});
     }},
    {"lock", "takes a building away again",
     [](Services& game, MapObjectType type) { game.Get<BuildingsDomainController>()._lockBuilding(type); }},
};
}    // namespace
