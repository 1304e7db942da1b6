/*
 * Puts a tavern together from pieces that arrive in turn, and gives it pins for two onward
 * neighbours where a basic house has one.
 */
#include "ingame/newcore/descendants/machines/city/UnfoldingTavern.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"

static const Registered<UnfoldingTavern> unfoldingTavern("UnfoldingTavern");

UnfoldingTavern::UnfoldingTavern() {
    isMoneyProducer = true;
    outPoint = {-49, -87};
}

void UnfoldingTavern::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeNeighbourPin({320, 0}, 1);
    makeNeighbourPin({0, 400}, -1);
    makeRowPin();
    makeGroundPin();
}

// The pieces are listed from back to front, but their times run upwards from the ground: the wall
// is done at .5, the middle roof at .7, the top roof at .9, then the pipe and the farm follow. A
// changed end time needs the next start changed too.
void UnfoldingTavern::buildPieces() {
    buildGround();
    buildPiece(Assets::ART_TAVERN_FARM, {80, 66}, slides(.9, 1, {0, -66}));
    buildPiece(Assets::ART_TAVERN_ROOF, {0, -188}, swells(.7, .9));
    buildPiece(Assets::ART_TAVERN_ROOFMID, {0, -140}, slides(.5, .7, {0, 55}));
    buildPiece(Assets::ART_BUILD_PIPE, {-80, -136}, slides(.9, 1, {0, 95}));
    buildPiece(Assets::ART_TAVERN_WALL, {0, -30}, rises(.1, .5, 30));
    buildPiece(Assets::ART_BUILD_BASEMENT, {});
    buildFitting(Assets::ART_TAVERN_WINDOW, {56, -87}, swells(.8));
    buildCoinDoor({8, -54});
}
