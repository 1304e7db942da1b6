#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// An endless screw that stands on its origin. It rises by one segment for each unit of its steps and drops back, so
/// its owner hides a segment's length at both ends.
class LongScrewOfSegments : public BasicMachineVisual {
public:
    LongScrewOfSegments(Texture* segment, int count, int segmentHeight);
    void addTrough();  ///< a dark background, for a screw seen through a window in its housing
};
