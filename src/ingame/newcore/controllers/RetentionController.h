#pragma once

class SaveReader;
class SaveWriter;
class World;

/// Now and then asks somebody who keeps playing what he thinks of the game: never soon after he has come, and never while
/// he is busy with something else.
class RetentionController {
public:
    explicit RetentionController(const World& world) : world_(world) {}

    double lastNewsRead = 0;

    void initDefaultVals(double realMoment);
    void calcStateInMoment(double realMoment);
    bool isGoodMoment() const;  ///< for a question that nobody has asked for

    void try2Ask4Review();  ///< once a day at most
    void fixReviewGiven();  ///< of this version of the game

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    const World& world_;
    double created_ = 0, worldStarted_ = 0, now_ = 0;
    double askedForIdea_ = 0, askedForReview_ = 0;
    std::string reviewedVersion_;
};
