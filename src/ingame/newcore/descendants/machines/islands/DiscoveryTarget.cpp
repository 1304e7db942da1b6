/*
 * Gathers points until a need is met, then raises the need and calls the world back. Scouts and
 * watched videos both go through receiveSentryPoints, which keeps any surplus for the next round.
 * The label and the video offer are redrawn by updateInfs after a video, after a finished round
 * and otherwise on a one-second interval of real time, so points from scouts may show a little
 * late.
 */
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/gui/VideoOffer.h"
#include "ingame/newcore/visuals/islands/HidingClouds.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<DiscoveryTarget> discoveryTarget("DiscoveryTarget");

DiscoveryTarget::DiscoveryTarget() {
    layersIds = {6};
    canHostGremlin = false;
    isMovingInAnimation = true;  // the fog that it leaves behind may be seen while it is not
}

DiscoveryTarget::~DiscoveryTarget() = default;

void DiscoveryTarget::saveProperties(SaveWriter& to) const {
    ElementOnHexCellGrid::saveProperties(to);
    for (double number : {ptsStored, ptsNeeded, explorationBonusFromAds_, maxNumAds2Unlock_}) to.write(number);
    to.write(iterationNum_);
}

void DiscoveryTarget::loadProperties(SaveReader& from) {
    ElementOnHexCellGrid::loadProperties(from);
    ptsStored = from.amount();
    ptsNeeded = std::max(FIRST_NEED, from.number());
    // Older saves lack the last three values, so the fields keep their initial ones.
    if (!from.isAtLeast("0.5.3")) return;
    explorationBonusFromAds_ = std::max(1., from.number());
    maxNumAds2Unlock_ = std::clamp(from.number(), 2., 1000.);
    iterationNum_ = std::clamp(from.whole(), 1, 1000);
}

void DiscoveryTarget::receiveSentryPoints(double points) {
    const double stored = ptsStored + points * explorationBonusFromAds_;
    // A sum that is infinite or not a number is dropped whole, since no subtraction could bring
    // the store back from it. One large delivery may finish several rounds; the need grows with
    // each, so the loop comes to an end.
    if (std::isfinite(stored)) ptsStored = stored;
    while (ptsStored >= ptsNeeded) react2SentryCompletion();
}

void DiscoveryTarget::receiveAdsView(std::string_view) {
    // At 2.25 videos this gives half of the need, at 2.5 a third, before the bonus is applied.
    receiveSentryPoints(ptsNeeded / std::round(maxNumAds2Unlock_));
    updateInfs();
}

void DiscoveryTarget::react2SentryCompletion() {
    ptsStored -= ptsNeeded;
    // The factor grows by a half each round: 50 becomes 225 (times 4.5), then 1125 (times 5).
    ptsNeeded *= 4 + .5 * iterationNum_++;
    explorationBonusFromAds_ = 1;
    maxNumAds2Unlock_ += .25;
    // Must be set before updateInfs, which hides the video offer for the next 60 seconds.
    momentWhenBecameUncovered_ = lastCalculatedRealTimeMoment;
    performCompletionWorldCallback();
    updateInfs();
}

void DiscoveryTarget::place2NewHexCoords(HexCell next, Point center) {
    // The fog of the old cell becomes the lifting one. Its shift is old place minus new, so
    // position() has to be read before changePos.
    std::swap(fog_, liftingFog_);
    liftingFog_->lift(position() - center);
    fog_->gather();
    cell = next;
    changePos(center);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void DiscoveryTarget::insideInitVisuals() {
    for (Ref<HidingClouds>* fog : {&fog_, &liftingFog_}) embedVisual(*fog = add(make<HidingClouds>()));
    liftingFog_->setVisible(false);

    Routines::buildImageFromTexture(Assets::ART_SENTRYCENTRALMARK, this);
    pointsLabel_ = add(make<MultilangTextFieldOld>(176, "0/0", 28, 0x66CCFF), {0, 60});

    const VideoOffer::Words words{"Explore for ads", 280, 32, Colors::INK, Colors::CHALK};  // dark, on the pale fog
    videoOffer_ = add(make<VideoOffer>(*this, words, "DiscoveryTargetCanAds_ANS_ads"), {0, 190});
    updateInfs();
}

void DiscoveryTarget::react2NewRealTime(double realMoment) {
    Machine::react2NewRealTime(realMoment);
    if (betweenInfs_.isDue(realMoment)) updateInfs();
}

void DiscoveryTarget::updateInfs() {
    pointsLabel_->showText(Routines::showNumberInAAFormat(ptsStored) + '/' + Routines::showNumberInAAFormat(ptsNeeded));
    if (!VideoOffer::canBMade() || lastCalculatedRealTimeMoment - momentWhenBecameUncovered_ <= 60)
        return videoOffer_->setVisible(false);
    const int all = toWhole(std::ceil(maxNumAds2Unlock_));
    // Counts the videos already made up for by points. With 2.25 videos and 40% of the need
    // stored, 1.35 are left, rounded up to 2, so it shows 1 of 3.
    videoOffer_->show(all - toWhole(std::ceil((1 - ptsStored / ptsNeeded) * maxNumAds2Unlock_)), all);
}
