#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A coil over which a charge flickers.
class InductivityVis : public Sprite {
public:
    InductivityVis();
    void showCharged(bool isCharged);  ///< at each refresh of its owner's picture

private:
    Ref<Image> charge_;
};
