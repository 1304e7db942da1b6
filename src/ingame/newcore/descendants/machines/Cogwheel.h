#pragma once

#include "ingame/newcore/basics/Machine.h"

/// A stack of toothed rings on one axle. It makes nothing, but all that mesh with it turn as one, and a finger can spin
/// them.
class Cogwheel : public Machine {
public:
    Cogwheel();

    std::vector<double> radiuses;  ///< the largest first
    double getRadOfId(int ring) const { return radiuses[size_t(ring)]; }

    /// Of the pin by which the largest ring meshes.
    double getBiggestRadPinOutCoef() const;
    double getBiggestRadPinInCoef() const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    void onSnapped2NewPosition() override { newOmegaDampfer.clearAll(); }

protected:
    void insideInitVisuals() override;
    void applyObjScaleX2Params(bool) override {}
    virtual void buildCWOfRadius(double radius, int ring);  ///< draws a ring, sharp and blurred
    virtual void modBlurredRotor();
    virtual void modVisibleRotor();

    bool reaction2MouseDown() override;
    bool reaction2MouseUp() override;
    bool reaction2MouseEnter() override;
    bool reaction2MouseExit() override;
    bool reaction2MouseMoveTouched() override { return followFinger(); }
    bool reaction2MouseMoveUntouched() override { return followFinger(); }

    void addBlurredTeeth(double radius, uint32_t tint);

    Ref<Sprite> rotor_, blurredRotor_;  // one of them is shown
    Ref<DisplayObject> axisHex_;

private:
    void showBlurWhenFast();
    void hum();
    void runHummingSound(double volume);
    void startSpin();
    bool followFinger();
    void endSpin();

    bool wasFast_ = false;  // at the last refresh: it takes two alike to switch
    bool isRotatingByFinger_ = false;
    double fingerPhi_ = 0, fingerTime_ = 0;
    double fingerStart_ = 0, fingerEnd_ = -100;
};
