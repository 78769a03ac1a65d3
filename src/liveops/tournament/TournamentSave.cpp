#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "liveops/tournament/TournamentDomainController.h"

namespace {
void SaveTournament(Services& services, Json& node) {
    auto& tournament = services.Get<TournamentDomainController>();
    const TournamentPlayerState playerState = tournament.GetPlayerState();
    if (playerState == TournamentPlayerState::NONE || !tournament.StartTime()) return;
    node["tournament2"] =
        Json::Object({{"startTime", SaveTime(*tournament.StartTime())},
                      {"seed", tournament.Seed()},
                      {"playerState", EnumName(playerState)},
                      {"playerCampValue", tournament.GetPlayerTournamentCampValue().ToExponentialText()}});
}

void LoadTournament(Services& services, const DataRow& node) {
    if (!node.Has("tournament2")) return;
    const DataRow saved = node.Inner("tournament2");
    services.Get<TournamentDomainController>().SetupTournament(
        ReadSafeUtc(saved.GetJson()["startTime"]), saved.Int("seed"),
        saved.Name<TournamentPlayerState>("playerState"), saved.Amount("playerCampValue"));
}

const SaveSection kTournamentSection(SaveOrder::Tournament, {"tournament2"}, SaveTournament, LoadTournament,
                                     SaveSection::Reset<TournamentDomainController>,
                                     Lives::AsLongAsTheCampaign);
}    // namespace
