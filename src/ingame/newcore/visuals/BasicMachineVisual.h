#pragma once

#include "platform/Sprite.h"
#include "service/ImageModifier.h"

/// A moving part of a machine's picture, stepped with the machine. It is touched as one piece.
class BasicMachineVisual : public Sprite {
public:
    bool isPhiBased = false;  ///< steps are angles that the machine turned, backwards too; otherwise seconds

    BasicMachineVisual() { isOneTarget = true; }

    virtual void doAnimStep(double step);  ///< a step backwards moves nothing
    void doBackwardsAnimStep(double step);
    void runAnimId(int animation, int cycles, double startPhi = 0);  ///< animations are numbered as they were made

protected:
    ImageModifier* createImageModifier(DisplayObject* piece, double cycle);
    void runAnimations(int cycles);  ///< all of them, from their start

private:
    std::vector<Ref<ImageModifier>> imageModifiers_;
};
