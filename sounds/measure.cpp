// Nobody listens to every sound after every change. This prints a table of the Ogg files in a folder, and
// fails when one of them would clip or end in a click.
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

// Also between the samples, where a loudspeaker passes through too.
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
    const bool isMusic = channels.size() == 2, isFine = decibels(highest) < -1 && decibels(end) < -50;
    std::printf("%-27s %7.2f %9.1f %7.1f %7.1f %7.1f%% %7ju%s\n", path.stem().c_str(), channels[0].seconds(),
                loudness(channels, isMusic ? 20 : .1), decibels(highest), decibels(end),
                100 * power(channels[0].highpass(6000)) / power(channels[0]),
                std::uintmax_t(std::filesystem::file_size(path)), isFine ? "" : "  !");
    return isFine;
}
}  // namespace

int main(int, char** arguments) {
    std::puts("sound                       seconds  loudness    peak     end  > 6 kHz   bytes");
    const std::filesystem::directory_iterator folder(arguments[1]);
    bool isFine = true;
    for (const std::filesystem::path& path : std::set<std::filesystem::path>(begin(folder), end(folder)))
        isFine &= measure(path);
    return isFine ? 0 : 1;
}
