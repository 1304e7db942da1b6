/*
 * Works out a parameter by climbing from the start value one level at a time, with a node step
 * onto each node level and a simple step onto the others. A shortcut replaces the climb. The last
 * level asked for is cached, so the rule must give the same result for the same level.
 */
#include "ingame/newcore/service/UpgradedParam.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"

static constexpr int NEVER = std::numeric_limits<int>::max();

// Finds the next node on a scale shrunk by coef, then stretches it back. SQUARE with coef 10 at
// level 20: 2 passed, side 2, next 4, so level 40.
int NodeFunctionParams::getNextNodeLevelAfter(int level) const {
    const int passed = std::max(0, toWhole(level / coef));
    if (coef <= 0 || p1 < 0 || p2 < 0) return NEVER;
    int next = 0;
    switch (tp) {
        case NO_NODES: return NEVER;
        case NATURAL: next = passed + 1; break;
        case SQUARE: {
            const int side = int(std::sqrt(passed)) + 1;
            next = side * side;
            break;
        }
        case TRIANGLE:
            for (int row = 1; next <= passed; ++row) next += row;
            break;
        case PROGRESSION:
            if (passed >= p1 && p2 == 0) return NEVER;
            // With p1 = 5, p2 = 3 and 9 passed, (9 - 5) / 3 is 1, which gives 5 + 2 * 3 = 11.
            next = passed < p1 ? p1 : p1 + ((passed - p1) / p2 + 1) * p2;
            break;
        case GEOM_PROGR:
            // With these values the product would not grow, and the loop below would not end.
            if (p1 == 0 || p2 < 2) return NEVER;
            for (next = p1 * p2; next <= passed;) next *= p2;
            break;
        case TRIANG_PROGR:
            // Two zeros would keep every gap at 0, and the loop would not end.
            if (p1 + p2 == 0) return NEVER;
            for (int gap = p1; next <= passed; gap += p2) next += gap;
            break;
    }
    return toWhole(next * coef);
}

double UpgradedParam::getValue4Level(int level) const {
    if (level == cachedLevel_) return cachedValue_;
    cachedLevel_ = level;
    if (rule_.shortcut) return cachedValue_ = std::min(rule_.shortcut(level), SaveReader::LARGEST);
    double value = rule_.startValue;
    int nodesPassed = 0;
    // k is the level being left, so level 0 yields the start value and level 3 takes three steps.
    for (int k = 0; k < level; ++k)
        if (rule_.nodes.getNextNodeLevelAfter(k) == k + 1)
            value = rule_.nodeStep(value, nodesPassed++);
        else
            value = rule_.simpleStep(value, nodesPassed, k);
    return cachedValue_ = std::min(value, SaveReader::LARGEST);
}

int UpgradedParam::realLevel() const { return owner_.upgradeLevel; }
