/*
 * Passes steam on to the collector and shows it as one cloud that rises, grows and fades. The
 * amount is handed over at once, so the cloud is only a picture and later refreshes just move its
 * animation on. The animation's nodes are made in initVisuals, and layCloudsWay then sets their
 * positions.
 */
#include "ingame/newcore/descendants/connectors/workshop/VaporCollectingConn.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<VaporCollectingConn> vaporCollectingConn("VaporCollectingConn");

static constexpr struct {
    double moment, shareOfWay, scale, alpha;
} CLOUD[] = {{.1, 0, 1, 1}, {.5, .5, 1.1, 1}, {.9, .9, 1.2, .5}, {1, 1, 0, 0}};

// A cloud covers 100 units a second, so a way of 250 takes 2.5 s. The minimum keeps a way of no
// length from giving a cycle of zero.
static double secondsFor(Point way) { return std::max(.01, Routines::getDistBetweenPoints({}, way) / 100); }

VaporCollectingConn::VaporCollectingConn() : rising_(make<ImageModifier>()) {
    layersIds = {6};
    isModifiedWhenPartsDragged = true;
}

VaporCollectingConn::~VaporCollectingConn() = default;

void VaporCollectingConn::initVaporTransmission(double amount) {
    // The y axis points down, so a collector at the same height or lower gets nothing.
    if (obTo->y() >= obFrom->y()) return;
    obTo->receiveImpulse2Transmit(amount, std::sqrt(amount));
    // Steam that comes while a cloud is under way is still delivered, but gets no cloud of its
    // own.
    if (rising_->isAnimationRunning()) return;
    layCloudsWay();
    rising_->startAnimation(1);
}

void VaporCollectingConn::initVisuals() {
    const Ref<Image> cloud = Routines::buildImageFromTexture(Assets::ART_STEAMCLOUD, this);
    cloud->setAlpha(0);
    rising_->registerDob(cloud, std::sqrt(secondsFor(way())));
    for (const auto& look : CLOUD)
        rising_->addAnimNode(look.moment, {.scaleX = look.scale, .scaleY = look.scale, .alpha = look.alpha});
}

void VaporCollectingConn::updateVisuals() {
    rising_->setCycle(0, secondsFor(way()));
    layCloudsWay();
}

/// Anew for each cloud, since an end may have been moved.
void VaporCollectingConn::layCloudsWay() {
    changePos(start());
    // Nodes are numbered from 1 here, in the order of CLOUD. For a way of (0, -200) their y values
    // are 0, -100, -180 and -200.
    int node = 0;
    for (const auto& look : CLOUD) {
        const Point at = way() * look.shareOfWay;
        rising_->modNodeProperty(++node, Property::X, at.x);
        rising_->modNodeProperty(node, Property::Y, at.y);
    }
}

void VaporCollectingConn::actualizeVisualsFromCurrentPhaseAndState() { rising_->doAnimStep(timePassedSinceLastCheck); }
