#pragma once

#include "platform/Sprite.h"

class Machine;
class MultilangTextField;
class ParamLines;
class PriceButton;

/// One way to buy levels in the upgrade window: what they cost and bring, for this machine and for all like it.
class MachineUpradeColumn : public Sprite {
public:
    /// With a share of the money it buys as many levels as that pays for, otherwise one.
    MachineUpradeColumn(double width, double share);
    ~MachineUpradeColumn() override;

    void init4Machine(Machine& machine);
    void followMoney();  ///< levels and price stay as the player read them, as long as he can pay for them

    double maxH() const;
    Point getButtonCoords(const DisplayObject* space, bool isForAll) const;

private:
    void updateBtnsEnabledState();
    void showGains();
    void buy();

    const double treasuryPercentage4Upgrades_;
    Ref<Machine> machine_;
    int numUpgradesAtSingleClick_ = 1;
    double priceOfUpgrade_ = 0;

    struct Offer {
        Ref<MultilangTextField> explanation;  // what it buys
        Ref<PriceButton> button;
        Ref<MultilangTextField> remainder;  // and what that leaves the player
    };
    Offer own_, all_;  // for this machine, and for all like it
    Ref<MultilangTextField> spendModeCap_;
    Ref<ParamLines> paramLines_;
    const Ref<Sprite> offers_ = make<Sprite>(), forAll_ = make<Sprite>();
};
