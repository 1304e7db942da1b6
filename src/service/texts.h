// Small helpers for taking texts apart. All texts are UTF-8.
#pragma once

namespace Routines {
/// Cuts the first character off a text and returns its bytes.
std::string_view takeSymbol(std::string_view& text);

/// Cuts off what stands before the first separator, and the separator too.
std::string_view takePart(std::string_view& text, char separator);

/// Whether a text begins with a Chinese, Japanese or Korean character.
inline bool isEastern(std::string_view text) { return text >= "\u2E80"; }

/// Whether a line may end between a character and what follows it. Chinese and Japanese have no spaces, and lines end
/// almost anywhere, but not inside a number or a western word, nor between a letter and a mark that belongs to it. In
/// other languages they end after spaces, and after the hyphens given.
bool mayEndLineAfter(std::string_view symbol, std::string_view rest, std::string_view hyphens = {});

/// Puts a sentence behind another one. Chinese and Japanese leave no space between them.
void addSentence(std::string& text, std::string_view sentence);

bool isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar);
}  // namespace Routines
