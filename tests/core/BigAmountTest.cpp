/*
 * Holds BigAmount to exact whole coins, to sizes far beyond a double, and to a text form that
 * reads back as the same amount.
 */
#include "core/BigAmount.h"

#include <gtest/gtest.h>

TEST(BigAmount, CountsWholeCoinsExactly) {
    for (const int64_t coins :
         std::initializer_list<int64_t>{1, 3, 7, 15, 180, 999, 12345, 99999999, 123456789012345}) {
        EXPECT_EQ(BigAmount(coins).ToInt64(), coins);
        EXPECT_EQ((BigAmount(coins) + 1).ToInt64(), coins + 1);
        EXPECT_TRUE(BigAmount(coins) - coins == 0);
        EXPECT_EQ((BigAmount(coins) * 3).ToInt64(), coins * 3);
    }
}

TEST(BigAmount, GoesOnWhereNumbersEnd) {
    const BigAmount huge = BigAmount::Pow(10, 1500) * 7.25;
    EXPECT_EQ(huge.ToText(), "7.25E+1500");
    EXPECT_TRUE(BigAmount::Parse("7.25E+1500") == huge);
    // At this size one coin lies far below the last digit kept, so adding it changes nothing.
    EXPECT_TRUE(huge + 1 == huge);
    EXPECT_TRUE(huge > BigAmount(1e300) && -huge < BigAmount(-1e300) && BigAmount(0.5) < BigAmount(1));
    EXPECT_TRUE((huge / huge) == 1);
    EXPECT_NEAR(huge.Log10(), 1500.860, 0.001);
}

TEST(BigAmount, IsWrittenAndReadAsTextOfFiles) {
    struct Case {
        BigAmount amount;
        const char* text;
    };
    // Exponents below zero come in two spellings, E-06 and E-7, and both have to read back.
    for (const auto& [amount, text] : {Case{0, "0"},
                                       {1234.5, "1234.5"},
                                       {1e15, "1E+15"},
                                       {1.5e-6, "1.5E-06"},
                                       {1.5e21, "1.5E+21"},
                                       {2e-7, "2E-7"},
                                       {-3, "-3"}}) {
        EXPECT_EQ(amount.ToText(), text);
        EXPECT_TRUE(BigAmount::Parse(text) == amount) << text;
    }
    EXPECT_EQ(BigAmount(1000).ToExponentialText(), "1E+3");
    // Parse must refuse the text as a whole, not stop at the first odd character: 1,5 is not 1 and
    // 0x10 is not 0.
    for (const char* text : {"", "x", "1.5E", "1.5E+x", "1,5", "0x10"})
        EXPECT_FALSE(BigAmount::Parse(text)) << text;
}
