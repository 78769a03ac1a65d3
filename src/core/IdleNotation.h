#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class BigAmount;

// Numbers that grow without end, shown with at most three digits before the point and a unit: 1.25k, 37.5m,
// 480aa.
namespace FloatExtensions {
// Below 1000 in the given pattern, on request without its fraction.
std::string ToIdleString(float value, std::string_view pattern = "0.", bool floorSmall = false);
std::string SmallValuesToIdleString(float value);    // 12, 2.3, 0.46
std::string ToBoostMultiplierString(float value);    // x2, x2.5
std::string ToPercentage(float value);               // 0.155: 16%
std::string ToPercentageDelta(float value);          // 1.25: +25%
std::string ToBonusString(float value);              // the same, but x13 where a percentage says little
}    // namespace FloatExtensions

namespace idleNotation {
// A number of one to three digits and the unit of its power of ten; a scientific form beyond the last unit.
std::string WithUnit(double mantissa, int64_t exponent);

// What a player has beside a price: rounded down, so that it never reads as a price that is out of reach.
std::string Held(const BigAmount& amount);
// What something costs. Beside what is held it reads as within reach exactly when it is.
std::string Price(const BigAmount& price, bool isPayable);
// What there is of a goal. It reads as much as the goal exactly when it is enough.
std::string Towards(const BigAmount& held, const BigAmount& goal);
std::string OutOf(const BigAmount& held, const BigAmount& goal);    // "4.99m/5m"
}    // namespace idleNotation
