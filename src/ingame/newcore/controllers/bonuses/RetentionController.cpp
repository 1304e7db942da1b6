/*
 * Decides at each moment whether to ask for a review, an idea or consent to reminders, or to show
 * news. Moments are in seconds. Each question stores when it was asked, and isGoodMoment() looks
 * at the latest of these, so one question holds back the others and the news for half a day. That
 * also keeps a single step from asking twice, as the stored moment is set before the next check.
 */
#include "ingame/newcore/controllers/bonuses/RetentionController.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/messages/consent.h"
#include "ingame/newcore/messages/prompts.h"
#include "localparams/ConstLibrary.h"
#include "managers/PlayersAccount.h"
#include "screens/NewGameScreen.h"
#include "service/SavedNumbers.h"

static constexpr double DAY = 86'400, SETTLING_IN = 180;
static constexpr double BEFORE_NEWS = DAY / 2, BETWEEN_REVIEWS = 3 * DAY, BETWEEN_IDEAS = 10 * DAY,
                        BETWEEN_PUSH_REQUESTS = 3 * DAY;

bool RetentionController::isPlayerFree() const {
    return !Triggers::hasSomethingPreventingTutorial(world_) &&
           !NewGameScreen::screen->getMsgController().isShowingSomething();
}

void RetentionController::initDefaultVals(double realMoment) {
    // A later call keeps the first moment, from which the waiting times are counted. Only
    // `worldStarted_` follows each start.
    if (created_ == 0) created_ = realMoment;
    worldStarted_ = now_ = realMoment;
}

void RetentionController::calcStateInMoment(double realMoment) {
    now_ = realMoment;
    // A question never asked has 0 here, so its wait counts from `created_`: created on day 10,
    // the first review is due on day 13.
    const auto isDue = [this](double askedAt, double interval) {
        return now_ - std::max(created_, askedAt) >= interval && isGoodMoment();
    };
    if (isDue(askedForReview_, BETWEEN_REVIEWS)) try2Ask4Review();
    if (isDue(askedForIdea_, BETWEEN_IDEAS)) {
        askedForIdea_ = now_;
        Messages::ask4Idea();
    }
    try2Ask4PushConsent();
    // With 0 as the last time, only the age since `created_` counts. After half a day, each good
    // moment looks for news.
    if (isDue(0, BEFORE_NEWS)) news_.showNewerThan(lastNewsRead_);
}

// One question does not follow on the heels of another.
bool RetentionController::isGoodMoment() const {
    return !world_.isSpeedingTime() && world_.timeController->getSteadyPlayTime() >= SETTLING_IN && isPlayerFree() &&
           now_ - std::max({askedForIdea_, askedForReview_, PlayersAccount::account->pushConsentAskTime}) >= DAY / 2;
}

// The account remembers when the player was asked, for all worlds.
void RetentionController::try2Ask4PushConsent() {
    if (!Messages::lacksPushConsent() || !isGoodMoment()) return;
    // A reference, so that the assignment below reaches the account and not a copy.
    double& askedAt = PlayersAccount::account->pushConsentAskTime;
    if (now_ - askedAt < BETWEEN_PUSH_REQUESTS) return;
    askedAt = now_;
    Messages::ask4PushConsent();
}

void RetentionController::try2Ask4Review() {
    // Callers from outside do not pass through isGoodMoment(), so the limits are checked here too.
    // 0 means never asked, and then the first request need not wait a day.
    if (!isPlayerFree() || (askedForReview_ != 0 && now_ - askedForReview_ < DAY)) return;
    // Stored even if this version already has its review, or the check would come due again at
    // every good moment.
    askedForReview_ = now_;
    if (reviewedVersion_ != ConstLibrary::NGversionNum) Messages::initiateAsking4Review();
}

void RetentionController::fixReviewGiven() { reviewedVersion_ = ConstLibrary::NGversionNum; }

void RetentionController::save2Ar(SaveWriter& to) const {
    for (double moment : {created_, worldStarted_, now_, askedForIdea_}) to.write(moment);
    to.writeText(reviewedVersion_);
    to.write(askedForReview_);
    to.write(lastNewsRead_);
}

// Reads in the order in which save2Ar() writes. Both review fields are skipped together for a save
// older than 0.4.9, and then keep their values.
void RetentionController::loadFromAr(SaveReader& from) {
    created_ = from.number();
    worldStarted_ = from.number();
    now_ = from.number();
    askedForIdea_ = from.numberSince("0.4.1");
    if (from.isAtLeast("0.4.9")) {
        reviewedVersion_ = from.text();
        askedForReview_ = from.number();
    }
    lastNewsRead_ = from.numberSince("0.5.6");
}
