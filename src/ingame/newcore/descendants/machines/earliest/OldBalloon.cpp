/*
 * Flies a flock of merged balloons along repeated flights: up from start_ to top_, a stretch out
 * of sight, then down to drop_ with a coin. One angle, gatheredPhiInCurrentState, drives it all,
 * and the stage, the picture and the tap compare it with the angle of return. A finished flight
 * pays and plans the next from the drop point; a tap while the coin shows pays more and starts
 * anew from where the balloon is. Planning sets the points, the length of the leg and its split
 * together, so they must not be changed singly.
 */
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/earliest/OldCoin.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

static const Registered<OldBalloon> oldBalloon("OldBalloon");

static constexpr Point HANGING_COIN{0, 90};
static constexpr double FADING_PHI = 1;

OldBalloon::OldBalloon() {
    layersIds = {5};
    ownOmega = 1;
    intersectionFlags = 0;
    canHostGremlin = false;
}

OldBalloon::~OldBalloon() = default;

void OldBalloon::initProperties(Arguments& from) {
    Machine::initProperties(from);
    numMerged = from.number(1);
    // When no drop point is given, the balloon's own place serves, so the base must have read the
    // position first.
    drop_ = {from.number(x()), from.number(y())};
    defineNextFlightParams(position());
}

void OldBalloon::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(numMerged);
    to.write(drop_);
    to.write(numFlightsMade);
    // This writes drop_ a second time, and loadProperties skips those two numbers. Drop one
    // without the other and the values after it are misread.
    for (Point point : {start_, top_, drop_}) to.write(point);
    to.write(shareOfWayUp_);
}

void OldBalloon::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    numMerged = from.amount();
    drop_ = from.point();
    numFlightsMade = from.amount();
    start_ = from.point();
    top_ = from.point();
    from.skip(2);  // the drop point again
    // Kept within 0 and 1 so that the return always falls inside the flight.
    shareOfWayUp_ = std::clamp(from.number(), 0., 1.);
}

// ---- flights -------------------------------------------------------------------------------------------------------

void OldBalloon::defineNextFlightParams(Point start) {
    const double height = 600 + 50 * numFlightsMade;
    start_ = start;
    // Measured from the drop point, so the way down is exactly the height long, leaning by up to
    // 45 degrees. After 4 flights that is 800.
    top_ = drop_ + Routines::rotatePointByAngle({0, -height}, Routines::randomNumberFromToIncl(0, PI / 4));
    // Going down takes twice the angle per unit of distance. A first flight that starts at the
    // drop point needs 6 up and 12 down, so the share is a third.
    const double up = .01 * Routines::getDistBetweenPoints(start_, top_), down = .02 * height;
    beginLeg(up + down);
    // Has to follow beginLeg, since the share is taken of the leg's own length.
    shareOfWayUp_ = up / neededPhi2ChangeState;
}

// With a return at 6, the balloon rises until 2, fades until 3, is away until 6, appears until 7
// and then brings its coin.
OldBalloon::Stage OldBalloon::stage() const {
    const double phi = gatheredPhiInCurrentState, back = getPhiOfReturn();
    if (phi < back / 2) return phi < back / 2 - FADING_PHI ? RISING : FADING;
    return phi < back ? AWAY : phi < back + FADING_PHI ? APPEARING : BRINGING;
}

/// All flights of one step are taken to be as long as the first.
void OldBalloon::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    completeLeg();
}

void OldBalloon::completeLeg() {
    earn(numCyclesBetweenChecks * getMoneyOfFlight(), Earning::BALLOONS_BROUGHT);
    // Counted before planning because the height depends on it: three flights in one step raise
    // the next top by 150.
    numFlightsMade += numCyclesBetweenChecks;
    defineNextFlightParams(drop_);
    if (numCyclesBetweenChecks == 1) initiateSound("coinDrop", .5, .5, .5);
}

bool OldBalloon::reaction2MouseDown() {
    // Relies on the order of Stage: the stages before APPEARING carry no coin.
    if (stage() < APPEARING) return false;
    // The bonus comes on top of the normal pay, so a coefficient of 1 gives ten times the money of
    // the flight.
    const double bonusCoef = 9 * world().getTapCoef();
    world().earn(getMoneyOfFlight(), Earning::BALLOONS_BROUGHT);
    world().earn(getMoneyOfFlight() * bonusCoef, Earning::TAPS_ON_BALLOONS);
    world().countPlayersAct("manual_bloons_coins");
    ++numFlightsMade;
    // The interrupted flight counts as made, and the angle restarts at zero for a climb from the
    // present position, not from the drop point.
    gatheredPhiInCurrentState = 0;
    defineNextFlightParams(position());

    InstantTimesMarker::showBonus(world(), bonusCoef, position() + HANGING_COIN, drop_ + BOX_FROM_DROP);
    EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint());
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("coinBoosted");
    initiateSound("airBlow", 0, 0, .25);
    return true;
}

// ---- merging -------------------------------------------------------------------------------------------------------

bool OldBalloon::canGlueMachine(const Machine* other) const {
    // The cast relies on the base check having turned away other kinds of machine, so that check
    // stays first. Balloons out of sight may be 1500 apart, since their jump isn't seen; the
    // others must be within 500.
    return Machine::canGlueMachine(other) && static_cast<const OldBalloon*>(other)->stage() == stage() &&
           Routines::getDistBetweenPoints(position(), other->position()) <= (stage() == AWAY ? 1500 : 500);
}

void OldBalloon::absorb(const Flock& other, double share) {
    Flock::absorb(other, share);
    // Added whole whatever the share, so merging loses no earnings.
    lifetimeEarnings += other.lifetimeEarnings;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldBalloon::insideInitVisuals() {
    initMouseController();
    body_ = add(make<Sprite>());
    showPicture("TEX_BALLOON", body_);
    coin_ =
        Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_COIN"), body_, HANGING_COIN.x, HANGING_COIN.y);
    coin_->setVisible(false);
}

void OldBalloon::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double phi = gatheredPhiInCurrentState, back = getPhiOfReturn();
    // Touch is enabled for just the stages that reaction2MouseDown accepts.
    const bool isReturning = touchable = phi >= back;
    const Point from = isReturning ? top_ : start_, to = isReturning ? drop_ : top_;
    const double t =
        isReturning ? Routines::shareOf(phi - back, neededPhi2ChangeState - back) : Routines::shareOf(phi, back / 2);
    // Only x is eased while y moves evenly, which bends the path.
    putAt({std::lerp(from.x, to.x, Routines::easeInAndOut(t)), std::lerp(from.y, to.y, t)});

    // The fade lasts FADING_PHI on each side of the hidden stretch: half a unit before vanishing
    // or after the return, the alpha is .5.
    body_->setAlpha(Routines::shareOf(isReturning ? phi - back : back / 2 - phi, FADING_PHI));
    body_->setRotation(.06 * std::sin(1.7 * totalPhiGeneratedByLifetime));
    coin_->setVisible(isReturning);
    OldCoin::showValue(*coin_, getMoneyOfFlight());
}
