#pragma once

#include "platform/ByteStream.h"
#include "platform/Ref.h"

class Tape;
class Voice;
struct Recording;

/// One playing of a sound, which goes on even if its channel is dropped.
class SoundChannel : public Counted {
public:
    void stop();

private:
    friend class Sound;
    explicit SoundChannel(std::shared_ptr<Voice> voice) : voice_(std::move(voice)) {}

    const std::shared_ptr<Voice> voice_;  // shared with the threads that make it heard
};

/// A recording, unpacked when it is first played.
class Sound : public Counted {
public:
    static Ref<Sound> load(Bytes ogg);  ///< nothing when it is no Ogg Vorbis file
    ~Sound() override;

    double milliseconds() const;

    /// Once, from an offset to the end; volume from 0 to 1, pan from -1 (left) to 1 (right). Any number of sounds, and
    /// the same one many times, play at once.
    Ref<SoundChannel> play(double fromMilliseconds = 0, double volume = 1, double pan = 0);

    /// From now on, what is played goes to the listener instead of the audio device.
    using Listener = std::function<void(const Sound& sound, const std::shared_ptr<Voice>& voice)>;
    static void takeOver(Listener listener);

private:
    explicit Sound(Recording recording);

    const std::unique_ptr<const Recording> recording_;
    std::shared_ptr<Tape> tape_;  // of a short recording, for all its playings
};
