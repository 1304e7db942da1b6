#pragma once

#include "platform/Sprite.h"

/// A fire bowl. It flickers by itself, each at its own pace.
class TorchVis : public Sprite {
public:
    TorchVis();
};
