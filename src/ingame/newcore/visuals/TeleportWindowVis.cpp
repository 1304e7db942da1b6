/*
 * Builds a flare and five arrows in lanes round a circle. The flare runs once on demand, while the
 * arrows loop for as long as they are visible.
 */
#include "ingame/newcore/visuals/TeleportWindowVis.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double FLARE_Y = -3.75, RADIUS = 30, DRIFT = 30;

TeleportWindowVis::TeleportWindowVis(bool isIn) {
    const Ref<Image> flare = Routines::buildImageFromTexture(Assets::NEW_TELEPORTER_FLASH, this, 0, FLARE_Y);
    flare->setAlpha(0);
    flare_.registerDob(flare, 2);
    // Shares of a run of 2 seconds: the flare is bright at .2 and .6 seconds and dark at .4.
    for (int node : {1, 2, 3}) flare_.addAnimNode(.1 * node, {.y = FLARE_Y, .alpha = node == 2 ? 0. : 1.});

    add(arrows_);
    for (size_t i = 0; i < drifts_.size(); ++i) {
        const double angle = 2 * PI * (double(i) + (isIn ? .5 : 0)) / double(drifts_.size());
        Sprite* const lane = arrows_->add(make<Sprite>(), Routines::rotatePointByAngle({0, -RADIUS}, angle));
        // Arrows move up their own lane, so an exit's lane points outwards, from radius 30 to 60,
        // and an entry's is turned round, from 30 to the centre.
        lane->setRotation(isIn ? angle + PI : angle);
        const Ref<Image> arrow = Routines::buildImageFromTexture(
            isIn ? Assets::NEW_TELEPORTER_ARROW_BIG : Assets::NEW_TELEPORTER_ARROW_SMA, lane);
        arrow->setAlpha(0);
        drifts_[i].registerDob(arrow, 3);
        drifts_[i].addAnimNode(.5, {.y = -DRIFT / 2});
        drifts_[i].addAnimNode(1, {.y = -DRIFT, .alpha = 0});
        drifts_[i].startAnimation(ImageModifier::FOREVER);
    }
}

void TeleportWindowVis::doAnimStep(double seconds) {
    flare_.doAnimStep(seconds);
    // The flare has been stepped by now, so it plays even while the arrows are hidden.
    if (!arrows_->visible()) return;
    for (ImageModifier& drift : drifts_) drift.doAnimStep(seconds);
}
