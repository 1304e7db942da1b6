#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"

class SegmentedDigInformer;

/// The safe that the workshop's coins fall into. Its counter shows all the player's money.
class ClassicMoneyBox : public CoinCasher {
public:
    ClassicMoneyBox();
    ~ClassicMoneyBox() override;

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void react2Cashed(const ItemTransported&) override;
    void insideInitVisuals() override;

private:
    Ref<SegmentedDigInformer> counter_;
    Ref<ImageModifier> gulp_;
};
