#include "managers/SoundPlayer.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/chance.h"

namespace {
constexpr double MUSIC_VOLUME = .1;
constexpr double MUSIC_SCALE = 3.55;  // at its volume alone, the machines would drown it
constexpr double BEGINNING = 25;      // milliseconds: every track has a little silence before its first note
constexpr double VOLUME_SPREAD = .12, PITCH_SPREAD = .08;  // what is heard for an hour must never be quite the same
constexpr double EVENNESS = .7;                            // what is asked for softly must be heard on a phone, too
constexpr double WIDTH = .6;  // what happens at the edge of the screen is not lost on one ear

// However many machines run, the music and all that is new stand out: those in step are heard as two, and what never
// stops is a murmur.
constexpr int64_t AT_ONCE = 100;  // milliseconds
constexpr double MEMORY = 5000;   // milliseconds
constexpr double NEWS = .08;      // seconds of a sound, after which the ear begins to get used to it

double aboutOne(double spread) { return 1 + spread * (2 * Chance::next() - 1); }

struct Track {
    const char* name;
    double overlap;  ///< milliseconds before its end at which the next track starts
};
constexpr std::array<Track, 5> TRACKS{
    {{"music_0", 25}, {"music_1", 25}, {"music_2", 50}, {"music_3", 150}, {"music_4", 125}}};
constexpr std::array<double, 5> FOR_NEW_PLAYERS{1, 0, 0, 0, 0}, FOR_ALL{10, 5, 1, 8, 5};
}  // namespace

Single<SoundPlayer> SoundPlayer::player;

SoundPlayer::SoundPlayer() : weights_(FOR_NEW_PLAYERS) {}

void SoundPlayer::setAllMusicWeights(bool isReturningPlayer) {
    weights_ = isReturningPlayer ? FOR_ALL : FOR_NEW_PLAYERS;
}

void SoundPlayer::init(bool isMusic, bool isMute) {
    isMusic_ = isMusic;
    isSound_ = !isMute;
}

Ref<SoundChannel> SoundPlayer::playNewSound(std::string_view code, double volume, double pan, int variant) {
    if (!isSound_) return nullptr;
    auto found = effects_.find(code);
    if (found == effects_.end())
        found = effects_.emplace(code, Effect{Assets::manager->sounds("snd_" + std::string(code) + "_")}).first;
    auto& [variants, heard, latestStart, startBefore] = found->second;
    const int64_t now = Clock::milliseconds();
    if (variants.empty() || (now < startBefore + AT_ONCE && !Answer::living)) return nullptr;
    const size_t any = size_t(Chance::next() * double(variants.size()));
    Sound& sound = *variants[size_t(variant) < variants.size() ? size_t(variant) : any];

    const double wanted = std::pow(volume, EVENNESS);
    heard *= std::exp(double(latestStart - now) / MEMORY);
    const double share = Answer::living ? 1 : 1 / std::sqrt(1 + heard / NEWS);
    heard += wanted * wanted * sound.milliseconds() / 1000;
    startBefore = std::exchange(latestStart, now);
    return sound.play(0, 0, wanted * share * aboutOne(VOLUME_SPREAD), pan * WIDTH, aboutOne(PITCH_SPREAD));
}

void SoundPlayer::playGyreloreMusic() {
    stopGyreloreMusic();
    hasMusicBegun_ = true;
    if (!isMusic_) return;
    const int previous = std::exchange(track_, Routines::findCellOfWeightedArray(weights_));
    if (track_ == previous) track_ = Routines::findCellOfWeightedArray(weights_);
    const Track& track = TRACKS[size_t(track_)];
    Sound* const music = Assets::manager->sound(track.name);
    if (!music) return;
    musChannel_ = music->play(BEGINNING, 0, MUSIC_VOLUME * MUSIC_SCALE);
    musicLoopTimer_.setDelay(music->milliseconds() - track.overlap);
    musicLoopTimer_.restart();
}

void SoundPlayer::stopGyreloreMusic() {
    if (musChannel_) musChannel_->stop();
    musChannel_ = nullptr;
    musicLoopTimer_.stop();
}

void SoundPlayer::handleActivate() {
    if (hasMusicBegun_) playGyreloreMusic();
}

void SoundPlayer::setMusic(bool isOn) {
    isMusic_ = isOn;
    playGyreloreMusic();
}
