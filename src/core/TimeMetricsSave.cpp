/*
 * Saves the session counts and dates under "timeMetrics" and feeds them back on loading;
 * kSessionsSection ties both functions to that key. Loading goes through
 * TimeMetricsService::SetData, which doesn't merely restore the values but also counts the session
 * that has just begun.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "core/SavedCount.h"
#include "core/SavedTime.h"
#include "core/TimeMetricsService.h"

namespace {
void SaveTimeMetrics(Services& services, Json& node) {
    const auto& metrics = services.Get<TimeMetricsService>();
    node["timeMetrics"] = Json::Object({{"firstVersion", metrics.FirstVersion().ToText()},
                                        {"firstSession", SaveTime(metrics.FirstSession())},
                                        {"currentSession", SaveTime(metrics.CurrentSession())},
                                        {"sessionsCountToday", metrics.SessionsCountToday()},
                                        {"totalDaysPlayed", metrics.TotalDaysPlayed()},
                                        {"totalSession", metrics.TotalSessions()}});
}

void LoadTimeMetrics(Services& services, const DataRow& node) {
    // Without this node the service keeps the values it has.
    if (!node.Has("timeMetrics")) return;
    const DataRow saved = node.Inner("timeMetrics");
    // The session that was current at the time of saving is the previous one now. A save without
    // "firstVersion" counts as 0.13.1.
    services.Get<TimeMetricsService>().SetData(
        Version::Parse(saved.Has("firstVersion") ? saved.Text("firstVersion") : "0.13.1"),
        ReadSafeUtc(saved.GetJson()["firstSession"]), ReadSafeUtc(saved.GetJson()["currentSession"]),
        SavedCount(saved.Int("sessionsCountToday")), SavedCount(saved.Int("totalDaysPlayed")),
        SavedCount(saved.Int("totalSession")));
}

const SaveSection kSessionsSection(SaveOrder::Sessions, {"timeMetrics"}, SaveTimeMetrics, LoadTimeMetrics);
}    // namespace
