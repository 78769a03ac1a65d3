/*
 * Saves the open handles with their end times, and on loading hands them to the controller in one
 * call, which replaces whatever was open before.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "liveops/events/TimedEventsController.h"

namespace {
void SaveTimedEvents(Services& services, Json& node) {
    Json& saved = node["timedEvents"] = Json::Object();
    for (const auto& [handle, endTime] : services.Get<TimedEventsController>().GetActiveEvents())
        saved[handle] = endTime ? SaveTime(*endTime) : Json(nullptr);
}

void LoadTimedEvents(Services& services, const DataRow& node) {
    const auto& time = services.Get<TimeProvider>();
    TimedEventsController::ActiveEvents active;
    for (const auto& [handle, ticks] : node.GetJson()["timedEvents"].GetMembers()) {
        // Null means open without an end, so it is kept. An entry whose end passed while the game
        // was closed is left out, and the controller closes what is left out.
        if (ticks.IsNull())
            active[handle] = std::nullopt;
        else if (const DateTime end = ReadSafeUtc(ticks); time.GetRemainingTime(end) > TimeSpan())
            active[handle] = end;
    }
    services.Get<TimedEventsController>().OverrideActiveEvents(active);
}

const SaveSection kTimedEventsSection(SaveOrder::TimedEvents, {"timedEvents"}, SaveTimedEvents,
                                      LoadTimedEvents);
}    // namespace
