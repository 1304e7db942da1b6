#pragma once

#include "gui/elements/ArrowIndicator.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/visuals/effects/CoinBlinkEffect.h"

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

    Ref<ArrowIndicator> gauge_;
    Ref<CoinBlinkEffect> blink_;
    Ref<DisplayObject> arm_;
};
