#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/service/IMetOnEveryLap.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;

/// Stands astride the floor and, when it is charged, adds to the next coin that rolls through. It recharges with time
/// and with taps, and gains from neighbours of its kind. The coins of an absence come in lumps: to raise them all, it
/// banks the time that it stood charged.
class CoinRaiser : public Machine, public IMetOnEveryLap {
public:
    struct Kind {
        const UpgradeRule &increase, &recharge;
        Earning source;
        double pause;  ///< how long it holds a coin, in seconds
        double halfWidthOfBlitz;
        ConnectionType sidePinType;
        Point sidePin;
    };
    ~CoinRaiser() override;

    double rechargeFullTime() const { return paramRechargeTime.value(); }
    double getOutputCoefFromParams() const override;  ///< what it adds to a coin
    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramTapCoinIncrease, &paramRechargeTime};
    }
    std::string buildInfoTextString() const override;

    bool canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint*) const override { return isRecharged_; }
    void performBlitzEffectOnItem(ItemTransported* item) override;
    void react2SkippedLaps(ItemTransported& item, double laps) override { raise(item, laps); }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    explicit CoinRaiser(const Kind& kind);

    virtual double addNeighbour(double factor, int level) const = 0;  ///< the factor with one more neighbour
    virtual double getSecondsOfTap() const = 0;
    virtual std::string describeRate(const std::string& inMinute) const = 0;
    virtual void showBlitz() = 0;

    double getCharge() const;  ///< 0 to 1
    bool reaction2MouseDown() override;
    void buildLegs(Texture* leg, double halfSpan);

    Ref<ArrowInformer> gauge_;  // made in `insideInitVisuals` of each subclass

private:
    void receiveChargingTime(double seconds);
    void raise(ItemTransported& item, double passes);

    const Kind& kind_;
    const UpgradedParam paramTapCoinIncrease, paramRechargeTime;
    double rechargeCurrentTime_;
    bool isRecharged_ = true;
    double speedOverchargeTime_ = 0;  // banked, in seconds
};
