#pragma once

class SaveReader;
class SaveWriter;

/// Remembers since when the player plays this world and when he was last asked for something.
class RetentionController {
public:
    void initDefaultVals(double realMoment);
    void fixReviewGiven();  ///< of this version of the game

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    double created_ = 0, worldStarted_ = 0, now_ = 0;
    double askedForIdea_ = 0, askedForReview_ = 0;
    std::string reviewedVersion_;
    double lastNewsRead_ = 0;
};
