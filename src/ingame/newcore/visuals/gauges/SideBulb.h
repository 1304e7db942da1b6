#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A lamp under a cover that looks to the right, 48 by 48 from its origin. Its foot is in the middle of its left edge.
class SideBulb : public Sprite {
public:
    SideBulb();
    void setSwitched(bool isOn) { light_->setVisible(isOn); }

private:
    Ref<Image> light_;
};
