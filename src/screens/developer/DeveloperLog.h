#pragma once

#include <string>

class Services;
class StatModifier;

// What developers want to know of a running game and no screen shows.
namespace DeveloperLog {
void WriteAll(Services& game);    // bonuses, events, achievements, the rivals of the rankings

// "Type: Mine (skill 4) | Stat: MiningRate | Mult: 1.5 | Offset: 2"
std::string Describe(const StatModifier& modifier);
}    // namespace DeveloperLog
