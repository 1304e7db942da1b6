#pragma once

#include "ingame/newcore/basics/Machine.h"

class SegmentedDigInformer;

/// The end of the coins' road: what falls into it is the player's. Its counter shows all his money.
class ClassicMoneyBox : public Machine {
public:
    ClassicMoneyBox();
    ~ClassicMoneyBox() override;

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    Ref<SegmentedDigInformer> counter_;
    Ref<ImageModifier> gulp_;
};
