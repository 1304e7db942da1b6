/*
 * Stores taps and pays them out through coins. Fingers and hammers both end in accumulateTaps; a
 * coin that enters takes a part of the store with it, gains that much value and falls on. The part
 * grows with the square root of the store, so a fuller store pays more for each coin but a smaller
 * share of itself. The label and the lightnings catch up with the store when the next frame is
 * drawn.
 */
#include "ingame/newcore/descendants/machines/underwater/TapAccumulator.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<TapAccumulator> tapAccumulator("TapAccumulator");

TapAccumulator::TapAccumulator() {
    layersIds = {4};
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    // The base drops its coins 55 to one side of the chest's middle, and this machine may hang 25 to the other side.
    enterZoneRect = Rect::at(-85, -25, 170, 10);
    inPoint = {0, -20};
    outPoint = {0, 20};
    moveButtonPoint = Point{};
    initLongTapController({-50, -25, 50, 25});
    initMouseController();
}

void TapAccumulator::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(accumulatedTaps);
}

void TapAccumulator::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    accumulatedTaps = from.amount();
}

void TapAccumulator::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({0, 90}, CONN_JUSTPOSITION5)->setShapeParams(SHAPE_RECT, 25, 25);
    makeOneConnectionPin(0, -90, CONN_JUSTPOSITION5, TYPE_DONOR, 1);
    makeHammerSeats(CONN_HAMMERHIT, {{-80, 0}, {80, 0}});
}

void TapAccumulator::accumulateTaps(double taps) {
    accumulatedTaps += taps;
    // Quick taps do not restart the movement, but each of them is still counted.
    shudder_->startUnlessRunning();
}

bool TapAccumulator::reaction2MouseDown() {
    accumulateTaps(world().getTapCoef());
    return false;
}

// An empty store lets dropped coins fall past, and items of other classes are not taken at all.
bool TapAccumulator::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return accumulatedTaps > 0 && item->myClass == classOf<Coin>();
}

void TapAccumulator::receiveEnteringItem(ItemTransported* item, bool) {
    // With 100 taps a single coin takes 10 and leaves 90. A coin merged from 20 would take 200 and
    // gets the 100 there are. Below 1 the root is larger than the store, so the minimum also keeps
    // that from going negative.
    const double gain = std::min(accumulatedTaps, item->numItemsMerged * std::sqrt(accumulatedTaps));
    accumulatedTaps -= gain;
    item->setTransportedValue(item->transportedValue() + gain);
    countOutput(gain, Earning::COINS_FROM_ACCUMULATORS);
    // Comes before the test of the gain, so that a coin which gained nothing falls on too.
    item->startFreeFall(Routines::randomNumberFromToIncl(180, 220));
    if (gain <= 0) return;
    splash_->startRunning();
    initiateSound("zapSmall");
}

std::string TapAccumulator::buildInfoTextString() const {
    return joinLines({sayAmount("Accumulated taps: ", std::round(accumulatedTaps)),
                      sayAmount("Increased total by: ", lifetimeEarnings), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void TapAccumulator::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_TAPACCUM_BODY, this);
    // The exchange gives -17 for the first lightning and 17 for the second.
    for (double across = -17; Ref<ChargeLightning> & lightning : lightnings_) {
        Sprite* gap = add(make<Sprite>(), {std::exchange(across, 17), 0});
        gap->setScale(.6, .4);
        lightning = gap->add(make<ChargeLightning>());
    }
    const Ref<Image> funnel = Routines::buildImageFromTexture(Assets::DPW_TAPACCUM_TOP, this, 0, -32);
    funnel->setScaleX(1.3);
    shudder_ = addGesture(funnel, .2, {{.4, {.y = 6}}});
    splash_ = add(make<ElectricCoinAnim>());
    label_ = add(make<TextPlate>(24, SeaLooks::FIGURES), {0, 46});
    label_->showNumber("0");
}

void TapAccumulator::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The exchange stores the new amount and returns the old one, so the text is built anew only
    // after a change.
    if (std::exchange(shownTaps_, accumulatedTaps) != accumulatedTaps) {
        label_->showNumber(Routines::showNumberInAAFormat(accumulatedTaps));
        for (ChargeLightning* lightning : lightnings_) lightning->setNewCharge(accumulatedTaps);
    }
    // These run in every frame, whether the amount has changed or not, to keep the animation
    // going.
    for (ChargeLightning* lightning : lightnings_) lightning->showCharge();
    splash_->makeStep();
}
