// Nobody can listen to every sound after every change, so this measures them: it prints a table of the Ogg
// files given on the command line and fails when one of them would click, clip or stand out.

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <numbers>

#include "curve.h"
#include "master.h"

namespace {
Channels readOgg(const char* path) {
    OggVorbis_File file;
    if (ov_fopen(path, &file)) return {};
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

// Also between the samples, where a loudspeaker passes through too.
double peak(const Channels& channels) {
    constexpr int REACH = 8, STEPS = 4;
    double highest = 0;
    for (const auto& [samples] : channels)
        for (long n = REACH; n + REACH < long(samples.size()); ++n) {
            if (std::abs(samples[size_t(n)]) < highest * .7) continue;
            for (int step = 0; step < STEPS; ++step) {
                double sum = 0, place = double(step) / STEPS;
                for (int k = 1 - REACH; k <= REACH; ++k) {
                    const double x = (place - k) * std::numbers::pi;
                    sum += samples[size_t(n + k)] * (x == 0 ? 1 : std::sin(x) / x) *
                           (.5 + .5 * std::cos(x / REACH));
                }
                highest = std::max(highest, std::abs(sum));
            }
        }
    return highest;
}

double power(const Wave& sound) {
    double sum = 0;
    for (float sample : sound.samples) sum += double(sample) * double(sample);
    return sum;
}

double loudestOf(const std::vector<float>& samples, size_t from, size_t to) {
    float loudest = 0;
    for (size_t n = from; n < to; ++n) loudest = std::max(loudest, std::abs(samples[n]));
    return loudest;
}
}  // namespace

int main(int count, char** paths) {
    std::puts("sound                       seconds  loudness    peak   start     end  harsh    size");
    bool fine = true;
    for (int n = 1; n < count; ++n) {
        Channels channels = readOgg(paths[n]);
        if (channels.empty() || channels[0].samples.size() < RATE / 50) {
            std::printf("%s cannot be read\n", paths[n]);
            fine = false;
            continue;
        }
        const bool music = channels.size() > 1;
        const Wave& sound = channels[0];
        const size_t length = sound.samples.size(), edge = RATE / 1000;
        double highest = decibels(peak(channels)), start = decibels(loudestOf(sound.samples, 0, edge / 4)),
               end = decibels(loudestOf(sound.samples, length - edge, length)),
               harsh = 100 * power(sound.highpass(6000)) / power(sound);
        const bool good = highest < -1 && end < -50;
        std::printf("%-27s %7.2f %9.1f %7.1f %7.1f %7.1f %5.1f%% %7ju %s\n",
                    std::filesystem::path(paths[n]).stem().c_str(), sound.seconds(),
                    loudness(channels, music ? 20 : .2), highest, start, end, harsh,
                    std::filesystem::file_size(paths[n]), good ? "" : "!");
        fine &= good;
    }
    return !fine;
}
