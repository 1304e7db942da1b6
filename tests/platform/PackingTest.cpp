/*
 * Packs lists within lists by hand and checks that unpack() takes a modest depth and refuses lists
 * that go too deep or claim too much.
 */
#include "platform/packing.h"

#include <gtest/gtest.h>
#include <zlib.h>

TEST(Packing, RefusesListsThatWouldFillTheMemory) {
    const auto nested = [](int depth, std::string_view list, size_t rest) {
        ByteStream packed;
        while (depth-- > 0) packed.writeText(list);
        packed.writeBytes(Bytes(rest));
        // The sum covers every byte before it, so that a refusal is due to the lists.
        packed.writeInt(uint32_t(crc32(0, packed.bytes().data(), uInt(packed.left()))));
        return packed.takeBytes();
    };
    const std::string_view ofOne = "\5\1", ofMillions = "\5\xFF\xFF\x7F";
    EXPECT_TRUE(unpack(nested(100, ofOne, 1)));
    EXPECT_FALSE(unpack(nested(40'000, ofOne, 1)));
    EXPECT_FALSE(unpack(nested(150, ofMillions, 1'000'000)));
}
