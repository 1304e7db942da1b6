/*
 * Joins two sources of control in one machine. The bubbles caught by the base feed oxygenCharge,
 * from which the speed is worked out, while pointer events go straight to spin_. The squirrels are
 * only a picture of the upgrade level and have no part in the calculation.
 */
#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/service/rotation/FingerSpin.h"

class RunningSquirrell;

/// A great cog with squirrels inside. They run as long as they have oxygen to breathe, and faster the more they have.
class SquirrellWheel : public BubbleCatcher {
public:
    SquirrellWheel();
    ~SquirrellWheel() override;

    double oxygenCharge = 0;

    void receiveEnteringItem(ItemTransported* item, bool isFromDrop) override;
    double getOmegaCoefFromParams() const override;
    // The pointers lead to fields of this wheel, so they must not be used after it is gone.
    std::vector<const UpgradedParam*> getUpgradedParams() const override {
        return {&paramNumSquirrels, &paramOxygenConsumption, &paramRotSpeed};
    }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    // Needs track_, so the visuals must have been made before a level is applied.
    void modParamsFromUpgradeLevel(int) override { fillWithSquirrels(); }
    void insideInitVisuals() override;

    bool reaction2MouseDown() override { return spin_.start(), false; }
    bool reaction2MouseEnter() override { return spin_.start(), false; }
    bool reaction2MouseUp() override { return spin_.end(), false; }
    bool reaction2MouseExit() override { return spin_.end(), false; }
    // Calls start() on each move of a drag before following it, so a drag whose press was missed
    // is still picked up.
    bool reaction2MouseMoveTouched() override { return spin_.start(), reaction2MouseMoveUntouched(); }
    bool reaction2MouseMoveUntouched() override { return spin_.follow(*mouseController()), true; }

private:
    void fillWithSquirrels();
    void showCharge();

    const UpgradedParam paramNumSquirrels, paramOxygenConsumption, paramRotSpeed;
    FingerSpin spin_{*this};

    Ref<Sprite> track_;  // on which they run
    // Holds 12 at most, whatever the level.
    std::vector<Ref<RunningSquirrell>> squirrels_;
    Ref<DisplayObject> rotor_;
    Ref<ItemTransported> bubble_;
};
