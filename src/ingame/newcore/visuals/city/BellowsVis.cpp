/*
 * Stacks the parts at one point and turns part i by i times the angle: at .2, the fourth stands at
 * .6.
 */
#include "ingame/newcore/visuals/city/BellowsVis.h"

#include "service/display.h"

BellowsVis::BellowsVis(Texture* part, int numParts) {
    for (int i = 0; i < numParts; ++i) Routines::buildImageFromTexture(part, this, 0, 0, BOTTOM_CENTER);
}

void BellowsVis::setAnglesInbetween(double angle) {
    for (int i = 0; i < count(); ++i) child(i)->setRotation(i * angle);
}
