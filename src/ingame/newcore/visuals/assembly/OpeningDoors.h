#pragma once

#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

/// Two flaps that meet at its origin and swing down about their outer ends.
class OpeningDoors : public Sprite {
public:
    OpeningDoors();
    void openAndClose();

private:
    std::array<UltimateTweener, 2> swings_;
};
