#pragma once

#include "ingame/newcore/descendants/items/Money.h"
#include "service/ImageModifier.h"

/// A coin with a propeller. It flies to the bank on its own, slower with every leg of its way.
class FlyingCoin : public Money {
public:
    FlyingCoin() { layersIds = {6}; }

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void distribute2Layers(const std::vector<Sprite*>& layers) override;
    void actualizeVisualsFromCurrentPhaseAndState() override { face_.show(transportedValue(), 3); }
    void calcStateInMoment(double ingameMoment) override;

protected:
    void react2Tap() override;

private:
    std::vector<Point> flyTrajectory_;
    int currentFlyTarget_ = 1;  // the number of the point that it flies to
    double flownDistOnCurrentSegment_ = 0;
    double omega_ = 200;  // units a second, times the legs that are left plus one
    CoinFace face_;
    Ref<ImageModifier> screw_;
};
