// The inside of the ground, for the game to tint.
#include "paintbox.h"

// The upper edge of a stratum: broken stones on the line where its rock begins, and others sunk into the rock.
PICTURE("w999_strataStones4new0000", 752, 220) {
    constexpr double ROCK = 60;
    constexpr Color GAP = rgb(0x907E98);
    Chance chance{8};
    const auto stone = [&](double left, double right, double top, double bottom) {
        const double tilt = chance(-4, 4), bite = (bottom - top) * .2;
        const Way shape{
            {left + chance(0, 3), bottom},       {left + chance(0, 6), top + tilt + bite},
            {left + chance(7, 14), top + tilt},  {left + (right - left) * chance(.3, .7), top - chance(0, bite)},
            {right - chance(7, 14), top - tilt}, {right - chance(0, 6), top - tilt + bite},
            {right - chance(0, 3), bottom}};
        bandTile(c, [&] {
            c.poly(shape).fill(WHITE);
            c.poly(shape).inside([&] { c.at(1.5, 3.5, [&] { c.poly(shape).fill(PALE.body); }); });
        });
    };
    bandTile(c, [&] { c.box(-1, ROCK - 9, 722, 10).fill(GAP); });
    for (double left = 0, right; left < 720; left = right) {
        right = left + chance(40, 130);
        if (right > 680) right = 720;
        const double x = right, length = chance(10, 90);
        bandTile(c, [&] {
            c.from(x, ROCK).to(x - 5, ROCK + length * .4).to(x + 3, ROCK + length * .6).to(x - 2, ROCK + length);
            c.stroke(1.6, GAP, .7);
        });
        stone(left, right, ROCK - chance(14, 40), ROCK + 1);
    }
    for (int i = 0; i < 9; i++) {  // smaller ones, sunk into the rock
        const double x = 80 * i + chance(0, 30), y = ROCK + chance(30, 140), width = chance(18, 50);
        bandTile(c, [&] { c.box(x + 1, y, width, 3, 1).fill(GAP, 0, .8); });
        stone(x, x + width, y - chance(6, 13), y);
    }
}
