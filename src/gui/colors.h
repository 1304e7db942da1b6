// The colours of art/paintbox/palette.h that the code itself uses, for texts and filled areas.
#pragma once

namespace Colors {
constexpr uint32_t BRASS = 0xF4CC70, VERDIGRIS = 0x7FC2AE, SIGNAL = 0xDE7C5C, NIGHT = 0x1C1319;
constexpr uint32_t INK = 0x24141A, CHALK = 0xFFF8E8;  ///< for texts on a light ground, and on a dark one

/// The colour that lies `share` of the way from one to the other.
inline uint32_t blend(uint32_t from, uint32_t to, double share) {
    const auto channel = [&](int shift) {
        return uint32_t(std::lerp(from >> shift & 255, to >> shift & 255, share)) << shift;
    };
    return channel(16) | channel(8) | channel(0);
}
}  // namespace Colors
