/*
 * Keeps a store of power that taps and ore deliveries top up and that time drains, and turns it
 * into the factor shown on the label. A second value, the wear, makes the store drain faster; it
 * heals with time and with each charge, and stops at 1. Balloons are told of the beacon when it is
 * created. Charging also sets off the horns, whose animations are gathered while the visuals are
 * built.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonBeacon.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicBalloonBeacon> classicBalloonBeacon("ClassicBalloonBeacon");

static constexpr double POWER_HALF_LIFE = 2000, WEAR_HALF_LIFE = 100;  // seconds
static constexpr double HEAD = -445;

ClassicBalloonBeacon::ClassicBalloonBeacon() { intersectionRect = Rect::at(-60, -500, 120, 500); }
ClassicBalloonBeacon::~ClassicBalloonBeacon() = default;

void ClassicBalloonBeacon::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(storedPower);
    to.write(decreasingPower);
}

void ClassicBalloonBeacon::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    storedPower = from.amount();
    // Wear below 1 would have a negative logarithm, and below about .37 the stored power would
    // grow instead of fading.
    decreasingPower = std::max(1., from.number());
}

void ClassicBalloonBeacon::onCreated() {
    Machine::onCreated();
    // This reaches the balloons that exist by now.
    for (ClassicBalloon* balloon : myFactory->findAll<ClassicBalloon>()) balloon->registerBeacon(this);
}

void ClassicBalloonBeacon::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // At wear 1 the logarithm is 0 and the power halves in 2000 s; at wear 2.72 it halves in 1000
    // s. The wear from the start of the step is used here, before the next statement heals it.
    storedPower *= std::exp2(-timePassedSinceLastCheck * (1 + std::log(decreasingPower)) / POWER_HALF_LIFE);
    decreasingPower = std::max(1., decreasingPower * std::exp2(-timePassedSinceLastCheck / WEAR_HALF_LIFE));
}

void ClassicBalloonBeacon::receiveCharge(double power) {
    storedPower += power;
    // A charge heals as much wear as it adds power: wear 5 and a charge of 3 leave 2, while a
    // charge of 10 leaves 1.
    decreasingPower = std::max(1., decreasingPower - power);
    for (const Ref<ImageModifier>& blast : blasts_) blast->startAnimation(1);
    for (const Ref<ImageModifier>& wave : waves_) wave->startUnlessRunning();
}

bool ClassicBalloonBeacon::reaction2MouseDown() {
    receiveCharge(world().getTapCoef());
    // Shows the gain at once, without waiting for the next due refresh.
    showPower();
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicBalloonBeacon::buildHorn(double side) {
    Sprite* half = add(make<Sprite>(), {side * 42, HEAD});
    // Side -1 mirrors all that is added to this half, so the same coordinates serve both horns.
    half->setScaleX(side);

    const Ref<Image> sound = Routines::buildImageFromTexture(Assets::ART_BEACON_WAVE, half, 30, 0);
    sound->setAlpha(0);
    ImageModifier* wave = waves_.emplace_back(createModifier4Dob(sound, 1.5)).get();
    wave->addAnimNode(.4, {.x = 77, .scaleY = 1.5});
    wave->addAnimNode(.99, {.x = 130, .scaleY = 2, .alpha = 0});

    const Ref<Image> horn = Routines::buildImageFromTexture(Assets::ART_BEACON_SPEAKER, half, 0, 0, LEFT);
    blasts_.push_back(addGesture(horn, .4, {{.4, {.scaleX = 1.1}}, {.8, {.scaleY = 1.1}}}));
}

void ClassicBalloonBeacon::insideInitVisuals() {
    initMouseController();
    Routines::buildImageFromTexture(Assets::ART_BEACON_MAST, this, 0, 22, BOTTOM_CENTER);
    for (double side : {1, -1}) buildHorn(side);
    Routines::buildImageFromTexture(Assets::ART_BEACON_TOP, this, 0, HEAD - 38);

    Sprite* light = add(make<Sprite>(), {0, HEAD - 47});
    const Ref<Clip> cog = Routines::buildMCFromTextures(Assets::ARX_CWCLASSIC, light);
    cog->setFrame(5);
    cog->setSize(47, 47);
    cog->setTint(0xA8603C);  // against the light
    addLoop(cog, 5, {{1, {.rotation = 2 * PI}}});
    addLoop(light, .5, {{.5, {.scaleX = .25, .scaleY = .25}}});

    boostInf_ = add(make<ShadowedTextFieldOld>(70, "x1", 24), {0, HEAD});
    showPower();
}

void ClassicBalloonBeacon::showPower() {
    // Power 0 gives the factor 2, and power 3 gives 5.
    boostInf_->showText('x' + Routines::showNumberInAAFormat(getBalloonExpeditingCoef()));
}

void ClassicBalloonBeacon::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    if (betweenLabels_.isDue(lastCalculatedRealTimeMoment)) showPower();
}
