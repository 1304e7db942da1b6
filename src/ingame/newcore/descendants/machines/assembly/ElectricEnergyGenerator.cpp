/*
 * Turns at a speed set by one upgradable parameter and the boost, and draws the storm that feeds
 * it. The constructor fixes the geometry and binds the parameter to its upgrade rule, and
 * getOmegaCoefFromParams turns its value into the speed factor. The pictures are built once, then
 * stepped on every visual update, where the two lightnings flash at random and the gauge follows
 * their number.
 */
#include "ingame/newcore/descendants/machines/assembly/ElectricEnergyGenerator.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/visuals/assembly/ArchymedesScrew.h"
#include "ingame/newcore/visuals/assembly/RotatingBallOverVertAxis.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<ElectricEnergyGenerator> electricEnergyGenerator("ElectricEnergyGenerator");

// Both steps grow with the nodes argument: at 0 a simple step leads from 4 to 4.5 and a node step
// adds 10, at 1 they add 1 and 20.
static const UpgradeRule GENERATOR_SPEED{
    .paramName = "Rotation speed",
    .unitsName = "RPM",
    .paramExpl = "Rotation speed",
    .startValue = 4,
    .nodes = {NodeFunctionParams::NATURAL, 2},
    .simpleStep = [](double value, int nodes, int) { return value + .5 * (nodes + 1); },
    .nodeStep = [](double value, int nodes) { return value + 10 * (nodes + 1); },
};

ElectricEnergyGenerator::ElectricEnergyGenerator() : paramRotSpeed(*this, GENERATOR_SPEED, UpgradedParam::AS_RPM) {
    ownOmega = 1;
    layersIds = {4};
    intersectionFlags = 1024;
    intersectionRect = {-50, -200, 50, 0};
    initLongTapController(intersectionRect);
    strengthInPurchaseGroup = 2;
    unModifiedPoint4MomentaryButtons = {60, 0};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = true;
}

void ElectricEnergyGenerator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_ROOFOFTOWER);
}

double ElectricEnergyGenerator::getOmegaCoefFromParams() const { return getBoostFactor() * paramRotSpeed.value(); }

std::string ElectricEnergyGenerator::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOwnRPMInfo(), buildBoostInfo()});
}

void ElectricEnergyGenerator::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    // The button belongs to the cog, not to this machine, so without a connected cog there is
    // none.
    if (auto* cog = findConnectedObjectOfType<Cogwheel>(false, true)) cog->createChainButton("Connect chain to a cog");
}

void ElectricEnergyGenerator::insideInitVisuals() {
    Sprite* mast = add(make<Sprite>());
    mast->setRotation(.5);
    const auto mount = [&](BasicMachineVisual* part, double y, double side = 1) {
        part->setY(y);
        part->setScaleX(side);
        embedVisual(part, true);
    };
    // The wheels mirror each other and turn in opposite directions. A loop ends after one full
    // turn, so its restart shows no jump.
    for (double side : {1, -1}) {
        const Ref<Image> wheel = Routines::buildImageFromTexture(Assets::NEW_EL_WHEEL, mast, side * 48, -32);
        addDrivenLoop(wheel, 2 * PI, {{1, {.rotation = side * 2 * PI}}});
    }
    mount(mast->add(make<RotatingBallOverVertAxis>()), -192);
    mount(mast->add(make<ArchymedesScrew>(4, 10)), -10);
    mount(mast->add(make<RotatingBallOverVertAxis>()), -192, -1);
    Routines::buildImageFromTexture(Assets::NEW_ELMACHINEBASE, mast, 0, 0, BOTTOM_CENTER);
    // The loop needs references: the first lightning is told from the second by its address, and a
    // copy would have another one. The first stands at x = -68, the second, mirrored, at 68.
    for (Ref<LighningAnim>& lightning : lightnings_) {
        const double side = &lightning == &lightnings_.front() ? 1 : -1;
        lightning = mast->add(make<LighningAnim>(), {side * -68, -350});
        lightning->setScaleX(side);
        lightning->startRunning();
    }
    gauge_ = add(make<ArrowInformer>());
    gauge_->setScale(.7);
}

void ElectricEnergyGenerator::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    int numStriking = 0;
    for (LighningAnim* lightning : lightnings_) {
        lightning->makeStep();
        numStriking += lightning->isRunning();
        // A resting lightning has a 2% chance per update to strike again. As the count is taken
        // before that, a new strike reaches the gauge at the next update.
        if (lightning->isRunning() || Chance::next() >= .02) continue;
        lightning->startRunning();
        initiateSound("electricity", 1, 0, .25);
    }
    // With two lightnings the value stays between 1 and 3 of 4, so the hand trembles without
    // reaching either end.
    gauge_->showValue(1 + numStriking, 4);
}
