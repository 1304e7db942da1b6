/*
 * Sends a balloon on endless expeditions that bring back coins. It rises once from its pump, then
 * repeats a cycle: out to a random point, a swirl in which it vanishes, a time away, a swirl back,
 * the way home to drop its load, and the return to a new point. setCurrentState starts each leg,
 * completeLeg does what is due at its end, and from_ and to_ hold its path. The load gathers in
 * draggedCoinVal and draggedCoinItems until letCoinGo empties it. A beacon, if there is one, sets
 * the drop point and shortens the time away.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonBeacon.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/numbers.h"
#include "service/plane.h"

static const Registered<ClassicBalloon> classicBalloon("ClassicBalloon");

static constexpr double SWIRL_PHI = 100;    // to vanish, and to come back
static constexpr double DROP_INTERVAL = 5;  // real seconds
static constexpr Point COIN_POINT{0, 70};
static constexpr int HIGH_LAYER = 5;
// The cap also keeps calcNeededPhi2StayAway finite: 1.01 to the power of 10,000 is about 1.6e43,
// but past some 70,000 flights the result would overflow a double.
static constexpr double MAX_FLIGHTS = 10'000;  // more than any player will see

ClassicBalloon::ClassicBalloon() {
    neededPhi2ChangeState = 150;
    layersIds = {1};  // it rises from behind its pump
}

ClassicBalloon::~ClassicBalloon() = default;

void ClassicBalloon::initProperties(Arguments& from) {
    Machine::initProperties(from);
    numMerged = from.number(1);
    creationPoint_ = position();
    raisePoint_ = position() - Point{0, 150};
    // Without arguments, goods are dropped at the raise point. A beacon found in the next line
    // takes precedence over both.
    dropGoodsPoint_ = {from.number(raisePoint_.x), from.number(raisePoint_.y)};
    registerBeacon(myFactory->find<ClassicBalloonBeacon>());
    // Needs raisePoint_, and has to come before a state is set, since the path is copied from
    // these points.
    defineRandomPoint2Explore();
    setCurrentState(RISE);
}

void ClassicBalloon::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (Point point : {creationPoint_, raisePoint_, flyTargetPoint_, dropGoodsPoint_}) to.write(point);
    to.write(currentStateId);
    for (double number :
         {numFlightsMade, lastDroppedCoinTime_, draggedCoinVal, draggedCoinItems, numMerged, boostTaps_})
        to.write(number);
}

void ClassicBalloon::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    for (Point* point : {&creationPoint_, &raisePoint_, &flyTargetPoint_, &dropGoodsPoint_}) *point = from.point();
    // This must follow the points, from which it builds the path. It does not begin a new leg, and
    // a phase number out of range becomes the nearest valid one.
    takePathOf(Phase(std::clamp<int>(from.whole(), RISE, RETURN)));
    for (double* number :
         {&numFlightsMade, &lastDroppedCoinTime_, &draggedCoinVal, &draggedCoinItems, &numMerged, &boostTaps_})
        *number = from.amount();
    numFlightsMade = std::min(numFlightsMade, MAX_FLIGHTS);
    // A loaded balloon is put in the high layer at once, even if it is still rising.
    layersIds = {HIGH_LAYER};
}

void ClassicBalloon::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    registerBeacon(myFactory->find<ClassicBalloonBeacon>());
}

void ClassicBalloon::registerBeacon(ClassicBalloonBeacon* beacon) {
    myBeacon_ = beacon;
    // Without a beacon, the drop point stays as it was.
    if (beacon) dropGoodsPoint_ = beacon->position() + Point{88, -320};
}

std::string ClassicBalloon::buildInfoTextString() const {
    const std::string coins = Routines::showNumberInAAFormat(numMerged * outputVal);
    // The time is known only after a return leg has set bigCyclePhi_. Until then, the text names
    // just the coins.
    const double seconds = std::floor(bigCyclePhi_ / (ownOmega * getOmegaCoefFromParams()));
    return say(bigCyclePhi_ > 0 ? "Brings _0_ coins every _1_" : "Brings _0_ coins",
               {coins, Routines::convertSeconds2TimeString(seconds)}) +
           '\n' + buildTotalEarningsInfo();
}

// ---- expeditions ---------------------------------------------------------------------------------------------------

void ClassicBalloon::takePathOf(Phase phase) {
    currentStateId = phase;
    // In the phases without travel, the balloon stays at its target. The lines below move one end
    // or both for the phases that do travel.
    from_ = to_ = flyTargetPoint_;
    if (phase == RISE) from_ = creationPoint_, to_ = raisePoint_;
    if (phase == OUTBOUND) from_ = raisePoint_;
    if (phase == HOMEWARD) to_ = dropGoodsPoint_;
    if (phase == RETURN) from_ = dropGoodsPoint_;
}

void ClassicBalloon::setCurrentState(Phase next) {
    takePathOf(next);
    // Two points that coincide would make a leg of zero length, and its share could not be
    // computed.
    const double way = std::max(1., Routines::getDistBetweenPoints(from_, to_));
    beginLeg(isTravelling() ? way : next == AWAY ? calcNeededPhi2StayAway() : SWIRL_PHI);
    // A full cycle has two ways, two swirls and one time away. With a way of 1000 and 500 away, it
    // is 2 * 1100 + 500 = 2700.
    if (next == RETURN) bigCyclePhi_ = 2 * (way + SWIRL_PHI) + calcNeededPhi2StayAway();
}

void ClassicBalloon::completeLeg() {
    switch (phase()) {
        case RISE:
            layersIds = {HIGH_LAYER};
            // Having cleared the pump, the balloon has its pictures moved to the new layer.
            distribute2Layers(myFactory->buildLayers4Object(*this));
            defineRandomPoint2Explore();
            break;
        case AWAY: endExpeditions(1); break;
        case HOMEWARD:
            dropCoinIfFPSAllows();
            // A new point is chosen before the next state is set, so the return already leads
            // there.
            defineRandomPoint2Explore();
            break;
        default: break;
    }
    // The phases follow one another in numerical order. RETURN goes back to VANISHING, so the rise
    // and the first way out happen once.
    setCurrentState(phase() == RETURN ? VANISHING : Phase(phase() + 1));
}

/// At most one leg per frame. Angle left over adds up to whole expeditions, each taken to be as long as the last.
void ClassicBalloon::handleCurrentStateCompletion() {
    const double expeditions = bigCyclePhi_ > 0 ? std::floor(gatheredPhiInCurrentState / bigCyclePhi_) : 0;
    if (expeditions > 0) {
        // With a cycle of 2700 and 6000 gathered, two expeditions take 5400 and leave 600. Setting
        // the cycle to zero sends the following frames back to single legs until the next return
        // measures it anew.
        gatheredPhiInCurrentState -= expeditions * std::exchange(bigCyclePhi_, 0);
        endExpeditions(expeditions);
        // The coins of all these expeditions leave as one, if the interval allows it.
        dropCoinIfFPSAllows();
    } else {
        gatheredPhiInCurrentState -= neededPhi2ChangeState;
        completeLeg();
    }
    showLoad();
}

void ClassicBalloon::react2NewRealTime(double realMoment) {
    Machine::react2NewRealTime(realMoment);
    // The beacon's coefficient can change while the balloon is away, so the time needed is worked
    // out again at intervals.
    if (phase() == AWAY && betweenAwayTimes_.isDue(realMoment)) beginLeg(calcNeededPhi2StayAway());
}

void ClassicBalloon::defineRandomPoint2Explore() {
    const double angle = Routines::randomNumberFromToIncl(-PI / 4, PI / 4);
    // The point lies up to 45 degrees to either side of straight up. The distance grows with
    // experience: 200 at first, 400 after 40 flights.
    flyTargetPoint_ = raisePoint_ + Routines::rotatePointByAngle({0, -200 - 5 * numFlightsMade}, angle);
}

double ClassicBalloon::calcNeededPhi2StayAway() const {
    // This gives 500 for a new balloon and about 3200 after 100 flights. A beacon coefficient of
    // 10 makes the latter about 320, and one of 50 would give 64, which is raised to 200.
    const double alone = 500 + 10 * numFlightsMade * std::pow(1.01, numFlightsMade);
    return myBeacon_ ? std::max(200., alone / myBeacon_->getBalloonExpeditingCoef()) : alone;
}

// ---- coins ---------------------------------------------------------------------------------------------------------

void ClassicBalloon::endExpeditions(double number) {
    pickUpCoins(number);
    numFlightsMade = std::min(numFlightsMade, MAX_FLIGHTS);
}

Coin* ClassicBalloon::letCoinGo(Point at) {
    Coin* coin = myFactory->create<Coin>({at.x, at.y, draggedCoinVal, draggedCoinItems});
    // The coin has taken over the load by now, so it must be cleared or it would be paid out
    // twice. Both callers make sure beforehand that there is something to drop.
    draggedCoinVal = draggedCoinItems = 0;
    showLoad();
    return coin;
}

void ClassicBalloon::dropCoinIfFPSAllows() {
    const double now = world().getRealTime();
    // If the stored time is ahead of the clock, it is pulled back to now, so the wait cannot
    // exceed one interval.
    lastDroppedCoinTime_ = std::min(lastDroppedCoinTime_, now);
    // A load that comes too early stays on board and is joined by that of the next expedition.
    if (draggedCoinItems <= 0 || now - lastDroppedCoinTime_ <= DROP_INTERVAL) return;
    lastDroppedCoinTime_ = now;
    // Has to come before letCoinGo, which sets the number of items to zero.
    if (myBeacon_) myBeacon_->spendBeaconPowerOnBalloonsAndFlights(numMerged * draggedCoinItems);
    letCoinGo(dropGoodsPoint_ + COIN_POINT)->startFreeFall();
}

void ClassicBalloon::throwCoin() {
    const double bonusCoef = 4 * world().getTapCoef();
    // The reward comes first, as the next steps empty the load.
    rewardTap(bonusCoef);
    const Point at = position() + COIN_POINT;
    letCoinGo(at)->startParabolicFall(dropGoodsPoint_, 1000);
    InstantTimesMarker::showBonus(world(), bonusCoef, at, at - Point{0, 100});
}

bool ClassicBalloon::reaction2MouseDown() {
    if (phase() == HOMEWARD) {
        if (draggedCoinItems > 0) throwCoin();
        takePathOf(RETURN);  // it turns back where it is
        // The path is the same one reversed, so the share is mirrored: 300 of 1000 on the way home
        // becomes 700 of 1000 on the return. No new target is chosen, or the balloon would jump.
        gatheredPhiInCurrentState = neededPhi2ChangeState * (1 - getShareOfLeg());
    }
    return CoinBalloon::reaction2MouseDown();
}

bool ClassicBalloon::canGlueMachine(const Machine* other) const {
    // Both must be in the same phase and less than 500 apart.
    return Machine::canGlueMachine(other) && other->currentStateId == currentStateId &&
           Routines::isDistBetweenPointsSmallerThan(position(), other->position(), 500);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicBalloon::insideInitVisuals() {
    constexpr double MIDDLE = -50;  // into which it shrinks
    // The sign of the argument sets the direction, so the two swirls turn against each other, two
    // full turns each. One is added before the body and one after it, which puts the balloon
    // between them.
    const auto buildSwirl = [this](double way) {
        const Ref<Image> swirl = Routines::buildImageFromTexture(Assets::ART_BALLOON_SPIRALEFT, this, 0, MIDDLE);
        swirl->setScale(0);
        ImageModifier* turn = createModifier4Dob(swirl, 1);
        turn->addAnimNode(.25, {.y = MIDDLE, .rotation = way * PI, .scaleX = way, .alpha = .7});
        turn->addAnimNode(.9, {.y = MIDDLE, .rotation = way * 3 * PI, .scaleX = way, .alpha = .7});
        turn->addAnimNode(1, {.y = MIDDLE, .rotation = way * 4 * PI, .scaleX = 0, .scaleY = 0, .alpha = 0});
        return turn;
    };
    swirls_[0] = buildSwirl(1);
    body_ = add(make<Sprite>());
    swirls_[1] = buildSwirl(-1);

    buildCoin(body_, COIN_POINT);
    Routines::buildImageFromTexture(Assets::ART_BALLOON_CHAINS, body_, 0, -50, TOP_CENTER);
    Routines::buildImageFromTexture(Assets::ART_BALLOON_CABIN, body_, 0, -14);
    buildSilk(Assets::ART_BALLOON_BODY, body_, -44);
    countLabel_ = body_->add(make<ShadowedTextFieldOld>(84, "x1", 24, Colors::CHALK, Colors::INK), {0, -110});

    // Both modifiers act on the same body. It keeps its size for the first .8 of the vanishing
    // swirl and then shrinks away; on return it is hidden until .6 and is back at full size by .8.
    shrinking_ = createModifier4Dob(body_, 1);
    shrinking_->addAnimNode(.8, {});
    shrinking_->addAnimNode(1, {.y = MIDDLE, .scaleX = 0, .scaleY = 0});
    growing_ = createModifier4Dob(body_, 1);
    for (double lambda : {0., .6}) growing_->addAnimNode(lambda, {.y = MIDDLE, .scaleX = 0, .scaleY = 0});
    growing_->addAnimNode(.8, {});

    body_->setVisible(phase() != AWAY);
    showLoad();
}

void ClassicBalloon::showLoad() {
    countLabel_->showText(Routines::showNumberInAAFormat(numMerged), true, true);
    broughtCoin_->setVisible(draggedCoinItems > 0);
    CoinBalloon::showLoad();
}

void ClassicBalloon::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double t = getShareOfLeg();
    // Only the sideways movement is eased while the height changes evenly, which bends the path
    // into a gentle S.
    putAt({std::lerp(from_.x, to_.x, Routines::easeInAndOut(t)), std::lerp(from_.y, to_.y, t)});

    const bool isSwirling = phase() == VANISHING || phase() == REAPPEARING;
    // Outside the two swirling phases, the swirls rest at their last node, where they are
    // invisible, and the body rests at the start of shrinking_, at full size.
    for (const Ref<ImageModifier>& swirl : swirls_) swirl->setLambdaDirectly(isSwirling ? t : 1);
    (phase() == REAPPEARING ? growing_ : shrinking_)->setLambdaDirectly(isSwirling ? t : 0);
    body_->setVisible(phase() != AWAY);
}
