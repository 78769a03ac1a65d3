/*
 * Registers a save section that carries the current season and the list of those left behind
 * between the save and SeasonDomainController.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "liveops/season/SeasonDomainController.h"

namespace {
void SaveSeason(Services& services, Json& node) {
    const auto& seasons = services.Get<SeasonDomainController>();
    Json season = seasons.GetJSON();
    if (season.IsObject()) node["seasonPass"] = std::move(season);
    if (seasons.SeasonsLeftBehind().Size() > 0) node["seasonsLeftBehind"] = seasons.SeasonsLeftBehind();
}

void LoadSeason(Services& services, const DataRow& node) {
    auto& seasons = services.Get<SeasonDomainController>();
    // Replaced on every load, whereas the current season is touched only if the save has one.
    seasons.SetSeasonsLeftBehind(node.GetJson()["seasonsLeftBehind"]);
    if (node.Has("seasonPass")) seasons.PopulateJSON(node.GetJson()["seasonPass"]);
}

const SaveSection kSeasonSection(SaveOrder::Season, {"seasonPass", "seasonsLeftBehind"}, SaveSeason,
                                 LoadSeason);
}    // namespace
