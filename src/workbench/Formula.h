#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// What a formula's names stand for; none for a name that means nothing.
using FormulaNames = std::function<std::optional<double>(std::string_view name)>;

// Works out the arithmetic in the tables' sources: "0.12 * unlockCost * 1.16 ^ L". Knows + - * / ^, brackets,
// floor(x), min(x, y), max(x, y) and digits(x, n), which keeps n digits. An error says what is wrong.
struct FormulaResult {
    double value = 0;
    std::string error;
    explicit operator bool() const { return error.empty(); }
};
FormulaResult WorkOut(std::string_view formula, const FormulaNames& names);

double KeepDigits(double value, int digits);
