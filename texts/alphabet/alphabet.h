// The characters that the game can write. A font's atlas holds their pictures in this order.
#pragma once

#include <string_view>

extern const std::string_view WESTERN_SYMBOLS;  // the first picture stands for every missing character
extern const std::string_view EASTERN_SYMBOLS;  // Chinese, Japanese, Korean: just those that occur in the texts
