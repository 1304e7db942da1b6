/*
 * Holds mono samples at a fixed rate and derives new waves from them. Effects that work per sample
 * go through `changed`, in order from first to last, which the filters and `dying` need because
 * they remember what came before. `+=` alters its own wave; the other operations leave it
 * untouched.
 */
#include "wave.h"

#include <cmath>
#include <numbers>

#include "curve.h"
#include "room.h"

namespace {
// `change` gets a sample and its place, from 0 to 1, so a curve stretches over the wave whatever
// its length. An empty wave passes through unchanged.
template <class Change>
Wave changed(Wave sound, Change change) {
    const double last = std::max<double>(1, double(sound.samples.size()) - 1);
    for (size_t n = 0; n < sound.samples.size(); ++n)
        sound.samples[n] = float(change(double(sound.samples[n]), double(n) / last));
    return sound;
}

// One filter with three outputs; it stays stable while its pitch moves.
class Filter {
public:
    double low = 0, band = 0, high = 0;

    // The sharpness is fixed for the filter's life and must not be 0. `tune` has to come before
    // the first `take`, as `share_` is 0 until then.
    explicit Filter(double sharpness) : damping_(1 / sharpness) {}

    void tune(double hertz) {
        // With a constant curve the tangent is worked out just once.
        if (hertz == hertz_) return;
        hertz_ = hertz;
        warp_ = std::tan(std::numbers::pi * std::clamp(hertz, 10.0, RATE * .45) / RATE);
        share_ = 1 / (1 + warp_ * (warp_ + damping_));
    }

    void take(double in) {
        // Solves for the new middle value with the current input included, instead of using the
        // last output; this keeps the filter steady up to the limit set in `tune`.
        const double middle = share_ * (first_ + warp_ * (in - second_));
        low = second_ + warp_ * middle;
        // The damping factor brings the band's peak to 1 whatever the sharpness.
        band = damping_ * middle;
        high = in - band - low;
        first_ = 2 * middle - first_;
        second_ = 2 * low - second_;
    }

private:
    double damping_, hertz_ = 0, warp_ = 0, share_ = 0, first_ = 0, second_ = 0;
};

Wave filtered(const Wave& sound, const Curve& hertz, double sharpness, double Filter::*output) {
    Filter filter(sharpness);
    return changed(sound, [&](double in, double part) {
        filter.tune(hertz.at(part));
        filter.take(in);
        return filter.*output;
    });
}

constexpr double FLAT = std::numbers::sqrt2 / 2;  // the sharpness without a bump at the edge
}  // namespace

// Rounds to the nearest sample and fills with silence: .0001 seconds, or 4.41 samples, become 4.
Wave::Wave(double seconds) : samples(size_t(std::lround(seconds * RATE))) {}

double Wave::seconds() const { return double(samples.size()) / RATE; }

// Grows with silence if the other wave is longer and never shrinks, so waves of different lengths
// can be gathered into an empty one.
Wave& Wave::operator+=(const Wave& other) {
    samples.resize(std::max(samples.size(), other.samples.size()));
    for (size_t n = 0; n < other.samples.size(); ++n) samples[n] += other.samples[n];
    return *this;
}

Wave Wave::operator+(const Wave& other) const { return Wave(*this) += other; }

Wave Wave::operator*(double loudness) const {
    return changed(*this, [=](double in, double) { return in * loudness; });
}

Wave Wave::after(double silence) const {
    Wave late(silence);
    late.samples.insert(late.samples.end(), samples.begin(), samples.end());
    return late;
}

Wave Wave::shaped(const Curve& loudness) const {
    return changed(*this, [&](double in, double part) { return in * loudness.at(part); });
}

// The last sample lies at `length` exactly, so a fade out ends at 0. If the wave is shorter than
// both fades together, they multiply and it may not reach full loudness.
Wave Wave::faded(double in, double out) const {
    const double length = seconds();
    auto swell = [](double part) { return .5 - .5 * std::cos(std::numbers::pi * std::min(part, 1.0)); };
    return changed(*this, [&](double sample, double part) {
        const double now = part * length;
        return sample * (now < in ? swell(now / in) : 1) * (length - now < out ? swell((length - now) / out) : 1);
    });
}

// The loudness lives in the lambda's enclosing call and drops once per sample, the first one
// included.
Wave Wave::dying(double seconds) const {
    double loudness = 1, step = std::pow(.001, 1 / (seconds * RATE));
    return changed(*this, [&](double in, double) { return in * (loudness *= step); });
}

Wave Wave::lowpass(const Curve& hertz) const { return filtered(*this, hertz, FLAT, &Filter::low); }

Wave Wave::highpass(const Curve& hertz) const { return filtered(*this, hertz, FLAT, &Filter::high); }

Wave Wave::bandpass(const Curve& hertz, double sharpness) const {
    return filtered(*this, hertz, sharpness, &Filter::band);
}

// The wave is mono, so only the left half of the echo is added.
Wave Wave::in(const Room& room) const { return *this + echo(*this, room).left; }
