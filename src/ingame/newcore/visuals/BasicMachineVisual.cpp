/*
 * Passes steps and starts on to a list of modifiers, which createImageModifier fills.
 */
#include "ingame/newcore/visuals/BasicMachineVisual.h"

void BasicMachineVisual::doAnimStep(double step) {
    for (const Ref<ImageModifier>& modifier : imageModifiers_) modifier->doAnimStep(step);
}

void BasicMachineVisual::doBackwardsAnimStep(double step) {
    for (const Ref<ImageModifier>& modifier : imageModifiers_) modifier->doBackwardsAnimStep(step);
}

void BasicMachineVisual::runAnimId(int animation, int cycles, double startPhi) {
    // The cast makes a negative number huge, so it is ignored like one past the end.
    if (size_t(animation) < imageModifiers_.size())
        imageModifiers_[size_t(animation)]->startAnimation(cycles, startPhi);
}

ImageModifier* BasicMachineVisual::createImageModifier(DisplayObject* piece, double cycle) {
    // The list holds a reference, so the plain pointer stays valid when the list grows.
    ImageModifier* modifier = imageModifiers_.emplace_back(make<ImageModifier>()).get();
    modifier->registerDob(piece, cycle);
    return modifier;
}

void BasicMachineVisual::runAnimations(int cycles) {
    for (const Ref<ImageModifier>& modifier : imageModifiers_) modifier->startAnimation(cycles);
}
