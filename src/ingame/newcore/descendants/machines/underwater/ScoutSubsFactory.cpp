/*
 * Turns rotation into submarines. Finished cycles go into ships_, which hands its loads to launch
 * through the callback given in the constructor, and launch makes a single ScoutSub for a whole
 * load. The heading at that moment decides where it goes, so a tap affects later launches but no
 * ship already under way. The picture follows the same state: the ship in the cage gets more
 * opaque with the readiness of the batch, and the cage opens at a launch.
 */
#include "ingame/newcore/descendants/machines/underwater/ScoutSubsFactory.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSub.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static const Registered<ScoutSubsFactory> scoutSubsFactory("ScoutSubsFactory");

ScoutSubsFactory::ScoutSubsFactory()
    : ships_(*this, {.pause = 10, .isInRecord = true}, [this](const auto& load) { launch(load); }) {
    // These radians are 30 full turns.
    neededPhi2ChangeState = 60 * PI;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(200);
    strengthInPurchaseGroup = 2;
    setFootprint(Rect::at(-200, -200, 400, 200), 2048);
    moveButtonPoint = Point{};
}

// Stands here because the header only declares ArrowInformer, and destroying the Ref to it may
// need the full type.
ScoutSubsFactory::~ScoutSubsFactory() = default;

// In kits and saves, heading 0 is left and 2 is right.
void ScoutSubsFactory::initProperties(Arguments& from) {
    Machine::initProperties(from);
    heading = from.whole() == 0 ? -1 : 1;
}

void ScoutSubsFactory::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // Adding 1 turns the headings -1 and 1 into 0 and 2. loadProperties must read the three values
    // in this same order.
    for (double cell : {heading + 1., ships_.waiting().number, ships_.lastRelease}) to.write(cell);
}

void ScoutSubsFactory::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    heading = from.whole() == 0 ? -1 : 1;
    ships_.restore({from.numberSince("0.4.7")});
    ships_.lastRelease = from.numberSince("0.4.7");
}

void ScoutSubsFactory::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION2);
}

void ScoutSubsFactory::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may have ended since the last check, so all of them are added, not just one.
    ships_.add(numCyclesBetweenChecks);
}

// The ship starts at the yard's own position, with a first target 200 units ahead and 50 higher:
// from (1000, 300) with heading -1 it goes to (800, 250). With an outputVal of 3 and a load of 4,
// the one ship stands for 12.
void ScoutSubsFactory::launch(const OutputBatch::Load& load) {
    myFactory->create<ScoutSub>({x(), y(), x() + 200 * heading, y() - 50})->outputVal = outputVal * load.number;
    countOutput(load.number, Earning::SUBMARINES_PRODUCED);
    opening_->startUnlessRunning();
    initiateSound("subCreated", 0, 0, .25);
}

bool ScoutSubsFactory::reaction2MouseDown() {
    if (mouseController()->currentMousePoint().y < -100) {
        heading = -heading;
        showHeading();
    }
    return false;
}

std::string ScoutSubsFactory::buildInfoTextString() const {
    const double inMinute = getCyclesPerMinute() * outputVal;
    return joinLines({buildUpgradeLevelInfo(), buildOptimalRPMInfo(),
                      buildProductionInfo(inMinute, say(" subs per minute")),
                      sayAmount("Total subs produced: ", lifetimeEarnings), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ScoutSubsFactory::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    initMouseController();
    SeaLooks::addHalo(*this, {0, -40}, {540, 440});
    ship_ = buildImageFromTexture(Assets::DPW_SUBMARINEBODY, this);
    buildImageFromTexture(Assets::DPW_SHIPYARDCAGEBOTTOM, this, 0, -6, TOP_CENTER);
    Sprite* top = add(make<Sprite>());
    // The gesture moves the whole of top, so the lid, float, sign and gauge must be its children
    // to rise together.
    opening_ = addGesture(top, 2, {{.3, {.y = -100}}, {.6, {.y = -100}}});
    buildImageFromTexture(Assets::DPW_SHIPYARDCAGETOP, top, 0, 6, BOTTOM_CENTER);
    buildImageFromTexture(Assets::DPW_WATERBUILDINGBALOON, top, 0, -80, BOTTOM_CENTER);
    sign_ = buildImageFromTexture(Assets::DPW_SHIPYARDDIRSIGN, top, 0, -168);
    speedGauge_ = top->add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {0, -104}, .62);
    showHeading();

    Sways& blows = Sways::of(*this, true);
    for (double side : {-1, 1})
        for (double end : {-1, 1}) {
            // The upper arms belong to top and rise with it, the lower ones stay. The scale
            // mirrors one picture into four corners: side -1 with end -1 puts it at (-100, -51)
            // with scale (-1, 1).
            Sprite* arm = (end < 0 ? top : this)->add(make<Sprite>());
            arm->moveTo(100 * side, 51 * end);
            arm->setScale(side, -end);
            blows.swing(buildImageFromTexture(Assets::DPW_HAMMER, arm, 6, 0, RIGHT), Property::Rotation, -.15, .4,
                        Routines::randomNumberFromToIncl(2, 3));
        }
}

void ScoutSubsFactory::showHeading() {
    ship_->setScaleX(heading);
    sign_->setScaleX(heading);
}

void ScoutSubsFactory::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    ship_->setAlpha(ships_.getReadiness());
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
