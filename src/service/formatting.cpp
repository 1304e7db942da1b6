/*
 * Turns numbers, time spans and dates into short texts, and some texts back into values. Large
 * numbers are divided by a power of 1000, chosen by their decimal logarithm, and get a suffix from
 * one of two tables. Several functions call themselves with a simpler number, such as one without
 * its sign or a thousand times smaller, and add the missing symbol. `showDateAsFileName` and
 * `showFileNameAsDate` share one layout and have to change together.
 */
#include "service/formatting.h"

#include <charconv>
#include <cstdio>

#include "globals/Translator.h"
#include "platform/Clock.h"
#include "service/numbers.h"

namespace {
// The index is the power of 1000, so the first entry, for numbers below 1000, is empty.
constexpr std::string_view MAGNITUDES[] = {"",   "K",  "M",  "B",   "T",   "Qa",  "Qi",  "Sx",  "Sp", "Oc", "N",
                                           "D",  "UD", "DD", "TD",  "QaD", "QiD", "SxD", "SpD", "OD", "ND", "V",
                                           "UV", "DV", "TV", "QaV", "QiV", "SxV", "SpV", "OV",  "NV"};
// Has no entry for plain numbers: the letter for a power of 1000 is at that power minus 1.
constexpr std::string_view CELL_MAGNITUDES = "kmbtqQsSondUDTz";

// Both lists are indexed by calendar fields, weekdays from 0 and months from 1, so their order
// matters.
constexpr const char* WEEKDAYS[] = {"sun", "mon", "tue", "wed", "thu", "fri", "sat"};
constexpr const char* MONTHS[] = {"jan", "feb", "mar", "apr", "may", "jun", "jul", "aug", "sep", "oct", "nov", "dec"};

constexpr double MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR, YEAR = 365.25 * DAY;

// Halves go away from zero.
double rounded(double value, int decimals) {
    const double scale = std::pow(10, decimals);
    return std::round(value * scale) / scale;
}

// Plain decimal notation, with all the decimals that the number has, or with as many as are asked for.
template <class... Decimals>
std::string plainText(double value, Decimals... decimals) {
    char text[400];  // the largest number has 309 digits
    return {text, std::to_chars(text, std::end(text), value, std::chars_format::fixed, decimals...).ptr};
}

// By a factor: a division would leave 1000 one digit short.
double decimalLogarithm(double value) { return std::log(value) * 0.4342944819032518; }

// Digits before the decimal point: 3 for 999, 4 for 1000, and 0 or fewer below 1. The value must
// be above zero, as zero has no logarithm.
int numDigits(double value) { return toWhole(std::floor(decimalLogarithm(value)) + 1); }

std::string twoDigits(int n) { return Routines::getStringOfIntWithLeadingZeroes(n, 2); }
}  // namespace

std::string Routines::showNumberInAAFormat(double n) {
    if (!std::isfinite(n)) return "0";
    if (n < 0) return '-' + showNumberInAAFormat(-n);
    // Would be rounded to 0.00 anyway, and zero must not reach the logarithm.
    if (n < 0.0049999999) return "0";
    // For 1234567 the logarithm is about 6.09, so the group is 2, and 1.234567 becomes "1.23M".
    const int group = toWhole(decimalLogarithm(n) / 3);
    std::string text = convertSmallNumber2String(n / std::pow(1000, group));
    if (group < int(std::size(MAGNITUDES)))
        text += MAGNITUDES[group];
    else
        text += 'e' + std::to_string(3 * group);
    return text;
}

std::string Routines::convertSmallNumber2String(double n) {
    // Four characters, the point included: 12.3456 is rounded to 12.35 and cut to "12.3", and
    // 123.456 becomes "123." and loses its point below. A whole part of more than four digits
    // would be cut too, so callers scale the number down first.
    std::string text = plainText(rounded(n, 2)).substr(0, 4);
    if (text.back() == '.') text.pop_back();
    return text;
}

std::string Routines::showNumberWithDecimals(double n, int decimals) {
    // Rounded beforehand because `to_chars` takes an exact half to the even digit: 2.5 without
    // decimals would be "2", not "3".
    return plainText(rounded(n, decimals), decimals);
}

