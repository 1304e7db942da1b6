#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// An electrode that stands on its origin, along which a charge flickers.
class ElectricRod : public Sprite {
public:
    ElectricRod();
    void showCharged(bool isCharged);  ///< at each refresh of its owner's picture

private:
    Ref<Image> charge_;
};
