// Small helpers for taking texts apart. All texts are UTF-8.
#pragma once

namespace Routines {
/// Cuts the first character off a text and returns its bytes.
std::string_view takeSymbol(std::string_view& text);

/// Cuts off what stands before the first separator, and the separator too.
std::string_view takePart(std::string_view& text, char separator);

/// It begins with a Chinese or Japanese mark that belongs to the letter before, and so may not begin a line.
bool beginsWithClosingMark(std::string_view text);

bool isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar);
}  // namespace Routines
