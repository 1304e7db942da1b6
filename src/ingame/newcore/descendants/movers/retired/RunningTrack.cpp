/*
 * Animates a band and its rollers from one distance, which grows with the angle turned in each
 * step. calcStateInMoment() advances it, and actualizeVisualsFromCurrentPhaseAndState() derives
 * every segment and roller angle from it. Derived classes call buildBand() first and then add
 * their rollers.
 */
#include "ingame/newcore/descendants/movers/retired/RunningTrack.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "service/display.h"

static constexpr int SEGMENTS_IN_TURN = 4;
static constexpr double BELOW_PATH = 22;  // the path goes through the middle of the items

RunningTrack::RunningTrack() {
    ownOmega = 1;
    isProcessingPhaseBased = true;
}

void RunningTrack::calcStateInMoment(double ingameMoment) {
    Mover::calcStateInMoment(ingameMoment);
    // Wraps after four segments, which is an even number and one full turn of the rollers, so
    // neither the alternating pictures nor the rollers jump.
    distTravelled_ = std::fmod(distTravelled_ + getDistOfStep(), SEGMENTS_IN_TURN * segmentSide());
}

void RunningTrack::initializeItemProcessing(ItemTransported* item) {
    Mover::initializeItemProcessing(item);
    item->setRolling(0);
}

void RunningTrack::buildBand(const Textures& segments) {
    run_->setY(BELOW_PATH);
    layAlongPath(*run_);
    for (int i = 0; i <= numSegments(); ++i)
        segments_.push_back(Routines::buildMCFromTextures(segments, run_, 0, 8, LEFT));
    // Qualified, so that no override runs here: TrackWithStairs, for one, builds the stairs that
    // its override needs only after buildBand().
    RunningTrack::actualizeVisualsFromCurrentPhaseAndState();
    initBorderRect();
}

void RunningTrack::addRoller(Texture* picture, Point at, double scale) {
    rollers_.emplace_back(Routines::buildImageFromTexture(picture, run_, at.x, at.y))->setScale(scale);
}

void RunningTrack::clearVisuals() {
    run_->removeAll();
    segments_.clear();
    rollers_.clear();
}

// The first segment grows out of the start as the last one shrinks into the end.
void RunningTrack::actualizeVisualsFromCurrentPhaseAndState() {
    Mover::actualizeVisualsFromCurrentPhaseAndState();
    const double side = segmentSide(), shift = std::fmod(distTravelled_, side);
    const int passed = toWhole(distTravelled_ / side);
    for (int i = 0; const Ref<Clip>& segment : segments_) {
        // With pathLength 120, side 60 and shift 20, the three segments cover 0 to 20, 20 to 80
        // and 80 to 120.
        const double left = std::max(0., shift + (i - 1) * side), right = std::min(pathLength, shift + i * side);
        segment->setFrame((i++ + passed) % 2);
        segment->setX(left);
        segment->setWidth(right - left + 1);
    }
    for (const Ref<Image>& roller : rollers_) roller->setRotation(2 * PI * distTravelled_ / (SEGMENTS_IN_TURN * side));
}
