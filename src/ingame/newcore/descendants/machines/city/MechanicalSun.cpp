/*
 * Sums up the force of the sun's planets and works out how bright it shines. updateCoefs does the
 * reckoning and keeps the results in fields, which the getters for force and light just return; it
 * runs when a connection is registered, after loading, and at intervals from calcStateInMoment.
 * The other methods show the sun as text, as a sharp and a blurred wheel, and as a shine that
 * follows the speed.
 */
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"

#include "globals/Translator.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "managers/Assets.h"
#include "screens/NewGameScreen.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<MechanicalSun> mechanicalSun("MechanicalSun");

MechanicalSun::MechanicalSun() {
    ownOmega = 1;
    layersIds = {6, 0};
    intersectionFlags = 0;
}

void MechanicalSun::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeOneConnectionPin(0, 0, CONN_PROPELLER2SUN, TYPE_ACCEPTOR, 1)->canHaveOnly1Connection = true;
    makeFieldPin({}, CONN_SUN2PLANET, {2, 2});
}

void MechanicalSun::registerIncomingConnection(Connection* link, bool isFirstTime) {
    ClassicCog::registerIncomingConnection(link, isFirstTime);
    updateCoefs();
}

void MechanicalSun::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    ClassicCog::registerOutgoingConnection(link, isFirstTime);
    updateCoefs();
}

void MechanicalSun::afterLoadProcessing() {
    ClassicCog::afterLoadProcessing();
    updateCoefs();
}

void MechanicalSun::calcStateInMoment(double ingameMoment) {
    // Upgrading a planet or the propeller makes no new connection, so a regular refresh picks it
    // up. It precedes the base call, so that this same step can already use the fresh values.
    if (ingameMoment > coefUpdateTime_ + 3) {
        coefUpdateTime_ = ingameMoment;
        updateCoefs();
    }
    ClassicCog::calcStateInMoment(ingameMoment);
}

// Planets of kinds 0, 1, 2, 2 and 4 have a longest run of 3 and one repeat, which gives 1 + .1 * 4
// = 1.4 for the series and 1 + .1 * 2 = 1.2 for equals. A propeller bonus of 1 doubles that, so
// the light is 1.4 * 1.2 * 2 = 3.36.
void MechanicalSun::updateCoefs() {
    std::array<int, MechanicalPlanet::KINDS> ofKind{};
    forceOfPlanets_ = 0;
    for (const Connection* link : outgoingConnections())
        if (const auto* planet = as<MechanicalPlanet>(link->obTo)) {
            forceOfPlanets_ += planet->getCurrentRotationForce();
            ++ofKind[size_t(planet->getKind())];
        }
    int run = 0, longestRun = 0, repeated = 0;
    for (int number : ofKind) {
        // A kind without planets breaks the run, and the last kind isn't joined to the first.
        run = number > 0 ? run + 1 : 0;
        longestRun = std::max(longestRun, run);
        repeated += std::max(0, number - 1);
    }
    const BigSunPropeller* propeller = findConnectedObjectOfType<BigSunPropeller>(true, false);
    coefFromPlanetsSeries_ = 1 + .1 * (longestRun - 1) * (longestRun - 1);
    coefFromPlanetsSameVals_ = 1 + .1 * (repeated > 0 ? repeated + 1 : 0);
    coefFromPropeller_ = 1 + (propeller ? propeller->getCurrentSunPowerBonus() : 0);
    light_ = coefFromPlanetsSeries_ * coefFromPlanetsSameVals_ * coefFromPropeller_;
    if (NewGameScreen::screen)
        NewGameScreen::screen->playerRankController->receiveStatisticsEvent("event_planets_series", longestRun);
}

// ---- texts ---------------------------------------------------------------------------------------------------------

std::string MechanicalSun::getLocalizedName() const { return say("Mechanical sun"); }

std::string MechanicalSun::getLocalizedExplanation() const {
    return say("Main source of energy for this world, powers it when rotated");
}

std::string MechanicalSun::buildInfoTextString() const {
    const auto tenths = [](double value) { return Routines::showNumberWithDecimals(value, 1); };
    // The values must stay in the order of the placeholders, equal planets before the series.
    return buildCurrentRPMInfo() + '\n' +
           say("Light output: _0_ (from same planets: _1_, from planets series: _2_, from propeller: _3_)",
               {tenths(light_), tenths(coefFromPlanetsSameVals_), tenths(coefFromPlanetsSeries_),
                tenths(coefFromPropeller_)});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

int MechanicalSun::buildCWOfRadius(double radius, int) {
    int look = 0;
    // Both rotors get the wheel at the same scale, the sharp one with the first frame and the
    // blurred one with the second. A radius of 150 gives a scale of 1.5.
    for (Sprite* rotor : {rotor_.get(), blurredRotor_.get()}) {
        const Ref<Clip> wheel = Routines::buildMCFromTextures(Assets::ARX_SUN_WHEEL, rotor);
        wheel->setFrame(look++);
        wheel->setScale(radius / 100);
    }
    return 0;
}

void MechanicalSun::insideInitVisuals() {
    ClassicCog::insideInitVisuals();
    Routines::buildImageFromTexture(Assets::ART_SUN_FACE, this);

    Sprite* sky = addDistributedSprite();
    shine_ = Routines::buildImageFromTexture(Assets::ART_SUN_SHINE, sky);
    shine_->setScale(4);
    // Each picture has its corner on the middle, so four quarter turns close the circle.
    for (int quarter = 0; quarter < 4; ++quarter)
        Routines::buildImageFromTexture(Assets::ART_SUN_ORBITS, sky, 0, 0, TOP_LEFT)->setRotation(quarter * PI / 2);
}

void MechanicalSun::modBlurredRotor() {
    // Turns at a fixed pace in real time, whatever the wheel's true speed.
    blurredRotor_->setRotation(std::fmod(blurredRotor_->rotation() + 5 * realTimePassedSinceLastCheck, 2 * PI));
}

void MechanicalSun::actualizeVisualsFromCurrentPhaseAndState() {
    ClassicCog::actualizeVisualsFromCurrentPhaseAndState();
    // Goes from .6 at rest to 1 at a speed of 1 or more, in either direction.
    const double wanted = .6 + .4 * std::min(1., std::abs(newOmegaDamper.smoothedOmega4Inf));
    // Covers a tenth of the gap in a frame of .05; the clamp keeps a long frame from overshooting.
    shine_->setAlpha(std::lerp(shine_->alpha(), wanted, std::clamp(2 * realTimePassedSinceLastCheck, 0., 1.)));
    shine_->setRotation(std::fmod(lastCalculatedRealTimeMoment / 25, 2 * PI));
}
