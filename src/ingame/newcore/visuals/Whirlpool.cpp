/*
 * Nests three copies of an image, and turns and grows them together in a single run.
 */
#include "ingame/newcore/visuals/Whirlpool.h"

#include "service/display.h"

Whirlpool::Whirlpool(Texture* whirl) {
    for (Ref<ImageModifier>& spin : spins_) {
        const int depth = count();
        const Ref<Image> image = Routines::buildImageFromTexture(whirl, this);
        image->setScale(1 - depth / 3.);
        image->setRotation(depth * PI / 6);
        spin = make<ImageModifier>();
        spin->registerDob(image, 1);
        // The images start at scales 1, 2/3 and 1/3 and end at 1, 2 and 3 full turns, so the
        // smallest spins fastest.
        spin->addAnimNode(1, {.rotation = (depth + 1) * 2 * PI});
    }
}

void Whirlpool::startAnimation() {
    for (const Ref<ImageModifier>& spin : spins_) spin->startAnimation(1);
}

void Whirlpool::doAnimStep(double step) {
    for (const Ref<ImageModifier>& spin : spins_) spin->doAnimStep(step);
}
