#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"

/// Lets two bubbles go for each that rises into it, or in a crowd one of twice the value.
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
