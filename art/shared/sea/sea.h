// What the pictures of the sea share. Down here there is no square corner, and every machine brings its own light.
#pragma once

#include "paintbox.h"

constexpr Material SAND{rgb(0xCCC2DC), rgb(0xA498BC), rgb(0x84749A), rgb(0x665478), rgb(0x40345A)};
constexpr Color GASES[] = {FOAM, NEON, HELIUM};
constexpr Material FAR_CORAL = darker(CORAL);

void bubble(Canvas&, double x, double y, double radius, Color gas = FOAM);
void reefRock(Canvas&, const Material&, const Way& shape, int pores);
void contactShadow(Canvas&, double x, double y, double halfWidth);  // under what stands on the bed

// A brass hull with round ends, and a riveted hoop round one.
void hull(Canvas&, double x, double y, double width, double height, const Material& = BRASS);
void hullHoop(Canvas&, double x, double y, double height);

// The ribs of a shell, spread from the origin; upwards when the height is negative.
void scallop(Canvas&, const Material&, double halfWidth, double height, const Finish& = SMALL);

// A dark, framed slot about (x, y), for the figures or the bar that the game shows there.
void slit(Canvas&, double x, double y, double width, double height);

// All stand on the origin.
void captainsBase(Canvas&);  // 340 x 200
void dome(Canvas&);          // 130 x 70
void volcano(Canvas&);       // 330 x 150
void volcanoLight(Canvas&, Color);
