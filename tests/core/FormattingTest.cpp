/*
 * Checks how numbers, amounts and durations become the text a player sees. FormatNumber rounds by
 * a pattern, FormatText puts such numbers into a sentence, and idle notation shortens large values
 * to a few digits and a suffix. The test of wealth reads the short text back to compare it as a
 * player would.
 */
#include "TestGame.h"
#include "core/BigAmount.h"
#include "core/IdleNotation.h"
#include "core/LocalizationManager.h"
#include "core/NumberFormatUtil.h"
#include "core/TextFormat.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(Formatting, RoundsDecimalHalvesAwayFromZero) {
    struct Case {
        double number;
        const char *pattern, *text;
    };
    // Rounding goes by the decimal digits as written: the double 1.15 lies just under 1.15 and
    // still gives 1.2. A '#' drops a zero that '0' keeps, and -0.4 loses its sign along with its
    // digits.
    for (const Case& c :
         {Case{2.25, "0.#", "2.3"}, Case{0.125, "0.##", "0.13"}, Case{0.5, "0.", "1"},
          Case{1.25, "F1", "1.3"}, Case{-2.5, "0", "-3"}, Case{-0.4, "0", "0"}, Case{2, "0.##", "2"},
          Case{2, "0.00", "2.00"}, Case{7, "00", "07"}, Case{123, "00", "123"}, Case{999.95, "0.#", "1000"},
          Case{0.04, "0.#", "0"}, Case{0.05, "0.#", "0.1"}, Case{1e20, "0", "100000000000000000000"},
          Case{1.15, "0.#", "1.2"}, Case{2.5, "", "2.5"}, Case{0, "0.0", "0.0"}, Case{NAN, "0", "NaN"}})
        EXPECT_EQ(FormatNumber(c.number, c.pattern), c.text) << c.number << " " << c.pattern;
    // Widened to a double, 1.15f is about 1.14999998, so the float has to be rounded by its own
    // short digits to reach 1.2.
    EXPECT_EQ(FormatNumber(1.15f, "0.#"), "1.2");
}

TEST(Formatting, FillsPlacesOrSaysThatItCannot) {
    const std::vector<TextArgument> arguments = {7, 1.25, "x"};
    const auto fill = [&](const char* text) { return FormatText(text, arguments).value_or("-"); };
    EXPECT_EQ(fill("{0}/{0:00} {1:F1} {{{2}}} {2:00}"), "7/07 1.3 {x} x");
    for (const char* malformed : {"{3}", "{", "}", "{0", "{x}", "{0:zz}", "{-1}", "{}"})
        EXPECT_EQ(fill(malformed), "-") << malformed;
}

TEST(Formatting, ShowsFloatsInIdleNotation) {
    struct Case {
        float value;
        const char* text;
    };
    // As a float 1e15f is 999999986991104, still below the unit aa, so it rounds to 1000t. The
    // unit is chosen before rounding, which is also why 999.99 gives 1000 and not 1k.
    for (const Case& c :
         {Case{0, "0"}, Case{999.99f, "1000"}, Case{1000, "1k"}, Case{1234.5f, "1.23k"}, Case{45600, "45.6k"},
          Case{9.8765e8f, "988m"}, Case{-2500, "-2.5k"}, Case{1e15f, "1000t"}, Case{2.5e15f, "2.5aa"},
          Case{3e38f, "300ah"}, Case{NAN, "NaN"}, Case{-INFINITY, "-Infinity"}, Case{-0.001f, "0"}})
        EXPECT_EQ(FloatExtensions::ToIdleString(c.value), c.text);
    EXPECT_EQ(FloatExtensions::ToIdleString(12.9f, "0.#", true), "12");
    EXPECT_EQ(FloatExtensions::SmallValuesToIdleString(12.9f), "12");
    EXPECT_EQ(FloatExtensions::SmallValuesToIdleString(2.25f), "2.3");
    EXPECT_EQ(FloatExtensions::SmallValuesToIdleString(0.456f), "0.46");
    EXPECT_EQ(FloatExtensions::ToBoostMultiplierString(2), "x2");
    EXPECT_EQ(FloatExtensions::ToBoostMultiplierString(1.25f), "x1.3");
    EXPECT_EQ(FloatExtensions::ToPercentage(0.155f), "16%");
    EXPECT_EQ(FloatExtensions::ToPercentageDelta(1.25f), "+25%");
    EXPECT_EQ(FloatExtensions::ToPercentageDelta(0.8f), "-20%");
    EXPECT_EQ(FloatExtensions::ToPercentageDelta(1), "0%");
}

TEST(Formatting, ShowsAmountsInIdleNotation) {
    struct Case {
        double mantissa;
        int64_t exponent;
        const char *text, *withDecimals;
    };
    // Pairs of letters begin at aa for 1E15 and go up by three powers: ba is the 27th, 15 + 26 * 3
    // = 93, and zz the 676th, 2040. So 1E2042 is 100zz, and from 2043 on the exponent is written
    // out.
    for (const Case& c :
         {Case{0, 0, "0", "0"}, Case{4, -1, "0", "0.4"}, Case{5, -1, "1", "0.5"}, Case{1.25, -1, "0", "0.13"},
          Case{2.25, 0, "2", "2.3"}, Case{9.996, 2, "1000", "1000"}, Case{1.5, 6, "1.5m", "1.5m"},
          Case{9.9996, 5, "1000k", "1000k"}, Case{1.5, 93, "1.5ba", "1.5ba"}, Case{1, 2042, "100zz", "100zz"},
          Case{1.5, 2043, "1.5E+2043", "1.5E+2043"}, Case{-2.5, 3, "-2.5k", "-2.5k"},
          Case{INFINITY, 0, "Infinity", "Infinity"}}) {
        const BigAmount amount = BigAmount::FromParts(c.mantissa, c.exponent);
        EXPECT_EQ(amount.ToIdleString(), c.text);
        EXPECT_EQ(amount.ToIdleString2(), c.withDecimals);
    }
}

