#include "screens/developer/DeveloperLog.h"

#include "data/ItemDefinition.h"
#include "data/ItemRecipe.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/ColonizationTask.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/camp/RoverDomainController.h"
#include "economy/mines/Mine.h"
#include "economy/production/ItemProducer.h"
#include "engine/base/Log.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/LeaderboardService.h"
#include "progression/chiefs/Manager20.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/runes/Room.h"
#include "progression/trees/SkillNode.h"

namespace {
struct KindName {
    TypeKey kind;
    std::string_view name;
};
template <class... T>
std::string_view NameAmong(TypeKey kind) {
    for (const KindName& known : {KindName{KeyOf<T>(), TypeName<T>()}...})
        if (known.kind == kind) return known.name;
    return kind ? "other" : "null";
}

std::string_view NameOfTarget(TypeKey kind) {
    return NameAmong<Mine, MineDefinition, ItemDefinition, ItemRecipe, ItemProducer, Skill, Room, Manager20,
                     PrestigeRewardCalculator, ColonizationTask, ExpeditionDefinition,
                     IdleRewardDomainController>(kind);
}

std::string ToText(const std::optional<DateTime>& time) {
    if (!time) return "";
    const DateTime::Parts parts = time->GetParts();
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}", parts.year, parts.month, parts.day, parts.hour,
                       parts.minute);
}

void Write(std::string_view text) { Log::Write(LogLevel::Info, "DebugPanelView", text); }
}    // namespace

std::string DeveloperLog::Describe(const StatModifier& modifier) {
    const StatModifier::Condition& condition = modifier.condition;
    std::string text = fmt::format("Type: {}", NameOfTarget(condition.target));
    if (!condition.label.empty()) text += fmt::format(" ({})", condition.label);
    text += fmt::format(" | Stat: {} | Mult: {}",
                        condition.modifiedStat ? EnumName(*condition.modifiedStat) : "null",
                        modifier.statModData.multiplier);
    if (modifier.statModData.offset != 0) text += fmt::format(" | Offset: {}", modifier.statModData.offset);
    return text;
}

void DeveloperLog::WriteAll(Services& game) {
    std::string text = "Active stat mods\n";
    for (const StatModifierPtr& modifier : game.Get<StatModifierDomainController>().All())
        text += Describe(*modifier) + "\n";
    Write(text);

    text = "Active events\n";
    for (const auto& [handle, endTime] : game.Get<TimedEventsController>().GetActiveEvents())
        text += fmt::format("name: {}, end time: {}\n", handle, ToText(endTime));
    Write(text);

    Write("Achievements\n" + game.Get<AchievementsDomainController>().GetAllTasksReadableData());
    game.Get<LeaderboardService>()._debugLogLeaderboard(LeaderboardId::Tournament);
    game.Get<LeaderboardService>()._debugLogScoreAccumulation(LeaderboardId::Event);
}
