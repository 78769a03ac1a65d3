/*
 * Follows goods and money through the wallet: what it announces, how it counts worth, which
 * rewards it takes, and what it keeps of a saved inventory. The later tests go below it, to
 * ItemCollection and to the game data that prices and names come from. Wallet wraps a camp, turns
 * every signal into words in one string, and so lets a test compare content and order together.
 */
#include "data/GameData.h"
#include "data/InventoryDomainController.h"
#include "data/Reward.h"
#include "economy/Camp.h"
#include "engine/base/Log.h"

#include <gmock/gmock.h>

namespace {
constexpr auto Coins = CurrencyType::Coins, Premium = CurrencyType::Premium;
constexpr auto Copper = ItemType::Copper, Iron = ItemType::Iron, Gold = ItemType::Gold,
               DesertOre1 = ItemType::DesertOre1;

// A new camp whose wallet tells everything it announces.
struct Wallet : Camp {
    Wallet() {
        // A new camp may own something already; it is cleared before listening starts, so none of
        // this is heard.
        wallet.RemoveAll(Copper, ItemsSpendReason::UNDEFINED);
        wallet.ReplaceCurrency(Coins, 0);
        listening.Listen(wallet.OnWalletUpdated, [this] { heard += "updated "; });
        listening.Listen(wallet.onItemAdded, [this](ItemType type, float quantity) {
            heard += fmt::format("+{} {} ", quantity, EnumName(type));
        });
        listening.Listen(wallet.onItemRemoved,
                         [this](ItemType type, float quantity, ItemsSpendReason reason) {
                             heard += fmt::format("-{} {} {} ", quantity, EnumName(type), EnumName(reason));
                         });
        listening.Listen(wallet.onCurrencyAdded, [this](CurrencyType type, const BigAmount& quantity) {
            heard += fmt::format("+{} {} ", quantity.ToText(), EnumName(type));
        });
        listening.Listen(wallet.onCurrencyRemoved, [this](CurrencyType type, const BigAmount& quantity,
                                                          CurrencySpendReason reason) {
            heard += fmt::format("-{} {} {} ", quantity.ToText(), EnumName(type), EnumName(reason));
        });
    }

    // Reading empties the record, so each check sees just what came since the one before.
    std::string Heard() { return std::exchange(heard, ""); }

    InventoryDomainController& wallet = Get<InventoryDomainController>();
    std::string heard;
    // Stays the last member: it is destroyed first, while the text its callbacks write to still
    // exists.
    Subscriptions listening;
};
}    // namespace

TEST(Wallet, AnnouncesWhatHasHappenedInItsOrder) {
    Wallet camp;
    camp.wallet.SetAutoSell(Copper, true);
    // Throws away whatever switching on the sale may have announced.
    camp.Heard();
    camp.wallet.AddItem(Copper, 2.5f);
    // The ore is added and announced before it is sold, so listeners briefly see it in stock. Its
    // 2.5 Coins are cut to 2.
    EXPECT_EQ(camp.Heard(), "+2.5 Copper updated -2.5 Copper SELL +2 Coins updated updated ");
    camp.wallet.AddItems({{Copper, 3.0f}, {Iron, 1.0f}});    // a map is not sold
    EXPECT_EQ(camp.Heard(), "+3 Copper +1 Iron updated ");
    camp.wallet.RemoveItem(Iron, 1, ItemsSpendReason::CRAFT);
    // For items the general signal comes before the removal, for currencies after it; a listener
    // that depends on the order has to know which one it hears.
    EXPECT_EQ(camp.Heard(), "updated -1 Iron CRAFT ");
    camp.wallet.RemoveCurrency(Coins, 2, CurrencySpendReason::Mine);
    EXPECT_EQ(camp.Heard(), "-2 Coins Mine updated ");
    camp.wallet.AddCurrency(CurrencyType::Undefined, 5);
    // A currency without a kind is ignored without a signal.
    EXPECT_EQ(camp.Heard(), "");
}

