/*
 * Keeps one buffer with a single read position: writing appends at the end and leaves that
 * position alone. Every read passes through `has`, so a reader can take a whole record and ask
 * `hasRunOut` once afterwards.
 */
#pragma once

using Bytes = std::vector<uint8_t>;

/// Bytes that are written and read in order; numbers are big-endian. Reading past the end gives zeros, and `hasRunOut`
/// tells of it.
class ByteStream {
public:
    ByteStream() = default;
    explicit ByteStream(Bytes bytes) : bytes_(std::move(bytes)) {}

    void writeByte(uint8_t value) { bytes_.push_back(value); }
    void writeInt(uint32_t value);
    void writeDouble(double value);
    void writeText(std::string_view text) { bytes_.insert(bytes_.end(), text.begin(), text.end()); }
    void writeBytes(const Bytes& more) { bytes_.insert(bytes_.end(), more.begin(), more.end()); }

    uint8_t readByte() { return has(1) ? bytes_[position_++] : 0; }
    uint32_t readInt();
    double readDouble();
    std::string readText(size_t length);

    size_t left() const { return bytes_.size() - position_; }
    bool hasRunOut() const { return hasRunOut_; }
    const Bytes& bytes() const { return bytes_; }
    // Call it last: the bytes are gone, but the position stays where it was.
    Bytes takeBytes() { return std::move(bytes_); }

private:
    bool has(size_t count) {
        // Compares with what is left instead of adding to the position, which a huge count could
        // overflow.
        if (count <= left()) return true;
        // Jumps to the end so that later reads fail too: with 3 bytes left, `readInt` gives 0 and
        // so does the next `readByte`.
        position_ = bytes_.size();
        hasRunOut_ = true;
        return false;
    }
    template <class Whole>
    void write(Whole number);
    template <class Whole>
    Whole read();

    Bytes bytes_;
    // Never beyond the size while reading, or `left` would wrap around.
    size_t position_ = 0;
    bool hasRunOut_ = false;
};
