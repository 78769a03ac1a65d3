/*
 * Derives a view's resource name from its class name: the exception table wins, and only a class
 * missing from it goes through the suffix rule.
 */
#include "core/GameConstants.h"

#include <cctype>

namespace {
struct NamedOtherwise {
    std::string_view viewClass, resource;
};
constexpr NamedOtherwise kExceptions[] = {
    {"BeaconRefundView", "ui.beaconResetView"},
    {"RoverView", "ui.expeditionSelectView"},
    {"PermanentTreePanelView", "ui.permanentSkillTreeView"},
    {"ResetView", "ui.chapterResetView"},
    {"GemsShopView", "ui.shopView"},
    {"BuildTreePanelView", "ui.skillTreeView"},
    {"TournamentView", "ui.tournamentFullView"},
};
}    // namespace

std::string GameConstants::GetViewResourceName(std::string_view viewClass) const {
    for (const NamedOtherwise& exception : kExceptions)
        if (exception.viewClass == viewClass) return std::string(exception.resource);
    if (!viewClass.ends_with("View")) return "";
    std::string name = "ui." + std::string(viewClass);
    // The prefix takes up indices 0 to 2, so index 3 is the first letter of the class. The suffix
    // check above ensures there is one.
    name[3] = static_cast<char>(std::tolower(static_cast<unsigned char>(name[3])));
    return name;
}
