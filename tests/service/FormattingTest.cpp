/*
 * Each test feeds chosen inputs to one or a few text functions of Routines and compares the exact
 * strings that come back, so the tables are the record of how rounding, suffixes, padding and odd
 * input must look. Functions that take one double go through the shared helper expect, while those
 * with more arguments loop over a local table. No state passes between the tests except the global
 * translator, which the duration test sets before it asks for short times.
 */
#include "service/formatting.h"

#include <gtest/gtest.h>

#include "globals/Translator.h"
#include "platform/Clock.h"

namespace {
struct Shown {
    double value;
    const char* text;
};

// Takes a plain function pointer, so only functions or lambdas without captures fit. A function
// with a default argument has to be wrapped in a lambda, as showsChanges does, because a pointer
// does not carry defaults. The input is appended to a failure so the broken row can be found.
void expect(std::string (*show)(double), std::initializer_list<Shown> cases) {
    for (const auto& [value, text] : cases) EXPECT_EQ(text, show(value)) << value;
}
}  // namespace

TEST(Formatting, showsAmountsWithTheirMagnitude) {
    // The strings fit rounding to hundredths first and then cutting to three digits: 99.99 stays
    // 99.99 and is cut to 99.9, while 99.999K rounds to 100.00 and shows as 100K. That order also
    // explains 1000K for 999999. NaN and the infinities show as 0, a tiny negative keeps its sign,
    // and from 1e93 an exponent replaces the suffix.
    expect(Routines::showNumberInAAFormat,
           {{0, "0"},          {0.004, "0"},      {0.00499999995, "0"}, {0.005, "0.01"},  {0.123, "0.12"},
            {0.5, "0.5"},      {0.995, "1"},      {0.996, "1"},         {1.234, "1.23"},  {9.999, "10"},
            {10.05, "10.0"},   {12.345, "12.3"},  {99.99, "99.9"},      {123.456, "123"}, {999.5, "999"},
            {999.996, "1000"}, {1000, "1K"},      {1234, "1.23K"},      {12345, "12.3K"}, {99999, "100K"},
            {123456, "123K"},  {999999, "1000K"}, {1234567, "1.23M"},   {1.5e12, "1.5T"}, {1e15, "1000T"},
            {2.5e15, "2.5Qa"}, {1e90, "1NV"},     {5e91, "50NV"},       {1e93, "1e93"},   {2.5e95, "250e93"},
            {-1234, "-1.23K"}, {-0.001, "-0"},    {NAN, "0"},           {INFINITY, "0"},  {-INFINITY, "0"},
            {1e300, "1e300"}});
}

TEST(Formatting, showsRatesShortly) {
    // A small amount that would round to 0.0 shows as >0, so it is not taken for nothing, but
    // 0.0005 already counts as 0. Near a million the output changes to the format of the test
    // above: 999949 still ends in a small k, 999960 in a capital K.
    expect(Routines::showNumberInSmallFormat,
           {{0, "0"},         {0.0005, "0"},    {0.01, ">0"},      {0.04, ">0"},       {0.05, "0.1"},  {0.96, "1.0"},
            {1, "1.0"},       {1.23, "1.2"},    {9.96, "10"},      {12.5, "13"},       {55.4, "55"},   {99.96, "100"},
            {123.4, "123"},   {999.9, "999"},   {999.96, "1.0k"},  {1234.5, "1.2k"},   {12345, "12k"}, {123456, "123k"},
            {999949, "999k"}, {999960, "999K"}, {999999, "1000K"}, {1234567, "1.23M"}, {NAN, "0"}});
}

TEST(Formatting, fillsTheCellsOfACounter) {
    // The sign and the suffix each use up a cell, the decimal point does not: -12.5 fills four
    // cells and 12.0k does too. Decimals in front of a suffix are zero filling and not real
    // digits, so 12345 gives 12.0k and 2.5e60 gives 2.00z. Rounding can add a digit and so bring
    // in a suffix, as 9999.6 does with 10.0k.
    const struct {
        double value;
        int cells;
        const char* text;
    } cases[] = {{0, 4, "0000"},      {0.0005, 4, "0000"},  {0.5, 4, "0.500"},       {0.0123, 4, "0.012"},
                 {7.5, 4, "7.500"},   {123.4, 4, "123.4"},  {1234, 4, "1234"},       {12345, 4, "12.0k"},
                 {123456, 4, "123k"}, {999999, 4, "999k"},  {1234567, 4, "1.00m"},   {1e20, 4, "100Q"},
                 {-12.5, 4, "-12.5"}, {-12345, 4, "-12k"},  {12345678, 6, "12345k"}, {9999.6, 4, "10.0k"},
                 {99.96, 3, "100"},   {2.5e60, 4, "2.00z"}, {999999, 5, "999.0k"},   {-5, 1, "-"}};
    for (const auto& [value, cells, text] : cases)
        EXPECT_EQ(text, Routines::formatNumberInKSymbols(value, cells)) << value;
}

