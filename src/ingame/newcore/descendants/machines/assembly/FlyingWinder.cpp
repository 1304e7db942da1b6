/*
 * Lets a drone take energy from a coal heap and spend it on winding up clockwork engines, one
 * after another. Its round is a state machine in which rotation measures each leg, whether flight
 * or pause. At the end of a leg completeLeg picks the handler for the current phase, which chooses
 * what comes next, while calcStateInMoment places the drone along a flight. The heap and the
 * engine may be gone by the time a leg ends, so handlers check them before use.
 */
#include "ingame/newcore/descendants/machines/assembly/FlyingWinder.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/visuals/effects/SmokeParticle.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/MyPool.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<FlyingWinder> flyingWinder("FlyingWinder");

static constexpr double DRONE_SECOND = 100;  // radians that it turns, or distance that it flies, in a second
static constexpr Point OVER_HEAP{0, -83}, OVER_ENGINE{0, -145};

// The value has to stay above zero, because wind divides by it to turn the remaining taps back
// into energy.
static const UpgradeRule TAPS_FROM_ENERGY{
    .paramName = "Taps from 1 energy",
    .paramExpl = "Number of wind-up taps which require 1 energy",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 5},
    .simpleStep = addDoubling(.5),
};

FlyingWinder::FlyingWinder() : paramTapsFrom1Energy(*this, TAPS_FROM_ENERGY) {
    // Being equal, they make the first leg last one second at unmodified speed.
    ownOmega = neededPhi2ChangeState = DRONE_SECOND;
    layersIds = {5};
    initLongTapController(Rect::at(-75, -60, 150, 120));
    unModifiedPoint4MomentaryButtons = {-50, -50};
    isNewUpgradeSystem = true;
    isMovingInAnimation = false;  // its flight does not depend on its pictures
}

FlyingWinder::~FlyingWinder() = default;

void FlyingWinder::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // All three points start where the drone was placed, so none of them refers to the world's
    // origin before the first flight.
    lastFuelStorage_ = segmentStart_ = segmentEnd_ = position();
}

void FlyingWinder::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {double(currentPhaseId), energyNow, maxEnergyCapacity}) to.write(cell);
    for (int machine : {engineWhereIamHeading_.number(), baseHeap_.number()}) to.write(machine);
    // The empty fourth point holds the place of two numbers that loadProperties skips; dropping it
    // on one side only would shift whatever follows.
    for (Point point : {lastFuelStorage_, segmentStart_, segmentEnd_, Point{}}) to.write(point);
}

void FlyingWinder::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    currentPhaseId = Phase(std::clamp<int>(from.whole(), PLACED, WAITING));
    for (double* cell : {&energyNow, &maxEnergyCapacity}) *cell = from.amount();
    // Only the numbers are noted here. The machines behind them are looked up in
    // afterLoadProcessing, when the world holds them all.
    engineWhereIamHeading_.expect(from.whole());
    baseHeap_.expect(from.whole());
    for (Point* point : {&lastFuelStorage_, &segmentStart_, &segmentEnd_}) *point = from.point();
    from.skip(2);
}

void FlyingWinder::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    engineWhereIamHeading_.find(world());
    baseHeap_.find(world());
}

void FlyingWinder::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({0, 86}, CONN_COALFUELBASE);
}

std::string FlyingWinder::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + say("Energy: ") + std::to_string(std::llround(energyNow)) + '/' +
           std::to_string(std::llround(maxEnergyCapacity));
}

// ---- its round -----------------------------------------------------------------------------------------------------

void FlyingWinder::calcStateInMoment(double ingameMoment) {
    // Idle legs are counted within one step, so the count restarts before the base method
    // processes the new rotation.
    numIdleLegs_ = 0;
    Machine::calcStateInMoment(ingameMoment);
    if (!isFlying()) return;
    // The drone circles around its straight path. The radius is zero at both ends and greatest
    // halfway, where it is a quarter of the leg: 100 for a leg of 400. The angle makes two full
    // turns, so halfway the drone is 100 above the path.
    const double share = getShareOfLeg(), loop = share * (1 - share) * neededPhi2ChangeState;
    changePos(Routines::pointBetween(segmentStart_, segmentEnd_, Routines::easeInAndOut(share)) +
              Routines::rotatePointByAngle({0, -loop}, 4 * PI * share));
}

