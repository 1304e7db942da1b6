#pragma once

#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"

/// The plain wall behind the conveyor factory.
class OldBlueBGDRect : public UnmovedBackObject {
public:
    OldBlueBGDRect();
    void react2ScreenResize() final;
};
