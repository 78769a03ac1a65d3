#include "core/DataRow.h"
#include "core/SavedTime.h"
#include "core/TimeMetricsService.h"
#include "economy/EconomySaves.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "engine/base/Log.h"
#include "services/AdDomainController.h"

namespace {
// What it would have given while it still ran.
void ReplayUntil(Services& services, BoostStatMod& boost, DateTime end, DateTime idleStart) {
    const auto offset = static_cast<float>((end - idleStart).TotalSeconds());
    LogInfo(&boost, "enable boost for {} seconds", offset);
    auto& idleReward = services.Get<IdleRewardDomainController>();
    idleReward.RegisterSimulationEvent({0, [&boost] { boost.ForceRegister(); }});
    idleReward.RegisterSimulationEvent({offset, [&boost] { boost.ForceUnregister(); }});
}

void LoadBoost(Services& services, const Json& saved, std::string_view key, BoostStatMod& boost,
               DateTime idleStart) {
    if (!saved.HasNonNull(key)) return;
    const DateTime end = ReadSafeUtc(saved[key]);
    const auto left = static_cast<float>(services.Get<TimeProvider>().GetRemainingTime(end).TotalSeconds());
    if (left > 0)
        boost.RestoreBoost(left);
    else
        ReplayUntil(services, boost, end, idleStart);
}

void SaveBoost(Json& node, std::string_view key, const BoostStatMod& boost) {
    if (boost.IsActive()) node[key] = SaveTime(boost.EndTime());
}

void LoadGift(Services& services, const Json& node, std::string_view key, CurrencyGift& gift) {
    ParseCooldownEndTimeInvokeIfNotExpired(node, key, services.Get<TimeProvider>(),
                                           [&](float seconds) { gift.SetCooldown(seconds); });
}
}    // namespace

void SaveBoosts(Services& services, Json& node) {
    auto& boosters = services.Get<BoostersDomainController>();
    if (services.Get<AdDomainController>().NoAdsEnabled()) {
        node["noAds"] = true;
    } else {
        SaveBoost(node, "mineBoost", boosters.MineBoost());
        SaveBoost(node, "adBoostCraft", boosters.CraftBoost());
    }
    if (boosters.CoinsOrValorGift().IsCooldown())
        node["adCoinsOrValorCooldown"] = SaveTime(boosters.CoinsOrValorGift().AdCooldownEndTime());
    const BoostCoinsOrGemsGift& gems = boosters.CoinsOrGemsGift();
    if (gems.IsCooldown()) node["adCooldown"] = SaveTime(gems.AdCooldownEndTime());
    node["hardLimitReset"] = SaveTime(gems.HardRewardLimitationResetTime());
    node["accumulatedHardReward"] = gems.AccumulatedHardReward();
    for (const int id : boosters.OrcsBoost().GetBoostedMinesIds())
        node["orcsBoost"].Add(
            Json::Object({{"id", id}, {"endTime", SaveTime(boosters.OrcsBoost().GetEndTime(id))}}));
    SaveBoost(node, "refineryBoost", boosters.RefineryBoost());
    SaveBoost(node, "constructorBoost", boosters.ConstructorBoost());
}

void LoadBoosts(Services& services, const DataRow& node) {
    auto& boosters = services.Get<BoostersDomainController>();
    const Json& saved = node.GetJson();
    const DateTime idleStart = ReadSafeUtc(saved["idleStartTime"]);
    if (node.Has("noAds"))
        services.Get<BuildingsDomainController>().UnlockBuildingSilently({MapObjectType::NoAds, 0});
    if (!services.Get<AdDomainController>().NoAdsEnabled()) {
        LoadBoost(services, saved, "mineBoost", boosters.MineBoost(), idleStart);
        LoadBoost(services, saved, "adBoostCraft", boosters.CraftBoost(), idleStart);
    }
    LoadGift(services, saved, "adCoinsOrValorCooldown", boosters.CoinsOrValorGift());
    LoadGift(services, saved, "adCooldown", boosters.CoinsOrGemsGift());
    ParseCooldownEndTimeInvokeIfNotExpired(saved, "hardLimitReset", services.Get<TimeProvider>(), [&](float) {
        boosters.CoinsOrGemsGift().SetAccumulatedHardReward(node.Int("accumulatedHardReward"));
    });
    for (const DataRow& boost : node.Rows("orcsBoost"))
        LoadBoost(services, boost.GetJson(), "endTime",
                  boosters.OrcsBoost().GetBooster(boost.RequiredInt("id")), idleStart);
    LoadBoost(services, saved, "refineryBoost", boosters.RefineryBoost(), idleStart);
    LoadBoost(services, saved, "constructorBoost", boosters.ConstructorBoost(), idleStart);
}

