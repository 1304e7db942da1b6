#pragma once

#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"

/// A bright morning above a sea of clouds. All of it is so far away that it does not move.
class Sky4IslandsBGD : public UnmovedBackObject {
public:
    Sky4IslandsBGD() { react2ScreenResize(); }
    void react2ScreenResize() final;
};
