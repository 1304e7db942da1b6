// The letters of the game's texts, white, as the texts give them their colour.
#pragma once

#include <string>
#include <string_view>

constexpr double LETTER_HEIGHT = 50;  // of every picture

/// Pictures of these characters, numbered in their order from `first` on.
bool declareSeries(const std::string& series, int first, std::string_view symbols, const std::string& language,
                   const char* file = __builtin_FILE());

/// Pictures of the Chinese, Japanese or Korean characters in that language's texts, each named by its character.
bool declareLettersOf(const std::string& language);
