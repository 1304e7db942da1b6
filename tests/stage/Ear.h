#pragma once

#include <iosfwd>

#include "LoudnessMeter.h"
#include "platform/Mixer.h"

class Sound;

/// Takes the place of the sound device: hears what the game plays, in the game's own time, and measures it.
class Ear {
public:
    Ear();
    ~Ear();

    void hear(double seconds);  ///< the next seconds of the game
    void startAfresh();         ///< sounds that are playing go on, but all measurements are forgotten

    double startsAMinute() const;             ///< how many effects begin
    double musicInTheClear() const;           ///< the share of the music's power that stands out from the effects
    double loudness(const char* code) const;  ///< in LUFS
    void report(std::ostream& out) const;

    LoudnessMeter effects{true}, music{true}, all;

private:
    /// All recordings with one code.
    struct Channel {
        Mixer mixer;
        std::vector<std::shared_ptr<Voice>> voices;
        int starts = 0;
        LoudnessMeter meter;

        LoudnessMeter::Block hear(int64_t now);
    };

    void add(const Sound& sound, const std::shared_ptr<Voice>& voice);

    const std::vector<std::string> files_;
    std::map<std::string, Channel> channels_;
    double asked_ = 0;   // frames that have passed in the game
    int64_t heard_ = 0;  // those of them that were mixed
    double seconds_ = 0, musicPower_ = 0, clearPower_ = 0;
};
