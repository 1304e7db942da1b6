/*
 * Turns completed pumping cycles into balloons, collects them in a batch, and releases the batch
 * as a single balloon object that carries their number. The batch asks whether the drawn balloon
 * looks full before it lets go, so the animation takes part in the logic and not just in the
 * looks. The drawing in turn follows the readiness of the batch, one frame for each swelling. A
 * release sets the drawing back to its first frame, and the next inflation begins.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonPump.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicVaporCollector.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ClassicBalloonPump> classicBalloonPump("ClassicBalloonPump");

static constexpr double SWELLING_TIME = 3;  // seconds

/// Height of the balloon in each frame of its inflation, with one extra value at either end.
static constexpr std::array ANIM_HEIGHTS{0., 14., 29., 52., 71., 93., 106., 110.};
// Eight heights less the two extra ones leave six frames, 0 to 5. A frame's own height is
// therefore at its index plus one, and both neighbours exist even for frames 0 and 5.
static constexpr int LAST_FRAME = int(ANIM_HEIGHTS.size()) - 3;

// Both callbacks use inflation_, so the visuals must have been built before the batch can release
// anything.
ClassicBalloonPump::ClassicBalloonPump()
    : balloons(*this, {.pause = 3, .isReady = [this] { return looksFull(); }, .isInRecord = true},
               [this](const auto& load) { releaseBalloons(load.number); }) {
    numRequiredBasements = 0;
    neededPhi2ChangeState = 20;
    outPoint = {0, -110};
    setFootprint(Rect::at(-55, -150, 110, 130), 511);
    unModifiedPoint4MomentaryButtons = {0, -160};
}

void ClassicBalloonPump::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    balloons.save2Record(to);
}

void ClassicBalloonPump::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    balloons.loadFromRecord(from);
}

void ClassicBalloonPump::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 80);
    ConnectorPin* outlet = makeOneConnectionPin(110, -80, CONN_CLASSICSTEAM, TYPE_DONOR, .9);
    outlet->setShapeParams(SHAPE_RECT, 50, 50);
    outlet->additionalParamsAr = {42, -69};
    ConnectorPin* inlet = makeOneConnectionPin(-110, 80, CONN_CLASSICSTEAM, TYPE_ACCEPTOR, 1);
    inlet->setShapeParams(SHAPE_RECT, 50, 50);
    inlet->additionalParamsAr = {{}, {}, -42, -69};
    makeOneConnectionPin(0, -65, CONN_PUMPATTACHBOOSTER, TYPE_ACCEPTOR, 1);
}

std::string ClassicBalloonPump::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildTotalEarningsInfo(), buildBoostInfo()});
}

// ---- pumping -------------------------------------------------------------------------------------------------------

void ClassicBalloonPump::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    auto* booster = findIncomingConnectionOfType<StandardBoosterConnection>();
    // Several cycles may have ended since the last check, and the booster is charged for all of
    // them at once. Three cycles with a factor of 2 add six balloons; without a booster the factor
    // is 1.
    balloons.add(numCyclesBetweenChecks * (booster ? booster->spendOn(numCyclesBetweenChecks) : 1));
}

bool ClassicBalloonPump::looksFull() const {
    // While time is sped up, the batch need not wait for the drawing. Otherwise the smaller limit
    // applies, so that a clip with fewer than six frames can still count as full.
    return world().isSpeedingTime() || inflation_->frame() >= std::min(LAST_FRAME, inflation_->numFrames() - 1);
}

void ClassicBalloonPump::releaseBalloons(double number) {
    const Point out = position() + outPoint;
    const Machine* collector = myFactory->find<ClassicVaporCollector>();
    // The goods go to a point 450 above the collector. Without one, a pump at (0, 0) sends its
    // balloon out at (0, -110) and has the goods dropped at (0, -260).
    const Point drop = collector ? collector->position() - Point{0, 450} : out - Point{0, 150};

    // The order of these values is the one that ClassicBalloon::initProperties reads: place,
    // number, drop point.
    ClassicBalloon* balloon = myFactory->create<ClassicBalloon>({out.x, out.y, number, drop.x, drop.y});
    balloon->outputVal = outputVal * getOutputCoefFromParams();
    countOutput(number, Earning::BALLOONS_PRODUCED);
    inflation_->setFrame(0);
}

bool ClassicBalloonPump::reaction2MouseDown() {
    receiveImpulse2Transmit(world().getTapCoef(), 1);
    tapPulse_->startOrHurry();
    initiateSound("pumpSound", .4, 0, .5);
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicBalloonPump::insideInitVisuals() {
    initMouseController();
    inflation_ = Routines::buildMCFromTextures(Assets::ARX_BALLOONBLOWER_BLOWBALLOON, this, 0, -158, BOTTOM_CENTER);
    // The peak is at 1/3 and the trough at 2/3. The code that changes frames relies on both
    // moments and on these being nodes 1 and 2.
    swelling_ = addLoop(inflation_, SWELLING_TIME, {{1. / 3, {.scaleY = 1.2}}, {2. / 3, {.scaleY = .7}}});

    const Ref<Image> bellows = Routines::buildImageFromTexture(Assets::ART_BALLOONBLOWER_MIDDLE, this, 0, -70);
    addDrivenLoop(bellows, 3, {{1. / 3, {.scaleX = 1.15}}, {2. / 3, {.scaleY = 1.05}}});

    Routines::buildImageFromTexture(Assets::ART_BALLOONBLOWER_BOTTOM, this, 0, 0, BOTTOM_CENTER);
    const Ref<Image> top = Routines::buildImageFromTexture(Assets::ART_BALLOONBLOWER_TOP, this, 0, -92, BOTTOM_CENTER);
    tapPulse_ = addGesture(top, .4, {{.4, {.scaleX = 1.2}}, {.8, {.scaleX = .9, .scaleY = 1.2}}});
}

// At the peak of a swelling, the balloon changes to its next, larger frame, which begins at its trough: no jump shows.
void ClassicBalloonPump::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const int next = inflation_->frame() + 1;
    // Readiness limits the frame: at .5 it may rise to 3, and at 1 the product of 6 is cut to 5.
    // Even if readiness leaps ahead, the frame grows by one for each peak.
    if (next > std::min(toWhole(balloons.getReadiness() * (LAST_FRAME + 1)), LAST_FRAME) ||
        !swelling_->hasJustCrossedLambda(1. / 3))
        return;

    inflation_->setFrame(next);
    const double* height = &ANIM_HEIGHTS[size_t(next) + 1];
    // The peak is scaled by comparing this frame with the one before, the trough by comparing it
    // with the one after. For frame 3 the heights 52, 71 and 93 give 142/123, about 1.15, and
    // 142/164, about .87.
    swelling_->modNodeProperty(1, Property::ScaleY, 2 * height[0] / (height[-1] + height[0]));
    swelling_->modNodeProperty(2, Property::ScaleY, 2 * height[0] / (height[1] + height[0]));
    swelling_->setLambdaDirectly(2. / 3);
}
