#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/IResourceTransferrer.h"
#include "ingame/newcore/service/UpgradedParam.h"

class OreFlight;
class OreHeap;

/// Turns taps and hammer blows into a pile of ore. A finger takes it along the rail, or wagons that its upgrades add.
class ClassicMine : public Machine, public IResourceTransferrer {
public:
    ClassicMine();
    ~ClassicMine() override;

    double oreOutside = 0;        ///< the pile
    double oreDragged = 0;        ///< under the player's finger
    double takeOre(double most);  ///< off the pile; returns how much it got

    void receiveResourceFromScreenPoint(double amount, Point screen) override;
    void silentlyReceiveResource(double amount) override { oreOutside += amount; }
    void giveResources2NextTransferrer(double most, IResourceTransferrer& receiver) override;
    void silentlyTransferResource2NextTransferrer(double most, IResourceTransferrer& receiver) override;

    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramOreOutput, &paramWagonsCount};
    }
    double getOutputCoefFromParams() const override { return 2 * paramOreOutput.value(); }
    void upgrade(int levels) override;
    bool isSellable() const override { return false; }
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override { showPile(); }
    bool reaction2MouseDown() override;
    bool reaction2MouseMoveTouched() override;
    bool reaction2MouseUp() override;
    bool reaction2MouseExit() override;

private:
    void showPile();

    UpgradedParam paramOreOutput, paramWagonsCount;
    Ref<OreHeap> pile_, handful_;
    Ref<OreFlight> dug_, arriving_;
    Ref<DisplayObject> light_;
    Ref<ImageModifier> squash_;
    int carrier_ = 0;  // the slot of the finger that holds ore
};
