/*
 * Drives a car from money box to money box and knocks coins out of them. Its round has three
 * phases: SEARCHING waits before looking again, DRIVING moves it from from_ to to_, and KNOCKING
 * spends phase on knocks. handleCurrentStateCompletion repeats completePhase while enough phase is
 * gathered, so a long step can play through many legs. setTarget keeps up each box's count of the
 * knockers aimed at it, by which isItsTurn shares out the box.
 */
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/visuals/city/BellowsVis.h"
#include "ingame/newcore/visuals/gauges/SideBulb.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<MoneyChestKnocker> moneyChestKnocker("MoneyChestKnocker");

// Each level adds 10 more than the one before: 110 at level 1, 130 at level 2, 160 at level 3.
static const UpgradeRule EXTRACTION{
    .paramName = "Extraction per tap",
    .unitsName = "$",
    .paramExpl = "Extraction per tap",
    .startValue = 100,
    .nodes = {NodeFunctionParams::NATURAL},
    .shortcut = [](int level) { return 100 + 5. * level * (level + 1); },
};
static const UpgradeRule KNOCK_BONUS{
    .paramName = "Coin increase at extraction",
    .unitsName = "%",
    .paramExpl = "Coin increase at extraction",
    .startValue = 0,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = [](double bonus, int, int) { return bonus + .01; },
    .nodeStep = [](double bonus, int) { return bonus + .05; },
};

MoneyChestKnocker::MoneyChestKnocker()
    : paramExtractedValue(*this, EXTRACTION), paramIncreasedValueCoef(*this, KNOCK_BONUS, 100) {
    crowdsWithItsLike = true;
    ownOmega = .5 + Chance::next();
    neededPhi2ChangeState = 1;
    layersIds = {6};
    setFootprint(Rect::at(-90, -125, 180, 125), 0);
    isNewUpgradeSystem = true;
}

MoneyChestKnocker::~MoneyChestKnocker() = default;

void MoneyChestKnocker::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(target_.number());
    to.write(phase_);
    to.write(from_);
    to.write(to_);
}

void MoneyChestKnocker::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    target_.expect(from.whole());
    // Keeps a stray number from becoming a phase that no branch knows.
    phase_ = Phase(std::clamp<int>(from.whole(), SEARCHING, KNOCKING));
    from_ = from.point();
    to_ = from.point();
}

void MoneyChestKnocker::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    // The box was saved by number and is looked up once loading is done. Its count is raised here
    // because setTarget isn't involved. If the box isn't found, the search begins anew.
    target_.find(world());
    if (target_)
        ++target_->numClickingKnockers;
    else
        phase_ = SEARCHING;
}

void MoneyChestKnocker::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION8);
}

void MoneyChestKnocker::prepare4Removal() {
    // Takes it off its box's count; otherwise the remaining knockers would go on sharing with it.
    setTarget(nullptr);
    Machine::prepare4Removal();
}

// ---- its round -----------------------------------------------------------------------------------------------------

void MoneyChestKnocker::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (phase_ == SEARCHING) return;
    // While knocking, the phase counts knocks and not the way, so a share of 1 holds it at to_.
    const double share = phase_ == DRIVING ? Routines::shareOf(gatheredPhiInCurrentState, neededPhi2ChangeState) : 1;
    changePos(Routines::pointBetween(from_, to_, share));
}

void MoneyChestKnocker::handleCurrentStateCompletion() {
    const int64_t startedAt = Clock::milliseconds();
    for (int pass = 1; gatheredPhiInCurrentState >= neededPhi2ChangeState; ++pass) {
        completePhase();
        if (pass % 20 != 0) continue;
        // No box is refilled within a step, so once all are empty, the rest of a long step would be idle driving.
        if (!isAnyMoneyLeft()) return Machine::handleCurrentStateCompletion();
        // The phase left over stays gathered for a later call, which bounds the time spent in this
        // one.
        if (Clock::milliseconds() - startedAt > 3) return;
    }
}

void MoneyChestKnocker::completePhase() {
    if (phase_ == KNOCKING) return knock();
    gatheredPhiInCurrentState -= neededPhi2ChangeState;
    if (phase_ == DRIVING && isItsTurn())
        enterPhase(KNOCKING, .66);
    else
        driveOn();
}

/// All the knocks that it has gathered, or as many as it takes to empty the box, send off a single coin.
void MoneyChestKnocker::knock() {
    const double value = outputVal * getOutputCoefFromParams();
    const double gathered = std::floor(gatheredPhiInCurrentState / neededPhi2ChangeState);
    // At 100 a knock, a box with 250 needs 3. With 5 gathered it uses 3, sends off the whole 250
    // and drives on with the phase of the other 2; with 2 gathered it sends 200 and stays.
    const double needed = value > 0 && isItsTurn() ? std::ceil(target_->moneyInside / value) : 0;
    const double knocks = std::min(gathered, needed);
    // Even a lost draw or an empty box costs one knock, so the loop in
    // handleCurrentStateCompletion gets ahead.
    gatheredPhiInCurrentState = std::max(0., gatheredPhiInCurrentState - std::max(1., knocks) * neededPhi2ChangeState);
    swing_->startAnimation(1);
    if (knocks > 0) {
        target_->releaseFlyingCoin(knocks == needed ? target_->moneyInside : knocks * value,
                                   getMoneyIncreaseCoefFromParams());
        initiateSound("knockWood", .5);
    }
    if (knocks == needed) driveOn();
}

