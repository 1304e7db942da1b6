/*
 * Declares a machine whose behaviour hangs on a phase, a held target box and the two ends of its
 * last drive. Creation goes through the same step as being put down elsewhere, so in both cases
 * the drive starts out with no length. Its two upgradable parameters feed the coefficients for the
 * output of a knock and for the money increase.
 */
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "platform/Image.h"

class BellowsVis;
class SideBulb;
class UnfoldingMoneyBox;

/// A car with a hammer. It drives from one money box to the next and knocks on each until the box is empty.
class MoneyChestKnocker : public Machine {
public:
    MoneyChestKnocker();
    ~MoneyChestKnocker() override;

    // A parameter value of 3 gives 6.
    double getOutputCoefFromParams() const override { return 2 * paramExtractedValue.value(); }  ///< of one knock
    // The parameter is only the surplus over 1: at 0 the money is unchanged, at .5 it is
    // multiplied by 1.5.
    double getMoneyIncreaseCoefFromParams() const { return 1 + paramIncreasedValueCoef.value(); }
    // The pointers lead into this object, so they must not outlive it.
    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramExtractedValue, &paramIncreasedValueCoef};
    }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void onCreated() override { onSnapped2NewPosition(); }
    void createConnectionPointsAndPins() override;
    // Both ends are reset together, so no stretch from the old place is left over.
    void onSnapped2NewPosition() override { from_ = to_ = position(); }
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    void prepare4Removal() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    enum Phase { SEARCHING = -1, DRIVING, KNOCKING };

    void completePhase();
    void knock();
    void driveOn();
    void enterPhase(Phase phase, double phi);
    bool isItsTurn() const;
    bool isAnyMoneyLeft() const;
    UnfoldingMoneyBox* findNextBox() const;
    void setTarget(UnfoldingMoneyBox* box);
    void face(double way);  // to the right when positive

    const UpgradedParam paramExtractedValue, paramIncreasedValueCoef;
    Phase phase_ = SEARCHING;
    HeldMachine<UnfoldingMoneyBox> target_;
    Point from_, to_;  // of its last drive

    std::vector<Ref<Image>> wheels_;
    Ref<ImageModifier> swing_;
    Ref<SideBulb> lamp_;
    Ref<BellowsVis> roof_;
};
