/*
 * Flies a machine to and fro in arcs between the lower corners of a rectangle of sky, with the sun
 * hung on a pin below it. calcStateInMoment places it on the flight from from_ to to_, and
 * handleCurrentStateCompletion picks the next flight and its duration. Both rely on sky_, which is
 * saved along with the flight. The number of propellers depends on the upgrade level, so upgrade
 * rebuilds the picture.
 */
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<BigSunPropeller> bigSunPropeller("BigSunPropeller");

static const UpgradeRule SUN_BOOST{
    .paramName = "Sun boosting power",
    .paramExpl = "Power at which the sun is boosted",
    .startValue = 1,
    .nodes = {NodeFunctionParams::PROGRESSION, 1, 6, 10},
    .simpleStep = [](double bonus, int, int) { return bonus + .2; },
    .nodeStep = [](double bonus, int) { return bonus + 1; },
};

static constexpr Point SUN_HOOK{0, 217};

BigSunPropeller::BigSunPropeller() : paramSunBoosterCoef(*this, SUN_BOOST) {
    ownOmega = 1;
    neededPhi2ChangeState = 30;
    layersIds = {6};
    numRequiredBasements = 0;
    intersectionFlags = 0;
    canHostGremlin = false;
    isNewUpgradeSystem = true;
    unModifiedPoint4MomentaryButtons = {0, -50};
    eftRect = Rect::at(-100, -30, 200, 120);
    initLongTapController(eftRect);
}

void BigSunPropeller::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // Written as left, right, top, bottom; loadProperties reads them back as two points, (left,
    // right) and (top, bottom), so both methods must keep this order.
    for (double edge : {sky_.left, sky_.right, sky_.top, sky_.bottom}) to.write(edge);
    to.write(from_);
    to.write(to_);
    to.write(numFlightsMade_);
}

void BigSunPropeller::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    const Point sides = from.point(), heights = from.point();
    sky_ = {sides.x, heights.x, sides.y, heights.y};
    from_ = from.point();
    to_ = from.point();
    numFlightsMade_ = from.number();
}

void BigSunPropeller::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeOneConnectionPin(SUN_HOOK.x, SUN_HOOK.y, CONN_PROPELLER2SUN, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 50, 50);
}

void BigSunPropeller::onCreated() {
    from_ = position();
    to_ = from_ + Point{400, 0};
    // Bounds already given by setFlyBounds are kept. Otherwise the sky reaches 400 to each side
    // and 600 up, as y grows downwards.
    if (sky_.isEmpty()) sky_ = Rect{-400, -600, 400, 0} + from_;
    hangSun();
}

void BigSunPropeller::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    hangSun();
}

void BigSunPropeller::hangSun() {
    const Connection* link = findOutgoingConnectionOfType<ConnFromPropeller2Sun>();
    if (!link) return;
    link->obTo->changePos(position() + SUN_HOOK);
    if (parent() == link->obTo->parent()) parent()->addBelow(this, link->obTo);
}

// ---- the flight ----------------------------------------------------------------------------------------------------

void BigSunPropeller::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    const double share = Routines::shareOf(gatheredPhiInCurrentState, neededPhi2ChangeState);
    const Point straight = Routines::pointBetween(from_, to_, share);
    const auto exact = [](double value) { return std::round(64 * value) / 64; };  // or the sun would drift off its hook
    // The factor 4 * share * (1 - share) is 0 at both ends and 1 halfway, which makes a parabola
    // up to sky_.top. A quarter of the way along it is .75: with a bottom of 0 and a top of -600,
    // y is -450.
    changePos({exact(straight.x), exact(std::lerp(straight.y, sky_.top, 4 * share * (1 - share)))});
}

void BigSunPropeller::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    numFlightsMade_ += numCyclesBetweenChecks;
    if (std::fmod(numFlightsMade_, 10) == 0) performStartWorldCallback();  // new bounds: the city may have grown
    // Read after the callback, which may have changed sky_. An odd count sends the next flight
    // from right to left, an even one from left to right.
    Point start{sky_.left, sky_.bottom}, end{sky_.right, sky_.bottom};
    if (std::fmod(numFlightsMade_, 2) != 0) std::swap(start, end);
    // After a single flight the next begins where the last one ended, even if the bounds have
    // moved; after several at once it begins in the proper corner.
    from_ = numCyclesBetweenChecks == 1 ? to_ : start;
    to_ = end;
    // A flight 800 wide needs 800 / 50 + 1 = 17. The 1 keeps the need above zero when both ends
    // coincide.
    neededPhi2ChangeState = Routines::getDistBetweenPoints(from_, to_) / 50 + 1;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void BigSunPropeller::upgrade(int levels) {
    Machine::upgrade(levels);
    setPropellersNum();
}

/// One more propeller with every second level. The newest is on top; older ones crowd together on the axle below it.
void BigSunPropeller::setPropellersNum() {
    constexpr int MOST = 20;  // as many as the axle has room for
    removeAll();
    screws_.clear();
    Routines::buildImageFromTexture(Assets::ART_SUN_PROP_AXIS, this, 0, -30, TOP_CENTER);
    double y = 16, gap = 7;
    // At level 7 there are three older ones, at 16, 23 and 29.37, and the newest at 0.
    for (int older = std::min(MOST, upgradeLevel / 2); older > 0; --older, y += gap, gap *= .91)
        screws_.push_back(Routines::buildImageFromTexture(Assets::ART_SUN_PROP_SCREW, this, 0, y));
    screws_.push_back(Routines::buildImageFromTexture(Assets::ART_SUN_PROP_SCREW, this));
}

void BigSunPropeller::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    constexpr double BLADES_SPEED = 12;  // times that of the axle; any slower, and they would not seem to carry the sun
    // The cosine narrows and mirrors a screw as if it turned. The divisors 11, 12, 13 and so on
    // keep the screws out of step.
    for (size_t i = 0; i < screws_.size(); ++i)
        screws_[i]->setScaleX(std::cos(BLADES_SPEED * 2 * PI * totalPhiGeneratedByLifetime / (11 + double(i))));
}
