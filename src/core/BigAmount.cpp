#include "core/BigAmount.h"

#include "engine/base/ParseNumber.h"

#include <algorithm>
#include <cstdio>
#include <limits>

namespace {
constexpr double kNaN = std::numeric_limits<double>::quiet_NaN();
constexpr double kInfinity = std::numeric_limits<double>::infinity();

// Powers up to 22 are exact. Beyond 308 and -323 there is nothing but infinity and 0.
double PowerOfTen(int64_t exponent) {
    constexpr double kExact[] = {1e0,  1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8,  1e9,  1e10, 1e11,
                                 1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19, 1e20, 1e21, 1e22};
    if (exponent >= 0 && exponent < static_cast<int64_t>(std::size(kExact))) return kExact[exponent];
    return std::pow(10.0, static_cast<double>(exponent));
}

// number * 10^exponent with a single rounding wherever the power is exact.
double Scale(double number, int64_t exponent) {
    // Dividing by 100 is more exact than multiplying by 0.01, which no double holds exactly. Below
    // -299 the division is split, as the power itself could overflow: for -320 it is 1e200, then
    // 1e120. The cap of 400 already gives an infinite divisor and so 0.
    return exponent >= 0     ? number * PowerOfTen(exponent)
           : exponent > -300 ? number / PowerOfTen(-exponent)
                             : number / 1e200 / PowerOfTen(std::min<int64_t>(-exponent - 200, 400));
}

template <class Number>
std::optional<Number> ParseSigned(std::string_view text) {
    // ToText writes such a plus after the E, as in 1.5E+400.
    if (text.starts_with('+')) text.remove_prefix(1);
    return ParseNumber<Number>(text);
}

// Fifteen digits hide the binary rounding: 0.1 comes out as 0.1, not 0.10000000000000001. The last
// bits of a double may be lost in the text.
std::string WithFifteenDigits(double number) {
    char text[40];
    std::snprintf(text, sizeof text, "%.15G", number);
    return text;
}
}    // namespace

BigAmount::BigAmount(double value) : BigAmount(FromParts(value, 0)) {}

// 12345 with exponent 0 becomes 1.2345 with exponent 4. A zero mantissa gives plain zero whatever
// the exponent, and for infinity and NaN the exponent passed in is dropped.
BigAmount BigAmount::FromParts(double mantissa, int64_t exponent) {
    BigAmount amount;
    if (mantissa == 0) return amount;
    if (std::isfinite(mantissa)) {
        const double size = std::abs(mantissa);
        if (size < 1 || size >= 10) {
            // Rounding down also suits fractions: 0.05 has a logarithm of about -1.3, so the shift
            // is -2 and the mantissa 5.
            const auto shift = static_cast<int64_t>(std::floor(std::log10(size)));
            mantissa = Scale(mantissa, -shift);
            exponent += shift;
            // The logarithm may miss by one close to a power of ten.
            if (std::abs(mantissa) >= 10) mantissa /= 10, ++exponent;
            if (std::abs(mantissa) < 1) mantissa *= 10, --exponent;
        }
        amount.m_exponent = exponent;
    }
    amount.m_mantissa = mantissa;
    return amount;
}

BigAmount BigAmount::Infinity() { return BigAmount(kInfinity); }

double BigAmount::ToDouble() const {
    if (m_exponent == 0) return m_mantissa;
    const double value = Scale(m_mantissa, m_exponent);
    // A whole number that went in comes out whole, though the mantissa was rounded on the way.
    const double whole = std::round(value);
    // The tolerance is relative, about two rounding steps of a double, so 0.3 stays 0.3. For an
    // infinite value the difference is NaN, the test fails and the infinity is returned.
    return std::abs(value - whole) <= std::abs(value) * 4e-16 ? whole : value;
}

int64_t BigAmount::ToInt64() const {
    const double value = std::trunc(ToDouble());
    // Written as a negation so that NaN, which fails every comparison, ends here as well. Amounts
    // out of range stop at the nearest limit, as converting them would be undefined.
    if (!(value > -9.2233720368547758e18)) return std::numeric_limits<int64_t>::min();
    return value < 9.2233720368547758e18 ? static_cast<int64_t>(value) : std::numeric_limits<int64_t>::max();
}

BigAmount BigAmount::operator-() const {
    BigAmount negative = *this;
    negative.m_mantissa = -m_mantissa;
    return negative;
}

BigAmount BigAmount::operator+(const BigAmount& other) const {
    // Zero has no size for its exponent to tell. Without these two lines, 0 + 1E-30 would take
    // zero for the larger amount and lose the other.
    if (IsZero()) return other;
    if (other.IsZero()) return *this;
    if (!std::isfinite(m_mantissa) || !std::isfinite(other.m_mantissa))
        return BigAmount(m_mantissa + other.m_mantissa);
    const BigAmount& larger = m_exponent >= other.m_exponent ? *this : other;
    const BigAmount& smaller = m_exponent >= other.m_exponent ? other : *this;
    const int64_t distance = larger.m_exponent - smaller.m_exponent;
    if (distance > 17) return larger;    // too small to leave a trace
    // Amounts within the range of exact whole numbers are added as such: 0.1 of a coin never appears from
    // nowhere.
    if (larger.m_exponent < 15 && smaller.m_exponent >= 0)
        return BigAmount(larger.ToDouble() + smaller.ToDouble());
    // The smaller mantissa is moved to the larger exponent: 9.5E20 + 7E19 is 9.5 + 0.7 = 10.2,
    // which FromParts turns into 1.02E21.
    return FromParts(larger.m_mantissa + smaller.m_mantissa / PowerOfTen(distance), larger.m_exponent);
}

