/*
 * Loads the game's tables the way the game does and runs every check over the result, gathering
 * all messages in one DataErrors. The raw tables are searched for unread fields first, as that
 * needs no game. Then the services are composed and filled, and a table set that the reader
 * rejects ends the run there. What follows compares the camps' own layout files with the mines and
 * goes through economy, purchases, progress, events, texts and pictures.
 */
#include "workbench/CheckData.h"

#include "core/GameFolders.h"
#include "data/GameData.h"
#include "data/GameDataCreator.h"
#include "engine/base/Clock.h"
#include "engine/base/FindBy.h"
#include "startup/Composition.h"
#include "workbench/TableSources.h"

#include <fmt/core.h>

#include <cmath>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

namespace {
constexpr std::string_view kFirstCamp = "camp/area1";    // one leaves it before all mines are open

// The sites of a camp are laid out apart from what its mines hold.
void CheckMineSites(const GameDataDomainController& data, CampaignType campaign, const char* section,
                    const fs::path& folder, DataReport& report) {
    // The section holds the subfolder as well: "camp/area1" opens camp/area1.json below the
    // folder, and the reports name the same path.
    std::ifstream stream(folder / (std::string(section) + ".json"));
    const JsonResult read = ReadJson(std::string(std::istreambuf_iterator<char>(stream), {}));
    report.Expect(bool(read), section, "sites", read.error);
    const Json::Items& sites = read.document["mines"].GetItems();
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(campaign);
    // Each camp needs a site for every mine of its campaign, except the first, which may have
    // fewer.
    report.Expect(section == kFirstCamp || sites.size() == mines.size(), section, "sites",
                  fmt::format("{} sites for {} mines", sites.size(), mines.size()));
    for (const Json& site : sites) {
        const std::string name = "mine " + site["id"].ToText();
        const MineDefinition* mine = FindBy(mines, site["id"].ToInt(), &MineDefinition::id);
        if (!mine) {
            report.Add(section, name, "there is no such mine in mines.json");
            continue;
        }
        report.Expect(mine->setId == site["set"].ToInt(), section, name,
                      fmt::format("belongs to set {} in mines.json", mine->setId));
        // The layout gives percents, the definitions fractions: a yield of 0.25 must stand as 25
        // at the site. With equal counts and every ore matched, the site can't hold an extra one.
        // A site that lists no ores at all passes.
        bool hasSameOres = site["ores"].Size() == mine->minableItems.size();
        for (const MineDefinition::MinableItem& ore : mine->minableItems)
            hasSameOres &= std::abs(site["ores"][EnumName(ore.type)].ToFloat() - ore.yield * 100) < 0.01f;
        report.Expect(hasSameOres || !site.Has("ores"), section, name, "holds other ores in mines.json");
    }
}
}    // namespace

void DataReport::Add(const char* section, const std::string& name, std::string_view message) {
    m_errors.Add(fmt::format("GameData/{}.json, {}: {}", section, name, message));
}

void CheckGameData(const fs::path& folder, DataErrors& errors) {
    // Errors that the caller already has in the list also keep the checks from running.
    const Json tables = ReadTableSources(folder, errors);
    if (errors.Empty()) CheckGameData(tables, folder, errors);
}

void CheckGameData(const Json& tables, const fs::path& folder, DataErrors& errors) {
    Services services;
    TimeSource time;
    // The game's folder is the one above the tables; the system's temporary folder serves as the
    // second path.
    GameFolders folders(folder.parent_path(), fs::temp_directory_path());
    services.AddExisting<TimeSource>(time);
    services.AddExisting<GameFolders>(folders);
    ComposeGame(services);

    DataReport report(errors);
    CheckFields(tables, folder.parent_path(), report);
    auto& reader = services.Get<GameData>();
    if (!reader.PopulateFrom(tables)) {
        errors.Add("GameData: " + reader.Error());
        return;
    }
    // Comes after the tables are in and before the first check asks for definitions.
    services.Get<GameDataCreator>().Initialize();

    const auto& data = services.Get<GameDataDomainController>();
    report.Expect(tables["managers"].At(0)["campaignType"].TextView() == "Main", "managers", "row 1",
                  "must be a chief of the main campaign: all of them have as many levels");
    // The main campaign appears twice, as two camps share its mines. The first entry spells out
    // std::pair so that the others can be plain braces.
    for (const auto& [campaign, section] : {std::pair{CampaignType::Main, "camp/area3"},
                                            {CampaignType::Main, "camp/area1"},
                                            {CampaignType::Desert, "camp/desert1"},
                                            {CampaignType::Rocks, "camp/rocks"},
                                            {CampaignType::Cliffs, "camp/cliffs"}})
        CheckMineSites(data, campaign, section, folder, report);
    CheckEconomy(data, report);
    CheckPurchases(data, report);
    CheckProgress(data, report);
    CheckEvents(data, report);
    CheckTexts(data, folder, errors);
    CheckPictures(data, folder.parent_path() / "assets", errors);
}