TEST(Wallet, CountsWhatTheCampIsWorth) {
    Wallet camp;
    InventoryDomainController& wallet = camp.wallet;
    wallet.AddCurrency(Coins, 150);
    wallet.RemoveCurrency(Coins, 100, CurrencySpendReason::Mine);
    wallet.RemoveCurrency(Premium, 1, CurrencySpendReason::Mine);    // gems are never totalled
    wallet.AddItemsValueToSpentValue(Copper, 30);
    // 50 Coins held, 100 spent and 30 added as spent value make 180. The spent gem leaves no
    // trace.
    EXPECT_EQ(wallet.GetCampValue(), 180);
    wallet.AddItem(Copper, 2.7f);
    wallet.AddItem(Iron, 1);    // 2.6 Coins: fractions are lost with every stack
    // To the 180 come 2 for 2.7 Copper and 2 for the Iron.
    EXPECT_EQ(wallet.GetGalaxyValue(), 184);

    // The number is a share of the stack, not an amount: half of 2.7 is 1.35, which pays 1 Coin.
    // The other half pays 1 again, though the whole stack was worth 2.
    wallet.Sell(Copper, 0.5f);
    EXPECT_EQ(wallet.GetCurrencyQuantity(Coins), 51);
    wallet.SellAll(Copper);
    EXPECT_EQ(wallet.GetCurrencyQuantity(Coins), 52);
    EXPECT_EQ(wallet.GetItemQuantity(Copper), 0);

    const BigAmount gems = wallet.GetCurrencyQuantity(Premium);
    // Gems survive a reset, while Coins, goods and the spent value are gone.
    wallet.Reset();
    EXPECT_EQ(wallet.GetGalaxyValue(), 0);
    EXPECT_EQ(wallet.GetCurrencyQuantity(Premium), gems);
}

TEST(Wallet, GivesRewardsOfItsOwnKind) {
    Wallet camp;
    camp.wallet.AddReward(Reward::Factory::Create("Coins", "7").get());
    camp.wallet.AddReward(Reward::Factory::Create("Iron", "3").get());
    camp.wallet.AddReward(Reward::Factory::Create(1).get());    // chests are opened elsewhere
    camp.wallet.AddReward(nullptr);
    // The lootbox and the null leave no signal at all.
    EXPECT_EQ(camp.Heard(), "+7 Coins updated +3 Iron updated ");
}

TEST(Wallet, KeepsWhatItKnowsOfASavedOne) {
    Camp camp;
    const Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    const Inventory inventory = camp.Get<Inventory::Factory>().Create(
        ReadJson(R"({"currency": {"Coins": "1.5E+21", "Pearls": "3", "Shells": "4"},
                     "items": {"Iron": 2.5, "DesertOre1": 9, "Feathers": 1}})")
            .document);
    EXPECT_EQ(inventory.GetCurrencyQuantity(Coins), BigAmount(1.5e21));
    // Pearls and Shells are unknown names, so their 3 and 4 add up under Undefined instead of
    // being lost.
    EXPECT_EQ(inventory.GetCurrencyQuantity(CurrencyType::Undefined), 7);
    // Only Iron stays: DesertOre1 is a known type but not one of this camp, and Feathers is no
    // type at all.
    EXPECT_EQ(inventory.Items().Count(), 1u);
    EXPECT_EQ(inventory.Items().GetItemQuantity(Iron), 2.5f);
}

