/*
 * Encodes known waves as Ogg Vorbis, plays them and compares what comes out with the formula of
 * the wave. Most cases go through Listener, which does on one thread what the game does on
 * several: it unpacks the voices, mixes blocks of 480 frames and moves its own clock on, so the
 * results do not depend on the speed of the machine. Damaged recordings take the same path and
 * have to end in time. The last two cases use Sound itself, with an SDL device and real waiting.
 */
#include "platform/Sound.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <unistd.h>
#include <vorbis/vorbisenc.h>

#include <chrono>
#include <thread>

#include "platform/Clock.h"
#include "platform/Mixer.h"
#include "platform/Tape.h"
#include "platform/geometry.h"

namespace {
using Wave = double (*)(double seconds);

double low(double seconds) { return .5 * std::sin(2 * PI * 440 * seconds); }
double high(double seconds) { return .5 * std::sin(2 * PI * 1500 * seconds); }
// The pitch tells the place in the recording: the phase grows by 200 + 100 * seconds periods a
// second, which is 250 Hz at .5 s, so a wrong offset is heard as a wrong wave.
double rising(double seconds) { return .5 * std::sin(2 * PI * (200 + 50 * seconds) * seconds); }

/// An Ogg Vorbis file with one wave in each channel.
Bytes record(double seconds, int framesPerSecond, const std::vector<Wave>& waves) {
    Bytes ogg;
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state encoder;
    vorbis_block block;
    ogg_stream_state stream;
    ogg_page page;
    ogg_packet packets[3];
    // Copies the page at once, because header and body point into buffers of the stream that later
    // calls use again.
    const auto writePage = [&] {
        ogg.insert(ogg.end(), page.header, page.header + page.header_len);
        ogg.insert(ogg.end(), page.body, page.body + page.body_len);
    };

    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, long(waves.size()), framesPerSecond, 1);
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&encoder, &info);
    vorbis_block_init(&encoder, &block);
    ogg_stream_init(&stream, 1);
    vorbis_analysis_headerout(&encoder, &comment, &packets[0], &packets[1], &packets[2]);
    // The three headers go in first and are flushed, since Vorbis wants the sound to begin on a
    // page of its own.
    for (ogg_packet& header : packets) ogg_stream_packetin(&stream, &header);
    while (ogg_stream_flush(&stream, &page)) writePage();

    const int length = int(std::lround(seconds * framesPerSecond));
    // count starts at 1 just to enter the loop. The last round has no frames left and passes 0 to
    // vorbis_analysis_wrote, which marks the end of the stream: 480 frames take one round of 480
    // and one of 0.
    for (int from = 0, count = 1; count > 0; from += count) {
        count = std::min(1024, length - from);
        float** samples = vorbis_analysis_buffer(&encoder, 1024);
        for (size_t channel = 0; channel < waves.size(); ++channel)
            for (int i = 0; i < count; ++i)
                samples[channel][i] = float(waves[channel](double(from + i) / framesPerSecond));
        vorbis_analysis_wrote(&encoder, count);
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            // Without a packet to fill, the block goes to the bitrate management, and the packets
            // are fetched from there.
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&encoder, packets)) ogg_stream_packetin(&stream, packets);
            while (ogg_stream_pageout(&stream, &page)) writePage();
        }
    }
    while (ogg_stream_flush(&stream, &page)) writePage();

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return ogg;
}

/// Stands in for the device and the thread that unpacks.
class Listener {
public:
    std::shared_ptr<Voice> play(const Bytes& ogg, double fromSeconds = 0, double volume = 1, double pan = 0) {
        const Recording recording = *Recording::read(ogg);
        const int64_t from = int64_t(fromSeconds * FRAMES_PER_SECOND);
        const auto tape = std::make_shared<Tape>(recording, from);
        voices_.push_back(std::make_shared<Voice>(tape, from, volume, pan));
        mixer_.add(voices_.back().get(), now);
        return voices_.back();
    }

    /// What comes out of the left (0) or right (1) speaker.
    std::vector<double> hear(double seconds, size_t side = 0) {
        std::vector<double> heard;
        std::vector<float> frames(2 * 480);
        for (int i = 0; i < seconds * 100; ++i) {
            for (const auto& voice : voices_) voice->unpack();
            // The mixer is told the time at the end of the block, 480 for the first one, whereas
            // play() hands over the time as it stands; a voice added at 0 is heard from the first
            // frame on.
            mixer_.mix(frames.data(), 480, now += 480);
            for (size_t frame = side; frame < frames.size(); frame += 2) heard.push_back(frames[frame]);
        }
        return heard;
    }

    int64_t now = 0;  ///< in frames

private:
    // The mixer gets bare pointers, so voices stay in here for good; declared before the mixer,
    // they are also destroyed after it.
    std::vector<std::shared_ptr<Voice>> voices_;
    Mixer mixer_{1};
};

