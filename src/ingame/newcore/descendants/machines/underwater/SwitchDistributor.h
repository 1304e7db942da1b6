#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"

/// Sends bubbles to the right and to the left in turn.
class SwitchDistributor : public BubbleCatcher {
public:
    SwitchDistributor();

    void receiveEnteringItem(ItemTransported* item, bool) override { dropItem2FirstOutJoint(item); }
    void dropItem2FirstOutJoint(ItemTransported* item) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    bool isFlagShowingRight_ = true;
    Ref<DisplayObject> flag_;
};
