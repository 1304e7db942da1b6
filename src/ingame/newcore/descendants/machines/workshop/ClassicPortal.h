#pragma once

#include "ingame/newcore/descendants/machines/shared/BasicPortal.h"

class RoundDoor;
class ShadowedTextFieldOld;

/// The workshop's portal. It makes narrativium from the start; its door opens after an hour, or sooner if it is tapped.
/// Up to six amplifiers stand around it.
class ClassicPortal : public BasicPortal {
public:
    ClassicPortal();
    ~ClassicPortal() override;

    bool isClosed = true;
    double time2Open = 3600;

    double getOutputCoefFromParams() const override;
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool canBEntered() const override { return !isClosed; }
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void produce(double cycles, double coef = 1);
    void updateLabels();

    Ref<RoundDoor> door_;
    Ref<Sprite> timePlate_;
    Ref<ShadowedTextFieldOld> timeLabel_, totalLabel_;
    Ref<ImageModifier> tapPulse_;
    Interval betweenLabels_{1};
};
