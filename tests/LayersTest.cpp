#include "ProjectFolder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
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
    {"data", "economy", "progression", "liveops", "services"},
    {"presentation"},
    {"scene"},
    {"screens"},
    {"startup"},
    {"app", "workbench"},
};

// Two sources of core ask above them: who hears of telemetry, and which tests run.
const std::set<std::string> kCallsUp = {
    "core/ABTestDomainController.cpp -> services/RemoteConfig.h",
    "core/TelemetryDispatch.cpp -> services/AnalyticsTelemetryHandler.h",
};

size_t FloorOf(const std::string& path) {
    const auto holds = [&](const std::string& folder) { return path.starts_with(folder + '/'); };
    const auto isOn = [&](const std::set<std::string>& floor) { return std::ranges::any_of(floor, holds); };
    return std::ranges::find_if(kFloors, isOn) - kFloors.begin();
}

std::vector<std::string> IncludesOf(const fs::path& file) {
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
    const size_t rules = FloorOf("economy/");
    int files = 0;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
        if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
        ++files;
        const std::string name = fs::relative(entry.path(), source).string();
        const size_t floor = FloorOf(name);
        EXPECT_LT(floor, kFloors.size()) << name << " lies in a folder that no floor lists";
        for (const std::string& include : IncludesOf(entry.path())) {
            if (FloorOf(include) <= floor || kCallsUp.contains(name + " -> " + include)) continue;
            const std::vector<std::string> inner = IncludesOf(source / include);
            const bool isPlainService = floor == rules && include.starts_with("presentation/") &&
                                        std::ranges::all_of(inner, [&](const std::string& used) {
                                            return used.starts_with("engine/base/") ||
                                                   used.starts_with("core/") || FloorOf(used) == rules;
                                        });
            EXPECT_TRUE(isPlainService) << name << " must not include " << include;
        }
    }
    EXPECT_GT(files, 0);
}
