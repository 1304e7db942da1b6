/*
 * Answers from the system's clocks until `takeOver` fills `held`; from then on both clocks stand
 * still except for `advance`. Chance has a generator of its own, seeded differently for each run
 * unless `seed` is called.
 */
#include "platform/Clock.h"

#include <chrono>
#include <ctime>
#include <random>

namespace {
struct HeldTime {
    // Kept as fractions so that small steps add up: two advances of half a millisecond make one.
    double calendarSeconds, milliseconds;
};
std::optional<HeldTime> held;
std::mt19937_64 generator{std::random_device{}()};
}  // namespace

int64_t Clock::milliseconds() {
    if (held) return int64_t(held->milliseconds);
#ifdef CLOCK_BOOTTIME  // which also runs while the device sleeps
    timespec now{};
    if (clock_gettime(CLOCK_BOOTTIME, &now) == 0) return int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1'000'000;
#endif
    using namespace std::chrono;
    return duration_cast<std::chrono::milliseconds>(steady_clock::now().time_since_epoch()).count();
}

double Clock::seconds() {
    if (held) return held->calendarSeconds;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

CalendarTime Clock::local(double seconds) {
    // Rounds down before 1970 as well: -0.5 belongs to second -1.
    const std::time_t whole = std::time_t(std::floor(seconds));
    std::tm t{};
    localtime_r(&whole, &t);
    // `tm` counts years from 1900 and months from 0, and gives the offset in seconds: 3600 becomes
    // 60 minutes.
    return {t.tm_year + 1900, t.tm_mon + 1, t.tm_mday, t.tm_wday, t.tm_hour, t.tm_min, t.tm_sec, int(t.tm_gmtoff / 60)};
}

void Clock::takeOver(double calendarSeconds) { held = {calendarSeconds, 0}; }

void Clock::advance(double milliseconds) {
    // Needs `takeOver` first, as `held` is used unchecked.
    held->milliseconds += milliseconds;
    held->calendarSeconds += milliseconds / 1000;
}

// Keeps 53 bits, as many as a double holds exactly, so the largest result is still below 1.
double Chance::next() { return double(generator() >> 11) * 0x1p-53; }

void Chance::seed(uint64_t seed) { generator.seed(seed); }
