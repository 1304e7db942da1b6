// Two small motors that the player winds with his finger. Each turns by itself, and drives the cog that it touches.
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "service/UltimateTweener.h"

class ArrowInformer;
class ShadowedTextFieldOld;

class ClockworkEngine : public Machine {
protected:
    explicit ClockworkEngine(double halfSide);
};

/// Works for as long as its spring lasts.
class WindupClockworkEngine : public ClockworkEngine {
public:
    WindupClockworkEngine();
    ~WindupClockworkEngine() override;

    double currentWindUpTime = 30;  ///< seconds of work that are left
    double maxWindUpTime() const { return paramWorkTime.value(); }
    void receiveWindUpTap(double taps);  ///< may be a fraction of one
    double getNeededTaps4FullWindUp() const;

    double getOmegaCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override;
    void upgrade(int levels) override;
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    const UpgradedParam paramWorkTime, paramRotSpeed, paramNumTaps2WindUp;

    Ref<ArrowInformer> dial_;
    Ref<Sprite> keyHolder_;   // turned back by winding
    Ref<DisplayObject> key_;  // turned forwards by the spring
    UltimateTweener winding_;
};

/// Never stops, and runs faster for a while after it is wound.
class SmallClockworkEngine : public ClockworkEngine {
public:
    SmallClockworkEngine();
    ~SmallClockworkEngine() override;

    double leftEnergy = 0;

    double getOmegaCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramStandardUpgrade}; }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    const UpgradedParam paramStandardUpgrade;
    double maxEnergy_ = 100;  // only saved: it limits nothing
    double energyLeakPerSecond_ = 1;

    Ref<ShadowedTextFieldOld> energyText_;
};
