// What the pictures of the assembly line share: brickwork, castings and coal.
#pragma once

#include "paintbox.h"

constexpr Material COAL{rgb(0xC0C8F0), rgb(0x5C5878), rgb(0x302A40), rgb(0x201A2C), NIGHT.deep};
constexpr Color FOG = rgb(0x1E1622);

void bricks(Canvas&, double x, double y, double width, double height);
Canvas& casting(Canvas&, double x, double y, double width, double height, double cut);  // its upper corners cut off
void housing(Canvas&, double x, double y, double width, double height, double cut);     // blue, lined with brass
void lump(Canvas&, double x, double y, double radius, Chance&, double line = LINE);     // of coal

// Both stand on the origin.
void roofTooth(Canvas&);  // 140 wide to the right, 70 high
void chimney(Canvas&);    // 500 high
