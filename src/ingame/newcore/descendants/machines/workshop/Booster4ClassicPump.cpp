/*
 * Converts turns into bonus points for the pump it is attached to. Finished cycles go to the
 * outgoing StandardBoosterConnection, which stores the points and turns them into a coefficient.
 * Separately from this, the gauge compares the angle of the latest second with that of the second
 * before, so it reacts to changes of speed and not to speed itself.
 */
#include "ingame/newcore/descendants/machines/workshop/Booster4ClassicPump.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<Booster4ClassicPump> booster4ClassicPump("Booster4ClassicPump");

Booster4ClassicPump::Booster4ClassicPump() {
    strengthInPurchaseGroup = 3;
    layersIds = {2, 6};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(10);
    moveButtonPoint = Point{};
    initLongTapController(Rect::at(-20, -35, 40, 70));
}

Booster4ClassicPump::~Booster4ClassicPump() = default;

void Booster4ClassicPump::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_PUMPATTACHBOOSTER, TYPE_DONOR)->additionalParamsAr = {0, 0, 0};
}

void Booster4ClassicPump::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    auto* link = findOutgoingConnectionOfType<StandardBoosterConnection>();
    // Without a pump attached, the finished cycles bring no points and make no sound.
    if (!link) return;
    link->addBonusPoints(numCyclesBetweenChecks);
    initiateSound("pumpSound", 1);
}

std::string Booster4ClassicPump::buildInfoTextString() const {
    const auto* link = findOutgoingConnectionOfType<StandardBoosterConnection>();
    return link ? sayAmount("Boosting coefficient: ", link->convertBonusStored2Coef()) : "";
}

void Booster4ClassicPump::insideInitVisuals() {
    const Ref<Image> holder =
        Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_PUMPERWHEELHOLDER, this, 0, 33, TOP_CENTER);
    addDrivenLoop(holder, 20 * PI, {{.5, {.scaleX = 1.1}}});

    // In front of the cog and of the rod that drives it
    Sprite* front = addDistributedSprite();
    Routines::buildImageFromTexture(Assets::ART_CLAS_UPD_PUMPERCOVER, front);
    arInformer_ = front->add(make<ArrowInformer>(), {0, 50}, .6);
}

void Booster4ClassicPump::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Turning either way counts, so a change of direction does not cancel out what was gathered.
    thisSecondPhi_ += std::abs(phiGeneratedByThisFrame);
    if (betweenMeasures_.isDue(lastCalculatedMomentInSeconds)) {
        // Equal seconds give .5. Going from 50 to 100 gives 100 / 150, or .67, and from 50 to 25
        // gives .33. The test for zero avoids dividing zero by zero after two idle seconds.
        indicVal_ = thisSecondPhi_ > 0 ? thisSecondPhi_ / (lastSecondPhi_ + thisSecondPhi_) : 0;
        // The finished second becomes the one to compare with, and the new one starts from zero.
        lastSecondPhi_ = std::exchange(thisSecondPhi_, 0);
    }
    arInformer_->showValue(indicVal_, 1);
}
