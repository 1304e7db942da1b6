// The palette's colours, for what is written or filled rather than painted.
#pragma once

namespace Colors {
constexpr uint32_t BRASS = 0xF4CC70, VERDIGRIS = 0x7FC2AE, NIGHT = 0x1C1319;
constexpr uint32_t INK = 0x24141A, CHALK = 0xFFF8E8;  ///< lettering on what is light, and on what is dark
}  // namespace Colors
