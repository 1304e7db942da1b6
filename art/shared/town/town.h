// What the city's pictures and its icons share.
#pragma once

#include "paintbox.h"

constexpr Color DAWN = rgb(0xFFE2B0);

// Paint with the origin in the picture's middle, or at the foot of what stands in it
void centred(Canvas&, const Paint&);
void standing(Canvas&, const Paint&, double belowFoot = 6);  // 6 for all pieces of buildings

void roof(Canvas&, double half, double ridge, double height);  // of beaver-tail tiles with flaring eaves, on the origin
void window(Canvas&, double x, double y, double width, double height);
void masonry(Canvas&, double half, double top, double height);

// About the origin
void sunWheel(Canvas&);  // of radius 100
void sunFace(Canvas&);
void planet(Canvas&, double radius, const Material&, bool isRinged);
void mountain(Canvas&);  // 96 x 80
void fir(Canvas&, double x, double y, double height, Color);
