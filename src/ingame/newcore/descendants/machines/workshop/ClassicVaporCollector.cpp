/*
 * Gathers vapour and hands out a bonus machine each time the total passes a growing threshold.
 * Impulses and taps both enter through receiveImpulse2Transmit(), so they count alike.
 * calcStateInMoment() compares the total with vapor2NextGift, raises the threshold and creates the
 * gift. The total is never reset here, and both numbers are saved, so progress towards the next
 * gift survives a reload.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicVaporCollector.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/workshop/IronMouth.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicVaporCollector> classicVaporCollector("ClassicVaporCollector");

ClassicVaporCollector::ClassicVaporCollector() {
    numRequiredBasements = 0;
    initLongTapController(Rect::at(-190, -240, 380, 240));
    initMouseController();
}

ClassicVaporCollector::~ClassicVaporCollector() = default;

void ClassicVaporCollector::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // loadProperties() reads the total first and the threshold second; swapping them on one side
    // alone would mix up the two numbers.
    to.write(totalVaporCollected);
    to.write(vapor2NextGift);
}

void ClassicVaporCollector::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    totalVaporCollected = from.number();
    vapor2NextGift = from.number();
}

void ClassicVaporCollector::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    for (double x : {-170, 170}) makeShelfPin({x, 0}, 20);
    ConnectorPin* outlet = makeOneConnectionPin(270, -180, CONN_CLASSICSTEAM, TYPE_DONOR, 1);
    outlet->setShapeParams(SHAPE_RECT, 50, 50);
    outlet->additionalParamsAr = {199, -166};
    ConnectorPin* intake = makeOneConnectionPin(0, 0, CONN_VAPOR, TYPE_ACCEPTOR, 1);
    intake->setShapeParams(SHAPE_RECT, 100, 100);
    intake->additionalParamsAr = {{}, {}, 0, -15};
}

void ClassicVaporCollector::receiveImpulse2Transmit(double phi, double omega) {
    Machine::receiveImpulse2Transmit(phi, omega);
    // phi is the amount of vapour that arrived; omega plays no part in the total.
    totalVaporCollected += phi;
}

bool ClassicVaporCollector::reaction2MouseDown() {
    const double vapor = world().getTapCoef();
    // The tap's strength serves as both amount and speed, and takes the same path as vapour from
    // the link.
    receiveImpulse2Transmit(vapor, vapor);
    pulse_->startAnimation(1);
    // Shown at once, since the periodic refresh could lag behind the tap.
    showTotal();
    initiateSound("metalKnock", .1, 0, .25);
    return false;
}

void ClassicVaporCollector::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // The total must exceed the threshold; being equal is not enough.
    if (totalVaporCollected <= vapor2NextGift) return;
    // Raised before the gift is made, and at most one gift comes from each call. If FIRST_GIFT is
    // no more than 3000, a total of 5000 against a threshold of 1000 gives a gift and a threshold
    // of 3000; the next call gives another and sets 9000.
    vapor2NextGift = std::max(FIRST_GIFT, 3 * vapor2NextGift);
    level_->showCompletion();
    jaws_->initOpenAnimation();
    // The random reward serves for its type alone; the rest of it is dropped.
    const RewardType type = world().buildRandomGremlinReward({}).type;
    // The gift is created 100 to the left of the collector and 170 above its origin. The second
    // point lies 600 further left at the same height.
    myFactory->create<SingleBonusMachine>({x() - 100, y() - 170, type, x() - 700, y() - 170});
}

std::string ClassicVaporCollector::buildInfoTextString() const {
    return sayAmount("Vapor collected: ", totalVaporCollected) + '\n' +
           sayAmount("Next boost will be produced at ", vapor2NextGift);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicVaporCollector::insideInitVisuals() {
    Sprite* moorings = add(make<Sprite>());
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_VERTICALCHAIN, moorings, side * 168, 2,
                                        BOTTOM_CENTER)
            ->setRotation(-side * .1);
    Sprite* hull = add(make<Sprite>());
    // Chains and hull share the period of 10 and the turning points .25 and .75, so they sway in
    // step. Change both loops together.
    addLoop(moorings, 10, {{.25, {.skewX = .1}}, {.75, {.skewX = -.1}}});
    addLoop(hull, 10, {{.25, {.x = 5}}, {.75, {.x = -5}}});

    buildIntake(hull);
    Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_BODY, hull, 0, -150);
    jaws_ = hull->add(make<IronMouth>(), {-154, -168});
    embedVisual(jaws_);
    Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_SIDE, hull, 165, -168)->setScaleX(-1);
    const Ref<Image> center = Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_CENTER, hull, 1, -170);
    pulse_ = addGesture(center, .5, {{.4, {.scaleY = 1.05}}, {.8, {.scaleX = 1.05}}});
    total_ = hull->add(make<ShadowedTextFieldOld>(120, "", 24, 0xFFB533, 0x684A14), {1, -175});
    // Needs total_, so it comes after the text field has been made.
    showTotal();
    level_ = hull->add(make<WaterInformer>(3), {-120, -123});
}

void ClassicVaporCollector::buildIntake(Sprite* hull) {
    static constexpr struct {
        Point foot;
        double tilt;
        int segments;
    } SCREWS[] = {{{-48, -16}, .15 - PI / 4, 4},
                  {{-17, -17}, .1 - PI / 8, 3},
                  {{48, -16}, PI / 4 - .15, 4},
                  {{17, -17}, PI / 8 - .1, 4}};
    // The loop runs over screws_, so the table needs at least as many rows as that array has
    // places. The tilts mirror each other: about -.64 and .64 for the outer pair, -.29 and .29 for
    // the inner.
    for (size_t i = 0; i < screws_.size(); ++i) {
        screws_[i] = hull->add(
            make<LongScrewOfSegments>(Assets::ART_VAPORCOLLECTOR_SHORTARCHYMEDESPIRAL, SCREWS[i].segments, 19));
        screws_[i]->moveTo(SCREWS[i].foot);
        screws_[i]->setRotation(SCREWS[i].tilt);
    }
    for (double side : {-1, 1}) {
        const Ref<Image> fan = Routines::buildImageFromTexture(Assets::DPW_BUBMACHINE_PROPELLER, hull, side * 43, -50);
        // The sign of side makes the two fans spin in opposite directions.
        addLoop(fan, 10, {{1, {.rotation = side * 2 * PI}}});
    }
    const Ref<Image> airscrew = Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_AIRSCREW, hull, 0, -5);
    // Narrowing to a mirror image and back makes the flat picture look like a screw turning on an
    // upright axis.
    addLoop(airscrew, 5, {{.5, {.scaleX = -1}}});
    Routines::buildImageFromTexture(Assets::ART_VAPORCOLLECTOR_SCREWCOCK, hull, 0, -25);
}

void ClassicVaporCollector::showTotal() {
    total_->showText(Routines::showNumberInAAFormat(totalVaporCollected), true, true);
}

void ClassicVaporCollector::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Driven by real time, so the screws turn even when no vapour arrives.
    for (const Ref<BasicMachineVisual>& screw : screws_) screw->doAnimStep(realTimePassedSinceLastCheck / 2);
    // The level is measured against the next threshold: 1500 of 3000 is half full. After a gift it
    // drops, because the threshold has grown while the total has stayed.
    level_->showValue(totalVaporCollected, vapor2NextGift);
    if (betweenTotals_.isDue(lastCalculatedRealTimeMoment)) showTotal();
}
