/*
 * Turns the strokes of a sonar into progress on one target cell. The world hands over a cell with
 * its middle, and the distance fixes how much progress one check yields. Each completed stroke
 * adds checks to a store, which is spent until the cell is finished; then progress returns to zero
 * and the world is called back. Taps push the same phase that time does. The wave is aimed at the
 * same target, so its pictures have to exist before a cell can be assigned.
 */
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

static const Registered<UndergroundSearcher> undergroundSearcher("UndergroundSearcher");

static constexpr double EARSHOT = 150;  // cells that are nearer are not explored any faster

static const UpgradeRule SEARCH_POWER{
    .paramName = "Power of search",
    .paramExpl = "Power of underground search",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 6, 6},
    .simpleStep = addDoubling(1),
};

UndergroundSearcher::UndergroundSearcher() : paramSearchPower(*this, SEARCH_POWER) {
    // At one radian a second, a stroke of five radians lasts five seconds unless something hurries
    // it. The time shown in buildInfoTextString rests on this speed, as it takes radians for
    // seconds.
    ownOmega = 1;
    neededPhi2ChangeState = 5;
    intersectionFlags = 1024;
    intersectionRect = Rect::at(-80, -90, 160, 90);
    initLongTapController(intersectionRect);
    initMouseController();
    unModifiedPoint4MomentaryButtons = {-50, -50};
    moveButtonPoint = Point{};
    isBoostable = isNewUpgradeSystem = true;
}

void UndergroundSearcher::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The order of these writes is the save format: loadProperties has to read the same values in
    // the same order.
    for (double cell : {checks2Process_, sentryProgressStored, sentryProgressRequired_}) to.write(cell);
    to.write(sentryProgressGrowthEachCycleCompletion_);
    to.write(waveTargetPointInWorld_);
    for (int cell : {waveTargetPointInGrid.x, waveTargetPointInGrid.y}) to.write(cell);
}

void UndergroundSearcher::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    for (double* cell : {&checks2Process_, &sentryProgressStored}) *cell = from.amount();
    // Both are divisors, the first in the percentage of buildInfoTextString and the second in
    // getChecksLeft, so they are read with their present value as a fallback and not as plain
    // amounts.
    for (double* cell : {&sentryProgressRequired_, &sentryProgressGrowthEachCycleCompletion_})
        *cell = from.positiveOr(*cell);
    waveTargetPointInWorld_ = from.point();
    // A braced list is evaluated from left to right, so x is read before y, just as they were
    // written.
    waveTargetPointInGrid = {from.whole(), from.whole()};
}

void UndergroundSearcher::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // Three pins at one spot, one for each kind of ground, let it stand on a building's base, in a
    // cavern or on a room's floor.
    for (ConnectionType floor : {CONN_BASEMENT4BUILDINS, CONN_INSIDEEMPTYCAVERN, CONN_ROOMFLOOR})
        makeFootPin({}, floor);
}

// ---- searching -----------------------------------------------------------------------------------------------------

void UndergroundSearcher::startLookingAtCoords(DepositsFogOfWar::Cell cell, Point middle) {
    // Stored progress is left as it is here; it goes back to zero when a cell is completed.
    waveTargetPointInGrid = cell;
    waveTargetPointInWorld_ = middle;
    const double distance = std::max(EARSHOT, Routines::getDistBetweenPoints(position(), middle));
    // Up to 150 away a check yields .2, so the default 10 takes 50 checks. At 300 the ratio is .5
    // and its cube .125, which gives .025 and 400 checks.
    sentryProgressGrowthEachCycleCompletion_ = .2 * std::pow(EARSHOT / distance, 3);
    aimWave();
}

double UndergroundSearcher::getOutputCoefFromParams() const { return getBoostFactor() * paramSearchPower.value(); }

// The result is counted in checks, not in progress: with 4 of 10 stored and .2 for each check, 30
// are left. The lower bound keeps it from going negative when more is stored than required.
double UndergroundSearcher::getChecksLeft() const {
    return std::max(0., sentryProgressRequired_ - sentryProgressStored) / sentryProgressGrowthEachCycleCompletion_;
}

void UndergroundSearcher::handleCurrentStateCompletion() {
    constexpr double ROUNDING = 1e-9;
    Machine::handleCurrentStateCompletion();
    // Several strokes may have ended since the last call, and all of them count.
    checks2Process_ += numCyclesBetweenChecks * getOutputCoefFromParams();
    // No more is spent than the cell still needs. With 9.9 of 10 stored, .2 for each check and 2
    // checks made, .5 is spent and 1.5 waits for the next cell.
    const double spent = std::min(checks2Process_, getChecksLeft());
    checks2Process_ -= spent;
    sentryProgressStored += spent * sentryProgressGrowthEachCycleCompletion_;
    // Sums of fractions may end a hair below the goal; without the tolerance, a finished cell
    // would have to wait for another stroke.
    if (sentryProgressStored < sentryProgressRequired_ - ROUNDING) return;

    // Cleared before the world is told, so that the callback already finds a fresh start. One call
    // completes at most one cell, whatever is left in the store.
    sentryProgressStored = 0;
    performCompletionWorldCallback();
    progress_->showCompletion();
    initiateSound("sonar");
}

