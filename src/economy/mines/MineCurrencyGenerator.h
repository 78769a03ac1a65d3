#pragma once

#include "core/Currency.h"

#include <algorithm>
#include <vector>

// Makes a mine pay a currency besides its ore: valor, in events.
class MineCurrencyGenerator {
public:
    // The rates are amounts a second, one for each level of the mine's mining rate.
    MineCurrencyGenerator(CurrencyType type, std::vector<BigAmount> rates)
        : m_currencyType(type), m_rates(std::move(rates)) {}

    Currency GetRate(int level) const {    // beyond the last rate the last one
        if (m_rates.empty()) return {m_currencyType, 0};
        return {m_currencyType, m_rates[std::clamp(level, 0, static_cast<int>(m_rates.size()) - 1)]};
    }

private:
    CurrencyType m_currencyType;
    std::vector<BigAmount> m_rates;
};
