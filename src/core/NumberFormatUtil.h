#pragma once

#include "core/BigAmount.h"
#include "core/DateTime.h"
#include "core/TextFormat.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <string_view>

class LocalizationManager;

// Amounts and lengths of time in the player's language. A length of time that is missing or negative reads
// "N/A".
class NumberFormatUtil {
public:
    enum class FormatType { StandardTruncate, IdleNumber, TimeTruncate };

    std::string Format(const BigAmount& amount) const { return amount.ToIdleString(); }
    std::string Format(FormatType, const BigAmount& amount) const { return amount.ToIdleString(); }
    std::string Format(FormatType type, float number) const;
    template <std::integral T>
    std::string Format(FormatType, T number) const {
        return GetStandartTruncateFormat(number);
    }
    std::string GetStandartTruncateFormat(int64_t number) const { return std::to_string(number); }

    // How long something takes: "1 h 05 min", "3.3 s".
    std::string GetTimeTruncate(float seconds) const;

    // A countdown in its two largest units. The label stands in for a time that is missing or up.
    std::string Format(std::optional<TimeSpan> duration, std::string_view label = "N/A") const;
    std::string FormatWelcomeBack(std::optional<TimeSpan> duration) const;
    std::string FormatMinutesOnly(std::optional<TimeSpan> duration) const;
    std::string FormatHoursOnly(std::optional<TimeSpan> duration, std::string_view pattern) const;
    std::string FormatFull(std::optional<TimeSpan> duration) const;    // 1:02:05:09, in every language

private:
    Injected<LocalizationManager> m_lm;
};
