#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "platform/Image.h"

class BlinkingCrystalVis;

/// Rocks to and fro as it is turned, and so cuts a steady rotation into bursts.
class ShakinCrystall : public Machine {
public:
    ShakinCrystall();
    ~ShakinCrystall() override;

    static constexpr double SHAKE_PHI = 50;                     ///< the angle that it takes to rock there and back
    double phiPositiveThisFrame = 0, phiNegativeThisFrame = 0;  ///< of its last step: on the way there, and back

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    Ref<Sprite> rocking_;
    Ref<Image> glow_;
    Ref<BlinkingCrystalVis> stone_;
};