BigAmount BigAmount::operator*(const BigAmount& other) const {
    return FromParts(m_mantissa * other.m_mantissa, m_exponent + other.m_exponent);
}

// Dividing by zero gives an infinity, and zero by zero NaN, as with doubles.
BigAmount BigAmount::operator/(const BigAmount& other) const {
    return FromParts(m_mantissa / other.m_mantissa, m_exponent - other.m_exponent);
}

// Exponents decide only between finite amounts of the same sign; otherwise the mantissas do, which
// also leaves NaN unordered. Below zero the larger exponent is the lesser amount: -2E5 is less
// than -3E4.
std::partial_ordering BigAmount::operator<=>(const BigAmount& other) const {
    const bool sameSide =
        (m_mantissa > 0 && other.m_mantissa > 0) || (m_mantissa < 0 && other.m_mantissa < 0);
    const bool finite = std::isfinite(m_mantissa) && std::isfinite(other.m_mantissa);
    if (!finite || !sameSide || m_exponent == other.m_exponent) return m_mantissa <=> other.m_mantissa;
    return (m_exponent < other.m_exponent) == (m_mantissa > 0) ? std::partial_ordering::less
                                                               : std::partial_ordering::greater;
}

BigAmount BigAmount::Truncate() const {
    // From 1E16 on a double has no fraction left to cut, and going through one could only do harm.
    return m_exponent >= 16 || !std::isfinite(m_mantissa) ? *this : BigAmount(std::trunc(ToDouble()));
}

BigAmount BigAmount::Round() const {
    // In the default rounding mode halves go to the even neighbour: 2.5 becomes 2, 3.5 becomes 4.
    return m_exponent >= 16 || !std::isfinite(m_mantissa) ? *this : BigAmount(std::nearbyint(ToDouble()));
}

double BigAmount::Log10() const { return std::log10(m_mantissa) + static_cast<double>(m_exponent); }

BigAmount BigAmount::Pow(const BigAmount& base, double power) {
    if (power == 0) return 1;
    if (base.IsZero()) return power > 0 ? BigAmount() : Infinity();
    if (base.m_mantissa < 0) {    // only whole powers have an answer
        if (power != std::trunc(power)) return BigAmount(kNaN);
        // The sign is put back by parity: -2 to the power 3 is -(2 to the power 3) = -8.
        const BigAmount size = Pow(-base, power);
        return std::fmod(power, 2) == 0 ? size : -size;
    }
    const double direct = std::pow(base.ToDouble(), power);    // exact for small whole numbers
    // Results that overflow or come close to 0, where doubles lose digits, are worked out by
    // logarithm instead: 1E200 squared has the logarithm 400 and gives 1E400.
    if (std::isfinite(direct) && std::abs(direct) > 1e-290) return direct;
    const double logarithm = base.Log10() * power;
    if (!std::isfinite(logarithm) || std::abs(logarithm) > 9e18)
        return logarithm > 0 ? Infinity() : BigAmount();
    const double whole = std::floor(logarithm);
    // The whole part of the logarithm is the exponent, and the fraction gives the mantissa: 400.3
    // becomes about 1.995E400.
    return FromParts(std::pow(10.0, logarithm - whole), static_cast<int64_t>(whole));
}

BigAmount BigAmount::Lerp(const BigAmount& from, const BigAmount& to, double share) {
    // The share is held between 0 and 1; fmax turns a NaN share into 0, which gives from.
    return from + (to - from) * std::fmin(std::fmax(share, 0), 1);
}

std::string BigAmount::ToText() const {
    if (IsZero()) return "0";
    if (IsNaN()) return "NaN";
    if (IsInfinite()) return m_mantissa > 0 ? "Infinity" : "-Infinity";
    // In this range %G picks the notation itself, and writes an exponent from 1E+15 on. Outside it
    // the exponent is added by hand, since a double may not hold the amount.
    if (m_exponent >= -6 && m_exponent <= 20) return WithFifteenDigits(ToDouble());
    return WithFifteenDigits(m_mantissa) + (m_exponent >= 0 ? "E+" : "E") + std::to_string(m_exponent);
}

std::string BigAmount::ToExponentialText() const {
    if (!std::isfinite(m_mantissa)) return ToText();
    return WithFifteenDigits(m_mantissa) + (m_exponent >= 0 ? "E+" : "E") + std::to_string(m_exponent);
}

std::optional<BigAmount> BigAmount::Parse(std::string_view text) {
    if (text == "NaN") return BigAmount(kNaN);
    if (text == "Infinity") return Infinity();
    if (text == "-Infinity") return -Infinity();
    // Without an E the split falls at the end, and the exponent is 0.
    const size_t split = std::min(text.find_first_of("eE"), text.size());
    const auto mantissa = ParseSigned<double>(text.substr(0, split));
    const auto exponent = split < text.size() ? ParseSigned<int64_t>(text.substr(split + 1)) : 0;
    // Tests whether both parts could be read, not their values, so an exponent of 0 is accepted.
    if (!mantissa || !exponent) return std::nullopt;
    constexpr int64_t kMost = 1'000'000'000'000'000;    // leaves room for whatever it is multiplied with
    return FromParts(*mantissa, std::clamp(*exponent, -kMost, kMost));
}