void FlyingWinder::completeLeg() {
    // No engine runs down within a step, however long: after a whole round in vain, the rest of the step holds no work.
    if (++numIdleLegs_ > 2 * world().objects.size()) gatheredPhiInCurrentState = 0;
    if (isFlying()) {
        // Puts the drone on the exact goal, because arriveAtEngine compares positions for
        // equality.
        changePos(segmentEnd_);
        if (neededPhi2ChangeState > SHORTEST_LEG) initiateSound("buzzLand");
    }
    switch (currentPhaseId) {
        case PLACED:
            // A heap found under the drone at placing becomes its base. Without one, settleAt
            // still records the present position, and the search begins after a pause.
            settleAt(findConnectedObjectOfType<CoalHeap>());
            return baseHeap_ ? enterPhase(REFUELLING, DRONE_SECOND / 2) : enterPhase(SEEKING_HEAP, DRONE_SECOND);
        case REFUELLING: return refuel();
        case FLYING_OUT: return arriveAtEngine();
        case WINDING: return wind();
        case FLYING_HOME:
            // The base is empty here if the last refuelling used up the heap. The drone then
            // pauses longer before it looks for another.
            return baseHeap_ ? enterPhase(REFUELLING, 2 * DRONE_SECOND) : enterPhase(SEEKING_HEAP, 5 * DRONE_SECOND);
        case SEEKING_HEAP: return seekHeap();
        case WAITING: return try2Fly2NextEngine();
    }
}

void FlyingWinder::enterPhase(Phase phase, double neededPhi) {
    currentPhaseId = phase;
    beginLeg(neededPhi);
}

void FlyingWinder::flyTo(Point goal, Phase phase) {
    segmentStart_ = position();
    segmentEnd_ = goal;
    // The length of the leg is the distance, which keeps the average speed the same for near and
    // far goals: 300 takes three times as long as 100. The start has to be stored first.
    enterPhase(phase, Routines::getDistBetweenPoints(segmentStart_, segmentEnd_));
    if (neededPhi2ChangeState <= SHORTEST_LEG) return;  // it is there already
    for (const Side& side : sides_) side.spreading->startAnimation(1);
    initiateSound("buzzTakeOff");
}

void FlyingWinder::settleAt(CoalHeap* heap) {
    baseHeap_ = heap;
    lastFuelStorage_ = heap ? heap->position() + OVER_HEAP : position();
}

void FlyingWinder::seekHeap() {
    const std::vector<double> someCoal{1e-9};
    CoalHeap* heap = myFactory->find<CoalHeap>(-1, &someCoal);
    if (!heap) {  // and none will begin later in this step
        // Keeps less than one leg of rotation, so 1250 with a leg of 500 becomes 250. That ends
        // the repeated searches of a long step without losing the rhythm of the next one.
        gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, neededPhi2ChangeState);
        return;
    }
    // The old link goes before the new one is made, so the drone does not hang on two heaps.
    if (Connection* old = findIncomingConnectionOfType<MachineFuelBase>()) old->prepare4Removal();
    myFactory->link<MachineFuelBase>(heap, this, 1, {1, 0});
    settleAt(heap);
    goBack2LastCoalPosition();
}

void FlyingWinder::refuel() {
    if (!baseHeap_) return enterPhase(SEEKING_HEAP, 5 * DRONE_SECOND);
    // Takes only what fits, and adds what the heap really gave.
    energyNow += baseHeap_->take(maxEnergyCapacity - energyNow);
    // An exhausted heap is forgotten, but lastFuelStorage_ stays. The drone therefore still
    // returns to the old place and starts its search for coal from there.
    if (baseHeap_->storedResources <= 0) baseHeap_ = nullptr;
    initiateSound("oreLoad");
    try2Fly2NextEngine();
}

void FlyingWinder::try2Fly2NextEngine() {
    // The search continues from the number of the last engine, so the engines take turns instead
    // of the first one getting all the care.
    engineWhereIamHeading_ = myFactory->findInTurn<WindupClockworkEngine>(engineWhereIamHeading_.number());
    if (engineWhereIamHeading_)
        flyTo(engineWhereIamHeading_->position() + OVER_ENGINE, FLYING_OUT);
    else if (currentPhaseId == FLYING_OUT || currentPhaseId == WINDING)
        goBack2LastCoalPosition();
    else
        enterPhase(WAITING, 5 * DRONE_SECOND);
}

void FlyingWinder::arriveAtEngine() {
    if (!engineWhereIamHeading_) return try2Fly2NextEngine();
    // The engine may have been moved during the flight. In that case the drone sets out again for
    // the new place, and it winds only when it hovers exactly there.
    const Point place = engineWhereIamHeading_->position() + OVER_ENGINE;
    place == position() ? enterPhase(WINDING, DRONE_SECOND / 2) : flyTo(place, FLYING_OUT);
}

void FlyingWinder::wind() {
    constexpr double WORTH_WHILE = .5, NOTHING = 1e-9;  // taps
    if (!engineWhereIamHeading_) return try2Fly2NextEngine();
    const double needed = engineWhereIamHeading_->getNeededTaps4FullWindUp();
    const double available = energyNow * paramTapsFrom1Energy.value();
    if (needed > WORTH_WHILE && available > NOTHING) {
        // Gives at most one tap per leg and stays in WINDING, so the next leg goes on with the
        // same engine. With 2 energy at 3 taps each, 6 taps are available; one tap leaves 5 / 3
        // energy. A last fraction is spent too: with .3 available, .3 is given.
        const double taps = std::min({1., needed, available});
        energyNow = (available - taps) / paramTapsFrom1Energy.value();
        engineWhereIamHeading_->receiveWindUpTap(taps);
        // Work was done, so the guard in completeLeg must not cut a long step short.
        numIdleLegs_ = 0;
    } else if (available > WORTH_WHILE) {
        // This engine needs no more than half a tap, and there is enough energy left to be of use
        // to another. With less than that the drone goes home to refuel.
        try2Fly2NextEngine();
    } else {
        goBack2LastCoalPosition();
    }
}

