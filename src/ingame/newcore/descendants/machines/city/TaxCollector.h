#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class Dwelling;

/// An airship that goes from door to door. It collects a multiple of each house's coin, which the player gets at once.
class TaxCollector : public Machine {
public:
    TaxCollector();
    ~TaxCollector() override;

    Dwelling* getTarget() const;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramIncreasedValueCoef}; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void onCreated() override { from_ = to_ = position(); }
    void createConnectionPointsAndPins() override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    enum State { FLYING, COLLECTING };

    void arrive(const Dwelling& house);
    void flyTo(Dwelling& house);
    void aimAt(Dwelling* house);
    void getTaxCoins(double value);
    void face(double towards);  // an x coordinate in the world

    const UpgradedParam paramIncreasedValueCoef;
    HeldMachine<Dwelling> target_;
    int placeOfTarget_ = 0;  // among the machines: the tour goes on from there when the target is sold
    Point from_, to_;
    std::vector<Ref<ImageModifier>> collecting_;
};
