#pragma once

#include "ingame/newcore/gui/menu/MenuWindow.h"
#include "platform/Timer.h"

class Machine;
class MachineUpradeColumn;
class ParamLines;

/// The window in which a machine gets its levels. It keeps clear of the machine, which glows meanwhile.
class NewMachineUpgradePanel : public MenuWindow {
public:
    NewMachineUpgradePanel();
    ~NewMachineUpgradePanel() override;

    void initFromMachine(Machine& machine);
    Machine* associatedMachine() const { return machine_.get(); }  ///< none while it is hidden
    void react2NewState();

    Point getFirstUpgradeButtonOnMenuScreenCoords() const;

    void setShown(bool isShown) override;

private:
    Point findPlace(double height, double freeFrom) const override;
    void hideIfMachineSold();
    void update();

    Ref<Machine> machine_;
    Ref<ParamLines> paramLines_;
    std::vector<Ref<MachineUpradeColumn>> upgradeColumns_;
    Timer updateButtonsTimer_{1000, Timer::FOREVER, [this] { update(); }};
};
