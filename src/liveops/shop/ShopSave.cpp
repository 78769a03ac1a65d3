/*
 * Registers the parts of the saved game that belong to the shop: purchases and shells, the rating,
 * gem upgrades, the valor generator and the timers. Each section names its place in the order, its
 * keys and the functions that write and read them; some also have one that resets their state. The
 * functions keep nothing themselves but fetch the controllers from the services, so a new key has
 * to be added to the writer, the reader and the key list alike.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/RateUsDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"

namespace {
void SavePurchases(Services& services, Json& node) {
    node["purchased"] = JSONUtils::EnumArrayToJSONArray(services.Get<ShopDomainController>().PurchasedIds());
    node["pouch"] = services.Get<ShopDomainController>().Pouch().GetJSON();
}

void LoadPurchases(Services& services, const DataRow& node) {
    // Comes before the early return because the pouch has to hear of a missing entry too, even in
    // a save without purchases.
    services.Get<ShopDomainController>().Pouch().PopulateJSON(node.GetJson()["pouch"]);
    if (!node.Has("purchased")) return;
    std::vector<InAppId> ids;
    // Names that the enum doesn't know are dropped, and the rest still load. Repeated ids are
    // kept, one for each purchase.
    for (const Json& name : node.GetJson()["purchased"].GetItems())
        if (const auto id = EnumFromName<InAppId>(name.TextView())) ids.push_back(*id);
    services.Get<ShopDomainController>().SetPurchasedIds(std::move(ids));
}

// Both keys are written only when there is something to tell, as LoadRating goes by their
// presence: the value of rateUsDeclined is never read.
void SaveRating(Services& services, Json& node) {
    const auto& rateUs = services.Get<RateUsDomainController>();
    if (rateUs.GameWasRated()) node["userRating"] = rateUs.UserRating();
    if (rateUs.Declined()) node["rateUsDeclined"] = true;
}

void LoadRating(Services& services, const DataRow& node) {
    auto& rateUs = services.Get<RateUsDomainController>();
    if (node.Has("userRating")) rateUs.SetGameWasRated(node.Int("userRating"));
    if (node.Has("rateUsDeclined")) rateUs.SetRateUsDeclined();
}

void SaveValorGenerator(Services& services, Json& node) {
    node["valorGenerator"]["valorGenerated"] =
        services.Get<ValorGeneratorDomainController>().ValorGenerated().ToText();
}

void LoadValorGenerator(Services& services, const DataRow& node) {
    if (node.Has("valorGenerator"))
        services.Get<ValorGeneratorDomainController>().SetGeneratedValor(
            node.Inner("valorGenerator").Amount("valorGenerated"));
}

void SaveShopTimers(Services& services, Json& node) {
    auto& shop = services.Get<ShopDomainController>();
    shop.Roulette().FreeSpin().Save(node, "freeSpinResetTime");
    shop.Roulette().AdSpin().Save(node, "adSpinResetTime");
    node["shopDailyResetTime"] = SaveTime(shop.ShopResetTime());
    shop.SpinTokens().Free().Save(node, "freeSpinTokensResetTime", "freeSpinsClaimed");
    shop.SpinTokens().ForAd().Save(node, "adSpinTokensResetTime", "adSpinsClaimed");
}

void LoadShopTimers(Services& services, const DataRow& node) {
    auto& shop = services.Get<ShopDomainController>();
    const Json& saved = node.GetJson();
    shop.Roulette().FreeSpin().Load(saved, "freeSpinResetTime", ShopRouletteController::freeSpinSeconds);
    shop.Roulette().AdSpin().Load(saved, "adSpinResetTime", ShopRouletteController::adSpinSeconds);
    // The waits of the roulette are loaded above this check because they run across midnight.
    // Claims of spin tokens count for one day: once the saved reset time has passed, they and
    // their pauses are left out, and a player who had used all five starts afresh.
    if (!IsAhead(saved, "shopDailyResetTime", services.Get<TimeProvider>())) return;    // a new day
    shop.SpinTokens().Free().Load(node, "freeSpinTokensResetTime", "freeSpinsClaimed");
    shop.SpinTokens().ForAd().Load(node, "adSpinTokensResetTime", "adSpinsClaimed");
}

// Passes true to stop the pauses between claims as well, unlike the daily reset, which lets them
// run on.
void ForgetShopTimers(Services& services) {
    services.Get<ShopDomainController>().Roulette().Reset();
    services.Get<ShopDomainController>().SpinTokens().Reset(true);
}

const SaveSection kPurchasesSection(SaveOrder::Purchases, {"purchased", "pouch"}, SavePurchases,
                                    LoadPurchases);
const SaveSection kRatingSection(SaveOrder::Rating, {"userRating", "rateUsDeclined"}, SaveRating, LoadRating);
const SaveSection kGemUpgradesSection =
    SaveSection::Of<GemUpgradesDomainController>(SaveOrder::GemUpgrades, "gemUpgrades");
const SaveSection kValorDrumSection(SaveOrder::ValorDrum, {"valorGenerator"}, SaveValorGenerator,
                                    LoadValorGenerator, SaveSection::Reset<ValorGeneratorDomainController>,
                                    Lives::AsLongAsTheCampaign);
const SaveSection kShopTimersSection(SaveOrder::ShopTimers,
                                     {"freeSpinResetTime", "adSpinResetTime", "shopDailyResetTime",
                                      "freeSpinTokensResetTime", "adSpinTokensResetTime", "freeSpinsClaimed",
                                      "adSpinsClaimed"},
                                     SaveShopTimers, LoadShopTimers, ForgetShopTimers,
                                     Lives::AsLongAsTheCampaign);
}    // namespace
