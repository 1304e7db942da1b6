/*
 * Turns an Ogg Vorbis file in memory into 16-bit samples at the device's rate. `Recording::read`
 * takes channels, rate and length from the raw bytes without starting the Vorbis library.
 * `Tape::unpack` pulls frames from a `Decoder`, which resamples what the library reads through
 * `MemoryFile`, and puts them into the ring. It moves `unpackedTo_` on after each frame, which is
 * how readers learn what they may play.
 */
#include "platform/Tape.h"

#include <vorbis/vorbisfile.h>

#include <cstring>

namespace {
using Frame = std::array<float, 2>;

constexpr int64_t LONGEST_TAPE = 1 << 17;  // almost three seconds

struct MemoryFile {
    const Bytes& bytes;
    size_t position = 0;

    static size_t read(void* to, size_t size, size_t count, void* file) {
        auto& [bytes, position] = *static_cast<MemoryFile*>(file);
        // Cut to what is left, so `position` never passes the end and this subtraction cannot
        // wrap.
        const size_t length = std::min(size * count, bytes.size() - position);
        std::memcpy(to, bytes.data() + position, length);
        position += length;
        return length / size;
    }
    static int seek(void* file, ogg_int64_t offset, int origin) {
        auto& [bytes, position] = *static_cast<MemoryFile*>(file);
        const size_t base = origin == SEEK_SET ? 0 : origin == SEEK_CUR ? position : bytes.size();
        const int64_t target = int64_t(base) + offset;
        if (target < 0 || target > int64_t(bytes.size())) return -1;
        position = size_t(target);
        return 0;
    }
    static long tell(void* file) { return long(static_cast<MemoryFile*>(file)->position); }
};
}  // namespace

std::optional<Recording> Recording::read(Bytes ogg) {
    const std::string_view text(reinterpret_cast<const char*>(ogg.data()), ogg.size());
    // Little-endian, so it starts from the last byte: 80 BB 00 00 gives 0xBB80, or 48000.
    const auto number = [&](size_t position, int bytes) {
        uint64_t value = 0;
        while (bytes-- > 0) value = value << 8 | ogg[position + size_t(bytes)];
        return double(value);
    };
    // The first page holds only the description; the last one tells how many frames there are up to its end.
    if (text.size() < 58 || !text.starts_with("OggS") || text.substr(28, 7) != "\1vorbis") return {};
    // Starting 14 bytes before the end leaves room for the 8-byte count at offset 6 of the page
    // found.
    const size_t lastPage = text.rfind("OggS", text.size() - 14);
    const int channels = ogg[39];
    const double framesPerSecond = number(40, 4);
    const double seconds = number(lastPage + 6, 8) / framesPerSecond;
    // A zero rate or an absurd count fails this comparison and gives length 0, refused below.
    // 441000 frames at 44100 are 10 seconds, so 480000 device frames.
    const int64_t length = seconds < 24 * 60 * 60 ? std::llround(seconds * FRAMES_PER_SECOND) : 0;
    if (framesPerSecond < 8000 || framesPerSecond > 192'000) return {};  // not a real rate, and very slow to convert
    if (channels == 0 || length == 0) return {};
    return Recording{std::make_shared<const Bytes>(std::move(ogg)), channels, framesPerSecond, length};
}

bool Recording::isShort() const { return length <= LONGEST_TAPE; }

/// Reads a recording at the device's rate; after its end there is silence.
class Tape::Decoder {
public:
    // `from` counts device frames, so `step_` converts it for the seek. `packed_` refers to the
    // bytes that `ogg_` keeps alive.
    Decoder(const Recording& recording, int64_t from)
        : ogg_(recording.ogg), packed_{*ogg_}, step_(recording.framesPerSecond / FRAMES_PER_SECOND) {
        isOpen_ = ov_open_callbacks(&packed_, &file_, nullptr, 0,
                                    {MemoryFile::read, MemoryFile::seek, nullptr, MemoryFile::tell}) == 0;
        if (isOpen_ && from > 0) ov_pcm_seek(&file_, std::llround(double(from) * step_));
    }
    ~Decoder() { close(); }

    /// A smooth curve through the recorded frames, so that another rate does not roughen the sound.
    Frame next() {
        // At 44100 the step is 0.91875: `time_` goes from 0 to 0.91875, then to 1.8375, which
        // takes in one frame and leaves 0.8375.
        for (; time_ >= 1; --time_) recent_ = {recent_[1], recent_[2], recent_[3], nextRecorded()};
        const float t = float(time_);
        Frame frame;
        for (size_t ear = 0; ear < frame.size(); ++ear) {
            // The curve passes through b at t = 0 and c at t = 1; a and d only shape its slopes.
            const float a = recent_[0][ear], b = recent_[1][ear], c = recent_[2][ear], d = recent_[3][ear];
            frame[ear] = b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
        time_ += step_;
        return frame;
    }

private:
    Frame nextRecorded() {
        if (isOpen_ && next_ == count_) unpackSome();
        if (!isOpen_) return {};
        // For mono the index is 0 again, so both ears get the same sample.
        const Frame frame{samples_[0][next_], samples_[isStereo_][next_]};
        ++next_;
        return frame;
    }

    void unpackSome() {
        next_ = 0;
        // A hole is a gap in the data, after which reading can go on; the end or another error
        // closes the file.
        do count_ = ov_read_float(&file_, &samples_, 4096, nullptr);
        while (count_ == OV_HOLE);
        if (count_ <= 0) return close();
        isStereo_ = ov_info(&file_, -1)->channels > 1;
    }

    void close() {
        if (std::exchange(isOpen_, false)) ov_clear(&file_);
    }

    const std::shared_ptr<const Bytes> ogg_;
    MemoryFile packed_;
    OggVorbis_File file_;
    bool isOpen_, isStereo_ = false;
    float** samples_ = nullptr;
    long next_ = 0, count_ = 0;

    const double step_;  // from one frame to the next, in recorded frames
    double time_ = 3;    // since `recent_[1]`, in recorded frames; 3 makes the first call read three frames
    std::array<Frame, 4> recent_{};
};

// A short recording is unpacked from 0 wherever this playing begins, since later playings use the
// same samples.
Tape::Tape(const Recording& recording, int64_t from)
    : recording_(recording),
      size_(size_t(std::min(recording.length, LONGEST_TAPE))),
      channels_(size_t(std::min(recording.channels, 2))),
      samples_(new int16_t[size_ * channels_]),
      unpackedTo_(recording.isShort() ? 0 : from) {}

Tape::~Tape() = default;

void Tape::unpack(int64_t playedTo) {
    int64_t frame = unpackedTo_;
    // Frames before `playedTo` may be overwritten. With 48000 played, a long tape fills up to
    // 179072, and frame 131072 lands in slot 0.
    const int64_t end = std::min(recording_.length, playedTo + int64_t(size_));
    if (frame >= end) return;
    if (!decoder_) decoder_ = std::make_unique<Decoder>(recording_, frame);
    // The release store follows the samples, so a reader that sees the new count also sees them.
    for (; frame < end; unpackedTo_.store(++frame, std::memory_order_release)) {
        const Frame unpacked = decoder_->next();
        for (size_t channel = 0; channel < channels_; ++channel)
            samples_[size_t(frame) % size_ * channels_ + channel] =
                int16_t(std::clamp(unpacked[channel], -1.f, 1.f) * 32767);
    }
    if (end == recording_.length) decoder_ = nullptr;
}