namespace {
// Reads "4.99m" as a player does.
BigAmount Read(const std::string& text) {
    const size_t end = std::min(text.find_first_not_of("0123456789."), text.size());
    // Tries 1, 1000, 1000000 and so on until one is written with the same ending; for 4.99m that
    // is power 6, and 4.99E6 is parsed. The ending must be one that ToIdleString writes, as
    // nothing else stops the search.
    int power = 0;
    while (BigAmount::FromParts(1, power).ToIdleString() != "1" + text.substr(end)) power += 3;
    return *BigAmount::Parse(text.substr(0, end) + "E" + std::to_string(power));
}
}    // namespace

TEST(Formatting, WealthReadsAsEnoughExactlyWhenItIs) {
    for (BigAmount held = 1; held < 1e60; held *= 1.0737) {
        // Goals within half a percent of what is held are the hard ones, as three digits can round
        // both to the same text.
        for (const double factor : {0.2, 0.9951, 0.9993, 1.0, 1.0004, 1.0049, 3.0}) {
            const BigAmount goal = held * factor;
            EXPECT_EQ(Read(idleNotation::Towards(held, goal)) >= Read(goal.ToIdleString()), held >= goal)
                << idleNotation::OutOf(held, goal) << " " << held.ToText();
            const std::string price = idleNotation::Price(goal, held >= goal);
            EXPECT_EQ(Read(idleNotation::Held(held)) >= Read(price), held >= goal)
                << idleNotation::Held(held) << " " << price << " " << goal.ToText();
            const BigAmount plain = Read(goal.ToIdleString());    // most prices have three digits
            // A number that its short text shows exactly must come back unchanged, though its
            // stored value may lie a hair below and a plain cut would lose a digit.
            EXPECT_EQ(Read(idleNotation::Held(plain)), plain);
            EXPECT_EQ(Read(idleNotation::Price(plain, false)), plain);
        }
    }
    // Rounded, 4.996m would read as 5m and look like enough.
    EXPECT_EQ(idleNotation::OutOf(4'996'000, 5'000'000), "4.99m/5m");
    EXPECT_EQ(idleNotation::Held(4995), "4.99k");
}

namespace {
// Shows which text was chosen, and what it was filled with.
class Durations : public testing::Test {
protected:
    Durations() {
        game.folders.WriteUserFile("GameData/localization.csv",
                                   "x,,key,English\n"
                                   "x,,#TIME_FORMAT_DAYS,D {0} {1}\n"
                                   "x,,#TIME_FORMAT_HOURS,H {0} {1}\n"
                                   "x,,#TIME_FORMAT_MINUTES,M {0} {1}\n"
                                   "x,,#TIME_FORMAT_SECONDS,S {0}\n"
                                   "x,,#TIME_FORMAT_HOURS_ONLY,h {0}\n"
                                   "x,,#TIME_FORMAT_MINUTES_ONLY,m {0}\n");
        // Both folders of the new GameFolders are the player's, so that Initialize below finds the
        // table just written there.
        game.GetServices().AddMaker<GameFolders>([this](Services&) {
            return std::make_unique<GameFolders>(game.folders.User(), game.folders.User());
        });
        game.Get<LocalizationManager>().Initialize();
    }

    TestGame game;
    NumberFormatUtil& format = game.Get<NumberFormatUtil>();
};
}    // namespace

TEST_F(Durations, OfProduction) {
    // 59.9 is cut, so no text says 60 seconds. 7505 is two hours, five minutes and five seconds,
    // and the last five are dropped.
    for (const auto& [seconds, text] : {std::pair(0.5f, "S 0.50"),
                                        {3.25f, "S 3.3"},
                                        {59.9f, "S 59"},
                                        {60.f, "M 1 00"},
                                        {3599.9f, "M 59 59"},
                                        {3600.f, "H 1 00"},
                                        {7505.f, "H 2 05"}})
        EXPECT_EQ(format.GetTimeTruncate(seconds), text);
}

TEST_F(Durations, OfCountdownsAndTimeAway) {
    struct Case {
        double minutes;
        const char *countdown, *away, *full;
    };
    // Time away goes up to whole minutes for 30 seconds and for 59:40, has no days even at 26
    // hours, and leaves out zero minutes at two and three hours but not at one. A countdown shows
    // its two largest units from a minute up.
    for (const Case& c : {Case{-1, "N/A", "N/A", "N/A"}, Case{0.5, "S 30", "m 1", "00:00:30"},
                          Case{59 + 40 / 60., "M 59 40", "m 60", "00:59:40"},
                          Case{60, "H 1 0", "H 1 0", "01:00:00"}, Case{120.5, "H 2 0", "h 2", "02:00:30"},
                          Case{180, "H 3 0", "h 3", "03:00:00"}, Case{181, "H 3 1", "H 3 1", "03:01:00"},
                          Case{26 * 60 + 5 + 9 / 60., "D 1 2", "H 26 5", "1:02:05:09"}}) {
        const TimeSpan span = TimeSpan::FromMinutes(c.minutes);
        EXPECT_EQ(format.Format(span), c.countdown);
        EXPECT_EQ(format.FormatWelcomeBack(span), c.away);
        EXPECT_EQ(format.FormatFull(span), c.full);
    }
    EXPECT_EQ(format.Format(std::nullopt, "over"), "over");
}
