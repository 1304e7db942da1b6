/*
 * Turns rotation into coins. A completed cycle counts its value at once, while the coins go into
 * an OutputBatch that releases them at its own pace through releaseCoins. Earnings thus follow the
 * cycles and not the coin objects on screen. The upgraded price, the boost and outputVal make up
 * the value, and the doors, the squash and two gauges show the work.
 */
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/assembly/OpeningDoors.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ProducerOfCoin> producerOfCoin("ProducerOfCoin");

static const UpgradeRule STRUCK_COIN_VALUE{
    .paramName = "Coin value",
    .unitsName = "$",
    .paramExpl = "Value of produced coin",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 7, 7},
    .simpleStep = addDoubling(1),
};

ProducerOfCoin::ProducerOfCoin()
    : paramProducedCoinPrice(*this, STRUCK_COIN_VALUE),
      coins_(*this, {.ingamePause = 1, .hold = .1, .holdWhenCrowded = 10, .isMoney = true},
             [this](const auto& load) { releaseCoins(load); }) {
    layersIds = {2, 1};  // coins slide down between its back and its front
    // Must exist before the visuals are built, since the speed gauge takes its optimalOmega from
    // here.
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(10);
    // In radians, so a coin takes a little over three full turns (20 / 6.28 is about 3.2).
    neededPhi2ChangeState = 20;
    inPoint = {62, -168};
    outPoint = {62, -115};
    time4FullProcessing = .25;
    strengthInPurchaseGroup = 2;
    intersectionFlags = 1024;
    intersectionRect = Rect::at(-150, -250, 300, 250);
    initLongTapController(intersectionRect);
    eftRect = Rect::at(-165, -270, 330, 270);
    unModifiedPoint4MomentaryButtons = {-153, -264};
    moveButtonPoint = Point{};
    isBoostable = isReflectionButtonNeeded = isNewUpgradeSystem = true;
}

ProducerOfCoin::~ProducerOfCoin() = default;

void ProducerOfCoin::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFloorPin(*this);
}

// The last one cannot be sold: a count of 1 fails the test, while with two either may go.
bool ProducerOfCoin::isSellable() const { return world().calcObjectsOfType<ProducerOfCoin>() > 1; }

// ---- minting -------------------------------------------------------------------------------------------------------

double ProducerOfCoin::getOutputCoefFromParams() const { return 2 * getBoostFactor() * paramProducedCoinPrice.value(); }

void ProducerOfCoin::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may end between two checks, so the value covers them all: 3 cycles at an
    // outputVal of 1 and a coefficient of 2 make 6. The batch gets this total together with the
    // number of cycles, not a value for each coin.
    const double value = numCyclesBetweenChecks * outputVal * getOutputCoefFromParams();
    countOutput(value, Earning::FIRST_MACHINE);
    coins_.add(numCyclesBetweenChecks, value);
}

void ProducerOfCoin::releaseCoins(const OutputBatch::Load& load) {
    Coin* const coin = coins_.makeItem<Coin>(load, getMovedItemCoords(0));
    // The coin is bound to mover 0, at whose place it was made, before it is reported as entering.
    coin->attach2Mover(this, 0);
    receiveEnteringItem(coin);
    doors_->openAndClose();
    squash_->startAnimation(1);
    initiateSound("coinProducedSmall", .1, 0, .25);
}

void ProducerOfCoin::initializeItemProcessing(ItemTransported* item) {
    // Sharing the parent of the back sprite puts the coin on that layer, behind the body.
    item->jump2NewParent(distributedSprites[0]->parent());
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ProducerOfCoin::insideInitVisuals() {
    // This back is what distributedSprites[0] refers to elsewhere, so it has to be built before a
    // coin enters or the scale is applied.
    Image* back = addDistributedSprite()->add(make<Image>());
    back->setTint(0x48191C);
    back->moveTo(26, -156);
    back->setSize(72, 130);

    Sprite* body = add(make<Sprite>());
    squash_ = addGesture(body, .2, {{.5, {.scaleX = .97, .scaleY = 1.05}}});
    for (double x : {44., 74., 104.}) {
        const Ref<Image> piston = Routines::buildImageFromTexture(Assets::NEW_PISTONMOVER, body, x, -218);
        // Each piston draws its own loop length, so the three drift out of step: a chance of .25
        // gives 20 * .75 = 15 radians.
        addDrivenLoop(piston, neededPhi2ChangeState * (.5 + Chance::next()), {{.5, {.y = -40}}});
        Routines::buildImageFromTexture(Assets::NEW_PISTONBASE, body, x, -216);
    }
    Routines::buildImageFromTexture(Assets::NEW_MACHINEBASE, body, 0, 20, BOTTOM_CENTER);
    doors_ = body->add(make<OpeningDoors>(), {outPoint.x, -126});

    speedGauge_ = body->add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {-12, -182});
    cycleGauge_ = body->add(make<ArrowInformer>(), {92, -180});
}

void ProducerOfCoin::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    // The back is not a child of the body, so it is turned separately. A gauge at an objScaleX of
    // -1 gets -.85 or -.5 across; under a mirrored body the two signs cancel and the dial reads
    // the right way round.
    distributedSprites[0]->setScaleX(objScaleX);
    speedGauge_->setScale(.85 * objScaleX, .85);
    cycleGauge_->setScale(.5 * objScaleX, .5);
}

void ProducerOfCoin::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    cycleGauge_->showValue(gatheredPhiInCurrentState, neededPhi2ChangeState);
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
