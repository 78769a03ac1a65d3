/*
 * Turns numbers into short texts. Held, Price and Towards first round an amount to the digits that
 * will be visible, each in the direction its promise needs; ToIdleString then prints it, from 1000
 * up through WithUnit, which picks the unit and the decimals. The float helpers share WithUnit but
 * do no such rounding beforehand.
 */
#include "core/IdleNotation.h"

#include "core/BigAmount.h"
#include "core/TextFormat.h"

#include <algorithm>
#include <cfloat>
#include <cmath>

namespace {
constexpr std::string_view kUnits[] = {"", "k", "m", "b", "t"};    // powers of 1000; then aa, ab ... zz
constexpr int64_t kLastUnit = std::size(kUnits) + 26 * 26 - 1;

// Counts in powers of 1000: 4 is "t", 5 is "aa", 31 is "ba".
std::string UnitOf(int64_t thousands) {
    if (thousands < static_cast<int64_t>(std::size(kUnits))) return std::string(kUnits[thousands]);
    const auto pair = static_cast<int>(thousands - std::size(kUnits));
    return {static_cast<char>('a' + pair / 26), static_cast<char>('a' + pair % 26)};
}

constexpr double kHair = 1e-11;    // 4.35 * 100 is a hair less than 435
// With the hair that AsShown adds, kUp stays just under 1: 435 remains 435, while 435.01 becomes
// 436.
constexpr double kDown = 0, kNearest = 0.5, kUp = 1 - 2 * kHair;

// An amount as it is shown, to three digits or whole.
BigAmount AsShown(const BigAmount& amount, double rounding) {
    if (amount.Exponent() < 3) return std::floor(amount.ToDouble() + rounding + kHair);
    return BigAmount::FromParts(std::floor(amount.Mantissa() * 100 + rounding + kHair) / 100,
                                amount.Exponent());
}
}    // namespace

std::string idleNotation::Held(const BigAmount& amount) { return AsShown(amount, kDown).ToIdleString(); }

// Held amounts are rounded down, so an unpayable price must go up: 1.256k reads 1.26k beside a
// held 1.255k, which reads 1.25k. Once payable, it goes down as well and can't read as more than
// what is held.
std::string idleNotation::Price(const BigAmount& price, bool isPayable) {
    return AsShown(price, isPayable ? kDown : kUp).ToIdleString();
}

std::string idleNotation::Towards(const BigAmount& held, const BigAmount& goal) {
    const BigAmount shownGoal = AsShown(goal, kNearest), shownHeld = AsShown(held, kDown);
    // Enough must not read as less: with 4.997m of 4.996m, the held amount rounds down to 4.99m
    // but the goal reads 5m, so the goal's text is shown.
    if (held >= goal) return shownHeld > shownGoal ? shownHeld.ToIdleString() : goal.ToIdleString();
    // The largest text below the goal's. With 5.001m of 5.004m both would read 5m; 5m * 0.999
    // rounded down caps the held amount at 4.99m.
    const BigAmount nextBelow = AsShown(shownGoal * 0.999, kDown);
    return BigAmount::Min(shownHeld, nextBelow).ToIdleString();
}

std::string idleNotation::OutOf(const BigAmount& held, const BigAmount& goal) {
    return Towards(held, goal) + "/" + goal.ToIdleString();
}

// Needs an exponent of at least 0, as it indexes both tables; the callers here come with 3 or
// more. 1.25 with exponent 4 is 12.5 in unit 1: "12.5k".
std::string idleNotation::WithUnit(double mantissa, int64_t exponent) {
    const int64_t thousands = exponent / 3;
    if (thousands > kLastUnit) return FormatNumber(mantissa, "0.##") + "E+" + std::to_string(exponent);
    constexpr double kPowers[] = {1, 10, 100};
    const double shown = mantissa * kPowers[exponent % 3];
    const char* pattern = shown < 10 ? "0.##" : shown < 100 ? "0.#" : "0.";
    return FormatNumber(shown, pattern) + UnitOf(thousands);
}

std::string FloatExtensions::ToIdleString(float value, std::string_view pattern, bool floorSmall) {
    if (value == 0) return "0";
    if (value > 0 && value < 1000) return FormatNumber(floorSmall ? std::floor(value) : value, pattern);
    // In double precision: the float closest to 10^15 lies below it, and its logarithm as a float would not.
    const double power = std::floor(std::log10(std::abs(static_cast<double>(value))));
    // Infinity and NaN must leave here, before the cast to an integer.
    if (!std::isfinite(power) || power < 3) return FormatNumber(value, "0.##");
    return idleNotation::WithUnit(value / std::pow(10.0, power), static_cast<int64_t>(power));
}

std::string FloatExtensions::SmallValuesToIdleString(float value) {
    return ToIdleString(value, value > 10 ? "0." : value > 1 ? "0.#" : "0.##", value > 10);
}

std::string FloatExtensions::ToBoostMultiplierString(float value) {
    const float whole = std::nearbyint(value);    // halves to the even neighbour
    // The tolerance grows with the value, so 2.9999998 still reads x3. Its tiny lower bound keeps
    // it above zero, so that 0 counts as whole.
    const float tolerance = std::max(1e-6f * std::max(std::abs(value), std::abs(whole)), FLT_TRUE_MIN * 8);
    return "x" + FormatNumber(std::abs(value - whole) < tolerance ? whole : value,
                              std::abs(value - whole) < tolerance ? "0" : "F1");
}

std::string FloatExtensions::ToPercentage(float value) { return FormatNumber(value * 100, "0.") + "%"; }

// Below 1 the minus comes from the number itself: 0.75 is -25%.
std::string FloatExtensions::ToPercentageDelta(float value) {
    return (value > 1 ? "+" : "") + FormatNumber((value - 1) * 100, "0.") + "%";
}

std::string FloatExtensions::ToBonusString(float value) {
    constexpr float kTenfold = 10;
    return value < kTenfold ? ToPercentageDelta(value)
                            : "x" + ToIdleString(value, value < 10 * kTenfold ? "0.#" : "0.");
}

std::string BigAmount::ToIdleString() const {
    if (!std::isfinite(m_mantissa)) return ToText();
    return m_exponent <= 2 ? FormatNumber(ToDouble(), "0.") : idleNotation::WithUnit(m_mantissa, m_exponent);
}

std::string BigAmount::ToIdleString2() const {
    if (!(*this > 0) || *this >= 10) return ToIdleString();
    return FormatNumber(ToDouble(), *this < 1 ? "0.##" : "0.#");
}
