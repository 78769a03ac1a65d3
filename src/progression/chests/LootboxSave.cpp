/*
 * Saves and restores the state of the two free chests: a claimed flag for each and the one timer
 * they share.
 */
#include "core/DataRow.h"
#include "core/GameConstants.h"
#include "core/SaveSection.h"
#include "progression/chests/LootboxDomainController.h"

namespace {
void SaveLootbox(Services& services, Json& node) {
    auto& chests = services.Get<LootboxDomainController>();
    Json& saved = node["lootbox"] = Json::Object(
        {{"freeClaimed", !chests.FreeChestAvailable()}, {"adClaimed", !chests.AdChestAvailable()}});
    chests.FreeChest().Save(saved, "resetTime");
}

void LoadLootbox(Services& services, const DataRow& node) {
    auto& chests = services.Get<LootboxDomainController>();
    const Json& saved = node.GetJson()["lootbox"];
    const auto longest = static_cast<float>(services.Get<GameConstants>().FreeChestCooldownSeconds);
    // The flags are taken over only along with a timer that loads. They are cleared by Reset,
    // which the timer calls, so a claimed flag without its timer would keep that chest shut.
    if (!chests.FreeChest().Load(saved, "resetTime", longest)) return;    // both are there
    chests.SetFreeClaimed(saved["freeClaimed"].ToBool());
    chests.SetAdClaimed(saved["adClaimed"].ToBool());
}

const SaveSection kChestsSection(SaveOrder::Chests, {"lootbox"}, SaveLootbox, LoadLootbox,
                                 SaveSection::Reset<LootboxDomainController>, Lives::AsLongAsTheCampaign);
}    // namespace