TEST(ItemCollection, KeepsItsOrderAndItsEmptyStacks) {
    Camp camp;
    const Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    ItemCollection items = camp.Get<ItemCollection::Factory>().Create();
    items.AddItem(Gold, 4.5f);
    items.AddItem(Copper, 2);
    items.AddItem(DesertOre1, 1);    // unknown here
    items.RemoveItem(Gold, 5);       // more than there is
    // Taking more than there is takes nothing, not even the part that could be had.
    EXPECT_EQ(items.GetItemQuantity(Gold), 4.5f);
    items.RemoveItem(Gold, 4.5f);
    // Adding a collection to itself must work while it is being read: Copper doubles from 2 to 4.
    items.Add(items);
    // Gold is down to 0 but keeps its stack and its first place.
    EXPECT_EQ(items.Count(), 2u);
    EXPECT_EQ(items.begin()->Type(), Gold);
    EXPECT_EQ(items.GetItemQuantity(Copper), 4);

    ItemCollection less = items.Clone();
    less.ReplaceItem(Copper, 1);
    less.ReplaceItem(Iron, 7);
    // Copper gives 4 - 1 = 3. Iron exists only on the right side, so it counts from 0 and goes
    // negative.
    ItemCollection gained = items.Subtract(less);
    EXPECT_EQ(gained.GetItemQuantity(Copper), 3);
    EXPECT_EQ(gained.GetItemQuantity(Iron), -7);
    gained.RemoveNegativeQuantityItems();
    // Neither Iron at -7 nor Gold at 0 is left afterwards.
    EXPECT_EQ(gained.Count(), 1u);
    EXPECT_EQ(gained.GetItemQuantity(Copper), 3);
}

TEST(GameData, StopsAtARowThatCantBeRight) {
    TestGame game;
    const Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    auto& data = game.Get<GameData>();
    EXPECT_FALSE(
        data.PopulateFrom(ReadJson(R"({"items": [{"campaign": "Main", "type": "Coper"}]})").document));
    // The message has to name the table, the row counted from 1, its campaign and type, and the
    // value that was refused.
    EXPECT_THAT(data.Error(), testing::AllOf(testing::HasSubstr("items, row 1 (Main Coper)"),
                                             testing::HasSubstr("can't be \"Coper\"")));
}

TEST(GameData, HoldsTheTablesThatStandInCode) {
    Camp camp;
    const auto& data = camp.Get<GameDataDomainController>();
    const std::vector<SkillNode*> tree = data.GetPermanentSkills();
    BigAmount prices;
    int skills = 0, roots = 0;
    for (const SkillNode* node : tree) {
        // Exactly one node may lack a parent, otherwise the skills would not form a single tree.
        roots += node->parent == nullptr;
        if (!node->AsSkill()) continue;
        ++skills;
        prices += node->AsSkill()->price->quantity;
        EXPECT_NE(node->AsSkill()->MapMod(), nullptr) << node->positionId.ToString();
    }
    // Of 176 nodes 107 are skills, the remaining 69 carry none. These totals describe the tables
    // in code, so editing a row there means adjusting them here.
    EXPECT_EQ(tree.size(), 176u);
    EXPECT_EQ(skills, 107);
    EXPECT_EQ(roots, 1);
    EXPECT_EQ(prices, 1975);

    EXPECT_EQ(data.GetManagerDefinitions(CampaignType::Main)[0].managerMultiplierValue.values[3],
              4 * 0.05f + 1);
    EXPECT_EQ(data.GetOrders(CampaignType::Main, 1).size(), 7u);
    // An index below zero gives an empty list, as does a campaign without tutorial steps.
    EXPECT_TRUE(data.GetOrders(CampaignType::Main, -1).empty());
    EXPECT_EQ(data.GetSeasonDefs()[19].endDate, DateTime::FromDate(2027, 1, 8));
    EXPECT_EQ(data.GetCampaign(CampaignType::Main)->AreasCount(), 20);
    EXPECT_EQ(data.GetCampaign(CampaignType::Main)->areas[1].statMods.size(), 14u);
    EXPECT_EQ(data.GetTutorialStepDefinitions(CampaignType::Main).size(), 13u);
    EXPECT_TRUE(data.GetTutorialStepDefinitions(CampaignType::Rocks).empty());
}
