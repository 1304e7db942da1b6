// The first attempts at making coins worth more.
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/visuals/assembly/LighningAnim.h"
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/retired/ElectricRod.h"
#include "platform/Image.h"

/// Gains a charge with each cycle. It takes the next coin off its belt, spends all charges on it and gives it back.
class ChargedAmplifier : public Machine {
public:
    bool canTakeMovedObjectThroughJoint(const ItemTransported* item, const Joint* joint) const override;
    void finalizeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    ChargedAmplifier(double cycle, double secondsForCoin);

    virtual double amplify(double value, double charges) const = 0;
    void handleCurrentStateCompletion() override;
    void applyObjScaleX2Visuals() override;
    void addGauge(Sprite* holder, double y);

    bool isReady2ConvertCoin_ = false;

private:
    Ref<ArrowInformer> gauge_;
};

/// Adds 1 for each charge.
class ElectricAmplifier : public ChargedAmplifier {
public:
    ElectricAmplifier();

    void initializeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double amplify(double value, double charges) const override { return value + charges; }
    void insideInitVisuals() override;

private:
    std::array<Ref<ElectricRod>, 2> rods_;
    std::array<Ref<LighningAnim>, 2> lightnings_;
    Ref<ElectricCoinAnim> splash_;
};

/// Adds a tenth for each charge.
class AmplifyingDoors : public ChargedAmplifier {
public:
    AmplifyingDoors();

    void initializeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double amplify(double value, double charges) const override { return value * (1 + .1 * charges); }
    void insideInitVisuals() override;

private:
    Ref<ImageModifier> shake_;
    Ref<Clip> bulb_, entryLight_;
    std::vector<Ref<Clip>> smallLights_;
};
