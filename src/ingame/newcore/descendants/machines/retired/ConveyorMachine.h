#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/AutoClicker.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/service/actors/placingActors.h"

/// A machine of the conveyor factory. It is upgraded together with all others of its kit, and a finger can drag it.
class ConveyorMachine : public Machine {
public:
    ConveyorMachine() { initMouseController(); }

    AutoClicker autoClicker{*this};
    bool isAutoClicking() const { return autoClicker.isClickingNow(); }

    bool isSellable() const override;  ///< only if its kit was bought more than once
    std::vector<const UpgradedParam*> getUpgradedParams() const override;

    void setPurchaseCode(uint32_t code) override;
    void afterLoadProcessing() override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    bool reaction2MouseDown() override;
    bool reaction2MouseMoveTouched() override;
    bool reaction2MouseUp() override;
    bool reaction2MouseExit() override { return reaction2MouseUp(); }

private:
    void copyParamsOfKit();
    Point findFinger() const;  // in the world

    std::vector<UpgradedParam> upgradedParams_;
    std::optional<DirectDragActor> drag_;
};
