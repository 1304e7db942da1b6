#pragma once

#include "ingame/newcore/basics/Machine.h"

/// A machine that floats wherever it is put and takes in the bubbles that rise into its zone.
class BubbleCatcher : public Machine {
public:
    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;

protected:
    explicit BubbleCatcher(const Rect& zone);

    void letRise(ItemTransported* bubble, Point from, double speed = 200);  ///< from a point of the machine
    void playBubbling() { initiateSound("waterBubble", 0, 0, .25); }
};
