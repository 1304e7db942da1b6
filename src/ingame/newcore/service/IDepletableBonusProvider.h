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

    /// What so many cycles get on average while they wear the points down: one long step pays like many short ones.
    double meanCoefOver(double cycles) const {
        cycles = std::max(1., cycles);
        return 1 + (convertBonusStored2Coef() - 1) * (1 - std::pow(.99, cycles)) / (.01 * cycles);
    }
    double spendOn(double cycles) {  ///< that mean, and the wear
        const double coef = meanCoefOver(cycles);
        reduceBonusByNumberCycles(cycles);
        return coef;
    }
};
