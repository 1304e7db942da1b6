/*
 * Poses a two-part arm and its claw from a share of the way between two points. Each pose is
 * worked out afresh from the share, so calls may come in any order, but without a given point the
 * trajectory has to be set first.
 */
#include "ingame/newcore/visuals/retired/MechanicalHand.h"

#include "ingame/newcore/visuals/showPicture.h"
#include "service/plane.h"

static constexpr double WRIST = 39;

MechanicalHand::MechanicalHand() {
    touchable = false;
    upperArm_ = showPicture("TEX_HANDSEGMENT", this, {}, BOTTOM_CENTER);
    showPicture("TEX_JOINTBLUECIRCLE", this);
    forearm_ = showPicture("TEX_HANDSEGMENT", this, {}, BOTTOM_CENTER);
    elbow_ = showPicture("TEX_JOINTBLUECIRCLE", this);
    claw_ = add(make<Sprite>());
    showPicture("TEX_CLAWMIDDLE", claw_, {WRIST, 0});
    for (double side : {1, -1}) {
        Image* finger = showPicture("TEX_CLAWMOVEPART", claw_, {WRIST, -29 * side}, LEFT);
        finger->setScaleY(side);
        finger->setRotation(-PI / 4 * side);
        createImageModifier(finger, .4)->addAnimNode(.5, {.x = finger->x(), .y = finger->y(), .scaleY = side});
    }
}

void MechanicalHand::showHandMovingPercentage(double share, std::optional<Point> point) {
    const Point claw = point.value_or(Routines::pointBetween(ptStart_, ptEnd_, share));
    // The elbow hangs below the middle of the line from the origin to the claw: by 20 at share 0
    // or 1, and by 60 at share .5, as 160 * .25 adds 40.
    const Point elbow = claw * .5 + Point{0, 20 + 160 * std::abs(share * (1 - share))};
    claw_->moveTo(claw);
    claw_->setRotation(share * PI);
    elbow_->moveTo(elbow);
    Routines::placeVerticalImageBetween2Points(upperArm_, {}, elbow);
    // The forearm ends at the wrist, not at the claw's own origin, so the wrist's offset has to
    // turn by the same angle as the claw.
    Routines::placeVerticalImageBetween2Points(forearm_, elbow,
                                               claw + Routines::rotatePointByAngle({WRIST, 0}, share * PI));
}
