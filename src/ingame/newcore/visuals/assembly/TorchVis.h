#pragma once

#include "platform/Sprite.h"

/// A fire bowl. Each one flickers by itself, at its own pace.
class TorchVis : public Sprite {
public:
    TorchVis();
};
