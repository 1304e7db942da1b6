/*
 * Converts numbers to big-endian bytes and back by shifting, so the result doesn't depend on the
 * machine's own byte order. Doubles travel as their 64-bit pattern and return exactly.
 */
#include "platform/ByteStream.h"

#include <bit>

template <class Whole>
void ByteStream::write(Whole number) {
    std::array<uint8_t, sizeof(Whole)> bytes;
    // Fills from the last byte backwards: 0x12345678 becomes 12 34 56 78.
    for (size_t i = bytes.size(); i-- > 0; number = Whole(number >> 8)) bytes[i] = uint8_t(number);
    bytes_.insert(bytes_.end(), bytes.begin(), bytes.end());
}

template <class Whole>
Whole ByteStream::read() {
    Whole number = 0;
    // Checked for the whole number at once, so a truncated one gives 0, not a part of its value.
    if (has(sizeof(Whole)))
        for (size_t i = 0; i < sizeof(Whole); ++i) number = Whole(number << 8 | bytes_[position_++]);
    return number;
}

void ByteStream::writeInt(uint32_t value) { write(value); }
void ByteStream::writeDouble(double value) { write(std::bit_cast<uint64_t>(value)); }
uint32_t ByteStream::readInt() { return read<uint32_t>(); }
double ByteStream::readDouble() { return std::bit_cast<double>(read<uint64_t>()); }

std::string ByteStream::readText(size_t length) {
    // A text that is cut short is dropped entirely, and the rest of the stream with it.
    if (!has(length)) return {};
    const auto begin = bytes_.begin() + std::ptrdiff_t(position_);
    position_ += length;
    return {begin, begin + std::ptrdiff_t(length)};
}
