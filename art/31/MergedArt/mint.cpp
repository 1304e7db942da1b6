// The money machine, its coins, and the way that they take into the box.
#include "../../shared/woodwork/woodwork.h"

using namespace woodwork;

PICTURE("w031_ArchymedPart4new0000", 44, 39) {
    c.box(14, -9, 16, 57).column(OAK);
    for (double y = -9.75; y < 50; y += 19.5) c.from(7, y + 5).to(37, y - 4).tube(LIMEWOOD, 8, 2, ROUND);
}

// Holds the small wheel, whose axle is in its middle.
PICTURE("w031_MoneyMachineFarm4new0000", 170, 110) {
    for (double y : {20., 98.}) timber(c, 85, 55, 158, y, 12, SEASONED);
}

// Coins come out of its middle.
PICTURE("w031_MoneyProducer4new0000", 260, 230) {
    c.at(130, 115, [&] {
        crate(c, -94, -68, 150, 112);
        c.at(-19, 0, [&] { thatch(c, -68, 98, 42); });
        board(c, -104, 40, 170, 12, SEASONED);
        c.disc(0, 0, 28).fill(NIGHT.deep);
        c.disc(0, 0, 28).inside([&] { c.glow(0, 0, 34, FLAME, .9); });
    });
}

// An eighth of the closed door, hinged at the middle of the picture's upper edge.
PICTURE("w031_DoorClaw4new0000", 40, 28) {
    c.at(20, 25, [&] {
        const auto slat = [&]() -> Canvas& {
            return c.arc(0, 0, 26, -pi * .75, -pi / 2).to(4, -10).to(0, 0).to(-4, -10).close();
        };
        slat().fade(-10, -10, 5, -15, {{0, SEASONED.shade}, {.45, SEASONED.body}, {1, SEASONED.light}});
        slat().stroke(1.1, INK, 1, ROUND);
    });
}

PICTURE("w031_MoneyWindowOverlay4new0000", 70, 70) {
    c.disc(35, 35, 27).tube(BRASS, 6, SEAM);
    c.at(35, 35, [&] { around(c, 6, 0, [&](int) { c.disc(27, 0, 1.3).fill(BRASS.deep); }); });
}

// ---- gauges and counters -------------------------------------------------------------------------------------------

SERIES("w031_MoneyProgressGauge4new", 5, 10, 42) {
    c.box(0, 0, 10, 42).column(std::array{BRASS, VERDIGRIS, COPPER, COBALT, CORAL}[size_t(frame)], 0);
}

// A slot in the wall, with a corked tube in it.
PICTURE("w031_MoneyProgressOverlay4new0000", 20, 62) {
    c.box(4.5, 8, 11, 46).stroke(2, INK);
    c.box(7, 14, 1.8, 34, 1).fill(WHITE, 0, .45);
    for (double y : {4., 51.}) c.box(3, y, 14, 7, 2).column(SEASONED, SEAM);
}

PICTURE("w031_DigitInformerBase4new0000", 26, 30) {
    c.box(1.5, 1.5, 23, 27, 2).solid(OAK, FINE);
    c.box(3.5, 4, 19, 22, 2).fill(NIGHT.deep);
}

constexpr std::string_view SYMBOLS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ.-";

// The game shows them 5 above the middle of their cell. The point stands between two cells, the minus above a digit.
SERIES("w031_Digit4new", SYMBOLS.size(), 32, 32) {
    static const Font slab(SLAB);
    const std::string symbol(1, SYMBOLS[size_t(frame)]);
    if (frame < 10) return number(c, symbol, 16, 21, 15, ENAMEL.light, INK, 0, .2);
    if (symbol == ".") return c.disc(27.5, 28, 2.2).fill(ENAMEL.light, SEAM);
    if (symbol == "-") return c.box(4, 9, 9, 3, 1).fill(FLAME, 1);
    slab.write(c, symbol, 16 - slab.advance(symbol, 18) / 2, 27.5, 18).fill(FLAME);
}

// ---- coins ---------------------------------------------------------------------------------------------------------

// Each is worth twice the one before: its flower has a petal more, or it is of the next metal.
SERIES("w031_Coin4new", 16, 42, 42) {
    constexpr Material gold{WHITE, rgb(0xFFE080), rgb(0xFFD050), rgb(0xE0A030), BRASS.shade};
    const Material metal = std::array{BRASS, COPPER, STEEL, gold}[size_t(frame / 4)];
    c.at(21, 21, [&] {
        coin(c, BRASS, metal, 0, 0, 18);
        around(c, 5 + frame % 4, -pi / 2, [&](int) { leaf(c, 1, 0, 0, 11.5, 4).fill(metal.glint); });
        c.disc(0, 0, 2.4).fill(metal.shade);
    });
}

// Stretched from the machine at its lower edge to the box at its upper one; coins roll along its left edge.
PICTURE("w031_CoinTrack4new0000", 34, 192) {
    timber(c, 24, 168, 24, 44, 9, SEASONED);
    for (double y : {156., 56.}) lashing(c, 24, y, 0, 12);
}

// ---- the box -------------------------------------------------------------------------------------------------------

PICTURE("w031_MoneyPocket4new0000", 92, 64) {
    c.at(46, 32, [&] { basket(c); });
}

PICTURE("w031_MoneyReceiver4new0000", 144, 78) {
    crate(c, 10, 9, 124, 65);
    board(c, 4, 3, 136, 11, SEASONED);
}
