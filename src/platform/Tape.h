#pragma once

#include <atomic>

#include "platform/ByteStream.h"

/// The device's rate, at which all is mixed. A frame is one moment of sound: a sample for each channel.
constexpr int FRAMES_PER_SECOND = 48000;

/// An Ogg Vorbis file in memory, of which only the headers have been read.
struct Recording {
    std::shared_ptr<const Bytes> ogg;
    int channels;
    double framesPerSecond;  ///< as it was recorded
    int64_t length;          ///< in frames of the device

    bool isShort() const;  ///< stays unpacked after its first playing

    static std::optional<Recording> read(Bytes ogg);  ///< nothing when it is no Ogg Vorbis file
};

/// Unpacked sound in a ring: the whole of a short recording, for all its playings, or the next seconds of one
/// playing of a long recording. One thread unpacks while others read.
class Tape {
public:
    Tape(const Recording& recording, int64_t from);  ///< the frame where the playing begins
    ~Tape();

    void unpack(int64_t playedTo);  ///< as far as there is room

    /// Frame n lies at n % size, from its unpacking until it has been played.
    int64_t unpackedTo() const { return unpackedTo_.load(std::memory_order_acquire); }
    const int16_t* samples() const { return samples_.get(); }
    size_t size() const { return size_; }
    int64_t length() const { return recording_.length; }
    size_t channels() const { return channels_; }

private:
    class Decoder;

    const Recording recording_;
    const size_t size_, channels_;
    const std::unique_ptr<int16_t[]> samples_;
    std::atomic<int64_t> unpackedTo_;
    std::unique_ptr<Decoder> decoder_;
};
