/*
 * Flies a balloon between home_ and aim_, with its stay at the far end folded into the length of
 * each leg. startExploringPoint begins the way out, and takePlace derives the position from the
 * direction and the share of the leg done. completeLeg turns the balloon round: far out it picks
 * up coins, at home it raises a flag that handleCurrentStateCompletion uses to drop the load. A
 * tap on the way home drops the load early and sends the balloon out again.
 */
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/visuals/effects/PuffEffect.h"
#include "managers/Assets.h"
#include "service/MyPool.h"
#include "service/plane.h"

static const Registered<ScoutBalloon> scoutBalloon("ScoutBalloon");

// Just under 1, because legs and places are divided by 1 minus the wait.
static constexpr double LONGEST_WAIT = .999999999;

ScoutBalloon::ScoutBalloon() { layersIds = {6}; }

void ScoutBalloon::initProperties(Arguments& from) {
    CoinBalloon::initProperties(from);
    numMerged = from.number(1);
    objScaleX = from.number(1) < 0 ? -1 : 1;
    // Both ends start at the birthplace, so the distance is zero until an aim is given.
    home_ = aim_ = position();
}

void ScoutBalloon::saveProperties(SaveWriter& to) const {
    CoinBalloon::saveProperties(to);
    for (Point point : {home_, aim_}) to.write(point);
    // loadProperties reads these cells back in the same order, after the two points.
    for (double cell : {numFlightsMade, double(isHomeward), lastDroppedCoinTime_, draggedCoinVal, draggedCoinItems,
                        numMerged, boostTaps_, timePercentage2WaitOutside_})
        to.write(cell);
}

void ScoutBalloon::loadProperties(SaveReader& from) {
    CoinBalloon::loadProperties(from);
    for (Point* point : {&home_, &aim_}) *point = from.point();
    numFlightsMade = from.amount();
    isHomeward = from.flag();
    for (double* number : {&lastDroppedCoinTime_, &draggedCoinVal, &draggedCoinItems, &numMerged})
        *number = from.amount();
    boostTaps_ = std::max(0., from.numberSince("0.4.2"));
    // The clamp keeps a loaded wait out of the division by zero in takePlace.
    timePercentage2WaitOutside_ = std::clamp(from.numberSince("0.4.3"), 0., LONGEST_WAIT);
}

// ---- flights -------------------------------------------------------------------------------------------------------

void ScoutBalloon::startExploringPoint(Point aim) {
    aim_ = aim;
    isHomeward = false;
    // After 100 flights the wait is 1 - 1 / 2 = .5, so the leg is twice the distance; with no
    // flights made it is 0. The leg grows by a hundredth of the distance for each flight, and the
    // flying speed stays the same.
    timePercentage2WaitOutside_ = std::min(LONGEST_WAIT, 1 - 1 / (1 + .01 * numFlightsMade));
    beginLeg(Routines::getDistBetweenPoints(home_, aim_) / (1 - timePercentage2WaitOutside_));
}

void ScoutBalloon::calcStateInMoment(double ingameMoment) {
    CoinBalloon::calcStateInMoment(ingameMoment);
    takePlace();
}

void ScoutBalloon::takePlace() {
    const double fromHome = isHomeward ? 1 - getShareOfLeg() : getShareOfLeg();
    // With a wait of .5, a quarter of the way out puts it halfway, and from half the leg on the
    // cap holds it at the aim. Homeward it stays there for the first half and then flies.
    putAt(Routines::pointBetween(home_, aim_, std::min(1., fromHome / (1 - timePercentage2WaitOutside_))));
}

void ScoutBalloon::completeLeg() {
    isHomeward = !isHomeward;
    if (isHomeward) {
        if (numFlightsMade == 0) home_.y -= 100;  // from now on it keeps clear of its pump
        return pickUpCoins(1);
    }
    hasComeHome_ = true;
    performStartWorldCallback();
}

void ScoutBalloon::handleCurrentStateCompletion() {
    constexpr double BETWEEN_DROPS = 5;  // real seconds; until then the coin stays aboard
    CoinBalloon::handleCurrentStateCompletion();
    const double now = world().getRealTime();
    // The exchange stands first so that the flag is cleared even when the pause is not over; the
    // load then waits for a later homecoming. The absolute value also lets a clock that was set
    // back count as a pause.
    if (std::exchange(hasComeHome_, false) && std::abs(now - lastDroppedCoinTime_) > BETWEEN_DROPS) {
        lastDroppedCoinTime_ = now;
        sendCoinHome(home_);
    }
    showLoad();
}

// ---- coins ---------------------------------------------------------------------------------------------------------

void ScoutBalloon::sendCoinHome(Point from) {
    // The load is emptied as it is read, so a second call drops nothing.
    const double value = std::exchange(draggedCoinVal, 0), number = std::exchange(draggedCoinItems, 0);
    if (number <= 0) return;
    myFactory->create<Coin>({from.x, from.y, value, number})->startParabolicFall(home_, from == home_ ? 200 : 1000);
}

void ScoutBalloon::throwCoin() {
    rewardTap(world().getTapCoef());
    sendCoinHome(position());
    MyPool::show<PuffEffect>(position(), world().visualization->getTopLayer());
}

bool ScoutBalloon::reaction2MouseDown() {
    if (isHomeward) {
        throwCoin();
        startExploringPoint(aim_);  // it turns back where it is
        // What was left of the way home becomes what is done of the way out: with legs of 400, 100
        // done turns into 300, the same place. This relies on startExploringPoint leaving the
        // gathered value alone.
        gatheredPhiInCurrentState = std::max(0., neededPhi2ChangeState - gatheredPhiInCurrentState);
        showLoad();
    }
    return CoinBalloon::reaction2MouseDown();
}

bool ScoutBalloon::canGlueMachine(const Machine* other) const {
    const auto* balloon = as<const ScoutBalloon>(other);
    // Partners must fly the same way, have their aims on the same side of home and be less than
    // 500 apart.
    return balloon && balloon->isHomeward == isHomeward && (balloon->aim_.x < balloon->home_.x) == (aim_.x < home_.x) &&
           Routines::isDistBetweenPointsSmallerThan(position(), other->position(), 500);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ScoutBalloon::insideInitVisuals() {
    buildSilk(Assets::NEW_BALLOONBASE, this, 0);
    buildCoin(this, {0, 10});
    broughtCoin_->setScaleX(objScaleX);
    showLoad();
}

void ScoutBalloon::showLoad() {
    // A load kept aboard after a hurried homecoming is hidden on the way out.
    broughtCoin_->setVisible(isHomeward);
    CoinBalloon::showLoad();
}
