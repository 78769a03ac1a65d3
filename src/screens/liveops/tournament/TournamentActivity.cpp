#include "screens/liveops/tournament/TournamentActivity.h"

#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/tournament/TournamentController.h"

FIELDS(TournamentActivity, Activity)

bool TournamentActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_tournamentController = m_entityControllerFactory->Create<TournamentController>();
    m_tournamentController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void TournamentActivity::OnActivityExit(Callback onExited) {
    m_tournamentController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

static const DeveloperCommand kOpen("open Tournament", "the weekly race of the camps",
                                    OpenScreen<TournamentActivity>);
static const DeveloperCommand kJoin("tournament-join", "joins the tournament with the camp as it is",
                                    [](Services& game) { game.Get<TournamentDomainController>().Join(); });
