/*
 * Declares a coal-burning engine whose fuel use is an upgradable rate. The tank's level, that rate
 * and the alert level derived from it can be read from outside, while the upgrades, the coal pin
 * and the smoke and fire pictures stay private.
 */
#pragma once

#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/SmokeAnimation.h"

class CablewayCoalFeeder;

/// Turns while its tank holds coal, and asks its cableway for more. It does not work until it has a cableway.
class SimpleSteamEngine : public ResourceConsumer {
public:
    SimpleSteamEngine();

    double storedCoal = 10;
    double coalConsumption() const { return paramCoalConsumption.value(); }  ///< per second
    // One minute's burning, so the level moves with the upgrades: at 0.5 coal per second it is 30.
    double coalAlertLevel() const { return 60 * coalConsumption(); }
    void receiveResource(double amount, int oreType) override;

    double getOmegaCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override;
    std::string buildInfoTextString() const override;
    void createOnscreenButtons4PossibleActions() override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    // Neither argument is looked at: this class sets no limit of its own to where the second end
    // may go.
    bool canPlacePin2WorldPositions(const ConnectorPin*, Point) const override { return true; }
    void changePos(Point to) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    void reflectVertically() override;

private:
    CablewayCoalFeeder* findFeeder() const;
    void keepCoalPinAt(Point place);

    // Members are built in this order, whatever order the constructor's list names them in.
    const UpgradedParam paramRotSpeed, paramCoalConsumption;
    Point startOfCoalPin_{-200, -30};

    Ref<SmokeAnimation> smoke_;
    Ref<Sprite> fire_;
};
