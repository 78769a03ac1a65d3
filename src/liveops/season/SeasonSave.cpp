#include "core/DataRow.h"
#include "liveops/LiveopsSaves.h"
#include "liveops/season/SeasonDomainController.h"

void SaveSeason(Services& services, Json& node) {
    Json season = services.Get<SeasonDomainController>().GetJSON();
    if (season.IsObject()) node["seasonPass"] = std::move(season);
}

void LoadSeason(Services& services, const DataRow& node) {
    if (node.Has("seasonPass"))
        services.Get<SeasonDomainController>().PopulateJSON(node.GetJson()["seasonPass"]);
}
