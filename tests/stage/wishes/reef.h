#pragma once

#include "stage/Wishes.h"

class BubbleTube;

/// The plumber in the player of the sea: he pipes every volcano to whatever wants its gas, and keeps tentacles busy.
class ReefWishes : public Wishes {
public:
    using Wishes::Wishes;

protected:
    double findUseOfKit(std::string_view kit) const override;
    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override;
    void wishForMore() override;
    void setUp(Machine&) override { aimTubes(); }

private:
    Machine* findTank(int gas) const;
    std::vector<BubbleTube*> findOpenTubes(int gas) const;  // those that let this gas out into the water
    std::vector<double> findThirstyColumns(int gas) const;  // x where this gas should rise, the most important first
    void wishForPlumbing();
    void aimTubes();
};
