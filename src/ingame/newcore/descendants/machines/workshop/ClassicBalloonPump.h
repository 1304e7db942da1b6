#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "platform/Image.h"

/// Blows up balloons with the steam that it is given, and passes the rest on to the next pump. Those that are ready leave
/// together, as one.
class ClassicBalloonPump : public Machine {
public:
    ClassicBalloonPump();

    double numUnreleasedBalloons = 0;

    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void react2NewRealTime(double realMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void releaseBalloons();

    double lastBalloonReleaseTime_ = 0;  // modelled
    Ref<Clip> inflation_;
    Ref<ImageModifier> swelling_, tapPulse_;
};
