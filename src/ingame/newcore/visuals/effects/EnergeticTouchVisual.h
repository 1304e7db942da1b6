#pragma once

#include "platform/Timer.h"
#include "service/ImageModifier.h"
#include "service/PooledObject.h"

class World;

/// Bolts of lightning that rush together under a finger.
class EnergeticTouchVisual : public PooledObject {
public:
    static void showAt(const World& world, Point finger);  ///< on the screen

    EnergeticTouchVisual();
    void setProperties(Point at, Sprite* container);

private:
    void makeStep();

    std::array<Ref<ImageModifier>, 5> bolts_;
    Timer steps_{30, 10, [this] { makeStep(); }};
};
