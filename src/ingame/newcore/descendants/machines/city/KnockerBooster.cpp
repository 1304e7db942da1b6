/*
 * Collects rotation into charges and spends them all at once on a random knocker of the city.
 * handleCurrentStateCompletion turns gathered phase into charges, setGatheredCharges changes their
 * count together with the phase that the next one needs, and launchBoost hands them over and sets
 * them back to zero. The bulbs and the button show this state whenever seldomActualizeInterface
 * runs, while the antenna sweeps on its own between launches.
 */
#include "ingame/newcore/descendants/machines/city/KnockerBooster.h"

#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/visuals/effects/BeamOfLightImpulse.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<KnockerBooster> knockerBooster("KnockerBooster");

KnockerBooster::KnockerBooster() {
    layersIds = {2, 0};  // it stands on legs behind its wheel
    strengthInPurchaseGroup = 2;
    eftRect = Rect::at(-150, -135, 300, 158);
    initLongTapController(eftRect);
}

KnockerBooster::~KnockerBooster() = default;

void KnockerBooster::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(gatheredCharges_);
}

void KnockerBooster::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The bound on the count also keeps the power of 1.5 in setGatheredCharges finite.
    gatheredCharges_ = std::clamp(from.whole(), 0, 400);  // far more than play can reach
}

void KnockerBooster::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({0, 23}, 150);
}

std::string KnockerBooster::buildInfoTextString() const { return sayAmount("charge: ", gatheredCharges_); }

// ---- charges -------------------------------------------------------------------------------------------------------

void KnockerBooster::handleCurrentStateCompletion() {
    // One long step can yield several charges. From none, a phase of 20 pays 6.28 and then 9.42;
    // the 4.29 left is short of the 14.14 for the third.
    while (gatheredPhiInCurrentState > neededPhi2ChangeState) {
        gatheredPhiInCurrentState -= neededPhi2ChangeState;
        setGatheredCharges(gatheredCharges_ + 1);
    }
}

/// When the next charge becomes cheaper, the progress towards it keeps its share.
void KnockerBooster::setGatheredCharges(double charges) {
    const double needed = 2 * PI * std::pow(1.5, charges);
    // Must run before neededPhi2ChangeState is overwritten. A dearer charge leaves the phase as it
    // is; after a launch at two charges, 7.07 of 14.14 becomes 3.14 of 6.28.
    gatheredPhiInCurrentState *= std::min(1., needed / neededPhi2ChangeState);
    neededPhi2ChangeState = needed;
    gatheredCharges_ = charges;
}

void KnockerBooster::launchBoost() {
    const ClockworkCityWorld* city = as<ClockworkCityWorld>(&world());
    MoneyChestKnocker* knocker = city ? city->findRandomChestKnocker() : nullptr;
    // Outside the city, without a knocker or without charges, nothing is spent.
    if (!knocker || gatheredCharges_ == 0) return;
    knocker->receiveImpulse2Transmit(2 * gatheredCharges_, 2 * gatheredCharges_);
    setGatheredCharges(0);

    const Point foot = position() + antenna_->position();
    antenna_->setRotation(Routines::getAngleFromTo(foot, knocker->position()));
    // The beam leaves from a point 87 above the antenna's foot when upright, so the antenna has to
    // be turned first.
    world().showEffect<BeamOfLightImpulse>(foot + Routines::rotatePointByAngle({0, -87}, antenna_->rotation()),
                                           knocker->position());
    world().machinesEffectsController.showEffectOnMachine(*knocker, MachineEffect::Boosted);
    initiateSound("beam");
    seldomActualizeInterface();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void KnockerBooster::insideInitVisuals() {
    Sprite* legs = addDistributedSprite();
    Routines::buildImageFromTexture(Assets::ART_GROUND_SHADE, legs, 0, 238)->setScale(3.4);
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(Assets::ART_BUILD_PLANKBETWEENFLOORS, legs, side * 162, 146)
            ->setRotation(side * 1.35);
    antenna_ = showPicture("TEX_CLICKERBOOSTANTENNA", this, {0, -135}, BOTTOM_CENTER);
    antenna_->touchable = false;
    showPicture("TEX_CLICKERBOOSTBODY", this, {0, 27}, BOTTOM_CENTER);
    for (size_t row = 0; row < bulbs_.size(); ++row)
        for (size_t i = 0; i < BULBS; ++i)
            bulbs_[row][i] = add(make<SquareBulb>(), {-118 + 19 * double(i), -101 + 21 * double(row)}, .82);
    launchButton_ = add(make<BitBtn>("", 7));
    launchButton_->setBaseWidth(62);
    launchButton_->setBaseHeight(60);
    launchButton_->moveTo(105, -85);
    launchButton_->upFunction = [this](BasicButton*) { launchBoost(); };
    registerPushButton(launchButton_);
    // Uses the button and the bulbs, so they must exist by now.
    seldomActualizeInterface();
}

/// Row 1 shows the progress to the next charge, row 2 up to ten charges, and row 3 the elevens of them in base three.
void KnockerBooster::seldomActualizeInterface() {
    launchButton_->setViewMode(gatheredCharges_ > 0 ? BitBtn::HIGHLIGHTED : BitBtn::BLOCKED);
    const int progress = toWhole((BULBS + 1) * gatheredPhiInCurrentState / neededPhi2ChangeState);
    const int charges = toWhole(gatheredCharges_);
    // The lowest digit is on the left, amber for 1 and green for 2. For 80 charges, row 2 lights 3
    // bulbs, and the 7 elevens, 21 in base three, show as amber, then green.
    for (int i = 0, elevens = charges / (BULBS + 1); i < BULBS; ++i, elevens /= 3) {
        const int looks[] = {i < progress, i < charges % (BULBS + 1) ? 2 : 0, elevens % 3};
        for (size_t row = 0; row < bulbs_.size(); ++row) {
            SquareBulb& bulb = *bulbs_[row][size_t(i)];
            bulb.setSwitched(looks[row] > 0);
            bulb.setColor(looks[row] == 2 ? SquareBulb::GREEN : SquareBulb::AMBER);
        }
    }
}

void KnockerBooster::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double angle = antenna_->rotation();
    // Beyond a right angle, where a launch may have left the antenna, the sweep gets the sign that
    // leads back to upright. Merely negating it would flip it again on each frame spent out there.
    if (std::abs(angle) >= PI / 2) sweep_ = std::copysign(sweep_, -angle);
    // The clamp limits the turn after a long pause to .1.
    antenna_->setRotation(angle + sweep_ * std::clamp(realTimePassedSinceLastCheck, 0., 1.));
}
