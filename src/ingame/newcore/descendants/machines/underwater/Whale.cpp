/*
 * Moves a whale leg by leg and lets out oxygen whenever a leg ends at an attractor. A step may
 * hold enough angle for many legs: completeLeg handles them one at a time, and skipTours replaces
 * the bulk of a very long step by one large bubble. The counters for this are reset in
 * handleCurrentStateCompletion, so they describe a single step. The target is stored by number and
 * looked up in the world, which after loading has to wait until afterLoadProcessing.
 */
#include "ingame/newcore/descendants/machines/underwater/Whale.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/controllers/PerformanceController.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/WhaleAttractor.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<Whale> whaleClass("Whale");

Whale::Whale() : Swimmer(-1) {
    layersIds = {4};
    ownOmega = 160;
    outputVal = 10'000;
}

Whale::~Whale() = default;

void Whale::initProperties(Arguments& from) {
    Swimmer::initProperties(from);
    // Without an argument the number is -1, which stands for no target. A new whale looks its
    // target up at once, as the world is already there.
    currentTargetAttractor.expect(from.whole(-1));
    currentTargetAttractor.find(world());
    isGoing2Machine = true;
}

void Whale::saveProperties(SaveWriter& to) const {
    Swimmer::saveProperties(to);
    to.write(currentTargetAttractor.number());
    to.write(isGoing2Machine);
}

void Whale::loadProperties(SaveReader& from) {
    Swimmer::loadProperties(from);
    // Only the number is taken here, since the attractor may not have been loaded yet.
    currentTargetAttractor.expect(from.whole());
    isGoing2Machine = from.flag();
}

void Whale::afterLoadProcessing() {
    Swimmer::afterLoadProcessing();
    currentTargetAttractor.find(world());
}

void Whale::handleCurrentStateCompletion() {
    constexpr double CENTURY = 5e11;  // in radians; beyond that, rounding would swallow a leg
    // At 160 radians a second, 5e11 is roughly a hundred years. Doubles of that size are still
    // less than .0001 apart, so subtracting a leg keeps its effect.
    gatheredPhiInCurrentState = std::min(gatheredPhiInCurrentState, CENTURY);
    visitsInStep_ = 0;
    Swimmer::handleCurrentStateCompletion();
}

void Whale::completeLeg() {
    if (isGoing2Machine) {
        const bool isHurried = world().isSpeedingTime() || world().performanceController->hasTooManyItemsWarning();
        // The oxygen is the same either way: ten bubbles of 1000 or one of 10,000. The single
        // bubble spares objects when time is sped up or items are crowded.
        const int bubbles = isHurried ? 1 : 10;
        for (int i = 0; i < bubbles; ++i) breatheOut(target(), outputVal / bubbles, 1);
        initiateSound("waterBubble");
        // Has to come before the base class finishes the leg, while target() is still the
        // attractor just reached.
        skipTours();
    }
    Swimmer::completeLeg();
}

/// In a long step, it swims only three rounds of all attractors, and breathes out the rest as one bubble. It skips
/// whole tours, or after some nights all whales would swim as one. A tour is two rounds: one may end facing back.
void Whale::skipTours() {
    // The attractors are counted at the first visit, so a round keeps its length for the whole
    // step. With a single attractor, the next line takes its mark during this same visit.
    if (++visitsInStep_ == 1) round_ = world().calcObjectsOfType<WhaleAttractor>();
    if (visitsInStep_ == round_) phiBeforeTour_ = gatheredPhiInCurrentState;
    if (visitsInStep_ != 3 * round_) return;
    // The mark was set after one round and this is the end of the third, so the difference is the
    // angle of two rounds. With 2 attractors, the mark falls on visit 2 and the measure on visit
    // 6.
    const double tour = phiBeforeTour_ - gatheredPhiInCurrentState;
    if (gatheredPhiInCurrentState < tour) return;
    // With 2 attractors and 10.5 tours left, 10 are skipped. That makes 40 visits and one bubble
    // of 400,000, and the last half tour is swum as usual.
    const double skipped = std::floor(gatheredPhiInCurrentState / tour), visits = 2 * round_ * skipped;
    gatheredPhiInCurrentState -= skipped * tour;
    breatheOut(target(), outputVal * visits, visits);
}

void Whale::breatheOut(Point at, double oxygen, double numMerged) {
    const auto aside = [] { return Routines::randomNumberFromToIncl(-20, 20); };
    auto* breath =
        myFactory->create<OxygenBubble>({at.x + aside(), at.y + aside(), oxygen, numMerged, OxygenBubble::OXYGEN});
    breath->startRising();
    world().countEarning(oxygen, Earning::AIR_FROM_WHALES);
    // What floats right there would swallow it, and so would the base while it climbs past.
    ProcessorOfItems* const catcher = breath->objWhereImFalling();
    const bool isSwallowed =
        catcher && (GridOfDropReceivers::isCaughtAt(breath->position(), catcher) || is<AirCollector>(catcher));
    // The attractor gets the bubble directly, without its having to float there. If there is no
    // target, the bubble is left to rise.
    if (isSwallowed && currentTargetAttractor) currentTargetAttractor->receiveEnteringItem(breath);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void Whale::insideInitVisuals() {
    Sways& sways = Sways::of(*this);
    // The angles are given in parts of PI, so .05 to .25 means 9 to 45 degrees. Each limb turns
    // about its own pivot, and the differing periods keep the limbs from moving in step.
    const auto addLimb = [&](Texture* picture, Point at, Point pivot, double from, double to, double period) {
        const Ref<Image> limb = Routines::buildImageFromTexture(picture, this, at.x, at.y);
        limb->setPivot(pivot.x, pivot.y);
        sways.swing(limb, Property::Rotation, from * PI, to * PI, period);
        return limb;
    };
    addLimb(Assets::DPW_WHALE_FIN, {-96, 56}, {33, 23}, .05, .25, 9)->setTint(0xC0C0E0);
    addLimb(Assets::DPW_WHALE_TAIL, {198, 4}, {39, 82}, -.16, .04, 10);
    Routines::buildImageFromTexture(Assets::DPW_WHALE_BODY, this);
    addLimb(Assets::DPW_WHALE_JAW, {-84, 40}, {150, 30}, 0, -.04, 8);
    addLimb(Assets::DPW_WHALE_FIN, {-40, 50}, {33, 23}, -.15, .1, 7);
}

/// It is level at both ends of a leg, and heads straight for its target half way.
void Whale::actualizeVisualsFromCurrentPhaseAndState() {
    Swimmer::actualizeVisualsFromCurrentPhaseAndState();
    const Point way = (target() - start()) * getHeading();
    setRotation(std::atan2(way.y, way.x) * Routines::thereAndBack(getShareOfLeg()));
}