std::string Routines::showNumberInSmallFormat(double n) {
    if (!std::isfinite(n) || n < 0.001) return "0";
    // Would be rounded to 0.0, though there is something.
    if (n < 0.05) return ">0";
    // Comes before the choice of a format, so that 9.96 counts as 10 and is shown as "10", not
    // "10.0".
    n = rounded(n, 1);
    if (n < 10) return showNumberWithDecimals(n, 1);
    if (n < 100) return showNumberWithDecimals(n, 0);
    if (n < 1000 || n >= 999950) return showNumberInAAFormat(n);  // 999950 would read as 1000 thousands
    // 12345 becomes 12.345 and then "12k". The bound above keeps this to a single "k".
    return showNumberInSmallFormat(n / 1000) + 'k';
}

// Fits a number into `k` symbols, where digits, a minus and a magnitude letter count, but the
// decimal point doesn't. Each symbol used up lowers the `k` that is passed on.
std::string Routines::formatNumberInKSymbols(double val, int k) {
    if (k <= 0) return {};
    if (val < 0) return '-' + formatNumberInKSymbols(-val, k - 1);
    if (val < 1) {
        // With k = 3, .25 becomes 25 and then "0.25". A number too small for these decimals is
        // shown as `k` zeros.
        const int decimals = toWhole(val * std::pow(10, k - 1));
        return decimals ? "0." + getStringOfIntWithLeadingZeroes(decimals, k - 1) : std::string(size_t(k), '0');
    }
    const int digits = numDigits(val);
    if (digits <= k) {
        const double shown = rounded(val, k - digits);
        // Rounding can add a digit: 9.996 with k = 3 becomes 10, which is formatted anew as "10.0"
        // rather than "10.00".
        return numDigits(shown) == digits ? plainText(shown, k - digits) : formatNumberInKSymbols(shown, k);
    }
    // The smallest power of 1000 that leaves at most k - 1 digits, as the letter takes one symbol.
    // 123456 with k = 4 has two digits too many, so the group is 1 and the text "123k".
    const int group = (digits - k) / 3 + 1;
    const double shown = std::floor(val / std::pow(1000, group) + 1e-9);  // it may fall just short of a whole number
    return formatNumberInKSymbols(shown, k - 1) +
           CELL_MAGNITUDES[std::min<size_t>(size_t(group), CELL_MAGNITUDES.size()) - 1];
}

std::string Routines::convertNumber2SignedFloatString(double val, bool needsPlus) {
    const double size = std::abs(val);
    // A decimal is shown only below 10 and for a fraction of at least .1: 3.5 keeps it, while 3.05
    // becomes "3" and 12.7 becomes "13". The minus comes with the number; only the plus has to be
    // added.
    const std::string text = showNumberWithDecimals(val, size < 10 && size - std::floor(size) >= 0.1 ? 1 : 0);
    return needsPlus && val > 0 ? '+' + text : text;
}

std::string Routines::findValIncrease(double val0, double val1) {
    // From 1.999 on, the factor is rounded to at least 2, so 100 to 300 reads "x3", while 100 to
    // 150 reads "+50". A start of 0 has no factor.
    if (val0 != 0 && val1 / val0 >= 1.999) return 'x' + showNumberInAAFormat(val1 / val0);
    return '+' + showNumberInAAFormat(val1 - val0);
}

std::string Routines::ratio2String(double ratio, int maxDigsTot) {
    struct Fraction {
        int top, bottom;
        std::string text() const { return std::to_string(top) + ':' + std::to_string(bottom); }
    };
    ratio = std::abs(ratio);
    // The ratio lies between `below` and `above`, which start as 0 and infinity (1:0). `best`
    // stays 0:0 if not even 1:1 fits into the digits.
    Fraction below{0, 1}, above{1, 0}, best{0, 0};
    double bestError = std::numeric_limits<double>::infinity();
    while (true) {
        // Adding tops and bottoms gives a fraction between the two, which then replaces the bound
        // on its side. For 1.5 this goes 1:1, 2:1, 3:2. The numbers keep growing, so the digit
        // limit ends the search if no fraction comes within 1 %: 3.14159 with two digits gives
        // "3:1".
        const Fraction middle{below.top + above.top, below.bottom + above.bottom};
        const double value = double(middle.top) / middle.bottom, error = std::abs(value - ratio);
        if (error < 0.01 * ratio) return middle.text();
        if (numDigits(middle.top) + numDigits(middle.bottom) > maxDigsTot) return best.text();
        if (error < bestError) best = middle, bestError = error;
        (value < ratio ? below : above) = middle;
    }
}