/// It stops short of the box, on the side that it comes from.
void MoneyChestKnocker::driveOn() {
    constexpr double REACH = 150;
    setTarget(findNextBox());
    if (!target_) return enterPhase(SEARCHING, 30);
    // Starts from the old goal and not from position(), which doesn't follow while several legs
    // are finished within one step.
    from_ = to_;
    const double way = target_->x() - from_.x;
    // Coming from 500 to the left, it stops 150 left of the box, give or take 30. Within reach to_
    // stays as it is, and the leg needs just .1, a minimum that also keeps the need above zero.
    if (std::abs(way) > REACH)
        to_ = target_->position() + Point{Routines::randomNumberFromToIncl(-30, 30) - std::copysign(REACH, way), 60};
    face(way);
    enterPhase(DRIVING, std::max(.1, .01 * Routines::getDistBetweenPoints(from_, to_)));
}

void MoneyChestKnocker::enterPhase(Phase phase, double phi) {
    phase_ = phase;
    neededPhi2ChangeState = phi;
}

/// Knockers that share a box draw lots.
bool MoneyChestKnocker::isItsTurn() const {
    // Each call draws anew. With three knockers on a box the chance is one in three; a lone one
    // needs no luck, only money in the box.
    return target_ && target_->moneyInside > 0 && Chance::next() * target_->numClickingKnockers <= 1;
}

bool MoneyChestKnocker::isAnyMoneyLeft() const {
    for (const auto* box = myFactory->find<UnfoldingMoneyBox>(); box;
         box = myFactory->find<UnfoldingMoneyBox>(box->arId))
        if (box->moneyInside > 0) return true;
    return false;
}

UnfoldingMoneyBox* MoneyChestKnocker::findNextBox() const {
    // Only without a target does it prefer the box it is connected to; otherwise it goes on in
    // turn from the last one's arId.
    if (auto* placedAt = target_ ? nullptr : findConnectedObjectOfType<UnfoldingMoneyBox>()) return placedAt;
    return myFactory->findInTurn<UnfoldingMoneyBox>(target_ ? target_->arId : arId);
}

void MoneyChestKnocker::setTarget(UnfoldingMoneyBox* box) {
    // The next box may be the same one; its count then goes down and up again.
    if (target_) --target_->numClickingKnockers;
    target_ = box;
    if (box) ++box->numClickingKnockers;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void MoneyChestKnocker::face(double way) {
    if (way * objScaleX > 0) reflectVertically();  // it is painted looking to the left
}

void MoneyChestKnocker::insideInitVisuals() {
    constexpr Point HAMMER{-42, -58};
    const Ref<Image> hammer =
        Routines::buildImageFromTexture(Assets::ART_CAR_HAMMER, this, HAMMER.x, HAMMER.y, BOTTOM_CENTER);
    swing_ = addGesture(hammer, .25, {{.2, {.rotation = -PI / 3}}});
    roof_ = add(make<BellowsVis>(Assets::ART_CAR_COVER, 4), {33, -74});
    lamp_ = add(make<SideBulb>(), {-64, -74});
    lamp_->setScaleX(-1);
    Routines::buildImageFromTexture(Assets::ART_CAR_BODY, this, 0, -20, BOTTOM_CENTER);
    const struct {
        Point at;
        double size;
    } WHEELS[] = {{HAMMER, .5}, {{-46, -21}, .84}, {{44, -25}, 1}};
    for (const auto& [at, size] : WHEELS)
        wheels_.emplace_back(Routines::buildImageFromTexture(Assets::ART_CAR_WHEEL, this, at.x, at.y))->setScale(size);
    actualizeVisualsFromCurrentPhaseAndState();
}

void MoneyChestKnocker::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    constexpr double FOLD = 3 * PI / 20;
    // Swings evenly between FOLD, 27 degrees, and 0 as the phase grows, starting fully open.
    const double opening = std::abs(std::remainder(.1 * totalPhiGeneratedByLifetime + FOLD, 2 * FOLD));
    roof_->setAnglesInbetween(opening);
    // Four parts have three gaps: this angle and three openings always add up to 3 * FOLD.
    roof_->setRotation(3 * (FOLD - opening));

    // A leg that began within reach has equal ends, so the lamp stays off and the wheels at rest.
    const bool isDriving = phase_ == DRIVING && from_ != to_;
    lamp_->setSwitched(isDriving);
    if (!isDriving) return;
    // Smaller wheels turn faster: at a scale of .5, twice as fast as at 1.
    for (const Ref<Image>& wheel : wheels_)
        wheel->setRotation(std::fmod(wheel->rotation() - 4 * phiGeneratedByThisFrame / wheel->scaleX(), 2 * PI));
}
