/*
 * Keeps two six-bit lamp patterns, one for the sides and one for the front, and turns a comparison
 * of their lit counts into a luck factor. Drawing lots refills both patterns and loading restores
 * them. The patterns are the state and the lamps only mirror it, so a change shows on screen once
 * showPatterns has run.
 */
#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/visuals/gauges/SideBulb.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "ingame/newcore/visuals/gauges/SquareBulb.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<NarrativiumMachine> millNarrativiumMachine("NarrativiumMachine");

NarrativiumMachine::NarrativiumMachine() : FieldNarrativiumMachine(Rect::at(-50, -234, 100, 234)) {}

NarrativiumMachine::~NarrativiumMachine() = default;

void NarrativiumMachine::saveProperties(SaveWriter& to) const {
    FieldNarrativiumMachine::saveProperties(to);
    // Each pattern becomes one number from 0 to 63, the sides first; lamps 0 and 2 alone give 1 +
    // 4 = 5.
    for (const auto& pattern : {sidePattern, frontPattern}) to.write(double(pattern.to_ulong()));
}

void NarrativiumMachine::loadProperties(SaveReader& from) {
    FieldNarrativiumMachine::loadProperties(from);
    // Reads in the order of saving. The bitset keeps the lowest six bits, so a 64 would load as
    // all dark.
    for (auto* pattern : {&sidePattern, &frontPattern}) *pattern = unsigned(from.whole());
}

void NarrativiumMachine::createConnectionPointsAndPins() {
    FieldNarrativiumMachine::createConnectionPointsAndPins();
    makeFloorPin(*this);
    makeFieldPin({0, -390}, CONN_DISTANTFIELD, {80, 150});
}

double NarrativiumMachine::getLuckFactor() const {
    // The counts must match, not the places: none lit on either gives 3, three on each give 4, six
    // on each give 5.
    return frontPattern.count() == sidePattern.count() ? 3 + double(frontPattern.count()) / 3 : 1;
}

void NarrativiumMachine::drawLots() {
    // Each pattern gets its own draw out of 64; a chance of .5 gives 32, which lights lamp 5
    // alone.
    for (auto* pattern : {&sidePattern, &frontPattern}) *pattern = unsigned(Chance::next() * (1 << NUM_LAMPS));
    showPatterns();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void NarrativiumMachine::insideInitVisuals() {
    Sprite* body = add(make<Sprite>());
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        const double side = i % 2 ? 1 : -1;
        // Even lamps go left and odd ones right, a pair to each row: lamp 3 lands at 42, -185.
        sideLamps_[i] = body->add(make<SideBulb>(), {side * 42, -214 + 29 * double(i / 2)});
        sideLamps_[i]->setScaleX(side);
    }
    Routines::buildImageFromTexture(Assets::NEW_NARRMACH_BODY, body, 0, 14, BOTTOM_CENTER);
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        // Three to a row: lamp 4 lands at 0, -24.
        frontLamps_[i] = body->add(make<SquareBulb>(), {-24 + 24 * double(i % 3), -48 + 24 * double(i / 3)});
    }
    showPatterns();

    Sprite* hub = body->add(make<Sprite>(), {0, -128}, .6);
    animate(body, Routines::buildImageFromTexture(Assets::NEW_SAFE_BOLT, hub));

    storeLabel_ = body->add(make<SimpleTextCoinInformer>(20, 0xD2F0E0), {0, -82});
    storeLabel_->showVal(narrativiumStored());
}

void NarrativiumMachine::showPatterns() {
    for (size_t i = 0; i < NUM_LAMPS; ++i) {
        sideLamps_[i]->setSwitched(sidePattern[i]);
        frontLamps_[i]->setSwitched(frontPattern[i]);
    }
}
