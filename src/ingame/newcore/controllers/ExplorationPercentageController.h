#pragma once

#include "ingame/newcore/basics/ObjectClass.h"

class ProcessorOfItems;
class World;

/// Something that the player has to build to have explored a world.
struct ExplorationRequirement {
    const ObjectClass* requiredClass;
    int requiredMatches = 1;                                            ///< how many, at one time
    std::optional<int> purchCode = {};                                  ///< from this kit of the catalogue
    std::vector<double> params2Check = {};                              ///< of this subtype
    std::function<bool(const ProcessorOfItems&)> checkerFunction = {};  ///< for which this holds
    std::optional<int> requiredLevel = {};                              ///< exactly
};

/// Measures how much of a world's content the player has seen. The best score of each world stays with the account.
class ExplorationPercentageController {
public:
    explicit ExplorationPercentageController(const World& world);

    void registerExplorationRequirements(std::vector<ExplorationRequirement> all);
    void checkExplorationPercentage();  ///< tries one requirement per call, in turn
    static void sendTotalExploration2Leaderboards();

    double progressExplorationScore() const { return score_; }
    double exploredShare() const { return score_ / maxScore_; }  ///< starts from 0 after each load
    double pointsLeft() const;                                   ///< for what the player has not seen yet
    int exploredPercents() const;                                ///< can pass 100

private:
    bool isMet(const ExplorationRequirement& requirement) const;

    const World& world_;
    const double maxScore_;
    std::vector<ExplorationRequirement> open_;  // those that are not met yet
    size_t next_ = 0;
    double score_ = 0;
};
