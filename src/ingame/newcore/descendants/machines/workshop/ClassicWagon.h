#pragma once

#include "globals/Translator.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/service/IResourceTransferrer.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ClassicMine;
class OreFlight;
class OreHeap;
class WagonsAccelerator;

/// Shuttles ore from its mine to the other end of the rail. A cycle is one leg; its angle is the distance travelled.
/// Made from: x, y, the start and the end of its route, the numbers of the mine and of the receiver.
class ClassicWagon : public Machine, public IResourceTransferrer {
public:
    ClassicWagon();
    ~ClassicWagon() override;

    int numOnRoute = 0;  ///< among the wagons of its mine
    double oreTransported = 0;
    bool isOutbound = false;
    ClassicMine* getObFrom() const;  ///< its mine; without one, it stands still

    void receiveResourceFromScreenPoint(double amount, Point screen) override;
    void silentlyReceiveResource(double amount) override { oreTransported += amount; }

    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramOreCapacity, &paramMovementSpeed};
    }
    double getOmegaCoefFromParams() const override;
    double getOutputCoefFromParams() const override { return paramOreCapacity.value(); }
    bool isSellable() const override { return false; }
    std::string getLocalizedName() const override { return say("Ore wagon"); }
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void measureRoute();
    void findPartners();
    void losePartners();
    WagonsAccelerator* findAccelerator() const;
    void settleLegs(double legs, IResourceTransferrer& receiver);

    UpgradedParam paramOreCapacity, paramMovementSpeed;
    Point start_, end_;
    HeldMachine<ClassicMine> mine_;
    HeldMachine<Machine> receiver_;
    Ref<OreHeap> load_;
    Ref<OreFlight> loading_;
    std::array<Ref<DisplayObject>, 2> wheels_;
};
