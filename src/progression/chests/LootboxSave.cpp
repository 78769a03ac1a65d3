#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "progression/chests/LootboxDomainController.h"

namespace {
void SaveLootbox(Services& services, Json& node) {
    const auto& lootboxDC = services.Get<LootboxDomainController>();
    Json& saved = node["lootbox"] = Json::Object(
        {{"freeClaimed", !lootboxDC.FreeChestAvailable()}, {"adClaimed", !lootboxDC.AdChestAvailable()}});
    if (!lootboxDC.FreeChestAvailable()) saved["resetTime"] = SaveTime(lootboxDC.FreeChestResetDateTime());
}

void LoadLootbox(Services& services, const DataRow& node) {
    const Json& saved = node.GetJson()["lootbox"];
    ParseCooldownEndTimeInvokeIfNotExpired(saved, "resetTime", services.Get<TimeProvider>(),
                                           [&](float seconds) {
                                               auto& lootboxDC = services.Get<LootboxDomainController>();
                                               lootboxDC.SetFreeChestCooldown(seconds);
                                               lootboxDC.SetFreeClaimed(saved["freeClaimed"].ToBool());
                                               lootboxDC.SetAdClaimed(saved["adClaimed"].ToBool());
                                           });
}

const SaveSection kChestsSection(SaveOrder::Chests, {"lootbox"}, SaveLootbox, LoadLootbox,
                                 SaveSection::Reset<LootboxDomainController>, Lives::AsLongAsTheCampaign);
}    // namespace
