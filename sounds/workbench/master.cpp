/*
 * Measures how loud a sound is, brings it to a wanted level and encodes it as Ogg Vorbis. `record`
 * sets the order: the gain follows from the measurement, and peaks are bent after the gain,
 * because only then is it known which ones pass the ceiling. All channels must be equally long, as
 * the first one's length is used for the rest.
 */
#include "master.h"

#include <vorbis/vorbisenc.h>

#include <cmath>
#include <fstream>
#include <stdexcept>

#include "curve.h"

namespace {
constexpr double CEILING = .76;  // the encoder may add a little on top, and a loudspeaker between two samples
constexpr float QUALITY = .4f;   // from -.1, the smallest file, to 1
constexpr double BENDING = .01;  // seconds before and after a peak in which the sound is bent down

// The loudness factor of every moment that keeps all channels under the ceiling.
std::vector<float> bend(const Channels& channels) {
    const size_t length = channels[0].samples.size(), reach = size_t(BENDING * RATE);
    // A peak at n lowers `needed` from n to n + 2 * reach, and the average for moment n covers
    // exactly these entries. So the factor there is no higher than the peak needs, while its
    // neighbours, whose windows overlap only in part, ease down to it and up again.
    std::vector<float> needed(length + 2 * reach, 1);
    for (const Wave& channel : channels)
        for (size_t n = 0; n < length; ++n) {
            // 1 where the sample fits, else what brings it down to the ceiling: a sample of 1.52
            // gets .5. All channels share the lowest factor, which keeps their balance.
            const float fits = float(CEILING) / std::max(std::abs(channel.samples[n]), float(CEILING));
            if (fits < 1)
                for (size_t k = n; k <= n + 2 * reach; ++k) needed[k] = std::min(needed[k], fits);
        }
    std::vector<float> smooth(length);
    double sum = 0;
    for (size_t k = 0; k < needed.size(); ++k) {
        sum += needed[k];
        if (k < 2 * reach) continue;
        smooth[k - 2 * reach] = float(sum / double(2 * reach + 1));
        sum -= needed[k - 2 * reach];
    }
    return smooth;
}

Channels levelled(const Channels& channels, double gain) {
    Channels louder;
    for (const Wave& channel : channels) louder.push_back(channel * gain);
    const std::vector<float> factors = bend(louder);
    for (Wave& channel : louder)
        for (size_t n = 0; n < factors.size(); ++n) channel.samples[n] *= factors[n];
    return louder;
}

void writeOgg(const std::string& path, const Channels& channels) {
    std::ofstream file(path, std::ios::binary);
    auto write = [&](const ogg_page& page) {
        file.write(reinterpret_cast<const char*>(page.header), page.header_len);
        file.write(reinterpret_cast<const char*>(page.body), page.body_len);
    };

    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, long(channels.size()), RATE, QUALITY))
        throw std::runtime_error("the Ogg encoder refuses " + path);
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state encoder;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    vorbis_block_init(&encoder, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 0);

    ogg_packet headers[3];
    vorbis_analysis_headerout(&encoder, &comment, &headers[0], &headers[1], &headers[2]);
    // A Vorbis stream begins with these three packets, and the flush below closes their page so
    // that the sound starts on a new one.
    for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) write(page);

    constexpr size_t PIECE = 1024;
    const size_t length = channels[0].samples.size();
    // Goes round once more after the last samples, because the encoder has to be told of the end:
    // 2500 samples go in as 1024, 1024, 452 and 0.
    for (size_t start = 0, count = PIECE; count; start += count) {
        count = std::min(PIECE, length - start);
        float** in = vorbis_analysis_buffer(&encoder, int(count));
        for (size_t c = 0; c < channels.size(); ++c)
            std::copy_n(channels[c].samples.begin() + long(start), count, in[c]);
        vorbis_analysis_wrote(&encoder, int(count));  // nothing written means the end
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&encoder, &packet);) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) write(page);
            }
        }
    }
    while (ogg_stream_flush(&stream, &page)) write(page);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    // A failed opening or writing leaves its mark on the stream, so one test at the end covers
    // them all.
    if (!file.flush()) throw std::runtime_error("cannot write " + path);
}
}  // namespace

double amplitude(double decibels) { return std::pow(10, decibels / 20); }

double loudness(const Channels& channels, double stretch) {
    // One entry more than there are samples: once summed up, entry n holds the power of the first
    // n samples, and any stretch costs a single subtraction.
    std::vector<double> power(channels[0].samples.size() + 1);
    for (const Wave& channel : channels) {
        const Wave audible = channel.highpass(100);
        double depths = 0;  // below some 1500 hertz
        for (size_t n = 0; n < audible.samples.size(); ++n) {
            const double sample = audible.samples[n];
            depths += .2 * (sample - depths);
            // `depths` follows low tones closely, so they pass almost unchanged; it lags behind
            // high ones, which grow to about one and a half times.
            const double heard = sample + .6 * (sample - depths);
            power[n + 1] += heard * heard;
        }
    }
    for (size_t n = 1; n < power.size(); ++n) power[n] += power[n - 1];
    if (!std::isfinite(power.back())) return std::nan("");

    const size_t length = size_t(stretch * RATE);
    double loudest = 1e-12;
    for (size_t n = 1; n < power.size(); ++n)
        loudest = std::max(loudest, power[n] - power[n > length ? n - length : 0]);
    // Divides by the whole stretch even if the sound is shorter: a steady .15 seconds measured
    // over .3 count as 3 decibels quieter.
    return 10 * std::log10(loudest / double(length));
}

void record(const std::string& path, const Channels& channels, double stretch, double level) {
    const double now = loudness(channels, stretch);
    // Written this way round because a comparison with NaN is false, so a broken sound is caught
    // as well as a silent one.
    if (!(now > -100)) throw std::runtime_error(path + " would be silent or broken");
    writeOgg(path, levelled(channels, amplitude(level - now)));
}