// ---- looks ---------------------------------------------------------------------------------------------------------

/// Builds the right half of the drone, or the mirror image of that.
void FlyingWinder::buildSide(Sprite* holder, double side) {
    Sprite* half = holder->add(make<Sprite>());
    half->setScaleX(side);
    const auto move = [&](Texture* part, Point at, Anchor joint, double scaleX, double cycle,
                          std::initializer_list<std::array<double, 4>> moments) {  // share, turn, width, height
        const Ref<Image> image = Routines::buildImageFromTexture(part, half, at.x, at.y, joint);
        image->setScaleX(scaleX);
        ImageModifier* motion = createModifier4Dob(image, cycle);
        // Widths are multiplied by the part's own scale, because some parts are mirrored with -1
        // and would flip over in mid-motion otherwise. The resting point is repeated in each node,
        // so the part only turns and stretches.
        for (const auto& [share, turn, width, height] : moments)
            motion->addAnimNode(share, {at.x, at.y, turn, scaleX * width, height});
        return motion;
    };
    // The order of these lines matters: the initializers run from top to bottom and each adds one
    // child to the half, so child 2 is the wing, after the jaw and the leg.
    sides_.push_back({
        .chewing = move(Assets::NEW_DRONE_JAW, {71, 46}, TOP_LEFT, -1, .25, {{.2, .2, 1, 1}, {.8, -.8, 1, 1}}),
        .kicking = move(Assets::NEW_DRONE_LEG, {68, 32}, TOP_RIGHT, -1, .4, {{.1, .2, 1, .8}, {.5, -.4, 1, 1.2}}),
        .flapping = move(Assets::NEW_DRONE_WING, {6, -50}, LEFT, 1, .2,
                         {{.1, .1, 1.1, 1}, {.3, -.1, 1.2, 1}, {.5, .2, .8, 1}, {.7, -.2, .9, 1}}),
        .spreading = move(Assets::NEW_DRONE_HARDWING, {77, 17}, {20. / 62, .88}, -1, 2, {{.5, .7, 1, 1}}),
        .wing = half->child(2),
    });
    sides_.back().wing->setVisible(false);
}

void FlyingWinder::insideInitVisuals() {
    Sprite* holder = add(make<Sprite>());
    holder->setScale(.75);
    puffing_ = addLoop(Routines::buildImageFromTexture(Assets::NEW_ENG_PIPE, holder, 39, -50, BOTTOM_CENTER), 1.66,
                       {{.5, {.scaleX = 13. / 11, .scaleY = .9}}}, .4);

    // Without this, building the pictures a second time would leave the parts of the earlier ones
    // in the list.
    sides_.clear();
    for (double side : {-1, 1}) buildSide(holder, side);
    // Added after both sides, so the body covers their inner ends.
    Routines::buildImageFromTexture(Assets::NEW_DRONE_BODY, holder);

    const Ref<Image> fire = Routines::buildImageFromTexture(Assets::NEW_ENG_FIRE, holder, 35, 44, BOTTOM_CENTER);
    fire->setScale(.73);
    ImageModifier* flicker = createModifier4Dob(fire, .75);
    flicker->addAnimNode(.33, {.x = 35, .y = 44, .scaleX = .73, .scaleY = .65});
    flicker->addAnimNode(.66, {.x = 35, .y = 44, .scaleX = .73, .scaleY = .79});
    flicker->startAnimation(ImageModifier::FOREVER);

    energyGauge_ = holder->add(make<ArrowInformer>(), {-33, 32}, .75);
}

void FlyingWinder::actualizeVisualsFromCurrentPhaseAndState() {
    // Very short legs count as hovering, so the wings do not flash up when the goal is already
    // reached.
    const bool isUnderWay = isFlying() && neededPhi2ChangeState > SHORTEST_LEG;
    for (const Side& side : sides_) {
        if (currentPhaseId == REFUELLING) side.chewing->startUnlessRunning();
        if (currentPhaseId == WINDING) side.kicking->startUnlessRunning();
        if (isUnderWay) side.flapping->startUnlessRunning();
        side.wing->setVisible(isUnderWay);
    }
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    energyGauge_->showValue(energyNow, maxEnergyCapacity);
    // The smoke goes to the parent at the drone's present place, so it stays behind when the drone
    // flies on.
    if (puffing_->hasCycleCompleted()) MyPool::show<SmokeParticle>(position() + Point{30, -100}, parent());
}
