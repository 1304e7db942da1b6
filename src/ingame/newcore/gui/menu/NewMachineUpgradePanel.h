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
    void hideIfMachineSold();

    Point getFirstUpgradeButtonOnMenuScreenCoords() const;

    void setShown(bool isShown) override;
    void react2Resize() override;

private:
    double findPlace(double height, double freeFrom) const override;
    void showValues();
    void ignoreHurriedTaps();  // they were meant for what lay here before
    void update();

    Ref<Machine> machine_;
    double offeredAt_ = 0;  // in the world's time
    Ref<ParamLines> paramLines_;
    const Ref<Sprite> offers_ = make<Sprite>();
    std::vector<Ref<MachineUpradeColumn>> upgradeColumns_;
    Timer untilTapsCount_{500, 1, [this] { offers_->isOneTarget = false; }};
    Timer updateButtonsTimer_{1000, Timer::FOREVER, [this] { update(); }};
};
