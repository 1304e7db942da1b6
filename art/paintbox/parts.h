// Machine parts, each painted with one call; (x, y) is the middle of round things.
#pragma once

#include "canvas.h"

void plate(Canvas&, const Material&, double x, double y, double width, double height, double radius = 6);
void board(Canvas&, double x, double y, double width, double height, const Material& = OAK);  // with its grain
void rivet(Canvas&, const Material&, double x, double y, double radius = 3);
void rivets(Canvas&, const Material&, double x1, double y1, double x2, double y2, int count, double radius = 3);
void knob(Canvas&, const Material&, double x, double y, double radius, double line = LINE);
void rod(Canvas&, const Material&, double x1, double y1, double x2, double y2, double width);
void pipe(Canvas&, const Material&, const std::vector<Corner>& way, double width);       // bent at the rounded corners
void collar(Canvas&, const Material&, double x, double y, double width, double height);  // round an upright pipe
void flange(Canvas&, const Material&, double x, double y, double width, double height);  // round a level pipe
void spring(Canvas&, const Material&, double x, double top, double bottom, double width, int coils);
void chain(Canvas&, const Material&, double x, double top, int links, double length);  // hangs down from (x, top)
void rail(Canvas&, double x, double y, double length);  // a girder track; (x, y) is the left end of its running edge

void bezel(Canvas&, const Material&, double x, double y, double radius, double width);  // a round frame
void gloss(Canvas&, double x, double y, double radius, double strength = .3);           // shine on a round glass
void dial(Canvas&, double x, double y, double radius);                                  // a gauge without its needle
void gauge(Canvas&, double x, double y, double radius, double value);                   // value 0 to 1
void lamp(Canvas&, double x, double y, double radius, bool lit);  // lit, its halo reaches 3.4 times the radius
