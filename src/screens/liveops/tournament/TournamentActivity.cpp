/*
 * Ties the tournament screen to the developer commands, one that opens it and one that joins
 * without it.
 */
#include "screens/liveops/tournament/TournamentActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(TournamentActivity, Activity)

static const DeveloperCommand kOpenTournament("open Tournament", "the weekly race of the camps",
                                              OpenScreen<TournamentActivity>);
// Joins directly, without the question that the screen asks first. CanJoin is still checked, and
// an empty answer means that it went through.
static const DeveloperCommand kJoin("tournament-join", "joins the tournament with the camp as it is",
                                    [](Services& game) -> std::string {
                                        auto& tournament = game.Get<TournamentDomainController>();
                                        if (!tournament.CanJoin()) return "there is none to join now";
                                        tournament.Join();
                                        return "";
                                    });
