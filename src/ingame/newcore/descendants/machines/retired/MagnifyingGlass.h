#pragma once

#include "ingame/newcore/basics/Machine.h"

class ArrowIndicator;
class CoinBlinkEffect;

/// The small glass: once in five seconds, each coin of the lump that rolls under it gains 1.
class MagnifyingGlass : public Machine {
public:
    MagnifyingGlass();

    bool canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint*) const override { return isRecharged_; }
    void performBlitzEffectOnItem(ItemTransported* item) override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    double rechargeFullTime_ = 5, rechargeCurrentTime_ = 5;
    bool isRecharged_ = true;

    ArrowIndicator* gauge_ = nullptr;
    CoinBlinkEffect* blink_ = nullptr;
    DisplayObject* arm_ = nullptr;
};
