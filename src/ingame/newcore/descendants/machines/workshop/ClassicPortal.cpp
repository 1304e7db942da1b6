/*
 * Produces narrativium from rotation and from taps, and keeps its door shut until a countdown
 * ends. Both sources go through produce(), which applies the amplifiers' bonuses and then wears
 * them down. The countdown runs in calcStateInMoment(), and taps shorten it while the door is
 * closed. isClosed links the two halves: it decides what a tap does, whether the portal can be
 * entered and whether the time plate is shown.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicPortal> classicPortal("ClassicPortal");

ClassicPortal::ClassicPortal() : BasicPortal({0, -147}) {
    neededPhi2ChangeState = 1;
    outputVal = .01;
    numRequiredBasements = 0;
    layersIds = {5};
    intersectionRect = Rect::at(-100, -230, 200, 230);
    initLongTapController(intersectionRect);
}

ClassicPortal::~ClassicPortal() = default;

void ClassicPortal::saveProperties(SaveWriter& to) const {
    BasicPortal::saveProperties(to);
    to.write(narrProduced);
    to.write(isClosed);
    to.write(time2Open);
}

void ClassicPortal::loadProperties(SaveReader& from) {
    BasicPortal::loadProperties(from);
    // Read in the order in which saveProperties() writes: the total, the closed flag, the time
    // left. A change in one needs the same change in the other.
    narrProduced = from.number();
    isClosed = from.flag();
    time2Open = from.amount();
}

void ClassicPortal::createConnectionPointsAndPins() {
    BasicPortal::createConnectionPointsAndPins();
    makeShelfPin({}, 80);
    // Three points mirrored about the centre give six seats; (91, -34) on one side becomes (-91,
    // -34) on the other.
    for (int side : {1, -1})
        for (Point at : {Point{91, -34}, {142, -132}, {82, -226}})
            makeSeatPin({side * at.x, at.y}, CONN_PORTALAMPLIFIER, TYPE_ACCEPTOR, side)->additionalParamsAr = {
                {}, {}, 0, -128};
}

// Fractions are cut off, so 59.9 seconds are shown as 59.
static std::string showTime(double seconds) { return Routines::convertSeconds2TimeString(std::floor(seconds)); }

std::string ClassicPortal::buildInfoTextString() const {
    return (isClosed ? say("Closed. Will open in _0_", {showTime(time2Open)}) + '\n' : "") +
           BasicPortal::buildInfoTextString();
}

// ---- narrativium ---------------------------------------------------------------------------------------------------

double ClassicPortal::getOutputCoefFromParams() const {
    // Amplifiers add to one another instead of multiplying. Without them the result is 2; two with
    // coefficients 1.5 and 2 give 2 * (1 + 1.5 + 2) = 9.
    double sum = 1;
    for (Connection* link : incomingConnections())
        if (const auto* amplifier = as<PortalAmplificationConn>(link)) sum += amplifier->convertBonusStored2Coef();
    return 2 * sum;
}

void ClassicPortal::produce(double cycles, double coef) {
    // Banked before the bonuses shrink, so these cycles still get the full strength. Five cycles
    // without amplifiers bring 5 * .01 * 2 = .1. The coefficient raises the yield alone: a strong
    // tap wears the amplifiers by one cycle, like a weak one.
    bankNarrativium(cycles * coef * outputVal * getOutputCoefFromParams());
    for (Connection* link : incomingConnections())
        if (auto* amplifier = as<PortalAmplificationConn>(link)) amplifier->reduceBonusByNumberCycles(cycles);
}

void ClassicPortal::handleCurrentStateCompletion() {
    BasicPortal::handleCurrentStateCompletion();
    // There is no check of isClosed here, so rotation yields narrativium behind a closed door as
    // well.
    produce(numCyclesBetweenChecks);
}

void ClassicPortal::calcStateInMoment(double ingameMoment) {
    BasicPortal::calcStateInMoment(ingameMoment);
    // An open portal leaves here, so the opening below happens once.
    if (!isClosed) return;
    time2Open = std::max(0., time2Open - timePassedSinceLastCheck);
    if (time2Open > 0) return;
    isClosed = false;
    door_->openAnim();
    updateLabels();
    // Told last, when isClosed is already false and canBEntered() gives true.
    game().react2NewActions(*this);
}

bool ClassicPortal::reaction2MouseDown() {
    // A tap on a closed door takes a minute off the wait and yields nothing; sixty taps use up the
    // initial 3600 seconds. Reaching zero does not open the door here: the next
    // calcStateInMoment() does that.
    if (isClosed)
        time2Open = std::max(0., time2Open - 60);
    else
        produce(1, world().getTapCoef());
    updateLabels();
    tapPulse_->startAnimation(1);
    initiateSound("portalTap", .4);
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

static Ref<ShadowedTextFieldOld> buildPlate(Sprite* parent, double y) {
    Routines::buildImageFromTexture(Assets::ART_PORTAL_INDIC, parent, 0, y);
    const Ref<ShadowedTextFieldOld> label = parent->add(make<ShadowedTextFieldOld>(84, "", 24, 0xD2F0E0), {0, y});
    return label;
}

void ClassicPortal::insideInitVisuals() {
    initMouseController();
    Routines::buildImageFromTexture(Assets::ART_PORTAL_BODY, this, 0, 0, BOTTOM_CENTER);
    // Spiral, light, door and time plate all hang on this ring, so the tap pulse scales them
    // together.
    Sprite* ring = add(make<Sprite>(), {0, -130});
    tapPulse_ = addGesture(ring, .4, {{.5, {.scaleX = 1.1, .scaleY = 1.1}}});

    const Ref<Image> spiral = Routines::buildImageFromTexture(Assets::ART_PORTAL_SPIRAL, ring);
    addLoop(spiral, 10, {{1, {.rotation = 2 * PI}}});
    const Ref<Image> light = Routines::buildImageFromTexture(Assets::ART_PORTAL_CIRCLE, ring);
    light->setAlpha(.85);
    ImageModifier* breath = createModifier4Dob(light, 5);
    breath->addAnimNode(.5, {.alpha = .65});
    breath->startAnimation(ImageModifier::FOREVER);

    door_ = ring->add(make<RoundDoor>(0, 0, RoundDoor::PORTAL));
    // A portal whose door is already open gets no opening from calcStateInMoment(), so the new
    // door visual is opened here.
    if (!isClosed) door_->openAnim();
    // A sprite of its own lets updateLabels() hide the plate's picture and its text in one go.
    timePlate_ = ring->add(make<Sprite>());
    timeLabel_ = buildPlate(timePlate_, 0);
    totalLabel_ = buildPlate(this, -250);
    updateLabels();
}

void ClassicPortal::updateLabels() {
    totalLabel_->showText(Routines::showNumberInAAFormat(narrProduced), true, true);
    timePlate_->setVisible(isClosed);
    if (isClosed) timeLabel_->showText(showTime(time2Open));
}

void ClassicPortal::actualizeVisualsFromCurrentPhaseAndState() {
    BasicPortal::actualizeVisualsFromCurrentPhaseAndState();
    door_->makeStep();
    // Periodic refresh keeps the countdown and total current; taps and the opening call
    // updateLabels() themselves and do not wait for it.
    if (betweenLabels_.isDue(lastCalculatedRealTimeMoment)) updateLabels();
}
