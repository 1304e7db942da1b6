// The characters that the game can write in any language. A font's atlas holds their pictures in this order.
#pragma once

#include <string_view>

extern const std::string_view WESTERN_SYMBOLS;  // the first picture stands for every missing character
extern const std::string_view EASTERN_SYMBOLS;  // the names of three languages, which bring the rest themselves
