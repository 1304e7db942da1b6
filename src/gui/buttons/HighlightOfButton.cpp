/*
 * Draws attention to a button by animating two things from one timer: its own rays, which sway and
 * stretch, and the button's look, which hops. It changes a sprite that it does not own, so the
 * destructor puts the look back and takes the rays out, and the look must outlive it.
 */
#include "gui/buttons/HighlightOfButton.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

constexpr int NUM_RAYS = 7;
constexpr double STEP = 30;  // milliseconds

HighlightOfButton::HighlightOfButton(Sprite* look)
    : rays_(make<Sprite>()), timer_(STEP, Timer::FOREVER, [this] { step(); }) {
    // Spreads the rays evenly, two sevenths of PI apart, with none at rotation 0.
    for (int i = 0; i < NUM_RAYS; ++i)
        Routines::buildImageFromTexture(Assets::NEW_SMALL_HIGHLIGHT_RAY, rays_, 0, 0, BOTTOM_CENTER)
            ->setRotation((2 * i + 1) * PI / NUM_RAYS);
    rays_->touchable = false;
    look->addAt(rays_, 0);

    wobble_.registerDob(rays_, 5);
    wobble_.addAnimNode(.3, {.rotation = .5, .scaleX = 1.2, .scaleY = .8});
    wobble_.addAnimNode(.7, {.rotation = -.5, .scaleX = .8, .scaleY = 1.2});
    wobble_.startAnimation(ImageModifier::FOREVER);

    hop_.isRelative = true;
    hop_.registerDob(look, 10 + Chance::next());  // several buttons must not hop in step
    // Flat except around the middle of the period: in 10 seconds the hop takes about .2.
    hop_.addAnimNode(.49, {});
    hop_.addAnimNode(.5, {.y = -10});
    hop_.addAnimNode(.51, {});
    hop_.startAnimation(ImageModifier::FOREVER);
    timer_.start();
}

HighlightOfButton::~HighlightOfButton() {
    hop_.setLambdaDirectly(0);  // down again, if it was in a hop
    rays_->removeFromParent();
}

void HighlightOfButton::step() {
    wobble_.doAnimStep(STEP / 1000);
    hop_.doAnimStep(STEP / 1000);
}
