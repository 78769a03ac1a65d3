/*
 * Writes the beacon's levels, its unlocked state and the daily no-ads claim to the save, and reads
 * them back. Loading goes through the controller's own methods, so the bonuses are rebuilt from
 * the levels and are not saved themselves.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "economy/mines/BeaconDomainController.h"

namespace {
void SaveBeacon(Services& services, Json& node) {
    const auto& beaconDC = services.Get<BeaconDomainController>();
    Json sets = Json::Array();
    for (const auto& [id, set] : beaconDC.Sets())
        sets.Add(
            Json::Object({{"id", id}, {"statLevels", JSONUtils::IntArrayToJSONArray(set.StatLevels())}}));
    Json& saved = node["beacon"] = Json::Object({{"setData", std::move(sets)},
                                                 {"unlocked", beaconDC.IsUnlocked()},
                                                 {"resetTime", SaveTime(beaconDC.ResetTime())}});
    if (beaconDC.NoAdsClaimed()) saved["noAdsClaimed"] = true;
}

void LoadBeacon(Services& services, const DataRow& node) {
    auto& beaconDC = services.Get<BeaconDomainController>();
    const Json& saved = node.GetJson()["beacon"];
    // The levels go in before the beacon is unlocked: UnlockBeackon builds the bonuses from what
    // the map holds at that moment.
    for (const Json& set : saved["setData"].GetItems())
        beaconDC.OverrideMineSetStatMod(set["id"].ToInt(), JSONUtils::ToIntArray(set["statLevels"]));
    if (saved["unlocked"].ToBool()) beaconDC.UnlockBeackon();
    // A claim counts only while the saved reset time is still to come; after it a new day has
    // begun. The key is written only for a claim, so its presence is enough.
    if (IsAhead(saved, "resetTime", services.Get<TimeProvider>()) && saved.HasNonNull("noAdsClaimed"))
        beaconDC.SetNoAdsClaimed();
}

const SaveSection kBeaconSection(SaveOrder::Beacon, {"beacon"}, SaveBeacon, LoadBeacon,
                                 SaveSection::Reset<BeaconDomainController>, Lives::AsLongAsTheCamp);
}    // namespace
