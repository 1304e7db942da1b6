/*
 * Tests which recording a sound player picks, how its music tracks follow one another and when the
 * music falls silent. Recordings of distinct lengths are written to a folder, loaded as assets and
 * handed to a new player before the tests run. A hook takes over whatever is started, notes its
 * length and puts its voice into a mixer, so that the tests compare lengths and count voices
 * instead of listening. The clock is moved by hand, and the due timers are run after it.
 */
#include "managers/SoundPlayer.h"

#include <gtest/gtest.h>

#include <set>

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Mixer.h"

namespace {
/// Recordings are told apart by their length.
class SoundPlayerTest : public testing::Test {
protected:
    void SetUp() override {
        Folder::place(files.path(), files.path());
        // The stamps last 100, 200 and 300 ms, the small one 400 and the tracks 10 to 14 seconds,
        // so a length names exactly one recording.
        for (int i = 0; i < 3; ++i) record("snd_stamp_" + std::to_string(i), 100 + 100 * i);
        record("snd_stampSmall_0", 400);
        for (int i = 0; i < 5; ++i) record("music_" + std::to_string(i), 10'000 + 1000 * i);
        load(true);
        Sound::takeOver([this](const Sound& sound, const std::shared_ptr<Voice>& voice) {
            latest = int(std::lround(sound.milliseconds()));
            voices.push_back(voice);
            mixer.add(voice.get(), 0);
        });
    }
    // The hook captures this fixture, so it has to go before the fixture does.
    void TearDown() override { Sound::takeOver(nullptr); }

    /// Only the headers, with eight frames a millisecond: silence, but of the right length.
    void record(const std::string& name, int milliseconds) {
        // An Ogg page header with one segment takes 28 bytes and the Vorbis identification packet
        // 30.
        Bytes ogg(58);
        const auto put = [&](size_t position, std::string_view text) {
            std::copy(text.begin(), text.end(), ogg.begin() + std::ptrdiff_t(position));
        };
        put(0, "OggS");
        put(28, "\1vorbis");
        ogg[39] = 1;
        // Both numbers are little-endian: the frame count at 6 and the rate at 40. For 300 ms the
        // count is 2400, or 0x960, stored as 0x60, 0x09, 0.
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

    /// Returns how many milliseconds the sound lasts.
    int play(const char* code, int variant = -1) {
        // Cleared first, so that 0 means that nothing was started.
        latest = 0;
        player().playNewSound(code, 1, 0, variant);
        return latest;
    }

    /// Voices end here only when they are stopped, as nobody unpacks them.
    size_t countVoices() {
        // One frame is mixed before the voices that are over are dropped, and the comma below
        // makes sure that the rest are counted after that.
        std::array<float, 2> frame;
        mixer.mix(frame.data(), 1, 1);
        return std::erase_if(voices, [](const auto& voice) { return voice->isOver(); }), voices.size();
    }

    const Folder files = Folder::own();
    int latest = 0;
    std::vector<std::shared_ptr<Voice>> voices;
    Mixer mixer;
};
}  // namespace

TEST_F(SoundPlayerTest, PlaysTheWantedVariantOrAnyOther) {
    EXPECT_EQ(play("stamp", 2), 300);
    std::set<int> heard;
    // Odd turns ask for variant 9, which was never recorded, and even ones for any. A 400 among
    // the lengths would mean that stampSmall was taken for a stamp.
    for (int i = 0; i < 50; ++i) heard.insert(play("stamp", i % 2 ? 9 : -1));
    EXPECT_EQ(heard, (std::set{100, 200, 300}));
    EXPECT_EQ(countVoices(), 51) << "however many there are";
    EXPECT_EQ(play("no such sound"), 0);
    player().setSound(false);
    EXPECT_EQ(play("stamp"), 0);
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
        // Holding the track keeps its address from being reused, so a new track can't be mistaken
        // for it.
        const Ref<const SoundChannel> track = player().music();
        int passed = 0;
        for (; player().music() == track; passed += 25) {
            Clock::advance(25);
            Timer::runDue();
        }
        // Voices end here only by being stopped, so a count of 1 shows that the previous track
        // was.
        EXPECT_EQ(countVoices(), 1);
        return passed;
    };
    EXPECT_FALSE(player().music());
    player().playGyreloreMusic();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(passUntilNextTrack(), 9975);

    player().setAllMusicWeights(true);
    // This still measures the track that was already playing when the weights changed.
    EXPECT_EQ(passUntilNextTrack(), 9975);
    std::set<int> heard;
    for (int i = 0; i < 200; ++i) heard.insert(passUntilNextTrack());
    // In steps of 25 ms, the tracks of 10 to 14 seconds give way 25, 25, 50, 150 and 125 ms before
    // their end.
    EXPECT_EQ(heard, (std::set{9975, 10'975, 11'950, 12'850, 13'875}));
}

TEST_F(SoundPlayerTest, MusicRestsWhileTheGameIsAwayOrItIsOff) {
    const auto isSilent = [this] {
        // A minute is longer than the longest track, so music that merely ran on would have had to
        // change by then.
        Clock::advance(60'000);
        Timer::runDue();
        return countVoices() == 0;
    };
    EXPECT_TRUE(isSilent()) << "not before the player has pressed Start";
    player().handleDeactivate();
    player().handleActivate();
    EXPECT_FALSE(isSilent()) << "but whoever comes back is welcomed";
    player().handleDeactivate();
    EXPECT_TRUE(isSilent());
    player().setMusic(false);
    player().handleActivate();
    EXPECT_TRUE(isSilent());
    player().setMusic(true);
    EXPECT_FALSE(isSilent());
}
