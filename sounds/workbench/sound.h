#pragma once

#include <vector>

class Curve;
struct Room;

constexpr int RATE = 44100;

// A stretch of mono sound. Whatever is done to it gives a new sound, so that an effect reads as one
// expression.
struct Sound {
    explicit Sound(double seconds = 0);

    double seconds() const;

    Sound operator+(const Sound& other) const;  // both at once
    Sound operator*(double loudness) const;
    Sound after(double silence) const;

    Sound shaped(const Curve& loudness) const;
    Sound faded(double in, double out) const;  // seconds
    Sound dying(double seconds) const;         // down to a thousandth after that time

    Sound lowpass(const Curve& hertz) const;
    Sound highpass(const Curve& hertz) const;
    Sound bandpass(const Curve& hertz, double sharpness = 1) const;
    Sound warmed(double drive) const;  // rounds the peaks off, as an old loudspeaker does

    Sound in(const Room& room) const;

    std::vector<float> samples;
};
