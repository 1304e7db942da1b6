#pragma once

#include "ingame/newcore/basics/Machine.h"

class ShadowedTextFieldOld;

/// The more power it holds, the sooner it calls the balloons home. Taps and ore charge it. Its power fades, and does so
/// faster when many balloons have come home lately.
class ClassicBalloonBeacon : public Machine {
public:
    ClassicBalloonBeacon();
    ~ClassicBalloonBeacon() override;

    double storedPower = 0;
    double decreasingPower = 1;  ///< its wear; 1: none

    double getBalloonExpeditingCoef() const { return 2 + storedPower; }
    void spendBeaconPowerOnBalloonsAndFlights(double homecomings) { decreasingPower += homecomings; }
    void receiveCharge(double power);

    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void onCreated() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void buildHorn(double side);
    void showPower();

    Ref<ShadowedTextFieldOld> boostInf_;
    Interval betweenLabels_{1};
    std::vector<Ref<ImageModifier>> blasts_, waves_;
};
