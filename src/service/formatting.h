// Numbers, durations and dates as the player reads them.
#pragma once

struct CalendarTime;

namespace Routines {
/// Money and all other amounts: three or four digits and the magnitude, "12.3K".
std::string showNumberInAAFormat(double n);
/// The digits of that form, for a number from 1 to below 1000.
std::string convertSmallNumber2String(double n);

std::string showNumberWithDecimals(double n, int decimals);  ///< all its digits, and exactly `decimals` after the point

/// Rates and percentages: "1.2", "55", "12k"; ">0" for what is too little to show.
std::string showNumberInSmallFormat(double n);

/// For a display of `k` cells; a point takes none of them.
std::string formatNumberInKSymbols(double val, int k);

std::string convertNumber2SignedFloatString(double val, bool needsPlus = true);

/// How much more `val1` is than `val0`: "x2" from twice as much on, "+5" below.
std::string findValIncrease(double val0, double val1);

/// The simplest fraction within 1 % of the ratio, "3:2", or the nearest one with at most `maxDigsTot` digits.
std::string ratio2String(double ratio, int maxDigsTot);

std::string convertSeconds2TimeString(double sec);       ///< "0:05", "59:59", "01:00:00", "365:00:00:00"
std::string convertSeconds2SmallTimeString(double sec);  ///< the two largest units: "1:05", "1h 2m", "2d 0h"

std::string showDateAsFileName(const CalendarTime& date);
std::string showFileNameAsDate(const std::string& name);  ///< "2026-03-09 18:05:00"; any other name stays as it is
std::string getStringOfIntWithLeadingZeroes(int64_t n, int len);
int convertString2Int(std::string_view str);  ///< 0 for what is no number
}  // namespace Routines
