// Time and chance. Everything in the game asks here, so that a test can play an hour in a moment, the same
// way every time.
#pragma once

#include <cstdint>

struct CalendarTime {
    int year, month, day;  // month and day count from 1
    int weekday;           // 0 is Sunday
    int hour, minute, second;
    int minutesEastOfGreenwich;
};

namespace Clock {
int64_t milliseconds();  ///< since some moment before the start; never goes back
double seconds();        ///< the calendar: seconds since 1970, with their fraction
CalendarTime local(double seconds);

/// From now on time passes only by `advance`.
void takeOver(double calendarSeconds);
void advance(double milliseconds);
}  // namespace Clock

namespace Chance {
double next();  ///< from 0 (included) to 1 (excluded)
void seed(uint64_t seed);
}  // namespace Chance
