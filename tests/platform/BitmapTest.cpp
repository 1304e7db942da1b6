/*
 * Tests that bitmaps survive the way to PNG and back, that colours are multiplied by opacity with
 * exact rounding, and that damaged pictures are refused. For the other colour types the PNG files
 * are built by hand. There `pack` compresses a row, `chunk` adds length, type and checksum, and
 * `operator+` joins the pieces in the order in which a reader expects them.
 */
#include "platform/Bitmap.h"

#include <gtest/gtest.h>
#include <zlib.h>

namespace {
Bytes operator+(Bytes first, const Bytes& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

Bytes pack(const Bytes& plain) {
    // The size goes in as the room available and comes out as the bytes used, hence the resize
    // afterwards.
    uLongf size = compressBound(plain.size());
    Bytes packed(size);
    compress(packed.data(), &size, plain.data(), plain.size());
    packed.resize(size);
    return packed;
}

Bytes chunk(const std::string& type, const Bytes& data) {
    ByteStream chunk;
    chunk.writeInt(uint32_t(data.size()));
    chunk.writeText(type);
    chunk.writeBytes(data);
    // The checksum covers the type and the data but not the length, so it starts at byte 4 and
    // spans 4 bytes more than the data.
    chunk.writeInt(uint32_t(crc32(0, &chunk.bytes()[4], uInt(data.size() + 4))));
    return chunk.bytes();
}
}  // namespace

TEST(Bitmap, SurvivesAsPngWithEveryBit) {
    Bitmap bitmap(37, 20);
    // The factor is odd, so no two pixels are alike even after the cut to 32 bits, and the opacity
    // varies along with the colours.
    for (size_t i = 0; i < bitmap.pixels().size(); ++i) bitmap.pixels()[i] = uint32_t(i * 0x9E3779B1);
    const std::optional<Bitmap> back = Bitmap::fromPng(bitmap.toPng());
    ASSERT_TRUE(back);
    EXPECT_EQ(back->width(), 37);
    EXPECT_EQ(back->height(), 20);
    EXPECT_EQ(back->pixels(), bitmap.pixels());
}

TEST(Bitmap, MultipliesColoursByTheirOpacity) {
    for (uint32_t opacity = 0; opacity < 256; ++opacity)
        for (uint32_t colour = 0; colour < 256; ++colour) {
            Bitmap bitmap(1, 1, opacity << 24 | colour << 16 | 255 << 8 | colour);
            bitmap.multiplyByOpacity();
            // Colour 200 at opacity 128 gives 100.39 and so 100. A tie can't occur, as 255 is odd.
            // Green starts at 255 and must therefore end up equal to the opacity.
            const uint32_t expected = uint32_t(std::lround(colour * opacity / 255.));
            ASSERT_EQ(bitmap.pixel(0, 0), opacity << 24 | expected << 16 | opacity << 8 | expected);
        }
}

TEST(Bitmap, ReadsEveryColourType) {
    const struct {
        const char* name;
        uint8_t depth, type;
        Bytes more;  // chunks before the pixels
        // The row without its filter byte, for two pixels. With 2 bits each, 0x10 holds the
        // palette entries 0 and 1; the opacity list has one entry, so the second colour stays
        // opaque.
        Bytes row;
        uint32_t left, right;
    } cases[] = {
        {"grey, 1 bit", 1, 0, {}, {0x40}, 0xFF000000, 0xFFFFFFFF},
        {"grey, 16 bits", 16, 0, {}, {0x80, 0x80, 0, 0}, 0xFF808080, 0xFF000000},
        {"grey and alpha", 8, 4, {}, {0x80, 0xFF, 0x40, 0x20}, 0xFF808080, 0x20404040},
        {"colour", 8, 2, {}, {1, 2, 3, 4, 5, 6}, 0xFF010203, 0xFF040506},
        {"palette with alpha",
         2,
         3,
         chunk("PLTE", {1, 2, 3, 4, 5, 6}) + chunk("tRNS", {0x80}),
         {0x10},
         0x80010203,
         0xFF040506},
    };
    for (const auto& c : cases) {
        Bytes png = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'};
        // The header says 2 by 1 pixels, and the 0 put before the row means that it is unfiltered.
        png = png + chunk("IHDR", {0, 0, 0, 2, 0, 0, 0, 1, c.depth, c.type, 0, 0, 0}) + c.more +
              chunk("IDAT", pack(Bytes{0} + c.row)) + chunk("IEND", {});
        const std::optional<Bitmap> bitmap = Bitmap::fromPng(png);
        ASSERT_TRUE(bitmap) << c.name;
        EXPECT_EQ(bitmap->pixels(), (std::vector{c.left, c.right})) << c.name;
    }
}

TEST(Bitmap, RefusesDamagedPictures) {
    Bytes png = Bitmap(64, 64, 0x80FF8040).toPng();
    EXPECT_FALSE(Bitmap::fromPng({}));
    // Signature and header take 33 bytes, so this ends within the next chunk. The cut below takes
    // the closing chunk of 12 bytes and the tail of the one before.
    EXPECT_FALSE(Bitmap::fromPng({png.begin(), png.begin() + 40}));
    EXPECT_FALSE(Bitmap::fromPng({png.begin(), png.end() - 30}));
    png[png.size() / 2] ^= 1;
    EXPECT_FALSE(Bitmap::fromPng(png));
}
