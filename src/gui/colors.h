// The palette's colours, for what is written or filled rather than painted.
#pragma once

namespace Colors {
constexpr uint32_t BRASS = 0xF4CC70, VERDIGRIS = 0x7FC2AE, NIGHT = 0x1C1319;
}
