#pragma once

#include "platform/ByteStream.h"
#include "platform/Ref.h"

/// One playing of a sound. Dropping it does not stop it.
class SoundChannel : public Counted {
public:
    void stop();
    bool isPlaying() const;
    void setVolume(double volume, double pan = 0);

private:
    friend class Sound;
    struct Voice;
    explicit SoundChannel(Ref<Voice> voice);
    ~SoundChannel() override;
    Ref<Voice> voice_;
};

/// A recording, unpacked when it is first played.
class Sound : public Counted {
public:
    static Ref<Sound> load(Bytes ogg);  ///< nothing when it is no Ogg Vorbis file
    ~Sound() override;

    double milliseconds() const;

    /// From an offset, `loops` more times after the first; volume from 0 to 1, pan from -1 (left) to 1
    /// (right). Any number of sounds, and the same one many times, play at once.
    Ref<SoundChannel> play(double fromMilliseconds = 0, int loops = 0, double volume = 1, double pan = 0);

private:
    struct Recording;
    explicit Sound(Ref<Recording> recording);
    Ref<Recording> recording_;
};
