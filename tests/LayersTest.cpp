/*
 * Tests that files in src include only what lies on their own floor or below. The test walks the
 * folder, finds the floor of each file and of each include by the beginning of its path, and
 * gathers the includes that point upwards. It then compares them with kCallsUp both ways, so a new
 * call up fails, and so does an entry that is no longer needed. The floors' order in kFloors is
 * the rule itself: moving a line changes what may be included.
 */
#include "ProjectFolder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <string>
#include <vector>

namespace {
namespace fs = std::filesystem;

// The folders of src, the ground floor first. What stands in one line may know each other.
const std::vector<std::set<std::string>> kFloors = {
    {"engine/base"},
    {"engine/scene"},
    {"engine/gfx", "engine/anim"},
    {"engine/audio", "engine/nav", "engine/input"},
    {"engine/platform"},
    {"engine/ui", "engine/physics"},
    {"engine/script", "engine/stage"},
    {"core"},
    {"data"},
    {"economy"},
    {"progression"},
    {"liveops"},
    {"services"},
    {"presentation"},
    {"scene"},
    {"screens"},
    {"films"},
    {"startup"},
    {"app", "workbench"},
};

// Who asks above them all the same. Take out what no longer does, and add nothing without need.
const std::map<std::string, std::set<std::string>> kCallsUp = {
    {"core/ABTestDomainController.cpp", {"services/online/RemoteConfig.h"}},
    {"core/TelemetryDispatch.cpp", {"services/online/AnalyticsTelemetryHandler.h"}},
    {"data/Item.cpp",
     {"economy/bonuses/StatModifierDomainController.h", "economy/camp/CampaignDomainController.h",
      "economy/camp/CampaignTables.h", "economy/production/ItemProductionDomainController.h"}},
    {"data/definitions/StatModifierHelper.cpp",
     {"economy/mines/Mine.h", "economy/production/ItemProducer.h"}},
    {"economy/boosts/AdBoost.cpp", {"services/ads/AdDomainController.h"}},
    {"economy/boosts/BoostSave.cpp", {"services/ads/AdDomainController.h"}},
    {"economy/boosts/BoostersDomainController.cpp", {"services/ads/AdDomainController.h"}},
    {"economy/boosts/CurrencyGift.cpp",
     {"liveops/events/CustomCampaignController.h", "services/ads/AdDomainController.h"}},
    {"economy/camp/BuildingsDomainController.cpp",
     {"liveops/shop/ShopDomainController.h", "services/ads/AdDomainController.h"}},
    {"economy/camp/Campaign.cpp",
     {"liveops/events/CustomCampaignController.h", "progression/chiefs/ManagerDomainController.h"}},
    {"economy/camp/CampaignDomainController.cpp",
     {"liveops/events/CampaignEvents.h", "liveops/events/CustomCampaignController.h",
      "liveops/events/TimedEventsController.h", "liveops/tournament/LeaderboardService.h"}},
    {"economy/camp/CampaignSave.cpp", {"liveops/events/CustomCampaignController.h"}},
    {"economy/mines/BeaconDomainController.cpp", {"progression/trees/MapModifierController.h"}},
    {"economy/production/ProductionQueries.cpp", {"progression/trees/BuildTreeDomainController.h"}},
    {"economy/trade/MarketDomainController.cpp",
     {"liveops/FeatureLockController.h", "progression/trees/MapModifierController.h"}},
    {"progression/chests/LootboxDomainController.cpp", {"liveops/shop/ValorGeneratorDomainController.h"}},
    {"progression/relics/AchievementsDomainController.cpp", {"liveops/tasks/TaskFactory.h"}},
    {"progression/relics/AchievementsDomainController.h", {"liveops/tasks/Task.h"}},
    {"liveops/shop/ShopDomainController.cpp",
     {"services/Settings.h", "services/ads/AdDomainController.h", "services/saves/ProfileController.h"}},
    {"liveops/tournament/LeaderboardService.cpp", {"services/online/RemoteConfig.h"}},
};

// Answers the index in kFloors, counted from 0: 5 for engine/ui/Styles.h, 7 for core/DataRow.h. A
// path on no floor gets kFloors.size(), which is above them all.
size_t FloorOf(const std::string& path) {
    // The slash makes the whole folder name count, so a folder database wouldn't pass for data. As
    // the path must begin with it, engine/scene isn't taken for scene either.
    const auto holds = [&](const std::string& folder) { return path.starts_with(folder + '/'); };
    const auto isOn = [&](const std::set<std::string>& floor) { return std::ranges::any_of(floor, holds); };
    return std::ranges::find_if(kFloors, isOn) - kFloors.begin();
}

std::vector<std::string> IncludesOf(const fs::path& file) {
    // Takes only quoted includes at the very start of a line; those in angle brackets, such as the
    // standard library's, are left out.
    static const std::regex kInclude("^#include \"([^\"]+)\"");
    std::vector<std::string> includes;
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);)
        if (std::smatch match; std::regex_search(line, match, kInclude)) includes.push_back(match[1]);
    return includes;
}
}    // namespace

