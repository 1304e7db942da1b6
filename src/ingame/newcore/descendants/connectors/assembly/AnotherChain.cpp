/*
 * Draws a chain around two circles whose places and sizes are given as plain numbers, not taken
 * from cogwheels. The circles must be read before initVisuals, which builds the chain once; after
 * that each frame only shifts its links by the source's turn.
 */
#include "ingame/newcore/descendants/connectors/assembly/AnotherChain.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"

static const Registered<AnotherChain> anotherChain("AnotherChain");

// Serves both the arguments and the save, so its order, both centers and then both radii, must
// match saveProperties.
template <class Numbers>
void AnotherChain::readWheels(Numbers& from) {
    constexpr double FARTHEST = 1e4;  // a damaged save must not ask for millions of links
    // A coordinate of 25000 becomes 10000, and a negative radius below becomes 0.
    for (double* cell : {&from_.center.x, &from_.center.y, &to_.center.x, &to_.center.y})
        *cell = std::clamp(from.number(), -FARTHEST, FARTHEST);
    for (double* cell : {&from_.radius, &to_.radius}) *cell = std::clamp(from.number(), 0., FARTHEST);
}

void AnotherChain::initProperties(Arguments& from) {
    Connection::initProperties(from);
    readWheels(from);
}

void AnotherChain::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    to.write(from_.center);
    to.write(to_.center);
    to.write(from_.radius);
    to.write(to_.radius);
}

void AnotherChain::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    readWheels(from);
}

void AnotherChain::initVisuals() {
    changePos(obFrom->position() + from_.center);
    chain_ = add(ChainConnector::makeChain(world()));
    // The target's center is turned from world coordinates into the link's, which needs the link
    // to be in place already.
    chain_->buildChainVisuals({{}, from_.radius}, {obTo->position() + to_.center - position(), to_.radius});
}

void AnotherChain::actualizeVisualsFromCurrentPhaseAndState() {
    totalPhiGeneratedByLifetime =
        chain_->wrap(totalPhiGeneratedByLifetime + obFrom->phiGeneratedByThisFrame * from_.radius);
    chain_->visualizeLinkShift(totalPhiGeneratedByLifetime);
}
