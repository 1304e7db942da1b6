/*
 * Produces narrativium in cycles, more of it the greater its distance, and shows each gain on a
 * rising plate. Finished cycles arrive in `handleCurrentStateCompletion`, which banks the amount
 * and starts the animations; `turnByTap` adds phase towards further cycles. A subclass has to call
 * `addWhirl` and `addFittings` before the first cycle or redraw, as both use the parts built
 * there.
 */
#include "ingame/newcore/descendants/machines/shared/WhirlPortal.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/visuals/Whirlpool.h"
#include "ingame/newcore/visuals/electric/InductivityVis.h"
#include "ingame/newcore/visuals/gauges/TextPlate.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/formatting.h"

WhirlPortal::WhirlPortal(double distanceThatDoubles)
    : BasicPortal({0, -147}), distanceThatDoubles_(distanceThatDoubles) {
    neededPhi2ChangeState = 10;
    moveButtonPoint = Point{};
}

WhirlPortal::~WhirlPortal() = default;

void WhirlPortal::saveProperties(SaveWriter& to) const {
    BasicPortal::saveProperties(to);
    to.write(distance_);
    to.write(narrProduced);
}

double WhirlPortal::getOutputCoefFromParams() const {
    // At a distance equal to `distanceThatDoubles_` the bracket is 2, at three times that it is 4.
    // A negative distance counts as none.
    return 2 * getBoostFactor() * (1 + std::max(0., distance_) / distanceThatDoubles_);
}

void WhirlPortal::handleCurrentStateCompletion() {
    BasicPortal::handleCurrentStateCompletion();
    // One call can stand for several cycles: 3 of them with an `outputVal` of 5 and a coefficient
    // of 2 give 30.
    const double amount = numCyclesBetweenChecks * outputVal * getOutputCoefFromParams();
    bankNarrativium(amount);
    // Bubbles can complete a cycle in every frame: an animation that restarted each time would stand still.
    if (!whirl_->isAnimating()) whirl_->startAnimation();
    // The amount is banked by now, so a gain that comes while the sign is still moving is merely
    // not shown.
    if (gainSign_->isAnimationRunning()) return;
    gainLabel_->showNumber('+' + Routines::showNumberInAAFormat(amount));
    gainSign_->startAnimation(1);
}

void WhirlPortal::turnByTap(double cycles) {
    // Taps are measured in cycles and turned into phase: half a cycle is 5 of the 10 that one
    // needs.
    receivePhase(cycles * neededPhi2ChangeState);
    initiateSound("portalTap", .4, 0, .5);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void WhirlPortal::addWhirl(double y, double scale) {
    initMouseController();
    Sprite* well = add(make<Sprite>(), {0, y}, scale);
    whirl_ = well->add(make<Whirlpool>(Assets::NEW_PORTAL));
    addLoop(whirl_, 10, {{1, {.rotation = 2 * PI}}});
}

void WhirlPortal::addFittings(Point rightCoil, double whirlY, double totalY) {
    for (double side : {-1, 1}) {
        // The comparison serves as the index: the left coil goes to 0, the right one to 1, and
        // both mirror each other in place and tilt.
        InductivityVis* coil = coils_[side > 0] = add(make<InductivityVis>());
        coil->moveTo(side * rightCoil.x, rightCoil.y);
        coil->setRotation(-side * PI / 4);
        coil->setScale(1.3);
    }
    totalLabel_ = add(make<ShadowedTextFieldOld>(100, "", 24, 0xD2F0E0), {0, totalY});
    // A scale of 0 keeps the plate unseen until the first gain plays its animation, which lets it
    // grow and then fade out.
    gainLabel_ = add(make<TextPlate>(48), {0, whirlY}, 0);
    gainSign_ = createModifier4Dob(gainLabel_, 1);
    gainSign_->addAnimNode(.2, {.y = whirlY, .scaleX = .8, .scaleY = .8});
    gainSign_->addAnimNode(.8, {.y = whirlY});
    gainSign_->addAnimNode(1, {.y = whirlY, .alpha = 0});
    // Fills in the total at once, and so has to come after the label is made.
    seldomActualizeInterface();
}

void WhirlPortal::seldomActualizeInterface() {
    totalLabel_->showText(Routines::showNumberInAAFormat(narrProduced), true, true);
}

void WhirlPortal::actualizeVisualsFromCurrentPhaseAndState() {
    BasicPortal::actualizeVisualsFromCurrentPhaseAndState();
    whirl_->doAnimStep();
    // Each coil draws its own chance, so the two flicker independently, in about one redraw out of
    // ten.
    for (InductivityVis* coil : coils_) coil->showCharged(Chance::next() < .1);
}
