#include "ingame/newcore/descendants/bgds/assembly/landscape.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<SkyBGD> skyBGD("SkyBGD");
static const Registered<GroundBGD> groundBGD("GroundBGD");
static const Registered<MountainsBGD> mountainsBGD("MountainsBGD");

using Routines::randomNumberFromToIncl;

void StretchedBGD::hang(Texture* picture) {
    picture_ = add(make<Image>(picture));
    oldLook_ = add(make<Image>(picture));
    oldLook_->setAlpha(0);
}

void StretchedBGD::updateArtWithNewWorldRect(const Rect& before) {
    constexpr Rect OVERHANG{10, 10, 40, 40};
    constexpr int FADING = 180;  // frames
    const Rect old = picture_->boundsIn(this) + position();
    const Rect seen = Routines::intersectRects(world().visualization->screenRectInWorld, currentExpansionRect);
    const bool isEdgeUnseen = old.contains({seen.left, seen.top}) && old.contains({seen.right, seen.bottom});
    if (!before.isEmpty() && before != currentExpansionRect && isEdgeUnseen && oldLook_->alpha() == 0) {
        oldLook_->moveTo(picture_->position());
        oldLook_->setSize(old.width(), old.height());
        oldLook_->setAlpha(1);
        fade_.tweenItem2State(oldLook_, FADING, {.alpha = 0});
    }
    stretchOverCurrentRect(*picture_, OVERHANG);
}

// ---- the sky -------------------------------------------------------------------------------------------------------

void SkyBGD::initVisuals() {
    hang(Assets::NEW_BGD_SKY);
    sun_ = Routines::buildImageFromTexture(Assets::NEW_BGD_SUN, this);
    sun_->setScale(2);
    clouds_ = add(make<Sprite>());
    updateArtWithNewWorldRect({});
}

void SkyBGD::updateArtWithNewWorldRect(const Rect& before) {
    constexpr double AREA_OF_CLOUD = 320'000;
    constexpr int MOST_CLOUDS = 2000;
    const Rect area = currentExpansionRect;
    StretchedBGD::updateArtWithNewWorldRect(before);
    sun_->setY(area.bottom - std::min(440., .45 * area.height()));
    while (clouds_->count() < std::min(MOST_CLOUDS, toWhole(area.width() * area.height() / AREA_OF_CLOUD))) {
        const double x = randomNumberFromToIncl(area.left, area.right),
                     y = randomNumberFromToIncl(area.top, area.bottom);
        const Ref<Image> cloud = Routines::buildImageFromTexture(Assets::NEW_BGD_SKY_CLOUD, clouds_, x, y);
        cloud->setScaleX(Routines::randomSign() * randomNumberFromToIncl(1.8, 2.2));
        cloud->setScaleY(randomNumberFromToIncl(1.8, 2.2));
        cloud->setSkew(randomNumberFromToIncl(-.1, .1), 0);
    }
}

void SkyBGD::react2Parallax(double cx, double) {
    const Rect seen = world().visualization->screenRectInWorld;
    sun_->setX(seen.left + .17 * seen.width());  // too far away to be left behind
    clouds_->setX(-.3 * cx);
}

// ---- the ground ----------------------------------------------------------------------------------------------------

void GroundBGD::initVisuals() {
    hang(Assets::NEW_BGD_GROUND);
    updateArtWithNewWorldRect({});
}

void GroundBGD::updatePins2FitRect() {
    const Rect land = getBuildingArea();
    const double half = std::trunc(land.width() / 2);
    layPins({land.left + half, land.top + 5},
            {{CONN_BASEMENT4BUILDINS, {0, -4}, {half, 0}}, {CONN_DIGCELLAR, {0, -4}, {half, 0}}});
}

// ---- the mountains -------------------------------------------------------------------------------------------------

static constexpr double MOUNTAIN_PITCH = 150;

void MountainsBGD::initVisuals() {
    back_ = add(make<Sprite>());
    front_ = add(make<Sprite>());
    firstPlace_ = endPlace_ = toWhole(currentExpansionRect.left / MOUNTAIN_PITCH);
    updateArtWithNewWorldRect({});
}

void MountainsBGD::updateArtWithNewWorldRect(const Rect&) {
    if (currentExpansionRect.isEmpty()) return;
    while (endPlace_ * MOUNTAIN_PITCH < currentExpansionRect.right + MOUNTAIN_PITCH) addPair(endPlace_++);
    while (firstPlace_ * MOUNTAIN_PITCH > currentExpansionRect.left) addPair(--firstPlace_);
}

void MountainsBGD::addPair(int place) {
    const auto raise = [place](Texture* picture, Sprite* row) {
        const double x = (place + randomNumberFromToIncl(-.2, .2)) * MOUNTAIN_PITCH;
        const Ref<Image> mountain = Routines::buildImageFromTexture(picture, row, x, 0, BOTTOM_CENTER);
        mountain->setScaleX(randomNumberFromToIncl(.5, 1.5));
        mountain->setScaleY(randomNumberFromToIncl(.4, 2));
        mountain->setSkew(randomNumberFromToIncl(-.1, .1), 0);
    };
    raise(Assets::NEW_BGD_MOUNT_BACK, back_);
    raise(Assets::NEW_BGD_MOUNT_FRONT, front_);
}

void MountainsBGD::react2Parallax(double cx, double) {
    back_->setX(-.2 * cx);
    front_->setX(-.1 * cx);
}
