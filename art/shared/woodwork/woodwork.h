// What the earliest edition is made of, in its world and in its icons: whittled wood, pegs and hemp.
#pragma once

#include "paintbox.h"

namespace woodwork {
constexpr Material SEASONED{LIMEWOOD.light, OAK.glint, OAK.light, OAK.body, OAK.deep};  // the dark wood

void peg(Canvas&, double x, double y, double radius = 3);
void timber(Canvas&, double x1, double y1, double x2, double y2, double width, const Material& = LIMEWOOD);
void lashing(Canvas&, double x, double y, double turn = 0, double length = 18);
void rope(Canvas&, double length);                                     // along the x axis
void crate(Canvas&, double x, double y, double width, double height);  // dovetailed
void thatch(Canvas&, double y, double half, double height);

// Things that turn, about the origin. A wheel is painted `size` times as large as it is shown, its lines too.
void spokedWheel(Canvas&, const Material&, double rim, double size = 1);  // four arms that clasp the axle
void plainWheel(Canvas&, const Material&, double rim, double size = 1);
void pegs(Canvas&, double rim, int count);
void windingKey(Canvas&, double size);

void basket(Canvas&);                   // its mouth lies at (0, -8)
void ore(Canvas&, double x, double y);  // a heap that lies on the point
void boulders(Canvas&);                 // a mine, 290 wide; it stands on (0, 30)
void mallet(Canvas&);                   // 100 high; it stands on the origin
void tub(Canvas&);                      // of a wagon that stands on the origin
void wagonWheel(Canvas&, double x, double y);
void patchedBalloon(Canvas&);  // from y = -68 to 58
void cask(Canvas&);            // of a pump, from y = -44 to 12
}  // namespace woodwork