// Rules may also call a few services of presentation, such as toasts: small classes whose headers know
// nothing of the interface.
TEST(Layers, KnowOnlyWhatLiesBelow) {
    const fs::path source = ProjectFolder() / "src";
    // The bounds are looked up by name, so they move along when a floor is added. The slash at the
    // end is needed, or FloorOf would find nothing. Rules are the floors from data to services.
    const size_t core = FloorOf("core/"), firstRules = FloorOf("data/"), lastRules = FloorOf("services/");
    std::map<std::string, std::set<std::string>> callsUp;
    int files = 0;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
        if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
        ++files;
        // Relative to src, in the same form as the includes and the names in kCallsUp, so that all
        // three can be compared.
        const std::string name = fs::relative(entry.path(), source).string();
        const size_t floor = FloorOf(name);
        // Goes on after a failure, so that one run names all such files.
        EXPECT_LT(floor, kFloors.size()) << name << " lies in a folder that no floor lists";
        const bool isRule = floor >= firstRules && floor <= lastRules;
        for (const std::string& include : IncludesOf(entry.path())) {
            // An include without a listed folder, such as a bare "Mine.h", counts as above every
            // floor and is reported too. Includes in src therefore have to be written from src on.
            if (FloorOf(include) <= floor) continue;
            const std::vector<std::string> inner = IncludesOf(source / include);
            // A presentation header is plain if each of its own quoted includes is from
            // engine/base or from the floors core to services; one without any is plain as well.
            // One that includes core/DataRow.h may be used by economy, but one that includes
            // engine/ui/Styles.h may not, although that floor lies lower. Only the header's direct
            // includes are looked at.
            const bool isPlainService = isRule && include.starts_with("presentation/") &&
                                        std::ranges::all_of(inner, [&](const std::string& used) {
                                            return used.starts_with("engine/base/") ||
                                                   (FloorOf(used) >= core && FloorOf(used) <= lastRules);
                                        });
            if (!isPlainService) callsUp[name].insert(include);
        }
    }
    // Asks contains before at, which would throw for a file without an entry.
    for (const auto& [name, includes] : callsUp)
        for (const std::string& include : includes)
            EXPECT_TRUE(kCallsUp.contains(name) && kCallsUp.at(name).contains(include))
                << name << " must not include " << include;
    // A file that is gone or calls nobody above gets an empty set here, so all its entries are
    // reported as outdated.
    for (const auto& [name, includes] : kCallsUp)
        for (const std::string& include : includes)
            EXPECT_TRUE(callsUp[name].contains(include)) << name << " no longer includes " << include;
    // Finding no sources at all must not pass for keeping the rules.
    EXPECT_GT(files, 0);
}
