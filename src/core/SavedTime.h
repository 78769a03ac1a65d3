#pragma once

#include "core/DateTime.h"
#include "core/TimeProvider.h"
#include "engine/base/Json.h"

#include <algorithm>
#include <string_view>

// Moments in saves: the ticks of their UTC time.
inline Json SaveTime(DateTime time) { return Json(time.ToUtc().Ticks()); }

// What is missing reads as the beginning of 1970, which has always passed.
inline DateTime ReadSafeUtc(const Json& ticks) {
    constexpr int64_t kUnixEpoch = 621'355'968'000'000'000;
    return DateTime(std::max(ticks.ToInt64(), kUnixEpoch), TimeKind::Utc);
}

// Whether a moment that was saved under the key is still to come.
inline bool IsAhead(const Json& json, std::string_view key, const TimeProvider& time) {
    return json.HasNonNull(key) && time.GetRemainingTime(ReadSafeUtc(json[key])) > TimeSpan();
}
