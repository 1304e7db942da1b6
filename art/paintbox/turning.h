// Things that turn. The game turns the picture, so they are shaded in rings, the same from every side.
#pragma once

#include <functional>

#include "canvas.h"

// The outside of a cogwheel, as a path. Two wheels mesh when the distance between their middles is the sum of their
// radii and their teeth are equally large.
Canvas& cogPath(Canvas&, double x, double y, double radius, int teeth, double turn = 0, double gap = LINE * .45);

void cog(Canvas&, const Material&, double x, double y, double radius, int teeth, int spokes, double turn = 0);
void wheel(Canvas&, const Material&, double x, double y, double radius, int spokes);  // without teeth
void hoop(Canvas&, const Material&, double x, double y, double inner, double outer);  // a ring with a rounded face
void nut(Canvas&, double x, double y, double radius);                                 // hexagonal, of steel
void coin(Canvas&, const Material&, double x, double y, double radius);               // without its number
void coin(Canvas&, const Material& rim, const Material& field, double x, double y, double radius);

// Stays still while the wheel under it turns, so it can carry the light that the wheel cannot.
void axleCap(Canvas&, const Material&, double x, double y, double radius);

// A thing painted about its origin, smeared over `arc` radians as if it turned fast. It reaches `radius` far.
void spun(Canvas&, double x, double y, double radius, double arc, const std::function<void(Canvas&)>& paint);
