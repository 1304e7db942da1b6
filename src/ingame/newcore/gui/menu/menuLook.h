// The colours and the lettering that all parts of the menu share.
#pragma once

#include "gui/colors.h"
#include "gui/text/MultilangTextField.h"

namespace MenuLook {
using Colors::INK;
constexpr uint32_t WHITE = 0xFFFFFF, CREAM = 0xF4DFA8, GOLD = 0xECBE44, GREEN = 0x9FE3C8, RED = 0xF08A6C,
                   DIM = 0xB3A9A6;
constexpr uint32_t SILHOUETTE = 0x6A6266;  ///< tints the picture of what is too dear

/// A single line, which shrinks when it is too long. It is not translated.
constexpr TextStyle line(double size, double width, uint32_t color, TextAlign align = TextAlign::Center) {
    return {.maxWidth = width,
            .boxHeight = size * 1.3,
            .fontScale = size / 36,
            .color = color,
            .align = align,
            .isTranslatable = false};
}

/// A caption that is given in English, and changes with the language.
constexpr TextStyle phrase(double width) {
    TextStyle style = line(36, width, WHITE);
    style.isTranslatable = style.followsLanguage = true;
    return style;
}
}  // namespace MenuLook
