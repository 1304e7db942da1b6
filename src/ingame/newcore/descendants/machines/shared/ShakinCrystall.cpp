/*
 * Splits the angle that each step generates into a part for the way there and a part for the way
 * back, by where the total angle stands within a shake. `calcStateInMoment` leaves both parts in
 * public fields for others to read, and they hold for the latest step only. The drawing derives
 * its swing from the same total, so picture and bursts agree.
 */
#include "ingame/newcore/descendants/machines/shared/ShakinCrystall.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/BlinkingCrystalVis.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ShakinCrystall> shakinCrystall("ShakinCrystall");

static constexpr double HALF_SHAKE = ShakinCrystall::SHAKE_PHI / 2;

ShakinCrystall::ShakinCrystall() { canBTurned = true; }
ShakinCrystall::~ShakinCrystall() = default;

void ShakinCrystall::initProperties(Arguments& from) {
    Machine::initProperties(from);
    rotAngle = from.number();
}

void ShakinCrystall::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(rotAngle);
}

void ShakinCrystall::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    rotAngle = from.number();
}

void ShakinCrystall::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    for (double y : {-53, 53}) makeOneConnectionPin(0, y, CONN_CONNFROMSHAKERCRYSTAL, TYPE_DONOR, 53);
}

/// How much of a turn from 0 to `phi` falls into the first halves of shakes.
static double inFirstHalves(double phi) {
    const double rest = std::fmod(phi, ShakinCrystall::SHAKE_PHI);
    // Whole shakes give half their angle, and the unfinished one counts up to its middle: 120 is
    // two shakes and 20 more, so 50 + 20 = 70; 140 gives 50 + 25 = 75.
    return (phi - rest) / 2 + std::min(rest, HALF_SHAKE);
}

void ShakinCrystall::calcStateInMoment(double ingameMoment) {
    // Read before the base class makes its step, because the split needs the angle at which the
    // step begins. The sign is dropped, so both directions of rotation rock alike.
    const double start = std::fmod(std::abs(totalPhiGeneratedByLifetime), SHAKE_PHI);
    Machine::calcStateInMoment(ingameMoment);
    const double phi = std::abs(phiGeneratedByThisFrame);
    // The difference of two sums from 0 also handles steps that span several shakes. From 20, a
    // step of 10 gives 25 - 20 = 5 there, and the other 5 back. The `min` keeps rounding from
    // making the way back negative.
    phiPositiveThisFrame = std::min(phi, inFirstHalves(start + phi) - inFirstHalves(start));
    phiNegativeThisFrame = phi - phiPositiveThisFrame;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ShakinCrystall::insideInitVisuals() {
    glow_ = Routines::buildImageFromTexture(Assets::ART_SMALL_CRYSTALGLOW, this);
    glow_->setScale(2);
    rocking_ = add(make<Sprite>());
    stone_ = rocking_->add(make<BlinkingCrystalVis>(Assets::ART_SMALL_CRYSTALBODY, Assets::ARX_SMALL_CRYSTALBLINK));
    stone_->moveTo(-stone_->width() / 2, -stone_->height() / 2);
    Routines::buildImageFromTexture(Assets::ART_CRYSTALLTEETH, rocking_, 0, -27);
    Routines::buildImageFromTexture(Assets::ART_CRYSTALLTEETH, rocking_, 0, 27)->setScaleY(-1);
}

void ShakinCrystall::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // `remainder` gives the distance to the nearest whole shake, from -25 to 25, so the swing
    // rises from 0 to 1 and falls again: a total of 25 gives 1, and 40 gives 10 / 25 = .4. The
    // rotation runs from -36 to 36 degrees.
    const double swing = std::abs(std::remainder(totalPhiGeneratedByLifetime, SHAKE_PHI)) / HALF_SHAKE;
    rocking_->setRotation(PI * (.4 * swing - .2));
    glow_->setAlpha(.45 + .55 * swing);  // it fills with light on the way there, and gives it off on the way back
    stone_->showRandomParticle();
}
