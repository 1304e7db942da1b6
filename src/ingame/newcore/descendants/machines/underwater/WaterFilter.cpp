/*
 * Turns rotation into coins. Whenever the machine has gathered enough angle,
 * handleCurrentStateCompletion works out what the finished cycles are worth and adds it to coins_,
 * whose callback drops the value as Coin items at the first outgoing joint. On screen, shaftAngle_
 * is the one angle behind all the paddles, and two gauges show the gathered angle and the speed.
 * The constructor has to set optimalOmegaChecker before insideInitVisuals runs, since the speed
 * gauge is built from it.
 */
#include "ingame/newcore/descendants/machines/underwater/WaterFilter.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<WaterFilter> waterFilter("WaterFilter");

static const UpgradeRule FILTERED_COIN{
    .paramName = "Produced coin value",
    .unitsName = "$",
    .paramExpl = "Produced coin value",
    .startValue = 5000,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double value, int, int) { return value + 5000; },
};

WaterFilter::WaterFilter()
    : paramCoinValue(*this, FILTERED_COIN),
      coins_(*this, {.hold = 1, .holdWhenCrowded = 10, .isMoney = true},
             [this](const auto& load) { dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, getMovedItemCoords(1))); }) {
    layersIds = {4};
    neededPhi2ChangeState = 1000;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(500);
    strengthInPurchaseGroup = 3;
    isNewUpgradeSystem = true;
    initLongTapController(Rect::at(-100, -300, 200, 400));
    unModifiedPoint4MomentaryButtons = {0, -90};
    moveButtonPoint = Point{};
    outPoint = {-90, 45};
}

void WaterFilter::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION7);
}

void WaterFilter::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // One call may stand for several finished cycles, so both the value and the count given to
    // coins_ scale with them. With an outputVal of 1, a coefficient of 5000 and 3 cycles, 15,000
    // goes in as 3 merged coins.
    const double value = numCyclesBetweenChecks * outputVal * getOutputCoefFromParams();
    countOutput(value, Earning::COINS_FROM_FILTERS);
    coins_.add(numCyclesBetweenChecks, value);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void WaterFilter::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_WAKEMACHINE_BODY, this, 0, -105);
    SeaLooks::addHalo(*this, {0, -100}, {540, 650}, SeaLooks::FIGURES, .3);
    const auto addPaddles = [this](Texture* picture, Point place) {
        for (int i = 0; i < 4; ++i)
            paddles_.push_back({Routines::buildImageFromTexture(picture, this, 0, place.y).get(), place.x, i * PI / 2});
    };
    addPaddles(Assets::DPW_WAKEMACHINE_MASHER, {41, -81});
    addPaddles(Assets::DPW_WAKEMACHINE_BOTTOMROTATOR, {23, -43});
    Routines::buildImageFromTexture(Assets::DPW_WAKEMACHINE_ROTOR, this, 0, -29);

    Sprite* cone = add(make<Sprite>(), {0, -81});
    for (Ref<WakeVis>& wake : wakes_) wake = cone->add(make<WakeVis>());

    phaseGauge_ = add(make<ArrowInformer>());
    speedGauge_ = add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega));
    phaseGauge_->moveTo(-116, -22);  // beside the squirrels' wheel, which would hide them
    speedGauge_->moveTo(116, -22);
}

void WaterFilter::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double phi = std::min(std::abs(phiGeneratedByThisFrame), 1.);  // faster would only flicker
    // One unit of angle turns the shaft by a twentieth of a circle, or 18 degrees. The remainder
    // keeps the angle within one turn, so that it does not lose precision over a long session.
    shaftAngle_ = std::fmod(shaftAngle_ + phi * 2 * PI / 20, 2 * PI);
    // Seen from the side, a turning paddle only slides left and right. With a reach of 41, the
    // four leads put the paddles at 41, 0, -41 and 0 when the shaft is at zero.
    for (const Paddle& paddle : paddles_) paddle.picture->setX(paddle.reach * std::cos(shaftAngle_ + paddle.lead));
    for (WakeVis* wake : wakes_) wake->doAnimStep(std::min(phi, .25));
    phaseGauge_->showValue(gatheredPhiInCurrentState, neededPhi2ChangeState);
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
