#pragma once

#include <span>

#include "platform/Single.h"
#include "platform/Sound.h"
#include "platform/Timer.h"

/// Plays the effects that machines, buttons and messages ask for by code, and the music: one track after another.
class SoundPlayer : public Counted {
public:
    static Single<SoundPlayer> player;

    SoundPlayer();
    void init(bool isMusic, bool isMute);  ///< as the player left the switches; nothing sounds yet

    /// Plays one recording of the effect: the given variant, or a random one if that doesn't exist.
    void playNewSound(std::string_view code, double volume = 1, double pan = 0, int variant = -1);

    void playGyreloreMusic();                                  ///< a track picked afresh, when music is on
    const SoundChannel* music() const { return musChannel_; }  ///< the track being played

    void setSound(bool isOn) { isSound_ = isOn; }
    void setMusic(bool isOn);
    void setAllMusicWeights(bool isReturningPlayer);  ///< new players hear only one track, again and again

    void handleDeactivate() { stopGyreloreMusic(); }
    void handleActivate() { playGyreloreMusic(); }

private:
    void stopGyreloreMusic();

    std::map<std::string, std::vector<Ref<Sound>>, std::less<>> effects_;
    Ref<SoundChannel> musChannel_;
    Timer musicLoopTimer_{0, 1, [this] { playGyreloreMusic(); }};
    std::span<const double> weights_;  // how likely each track is
    bool isSound_ = true, isMusic_ = true;
};
