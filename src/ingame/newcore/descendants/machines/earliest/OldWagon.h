#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class OldMine;
class OldMoneyMachine;

/// Takes ore from its mine to the money machine; a cycle is a round trip. It stays on its pin; its picture travels.
class OldWagon : public Machine {
public:
    OldWagon();
    ~OldWagon() override;

    double oreInside = 0;
    double getMaxOreInside() const { return paramCapacity.value(); }

    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCapacity}; }
    bool isSellable() const override { return false; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    bool hasRoute() const;
    double getPhi2UnloadOre() const { return neededPhi2ChangeState * 2 / 3; }  // it is slower under its load
    bool isHomebound() const { return gatheredPhiInCurrentState >= getPhi2UnloadOre(); }
    void deliver(double ore);

    const UpgradedParam paramCapacity;
    HeldMachine<OldMine> myMine_;
    HeldMachine<OldMoneyMachine> myMoneyMachine_;

    Ref<Sprite> cart_;
    Ref<DisplayObject> load_;
    std::array<Ref<DisplayObject>, 2> wheels_;
};
