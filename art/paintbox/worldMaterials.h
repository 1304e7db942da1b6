// The materials of the worlds beyond the workshop, for their pictures and their icons.
#pragma once

#include "palette.h"

// Two for each: the city, the islands, the earliest edition, the assembly line, the sea
constexpr Material PLASTER{rgb(0xFFFDF2), rgb(0xFFF1D2), rgb(0xF2DBB0), rgb(0xC9A488), rgb(0x86626A)};
constexpr Material TILE{rgb(0xFFD9A8), rgb(0xF2A060), rgb(0xD9743A), rgb(0x9C4830), rgb(0x5A2828)};
constexpr Material CRAG{rgb(0xFCDCA8), rgb(0xE4A86C), rgb(0xB87650), rgb(0x784650), rgb(0x40283E)};
constexpr Material TURF{rgb(0xF0F8B4), rgb(0xB6DC62), rgb(0x70B244), rgb(0x3C7E44), rgb(0x22503C)};
constexpr Material LIMEWOOD{rgb(0xFFFAE4), rgb(0xFCE8B8), rgb(0xEECC90), rgb(0xB88854), rgb(0x6C4630)};
constexpr Material HEMP{rgb(0xFFF0B8), rgb(0xE8C868), rgb(0xC09C48), rgb(0x846434), rgb(0x4C3824)};
constexpr Material COBALT{rgb(0xE0F0FF), rgb(0x88BCEC), rgb(0x4480C8), rgb(0x2C5094), rgb(0x1C2850)};
constexpr Material BRICK{rgb(0xF0B490), rgb(0xB86C50), rgb(0x8C4438), rgb(0x602C30), rgb(0x3C1E28)};
constexpr Material CORAL{rgb(0xFFE0D0), rgb(0xFCA498), rgb(0xE06C80), rgb(0x984470), rgb(0x502C58)};
constexpr Material PEARL{WHITE, rgb(0xF4ECF4), rgb(0xCCC8E4), rgb(0x8888BC), rgb(0x4C4C84)};

// What a world shares with its icons, its medals and the start screen
constexpr Material STONE{rgb(0xC8A08A), rgb(0xA07868), rgb(0x7A5854), rgb(0x533C40), NIGHT.deep};
constexpr Material ICE{WHITE, rgb(0xE0FAFF), rgb(0x98DCF0), rgb(0x5498CC), rgb(0x345C98)};
constexpr Material CLOUD{rgb(0xFFF6DC), rgb(0xFFE4CC), rgb(0xE4C8DC), rgb(0xA4A8E0), rgb(0x8898DC)};
constexpr Material FUR{rgb(0xFFE8C0), rgb(0xFCB468), rgb(0xF08438), rgb(0xB05030), rgb(0x5A2828)};
constexpr Material GREMLIN{rgb(0xE6F0C0), rgb(0xA8BE78), rgb(0x6E8E58), rgb(0x43603F), rgb(0x243A2C)};
constexpr Color FOAM = rgb(0xC8FFF4), VENT = rgb(0x40E0E0), ABYSS = rgb(0x0A1840);
constexpr Color NEON = rgb(0xFF9860), HELIUM = rgb(0xC8F860);
