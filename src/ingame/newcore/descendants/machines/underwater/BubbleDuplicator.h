#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"

/// Turns each bubble that rises into it into two, or, when there are too many, into one of twice the value.
class BubbleDuplicator : public BubbleCatcher {
public:
    BubbleDuplicator();
    ~BubbleDuplicator() override;

    void receiveEnteringItem(ItemTransported* item, bool isFromDrop) override;
    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    double lastTwinMoment_ = -INFINITY;
    std::array<Ref<ImageModifier>, 3> pulses_;
};
