/*
 * Describes a season of fixed length: the caller gives only the start, and the constructor sets
 * the end 14 days later, so a start on the 1st ends on the 15th.
 */
#pragma once

#include "core/DateTime.h"

#include <array>
#include <string>

struct SeasonDefinition {
    static constexpr int seasonDurationDays = 14;

    int id = 0;
    std::string nameKey;
    DateTime startDate, endDate;    // UTC
    std::array<int, 2> relicIds;    // of the free line and of the pass line

    SeasonDefinition(int seasonId, std::string name, DateTime start, std::array<int, 2> relics)
        : id(seasonId),
          nameKey(std::move(name)),
          startDate(start),
          endDate(start.AddDays(seasonDurationDays)),
          relicIds(relics) {}
};
