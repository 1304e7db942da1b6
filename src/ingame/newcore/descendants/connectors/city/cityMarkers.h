// Links that record which of the city's machines belong together.
#pragma once

#include "ingame/newcore/basics/Connection.h"

class ConnFromSun2Planet : public LinkWith<DECORATIVE | CARRIES_TARGET> {};
class ConnFromPropeller2Sun : public LinkWith<DECORATIVE | CARRIES_TARGET> {};
class ExpansionBuildingConnection : public LinkWith<DECORATIVE> {};  ///< from a house to the storey on it
class ProxyBuildingConnection : public LinkWith<DECORATIVE> {};      ///< between neighbouring buildings
