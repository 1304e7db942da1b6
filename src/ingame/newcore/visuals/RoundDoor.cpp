/*
 * Draws a round door of eight claws hinged on a circle, with a rim over them. Starting it only
 * sets a phase; calls of makeStep then advance the phase and derive each claw's turn and size from
 * it, until it is cleared at the end.
 */
#include "ingame/newcore/visuals/RoundDoor.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

namespace {
constexpr int CLAWS = 8;
constexpr double EIGHTH = 2 * PI / CLAWS, STEP = .16;

struct Look {
    Texture *claw, *rim;
    double radius, rimRadius;
    int rimPieces;
};

Look lookOf(RoundDoor::Style style) {
    if (style == RoundDoor::OUTLET) return {Assets::ART_DOORCLAW, Assets::ART_MONEYROUNDDOORRIM, 53, 64, 1};
    if (style == RoundDoor::PORTAL) return {Assets::ART_PORTAL_CLAW, Assets::ART_PORTAL_ROUNDSEGMENT, 100, 116, CLAWS};
    return {Assets::allTextures.texture("TEX_DOORCLAW"), Assets::allTextures.texture("TEX_MONEYWINDOWOVERLAY"), 25, 35,
            1};
}
}  // namespace

RoundDoor::RoundDoor(double x, double y, Style style) {
    moveTo(x, y);
    const Look look = lookOf(style);
    // The claws have to be the first children, as tintClaws and makeStep reach them by index.
    for (int i = 0; i < CLAWS; ++i) {
        const Point hinge = Routines::rotatePointByAngle({0, -look.radius}, i * EIGHTH);
        Routines::buildImageFromTexture(look.claw, this, hinge.x, hinge.y, TOP_CENTER)->setRotation(i * EIGHTH);
    }
    for (int i = 0; i < look.rimPieces; ++i) {
        const Ref<Image> rim = Routines::buildImageFromTexture(look.rim, this);
        rim->setPivot(rim->width() / 2, look.rimRadius);
        rim->setRotation(i * EIGHTH);
    }
}

void RoundDoor::tintClaws(uint32_t rgb) {
    for (int i = 0; i < CLAWS; ++i) static_cast<Image*>(child(i))->setTint(rgb);
}

void RoundDoor::start(bool staysOpen) {
    staysOpen_ = staysOpen;
    phase_ = 0;
}

void RoundDoor::makeStep() {
    if (!phase_) return;
    // In steps of .16, the door is open by the 7th step and shut by the 32nd; one that stays open
    // takes 16.
    const double phase = *phase_ += STEP, end = staysOpen_ ? 2.5 : 5;
    const double opening = staysOpen_ ? std::min(phase / end, 1.)
                                      : Routines::getValFromPartiallyLinearFunction(phase, {{0, 0}, {1, 1}, {end, 0}});
    for (int i = 0; i < CLAWS; ++i) {
        // Fully open, claw i has turned back to the angle of claw i - 1 and shrunk to nothing.
        child(i)->setRotation((i - opening) * EIGHTH);
        child(i)->setScale(1 - opening);
    }
    if (phase >= end) phase_.reset();
}
