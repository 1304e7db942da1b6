#pragma once

#include "ingame/newcore/messages/NewsReader.h"

class SaveReader;
class SaveWriter;
class World;

/// Now and then shows the player the news, or asks what he thinks of the game or whether it may send him reminders:
/// never soon after he has come, and never while he is busy with something else.
class RetentionController {
public:
    explicit RetentionController(const World& world) : world_(world) {}

    void initDefaultVals(double realMoment);
    void calcStateInMoment(double realMoment);

    void try2Ask4Review();  ///< once a day at most
    void fixReviewGiven();  ///< of this version of the game

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    bool isPlayerFree() const;  // to answer a question that comes unasked
    bool isGoodMoment() const;
    void try2Ask4PushConsent();

    const World& world_;
    const NewsReader news_;
    double created_ = 0, worldStarted_ = 0, now_ = 0;
    double askedForIdea_ = 0, askedForReview_ = 0;
    std::string reviewedVersion_;
    double lastNewsRead_ = 0;
};
