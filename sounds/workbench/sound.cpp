/*
 * Makes new sounds out of old ones, sample by sample. Most effects hand a small function to
 * `changed`, which calls it from the first sample to the last with the sample and its place in the
 * sound. The filters and `dying` carry state from one sample to the next and depend on that order.
 */
#include "workbench/sound.h"

#include <cmath>
#include <numbers>

#include "workbench/curve.h"
#include "workbench/room.h"

namespace {

// Works on its own copy, so the caller's sound stays as it was. The place runs from 0 to 1; the
// `max` avoids a division by zero when there is just one sample.
template <class Change>
Sound changed(Sound sound, Change change) {
    double last = std::max<double>(1, double(sound.samples.size()) - 1);
    for (size_t n = 0; n < sound.samples.size(); ++n)
        sound.samples[n] = float(change(double(sound.samples[n]), double(n) / last));
    return sound;
}

// One filter with three outputs; it stays stable while its pitch moves.
class Filter {
public:
    double low, band, high;

    void take(double in, double hertz, double sharpness) {
        // The tangent is costly, so it is worked out again only when the pitch moves. The upper
        // limit, 19845 hertz, stays below half the sample rate, where the tangent has no bound.
        if (hertz != hertz_) {
            hertz_ = hertz;
            warp_ = std::tan(std::numbers::pi * std::clamp(hertz, 10.0, RATE * 0.45) / RATE);
        }
        double damping = 1 / sharpness;
        double share = 1 / (1 + warp_ * (warp_ + damping));
        double rest = in - second_;
        double middle = share * (first_ + warp_ * rest);
        low = second_ + warp_ * middle;
        band = damping * middle;
        // The three outputs add up to the input. Both memories are renewed last, as the lines
        // above need their old values.
        high = in - band - low;
        first_ = 2 * middle - first_;
        second_ = 2 * low - second_;
    }

private:
    double hertz_ = 0, warp_ = 0, first_ = 0, second_ = 0;
};

// Each call starts with a filter at rest; `output` picks which of its three results is kept.
Sound filtered(const Sound& sound, const Curve& hertz, double sharpness, double Filter::*output) {
    Filter filter;
    return changed(sound, [&](double in, double part) {
        filter.take(in, hertz.at(part), sharpness);
        return filter.*output;
    });
}

constexpr double FLAT = std::numbers::sqrt2 / 2;  // the sharpness without a bump at the edge

}  // namespace

Sound::Sound(double seconds) : samples(size_t(std::lround(seconds * RATE))) {}

double Sound::seconds() const { return double(samples.size()) / RATE; }

// The longer sound is copied and the shorter one added to it, so the tail is kept.
Sound Sound::operator+(const Sound& other) const {
    bool longer = samples.size() >= other.samples.size();
    Sound sum = longer ? *this : other;
    const Sound& rest = longer ? other : *this;
    for (size_t n = 0; n < rest.samples.size(); ++n) sum.samples[n] += rest.samples[n];
    return sum;
}

Sound Sound::operator*(double loudness) const {
    return changed(*this, [=](double in, double) { return in * loudness; });
}

Sound Sound::after(double silence) const {
    Sound late(silence);
    late.samples.insert(late.samples.end(), samples.begin(), samples.end());
    return late;
}

Sound Sound::shaped(const Curve& loudness) const {
    return changed(*this, [&](double in, double part) { return in * loudness.at(part); });
}

// Each fade follows half a cosine: 0 at the edge, .5 halfway, 1 at its end. A fade of 0 seconds is
// never divided by, since no time is below 0. Where both overlap, they multiply.
Sound Sound::faded(double in, double out) const {
    double length = seconds();
    auto swell = [](double part) { return 0.5 - 0.5 * std::cos(std::numbers::pi * std::min(part, 1.0)); };
    return changed(*this, [&](double sample, double part) {
        double now = part * length;
        return sample * (now < in ? swell(now / in) : 1) *
               (length - now < out ? swell((length - now) / out) : 1);
    });
}

// For .5 seconds the step is the 22050th root of a thousandth, so that many samples multiply to
// .001.
Sound Sound::dying(double seconds) const {
    double loudness = 1, step = std::pow(0.001, 1 / (seconds * RATE));
    return changed(*this, [&](double in, double) { return in * (loudness *= step); });
}

Sound Sound::lowpass(const Curve& hertz) const { return filtered(*this, hertz, FLAT, &Filter::low); }

Sound Sound::highpass(const Curve& hertz) const { return filtered(*this, hertz, FLAT, &Filter::high); }

Sound Sound::bandpass(const Curve& hertz, double sharpness) const {
    return filtered(*this, hertz, sharpness, &Filter::band);
}

// Dividing by `drive` leaves quiet samples nearly as they were and bounds the loud ones: a drive
// of 2 keeps them within .5.
Sound Sound::warmed(double drive) const {
    return changed(*this, [=](double in, double) { return std::tanh(in * drive) / drive; });
}

Sound Sound::in(const Room& room) const { return *this + echo(*this, room).left; }
