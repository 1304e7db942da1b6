/*
 * Flies an airship from house to house and pays out a multiple of their coins. Rotation gathered
 * in the current state is spent on alternating flights and collections: a flight ends at the
 * house, a collection ends with the payment and the choice of the next house. While it flies, the
 * position is worked out anew from the two ends of the route and the share of the flight that is
 * done. The target is kept both as a machine and as a place in the list, so that the tour can go
 * on when the machine is gone.
 */
#include "ingame/newcore/descendants/machines/city/TaxCollector.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<TaxCollector> taxCollector("TaxCollector");

// Both steps grow with the number of nodes: at 2 nodes, a simple step adds 30 and a node step 300.
static const UpgradeRule TAX_RATE{
    .paramName = "Coin increase at extraction",
    .unitsName = "x",
    .paramExpl = "Coin increase at extraction",
    .startValue = 250,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 3, 5},
    .simpleStep = [](double rate, int nodes, int) { return rate + 10 * (nodes + 1); },
    .nodeStep = [](double rate, int nodes) { return rate + 100 * (nodes + 1); },
};

// The foot pin, the tilt of the magnet, the lightning and the start of the coin's way are all
// derived from this point, so they stay aligned when it changes.
static constexpr Point DOOR_FROM_SHIP{113, 87};

TaxCollector::TaxCollector() : paramIncreasedValueCoef(*this, TAX_RATE) {
    ownOmega = 1;
    layersIds = {6};
    intersectionFlags = 0;  // it is in nobody's way
    isNewUpgradeSystem = true;
    unModifiedPoint4MomentaryButtons = {0, -80};
    // Must be set before the next line, which hands it to the controller.
    eftRect = Rect::at(-100, -45, 200, 115);
    initLongTapController(eftRect);
}

TaxCollector::~TaxCollector() = default;

void TaxCollector::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(from_);
    to.write(to_);
    to.write(target_.number());
}

// Reads in the order of saveProperties. The target is only a number here; afterLoadProcessing
// looks it up in the world.
void TaxCollector::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    from_ = from.point();
    to_ = from.point();
    target_.expect(from.whole());
}

void TaxCollector::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    target_.find(world());
    // The place of the target is not saved, so it is derived again from the machine that was
    // found.
    aimAt(target_);
}

void TaxCollector::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin(DOOR_FROM_SHIP, CONN_JUSTPOSITION9);
}

void TaxCollector::registerIncomingConnection(Connection* link, bool isFirstTime) {
    Machine::registerIncomingConnection(link, isFirstTime);
    // Later registrations leave the target alone, as the tour may have moved on since. A source
    // that is not a dwelling clears it.
    if (isFirstTime) aimAt(as<Dwelling>(link->obFrom));
}

// ---- the tour ------------------------------------------------------------------------------------------------------

Dwelling* TaxCollector::getTarget() const { return target_; }

void TaxCollector::aimAt(Dwelling* house) {
    target_ = house;
    placeOfTarget_ = house ? house->arId : 0;
}

void TaxCollector::handleCurrentStateCompletion() {
    const ClockworkCityWorld* city = as<ClockworkCityWorld>(&world());
    // Past this check there is at least one house. The dereferences below rely on findNextHouse
    // then finding one from whatever place it starts.
    if (!city || !city->findNextHouse(-1)) return Machine::handleCurrentStateCompletion();  // it waits for one

    // A reference, so what is spent below is taken from the machine's own counter.
    double& phi = gatheredPhiInCurrentState;
    // A large backlog is settled in whole tours instead of house by house. With a tour of 40 and
    // 100 gathered, two tours are paid and 20 go on to the loop. Less than one tour pays nothing
    // here and stays as it is.
    if (phi >= 2 * neededPhi2ChangeState) {
        const double tour = city->findPhi2GoThroughAllBuildings();
        getTaxCoins(std::floor(phi / tour) * city->findTaxMoneyFromAllBuildings());
        phi = std::fmod(phi, tour);
    }
    // The need changes with each turn, so it is subtracted before the state changes. It is 1 for a
    // collection and at least .1 for a flight, so the loop comes to an end.
    while (phi >= neededPhi2ChangeState) {
        phi -= neededPhi2ChangeState;
        if (!target_) {
            // The target is gone. If its place was 7, the search is given 6, so that a house which
            // has moved up to 7 is not skipped.
            flyTo(*city->findNextHouse(placeOfTarget_ - 1));
        } else if (currentStateId == FLYING) {
            arrive(*target_);
        } else {
            getTaxCoins(target_->getCoinValue());
            flyTo(*city->findNextHouse(target_->arId));
        }
    }
}

