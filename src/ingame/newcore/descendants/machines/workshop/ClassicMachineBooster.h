#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/IResourceTransferrer.h"

class ArrowInformer;
class MultilangTextFieldOld;
class OreFlight;
class SquareBulb;
class WaterInformer;

/// A furnace beside the money machine, and the end of the ore's road. It turns ore and taps into bonus points on its
/// link to the money machine, which make the coins richer.
class ClassicMachineBooster : public Machine, public IResourceTransferrer {
public:
    ClassicMachineBooster();
    ~ClassicMachineBooster() override;

    void receiveResourceFromScreenPoint(double amount, Point screen) override;
    void silentlyReceiveResource(double amount) override;

    double getOutputCoefFromParams() const override;
    double getOmegaCoefFromParams() const override { return getOutputCoefFromParams(); }
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    std::string times() const;

    Ref<OreFlight> flyingOre_;
    Ref<ImageModifier> squash_, flash_;
    Ref<DisplayObject> embers_;
    Ref<BasicMachineVisual> arrows_;
    Ref<ArrowInformer> heatGauge_;
    Ref<WaterInformer> oreGauge_;
    std::array<Ref<SquareBulb>, 3> bulbs_;
    Ref<MultilangTextFieldOld> label_;
};
