/*
 * Writes numbers and lengths of time as text. Durations are split into units here, while the
 * wording comes from the #TIME_FORMAT texts of the LocalizationManager, which follow the current
 * language. Only FormatFull and the "N/A" for a missing duration do without it. Durations given as
 * float seconds go through GetTimeTruncate, those given as TimeSpan through the other methods.
 */
#include "core/NumberFormatUtil.h"

#include "core/LocalizationManager.h"

#include <fmt/format.h>

#include <cmath>

namespace {
// Zero isn't missing: Format shows it as 0 seconds, not as the label.
bool IsMissing(const std::optional<TimeSpan>& duration) { return !duration || *duration < TimeSpan(); }
}    // namespace

std::string NumberFormatUtil::Format(FormatType type, float number) const {
    return type == FormatType::TimeTruncate ? GetTimeTruncate(number) : FormatNumber(number, "");
}

std::string NumberFormatUtil::GetTimeTruncate(float seconds) const {
    // The cap lies below the largest int, 2147483647, so that even infinity can be converted. For
    // a NaN fmin returns the cap.
    const auto whole = static_cast<int>(std::fmin(seconds, 2e9f));    // what stands still takes for ever
    // 3900 seconds give 1 and "05": 3900 / 60 is 65 minutes, of which 60 are in the hour.
    // Left-over seconds are dropped.
    if (whole >= 3600)
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_HOURS",
                                       {whole / 3600, fmt::format("{:02}", whole / 60 % 60)});
    if (whole >= 60)
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_MINUTES",
                                       {whole / 60, fmt::format("{:02}", whole % 60)});
    // Short times get more digits: two decimals below 1 second, one below 5, and from there whole
    // seconds, cut off, so 5.9 reads 5.
    const std::string text =
        whole >= 5 ? std::to_string(whole) : FormatNumber(seconds, whole >= 1 ? "0.0" : "0.00");
    return m_lm->LocalizeAndFormat("#TIME_FORMAT_SECONDS", {text});
}

std::string NumberFormatUtil::Format(std::optional<TimeSpan> duration, std::string_view label) const {
    if (IsMissing(duration)) return std::string(label);
    // The largest unit that isn't zero picks the text, and smaller ones than the next are dropped:
    // 1 day, 3 hours and 20 minutes give 1 and 3.
    if (duration->Days() >= 1)
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_DAYS", {duration->Days(), duration->Hours()});
    if (duration->Hours() >= 1)
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_HOURS", {duration->Hours(), duration->Minutes()});
    if (duration->Minutes() >= 1)
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_MINUTES", {duration->Minutes(), duration->Seconds()});
    return m_lm->LocalizeAndFormat("#TIME_FORMAT_SECONDS", {duration->Seconds()});
}

std::string NumberFormatUtil::FormatWelcomeBack(std::optional<TimeSpan> duration) const {
    if (IsMissing(duration)) return "N/A";
    if (duration->TotalMinutes() < 60) return FormatMinutesOnly(duration);
    const auto minutes = static_cast<int64_t>(duration->TotalMinutes());
    // 180 minutes read as 3 hours alone, but 60 give 1 and 0, and 150 give 2 and 30. Days aren't
    // split off: 1500 minutes give 25 and 0.
    if (minutes % 60 == 0 && minutes >= 120 && minutes <= 480)    // the longest times away are whole hours
        return m_lm->LocalizeAndFormat("#TIME_FORMAT_HOURS_ONLY", {minutes / 60});
    return m_lm->LocalizeAndFormat("#TIME_FORMAT_HOURS", {minutes / 60, minutes % 60});
}

std::string NumberFormatUtil::FormatMinutesOnly(std::optional<TimeSpan> duration) const {
    if (IsMissing(duration)) return "N/A";
    // The total, not the minutes within the hour: an hour and a half gives 90, not 30.
    return m_lm->LocalizeAndFormat("#TIME_FORMAT_MINUTES_ONLY",
                                   {FormatNumber(duration->TotalMinutes(), "0")});
}

std::string NumberFormatUtil::FormatHoursOnly(std::optional<TimeSpan> duration,
                                              std::string_view pattern) const {
    if (IsMissing(duration)) return "N/A";
    return m_lm->LocalizeAndFormat("#TIME_FORMAT_HOURS_ONLY",
                                   {FormatNumber(duration->TotalHours(), pattern)});
}

std::string NumberFormatUtil::FormatFull(std::optional<TimeSpan> duration) const {
    if (IsMissing(duration)) return "N/A";
    const std::string clock =
        fmt::format("{:02}:{:02}:{:02}", duration->Hours(), duration->Minutes(), duration->Seconds());
    // The clock leaves out the days, so it serves only when there are none.
    return duration->Days() == 0 ? clock
                                 : fmt::format("{}:{:02}:{:02}:{:02}", duration->Days(), duration->Hours(),
                                               duration->Minutes(), duration->Seconds());
}
