/*
 * Buys products for shells in the places that sell them, and checks prices, ribbons and the sheet
 * that asks before a purchase. The Store fixture goes one way for each product: make room for it,
 * open the screen that sells it, find its button, tap, answer the sheet, then compare the pouch
 * and the list of purchases. Other tests work out from the packs on sale what an offer is worth
 * and hold that against the percentage it shows. Offers and events are forced to start and stop,
 * as the calendar decides what is on sale.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/buildings/BuildingShopTileRenderData.h"
#include "screens/economy/buildings/BuildingShopTileView.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/offers/OfferController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/offers/OfferView.h"
#include "screens/liveops/piggyBank/PiggyBank.h"
#include "screens/liveops/purchase/GemsPurchased.h"
#include "screens/liveops/season/SeasonPassPurchase.h"
#include "screens/liveops/shop/GemsShop.h"
#include "screens/liveops/shop/ShopController.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "screens/liveops/shop/sections/ShopUpgradesSection.h"

#include <fmt/core.h>

#include <algorithm>

namespace {
using Grant = InAppProduct::Grant;

// Leaves out the enum's value 0 and casts each further number back to an id, so the values have to
// run on without gaps.
const std::vector<InAppId> kProducts = [] {
    std::vector<InAppId> products;
    for (size_t i = 1; i < EnumCount<InAppId>(); ++i) products.push_back(static_cast<InAppId>(i));
    return products;
}();
// Goes by the spelling of the enum, as does IsForEvents. Renaming an id can move it to another
// round of SellsEveryProductWhereItIsShown, or let OfferOf miss its offer.
bool IsForSales(InAppId id) { return EnumName(id).ends_with("Sale"); }
bool IsForEvents(InAppId id) {
    const std::string name = EnumName(id);
    return name.starts_with("RedRock") || name.starts_with("PiggyBank");
}

class Store : public testing::Test {
protected:
    // Where it is sold, and the button that sells it.
    std::shared_ptr<EntityController> screen;
    // Expects the screen that OpenShopFor opens for the same id, so a new kind of product needs a
    // branch in both. The button is looked up afresh at each call, and finding one among the
    // buildings scrolls the list and stops offers on the way.
    BaseButton& ButtonOf(InAppId id) {
        const InAppProduct& product = InAppProduct::Find(id);
        if (product.grant == Grant::PremiumPack) {
            // InAppId01 is at place 0 and InAppId03 at place 2, so the tiles must stand in the
            // order of the ids.
            const int place = static_cast<int>(id) - static_cast<int>(InAppId::InAppId01);
            return *game.Shown<GemsShopView>()
                        .GetObject()
                        .AllBelow<PremiumCurrencyShopItemTileView>()[place]
                        ->GetObject()
                        .GetBelow<BaseButton>();
        }
        if (id == InAppId::NoAds) return Button(game.Shown<GemsShopView>(), "m_noAdsButton");
        // The kind of view differs between offers, so whichever has the focus is taken. Nothing
        // else may have opened on top of it.
        if (product.grant == Grant::Offer)
            return Button(static_cast<View&>(*game.Get<ViewController>().GetFocusView()), "m_buyButton");
        if (product.grant == Grant::PiggyBank) return Button(game.Shown<PiggyBankView>(), "m_buyButton");
        if (product.grant == Grant::SeasonPass)
            return Button(game.Shown<SeasonPassPurchaseView>(), "m_buyButton");
        if (product.grant == Grant::EventPass)
            return Button(game.Shown<CampaignStartView>(), "m_passPurchaseButton");
        auto& shopView = game.Shown<ShopFullView>();
        shopView.ScrollToSection(ShopSection::BuildingsShop);
        game.Run(1.5, 0.05);                                           // no finger reaches it while it glides
        for (const OfferDefinition& offer : OfferDefinition::All())    // or the tile leads to it
            if (OffersDomainController::GetMapObjectType(offer.type) == *product.building)
                game.Get<TimedEventsController>().ForceStop(EnumName(offer.type));
        game.Run(0.1, 0.02);    // the list closes up
        // Looks for the tile by its product only after the offers have been stopped, when it
        // carries the usual id again.
        for (BuildingShopTileView* tile : shopView.GetObject().AllBelow<BuildingShopTileView>())
            if (tile->Data()->inappid == id) return *tile->GetObject().GetBelow<BaseButton>();
        // Ends the test with the product's name, instead of handing back a button that isn't
        // there.
        throw std::runtime_error("nobody sells " + EnumName(id));
    }
    BaseButton& Button(View& view, const char* name) { return *game.Part(view, name).Get<BaseButton>(); }

    // Keeps the controller in screen, as BuyOnce has to shut it down. The wait at the end lets the
    // view open before a button is sought in it.
    void OpenShopFor(InAppId id) {
        const InAppProduct& product = InAppProduct::Find(id);
        if (product.grant == Grant::PremiumPack || id == InAppId::NoAds) {
            screen = game.Create<GemsShopController>();
            screen->Initialize();
        } else if (product.grant == Grant::Offer) {
            // No Initialize follows here: unlike Create, the provider hands back an offer that is
            // already open.
            screen = game.Get<OfferControllerProvider>().InitOfferController(OfferOf(id));
        } else if (product.grant == Grant::PiggyBank) {
            // The balance ends where it began. It is the spending that counts, and it has to come
            // before the piggy bank is opened.
            game.Give(CurrencyType::SpinToken, 100);
            game.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::SpinToken, 100,
                                                                 CurrencySpendReason::Undefined);
            screen = game.Create<PiggyBankViewController>();
            screen->Initialize();
        } else if (product.grant == Grant::SeasonPass) {
            screen = game.Create<SeasonPassPurchaseController>();
            screen->Initialize();
        } else if (product.grant == Grant::EventPass) {
            screen = game.Create<CampaignStartController>();
            screen->Initialize();
        } else {
            // Its Initialize takes an argument that the common base doesn't know, so it is called
            // through its own type before screen takes it.
            const auto shop = game.Create<ShopController>();
            shop->Initialize(nullptr);
            screen = shop;
        }
        game.Run(0.6, 0.05);
    }
    // Finds the offer by its id, or for a sale by the id without the ending: an offer that sells X
    // also answers to XSale. The first match wins, and Undefined comes back if there is none.
    OfferType OfferOf(InAppId id) {
        for (const OfferDefinition& offer : OfferDefinition::All())
            if (offer.inAppId == id || (IsForSales(id) && EnumName(id) == EnumName(offer.inAppId) + "Sale"))
                return offer.type;
        return OfferType::Undefined;
    }

    // Bought before under another name, it would stand already.
    void MakeRoomFor(InAppId id) {
        if (const auto building = InAppProduct::Find(id).building)
            game.Get<BuildingsDomainController>()._lockBuilding(*building);
        if (id == InAppId::Throne)    // on offer as soon as the smaller ones stand
            game.Get<BuildingsDomainController>()._lockBuilding(MapObjectType::Tower);
        // The sale has to run before OpenShopFor opens the offer, or the usual price would be
        // asked.
        if (IsForSales(id)) game.Get<TimedEventsController>().ForceStart(EnumName(OfferOf(id)));
    }

    // Goes through the purchase twice: one shell short, when the yes must change nothing, and then
    // with the exact price, when it must empty the pouch and add one entry to the purchases.
    // Preconditions are that no message dialog is open and that the product is still to be had. A
    // failed ASSERT leaves only this method, so the caller goes on with the next product.
    void BuyOnce(InAppId id) {
        const int price = InAppProduct::Find(id).shells;
        MakeRoomFor(id);
        OpenShopFor(id);
        // A price of 14 leaves 13 in the pouch, and the sheet must say that 1 is missing.
        shop.Pouch()._setShells(price - 1);
        game.Tap(ButtonOf(id));
        const size_t bought = shop.PurchasedIds().size();
        MessageDialogView* sheet = game.Find<MessageDialogView>();
        ASSERT_TRUE(sheet);
        EXPECT_NE(game.Text(*sheet, "m_message").find(", 1 to go"), std::string::npos);
        game.Tap(*sheet, "m_dialogButton1");
        EXPECT_EQ(shop.PurchasedIds().size(), bought);
        EXPECT_EQ(shop.Pouch().Shells(), price - 1);

        shop.Pouch()._setShells(price);
        // The first sheet is closed by now, so the button is sought and tapped again for a new
        // one.
        game.Tap(ButtonOf(id));
        sheet = game.Find<MessageDialogView>();
        ASSERT_TRUE(sheet);
        EXPECT_NE(game.Text(*sheet, "m_message").find("no money"), std::string::npos);
        // This yes comes too soon after the sheet has opened and is ignored. The next one counts.
        game.Tap(*sheet, "m_dialogButton1");
        EXPECT_EQ(shop.Pouch().Shells(), price) << "a slow double click: nobody has read it yet";
        game.Tap(*sheet, "m_dialogButton1");
        EXPECT_EQ(shop.Pouch().Shells(), 0);
        ASSERT_EQ(shop.PurchasedIds().size(), bought + 1);
        EXPECT_EQ(shop.PurchasedIds().back(), id);
        // Only some products bring up this view. It has to go, or it would lie over the screen of
        // the next product.
        if (auto* gems = game.Find<GemsPurchasedView>()) game.Tap(*gems, "m_okButton");
        screen->Shutdown();
        game.Run(0.6, 0.05);
    }

    Screens game;
    // Bound to the game above, which therefore has to be declared first. It also means that the
    // shop controller exists before a test's first line runs.
    ShopDomainController& shop = game.Get<ShopDomainController>();
};
}    // namespace

TEST_F(Store, SellsEveryProductWhereItIsShown) {
    game.clock.Advance(30 * kHour);    // Christmas, when a season begins
    // Advance moves only the clock, and the frames after it let the game notice the new day.
    game.Run(1, 0.5);
    game.Get<CampaignDomainController>().CurrentCampaign().SetArea(3);
    game.Get<CampaignDomainController>().CurrentCampaign().GoToNextAreaWithoutReset();
    // Buys those products that the given test picks, in the order of the ids. The trace puts the
    // name of the product into every failure inside BuyOnce.
    const auto buyAll = [&](auto isMeant) {
        for (const InAppId id : kProducts)
            if (isMeant(id)) {
                SCOPED_TRACE(EnumName(id));
                BuyOnce(id);
            }
    };
    // These two are always on offer, and their tiles lead there.
    const auto isOnlyOffered = [](InAppId id) { return id == InAppId::Tower || id == InAppId::Altar; };
    const auto isSeason = [](InAppId id) { return id == InAppId::SeasonPass; };    // holds the event's
    // The first round takes what needs neither a sale nor an event. Tower and Altar are bought in
    // none of the rounds under their usual ids.
    buyAll([&](InAppId id) {
        return !IsForSales(id) && !IsForEvents(id) && !isOnlyOffered(id) && !isSeason(id);
    });
    // Opened only after the first round, so the usual products were sold before the sale came into
    // play.
    game.Get<FeatureLockController>()._openFeature(LockableFeature::RuStoreSummerSale2026);
    buyAll(IsForSales);
    game.Get<TimedEventsController>().ForceStart("Cliffs",
                                                 game.Get<TimeProvider>().ClientUTCTime().AddDays(2));
    // The products of the event are sold in its campaign, so the player has to be there before the
    // third round.
    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    buyAll(IsForEvents);
    buyAll(isSeason);
    EXPECT_EQ(game.errors, "");
}

// Gems cost what the next larger pack asks for them; everything else what it costs in gems, which are dearest
// in the smallest pack. Valor comes on top.
TEST_F(Store, KeepsWhatItsRibbonsPromise) {
    const auto& packs = ShopDomainController::PremiumPacks();
    const auto priceOf = [](InAppId id) { return static_cast<double>(InAppProduct::Find(id).shells); };
    // Takes the first pack that holds at least so many gems, and its price in proportion. With
    // 1820 gems for 14 shells as that pack, 1300 gems are worth 1300 * 14 / 1820 = 10 shells. The
    // packs must rise in size, and the largest must cover the amount.
    const auto worthOfGems = [&](double gems) {
        const auto pack =
            std::ranges::find_if(packs, [&](const auto& each) { return each.quantity >= gems; });
        return gems * priceOf(pack->inAppId) / pack->quantity;
    };
    game.Get<FeatureLockController>()._openFeature(LockableFeature::RuStoreSummerSale2026);
    const OfferDetailedRenderData::Factory& popups = game.Get<OfferDetailedRenderData::Factory>();
    auto& offers = game.Get<OffersDomainController>();
    int buildings = 0;
    for (const OfferDefinition& offer : OfferDefinition::All()) {
        if (offer.valuePercent == 0) continue;
        SCOPED_TRACE(EnumName(offer.type));
        game.Get<TimedEventsController>().ForceStart(EnumName(offer.type));
        const auto shown = popups.Create<OfferBuildingRenderData>(offer.type);
        // The same building sold on its own: no grant, just the building. Its price is what the
        // offer is measured against.
        const auto usual = std::ranges::find_if(kProducts, [&](InAppId id) {
            return InAppProduct::Find(id).grant == Grant::None &&
                   InAppProduct::Find(id).building == InAppProduct::Find(offer.inAppId).building;
        });
        const double worth = priceOf(*usual) + worthOfGems(shown.bonusGems->quantity.ToDouble());
        // A building of 20 shells with gems worth 10, offered for 10, makes 300 percent. Five
        // points either way are left for rounding.
        EXPECT_NEAR(100 * worth / priceOf(offer.inAppId), shown.valuePercent, 5);
        // The same worth against the price of the running sale. A missing ribbon counts as 0 and
        // fails here, instead of breaking off the test.
        EXPECT_NEAR(100 * worth / priceOf(offers.GetProduct(offer.type)), shown.saleValuePercent.value_or(0),
                    5);
        game.Get<TimedEventsController>().ForceStop(EnumName(offer.type));    // some share a day
        ++buildings;
    }
    // Offers without a ribbon are skipped above, and this number shows that not all of them were.
    EXPECT_EQ(buildings, 7);

    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    // Gathers all that gems can buy, from the event's own shop and from the common one, so the
    // event's campaign has to be the current one.
    std::vector<CurrencyPack> forGems =
        game.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign()->GetCustomShopPacks();
    for (const CurrencyType type : {CurrencyType::OrcBooster, CurrencyType::RefineryBooster,
                                    CurrencyType::ProductionBooster, CurrencyType::SpinToken})
        for (int i = 0; i < 3; ++i)
            if (const CurrencyPack* pack = shop.GetCurrencyPack(type, i)) forGems.push_back(*pack);
    // What the content would cost in gems at the cheapest rate on sale. With 10 pieces for 100 and
    // 50 for 400, each is worth 8, and 3 of them 24.
    const auto gemsFor = [&](const Currency& content) {
        if (content.type == CurrencyType::Premium) return content.quantity.ToDouble();
        if (content.type == CurrencyType::ValorToken) return 0.0;
        // If no pack sells the currency, this stays and makes the worth enormous. The saving then
        // comes close to 100 percent, and the second check below fails.
        double each = 1e9;
        for (const CurrencyPack& pack : forGems)
            if (pack.type == content.type) each = std::min(each, pack.price / pack.count.ToDouble());
        return each * content.quantity.ToDouble();
    };
    std::set<OfferType> seen;
    for (const OfferDefinition& offer : OfferDefinition::All()) {
        const bool isPack = offer.controllerType == OfferControllerType::Boosters ||
                            offer.controllerType == OfferControllerType::RedRockPack;
        // An offer type can be listed more than once, but is judged and counted only the first
        // time.
        if (!isPack || !seen.insert(offer.type).second) continue;
        SCOPED_TRACE(EnumName(offer.type));
        const auto shown = popups.Create<OfferPackRenderData>(offer.type);
        double gems = 0;
        for (const Currency& content : shown.content) gems += gemsFor(content);
        // The first pack is the smallest, where a gem costs the most shells.
        const double worth = gems * priceOf(packs.front().inAppId) / packs.front().quantity;
        const auto percentOff = [&](double price) { return 100 * (1 - price / worth); };
        // With a worth of 40 shells and a price of 10, 75 percent are saved; at 11 shells it would
        // be 72.5. A ribbon of 75 passes both checks: the price keeps the promise, and one shell
        // more would break it.
        EXPECT_GE(std::round(percentOff(priceOf(offer.inAppId))), shown.discount);
        EXPECT_LT(percentOff(priceOf(offer.inAppId) + 1), shown.discount) << "it could cost more";
    }
    EXPECT_EQ(seen.size(), 11u);
}

TEST_F(Store, NamesThePriceThatATapAsks) {
    auto& timedEvents = game.Get<TimedEventsController>();
    const auto& popups = game.Get<OfferDetailedRenderData::Factory>();
    for (const OfferDefinition& offer : OfferDefinition::All()) {
        const MapObjectType building = OffersDomainController::GetMapObjectType(offer.type);
        if (offer.campaignType != CampaignType::Main || building == MapObjectType::Storage) continue;
        timedEvents.ForceStart(EnumName(offer.type));
        // Made after the offer has started, as the tile must already name the price of the offer
        // and not the usual one.
        const auto tile = game.Get<BuildingShopTileRenderData::Factory>().Create({building});
        EXPECT_EQ(tile->price, popups.Create<OfferBuildingRenderData>(offer.type).price);
        // A building that usually costs 20 shells reads 10/20, so every offer in this loop asks
        // for 10.
        EXPECT_EQ(tile->price, fmt::format("10/{} shells", tile->usualShells)) << "what a sale strikes out";
        timedEvents.ForceStop(EnumName(offer.type));    // some share a day
    }

    timedEvents.ForceStart(EnumName(OfferType::NoAdsDiscount));
    game.Create<GemsShopController>()->Initialize();
    GemsShopView& gems = game.Shown<GemsShopView>();
    EXPECT_EQ(game.Text(gems, "m_noAdsButton"), "10/20 shells") << "as everywhere today";
    EXPECT_FALSE(game.Part(gems, "m_noAdsBuilt").IsActive());
    // Enough for the usual price as well, so it is the id in the list of purchases that tells
    // which of the two was sold.
    shop.Pouch()._setShells(20);
    game.Tap(gems, "m_noAdsButton");
    // Time to read: a yes given at once would be ignored, as in BuyOnce.
    game.Run(1, 0.05);
    game.Tap(game.Shown<MessageDialogView>(), "m_dialogButton1");
    EXPECT_EQ(shop.PurchasedIds(), std::vector{InAppId::NoAdsDiscount});
    // The view has stayed open all along, and has to swap the button for the built mark by itself.
    EXPECT_FALSE(game.Part(gems, "m_noAdsButton").IsActive());
    EXPECT_TRUE(game.Part(gems, "m_noAdsBuilt").IsActive());
    EXPECT_EQ(game.errors, "");
}

TEST_F(Store, FindsTheNewShellsWhileItAsks) {
    const BigAmount gems = game.Held(CurrencyType::Premium);
    // The price is above what the pouch holds, so the sheet opens with 14 - 10 = 4 to go.
    game.Create<StoreSheet>()->Ask(InAppId::InAppId03);    // 14 shells of 10
    MessageDialogView& sheet = game.Shown<MessageDialogView>();
    EXPECT_EQ(game.Text(sheet, "m_message"),
              "Costs 14 shells, 4 to go.\nYour pouch holds 10. 7 more in 3d 14h.");
    // Past the 3d 14h that the sheet named, so 7 shells have come and the pouch holds 17. The
    // sheet stays open and must rewrite its text, turning from a refusal into a question.
    game.Frame(3.7 * kDay);    // Monday
    game.Run(2, 0.05);
    EXPECT_EQ(game.Text(sheet, "m_message"),
              "Yours for 14 shells?\nYour pouch holds 17. 7 more in 6d 22h.\nShells only, no money.");
    game.Tap(sheet, "m_dialogButton1");
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 1820);
    // 17 - 14 = 3, so the shells that came while the sheet was open were spent as well.
    EXPECT_EQ(shop.Pouch().Shells(), 3);
    EXPECT_EQ(game.errors, "");
}

// By the settings, for scripts and whoever wants it so.
TEST(FreeStore, HandsOverWithoutAQuestion) {
    Screens game;
    // Written before the shop controller is first asked for. The Store fixture fetches it while it
    // is being built, which would be too early for this, so the test has a game of its own.
    game.folders.WriteUserFile("settings.json", R"({"store": "free"})");
    auto& shop = game.Get<ShopDomainController>();
    EXPECT_EQ(shop.GetPrice(InAppId::Throne), "#AD_CLAIM");
    // Asked for twice, the throne is handed over once. Neither time does a question appear, and
    // the 10 shells stay in the pouch.
    for (int i = 0; i < 2; ++i) game.Create<StoreSheet>()->Ask(InAppId::Throne);
    EXPECT_FALSE(game.Find<MessageDialogView>());
    EXPECT_EQ(shop.PurchasedIds(), std::vector{InAppId::Throne});
    EXPECT_EQ(shop.Pouch().Shells(), 10);
}

TEST_F(Store, LetsNewPricesBeReadButStaysAwakeWhileItIsFilledAnew) {
    // Enough for the next level too, so when the button sleeps below it is because of the new
    // price and not for want of gems.
    game.Give(CurrencyType::Premium, 10000);
    const auto opened = game.Create<ShopController>();
    opened->Initialize(nullptr);
    game.Run(1, 0.05);
    auto& view = game.Shown<ShopFullView>();
    // These references are used across the refilling, so the tile has to be kept and filled anew,
    // not replaced.
    const auto& upgrade = *view.GetObject().AllBelow<ShopGemUpgradeComponent>().front();
    const BaseButton& button = *upgrade.GetObject().GetBelow<BaseButton>();
    EXPECT_TRUE(button.IsActive());
    // An update that changes no price must leave the button awake, or a tap at that moment would
    // be lost.
    shop.onShopUpdated.Raise();
    EXPECT_TRUE(button.IsActive());
    view.onGemUpgradeClicked.Raise(0);
    EXPECT_FALSE(button.IsActive()) << "the next level costs more";
    // The pause after a changed price is over within this second, and the button can be tapped
    // again.
    game.Run(1, 0.05);
    EXPECT_TRUE(button.IsActive());
    opened->Shutdown();
}
