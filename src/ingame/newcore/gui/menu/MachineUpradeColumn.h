#pragma once

#include "platform/Sprite.h"

class Machine;
class MultilangTextField;
class ParamLines;
class PriceButton;

/// One way to buy levels in the upgrade window: what they cost and bring, for this machine and for all like it.
class MachineUpradeColumn : public Sprite {
public:
    /// With a `share`, it offers as many levels as that share of the money buys, or `levels` while that is none.
    MachineUpradeColumn(double width, int levels, double share);
    ~MachineUpradeColumn() override;

    void init4Machine(Machine& machine);
    void updateBtnsEnabledState();  ///< after the money has changed; levels and price stay as the player read them

    double maxH() const;
    Point getButtonCoords(const DisplayObject* space) const;

private:
    void buy();

    const int usualLevels_;
    const double treasuryPercentage4Upgrades_;
    Ref<Machine> machine_;
    int numUpgradesAtSingleClick_ = 1;
    double priceOfUpgrade_ = 0;

    Ref<PriceButton> btn_, allBtn_;
    Ref<MultilangTextField> btnExpl_, allBtnExpl_, spendModeCap_;
    Ref<ParamLines> paramLines_;
    const Ref<Sprite> forAll_ = make<Sprite>();
};
