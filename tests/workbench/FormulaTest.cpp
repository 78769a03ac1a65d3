/*
 * Feeds WorkOut formulas with known results, then broken ones that must fail. The only name it can
 * look up is L, which is 10.
 */
#include "workbench/Formula.h"

#include <gtest/gtest.h>

TEST(Formula, WorksOutWhatDesignersWrite) {
    const FormulaNames names = [](std::string_view name) -> std::optional<double> {
        if (name == "L") return 10;
        return std::nullopt;
    };
    // The first pair sets the type for the whole list, so its 14.0 must stay a double. Powers
    // group from the right, 2 ^ (3 ^ 2) = 2 ^ 9 = 512, and bind tighter than the minus sign, while
    // division groups from the left.
    for (const auto& [formula, value] : {std::pair{"2 + 3 * 4", 14.0},
                                         {"(2 + 3) * 4", 20},
                                         {"2 * 3 ^ 2", 18},
                                         {"2 ^ 3 ^ 2", 512},
                                         {"-2 ^ 2", -4},
                                         {"8 / 2 / 2", 2},
                                         {"1.5E2 - L", 140},
                                         {"floor((L + 1) / 4)", 2},
                                         {"min(L, 3) + max(L, 3)", 13},
                                         {"digits(1234, 2)", 1200}}) {
        const FormulaResult result = WorkOut(formula, names);
        EXPECT_TRUE(result) << result.error;
        EXPECT_DOUBLE_EQ(result.value, value) << formula;
    }
    for (const char* wrong : {"", "2 +", "(2", "2 2", "K", "root(4)", "min(1)", "1 / 0"})
        EXPECT_FALSE(WorkOut(wrong, names)) << wrong;
}