void ReplayEndedBoosts(Services& services, DateTime idleStart) {
    auto& boosters = services.Get<BoostersDomainController>();
    std::vector<BoostStatMod*> boosts = {&boosters.MineBoost(), &boosters.CraftBoost(),
                                         &boosters.RefineryBoost(), &boosters.ConstructorBoost()};
    for (const int id : boosters.OrcsBoost().GetBoostedMinesIds())
        boosts.push_back(&boosters.OrcsBoost().GetBooster(id));
    const DateTime now = services.Get<TimeProvider>().ClientUTCTime();
    for (BoostStatMod* boost : boosts) {
        const DateTime end = boost->EndTime();
        if (boost->IsActiveForever() || !boost->IsActive() || end > now) continue;
        boost->ForceStop();
        ReplayUntil(services, *boost, end, idleStart);
    }
}

void SaveBoosters(Services& services, Json& node) {
    const auto& boosters = services.Get<BoostersDomainController>();
    Json& saved = node["boosters"] = Json::Object({{"timer", SaveTime(boosters.NextGenerationTime())}});
    saved["orcBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Orc);
    saved["refineryBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Refinery);
    saved["productionBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Production);
    saved["orcBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Orc);
    saved["refineryBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Refinery);
    saved["productionBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Production);
    saved["dailyNoAdsBoostersClaimedCount"] = boosters.DailyNoAdsBoostersClaimedCount();
    if (!boosters.DailyNoAdsBoostersAllClaimed() && boosters.DailyNoAdsBoostersOnCooldown())
        saved["dailyNoAdsBoostersCooldown"] = SaveTime(boosters.DailyNoAdsBoostersCooldownEndTime());
}

void LoadBoosters(Services& services, const DataRow& node) {
    if (!node.Has("boosters")) return;
    auto& boosters = services.Get<BoostersDomainController>();
    const DataRow saved = node.Inner("boosters");
    boosters.SetUpGenerator({saved.Int("orcBoostersGenerated"), saved.Int("refineryBoostersGenerated"),
                             saved.Int("productionBoostersGenerated")},
                            ReadSafeUtc(saved.GetJson()["timer"]));
    if (services.Get<TimeMetricsService>().IsFirstSessionToday()) return;    // a new day begins from nothing
    boosters.SetDailyAdViews({saved.Int("orcBoosterAdsViews"), saved.Int("refineryBoosterAdsViews"),
                              saved.Int("productionBoosterAdsViews")});
    boosters.SetDailyNoAdsBoostersClaimed(saved.Int("dailyNoAdsBoostersClaimedCount"));
    ParseCooldownEndTimeInvokeIfNotExpired(
        saved.GetJson(), "dailyNoAdsBoostersCooldown", services.Get<TimeProvider>(),
        [&](float seconds) { boosters.SetDailyNoAdsBoostersCooldown(seconds); });
}

void SaveOreOrb(Services& services, Json& node) {
    const auto& oreOrb = services.Get<OreOrbDomainController>();
    if (!oreOrb.OrbAvailable()) node["oreOrbCooldown"] = SaveTime(oreOrb.CooldownEndTime());
}

void LoadOreOrb(Services& services, const DataRow& node) {
    ParseCooldownEndTimeInvokeIfNotExpired(
        node.GetJson(), "oreOrbCooldown", services.Get<TimeProvider>(),
        [&](float seconds) { services.Get<OreOrbDomainController>().SetOrbCooldown(seconds); });
}
