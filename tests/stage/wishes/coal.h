#pragma once

#include "stage/Wishes.h"

/// The assembly line outside its walls: mines over the nearest deposits, what burns their coal, and what finds more.
class CoalWishes : public Wishes {
public:
    using Wishes::Wishes;

protected:
    double findUseOfLevel(const Machine& machine) const override;
    void wishForMore() override;
    void setUp(Machine& placed) override;

private:
    void wishForMine();
    void wishForDrills();
    Machine* findUntouchedDeposit(Point near, double reach) const;
    Player::Places listPlacesOnGround(double nearX) const;
};
