/*
 * Checks how Numbers turns values into text by a form, and reads text back strictly. Formatting
 * must give the digits a reader expects from the decimal value, and parsing gives no value unless
 * the whole text is a number in range.
 */
#include "engine/text/numbers.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

TEST(Numbers, FormsRoundHalvesAwayFromZero) {
    // The float 1.005f is really about 1.00499999, so "1.01" comes out only if its short decimal
    // text is rounded. What rounds to zero loses its minus sign. "#." shows nothing for zero, but
    // a "#" after a "0" still fills its place.
    const struct {
        float value;
        const char* form;
        const char* text;
    } CASES[] = {
        {0.125f, "F2", "0.13"},
        {1.005f, "F2", "1.01"},
        {-2.675f, "0.00", "-2.68"},
        {-0.004f, "F2", "0.00"},
        {99.995f, "F2", "100.00"},
        {0.005f, "F2", "0.01"},
        {1e-9f, "F2", "0.00"},
        {2.5f, "0.", "3"},
        {0, "0.", "0"},
        {0.4f, "#.", ""},
        {0.5f, "#.", "1"},
        {7, "00", "07"},
        {0, "0#", "00"},
        {5, "#00", "05"},
        {123, "#00", "123"},
        {42, "000#", "0042"},
        {-7, "00", "-07"},
        {999.5f, "#,##0", "1,000"},
        {0, "#,##0", "0"},
        {-123456.7f, "N2", "-123,456.70"},
        {3e9f, "#,##0", "3,000,000,000"},
        {2.5f, "0.##", "2.5"},
        {NAN, "F2", "NaN"},
        {-INFINITY, "0.", "-Infinity"},
    };
    for (const auto& [value, form, text] : CASES) EXPECT_EQ(Numbers::Format(value, form), text) << value << " " << form;
}

TEST(Numbers, WideValuesKeepTheirDigits) {
    // 16,777,217 is 2^24 + 1, the first whole number a float cannot hold, so integers must not
    // pass through one.
    EXPECT_EQ(Numbers::Format(16'777'217, "0."), "16777217");
    // The smallest int64 has no positive counterpart, so simply negating it would overflow.
    EXPECT_EQ(Numbers::Format(std::numeric_limits<int64_t>::min(), "#,##0"), "-9,223,372,036,854,775,808");
    EXPECT_EQ(Numbers::Format(12345678.125, "N2"), "12,345,678.13");
}

TEST(Numbers, AFloatsTextHasAtMostSevenDigits) {
    EXPECT_EQ(Numbers::ToText(33.33f), "33.33");
    EXPECT_EQ(Numbers::ToText(100.0f / 3), "33.33333");
    EXPECT_EQ(Numbers::ToText(1234567), "1234567");
    EXPECT_EQ(Numbers::ToText(-0.0f), "0");
    EXPECT_EQ(Numbers::ToText(1.5e10f), "1.5E+10");
}

TEST(Numbers, OnlyAWholeTextInRangeIsANumber) {
    EXPECT_EQ(Numbers::ParseInt(" +12\r\n"), 12);
    EXPECT_EQ(Numbers::ParseInt64("-2147483649"), -2147483649LL);
    EXPECT_EQ(Numbers::ParseFloat("-1.5e2"), -150.0f);
    EXPECT_EQ(Numbers::ParseBool("False"), false);
    // 2147483648 is one more than the largest int.
    for (auto bad : {"", "12x", "1.5", "+-1", "2147483648", "1 2"}) EXPECT_FALSE(Numbers::ParseInt(bad)) << bad;
    for (auto bad : {"", "1,5", "nan", "inf", "1e60"}) EXPECT_FALSE(Numbers::ParseFloat(bad)) << bad;
}
