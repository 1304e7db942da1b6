#pragma once

#include <vector>

class Curve;
struct Room;

constexpr int RATE = 44100;

// A stretch of mono sound. Whatever is done to it gives a new one, so that an effect reads as one expression.
struct Wave {
    explicit Wave(double seconds = 0);

    double seconds() const;

    Wave& operator+=(const Wave& other);  // both at once
    Wave operator+(const Wave& other) const;
    Wave operator*(double loudness) const;
    Wave after(double silence) const;

    Wave shaped(const Curve& loudness) const;
    Wave faded(double in, double out) const;  // seconds
    Wave dying(double seconds) const;         // down to a thousandth after that time

    Wave lowpass(const Curve& hertz) const;
    Wave highpass(const Curve& hertz) const;
    Wave bandpass(const Curve& hertz, double sharpness = 1) const;

    Wave in(const Room& room) const;

    std::vector<float> samples;
};
