/*
 * Lays two strands of links from opposite ends of a wheel's diameter to a dragged point, and
 * places both again for each new point.
 */
#include "ingame/newcore/visuals/DraggedChainVis.h"

#include "ingame/newcore/visuals/ChainVis.h"
#include "service/display.h"
#include "service/plane.h"

DraggedChainVis::DraggedChainVis(Texture* link, double radius) : link_(link), radius_(radius) { touchable = false; }

void DraggedChainVis::setSecondCenter(Point end) {
    const Point across = Routines::rotatePointByAngle({radius_, 0}, Routines::getAngleFromTo({}, end));
    layLineOfLinks(*left_, across * -1, end);
    layLineOfLinks(*right_, across, end);
}

void DraggedChainVis::layLineOfLinks(Sprite& line, Point from, Point to) {
    line.moveTo(from);
    line.setRotation(Routines::getAngleFromTo(from, to));
    const double length = Routines::getDistBetweenPoints(from, to);
    // Rounding up keeps links at most PITCH apart: a length of 100 gives 3, each 33.3 on. Length 0
    // gives none, so nothing is divided by 0.
    const int links = int(std::ceil(length / ChainVis::PITCH));
    Routines::fillRowWithImages(line, links, link_, BOTTOM_CENTER);
    for (int i = 0; i < links; ++i) line.child(i)->setY(-i * length / links);
}
