/*
 * Writes a snapshot of the running game to the log. WriteAll collects the modifiers and then the
 * events into one text each, adds the achievements as a third entry, and leaves the two rankings
 * to LeaderboardService. Describe makes the line for a single modifier and can be called without
 * the rest.
 */
#include "screens/developer/DeveloperLog.h"

#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/base/Log.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/LeaderboardService.h"
#include "progression/relics/AchievementsDomainController.h"

namespace {
// An event without an end gives an empty text, so its line stops after "end time: ".
std::string EndText(const std::optional<DateTime>& time) {
    if (!time) return "";
    const DateTime::Parts parts = time->GetParts();
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}", parts.year, parts.month, parts.day, parts.hour,
                       parts.minute);
}

void Write(std::string_view text) { Log::Write(LogLevel::Info, "DebugPanelView", text); }
}    // namespace

// Type, Stat and Mult are in every line; the label, offset and scaler appear only if they are set.
// A modifier that names no stat shows "null" there.
std::string DeveloperLog::Describe(const StatModifier& modifier) {
    const StatModifier::Condition& condition = modifier.condition;
    std::string text = fmt::format("Type: {}", condition.targetName);
    if (!condition.label.empty()) text += fmt::format(" ({})", condition.label);
    text += fmt::format(" | Stat: {} | Mult: {}",
                        condition.modifiedStat ? EnumName(*condition.modifiedStat) : "null",
                        modifier.statModData.multiplier);
    if (modifier.statModData.offset != 0) text += fmt::format(" | Offset: {}", modifier.statModData.offset);
    if (modifier.statModData.scalerStat)
        text += fmt::format(" | Scale: {}", EnumName(*modifier.statModData.scalerStat));
    return text;
}

void DeveloperLog::WriteAll(Services& game) {
    std::string text = "Active stat mods\n";
    for (const StatModifierPtr& modifier : game.Get<StatModifierDomainController>().All())
        text += Describe(*modifier) + "\n";
    Write(text);

    // The assignment drops the modifiers from the text, which is why they had to be written
    // before.
    text = "Active events\n";
    for (const auto& [handle, endTime] : game.Get<TimedEventsController>().GetActiveEvents())
        text += fmt::format("name: {}, end time: {}\n", handle, EndText(endTime));
    Write(text);

    Write("Achievements\n" + game.Get<AchievementsDomainController>().GetAllTasksReadableData());
    game.Get<LeaderboardService>()._debugLogLeaderboard(LeaderboardId::Tournament);
    game.Get<LeaderboardService>()._debugLogScoreAccumulation(LeaderboardId::Event);
}