bool UndergroundSearcher::reaction2MouseDown() {
    // A tap is worth a share of a whole stroke: a coefficient of .1 adds half a radian, or half a
    // second of turning.
    receivePhase(neededPhi2ChangeState * world().getTapCoef());
    return false;
}

std::string UndergroundSearcher::buildInfoTextString() const {
    // At least one stroke is counted, because checks are spent only when a stroke ends. With 50
    // checks left, none stored and 2 for each stroke, it takes 25 strokes, or 125 seconds; 3
    // radians already gathered make that 122.
    const double strokes = std::max(1., (getChecksLeft() - checks2Process_) / getOutputCoefFromParams());
    const double seconds = strokes * neededPhi2ChangeState - gatheredPhiInCurrentState;  // it turns a radian in each
    const std::string percent = Routines::showNumberInAAFormat(100 * sentryProgressStored / sentryProgressRequired_);
    return joinLines({buildUpgradeLevelInfo(), say("Current zone exploration progress: ") + say("_0_%", {percent}),
                      say("Time left: ") + Routines::convertSeconds2TimeString(seconds), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void UndergroundSearcher::insideInitVisuals() {
    constexpr double STROKE = .5;
    wave_ = Routines::buildImageFromTexture(Assets::NEW_SONARWAVE, this);
    wave_->touchable = false;
    waveFlight_ = createModifier4Dob(wave_, STROKE);
    // Has to follow the two assignments above, since it resets the wave and rebuilds its flight.
    aimWave();

    const Ref<Image> tongue = Routines::buildImageFromTexture(Assets::NEW_SONARTONGUE, this, 0, -80, TOP_CENTER);
    const Ref<Image> bell = Routines::buildImageFromTexture(Assets::NEW_SONARBELL, this, 0, -142, TOP_CENTER);
    ringing_ = {addGesture(tongue, STROKE, {{.5, {.scaleX = 1.2, .scaleY = 1.2}}}),
                addGesture(bell, STROKE, {{.5, {.scaleX = 1.2, .scaleY = 1.2}}}),
                addGesture(bell, STROKE, {{.25, {.rotation = -.5}}, {.75, {.rotation = .5}}})};
    Routines::buildImageFromTexture(Assets::NEW_SONARBODY, this, 0, 2, BOTTOM_CENTER);

    progress_ = add(make<RectSliderInformer>(10, 80, 0x1C2850, 0xF4CC70), {-65, -22});
    progress_->setRotation(PI / 2);
    strokeGauge_ = add(make<ArrowInformer>(), {47, -25}, .52);
}

void UndergroundSearcher::aimWave() {
    const Point way = waveTargetPointInWorld_ - position();
    const double distance = std::max(EARSHOT, std::hypot(way.x, way.y));
    // The angle is taken from straight down, where y grows: a target at (0, 300) gives no turn and
    // size 2, one at (300, 0) a quarter turn to the right-hand side.
    const double turn = -std::atan2(way.x, way.y), size = distance / EARSHOT;
    wave_->moveTo(0, 0);
    wave_->setScale(0);
    wave_->setAlpha(0);
    wave_->setRotation(turn);
    // The nodes of the previous target have to go before new ones are added.
    waveFlight_->clear();
    waveFlight_->registerDob(wave_, Routines::buildLinearAndAsymptoticGrowth(distance, EARSHOT, .01, 1, .25));
    // Halfway the wave has half its size and full opacity; at the target it has its full size and
    // is gone, as 2 - 2 * 1 is 0.
    for (double share : {.5, 1.})
        waveFlight_->addAnimNode(share, {.x = way.x * share,
                                         .y = way.y * share,
                                         .rotation = turn,
                                         .scaleX = size * share,
                                         .scaleY = size * share,
                                         .alpha = 2 - 2 * share});
}

void UndergroundSearcher::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    isMovingInAnimation = waveFlight_->isAnimationRunning();  // the wave may be in sight when the sonar is not
    progress_->showValue(sentryProgressStored, sentryProgressRequired_);
    strokeGauge_->showValue(gatheredPhiInCurrentState, neededPhi2ChangeState);
    // The gauges above follow every call, but the wave and the bell are set off only when a stroke
    // has ended.
    if (numCyclesBetweenChecks == 0) return;
    waveFlight_->startUnlessRunning();
    for (ImageModifier* motion : ringing_) motion->startOrHurry();
}
