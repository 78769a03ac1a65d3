// What saving a late game costs the frame: everything is brought into the document and the document into
// text; the disk is up to another thread. Fails above four milliseconds.
#include "core/GameFolders.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"
#include "services/saves/ProfileIO.h"
#include "startup/Composition.h"
#include "startup/Stages.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <vector>

namespace {
// The limit is held against the median of the runs, not the slowest one.
constexpr double kMostMilliseconds = 4;

// Adds to whichever campaign is current, so it has to come after SwitchCampaign. Nodes that are
// not skills give null from AsSkill and are passed over.
void FillCampaign(Services& services) {
    for (TreeDomainController* tree : std::initializer_list<TreeDomainController*>{
             &services.Get<BuildTreeDomainController>(), &services.Get<PermanentTreeDomainController>()})
        for (SkillNode* node : tree->Skills())
            if (Skill* skill = node->AsSkill()) tree->UnlockSkill(*skill);
    for (int id = 1; id <= 40; ++id) services.Get<MineDomainController>().AddMine(id);
    for (const EnumEntry& type : EnumEntries<ItemType>())
        services.Get<InventoryDomainController>().AddItem(static_cast<ItemType>(type.value), 1234.567f);
}
}    // namespace

int main() {
    Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "copperfang-bench-save";
    // Nothing here advances this clock. The measuring below reads steady_clock, so game time has
    // no part in the figures.
    ManualTimeSource clock(1'798'102'800'000'000);
    // Declared before the services that are handed a reference to it, so it is destroyed after
    // them.
    GameFolders folders(".", folder);
    Services services;
    Engine engine(services, {.display = EngineOptions::Display::None, .clock = &clock});
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);
    if (const std::string error = Stages::RunAll(services); !error.empty()) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    auto& gameState = services.Get<GameState>();
    gameState.InitNewDefaultCampaign();
    // Main comes first and last: it is filled twice, and it is the current campiagn again when the
    // saves are timed.
    for (const CampaignType type : {CampaignType::Main, CampaignType::Rocks, CampaignType::Cliffs,
                                    CampaignType::Desert, CampaignType::Main}) {
        gameState.SwitchCampaign(type);
        FillCampaign(services);
    }

    std::vector<double> times;
    {
        // The inner block destroys ProfileIO before the file is measured and its folder removed.
        ProfileIO files(folder, {});
        // An odd number of runs leaves one true middle: after sorting, times[50] has 50 runs on
        // either side.
        for (int run = 0; run < 101; ++run) {
            files.Wait(ProfileType::PRIMARY);    // as the game does: a save never waits for the one before
            const auto start = std::chrono::steady_clock::now();
            // Timed together: building the text and handing it over. The wait for the previous
            // write lies before the start, so a slow disk does not count there.
            files.SaveProfile(gameState.GetJSON(12), ProfileType::PRIMARY);
            times.push_back(
                std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        }
    }
    std::sort(times.begin(), times.end());
    std::printf("FIGURES save_ms=%.2f save_slowest_ms=%.2f save_kilobytes=%.0f\n", times[times.size() / 2],
                times.back(), static_cast<double>(std::filesystem::file_size(folder / "profile")) / 1024);
    std::filesystem::remove_all(folder);
    // One slow save shows up in save_slowest_ms but does not fail the run; a median of exactly 4
    // still passes.
    return times[times.size() / 2] <= kMostMilliseconds ? 0 : 1;
}
