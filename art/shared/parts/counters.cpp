// The wheels of counters: pale figures on dark drums.
#include "paintbox.h"

constexpr std::string_view SYMBOLS = "0123456789kmbtqQsSondUDT-z.";

PICTURE("w999_DigitInformerBase4new0000", 44, 56) {
    c.box(1.5, 2, 41, 52, 3).solid(BRASS, FINE);
    c.box(4.5, 5.5, 35, 45, 3).fill(INK);
    c.box(6, 7, 32, 42, 2)
        .fade(0, 7, 0, 49,
              {{0, NIGHT.deep}, {.3, mix(NIGHT.body, NIGHT.light, .5)}, {.6, NIGHT.body}, {1, NIGHT.deep}});
}

SERIES("w999_Digit4new", SYMBOLS.size(), 36, 48) {
    static const Font slab(SLAB);
    const std::string symbol(1, SYMBOLS[size_t(frame)]);
    if (frame < 10) return number(c, symbol, 18, 24, 27, ENAMEL.light, INK, 1);
    const double size = symbol == "m" ? 31 : 35;
    slab.write(c, symbol, 18 - slab.advance(symbol, size) / 2, symbol == "q" ? 34 : 38, size).fill(FLAME, 1);
}

// It stands on the frame between two drums, ringed in black: whoever overlooks it reads a hundred times too much.
PICTURE("w999_decimalPoint4new0000", 26, 26) { c.disc(13, 13, 4).fill(ENAMEL.light, 5); }
