#pragma once

#include "ingame/newcore/visuals/underwater/Sways.h"

/// Hangs from its origin and swings in the current.
class ChainWithAnchor : public Sways {
public:
    ChainWithAnchor();
};
