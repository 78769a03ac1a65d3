/*
 * Saves and restores the game by walking tables of sections, one table for everything permanent
 * and one for the campaign. Saving starts from an empty node: each section writes its part, then
 * whatever the previous node held under a key that no section lists is carried over. Restoring
 * goes through the same table from top to bottom and ends at the first section that notes an
 * error.
 */
#include "services/saves/StateSerializer.h"

#include "core/CoreSaves.h"
#include "core/DataRow.h"
#include "data/DataSaves.h"
#include "economy/EconomySaves.h"
#include "engine/base/Contains.h"
#include "liveops/LiveopsSaves.h"
#include "progression/ProgressionSaves.h"
#include "services/saves/SaveSection.h"
#include "services/saves/SavedTimes.h"

#include <algorithm>

namespace {
// A section holds plain functions, so these two hand the call on to the SavedTimes service.
void SaveTimes(Services& services, Json& node) { services.Get<SavedTimes>().Save(node); }
void LoadTimes(Services& services, const DataRow& node) { services.Get<SavedTimes>().Load(node); }

// In the order in which they are restored: the daily boosters ask whether a new day has begun.
std::span<const SaveSection> CommonSections() {
    // A section must list each key it writes. If one is missing here, Write takes it for unknown
    // and puts the previous value over the fresh one. A key that is listed but not written is gone
    // from the new node.
    static const std::vector<SaveSection> kSections = {
        {"Purchased", {"purchased", "pouch"}, SavePurchases, LoadPurchases},
        {"C TimeMetrics", {"timeMetrics"}, SaveTimeMetrics, LoadTimeMetrics},
        {"Timed Events", {"timedEvents"}, SaveTimedEvents, LoadTimedEvents},
        {"Permanent Inventory", {"inventory"}, SavePermanentWallet, LoadPermanentWallet},
        {"Boosters", {"boosters"}, SaveBoosters, LoadBoosters},
        {"Rateus", {"userRating", "rateUsDeclined"}, SaveRating, LoadRating},
        {"SeaPass", {"seasonPass", "seasonsLeftBehind"}, SaveSeason, LoadSeason},
        {"Achievements", {"achievements"}, SaveAchievements, LoadAchievements},
        {"Relics", {"badges"}, SaveRelics, LoadRelics},
        {"Gem Upgrades", {"gemUpgrades"}, SaveGemUpgrades, LoadGemUpgrades},
        {"Perks", {"perks"}, SavePerks, LoadPerks},
    };
    // The table is built at the first call and lives until the program ends, so the span stays
    // valid.
    return kSections;
}

// Likewise. Items are looked up in the chapter's campaign, skills change mines, orders ask what the mines and
// the skills allow.
std::span<const SaveSection> CampaignSections() {
    // "inventory" stands in both tables without a clash, because each node is checked against its
    // own. The times come first, so the uptime is set before the other sections load.
    static const std::vector<SaveSection> kSections = {
        {"timeMetrics", {"idleStartTime", "lastKnownTime", "uptime"}, SaveTimes, LoadTimes},
        {"currentArea & lastResetTime",
         {"campaign", "currentArea", "currentTier", "lastResetTime", "customCampaignData"},
         SaveChapter,
         LoadChapter},
        {"Inventory", {"inventory"}, SaveWallet, LoadWallet},
        {"Valor Generator", {"valorGenerator"}, SaveValorGenerator, LoadValorGenerator},
        {"Mines", {"mines", "maxMineId", "lifetimeUnlockedOre"}, SaveMines, LoadMines},
        {"Producers", {"production", "lifetimeUnlockedBarsAndItems"}, SaveProduction, LoadProduction},
        {"Buildings", {"buildings"}, SaveBuildings, LoadBuildings},
        {"Cooldowns",
         {"noAds", "mineBoost", "adBoostCraft", "adCoinsOrValorCooldown", "adCooldown", "hardLimitReset",
          "accumulatedHardReward", "orcsBoost", "refineryBoost", "constructorBoost", "endedBoosts"},
         SaveBoosts,
         LoadBoosts},
        {"Shop",
         {"freeSpinResetTime", "adSpinResetTime", "shopDailyResetTime", "freeSpinTokensResetTime",
          "adSpinTokensResetTime", "freeSpinsClaimed", "adSpinsClaimed"},
         SaveShopTimers,
         LoadShopTimers},
        {"Ore orb", {"oreOrbCooldown"}, SaveOreOrb, LoadOreOrb},
        {"Beacon", {"beacon"}, SaveBeacon, LoadBeacon},
        {"Runes", {"rooms"}, SaveRooms, LoadRooms},
        {"Old Managers", {"oldManagers"}, SaveOldManagers, LoadOldManagers},
        {"Managers20", {"managers"}, SaveManagers, LoadManagers},
        {"Skill Tree",
         {"skillTree", "skillTreeData", "skillTreeLevels", "permanentSkillTree"},
         SaveTrees,
         LoadTrees},
        {"Orders", {"areaOrdersCompleted", "dailyOrders"}, SaveOrders, LoadOrders},
        {"Market", {"market"}, SaveMarket, LoadMarket},
        {"Lootbox", {"lootbox"}, SaveLootbox, LoadLootbox},
        {"Tournament", {"tournament2"}, SaveTournament, LoadTournament},
        {"Tasks", {"tasks"}, SaveTasks, LoadTasks},
        {"Tut", {"tutorial", "tutorialStep"}, SaveTutorial, LoadTutorial},
    };
    return kSections;
}

bool IsKnown(std::span<const SaveSection> sections, std::string_view key) {
    return std::any_of(sections.begin(), sections.end(),
                       [key](const SaveSection& section) { return Contains(section.keys, key); });
}
}    // namespace

Json StateSerializer::GetCommonData(Json previous) const {
    return Write(CommonSections(), std::move(previous));
}
Json StateSerializer::GetProfile(Json previous) const {
    return Write(CampaignSections(), std::move(previous));
}
std::string StateSerializer::PopulateCommon(const Json& node) const { return Read(CommonSections(), node); }
std::string StateSerializer::Populate(const Json& node) const { return Read(CampaignSections(), node); }

Json StateSerializer::Write(std::span<const SaveSection> sections, Json previous) const {
    Json node = Json::Object();
    for (const SaveSection& section : sections) section.save(m_services, node);
    // Of an earlier common node, "perks" is dropped, since its section has just had its turn,
    // while an unlisted key is moved over with its value. If what came before is no object,
    // nothing is carried over.
    if (previous.IsObject())
        for (auto& [key, value] : previous.GetMembers())
            if (!IsKnown(sections, key)) node[key] = std::move(value);
    return node;
}

std::string StateSerializer::Read(std::span<const SaveSection> sections, const Json& node) const {
    DataErrors errors;
    for (const SaveSection& section : sections) {
        // All sections share one list of errors, and the label tells whose it is. Loading stops at
        // the first section with an error, as later ones may rely on it; further messages of that
        // section are dropped.
        section.load(m_services, DataRow(node, std::string(section.label), errors));
        if (!errors.Empty()) return errors.Messages().front();
    }
    return {};
}
