#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "platform/Image.h"

/// Blows up balloons with the steam that it is given, and passes the rest on to the next pump. Finished balloons leave
/// together, as one.
class ClassicBalloonPump : public Machine {
public:
    ClassicBalloonPump();

    OutputBatch balloons;

    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    bool looksFull() const;
    void releaseBalloons(double number);

    Ref<Clip> inflation_;
    Ref<ImageModifier> swelling_, tapPulse_;
};
