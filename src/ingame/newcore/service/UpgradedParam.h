#pragma once

#include "platform/geometry.h"

class ProcessorOfItems;

/// Tells at which levels a parameter leaps. `coef` stretches the rule along the levels; `p1` and `p2` belong to it.
struct NodeFunctionParams {
    enum Rule {
        NO_NODES,
        NATURAL,       ///< every level
        SQUARE,        ///< 1, 4, 9, ...
        TRIANGLE,      ///< 1, 3, 6, ...
        PROGRESSION,   ///< p1, then every p2 levels
        GEOM_PROGR,    ///< p1 times each power of p2
        TRIANG_PROGR,  ///< after p1 levels, then after p1 + p2 more, p1 + 2 p2 more, ...
    };

    Rule tp = NO_NODES;
    double coef = 1;
    int p1 = 1, p2 = 1;

    int getNextNodeLevelAfter(int level) const;
};

/// What a kind of machine does better with each level: how its value grows, and how the player reads it.
struct UpgradeRule {
    std::string_view paramName = {}, unitsName = {}, paramExpl = {};  ///< in English, the keys of their translations
    double startValue = 1;
    NodeFunctionParams nodes = {};
    std::function<double(double value, int nodesPassed, int level)> simpleStep = [](double value, int, int) {
        return value + 1;
    };
    std::function<double(double value, int nodesPassed)> nodeStep = [](double value, int) { return value * 2; };
    std::function<double(int level)> shortcut = {};  ///< the value itself, in place of the steps
};

/// A step that doubles with every node that is passed.
inline auto addDoubling(double firstStep) {
    return [firstStep](double value, int nodesPassed, int) { return value + std::ldexp(firstStep, nodesPassed); };
}

/// A value of one machine that grows with the machine's level.
class UpgradedParam {
public:
    /// The rule is shared by all machines of the kind and outlives them.
    UpgradedParam(const ProcessorOfItems& owner, const UpgradeRule& rule, double viewFactor = 1)
        : coef2View(viewFactor), rule_(rule), owner_(owner) {}

    double coef2View;                                ///< from the value to the one that is shown
    static constexpr double AS_RPM = 60 / (2 * PI);  ///< for a value in radians a second

    UpgradedParam clone4Machine(const ProcessorOfItems& other) const { return {other, rule_, coef2View}; }
    const UpgradeRule& rule() const { return rule_; }
    int realLevel() const;  ///< of its machine
    double value() const { return getValue4Level(realLevel()); }
    double getValue4Level(int level) const;
    double getViewedValue4Level(int level) const { return getValue4Level(level) * coef2View; }

private:
    const UpgradeRule& rule_;
    const ProcessorOfItems& owner_;
    mutable int cachedLevel_ = -1;
    mutable double cachedValue_ = 0;
};
