/*
 * Keeps the moments that matter for asking the player something, and writes and reads them in one
 * fixed order.
 */
#include "ingame/newcore/controllers/RetentionController.h"

#include "localparams/ConstLibrary.h"
#include "service/SavedNumbers.h"

void RetentionController::initDefaultVals(double realMoment) {
    // 0 means not set yet: the first moment is kept, while worldStarted_ begins anew with each
    // call.
    if (created_ == 0) created_ = realMoment;
    worldStarted_ = now_ = realMoment;
}

void RetentionController::fixReviewGiven() { reviewedVersion_ = ConstLibrary::NGversionNum; }

void RetentionController::save2Ar(SaveWriter& to) const {
    for (double moment : {created_, worldStarted_, now_, askedForIdea_}) to.write(moment);
    to.writeText(reviewedVersion_);
    to.write(askedForReview_);
    to.write(lastNewsRead_);
}

void RetentionController::loadFromAr(SaveReader& from) {
    created_ = from.number();
    worldStarted_ = from.number();
    now_ = from.number();
    askedForIdea_ = from.numberSince("0.4.1");
    // An older save lacks these two, and reading them anyway would shift what follows.
    if (from.isAtLeast("0.4.9")) {
        reviewedVersion_ = from.text();
        askedForReview_ = from.number();
    }
    lastNewsRead_ = from.numberSince("0.5.6");
}
