/*
 * Tests that numbers, text and bytes are written in a fixed layout and read back alike, and that
 * reading past the end gives zeros and a flag instead of a failure.
 */
#include "platform/ByteStream.h"

#include <gtest/gtest.h>

TEST(ByteStream, GivesBackWhatWasWritten) {
    ByteStream written;
    written.writeInt(0x01020384);
    written.writeDouble(-2.5);
    written.writeText("cog");
    written.writeByte(200);
    // The highest byte comes first: -2.5 is 0xC004 followed by six zero bytes.
    EXPECT_EQ(written.bytes(), (Bytes{1, 2, 3, 0x84, 0xC0, 4, 0, 0, 0, 0, 0, 0, 'c', 'o', 'g', 200}));

    ByteStream read(written.bytes());
    EXPECT_EQ(read.readInt(), 0x01020384u);
    EXPECT_EQ(read.readDouble(), -2.5);
    EXPECT_EQ(read.readText(3), "cog");
    EXPECT_EQ(read.readByte(), 200);
    EXPECT_FALSE(read.hasRunOut());
}

TEST(ByteStream, GivesZerosPastTheEnd) {
    ByteStream stream({1, 2, 3});
    EXPECT_EQ(stream.readDouble(), 0);
    EXPECT_TRUE(stream.hasRunOut());
    EXPECT_EQ(stream.readByte(), 0);
    // With the largest possible length, adding it to the position would wrap around.
    EXPECT_EQ(stream.readText(size_t(-1)), "");
}
