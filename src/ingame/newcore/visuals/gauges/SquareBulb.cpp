/*
 * Lays the lit picture over the unlit one, so that hiding the upper is enough to switch off.
 */
#include "ingame/newcore/visuals/gauges/SquareBulb.h"

#include "managers/Assets.h"
#include "service/display.h"

SquareBulb::SquareBulb(Color color) {
    Routines::buildImageFromTexture(Assets::NEW_NARRMACH_FRONTBULF_OFF, this);
    lit_ = Routines::buildMCFromTextures(Assets::NEX_NARRMACH_FRONTBULBON, this);
    lit_->setFrame(color);
    setSwitched(false);
}
