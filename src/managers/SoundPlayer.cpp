/*
 * Loads effects when they are first asked for and keeps them by code, while music runs as a chain:
 * each track sets a timer that picks the next. Every start of music first stops the old channel
 * and timer, so there is one chain at most.
 */
#include "managers/SoundPlayer.h"

#include "managers/Assets.h"
#include "service/chance.h"

namespace {
constexpr double MUSIC_VOLUME = .1;
constexpr double BEGINNING = 25;  // milliseconds: every track has a little silence before its first note

struct Track {
    const char* name;
    double overlap;  ///< milliseconds before its end at which the next track starts
};
constexpr std::array<Track, 5> TRACKS{
    {{"music_0", 25}, {"music_1", 25}, {"music_2", 50}, {"music_3", 150}, {"music_4", 125}}};
// The weights for all add up to 29, so "music_0" has a chance of 10 in 29 and "music_2" of 1 in
// 29.
constexpr std::array<double, 5> FOR_NEW_PLAYERS{1, 0, 0, 0, 0}, FOR_ALL{10, 5, 1, 8, 5};
}  // namespace

Single<SoundPlayer> SoundPlayer::player;

SoundPlayer::SoundPlayer() : weights_(FOR_NEW_PLAYERS) {}

void SoundPlayer::setAllMusicWeights(bool isReturningPlayer) {
    // `weights_` only points at the numbers, so both arrays must last as long as the player does.
    weights_ = isReturningPlayer ? FOR_ALL : FOR_NEW_PLAYERS;
}

void SoundPlayer::init(bool isMusic, bool isMute) {
    isMusic_ = isMusic;
    isSound_ = !isMute;
}

void SoundPlayer::playNewSound(std::string_view code, double volume, double pan, int variant) {
    if (!isSound_) return;
    auto effect = effects_.find(code);
    // An empty result is kept too, so a missing effect is not searched for again.
    if (effect == effects_.end())
        effect = effects_.emplace(code, Assets::manager->sounds("snd_" + std::string(code) + "_")).first;
    const auto& variants = effect->second;
    if (variants.empty()) return;
    const size_t any = size_t(Chance::next() * double(variants.size()));
    // The default -1 turns into a huge `size_t` and so falls through to the random index.
    variants[size_t(variant) < variants.size() ? size_t(variant) : any]->play(0, volume, pan);
}

void SoundPlayer::playGyreloreMusic() {
    stopGyreloreMusic();
    if (!isMusic_) return;
    const Track& track = TRACKS[size_t(Routines::findCellOfWeightedArray(weights_))];
    Sound* const music = Assets::manager->sound(track.name);
    if (!music) return;
    musChannel_ = music->play(BEGINNING, MUSIC_VOLUME);
    // A track of 60,000 ms with an overlap of 150 hands over after 59,850 ms.
    musicLoopTimer_.setDelay(music->milliseconds() - track.overlap);
    musicLoopTimer_.restart();
}

void SoundPlayer::stopGyreloreMusic() {
    if (musChannel_) musChannel_->stop();
    musChannel_ = nullptr;
    musicLoopTimer_.stop();
}

void SoundPlayer::setMusic(bool isOn) {
    isMusic_ = isOn;
    // Serves both directions: the old track is stopped before the switch is looked at.
    playGyreloreMusic();
}