std::string Routines::convertSeconds2TimeString(double sec) {
    const int total = std::max(toWhole(sec), 0);
    if (total < 60) return "0:" + twoDigits(total);
    std::string text;
    // Days, hours and minutes; leading zeros among them are left out, but once one is shown the
    // rest follow: 3605 seconds give "01:00:05".
    for (const int part : {total / 86400, total / 3600 % 24, total / 60 % 60})
        if (part > 0 || !text.empty()) text += twoDigits(part) + ':';
    return text + twoDigits(total % 60);
}

std::string Routines::convertSeconds2SmallTimeString(double sec) {
    const auto count = [sec](double unit) { return std::to_string(toWhole(sec / unit)); };
    // Whole units left over after the larger unit: 12300 seconds are 3 hours and a rest of 1500
    // seconds, so 25 minutes.
    const auto rest = [sec](double large, double unit) {
        return std::to_string(toWhole(std::fmod(sec, large) / unit));
    };
    if (sec < 10) return showNumberWithDecimals(sec, 1);
    if (sec < HOUR) return count(MINUTE) + ':' + twoDigits(toWhole(std::fmod(sec, MINUTE)));
    if (sec < DAY) return say("_0_h _1_m", {count(HOUR), rest(HOUR, MINUTE)});
    if (sec < 365 * DAY) return say("_0_d _1_h", {count(DAY), rest(DAY, HOUR)});
    if (sec < 100 * YEAR) return say("_0_y _1_d", {count(YEAR), rest(YEAR, DAY)});
    return say("ages");
}

std::string Routines::showDateAsFileName(const CalendarTime& date) {
    const int offset = std::abs(date.minutesEastOfGreenwich);
    char text[128];
    // East of Greenwich is marked by an underscore, not a plus: 330 minutes give "gmt_0530", -90
    // give "gmt-0130".
    std::snprintf(text, sizeof text, "%s_%s_%d_%02d_%02d_%02d_gmt%c%02d%02d_%d", WEEKDAYS[date.weekday],
                  MONTHS[date.month - 1], date.day, date.hour, date.minute, date.second,
                  date.minutesEastOfGreenwich < 0 ? '-' : '_', offset / 60, offset % 60, date.year);
    return text;
}

std::string Routines::showFileNameAsDate(const std::string& name) {
    char month[4], text[80];
    int day, hour, minute, second, year;
    // The starred fields, weekday and offset, are skipped and not counted, which leaves six. The
    // time is therefore shown as it was local to the save, and text after the year is ignored. A
    // name of another form is returned unchanged.
    if (std::sscanf(name.c_str(), "%*3s_%3s_%2d_%2d_%2d_%2d_gmt%*5s_%4d", month, &day, &hour, &minute, &second,
                    &year) != 6)
        return name;
    const auto found = std::ranges::find(MONTHS, std::string_view(month));
    if (found == std::end(MONTHS)) return name;
    std::snprintf(text, sizeof text, "%d-%02d-%02d %02d:%02d:%02d", year, int(found - std::begin(MONTHS)) + 1, day,
                  hour, minute, second);
    return text;
}

std::string Routines::getStringOfIntWithLeadingZeroes(int64_t n, int len) {
    const std::string digits = std::to_string(n);
    // Pads but never cuts: with length 2, 7 becomes "07" and 123 stays.
    return std::string(size_t(std::max(len - int(digits.size()), 0)), '0') + digits;
}

int Routines::convertString2Int(std::string_view str) {
    double number = 0;
    const char* end = str.data() + str.size();
    // The whole text has to be a number: "1e3" gives 1000, while "12a", " 5" and "+5" give 0, just
    // as an empty text does.
    const bool isNumber = std::from_chars(str.data(), end, number).ptr == end && std::isfinite(number);
    return isNumber ? toWhole(number) : 0;
}
