/*
 * Puts an animal together from body, tail and head pieces and sends each through a crouch and a
 * leap. The cycles are equally long and are started by one call after the last piece is added,
 * which keeps the pieces in step.
 */
#include "ingame/newcore/visuals/underwater/RunningSquirrell.h"

#include "managers/Assets.h"
#include "service/display.h"

RunningSquirrell::RunningSquirrell() {
    const auto part = [](Texture* picture, Sprite* parent, Point pivot) {
        const Ref<Image> image = Routines::buildImageFromTexture(picture, parent);
        image->setPivot(pivot.x, pivot.y);
        return image.get();
    };
    // `turn` and `swell` are for the crouch. In the leap, the piece turns the other way and shrinks.
    const auto bound = [this](DisplayObject* piece, Point at, double crouchY, double leapY, double turn, double swell) {
        piece->moveTo(at);
        ImageModifier* run = createImageModifier(piece, 2);
        // The front of the body, with a turn of -.1 and a swell of .25, is at -18 degrees and 1.25
        // times its height here, and at 18 degrees and .75 times its height in the leap.
        run->addAnimNode(.25, {.x = at.x, .y = crouchY, .rotation = turn * PI, .scaleY = 1 + swell});
        run->addAnimNode(.66, {.x = at.x, .y = leapY, .rotation = -turn * PI, .scaleY = 1 - swell});
    };
    bound(part(Assets::DPW_SQUIRRELL_BODY_FRONT, this, {20.35, 20}), {17, 2}, 5, -2, -.1, .25);
    bound(part(Assets::DPW_SQUIRRELL_BODY_BACK, this, {18, 20}), {-7, 0}, 5, -5, .1, .25);
    bound(part(Assets::DPW_SQUIRRELL_TAIL_FRONT, this, {37, 20}), {-17, -2}, -2, -2, .2, 0);
    bound(part(Assets::DPW_SQUIRRELL_TAIL_BACK, this, {42, 25}), {-45, -3}, -21, 17, -.2, 0);
    // Head and helmet share a sprite, so that one animation carries both and they cannot come
    // apart.
    Sprite* head = add(make<Sprite>());
    part(Assets::DPW_SQUIRRELL_HEAD, head, {5, 16});
    part(Assets::DPW_SQUIRRELL_HELMET, head, {12, 25});
    bound(head, {30, -3}, -3, -3, -.1, 0);
    runAnimations(ImageModifier::FOREVER);
}
