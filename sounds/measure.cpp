// Nobody listens to every sound after every change. This prints a table of the Ogg files in a folder, and
// fails when one of them would clip, end in a click or be lost on a phone, or when a piece of music has grown dull.
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <numbers>
#include <set>

#include "curve.h"
#include "master.h"

namespace {
Channels readOgg(const std::filesystem::path& path) {
    OggVorbis_File file;
    if (ov_fopen(path.c_str(), &file) != 0) return {};
    Channels channels(size_t(ov_info(&file, -1)->channels));
    float** samples;
    int stream;
    for (long count; (count = ov_read_float(&file, &samples, 4096, &stream)) > 0;)
        for (size_t c = 0; c < channels.size(); ++c)
            channels[c].samples.insert(channels[c].samples.end(), samples[c], samples[c] + count);
    ov_clear(&file);
    return channels;
}

double decibels(double amplitude) { return 20 * std::log10(std::max(amplitude, 1e-5)); }

// The highest peak, also between the samples, for a loudspeaker plays what lies there too.
double peak(const std::vector<float>& samples) {
    constexpr int REACH = 8, STEPS = 4;
    double highest = 0;
    for (size_t n = REACH; n + REACH < samples.size(); ++n) {
        if (std::abs(samples[n]) < highest * .7) continue;
        for (int step = 0; step < STEPS; ++step) {
            double sum = 0;
            for (int k = 1 - REACH; k <= REACH; ++k) {
                const double x = (double(step) / STEPS - k) * std::numbers::pi;
                const double window = .5 + .5 * std::cos(x / REACH);
                sum += samples[n + size_t(k)] * window * (x == 0 ? 1 : std::sin(x) / x);
            }
            highest = std::max(highest, std::abs(sum));
        }
    }
    return highest;
}

double power(const Wave& wave) {
    double sum = 0;
    for (const float sample : wave.samples) sum += double(sample) * double(sample);
    return sum;
}

double share(const Wave& part, const Wave& whole) { return decibels(std::sqrt(power(part) / power(whole))); }

// Two filters in a row cut more steeply than one.
Wave above(const Wave& wave, double hertz) { return wave.highpass(hertz * .85).highpass(hertz * .85); }
Wave below(const Wave& wave, double hertz) { return wave.lowpass(hertz / .85).lowpass(hertz / .85); }

bool measure(const std::filesystem::path& path) {
    const Channels channels = readOgg(path);
    if (channels.empty() || channels[0].samples.size() < RATE / 100) {
        std::printf("%s cannot be read\n", path.c_str());
        return false;
    }
    double highest = 0, end = 0;
    for (const auto& [samples] : channels) {
        highest = std::max(highest, peak(samples));
        for (size_t n = samples.size() - RATE / 1000; n < samples.size(); ++n)
            end = std::max<double>(end, std::abs(samples[n]));
    }
    const Wave& wave = channels[0];
    const double onPhone = share(above(wave, 400), wave), shine = share(below(above(wave, 3000), 6000), wave);
    const bool isMusic = channels.size() == 2;
    const bool isFine = decibels(highest) < -1 && decibels(end) < -50 && onPhone > -5 && (!isMusic || shine > -21);
    std::printf("%-27s %7.2f %9.1f %7.1f %7.1f %9.1f %8.1f %8.1f %7ju%s\n", path.stem().c_str(), wave.seconds(),
                loudness(channels, isMusic ? 20 : .1), decibels(highest), decibels(end), onPhone, shine,
                share(above(wave, 6000), wave), std::uintmax_t(std::filesystem::file_size(path)), isFine ? "" : "  !");
    return isFine;
}
}  // namespace

int main(int, char** arguments) {
    std::puts("sound                       seconds  loudness    peak     end  > 400 Hz  3-6 kHz  > 6 kHz   bytes");
    const std::filesystem::directory_iterator folder(arguments[1]);
    bool isFine = true;
    for (const std::filesystem::path& path : std::set<std::filesystem::path>(begin(folder), end(folder)))
        isFine &= measure(path);
    return isFine ? 0 : 1;
}
