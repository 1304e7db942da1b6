// Links that record which of the islands' machines belong together.
#pragma once

#include "ingame/newcore/basics/Connection.h"

class ScoutPlaneTargetConnection : public LinkWith<DECORATIVE | UNDRAWN> {};
class ResTransferFromBridge : public LinkWith<DECORATIVE> {};      ///< goods go this way
class TopIslAdjacency : public LinkWith<DECORATIVE | UNDRAWN> {};  ///< between neighbouring producers
