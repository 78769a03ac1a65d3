#pragma once

#include <cmath>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// An amount of any size: coins soon leave every machine number behind. A mantissa from 1 to below 10 (or 0)
// and a power of ten.
class BigAmount {
public:
    constexpr BigAmount() = default;
    BigAmount(double value);
    BigAmount(int value) : BigAmount(static_cast<double>(value)) {}
    BigAmount(int64_t value) : BigAmount(static_cast<double>(value)) {}
    static BigAmount FromParts(double mantissa, int64_t exponent);    // brought into order
    static BigAmount Infinity();

    double Mantissa() const { return m_mantissa; }
    int64_t Exponent() const { return m_exponent; }
    double ToDouble() const;    // infinite beyond its range
    float ToFloat() const { return static_cast<float>(ToDouble()); }
    int64_t ToInt64() const;    // truncated, saturated at the ends

    bool IsZero() const { return m_mantissa == 0; }
    bool IsNaN() const { return std::isnan(m_mantissa); }
    bool IsInfinite() const { return std::isinf(m_mantissa); }

    BigAmount operator-() const;
    BigAmount operator+(const BigAmount& other) const;
    BigAmount operator-(const BigAmount& other) const { return *this + -other; }
    BigAmount operator*(const BigAmount& other) const;
    BigAmount operator/(const BigAmount& other) const;
    BigAmount& operator+=(const BigAmount& other) { return *this = *this + other; }
    BigAmount& operator-=(const BigAmount& other) { return *this = *this - other; }
    BigAmount& operator*=(const BigAmount& other) { return *this = *this * other; }
    BigAmount& operator/=(const BigAmount& other) { return *this = *this / other; }
    std::partial_ordering operator<=>(const BigAmount& other) const;
    bool operator==(const BigAmount& other) const { return (*this <=> other) == 0; }

    BigAmount Truncate() const;    // toward zero
    BigAmount Round() const;       // halves to the even neighbour
    double Log10() const;          // of 0 minus infinity
    static BigAmount Pow(const BigAmount& base, double power);
    static BigAmount Max(const BigAmount& a, const BigAmount& b) { return a < b ? b : a; }
    static BigAmount Min(const BigAmount& a, const BigAmount& b) { return b < a ? b : a; }
    // The share kept within 0 to 1.
    static BigAmount Lerp(const BigAmount& from, const BigAmount& to, double share);

    // As data and save files write it: "1234.5", "1.5E+21". Reads back to fifteen digits.
    std::string ToText() const;
    std::string ToExponentialText() const;                           // always "1.2345E+3"
    static std::optional<BigAmount> Parse(std::string_view text);    // none when it is no number

    // As players read it: "1.23k", "45.6m", "988aa".
    std::string ToIdleString() const;
    std::string ToIdleString2() const;    // with decimals below 10

private:
    double m_mantissa = 0;
    int64_t m_exponent = 0;
};