double loudest(const std::vector<double>& heard, size_t from = 0) {
    double peak = 0;
    for (; from < heard.size(); ++from) peak = std::max(peak, std::abs(heard[from]));
    return peak;
}

double steepest(const std::vector<double>& heard) {
    double step = 0;
    for (size_t i = 1; i < heard.size(); ++i) step = std::max(step, std::abs(heard[i] - heard[i - 1]));
    return step;
}

/// How far the sound is from the wave, apart from the first 20 ms.
double error(const std::vector<double>& heard, Wave wave, double fromSeconds = 0) {
    double worst = 0;
    for (size_t i = FRAMES_PER_SECOND / 50; i < heard.size(); ++i)
        worst = std::max(worst, std::abs(heard[i] - wave(fromSeconds + double(i) / FRAMES_PER_SECOND)));
    return worst;
}
}  // namespace

TEST(Sound, IsHeardAsItWasRecorded) {
    for (const int framesPerSecond : {22050, 44100, 48000}) {
        SCOPED_TRACE(framesPerSecond);
        const Bytes stereo = record(.5, framesPerSecond, {low, high});
        EXPECT_NEAR(Sound::load(stereo)->milliseconds(), 500, .1);
        for (const size_t side : {0, 1}) {
            Listener listener;
            listener.play(stereo);
            EXPECT_LT(error(listener.hear(.48, side), side == 0 ? low : high), .02);
            listener.hear(.02);
            EXPECT_EQ(loudest(listener.hear(.1)), 0);
        }
        Listener listener;
        listener.play(record(.5, framesPerSecond, {low}));
        EXPECT_LT(error(listener.hear(.48, 1), low), .02);
    }
}

TEST(Sound, PlaysFromAnOffset) {
    for (const double length : {1., 7.}) {  // kept whole, and unpacked while it plays
        SCOPED_TRACE(length);
        Listener listener;
        const auto voice = listener.play(record(length, 44100, {rising}), .5);
        // From .5 s on, this listens up to 10 ms before the end, so the voice is not over yet; the
        // 20 ms that follow pass the end.
        EXPECT_LT(error(listener.hear(length - .51), rising, .5), .02);
        EXPECT_FALSE(voice->isOver());
        listener.hear(.02);
        EXPECT_TRUE(voice->isOver());
    }
}

TEST(Sound, IsAsLoudOnEachSideAsWantedAndStopsWithoutAClick) {
    // The wave peaks at .5. Panning lowers the far side and leaves the near one as it is: with pan
    // .5 the left speaker gets .25 and the right one still .5.
    const struct {
        double volume, pan, loudest[2];
    } cases[] = {{1, 0, {.5, .5}}, {.5, 0, {.25, .25}}, {1, -1, {.5, 0}}, {1, .5, {.25, .5}}};
    const Bytes ogg = record(2, 48000, {low});
    for (const auto& [volume, pan, expected] : cases)
        for (const size_t side : {0, 1}) {
            Listener listener;
            const auto voice = listener.play(ogg, 0, volume, pan);
            std::vector<double> all = listener.hear(.12, side);  // ends while the wave is far from zero
            EXPECT_NEAR(loudest(all), expected[side], .01);
            // After .12 s the wave is in its 53rd period, at about -.48. Its own steps are at most
            // .5 * 2 * PI * 440 / 48000, about .03 a frame, so a sudden stop would stand out
            // clearly against this limit.
            const double ownStep = steepest(all) * 1.1;
            voice->stop();
            const std::vector<double> rest = listener.hear(.12, side);
            all.insert(all.end(), rest.begin(), rest.end());
            EXPECT_EQ(loudest(rest, rest.size() / 2), 0);
            EXPECT_TRUE(voice->isOver());
            EXPECT_LE(steepest(all), ownStep);
        }
}

TEST(Sound, SteadyTickingDoesNotLimp) {
    constexpr size_t PERIOD = 1100, BLOCK = 480;  // frames
    const Bytes tick = record(.01, 48000, {high});
    Listener listener;
    std::vector<double> heard;
    for (size_t next = 0; heard.size() < 20 * PERIOD;) {
        // Starts each tick that falls into the coming block, with the clock at its exact frame. As
        // 1100 is no multiple of 480, ticks begin within blocks: the second one comes 140 frames
        // into the third block. Afterwards the clock goes back to the start of the block, from
        // where hear() counts on.
        for (; next < heard.size() + BLOCK; next += PERIOD) {
            listener.now = int64_t(next);
            listener.play(tick);
        }
        listener.now = int64_t(heard.size());
        std::ranges::copy(listener.hear(.01), std::back_inserter(heard));
    }
    for (size_t start = 0; start + PERIOD < heard.size(); start += PERIOD) {
        // A tick has to be loud within its first ten frames. It lasts 480 frames, so the second
        // half of the period, from 550 on, is silent.
        EXPECT_GT(loudest({&heard[start], &heard[start + 10]}), .1) << start;
        EXPECT_EQ(loudest({&heard[start + PERIOD / 2], &heard[start + PERIOD]}), 0) << start;
    }
}

