/*
 * Draws a pusher's rod with a crank cover or a slider at each end, and carries one extra number
 * through the saves.
 */
#include "ingame/newcore/descendants/connectors/earliest/OldPusherConnector.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/showPicture.h"

static const Registered<OldPusherConnector> oldPusherConnector("OldPusherConnector");

void OldPusherConnector::initProperties(Arguments& from) {
    PusherConnector::initProperties(from);
    graphicsMode = from.whole();
    // Set after the base class has read its part, so this value stands.
    isAbsValueOnly = true;
}

void OldPusherConnector::saveProperties(SaveWriter& to) const {
    PusherConnector::saveProperties(to);
    // Written last and read last: without it, whatever follows in the save would be read from the
    // wrong place.
    to.write(graphicsMode);
}

void OldPusherConnector::loadProperties(SaveReader& from) {
    PusherConnector::loadProperties(from);
    graphicsMode = from.whole();
    isAbsValueOnly = true;
}

void OldPusherConnector::initVisuals() {
    const auto buildEnd = [&](bool isCrank) {
        return showPicture(isCrank ? "TEX_PUSHERAXISCOVER" : "TEX_SLIDER", this);
    };
    rod_ = showPicture("TEX_PISTON", this, {}, BOTTOM_CENTER);
    inAxis_ = buildEnd(startsOnCrank());
    outAxis_ = buildEnd(endsOnCrank());
    // Comes last, because it turns the end pictures built above.
    placeRod();
}

/// A slider stays in line with its track, however the rod swings.
void OldPusherConnector::placeRod() {
    PusherConnector::placeRod();
    if (!startsOnCrank()) inAxis_->setRotation(in_.direction);
    if (!endsOnCrank()) outAxis_->setRotation(out_.direction);
}
