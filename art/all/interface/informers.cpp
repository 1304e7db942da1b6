// Small signs that lie over machines and at the edge of the screen.
#include "symbols.h"

SERIES("w000_iconInformer4new", 4, 64, 64) {  // faster time, stronger taps, money, purchases
    constexpr Symbol bonuses[] = {clock, finger, coinSign, priceTag};
    c.disc(32, 32, 28).solid(BRASS);
    c.disc(32, 32, 23.5).solid(NIGHT, SUNK);
    paint(c, bonuses[frame], 32, 32, .92);
}

PICTURE("w000_pauseSymbol4new0000", 44, 44) { c.box(8, 6, 10, 32, 2).box(26, 6, 10, 32, 2).fill(CREAM, LINE); }
PICTURE("w000_bonusPlate4new0000", 92, 144) {
    c.box(3, 3, 110, 138, 14).solid(BRASS);
    c.box(7, 7, 110, 130, 11).solid(NIGHT, SUNK);
}
// Behind small text, so that it can be read on whatever the world shows
PICTURE("w000_captionShade4new0000", 24, 24) { c.box(1, 1, 22, 22, 8).fill(INK, 0, .72); }
PICTURE("w000_bonusTimeGauge4new0000", 12, 64) { c.box(2.5, 2.5, 7, 59, 3.5).column(PALE); }

// Shows which way a machine turns; the game writes its speed in the middle.
PICTURE("w000_rotationIndicator4deepwick0000", 92, 92) {
    const auto bow = [&](double width, Color color) { c.arc(46, 46, 38, -.86 * pi, -.22 * pi).stroke(width, color); };
    bow(11, INK);
    c.at(78, 27, .40 * pi, 1, [&] { c.poly({{12, 0, 1}, {-9, 12, 1}, {-9, -12, 1}}).fill(BRASS.light, 2); });
    bow(7, BRASS.light);
    c.box(13, 31, 66, 30, 15).fill(ENAMEL.light, SEAM);  // figures cannot be read against spokes
}

PICTURE("w000_sentrySymbol4deepwick0000", 64, 56) {  // a spyglass on its stand
    c.from(32, 30).to(18, 52).from(32, 30).to(46, 52).tube(OAK, 4.5, 2, ROUND);
    c.at(32, 24, -.22, 1, [&] {
        c.box(-26, -5, 20, 10, 2).barrel(COPPER);
        c.box(-8, -7, 20, 14, 2).barrel(BRASS);
        c.box(11, -9.5, 15, 19, 2).barrel(COPPER);
    });
}

// Sparks round a machine: a star that circles a boosted one and a glint that rises from an upgraded one.
static void star(Canvas& c, int points, double inner, const Material& m) {
    starPath(c, 24, 24, points, 19, inner, 1.5).solid(m, {.edge = 1.5});
}
PICTURE("w000_bonusParticles4deepwick0000", 48, 48) { star(c, 5, 9, LIT); }
PICTURE("w000_bonusParticles4deepwick0001", 48, 48) {
    c.glow(24, 24, 23, FLAME, .6);
    star(c, 4, 5, ENAMEL);
}

PICTURE("w000_highlightRay4new0000", 240, 40) {
    c.poly({{0, 40}, {240, 0}, {240, 40}}).fade(0, 0, 240, 0, {{0, FLAME, .8}, {.5, FLAME, .4}, {1, EMBER, 0}});
}
