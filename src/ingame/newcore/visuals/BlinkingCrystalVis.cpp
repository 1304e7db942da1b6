/*
 * Stacks one clip behind the body and one in front of it, and lights one of them by chance until
 * its timer hides it.
 */
#include "ingame/newcore/visuals/BlinkingCrystalVis.h"

#include "platform/Clock.h"
#include "service/display.h"

BlinkingCrystalVis::BlinkingCrystalVis(Texture* body, const Textures& blinks) {
    behind_.clip = Routines::buildMCFromTextures(blinks, this, 0, 0, TOP_LEFT);
    Routines::buildImageFromTexture(body, this, 0, 0, TOP_LEFT);
    inFront_.clip = Routines::buildMCFromTextures(blinks, this, 0, 0, TOP_LEFT);
    for (Blink* blink : {&behind_, &inFront_}) blink->clip->setVisible(false);
}

void BlinkingCrystalVis::showRandomParticle() {
    // About one call in a hundred goes on, so glints come more often the more often this is
    // called.
    if (Chance::next() >= .01) return;
    Blink& blink = Chance::next() < .5 ? inFront_ : behind_;
    blink.clip->setFrame(int(4 * Chance::next()));
    blink.clip->setVisible(true);
    blink.end.setDelay(50 + 150 * Chance::next());
    blink.end.restart();
}
