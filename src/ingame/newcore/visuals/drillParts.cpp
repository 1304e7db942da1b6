/*
 * Builds the parts of a drill and moves them. Shaft and screw share one way of turning a height
 * into segments, and the screw then scrolls its column within one segment. Columns and head take
 * equally long to reach a new depth, so like calls keep them together. The buckets turn by phase
 * steps; the mouth over them runs on seconds and is set off when a bucket tips.
 */
#include "ingame/newcore/visuals/drillParts.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static constexpr double DRILL_GROWTH_TICKS = 10;

SegmentedColumn::SegmentedColumn(Texture* segment, double naturalHeight, int numAboveTop)
    : texture_(segment), naturalHeight_(naturalHeight), numAboveTop_(numAboveTop) {}

void SegmentedColumn::buildVisualsOfHeight(double height, bool isAnimated) {
    constexpr double MOST_SEGMENTS = 2'000, OVERLAP = 2;
    // Rounds up, so that below the cap segments are squeezed, not stretched: 200 at a natural
    // height of 84.9 gives 3 of 66.7. Zero or less gives none.
    const double needed = std::clamp(std::ceil(height / naturalHeight_), 0., MOST_SEGMENTS);
    const size_t number = needed > 0 ? size_t(needed + numAboveTop_) : 0;
    lastShownHeight = height;
    segmentH_ = needed > 0 ? height / needed : 0;
    scroll_->setY(0);

    for (; segments_.size() > number; segments_.pop_back()) segments_.back().image->removeFromParent();
    for (size_t i = 0; i < number; ++i) {
        // Spare segments lie above the origin and fill the gap that scrolling opens there: a large
        // screw of height 130 has segments at -65, 0 and 65.
        const double top = segmentH_ * (double(i) - numAboveTop_);
        if (i == segments_.size()) {
            segments_.push_back({Routines::buildImageFromTexture(texture_, scroll_, 0, top, TOP_CENTER)});
            segments_[i].image->setHeight(0);
            onSegmentMade(*segments_[i].image);
        }
        const auto& [image, growth] = segments_[i];
        if (isAnimated) {
            growth->tweenItem2State(image, DRILL_GROWTH_TICKS, {.y = top, .height = segmentH_ + OVERLAP});
        } else {
            // A growth still under way would overwrite the values set here.
            growth->cancelTweening();
            image->setY(top);
            image->setHeight(segmentH_ + OVERLAP);
        }
    }
}

DrillShaftVis::DrillShaftVis(int frameId)
    : SegmentedColumn(frameId == 0 ? Assets::DPW_DRILL_SHAFT : Assets::DPW_DRILL_SHAFT1, 84.9, 0) {}

void DrillShaftVis::onSegmentMade(Image& segment) { segment.setScaleX(Routines::randomSign()); }

DrillScrewVis::DrillScrewVis(int type)
    : SegmentedColumn(type == 0 ? Assets::DPW_DRILL_SCREW : Assets::NEW_SCREWSMALL, type == 0 ? 65 : 32, 1) {}

void DrillScrewVis::doAnimStep(double step) {
    // The offset stays below one segment, after which the picture repeats: at 60 of 65, a step of
    // .2 adds 13 and leaves 8. At a height of 0, fmod would return NaN.
    if (segmentH_ > 0) scroll_->setY(std::fmod(scroll_->y() + step * segmentH_, segmentH_));
}

// ---- the head ------------------------------------------------------------------------------------------------------

