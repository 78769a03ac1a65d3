/*
 * Moves the player through chapters, tutorial steps and events, and shifts the game's time. The
 * table at the end binds each name to a function or a short lambda, whose parameters decide which
 * words are read. Functions that return a text can refuse with a reason; the void ones count as
 * done once they return. Starting an event only leaves a flag in SessionPrefs, while the other
 * commands call their controllers directly.
 */
#include "core/ABTestDomainController.h"
#include "core/SessionPrefs.h"
#include "core/SimulationController.h"
#include "core/TimeProvider.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/base/Log.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/CampaignEvents.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "screens/developer/DeveloperCommand.h"

// How far the player is, and what day it is.

namespace {
// Chapters are counted from 1 and areas from 0: "chapter 3" sets area 2. With 5 areas, 0 and 6 are
// refused before anything changes.
std::string GoToChapter(Services& game, int chapter) {
    Campaign& campaign = game.Get<CampaignDomainController>().CurrentCampaign();
    const int count = campaign.Definition().AreasCount();
    if (chapter < 1 || chapter > count) return fmt::format("there are chapters 1 to {}", count);
    campaign.SetArea(chapter - 1);
    game.Get<OrderDomainController>().RecreateOrders(false);
    // Raised last, so that listeners find the new area and its orders in place.
    campaign.onNextAreaActivate.Raise(chapter - 1);
    return "";
}

void GoToStep(Services& game, int step) {
    auto& tutorial = game.Get<TutorialDomainController>();
    tutorial.SetCurrentStep(step);
    tutorial.onTaskProgressUpdated.Raise();
}

// The calendar finds the flag at its next look, within four seconds.
std::string StartEvent(Services& game, CampaignType type) {
    // Both are names of the enum and so get past the reading of the word; they have to be refused
    // here.
    if (type == CampaignType::Undefined || type == CampaignType::Main) return "that is no event";
    auto& events = game.Get<TimedEventsController>();
    // Both entries are stopped before the flag is set, so neither is still running when the
    // calendar looks.
    events.ForceStop(CampaignDomainController::EventUpcomingHandle(type));
    events.ForceStop(CampaignEvent::kBlocker);
    // The key is put together from the enum's name, as in "startDesertEvent". Renaming a value
    // changes the key, and whoever reads the flag must follow.
    game.Get<SessionPrefs>().SetBool("start" + EnumName(type) + "Event", true);
    if (type == CampaignType::Desert)
        Log::Write(LogLevel::Warning, "event", "no button leads to the desert: \"travel Desert\" does");
    return "";
}

void SkipHours(Services& game, int hours) {
    const TimeSpan time = TimeSpan::FromHours(hours);
    const auto seconds = static_cast<float>(time.TotalSeconds());
    game.Get<SimulationController>().FastForward(seconds, seconds);
    // The ends move back by as much as the camp moves forward: after "skip 3" the camp has worked
    // 10800 seconds, and an event due to end at 20:00 ends at 17:00. A new kind of event has to be
    // added to this list.
    for (const CampaignType event : {CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs})
        game.Get<TimedEventsController>().DebugAddTimeSpanToEventEndDate(EnumName(event), -time);
    if (auto* event = game.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign())
        event->DebugAddTimeSpanToEndTime(-time);    // its camp has begun to count by itself
}

// The commands enter the table by their address, so this array must stay static. "event
// Tournament" goes before "event", since a name of two words wins, and never reaches StartEvent.
const DeveloperCommand kProgressCommands[] = {
    {"chapter", "goes to that chapter, with the camp as it is", GoToChapter},
    {"step", "goes to that step of the tutorial, from 0 on, or to the next that isn't done yet", GoToStep},
    {"feature", "opens it whatever the rules say, until the game ends",
     [](Services& game, LockableFeature feature) {
         game.Get<FeatureLockController>()._openFeature(feature);
     }},
    {"group", "puts the player into a group of a test, until the game ends",
     [](Services& game, ABTestId test, ABTestGroupId group) {
         game.Get<ABTestDomainController>()._setTestGroup(test, group);
     }},
    {"event", "starts an event in a few seconds", StartEvent},
    {"event Tournament", "starts the tournament in a few seconds",
     [](Services& game) {
         game.Get<TimedEventsController>().ForceStop("TournamentUpcoming");
         game.Get<SessionPrefs>().SetBool("startTournament", true);
     }},
    {"tournament-debug", "shows the tournament's button for developers, or hides it",
     [](Services& game) { game.Get<TournamentDomainController>()._switch_debugMode(); }},
    {"clock", "puts the game's clock forward or back: +2d, -1h, 30m",
     [](Services& game, TimeSpan time) { game.Get<TimeProvider>().OffsetTime(time); }},
    {"skip", "lets the camp work for so many hours, which its event loses", SkipHours},
};
}    // namespace
