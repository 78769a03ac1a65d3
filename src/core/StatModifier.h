#pragma once

#include "core/StatTarget.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct StatModifierData {
    float multiplier = 1;    // 1.2 for 20 % more
    float offset = 0;        // added afterwards, never multiplied: chances and counts
    // Of the target: how many times the multiplier counts. No kind of target has such a number yet.
    std::optional<ModifiableStat> scalerStat = std::nullopt;
};

// One bonus: what it changes, and by how much. Its source makes it, registers it and takes it back. Two that
// are alike are still two bonuses.
class StatModifier {
public:
    struct Condition {
        // A kind of thing; none: everything, also what concerns nothing in particular.
        TypeKey target = nullptr;
        std::function<bool(const StatTarget&)> matchFunc;    // which of that kind; none: all
        std::optional<ModifiableStat> modifiedStat;          // none: every stat of it, prices included
        std::string label;                                   // for developers, like the next
        std::string_view targetName = "null";

        // Of no object: only what concerns everything matches.
        bool IsMatch(const StatTarget* object, ModifiableStat stat) const;
    };

    StatModifierData statModData;
    Condition condition;
};

using StatModifierPtr = std::shared_ptr<StatModifier>;
using StatModifiers = std::vector<StatModifierPtr>;    // may hold none where data named no bonus