DrillPointVis::DrillPointVis() {
    Sprite* bit = add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::DPW_DRILL_RING, bit, 0, 0, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::DPW_DRILL_DRILL, bit, 0, 0, TOP_CENTER);
    for (double start : {0., .25, .5, .75}) {
        const Ref<Image> blade = Routines::buildImageFromTexture(Assets::DPW_DRILL_BLADE, bit, 48, 2, BOTTOM_RIGHT);
        blade->setScale(0);
        blade->setAlpha(0);
        ImageModifier* run = createImageModifier(blade, 1);
        run->addAnimNode(.25, {.x = 37, .y = 28, .scaleX = .5, .scaleY = .5});
        run->addAnimNode(.56, {.x = 22, .y = 61, .scaleX = 1.25, .scaleY = 1.25});
        run->addAnimNode(.75, {.x = 12, .y = 77, .scaleX = .5, .scaleY = .5});
        run->addAnimNode(1, {.x = 1, .y = 102, .scaleX = 0, .scaleY = 0, .alpha = 0});
        run->startAnimation(ImageModifier::FOREVER, start);
    }
    // This cycle is a quarter of a blade's, so the head swells once for each of the four blades
    // that sets out.
    ImageModifier* swelling = createImageModifier(bit, .25);
    swelling->addAnimNode(.5, {.scaleX = .95, .scaleY = 1.1});
    swelling->startAnimation(ImageModifier::FOREVER);
}

void DrillPointVis::showCurrentHeight(double depth, bool isAnimated) {
    if (isAnimated) return sinking_.tweenItem2State(this, DRILL_GROWTH_TICKS, {.y = depth});
    sinking_.cancelTweening();
    setY(depth);
}

// ---- buckets -------------------------------------------------------------------------------------------------------

BucketWheel::BucketWheel(double phiOfTurn, double rimFromAxle) {
    Sprite* rotator = add(make<Sprite>());
    ImageModifier* turning = createImageModifier(rotator, phiOfTurn);
    turning->addAnimNode(1, {.rotation = 2 * PI});
    turning->startAnimation(ImageModifier::FOREVER);
    for (size_t i = 0; i < coals_.size(); ++i) {
        Sprite* arm = rotator->add(make<Sprite>());
        arm->setRotation(PI * double(i));
        coals_[i] =
            Routines::buildImageFromTexture(Assets::NEW_MINE_TRACKKOVSHCONTENTS, arm, -40, rimFromAxle, BOTTOM_CENTER);
        coals_[i]->setScaleY(0);
        // After the loop, filling_ belongs to the second bucket. The first starts half a turn
        // ahead, so this one modifier can tell when either tips.
        filling_ = createImageModifier(coals_[i], phiOfTurn);
        filling_->addAnimNode(.5, {.x = -40, .y = rimFromAxle});
        // Coal that grew for half a turn collapses within a hundredth of one.
        filling_->addAnimNode(.51, {.x = -40, .y = rimFromAxle, .scaleY = 0});
        filling_->startAnimation(ImageModifier::FOREVER, i == 0 ? phiOfTurn / 2 : 0);
        Routines::buildImageFromTexture(Assets::NEW_MINE_TRACKKOVSH, arm, 0, rimFromAxle - 20, TOP_RIGHT);
    }
}

void BucketWheel::showCoals(bool areShown) {
    for (Image* coal : coals_) coal->setVisible(areShown);
}

bool BucketWheel::hasJustTipped() const {
    // At .5 the second bucket tips; when its cycle ends, the first is at its own .5. showCoals
    // sets both coals alike, so one stands for both.
    return coals_[0]->visible() && (filling_->hasJustCrossedLambda(.5) || filling_->hasCycleCompleted());
}

PairOfKovschs::PairOfKovschs() {
    buckets_->setScale(.75);
    Routines::buildImageFromTexture(Assets::NEW_ROTKOVSHAXIS, this, 0, 10);
    // A gulp lasts half a second, however fast the buckets turn.
    gulp_->registerDob(Routines::buildImageFromTexture(Assets::NEW_COALEXTRACTORTOP, this, 0, 0, BOTTOM_CENTER).get(),
                       .5);
    gulp_->addAnimNode(.25, {.y = 10, .scaleX = 1.05, .scaleY = 1.05});
    gulp_->addAnimNode(.5, {.y = 20, .scaleY = 1.1});
}

void PairOfKovschs::doAnimStep(double phaseStep, double seconds) {
    buckets_->doAnimStep(phaseStep);
    gulp_->doAnimStep(seconds);
    // The wheel has to be stepped before it is asked, and one that stands still sets off no gulp.
    if (phaseStep > 0 && buckets_->hasJustTipped()) gulp_->startAnimation(1);
}
