/*
 * Registers the islands' marker links under their class names; they add nothing of their own but
 * their flags.
 */
#include "ingame/newcore/descendants/connectors/islands/islandMarkers.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<ScoutPlaneTargetConnection> scoutPlaneTargetConnection("ScoutPlaneTargetConnection");
static const Registered<ResTransferFromBridge> resTransferFromBridge("ResTransferFromBridge");
static const Registered<TopIslAdjacency> topIslAdjacency("TopIslAdjacency");
