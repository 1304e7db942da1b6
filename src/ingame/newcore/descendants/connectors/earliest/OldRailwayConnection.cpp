/*
 * Lays a row of rail pieces from the left machine to the right one, whichever is the source.
 */
#include "ingame/newcore/descendants/connectors/earliest/OldRailwayConnection.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/showPicture.h"

static const Registered<OldRailwayConnection> oldRailwayConnection("OldRailwayConnection");

void OldRailwayConnection::initVisuals() {
    constexpr double PIECE = 50;
    changePos({std::min(obFrom->x(), obTo->x()), obFrom->y() + 30});
    // A span of 120 gives 2 pieces, 60 apart and 60.5 wide; the extra half covers the seams.
    const double span = std::abs(obTo->x() - obFrom->x()), pieces = std::clamp(std::round(span / PIECE), 1., 100.);
    for (int i = 0; i < pieces; ++i)
        showPicture("TEX_RAILPART", this, {i * span / pieces, 0}, TOP_LEFT)->setWidth(span / pieces + .5);
}