void TaxCollector::arrive(const Dwelling& house) {
    currentStateId = COLLECTING;
    neededPhi2ChangeState = 1;
    // Only flights are interpolated in calcStateInMoment, so the exact end of the route has to be
    // set here.
    changePos(to_);
    face(house.x());
    for (const Ref<ImageModifier>& animation : collecting_) animation->startAnimation(1);
}

void TaxCollector::flyTo(Dwelling& house) {
    aimAt(&house);
    // The old destination becomes the new start, so the legs join up. The ship stops beside the
    // house, on the other side if the house is mirrored: for a house at x 1000, that is 1156 or
    // 844.
    from_ = std::exchange(to_, house.position() + Point{156 * house.objScaleX, -154});
    currentStateId = FLYING;
    const double way = Routines::getDistBetweenPoints(from_, to_);
    // A way of 300 needs about 3, give or take 5 percent. The lower limit keeps very short hops
    // from taking no rotation at all.
    neededPhi2ChangeState = std::max(.1, .01 * way * Routines::randomNumberFromToIncl(.95, 1.05));
}

void TaxCollector::getTaxCoins(double value) {
    if (value > 0) world().earn(value * paramIncreasedValueCoef.value(), Earning::TAX_COLLECTORS);
}

void TaxCollector::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (currentStateId != FLYING) return;
    const double share = Routines::shareOf(gatheredPhiInCurrentState, neededPhi2ChangeState);
    const Point way = to_ - from_;
    // Flights at least three times as wide as high bulge upwards, the others to the left.
    const Point aside = std::abs(way.x) >= 3 * std::abs(way.y) ? Point{0, -1} : Point{-1, 0};
    // The bulge is zero at both ends and greatest halfway, where it is half the length of the way:
    // 200 for a way of 400.
    const Point place =
        from_ + way * share + aside * (Routines::getDistBetweenPoints({}, way) * 2 * share * (1 - share));
    // Has to come before the move, because face compares the new x with the present one.
    face(place.x);
    changePos(place);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void TaxCollector::face(double towards) {
    // A negative product means that it looks away from the goal: at x 500 with scale 1, a goal at
    // 300 gives -200 and turns it. With no difference in x it stays as it is.
    if ((towards - x()) * objScaleX < 0) reflectVertically();
}

void TaxCollector::insideInitVisuals() {
    constexpr Point MAGNET{44, 56}, FAN{-108, 0};
    // The list owns the modifiers, and arrive restarts them together. The returned pointer stays
    // good while the list grows, since only the references move.
    const auto whileCollecting = [this](DisplayObject* piece) {
        return collecting_.emplace_back(createModifier4Dob(piece, 1)).get();
    };
    const double aim = std::atan2(DOOR_FROM_SHIP.y - MAGNET.y, DOOR_FROM_SHIP.x - MAGNET.x);
    const Point halfway = (MAGNET + DOOR_FROM_SHIP) * .5, reached = MAGNET + Point{12, 5};

    addLoop(showPicture("TEX_ZEPPELINFAN", this, FAN), .25, {{.5, {.scaleY = -1}}});

    Image* lightning = showPicture("TEX_ELECTRICCHARGELIGHTNING", this, halfway + Point{8, 4});
    lightning->setRotation(aim + PI / 2);
    lightning->setScale(.8, .5);
    lightning->setAlpha(0);
    ImageModifier* flicker = whileCollecting(lightning);
    // The last value is 1 at odd nodes and 0 at even ones, which makes six flashes between 1/12
    // and 11/12.
    for (int node = 1; node < 12; ++node)
        flicker->addAnimNode(node / 12., {lightning->x(), lightning->y(), aim + PI / 2, .8, .5, 0, 0, node % 2 * 1.});

    Image* magnet = showPicture("TEX_ZEPPELINMAGNET", this, MAGNET);
    magnet->setRotation(aim);
    whileCollecting(magnet)->addAnimNode(.3, {reached.x, reached.y, aim});
    showPicture("TEX_ZEPPELIN", this, {0, 12});

    const Ref<Clip> coin =
        Routines::buildMCFromTextures(Assets::NEX_COIN_BASES, this, DOOR_FROM_SHIP.x, DOOR_FROM_SHIP.y);
    coin->setScale(0);
    ImageModifier* drawnIn = whileCollecting(coin);
    // The coin grows at the door until .2, travels to the magnet until .9 and has shrunk to
    // nothing by .99.
    drawnIn->addAnimNode(.2, {DOOR_FROM_SHIP.x, DOOR_FROM_SHIP.y, 0, .8, .8});
    drawnIn->addAnimNode(.9, {reached.x, reached.y, 0, .6, .6});
    drawnIn->addAnimNode(.99, {MAGNET.x, MAGNET.y, 0, 0, 0});
}
