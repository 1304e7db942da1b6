/*
 * Hangs eight links and an anchor in one sprite and registers two swings, which the base class
 * carries out at each step.
 */
#include "ingame/newcore/visuals/underwater/ChainWithAnchor.h"

#include "managers/Assets.h"
#include "service/display.h"

ChainWithAnchor::ChainWithAnchor() {
    constexpr int LINKS = 8, PITCH = 23;
    Sprite* chain = add(make<Sprite>());
    const Ref<Image> anchor =
        Routines::buildImageFromTexture(Assets::DPW_ANCHOR, chain, 0, (LINKS - 1) * PITCH, TOP_CENTER);
    for (int frame : {0, 1})  // those seen edge-on lie over their neighbours
        for (int i = frame; i < LINKS; i += 2)
            Routines::buildMCFromTextures(Assets::NEX_CHAINLINKS, chain, 0, i * PITCH)->setFrame(frame);
    swing(chain, Property::Rotation, -.05 * PI, .05 * PI, 10);
    // The anchor turns against the chain that carries it. With periods of 10 and 11 the two drift
    // in and out of step, so the motion does not look mechanical.
    swing(anchor, Property::Rotation, .03 * PI, -.03 * PI, 11);
}
