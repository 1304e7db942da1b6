/*
 * Registers the city's marker links under their class names. They add no behaviour of their own
 * beyond the flags they pass to `LinkWith`.
 */
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<ConnFromSun2Planet> connFromSun2Planet("ConnFromSun2Planet");
static const Registered<ConnFromPropeller2Sun> connFromPropeller2Sun("ConnFromPropeller2Sun");
static const Registered<ExpansionBuildingConnection> expansionBuildingConnection("ExpansionBuildingConnection");
static const Registered<ProxyBuildingConnection> proxyBuildingConnection("ProxyBuildingConnection");
