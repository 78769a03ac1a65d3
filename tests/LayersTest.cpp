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
    {"engine"},       {"core", "data", "economy", "progression", "liveops", "services"},
    {"presentation"}, {"scene"},
    {"screens"},      {"tools"},
    {"startup"},      {"app", "workbench"},
};

size_t FloorOf(const std::string& path) {
    const std::string folder = path.substr(0, path.find('/'));
    const auto holds = [&](const std::set<std::string>& floor) { return floor.contains(folder); };
    return std::find_if(kFloors.begin(), kFloors.end(), holds) - kFloors.begin();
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

// The one exception are the few services of presentation that rules call, such as toasts: small classes whose
// headers know nothing of the interface.
TEST(Layers, KnowOnlyWhatLiesBelow) {
    const fs::path source = fs::path(PROJECT_FOLDER) / "src";
    int files = 0;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
        if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
        ++files;
        const std::string name = fs::relative(entry.path(), source).string();
        const size_t floor = FloorOf(name);
        EXPECT_LT(floor, kFloors.size()) << name << " lies in a folder that no floor lists";
        for (const std::string& include : IncludesOf(entry.path())) {
            if (FloorOf(include) <= floor) continue;
            const std::vector<std::string> inner = IncludesOf(source / include);
            const bool isPlainService = floor == 1 && include.starts_with("presentation/") &&
                                        std::all_of(inner.begin(), inner.end(), [](const std::string& used) {
                                            return used.starts_with("engine/base/") || (FloorOf(used) == 1);
                                        });
            EXPECT_TRUE(isPlainService) << name << " must not include " << include;
        }
    }
    EXPECT_GT(files, 0);
}
