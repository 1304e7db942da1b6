/*
 * Throws a heap along an arc in .4 seconds. Its visibility doubles as its state: `start` shows it,
 * and landing hides it.
 */
#include "ingame/newcore/visuals/workshop/OreFlight.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double SECONDS = .4;

OreFlight::OreFlight(Point target, double height) : target_(target), height_(height) {
    touchable = false;
    Routines::buildMCFromTextures(Assets::ARX_WAGON_ORE, this, 0, 0, BOTTOM_CENTER);
    setVisible(false);
}

void OreFlight::start(Point from) {
    if (isFlying()) return;
    from_ = from;
    share_ = 0;
    setVisible(true);
    // Places it at once, so that it is not seen for a moment where the last flight ended.
    doAnimStep(0);
}

void OreFlight::doAnimStep(double seconds) {
    if (!isFlying()) return;
    share_ += std::max(0., seconds) / SECONDS;
    if (share_ >= 1) {
        // Hidden before the callback runs, so the callback may start the next flight.
        setVisible(false);
        if (onLanding) onLanding();
        return;
    }
    moveTo(Routines::pointBetween(from_, target_, share_) - Point{0, 4 * height_ * share_ * (1 - share_)});
    if (fadesIn) setAlpha(std::min(1., 2 * share_));
    // Shrinking begins at .8 of the way and goes down to .4 of the size.
    if (isSwallowed) setScale(std::min(1., .4 + 3 * (1 - share_)));
}
