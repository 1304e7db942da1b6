/*
 * Builds a machine out of texture images and moves them as one bellows. insideInitVisuals creates
 * the parts and keeps references to those that move; showStroke, run at the end of building and
 * again on visual updates, works out their pose from the phase of the current state alone, so no
 * pose is stored.
 */
#include "ingame/newcore/descendants/machines/city/Bellows.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/city/BellowsVis.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<Bellows> bellowsClass("Bellows");

static const UpgradeRule BLOWING_POWER{
    .paramName = "Blowing power",
    .paramExpl = "Blowing power",
    .startValue = 1,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = [](double power, int, int) { return power + .5; },
    .nodeStep = [](double power, int nodes) { return power + 2 * nodes; },
};

Bellows::Bellows() : paramBlowingPower(*this, BLOWING_POWER) {
    ownOmega = 1;
    neededPhi2ChangeState = 2;
    layersIds = {6};
    intersectionFlags = 0;
    eftRect = intersectionRect = Rect::at(-20, -45, 40, 90);
    initLongTapController(intersectionRect);
    unModifiedPoint4MomentaryButtons = {-35, 0};
    isNewUpgradeSystem = true;
}

Bellows::~Bellows() = default;

void Bellows::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_BELLOWS, TYPE_DONOR);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

static constexpr int FOLDS = 6;

void Bellows::insideInitVisuals() {
    constexpr double HINGE = 22, MAST = -46;
    Routines::buildImageFromTexture(Assets::ART_BELLOW_HAND, this, MAST, -8);
    folds_ = add(make<BellowsVis>(Assets::ART_BELLOW_PART, FOLDS), {HINGE, 0});
    upperRod_ = Routines::buildImageFromTexture(Assets::ART_BELLOW_MOVE, this, MAST, 0);
    lowerRod_ = Routines::buildImageFromTexture(Assets::ART_BELLOW_MOVE, this, MAST, 0);
    Routines::buildImageFromTexture(Assets::ART_BELLOW_NOSE, this, HINGE, 0, LEFT);
    tank_ = Routines::buildImageFromTexture(Assets::ART_BELLOW_TANK, this, HINGE - 6, 0);
    addLoop(Routines::buildImageFromTexture(Assets::ART_BELLOW_PROP, this, MAST, -56), .5, {{.5, {.scaleX = -1}}});
    // Has to come last, because it uses the folds, both rods and the tank.
    showStroke();
}

void Bellows::showStroke() {
    // Runs from 1 to 0 and back to 1 over a state. With 2 needed, a phase of .5 gives .5, 1 gives
    // 0 and 2 gives 1 again, so one stroke joins the next without a jump.
    const double open = std::abs(1 - 2 * gatheredPhiInCurrentState / neededPhi2ChangeState);
    const double fold = PI / 24 * std::lerp(.2, 1, open);
    folds_->setAnglesInbetween(fold);
    // Six folds have five gaps; turning back by half their sum keeps the fan centred. Fully open,
    // a gap is 7.5 degrees and the shift 18.75.
    folds_->setRotation(-PI / 2 - fold * (FOLDS - 1) / 2);
    upperRod_->setY(-std::lerp(7, 32, open));
    lowerRod_->setY(-upperRod_->y());
    tank_->setScaleX(std::lerp(1.5, 1, open));
}

void Bellows::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    showStroke();
}
