/*
 * Plays a flame at a random rate between 12 and 14, behind a base that is added after it.
 */
#include "ingame/newcore/visuals/assembly/TorchVis.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

TorchVis::TorchVis() {
    Routines::buildMCFromTextures(Assets::NEX_FLAME_ANIM, this, 0, -30)->play(12 + 2 * Chance::next());
    Routines::buildImageFromTexture(Assets::NEW_TORCHBASE, this);
}
