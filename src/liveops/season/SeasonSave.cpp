#include "core/DataRow.h"
#include "liveops/LiveopsSaves.h"
#include "liveops/season/SeasonDomainController.h"

void SaveSeason(Services& services, Json& node) {
    const auto& seasons = services.Get<SeasonDomainController>();
    Json season = seasons.GetJSON();
    if (season.IsObject()) node["seasonPass"] = std::move(season);
    if (seasons.SeasonsLeftBehind().Size() > 0) node["seasonsLeftBehind"] = seasons.SeasonsLeftBehind();
}

void LoadSeason(Services& services, const DataRow& node) {
    auto& seasons = services.Get<SeasonDomainController>();
    seasons.SetSeasonsLeftBehind(node.GetJson()["seasonsLeftBehind"]);
    if (node.Has("seasonPass")) seasons.PopulateJSON(node.GetJson()["seasonPass"]);
}
