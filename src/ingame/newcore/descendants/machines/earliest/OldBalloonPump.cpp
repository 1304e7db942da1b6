/*
 * Turns pumping cycles into balloons and sends each batch off as a single OldBalloon that stands
 * for many. Finished cycles gather in balloons_, which asks whether batchSize_ is reached and then
 * hands the load to releaseBalloons. A full batch doubles the size for the next, and too many
 * checks without one halve it, so the size follows the pump's speed and a fast pump creates fewer
 * objects.
 */
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/connectors/PusherConnector.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyStorage.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<OldBalloonPump> oldBalloonPump("OldBalloonPump");

static constexpr double NOZZLE = -41;
static constexpr int PATIENCE = 10;  // checks without a release before it settles for a smaller batch

static const UpgradeRule BALLOON_OUTPUT{
    .paramName = "Balloon production",
    .unitsName = "$",
    .paramExpl = "Value of coin, transported by balloon",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 5},
    .simpleStep = addDoubling(1),
};

// Both lambdas work on this object, and batchSize_ is initialised after balloons_, so they may run
// only once construction is done.
OldBalloonPump::OldBalloonPump()
    : paramBalloonOutput(*this, BALLOON_OUTPUT),
      balloons_(*this, {.pause = .5, .isReady = [this] { return balloons_.waiting().number >= batchSize_; }},
                [this](const auto& load) { releaseBalloons(load.number); }) {
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(180'000);
    // One balloon takes an angle of 200, about 32 turns.
    neededPhi2ChangeState = 200;
    numRequiredBasements = 0;
    strengthInPurchaseGroup = 3;
    outPoint = {0, -80};
    unModifiedPoint4MomentaryButtons = {107, 0};
    moveButtonPoint = Point{};
    setFootprint(Rect::at(-55, -56, 130, 74), 511);
    isNewUpgradeSystem = isReflectionButtonNeeded = true;
}

OldBalloonPump::~OldBalloonPump() = default;

// ---- pumping -------------------------------------------------------------------------------------------------------

void OldBalloonPump::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // A step may finish several cycles at once, so a load can be larger than batchSize_.
    balloons_.add(numCyclesBetweenChecks);
}

void OldBalloonPump::seldomActualizeParams() {
    // The count isn't reset here, so after the first cut each further check halves again: a size
    // of 8 becomes 4 at the 11th check, 2 at the 12th and 1 at the 13th. It never falls below 1.
    if (++checksSinceRelease_ > PATIENCE && batchSize_ >= 2) batchSize_ /= 2;
}

void OldBalloonPump::releaseBalloons(double number) {
    const Point out = position() + outPoint;
    const Machine* box = myFactory->find<OldMoneyStorage>();
    // The balloon hangs 100 above the box when it delivers. Without a storage it comes back to the
    // outlet.
    const Point drop = box ? box->position() - OldBalloon::BOX_FROM_DROP : out;
    // The value is set at release, so a later upgrade of the pump doesn't change balloons already
    // in the air.
    myFactory->create<OldBalloon>({out.x, out.y, number, drop.x, drop.y})->outputVal = getValueOfBalloon();
    countOutput(number, Earning::BALLOONS_PRODUCED);

    if (number < batchSize_) return;  // a save released them before the batch was full
    // Reached by full batches only, so sizes go 1, 2, 4, 8; at a steady speed each one takes twice
    // as long to fill.
    batchSize_ *= 2;
    checksSinceRelease_ = 0;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldBalloonPump::insideInitVisuals() {
    const auto& pictures = Assets::allTextures;
    showPicture("TEX_FARMCONSTRUCTION", this, {-40, 24}, BOTTOM_RIGHT);
    inflation_ = Routines::buildMCFromTextures(pictures.textures("TXS_BLOWINGBALLOON"), this, 0, NOZZLE, BOTTOM_CENTER);
    swelling_ = addLoop(inflation_, 1, {{.33, {.scaleY = 1.1}}, {.66, {.scaleY = .9}}});
    bellows_ = showPicture("TEX_PUMPBELLOWS", this, {20, 8}, BOTTOM_LEFT);
    showPicture("TEX_BALLOONMAKINGMACHINE", this);
}

void OldBalloonPump::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The bellows follow the end of the rod: 31 units out gives .8 + .2, their natural width. The
    // factor objScaleX turns the offset round for a mirrored pump.
    if (const PusherConnector* rod = findIncomingConnectionOfType<PusherConnector>())
        bellows_->setScaleX(.8 + (rod->endOfRod().x - x()) * objScaleX / 155);

    // While finished balloons wait for their batch the picture stays fully blown; otherwise it
    // shows the progress of the current cycle.
    const double share = balloons_.waiting().number > 0 ? 1 : gatheredPhiInCurrentState / neededPhi2ChangeState;
    const int before = inflation_->frame();
    inflation_->setFrame(toWhole(share * inflation_->numFrames()));
    // Each new frame sets the wobble back to its squeezed point, .9 high, so the balloon jolts as
    // it grows.
    if (inflation_->frame() != before) swelling_->setLambdaDirectly(.66);
}
