#pragma once

#include <algorithm>
#include <cmath>

/// A boost that is counted in points: a booster adds them, and each cycle of the boosted machine wears them down.
class IDepletableBonusProvider {
public:
    virtual ~IDepletableBonusProvider() = default;

    double bonusStored = 0;  ///< its owner saves it
    void addBonusPoints(double points) { bonusStored += points; }
    virtual double convertBonusStored2Coef() const { return 1 + .01 * bonusStored; }
    virtual void reduceBonusByNumberCycles(double cycles) { bonusStored *= std::pow(.99, cycles); }

    /// All cycles of a step get the boost as it was before the step. So a night away, played in long steps, pays more
    /// than playing on. The prices allow for that.
    double spendOn(double cycles) {
        const double coef = convertBonusStored2Coef();
        reduceBonusByNumberCycles(cycles);
        return coef;
    }
};
