/*
 * Lays a row of equal segments straight up from the origin, then moves and turns the whole row so
 * that it leads from one point to the other.
 */
#include "ingame/newcore/visuals/underwater/AirPipeVisual.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

void AirPipeVisual::drawPipeFromTo(Point from, Point to) {
    const double length = Routines::getDistBetweenPoints(from, to);
    const int number = toWhole(std::min(std::ceil(length / 106), 1000.));
    Routines::fillRowWithImages(*this, number, Assets::DPW_AIRPIPESEGMENT, BOTTOM_CENTER);
    // A length of 250 gives 3 segments at steps of 83.3, each 84.3 high, so that neighbours
    // overlap by one unit and show no gap.
    for (int i = 0; i < number; ++i) {
        child(i)->setY(-length * i / number);
        child(i)->setHeight(length / number + 1);
    }
    moveTo(from);
    setRotation(Routines::getAngleFromTo(from, to));
}