TEST(Sound, ManyAtOnceAddUpButNeverTooLoud) {
    const Bytes ogg = record(1, 48000, {low});
    Listener two, crowd;
    for (int i = 0; i < 2; ++i) two.play(ogg, 0, .5);
    for (int i = 0; i < 50; ++i) crowd.play(ogg);
    EXPECT_NEAR(loudest(two.hear(.1)), .5, .01);
    // Fifty waves of .5 would add up to 25.
    EXPECT_NEAR(loudest(crowd.hear(.1)), 1, .01);
}

TEST(Sound, DamagedFilesAreSilentOrLeftOut) {
    const Bytes ogg = record(4, 44100, {low});
    Bytes hasty = ogg;
    hasty[43] = 0xFF;  // four thousand million frames a second: nobody could skip them in time
    // The first page takes 58 bytes, 28 of page header and 30 of Vorbis header, so 57 bytes leave
    // it one short.
    for (const Bytes& useless : {Bytes(), Bytes(5000, 'x'), Bytes(ogg.begin(), ogg.begin() + 57), hasty})
        EXPECT_EQ(Sound::load(useless).get(), nullptr);

    Chance::seed(1);
    for (int round = 0; round < 30; ++round) {
        // The damage begins behind the first page, so that many of the files still get as far as
        // being unpacked; every second one is also cut short.
        Bytes damaged = ogg;
        for (int i = 0; i < 20; ++i)
            damaged[size_t(58 + Chance::next() * double(ogg.size() - 100))] = uint8_t(Chance::next() * 256);
        if (round % 2) damaged.resize(size_t(60 + Chance::next() * double(ogg.size() - 60)));
        // Listener::play() takes it for granted that the recording can be read.
        if (!Recording::read(damaged)) continue;
        Listener listener;
        const auto voice = listener.play(damaged);
        listener.hear(4.1);
        EXPECT_TRUE(voice->isOver());
    }
}

TEST(Sound, ThatEndsLongBeforeItSaysIsNotRepeated) {
    Bytes ogg = record(.1, 48000, {low});
    // Just enough of a page header to hold its position, which is in bytes 6 to 13 with the lowest
    // first; byte 8 therefore counts in steps of 65,536. The file now claims about 1.37 s but has
    // sound for .1 s, and the 1.11 s listened to below lie within that claim.
    Bytes lastPage(14);
    std::ranges::copy(std::string_view("OggS"), lastPage.begin());
    lastPage[8] = 1;  // 65,536 frames up to here
    ogg.insert(ogg.end(), lastPage.begin(), lastPage.end());
    Listener listener;
    listener.play(ogg);
    EXPECT_GT(loudest(listener.hear(.1)), .4);
    listener.hear(.01);
    EXPECT_EQ(loudest(listener.hear(1)), 0);
}

TEST(Sound, IsHeardOnceThereIsADevice) {
    // A process of its own, in which nothing has been played yet.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto play = [] {
        setenv("SDL_AUDIODRIVER", "none", 1);
        Clock::takeOver(0);
        const Ref<Sound> sound = Sound::load(record(.5, 44100, {low}));
        sound->play();

        // The disk driver of SDL writes what it would play into a file, here one in memory that is
        // reached through its descriptor.
        const int heard = memfd_create("heard", 0);
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", ("/proc/self/fd/" + std::to_string(heard)).c_str(), 1);
        Clock::advance(60'000);
        sound->play();
        ssize_t length = 0;
        // Looks every 10 ms for a byte other than zero and gives up after 1000 rounds. A failed
        // read gives -1, which must not move the place backwards.
        for (off_t at = 0, wait = 0; wait < 1000; at += std::max<ssize_t>(0, length), ++wait) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            std::array<char, 1 << 16> frames{};
            length = pread(heard, frames.data(), frames.size(), at);  // a busy machine begins with silence
            if (std::ranges::any_of(frames, std::identity{})) exit(0);
        }
        exit(1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}

// The game, the unpacking and the device at work on the same sounds; the sanitizers watch.
TEST(Sound, SurvivesACrowdOnTheDevice) {
    const Bytes effect = record(.05, 44100, {high}), music = record(4, 44100, {low, high});
    for (int i = 0; i < 100; ++i) {
        const Ref<Sound> sound = Sound::load(i % 10 ? effect : music);
        const Ref<SoundChannel> channel = sound->play(i, .5, -1);
        sound->play();
        // The handles go at the end of each round, after some 3 ms, while the sounds that were not
        // stopped play on without them.
        if (i % 2) channel->stop();
        std::this_thread::sleep_for(std::chrono::milliseconds(3));
    }
}
