/*
 * Builds the light before its cover, so that the cover lies on top, and starts switched off.
 */
#include "ingame/newcore/visuals/gauges/SideBulb.h"

#include "managers/Assets.h"
#include "service/display.h"

SideBulb::SideBulb() : light_(Routines::buildImageFromTexture(Assets::DPW_SUBMARINELIGHT, this, 0, 0, TOP_LEFT)) {
    Routines::buildImageFromTexture(Assets::NEW_NARRMACH_SIDEBULBCOVER, this, 0, 0, TOP_LEFT);
    setSwitched(false);
}
