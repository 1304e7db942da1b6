/*
 * Feeds ore and taps as bonus points into the outgoing ClassicMachineBoostConnection, and reads
 * the resulting coefficient back from it. The link holds the points; the machine keeps no total of
 * its own. Ore comes in through receiveResourceFromScreenPoint, which adds a flight, a flash and a
 * sound, or through silentlyReceiveResource, which just books it; taps use the silent way too. The
 * label, gauges, bulbs, embers and info text all derive from getOutputCoefFromParams, so they
 * agree with what the link gives.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicMachineBooster.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/workshop/OreFlight.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicMachineBooster> classicMachineBooster("ClassicMachineBooster");

static constexpr Point DOOR{-72, -78};

ClassicMachineBooster::ClassicMachineBooster() {
    ownOmega = 1;
    numRequiredBasements = 0;
    initLongTapController(Rect::at(-100, -250, 200, 250));
    initMouseController();
}

ClassicMachineBooster::~ClassicMachineBooster() = default;

void ClassicMachineBooster::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // Fills one place in the save, which loadProperties skips. Write and skip must stay paired, or
    // whatever is read after them would shift by one value.
    to.write(0);
}

void ClassicMachineBooster::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    from.skip(1);
}

void ClassicMachineBooster::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 130);
    makeOneConnectionPin(95, -20, CONN_CLASSICBOOST, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 20, 20);
    ConnectorPin* rail = makeOneConnectionPin(-223, 0, CONN_CLASSICRAIL, TYPE_ACCEPTOR, 1);
    rail->setShapeParams(SHAPE_RECT, 20, 20);
    rail->additionalParamsAr = {{}, {}, -80, 36};
}

// ---- points --------------------------------------------------------------------------------------------------------

double ClassicMachineBooster::getOutputCoefFromParams() const {
    const auto* link = findOutgoingConnectionOfType<ClassicMachineBoostConnection>();
    return link ? link->convertBonusStored2Coef() : 1;
}

// The points go straight to the link, so an amount that comes while there is no link is not kept.
void ClassicMachineBooster::silentlyReceiveResource(double amount) {
    if (auto* link = findOutgoingConnectionOfType<ClassicMachineBoostConnection>()) link->addBonusPoints(amount);
}

// Books the amount before the early return, so ore that arrives during a flight still counts. One
// picture flies at a time; further deliveries just go without flight, flash and sound.
void ClassicMachineBooster::receiveResourceFromScreenPoint(double amount, Point screen) {
    silentlyReceiveResource(amount);
    if (amount <= 0 || flyingOre_->isFlying()) return;
    // The flight is a child of this machine, so the screen point is turned into a world point and
    // then made relative to the machine.
    flyingOre_->start(world().visualization->scr2World(screen) - position());
    flash_->startAnimation(1);
    initiateSound("oreBoosted", .6);
}

bool ClassicMachineBooster::reaction2MouseDown() {
    silentlyReceiveResource(world().getTapCoef());
    squash_->startAnimation(1);
    // Shows the new coefficient right after the tap, without waiting for the next periodic
    // refresh.
    seldomActualizeInterface();
    initiateSound("metalKnock", .1, 0, .25);
    return false;
}

std::string ClassicMachineBooster::times() const {
    return 'x' + Routines::showNumberInAAFormat(getOutputCoefFromParams());
}

std::string ClassicMachineBooster::buildInfoTextString() const {
    return say("Increases the machine money output ") + times();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicMachineBooster::insideInitVisuals() {
    Sprite* body = add(make<Sprite>());
    squash_ = addGesture(body, .3, {{.4, {.scaleX = 1.2, .scaleY = .9}}, {.75, {.scaleX = .95, .scaleY = 1.1}}});

    arrows_ = body->add(make<LongScrewOfSegments>(Assets::ART_GREENRECTARROW, 4, 63), {27, -32}, .6);
    Routines::buildImageFromTexture(Assets::ART_BOOSTERBODY, body, -16, 0, BOTTOM_CENTER);

    // Two copies of the same picture lie on the door: embers_ glows steadily with the heat, while
    // the second stays hidden until flash_ plays.
    embers_ = Routines::buildImageFromTexture(Assets::ART_BOOSTERLIGHT, body, DOOR.x, DOOR.y);
    const Ref<Image> flame = Routines::buildImageFromTexture(Assets::ART_BOOSTERLIGHT, body, DOOR.x, DOOR.y);
    flame->setAlpha(0);
    flash_ = createModifier4Dob(flame, .8);
    flash_->addAnimNode(.2, {.x = DOOR.x, .y = DOOR.y, .alpha = 0});
    flash_->addAnimNode(.4, {.x = DOOR.x, .y = DOOR.y, .scaleX = 1.3, .scaleY = 1.3});
    Routines::buildImageFromTexture(Assets::ART_BOOSTERDOOR, body, DOOR.x, DOOR.y);

    const Ref<Image> wheel = Routines::buildImageFromTexture(Assets::NEW_MINE_TRACKWHEEL, body, 27, -46);
    addDrivenLoop(wheel, 10, {{1, {.rotation = 2 * PI}}});

    heatGauge_ = body->add(make<ArrowInformer>(), {-66, -171}, .7);
    oreGauge_ = body->add(make<WaterInformer>(1), {-20, -139}, .7);
    for (size_t i = 0; i < bulbs_.size(); ++i) {
        // Stacks the bulbs upwards, 26 apart: y is -52, -78 and -104. The lowest has the lowest
        // threshold in LIT_FROM.
        bulbs_[i] = body->add(make<SquareBulb>(), {-16, -52 - 26 * double(i)});
    }
    label_ = body->add(make<MultilangTextFieldOld>(74, "x1", 24, 0xFFFFFF), {-50, -237});

    flyingOre_ = add(make<OreFlight>(DOOR + Point{0, 16}));
    flyingOre_->isSwallowed = true;
    // The body squashes when the ore lands, not when it is booked, so that the jolt fits the
    // picture.
    flyingOre_->onLanding = [this] { squash_->startAnimation(1); };
    embedVisual(flyingOre_);
}

void ClassicMachineBooster::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Squeezes an open-ended coefficient into a range from 0 to below 1: 1 gives 0, 2 gives .5 and
    // 10 gives .9.
    const double coef = getOutputCoefFromParams(), heat = 1 - 1 / coef;
    arrows_->doAnimStep(std::min(phiGeneratedByThisFrame / 10, .2));  // any faster, and they would seem to go down
    // Full glow is reached at a heat of .25, which is a coefficient of 4/3. The sine then makes it
    // flicker between .76 and 1 of that glow.
    embers_->setAlpha(std::min(1., 4 * heat) * (.88 + .12 * std::sin(7 * lastCalculatedRealTimeMoment)));
    // Logarithmic, so that large boosts still move the arrow: a coefficient of 10 shows as 1, and
    // 1000 as 3.
    heatGauge_->showValue(std::log10(coef), 3);
    oreGauge_->showValue(heat, 1);
    static constexpr double LIT_FROM[] = {1.005, 2, 10};
    // A coefficient of 5 lights the first two bulbs; the third needs 10.
    for (size_t i = 0; i < bulbs_.size(); ++i) bulbs_[i]->setSwitched(coef >= LIT_FROM[i]);
}

void ClassicMachineBooster::seldomActualizeInterface() { label_->showText(times()); }
