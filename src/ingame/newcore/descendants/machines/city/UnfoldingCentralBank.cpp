/*
 * Gives the bank its pins and its pieces, and shows the world's money on a counter. The pieces are
 * described by their finished places and their arrivals, which the base class plays as the
 * unfolding advances.
 */
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"
#include "managers/Assets.h"

static const Registered<UnfoldingCentralBank> unfoldingCentralBank("UnfoldingCentralBank");

UnfoldingCentralBank::UnfoldingCentralBank() {
    numRequiredBasements = 0;
    setFootprint(Rect::at(-70, -160, 140, 160), 511);
}

UnfoldingCentralBank::~UnfoldingCentralBank() = default;

void UnfoldingCentralBank::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // The right side comes first. As chainTo matches pins and cogs by number, swapping the sides
    // would swap the cogs.
    for (int side : {1, -1}) makeNeighbourPin({side * 320., 0}, side);
    makeGroundPin();
}

void UnfoldingCentralBank::buildPieces() {
    constexpr double FLOOR = -30;
    buildGround()->add(buildPiece(Assets::ART_BANK_VAULT, {0, FLOOR}, rises(.6, .9, 0)));  // behind the crystal
    // The roof rises to full height at ground level by .6 and is then lifted to -123 by .9.
    buildPiece(Assets::ART_BANK_ROOF, {0, -123}, {{.5, {0, 123}, {1, 0}}, {.6, {0, 123}}, {.9}});
    // Each column steps out of the first one.
    buildPiece(Assets::ART_BANK_COLUMN, {-85, FLOOR}, rises(.05, .15, 32));
    buildPiece(Assets::ART_BANK_COLUMN, {-55, FLOOR}, slides(.3, .5, {-30, 0}));
    // 55 - 140 is -85, where the first column stands.
    buildPiece(Assets::ART_BANK_COLUMN, {55, FLOOR}, slides(.5, .7, {-140, 0}));
    buildPiece(Assets::ART_BANK_COLUMN, {85, FLOOR}, slides(.7, .9, {-170, 0}));
    buildPiece(Assets::ART_BUILD_BASEMENT, {});
    counter_ = add(make<SegmentedDigInformer>(5, 28), {0, -15});
    letArrive(counter_, swells(.9));
}

void UnfoldingCentralBank::actualizeVisualsFromCurrentPhaseAndState() {
    UnfoldingBuilding::actualizeVisualsFromCurrentPhaseAndState();
    const double money = world().money;
    counter_->showValue(money, lastCalculatedRealTimeMoment);
    // The amount is remembered after losses too: from 500 to 300 is silent, then 350 sounds.
    if (money > std::exchange(lastWorldMoney_, money)) initiateSound("coinDrop", .25);
}
