// Ornaments of the sea that no shop sells any more, but that old saves still hold.
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

class BigPump : public Machine {
public:
    BigPump() { isReflectionButtonNeeded = true; }

    void actualizeVisualsFromCurrentPhaseAndState() override {
        Machine::actualizeVisualsFromCurrentPhaseAndState();
        // Whole turns are dropped from the stored phase itself. The sine repeats after 2 * PI, so
        // the picture doesn't jump, and the number stays small enough to be precise.
        gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, 2 * PI);
        // The rocker swings by 22.5 degrees to either side of -11.25, so between -33.75 and 11.25
        // degrees.
        rocker_->setRotation(-std::sin(gatheredPhiInCurrentState) * PI / 8 - PI / 16);
    }

private:
    void insideInitVisuals() override {
        Routines::buildImageFromTexture(Assets::DPW_PUMPSTAND, this, 0, 0, BOTTOM_CENTER);
        // Rocker and axis cover share the height -112; the cover is added later and so lies on
        // top.
        rocker_ = Routines::buildImageFromTexture(Assets::DPW_PUMPSHAKER, this, 0, -112);
        Routines::buildImageFromTexture(Assets::NEW_AXISCOVERSMALL, this, 0, -112)->setScale(1.5);
    }

    Ref<Image> rocker_;
};
static const Registered<BigPump> bigPump("BigPump");

class OxygenPiston : public Machine {
public:
    OxygenPiston() {
        layersIds = {1};
        omitStateChangeFunction = true;
    }

private:
    void insideInitVisuals() override { Routines::buildImageFromTexture(Assets::DPW_GASCONTAINER, this); }
};
static const Registered<OxygenPiston> oxygenPiston("OxygenPiston");
