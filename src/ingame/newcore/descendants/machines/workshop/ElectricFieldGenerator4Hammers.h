#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/IDepletableBonusProvider.h"

class ElectricCoinAnim;
class LineOfBulbsVis;
class MultilangTextFieldOld;

/// Charged by a cog on either side. Once both have turned enough, the charge turns into points for the hammers below.
class ElectricFieldGenerator4Hammers : public Machine, public IDepletableBonusProvider {
public:
    ElectricFieldGenerator4Hammers();
    ~ElectricFieldGenerator4Hammers() override;

    static constexpr double FULL_CHARGE = 22 * PI;  ///< of one side

    void receiveOmega(double omega, double senderStep, int linkId) override;
    void receivePhase(double phi, int linkId) override;
    void calcStateInMoment(double ingameMoment) override;
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    struct Side {
        double charge = 0;
        Ref<LineOfBulbsVis> bulbs;
    };
    std::array<Side, 2> sides_;  // left and right: in the order of the links from the cogs
    Ref<ElectricCoinAnim> sparks_;
    Ref<MultilangTextFieldOld> label_;
    Interval betweenLabels_{1};
};
