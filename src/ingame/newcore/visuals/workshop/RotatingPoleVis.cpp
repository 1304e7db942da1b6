/*
 * Fakes a pole turning in space with flat pictures: two arms with balls swap sides while a screw
 * turns between them. The order of building is the order of depth, so one arm passes behind the
 * column and the other in front.
 */
#include "ingame/newcore/visuals/workshop/RotatingPoleVis.h"

#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "managers/Assets.h"
#include "service/display.h"

static constexpr double TOP = -124, SHOULDER = 12, HALF_TURN = 5;
static constexpr Point BALL{60, -24};

RotatingPoleVis::RotatingPoleVis() : column_(make<LongScrewOfSegments>(Assets::ART_ARCHYMEDESCREW.get(), 3, 40)) {
    buildArm(1);
    add(column_)->setY(40);
    Routines::buildImageFromTexture(Assets::ART_CLAS_POLE_TOP, this, 0, TOP, TOP_CENTER);
    buildArm(-1);
    runAnimations(ImageModifier::FOREVER);
}

void RotatingPoleVis::doAnimStep(double step) {
    // The column runs its own animation, so it has to be given each step as well.
    column_->doAnimStep(step);
    BasicMachineVisual::doAnimStep(step);
}

// Each arm ends where the other began, so that nobody sees them jump back.
void RotatingPoleVis::buildArm(double side) {
    const Ref<Image> arm =
        Routines::buildImageFromTexture(Assets::ART_CLAS_POLE_ARM, this, side * SHOULDER, TOP, TOP_RIGHT);
    arm->setScaleX(-side);
    // Half way, the arm is at x = 0 with no width, as if seen end-on. It then widens to the other
    // side, which looks like a turn.
    createImageModifier(arm, HALF_TURN)->addAnimNode(1, {.x = -side * SHOULDER, .y = TOP, .scaleX = side});
    const Ref<Image> ball = Routines::buildImageFromTexture(Assets::ART_CLAS_POLE_BALL, this, side * BALL.x, BALL.y);
    createImageModifier(ball, HALF_TURN)->addAnimNode(1, {.x = -side * BALL.x, .y = BALL.y});
}
