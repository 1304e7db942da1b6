/*
 * Pays interest on the world's money each time 3600 units of phase have gathered. The payout
 * starts from outputVal as a percentage, is lowered by the share of interest in this round's
 * earnings, and is compounded over the cycles that ended since the last check. It is booked as
 * Earning::INTEREST, so one payout lowers the rate of the next. The countdown and the info text
 * both turn phase into time through timeToTurn.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicInterestGenerator.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "ingame/newcore/visuals/workshop/PistonRow.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ClassicInterestGenerator> classicInterestGenerator("ClassicInterestGenerator");

static constexpr int MARKER_STEPS = 120;  // whoever has waited an hour gets two seconds to read it

ClassicInterestGenerator::ClassicInterestGenerator() {
    ownOmega = 1;
    neededPhi2ChangeState = 3600;
    outputVal = .1;  // percent
    numRequiredBasements = 0;
    setFootprint(Rect::at(-80, -160, 160, 160), 511);
}

ClassicInterestGenerator::~ClassicInterestGenerator() = default;

void ClassicInterestGenerator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 80);
}

void ClassicInterestGenerator::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    const CoinsStatsController& stats = *world().coinsStatsController;
    const double total = stats.totalEarningsThisRound;
    // The part of the income that was not interest: with 1000 earned in the round, 250 of it
    // interest, share is .75. Before anything is earned it is 1, which also avoids a division by
    // zero.
    const double share = total > 0 ? std::clamp(1 - stats.getEarningValOfType(Earning::INTEREST) / total, 0., 1.) : 1;
    // Cycles that ended together compound, all at the same share. With 10000 stored, share .75 and
    // one cycle the gain is 10000 * .00075 = 7.5.
    const double gain = world().money * (std::pow(1 + .01 * outputVal * share, numCyclesBetweenChecks) - 1);
    // Over very many cycles the power can overflow; an infinite or NaN gain must not get into the
    // earnings.
    if (!std::isfinite(gain)) return;
    earn(gain, Earning::INTEREST);
    if (world().isSpeedingTime()) return;  // dozens of markers would overlap
    InstantTimesMarker::announce(world(), '+' + Routines::showNumberInAAFormat(gain), position() + Point{0, -80},
                                 position() + Point{-80, -80}, MARKER_STEPS);
}

// Phase divided by speed gives seconds: 3600 at an ownOmega of 1 is an hour. A speed of zero or
// less shows as zero time instead of being divided by.
std::string ClassicInterestGenerator::timeToTurn(double phi) const {
    return Routines::convertSeconds2TimeString(ownOmega > 0 ? phi / ownOmega : 0);
}

std::string ClassicInterestGenerator::buildInfoTextString() const {
    const std::string promise = say("Increases the stored money by _0_% every _1_",
                                    {Routines::showNumberInAAFormat(outputVal), timeToTurn(neededPhi2ChangeState)});
    return joinLines({buildUpgradeLevelInfo(), promise, buildTotalEarningsInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicInterestGenerator::insideInitVisuals() {
    PistonRow* pistons = add(make<PistonRow>(36, 44), {0, -132});
    embedVisual(pistons, true);

    screw_ = add(make<LongScrewOfSegments>(Assets::ART_ARCHYMEDESCREW, 3, 40));
    screw_->addTrough();
    screw_->moveTo(50, -96);
    screw_->setRotation(-PI / 2);
    screw_->setScale(.8);

    Routines::buildImageFromTexture(Assets::ART_SAFEBASE, this, 0, 0, BOTTOM_CENTER);
    addLoop(Routines::buildImageFromTexture(Assets::ART_SAFEWHEEL, this, 38, -96), 60, {{1, {.rotation = 2 * PI}}});

    countdown_ = add(make<MultilangTextFieldOld>(92, "", 28, 0xFEDB67), {0, -48});
    // Gives the countdown its first text at once. It has to follow the creation of countdown_,
    // which it writes to.
    seldomActualizeInterface();
}

void ClassicInterestGenerator::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Follows the phase of this frame, so the screw turns faster or slower along with the machine.
    screw_->doAnimStep(phiGeneratedByThisFrame / 10);
}

void ClassicInterestGenerator::seldomActualizeInterface() {
    countdown_->showText(timeToTurn(neededPhi2ChangeState - gatheredPhiInCurrentState));
}
