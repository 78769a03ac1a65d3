/*
 * Saves and restores boosts, the pauses of gifts and the generator of boosters. A running boost is
 * stored by its end: on loading it goes on with what is left, or is handed to the
 * IdleRewardDomainController to be counted for the time away. As the clock may be wrong, boosts
 * whose end is in doubt are also kept under "endedBoosts", and ResumeEnded tries them again later.
 * The two SaveSection objects tie these functions to the save.
 */
#include "core/DataRow.h"
#include "core/GameConstants.h"
#include "core/SaveSection.h"
#include "core/SavedCount.h"
#include "core/SavedTime.h"
#include "core/TimeMetricsService.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

namespace {
constexpr std::string_view kEndedBoosts = "endedBoosts";

// What lasts for a time.
template <class Visit>
void ForEachSaved(Services& services, const DataRow& saved, Visit visit) {
    // Calls visit with the end and the boost for each entry found. The row may be the save itself
    // or the "endedBoosts" within it, as both use the same keys.
    auto& boosters = services.Get<BoostersDomainController>();
    const auto visitKey = [&](std::string_view key, BoostStatMod& boost) {
        if (saved.Has(key)) visit(ReadSafeUtc(saved.GetJson()[key]), boost);
    };
    // With no-ads these two are active for good, so a saved end must not give them a timer again.
    if (!services.Get<AdDomainController>().NoAdsEnabled()) {
        visitKey("mineBoost", boosters.MineBoost());
        visitKey("adBoostCraft", boosters.CraftBoost());
    }
    for (const DataRow& boost : saved.Rows("orcsBoost"))
        visit(ReadSafeUtc(boost.GetJson()["endTime"]),
              boosters.OrcsBoost().GetBooster(boost.RequiredInt("id")));
    visitKey("refineryBoost", boosters.RefineryBoost());
    visitKey("constructorBoost", boosters.ConstructorBoost());
}

// Says whether it still runs. Nothing lasts longer than when it was saved, even if the clock was ahead then.
bool Resume(const TimeProvider& time, BoostStatMod& boost, DateTime end, DateTime whenSaved) {
    // Saved at 12:00 with its end at 12:30, a boost has ten minutes left at 12:20. With the clock
    // set back to 11:00 ninety would remain, and the second term allows only thirty.
    const TimeSpan left = std::min(time.GetRemainingTime(end), end - whenSaved);
    if (left <= TimeSpan()) return false;
    boost.RestoreBoost(static_cast<float>(left.TotalSeconds()));
    return true;
}

// Takes the keys that ForEachSaved reads, plus the time that ResumeEnded measures by. A new timed
// boost has to be named in both places, or it can't be resumed from here.
Json BoostsOf(const Json& saved) {
    Json boosts = Json::Object();
    for (const char* key :
         {"lastKnownTime", "mineBoost", "adBoostCraft", "orcsBoost", "refineryBoost", "constructorBoost"})
        if (saved.HasNonNull(key)) boosts[key] = saved[key];
    return boosts;
}

// The clock by which they were over may have been ahead, or that by which they went on may have been behind.
// Says whether any has time left. Until the clock has come to where it stood when they were saved, it is
// behind.
bool ResumeEnded(Services& services, const DataRow& ended) {
    const auto& time = services.Get<TimeProvider>();
    const DateTime whenSaved = ReadSafeUtc(ended.GetJson()["lastKnownTime"]);
    bool anyGoesOn = false;
    if (time.ClientUTCTime() >= whenSaved)
        ForEachSaved(services, ended, [&](DateTime end, BoostStatMod& boost) {
            // With |= Resume runs for each boost; a short-circuiting || would skip those after the
            // first that goes on.
            anyGoesOn |= Resume(time, boost, end, whenSaved);
        });
    // On false both callers keep the record, so that it can be tried again when the clock has
    // changed.
    return anyGoesOn;
}

void LoadTimedBoosts(Services& services, const DataRow& node) {
    const auto& time = services.Get<TimeProvider>();
    const Json& saved = node.GetJson();
    const DateTime whenSaved = ReadSafeUtc(saved["lastKnownTime"]), now = time.ClientUTCTime();
    bool isClockInDoubt = false;
    ForEachSaved(services, node, [&](DateTime end, BoostStatMod& boost) {
        if (!Resume(time, boost, end, whenSaved))
            services.Get<IdleRewardDomainController>().ReplayBoost(boost, ReadSafeUtc(saved["idleStartTime"]),
                                                                   end);
        // Counts only what still ran when it was saved. Saved at 12:00 with its end at 12:30, a
        // boost is in doubt at 12:40, when the clock may be ahead, and at 11:50, when it is
        // behind, but not at 12:10.
        isClockInDoubt |= end > whenSaved && (now >= end || now < whenSaved);
    });
    Json ended = saved[kEndedBoosts];
    // The older record is used up as soon as one of its boosts goes on. This comes before the next
    // step, which may put a record of the present save in its place.
    if (node.Has(kEndedBoosts) && ResumeEnded(services, node.Inner(kEndedBoosts))) ended = Json();
    // By a clock that is behind they are saved cut short: what the newest game knew holds.
    if (isClockInDoubt && whenSaved > ReadSafeUtc(ended["lastKnownTime"])) ended = BoostsOf(saved);
    services.Get<BoostersDomainController>().SetEndedBoosts(std::move(ended));
}

// When it ends; or when it ended, as long as the time away is still owed in which it ran.
Json SaveEnd(Services& services, const Json& node, const BoostStatMod& boost) {
    if (boost.IsActive()) return SaveTime(boost.EndTime());
    const std::optional<float> seconds = services.Get<IdleRewardDomainController>().SecondsToReplay(boost);
    // An idle start of 10:00 and 600 seconds are saved as 10:10. On loading, ReplayBoost gets that
    // end together with the same idle start, so "idleStartTime" must be in the node before boosts
    // are saved.
    return seconds ? SaveTime(ReadSafeUtc(node["idleStartTime"]).AddSeconds(*seconds)) : Json();
}

void SaveBoost(Services& services, Json& node, std::string_view key, const BoostStatMod& boost) {
    if (Json end = SaveEnd(services, node, boost); !end.IsAbsent()) node[key] = std::move(end);
}

void SaveBoosts(Services& services, Json& node) {
    auto& boosters = services.Get<BoostersDomainController>();
    if (services.Get<AdDomainController>().NoAdsEnabled()) {
        node["noAds"] = true;
    } else {
        SaveBoost(services, node, "mineBoost", boosters.MineBoost());
        SaveBoost(services, node, "adBoostCraft", boosters.CraftBoost());
    }
    boosters.CoinsOrValorGift().Pause().Save(node, "adCoinsOrValorCooldown");
    const BoostCoinsOrGemsGift& gems = boosters.CoinsOrGemsGift();
    gems.Pause().Save(node, "adCooldown");
    node["hardLimitReset"] = SaveTime(gems.HardRewardLimitationResetTime());
    node["accumulatedHardReward"] = gems.AccumulatedHardReward();
    // All() also holds boosters that aren't running. Those with no end to save add no row.
    for (const auto& [id, boost] : boosters.OrcsBoost().All())
        if (Json end = SaveEnd(services, node, *boost); !end.IsAbsent())
            node["orcsBoost"].Add(Json::Object({{"id", id}, {"endTime", std::move(end)}}));
    SaveBoost(services, node, "refineryBoost", boosters.RefineryBoost());
    SaveBoost(services, node, "constructorBoost", boosters.ConstructorBoost());
    if (!boosters.EndedBoosts().IsAbsent()) node[kEndedBoosts] = boosters.EndedBoosts();
}

void LoadBoosts(Services& services, const DataRow& node) {
    auto& boosters = services.Get<BoostersDomainController>();
    const Json& saved = node.GetJson();
    // Comes before LoadTimedBoosts, which asks NoAdsEnabled whether to restore the two ad boosts.
    if (node.Has("noAds"))
        services.Get<BuildingsDomainController>().UnlockBuildingSilently({MapObjectType::NoAds, 0});
    LoadTimedBoosts(services, node);
    boosters.CoinsOrValorGift().LoadPause(saved, "adCoinsOrValorCooldown");
    boosters.CoinsOrGemsGift().LoadPause(saved, "adCooldown");
    // The accumulated reward belongs to the period that ends at the saved reset time, so it is
    // dropped unless that time is still ahead.
    if (IsAhead(saved, "hardLimitReset", services.Get<TimeProvider>()))
        boosters.CoinsOrGemsGift().SetAccumulatedHardReward(node.Int("accumulatedHardReward"));
}

void SaveBoosters(Services& services, Json& node) {
    auto& boosters = services.Get<BoostersDomainController>();
    // A reference into the node: what is written to it below lands in the save without being
    // copied back.
    Json& saved = node["boosters"] = Json::Object({{"timer", SaveTime(boosters.NextGenerationTime())}});
    saved["orcBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Orc);
    saved["refineryBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Refinery);
    saved["productionBoostersGenerated"] = boosters.BoostersGenerated(BoosterKind::Production);
    saved["orcBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Orc);
    saved["refineryBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Refinery);
    saved["productionBoosterAdsViews"] = boosters.AdsViewed(BoosterKind::Production);
    saved["dailyNoAdsBoostersClaimedCount"] = boosters.DailyNoAdsBoostersClaimedCount();
    boosters.NextNoAdsBoosters().Save(saved, "dailyNoAdsBoostersCooldown");
}

void LoadBoosters(Services& services, const DataRow& node) {
    if (!node.Has("boosters")) return;
    auto& boosters = services.Get<BoostersDomainController>();
    const DataRow saved = node.Inner("boosters");
    const auto count = [&](std::string_view key) { return SavedCount(saved.Int(key)); };
    // Set before the check for a new day, because these counts and the timer go on from one day to
    // the next. The order is orc, refinery, production, as in SetDailyAdViews below.
    boosters.SetUpGenerator({count("orcBoostersGenerated"), count("refineryBoostersGenerated"),
                             count("productionBoostersGenerated")},
                            ReadSafeUtc(saved.GetJson()["timer"]));
    if (services.Get<TimeMetricsService>().IsFirstSessionToday()) return;    // a new day begins from nothing
    boosters.SetDailyAdViews(
        {count("orcBoosterAdsViews"), count("refineryBoosterAdsViews"), count("productionBoosterAdsViews")});
    const auto& constants = services.Get<GameConstants>();
    // Earlier games saved only whether the day's packs were all claimed.
    const int earlierCount = saved.Bool("dailyNoAdsClaimed") ? constants.dailyNoAdsBoosterClaimLimit : 0;
    // The old flag is only the fallback for a save without the count. With a limit of 3, say, a
    // flag that is set stands for 3 claimed packs.
    boosters.SetDailyNoAdsBoostersClaimed(
        SavedCount(saved.Int("dailyNoAdsBoostersClaimedCount", earlierCount)));
    boosters.NextNoAdsBoosters().Load(saved.GetJson(), "dailyNoAdsBoostersCooldown",
                                      constants.dailyNoAdsBoostersCooldown);
}

const SaveSection kBoostersSection(SaveOrder::Boosters, {"boosters"}, SaveBoosters, LoadBoosters);
// The list names the keys that SaveBoosts writes into the node, so a new key belongs in both.
// "lastKnownTime" and "idleStartTime" are only read here and aren't part of it.
const SaveSection kBoostsSection(SaveOrder::Boosts,
                                 {"noAds", "mineBoost", "adBoostCraft", "adCoinsOrValorCooldown",
                                  "adCooldown", "hardLimitReset", "accumulatedHardReward", "orcsBoost",
                                  "refineryBoost", "constructorBoost", kEndedBoosts},
                                 SaveBoosts, LoadBoosts, SaveSection::Reset<BoostersDomainController>,
                                 Lives::AsLongAsTheCampaign);
}    // namespace

void BoostersDomainController::ResumeEndedBoosts() {
    // Gives boosts another chance without loading a save, from the record that LoadTimedBoosts
    // left. The errors go nowhere.
    DataErrors errors;    // they were read before
    if (ResumeEnded(m_services, DataRow(m_endedBoosts, std::string(kEndedBoosts), errors)))
        m_endedBoosts = {};
}
