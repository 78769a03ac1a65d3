#include "workbench/CheckData.h"

#include "core/GameFolders.h"
#include "data/GameData.h"
#include "data/GameDataCreator.h"
#include "engine/base/Clock.h"
#include "startup/Composition.h"
#include "workbench/TableSources.h"

#include <fmt/core.h>

#include <cmath>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

namespace {
// The sites of the main camp are laid out apart from what its mines hold.
void CheckMineSites(const GameDataDomainController& data, const fs::path& folder, DataReport& report) {
    std::ifstream stream(folder / "camp" / "area3.json");
    const JsonResult read = ReadJson(std::string(std::istreambuf_iterator<char>(stream), {}));
    report.Expect(bool(read), "camp/area3", "sites", read.error);
    const Json::Items& sites = read.document["mines"].GetItems();
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(CampaignType::Main);
    report.Expect(sites.size() == mines.size(), "camp/area3", "sites",
                  fmt::format("{} sites for {} mines", sites.size(), mines.size()));
    for (const Json& site : sites) {
        const std::string name = "mine " + site["id"].ToText();
        const auto mine = std::find_if(mines.begin(), mines.end(), [&](const MineDefinition& each) {
            return each.id == site["id"].ToInt();
        });
        if (mine == mines.end()) {
            report.Add("camp/area3", name, "there is no such mine in mines.json");
            continue;
        }
        report.Expect(mine->setId == site["set"].ToInt(), "camp/area3", name,
                      fmt::format("belongs to set {} in mines.json", mine->setId));
        bool hasSameOres = site["ores"].Size() == mine->minableItems.size();
        for (const MineDefinition::MinableItem& ore : mine->minableItems)
            hasSameOres &= std::abs(site["ores"][EnumName(ore.type)].ToFloat() - ore.yield * 100) < 0.01f;
        report.Expect(hasSameOres || !site.Has("ores"), "camp/area3", name, "holds other ores in mines.json");
    }
}
}    // namespace

void DataReport::Add(const char* section, const std::string& name, std::string_view message) {
    m_errors.Add(fmt::format("GameData/{}.json, {}: {}", section, name, message));
}

void CheckGameData(const fs::path& folder, DataErrors& errors) {
    const Json tables = ReadTableSources(folder, errors);
    if (errors.Empty()) CheckGameData(tables, folder, errors);
}

void CheckGameData(const Json& tables, const fs::path& folder, DataErrors& errors) {
    Services services;
    TimeSource time;
    GameFolders folders(folder.parent_path(), fs::temp_directory_path());
    services.AddExisting<TimeSource>(time);
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);

    GameData reader(services);
    if (!reader.PopulateFrom(tables)) {
        errors.Add("GameData: " + reader.Error());
        return;
    }
    services.Get<GameDataCreator>().Initialize();

    const auto& data = services.Get<GameDataDomainController>();
    DataReport report(errors);
    report.Expect(tables["managers"].At(0)["campaignType"].TextView() == "Main", "managers", "row 1",
                  "must be a chief of the main campaign: all of them have as many levels");
    CheckMineSites(data, folder, report);
    CheckEconomy(data, report);
    CheckProgress(data, report);
    CheckEvents(data, report);
    CheckTexts(data, folder, errors);
    CheckPictures(data, folder.parent_path() / "assets", errors);
}
