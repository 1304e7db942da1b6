/*
 * Turns the rotation of two inputs into stored bonus points. Links deliver omega or phase,
 * receivePhase adds it to the side the link belongs to, and calcStateInMoment pays out once both
 * sides are full, then empties them together. The charges are thus shared by the input, payout,
 * saving, info text and bulbs.
 */
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"
#include "ingame/newcore/visuals/workshop/LineOfBulbsVis.h"
#include "ingame/newcore/visuals/workshop/RotatingPoleVis.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using Generator = ElectricFieldGenerator4Hammers;

static const Registered<Generator> generator("ElectricFieldGenerator4Hammers");

Generator::ElectricFieldGenerator4Hammers() {
    strengthInPurchaseGroup = 3;
    numRequiredBasements = 0;
    setFootprint(Rect::at(-210, -210, 420, 210), 511);
    moveButtonPoint = Point{};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1000);
}

Generator::~ElectricFieldGenerator4Hammers() = default;

void Generator::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(bonusStored);
    for (const Side& side : sides_) to.write(side.charge);
}

void Generator::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    bonusStored = from.amount();
    // A charge is built from absolute angles, so a sign in the save is dropped.
    for (Side& side : sides_) side.charge = std::abs(from.number());
}

void Generator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // The two shelf pins lie 186 to either side of the middle, symmetric like the sides they
    // support.
    for (double x : {-186, 186}) makeShelfPin({x, 0}, 25);
    makeFieldPin({0, 220}, CONN_HAMMERELECTRICBOOST, {300, 200});
}

// Speed times the sender's step is an angle, so both kinds of input share one path: an omega of 2
// over a step of 0.5 counts as a phase of 1.
void Generator::receiveOmega(double omega, double senderStep, int linkId) { receivePhase(omega * senderStep, linkId); }

void Generator::receivePhase(double phi, int linkId) {
    if (phi == 0) return;
    // The index of the incoming link picks the side, so the order of the links matters. A link
    // that matches neither side charges nothing. Turning in either direction charges, because the
    // angle's absolute value is used.
    for (size_t i = 0; i < sides_.size(); ++i)
        if (const Connection* input = findIncomingConnectionOfType<EmptyConnector>(int(i));
            input && input->arId == linkId)
            sides_[i].charge += optimalOmegaChecker->bendPhiFunction(std::abs(phi), timePassedSinceLastCheck);
}

void Generator::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    auto& [left, right] = sides_;
    // The weaker side decides. The stronger one may go on charging past FULL_CHARGE, which is 11
    // turns, while it waits.
    if (std::min(left.charge, right.charge) < FULL_CHARGE) return;
    // This is the geometric mean in units of a full charge: sides at 4 and 1 full charges give 2.
    // Taking the roots separately keeps the product of two huge charges from overflowing.
    const double mean = std::sqrt(left.charge) * std::sqrt(right.charge) / FULL_CHARGE;
    addBonusPoints(mean * outputVal * getOutputCoefFromParams());
    // Nothing is carried over, as the surplus has already been counted in the mean.
    left.charge = right.charge = 0;
    sparks_->startRunning();
}

std::string Generator::buildInfoTextString() const {
    // The charges are shown as shares of a full one and can exceed 1 while the other side lags
    // behind.
    return joinLines({sayAmount("Boosting coefficient: ", convertBonusStored2Coef()),
                      sayAmount("Charging from the left: ", sides_[0].charge / FULL_CHARGE),
                      sayAmount("Charging from the right: ", sides_[1].charge / FULL_CHARGE)});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void Generator::insideInitVisuals() {
    RotatingPoleVis* pole = add(make<RotatingPoleVis>(), {0, -163});
    embedVisual(pole);

    // Sphere and antenna hang on one sprite, so the loop swings them together by 30 degrees to
    // either side.
    Sprite* antenna = add(make<Sprite>(), {0, -82});
    Routines::buildImageFromTexture(Assets::ART_HAMMER_ELECTRICSPHERE, antenna, 0, 0, BOTTOM_CENTER)->setScaleY(-1);
    Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_FIELGENANTENNA, antenna, 0, 0, TOP_CENTER);
    addLoop(antenna, 15, {{.25, {.rotation = PI / 6}}, {.75, {.rotation = -PI / 6}}});

    Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_FIELGENBODY, this, 0, 0, BOTTOM_CENTER);
    for (size_t i = 0; i < sides_.size(); ++i) {
        // Side 0 is the left one, and the sign mirrors both the place of its bulbs and their
        // spacing.
        const int way = i ? 1 : -1;
        sides_[i].bulbs = add(make<LineOfBulbsVis>(4, way * 26, 2 * PI, SquareBulb::GREEN, false), {way * 25., -95});
    }
    sparks_ = add(make<ElectricCoinAnim>(), {0, -95});
    label_ = add(make<ShadowedTextFieldOld>(100, "x1", 24, Colors::CHALK, Colors::INK), {0, -138});
}

void Generator::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    for (const Side& side : sides_) side.bulbs->showVal(side.charge);
    sparks_->makeStep();
    if (betweenLabels_.isDue(lastCalculatedRealTimeMoment))
        label_->showText("x" + Routines::showNumberInAAFormat(convertBonusStored2Coef()));
}
