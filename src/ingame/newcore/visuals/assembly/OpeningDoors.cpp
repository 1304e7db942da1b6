/*
 * Builds a flap and its mirror image, and swings both open and back.
 */
#include "ingame/newcore/visuals/assembly/OpeningDoors.h"

#include "managers/Assets.h"
#include "service/display.h"

OpeningDoors::OpeningDoors() {
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(Assets::NEW_SHUTTERHALF, this, side * 32, 0, RIGHT)->setScaleX(side);
    for (UltimateTweener& swing : swings_) swing.setTwnMode(UltimateTweener::MODE_THEREANDBACK);
}

void OpeningDoors::openAndClose() {
    for (size_t i = 0; i < swings_.size(); ++i) {
        DisplayObject* const flap = children()[i];
        // A flap caught in mid-swing starts again from closed.
        flap->setRotation(0);
        // The left flap has scaleX -1 and turns by +90 degrees, the right one by -90, so both
        // inner ends go down.
        swings_[i].tweenItem2State(flap, 18, {.rotation = -flap->scaleX() * PI / 2});
    }
}
