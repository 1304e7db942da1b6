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

    /// Plays one recording of the effect: the given variant, or any when there is no such one. Pitch and volume
    /// vary a little. What was heard much of late is softer, and no more than two start at once.
    Ref<SoundChannel> playNewSound(std::string_view code, double volume = 1, double pan = 0, int variant = -1);

    /// As long as one lives, what is played answers a finger: it is always heard, and always as loud.
    struct Answer {
        Answer() { ++living; }
        ~Answer() { --living; }
        static inline int living = 0;
    };

    void playGyreloreMusic();                                  ///< a track picked afresh, when music is on
    const SoundChannel* music() const { return musChannel_; }  ///< the track being played

    void setSound(bool isOn) { isSound_ = isOn; }
    void setMusic(bool isOn);
    void setAllMusicWeights(bool isReturningPlayer);  ///< new players hear only one track, again and again

    void handleDeactivate() { stopGyreloreMusic(); }
    void handleActivate();

private:
    struct Effect {
        std::vector<Ref<Sound>> variants;
        double heard = 0;  ///< seconds at full volume; those of long ago have faded
        int64_t latestStart = -1000, startBefore = -1000;
    };

    void stopGyreloreMusic();

    std::map<std::string, Effect, std::less<>> effects_;
    Ref<SoundChannel> musChannel_;
    Timer musicLoopTimer_{0, 1, [this] { playGyreloreMusic(); }};
    std::span<const double> weights_;  // how likely each track is
    int track_ = -1;
    bool isSound_ = true, isMusic_ = true;
    bool hasMusicBegun_ = false;
};
