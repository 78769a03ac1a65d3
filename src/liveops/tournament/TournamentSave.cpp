/*
 * Carries the joined tournament between the save and TournamentDomainController under the key
 * "tournament2". Saving asks GetJoinedRace and writes nothing if there is none; loading hands a
 * rebuilt Race to SetupTournament, and without the key it leaves the controller alone.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "liveops/tournament/TournamentDomainController.h"

namespace {
void SaveTournament(Services& services, Json& node) {
    const auto race = services.Get<TournamentDomainController>().GetJoinedRace();
    if (!race) return;
    // The player state is written by name and looked up by name on loading, so the names in
    // TournamentPlayerState are part of the save format.
    node["tournament2"] = Json::Object({{"startTime", SaveTime(race->startTime)},
                                        {"seed", race->seed},
                                        {"playerState", EnumName(race->playerState)},
                                        {"playerCampValue", race->playerCampValue.ToExponentialText()}});
}

void LoadTournament(Services& services, const DataRow& node) {
    if (!node.Has("tournament2")) return;
    const DataRow saved = node.Inner("tournament2");
    // Designated initializers must keep the order in which Race declares its members.
    services.Get<TournamentDomainController>().SetupTournament({
        .startTime = ReadSafeUtc(saved.GetJson()["startTime"]),
        .seed = saved.Int("seed"),
        .playerState = saved.Name<TournamentPlayerState>("playerState"),
        .playerCampValue = saved.Amount("playerCampValue"),
    });
}

const SaveSection kTournamentSection(SaveOrder::Tournament, {"tournament2"}, SaveTournament, LoadTournament,
                                     SaveSection::Reset<TournamentDomainController>,
                                     Lives::AsLongAsTheCampaign);
}    // namespace
