#include "managers/SoundPlayer.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Mixer.h"
#include "platform/Tape.h"

namespace {
/// Recordings are told apart by their length.
class SoundPlayerTest : public testing::Test {
protected:
    void SetUp() override {
        Folder::place(files.path(), files.path());
        for (int i = 0; i < 3; ++i) record("snd_stamp_" + std::to_string(i), 100 + 100 * i);
        record("snd_stampSmall_0", 400);
        for (int i = 0; i < 5; ++i) record("music_" + std::to_string(i), 10'000 + 1000 * i);
        load(true);
    }

    /// Only the headers, with eight frames a millisecond: silence, but of the right length.
    void record(const std::string& name, int milliseconds) {
        Bytes ogg(58);
        const auto put = [&](size_t position, std::string_view text) {
            std::copy(text.begin(), text.end(), ogg.begin() + std::ptrdiff_t(position));
        };
        put(0, "OggS");
        put(28, "\1vorbis");
        ogg[39] = 1;
        for (int i = 0; i < 3; ++i)
            ogg[size_t(6 + i)] = uint8_t(8 * milliseconds >> 8 * i), ogg[size_t(40 + i)] = uint8_t(8000 >> 8 * i);
        files.write("data/sound/" + name + ".ogg", ogg);
    }

    void load(bool doesGameHaveSound) {
        Assets::loadCommon(doesGameHaveSound);
        Later::finish();
        SoundPlayer::player = make<SoundPlayer>();
        player().init(true, false);
    }
    SoundPlayer& player() { return *SoundPlayer::player; }

    /// How many milliseconds of sound there were.
    int play(const char* code, int variant = -1) {
        const Ref<SoundChannel> channel = player().playNewSound(code, 1, 0, variant);
        int length = 0;
        for (; channel && channel->isPlaying(); ++length) Clock::advance(1);
        return length;
    }

    const Folder files = Folder::own();
};
}  // namespace

TEST_F(SoundPlayerTest, PlaysTheWantedVariantOrAnyOther) {
    std::set<int> lengths, heard;
    for (int i = 0; i < 50; ++i) lengths.insert(play("stamp", 2));
    EXPECT_GT(lengths.size(), 5) << "a little faster or slower each time";
    for (const int length : lengths) EXPECT_NEAR(length, 300, 27);
    for (int i = 0; i < 50; ++i) heard.insert((play("stamp", i % 2 ? 9 : -1) + 50) / 100);
    EXPECT_EQ(heard, (std::set{1, 2, 3}));
    EXPECT_EQ(play("no such sound"), 0);
    player().setSound(false);
    EXPECT_EQ(play("stamp"), 0);
}

TEST_F(SoundPlayerTest, ACrowdInStepIsHeardAsTwo) {
    for (int round = 0; round < 3; ++round) {
        int heard = 0;
        for (int i = 0; i < 50; ++i) heard += player().playNewSound("stamp").get() != nullptr;
        EXPECT_EQ(heard, 2);
        EXPECT_TRUE(player().playNewSound("stampSmall"));
        Clock::advance(100);
    }
}

TEST_F(SoundPlayerTest, WhatNeverStopsBecomesAMurmurButAFingerIsAnswered) {
    Folder::place(".", files.path());
    load(true);
    std::vector<double> powers;
    Sound::takeOver([&](const Sound&, const std::shared_ptr<Voice>& voice) {
        Mixer mixer;
        std::array<float, FRAMES_PER_SECOND> frames;
        voice->unpack();
        mixer.add(voice.get(), 0);
        mixer.mix(frames.data(), frames.size() / 2, frames.size() / 2);
        powers.push_back(std::inner_product(frames.begin(), frames.end(), frames.begin(), 0.));
    });
    const auto playOn = [&] {
        player().playNewSound("knockWood");
        Clock::advance(200);
    };
    for (int i = 0; i < 50; ++i) playOn();
    EXPECT_LT(powers.back(), powers.front() / 10);
    {
        const SoundPlayer::Answer answer;
        playOn();
        EXPECT_GT(powers.back(), powers.front() / 2);
    }
    Clock::advance(60'000);
    playOn();
    EXPECT_GT(powers.back(), powers.front() / 2) << "after a long rest it is new again";
    Sound::takeOver(nullptr);
}

TEST_F(SoundPlayerTest, IsSilentWhenNothingWasLoaded) {
    load(false);
    player().setSound(true);
    EXPECT_EQ(play("stamp"), 0);
    player().setMusic(true);
    EXPECT_FALSE(player().music());
}

TEST_F(SoundPlayerTest, TracksFollowEachOtherBeforeTheirEnd) {
    const auto passUntilNextTrack = [this] {
        const Ref<const SoundChannel> track = player().music();
        int passed = 0;
        for (; player().music() == track; passed += 25) {
            EXPECT_TRUE(track->isPlaying());
            Clock::advance(25);
            Timer::runDue();
        }
        EXPECT_FALSE(track->isPlaying());
        return passed;
    };
    EXPECT_FALSE(player().music());
    player().playGyreloreMusic();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(passUntilNextTrack(), 9975);

    player().setAllMusicWeights(true);
    EXPECT_EQ(passUntilNextTrack(), 9975);
    std::set<int> heard;
    int last = 0, repeats = 0;
    for (int i = 0; i < 200; ++i) {
        const int track = passUntilNextTrack();
        repeats += std::exchange(last, track) == track;
        heard.insert(track);
    }
    EXPECT_EQ(heard, (std::set{9975, 10'975, 11'950, 12'850, 13'875}));
    EXPECT_LT(repeats, 30) << "hardly ever the same again";
}

TEST_F(SoundPlayerTest, MusicRestsWhileTheGameIsAwayOrItIsOff) {
    const auto isSilent = [this] {
        Clock::advance(60'000);
        Timer::runDue();
        return !player().music();
    };
    player().handleActivate();
    EXPECT_TRUE(isSilent()) << "not before the player has pressed Start";
    player().playGyreloreMusic();
    player().handleDeactivate();
    player().handleActivate();
    EXPECT_TRUE(player().music());
    player().handleDeactivate();
    EXPECT_TRUE(isSilent());
    player().setMusic(false);
    player().handleActivate();
    EXPECT_TRUE(isSilent());
    player().setMusic(true);
    EXPECT_FALSE(isSilent());
}
