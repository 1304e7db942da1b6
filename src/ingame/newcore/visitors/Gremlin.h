#pragma once

#include "ingame/newcore/visitors/BonSensitiveSprite.h"

/// Peeks out a few times from behind a machine or in from an edge of the screen, and pays a ransom when he is caught.
class Gremlin : public BonSensitiveSprite {
public:
    explicit Gremlin(World& world);

private:
    void showUp() override;
    void makeAnimMove(double age) override;
    bool isUnder(const Touch& touch) const override;
    void giveBonus() override;

    void beginSeries(double age);
    bool hideBehindMachine();
    void hideBeyondEdge();

    bool isBehindMachine_ = false;
    Point lair_;
    double reach_ = 0, shareOut_ = 0;
    int numPeeks_ = 0;
    double seriesStart_ = 0, peekTime_ = 1;
};
