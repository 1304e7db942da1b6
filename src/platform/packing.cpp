#include "platform/packing.h"

#include <zlib.h>

namespace {
constexpr size_t LONGEST_PACK = 24 << 20;  // a world in which 150,000 items have piled up takes 9 MB
constexpr int MOST_VALUES = 1000;          // each takes far more memory than it has bytes here

enum Kind : uint8_t { NOTHING, NO, YES, NUMBER, TEXT, LIST, RECORD, NUMBERS };

/// Seven bits to a byte, the lowest first; the top bit says that more follow.
void writeWhole(ByteStream& to, uint64_t number) {
    for (; number >= 0x80; number >>= 7) to.writeByte(uint8_t(number | 0x80));
    to.writeByte(uint8_t(number));
}

uint64_t readWhole(ByteStream& from) {
    uint64_t number = 0;
    for (int shift = 0; shift < 64; shift += 7) {
        const uint8_t byte = from.readByte();
        number |= uint64_t(byte & 0x7F) << shift;
        if (byte < 0x80) break;
    }
    return number;
}

// Most numbers of a save are small and whole and fit into a byte or two: as four times their absolute value, plus 2 if
// they are negative. A 1 announces any other number, with all its bits.
constexpr uint64_t NEGATIVE = 2, ANY = 1;

void writeNumber(ByteStream& to, double number) {
    const double size = std::abs(number);
    const uint64_t whole = size < double(1ull << 60) ? uint64_t(size) : 0;
    if (double(whole) == size) {
        writeWhole(to, whole << 2 | (std::signbit(number) ? NEGATIVE : 0));
    } else {
        writeWhole(to, ANY);
        to.writeDouble(number);
    }
}

double readNumber(ByteStream& from) {
    const uint64_t code = readWhole(from);
    if (code == ANY) return from.readDouble();
    return std::copysign(double(code >> 2), code & NEGATIVE ? -1 : 1);
}

void begin(ByteStream& to, Kind kind, size_t size) {
    to.writeByte(kind);
    writeWhole(to, size);
}

/// An element takes a byte at least: no more can follow than there are bytes.
size_t readSize(ByteStream& from) { return std::min<uint64_t>(readWhole(from), from.left()); }

void write(ByteStream& to, const Value& value) {
    if (value.isNothing()) to.writeByte(NOTHING);
    if (value.isFlag()) to.writeByte(value.flag() ? YES : NO);
    if (value.isNumber()) to.writeByte(NUMBER), writeNumber(to, value.number());
    if (value.isText()) begin(to, TEXT, value.text().size()), to.writeText(value.text());
    if (value.isList()) {
        begin(to, LIST, value.size());
        for (const Value& element : value.list()) write(to, element);
    }
    if (value.isRecord()) {
        begin(to, RECORD, value.size());
        for (const auto& [name, member] : value.record()) write(to, name), write(to, member);
    }
    if (value.isNumbers()) {
        begin(to, NUMBERS, value.size());
        for (const double number : value.numbers()) writeNumber(to, number);
    }
}

/// False when the bytes do not suffice or there is no room for more values. No `List` gets its memory in advance: each
/// of many nested ones may claim to hold all that is left.
bool read(ByteStream& from, Value& value, int& room) {
    if (--room < 0) return false;
    switch (from.readByte()) {
        case NO: value = false; break;
        case YES: value = true; break;
        case NUMBER: value = readNumber(from); break;
        case TEXT: value = from.readText(readSize(from)); break;
        case LIST:
            value.asList();
            for (size_t left = readSize(from); left > 0; --left)
                if (!read(from, value.asList().emplace_back(), room)) return false;
            break;
        case RECORD:
            value.asRecord();
            for (size_t left = readSize(from); left > 0; --left) {
                Value name;
                if (!read(from, name, room) || !read(from, value[name.text()], room)) return false;
            }
            break;
        case NUMBERS:
            value.asNumbers().resize(readSize(from));
            for (double& number : value.asNumbers()) number = readNumber(from);
            break;
        default: break;
    }
    return !from.hasRunOut();
}

uint32_t checksum(const Bytes& bytes) { return uint32_t(crc32(0, bytes.data(), uInt(bytes.size()))); }
}  // namespace

Bytes pack(const Value& value) {
    ByteStream stream;
    write(stream, value);
    stream.writeInt(checksum(stream.bytes()));
    return stream.takeBytes();
}

std::optional<Value> unpack(Bytes bytes) {
    constexpr size_t SUM_SIZE = 4;
    if (bytes.size() < SUM_SIZE || bytes.size() > LONGEST_PACK) return {};
    ByteStream sum({bytes.end() - SUM_SIZE, bytes.end()});
    bytes.erase(bytes.end() - SUM_SIZE, bytes.end());
    if (sum.readInt() != checksum(bytes)) return {};
    ByteStream stream(std::move(bytes));
    Value value;
    int room = MOST_VALUES;
    if (!read(stream, value, room) || stream.left() > 0) return {};
    return value;
}