TEST(Formatting, showsChanges) {
    // One decimal is kept below ten and none above, and a half rounds away from zero, so 12.5
    // gives +13 and -2.25 gives -2.3.
    expect([](double val) { return Routines::convertNumber2SignedFloatString(val); },
           {{0, "0"}, {1.5, "+1.5"}, {2.04, "+2"}, {9.96, "+10.0"}, {12.5, "+13"}, {-1.5, "-1.5"}, {-2.25, "-2.3"}});
    EXPECT_EQ("3.7", Routines::convertNumber2SignedFloatString(3.7, false));

    // A small rise is shown as a difference and a doubling or more as a factor: 10 to 15 is +5, 10
    // to 20 is x2. Starting from 0 there is no factor to compute, so the difference is used.
    EXPECT_EQ("+5", Routines::findValIncrease(0, 5));
    EXPECT_EQ("+5", Routines::findValIncrease(10, 15));
    EXPECT_EQ("x2", Routines::findValIncrease(10, 20));
    EXPECT_EQ("x3.5", Routines::findValIncrease(100, 350));
}

TEST(Formatting, findsSimpleRatios) {
    // The digits of both sides together may not exceed the limit, which is why one digit gives 0:0
    // and 3.14159 with two digits gives only 3:1. A near match is enough: 17 / 13 is about 1.308
    // and comes out as 13:10. The sign is dropped.
    const struct {
        double ratio;
        int digits;
        const char* text;
    } cases[] = {{1, 5, "1:1"},       {1.005, 5, "1:1"},   {2, 5, "2:1"},        {0.5, 5, "1:2"},
                 {-1.5, 5, "3:2"},    {0.6667, 5, "2:3"},  {3.14159, 5, "19:6"}, {17 / 13., 5, "13:10"},
                 {123.4, 5, "123:1"}, {0.001, 5, "1:991"}, {0, 5, "1:9999"},     {3.14159, 2, "3:1"},
                 {0.1234, 3, "6:49"}, {2, 1, "0:0"},       {NAN, 5, "0:0"}};
    for (const auto& [ratio, digits, text] : cases) EXPECT_EQ(text, Routines::ratio2String(ratio, digits)) << ratio;
}

TEST(Formatting, showsDurations) {
    constexpr double DAY = 86400;
    // Fractions are cut and negative times count as 0. Minutes get a leading zero only once there
    // is a whole minute, so 59 gives 0:59 but 60 gives 01:00. 90061 is a day, an hour, a minute
    // and a second.
    expect(Routines::convertSeconds2TimeString, {{0, "0:00"},
                                                 {-3, "0:00"},
                                                 {5.9, "0:05"},
                                                 {59, "0:59"},
                                                 {60, "01:00"},
                                                 {65, "01:05"},
                                                 {3599, "59:59"},
                                                 {3600, "01:00:00"},
                                                 {3725, "01:02:05"},
                                                 {DAY - 1, "23:59:59"},
                                                 {DAY, "01:00:00:00"},
                                                 {90061, "01:01:01:01"},
                                                 {365 * DAY, "365:00:00:00"}});
    // Set before the short format is called; the clock format above runs without it.
    Translator::translator = make<Translator>();
    // From an hour on the two largest units are shown. A year counts as 365.25 days, so 365 days
    // are still 0y 365d, and a hundred such years, 36525 days, become ages, as does NaN.
    expect(Routines::convertSeconds2SmallTimeString, {{3.24, "3.2"},
                                                      {9.96, "10.0"},
                                                      {65.7, "1:05"},
                                                      {3599, "59:59"},
                                                      {3600, "1h 0m"},
                                                      {3725, "1h 2m"},
                                                      {DAY, "1d 0h"},
                                                      {2 * DAY, "2d 0h"},
                                                      {365 * DAY, "0y 365d"},
                                                      {365.25 * DAY, "1y 0d"},
                                                      {730.5 * DAY, "2y 0d"},
                                                      {36525 * DAY, "ages"},
                                                      {NAN, "ages"}});
}

TEST(Formatting, namesFilesByDate) {
    // The fourth number is the weekday counted from Sunday as 0, and the last is the offset from
    // GMT in minutes: -420 is -0700 and 330 is 0530. A plus sign turns into an underscore, while
    // the minus stays. The day is not padded, the hour is.
    EXPECT_EQ("wed_apr_12_15_30_17_gmt-0700_2006", Routines::showDateAsFileName({2006, 4, 12, 3, 15, 30, 17, -420}));
    EXPECT_EQ("sun_dec_3_05_04_09_gmt_0530_2023", Routines::showDateAsFileName({2023, 12, 3, 0, 5, 4, 9, 330}));
}

TEST(Formatting, padsAndReadsWholeNumbers) {
    EXPECT_EQ("0004", Routines::getStringOfIntWithLeadingZeroes(4, 4));
    // The width is a minimum, so a longer number is not cut.
    EXPECT_EQ("12345", Routines::getStringOfIntWithLeadingZeroes(12345, 4));
    // Leading zeros do not make a number octal, and a fraction is cut. Text with anything left
    // over, such as 12x, gives 0 and not its leading digits.
    const std::pair<const char*, int> cases[] = {{"0004", 4}, {"0000", 0}, {"0120", 120}, {"12.7", 12}, {"", 0},
                                                 {"x", 0},    {"inf", 0},  {"12x", 0},    {"-3", -3}};
    for (const auto& [text, number] : cases) EXPECT_EQ(number, Routines::convertString2Int(text)) << text;
}
