/*
 * Slides a column of equal segments behind two caps, in proportion to the angle turned.
 */
#include "ingame/newcore/visuals/assembly/ArchymedesScrew.h"

#include "managers/Assets.h"
#include "service/display.h"

static constexpr double SCREW_SEGMENT = 39;

ArchymedesScrew::ArchymedesScrew(int numSegments, double lengthPerRadian) : phi2LengthCoef_(lengthPerRadian) {
    for (int i = 0; i < numSegments; ++i)
        Routines::buildImageFromTexture(Assets::NEW_EL_ARCHYMEDESEGM, thread_, 0, -SCREW_SEGMENT * i, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::NEW_EL_CONE1, this, 0, 3, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::NEW_EL_CONE2, this, 0, 3 - SCREW_SEGMENT * numSegments, BOTTOM_CENTER);
}

void ArchymedesScrew::doAnimStep(double phi) {
    const double shift = phi * phi2LengthCoef_ - thread_->y();
    // Keeps y above -39 and at most 0: from -30, a move of 20 makes the shift 50 and leaves -11.
    // Backwards, -5 and a move of -10 give -34.
    thread_->setY(SCREW_SEGMENT * std::floor(shift / SCREW_SEGMENT) - shift);
}
