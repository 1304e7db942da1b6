/*
 * Draws the sky, the ground and the mountains behind the world, each filling currentExpansionRect.
 * initVisuals creates the sprites and then calls updateArtWithNewWorldRect, which ignores its
 * argument and reads the member, so the same code serves the first drawing and each later growth.
 * Clouds and mountains are only added, so those already in place stay as they are. The parallax
 * methods then shift whole rows, not single pictures.
 */
#include "ingame/newcore/descendants/bgds/assembly/landscape.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/bgds/backdropTools.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<SkyBGD> skyBGD("SkyBGD");
static const Registered<GroundBGD> groundBGD("GroundBGD");
static const Registered<MountainsBGD> mountainsBGD("MountainsBGD");

using Routines::randomNumberFromToIncl;

// ---- the sky -------------------------------------------------------------------------------------------------------

void SkyBGD::initVisuals() {
    night_ = showPicture("TEX_NIGHTOVERMILL", this, {}, TOP_LEFT);
    sunset_ = Routines::buildImageFromTexture(Assets::NEW_BGD_SKY, this, 0, 0, TOP_LEFT);
    sun_ = Routines::buildImageFromTexture(Assets::NEW_BGD_SUN, this);
    sun_->setScale(2);
    clouds_ = add(make<Sprite>());
    updateArtWithNewWorldRect({});
}

void SkyBGD::updateArtWithNewWorldRect(const Rect&) {
    constexpr double SUNSET = 1500, AREA_OF_CLOUD = 320'000;
    constexpr int MOST_CLOUDS = 2000;
    const Rect area = currentExpansionRect;
    const double nightfall = area.bottom - SUNSET;
    night_->moveTo(area.left, area.top);
    // A world lower than 1500 would give the night a negative height, hence the floor of 0.
    night_->setSize(area.width(), std::max(0., nightfall - area.top));
    sunset_->moveTo(area.left, nightfall);
    sunset_->setSize(area.width(), SUNSET);
    // One cloud for each 320,000 square units: 8000 by 4000 makes 100. When the world grows, only
    // the difference is added, scattered over the whole area.
    const int wanted = std::min(MOST_CLOUDS, toWhole(area.width() * area.height() / AREA_OF_CLOUD));
    while (clouds_->count() < wanted) {
        const Point place{randomNumberFromToIncl(area.left, area.right), randomNumberFromToIncl(area.top, area.bottom)};
        const Ref<Image> cloud = Routines::buildImageFromTexture(Assets::NEW_BGD_SKY_CLOUD, clouds_, place.x, place.y);
        cloud->setScaleX(Routines::randomSign() * randomNumberFromToIncl(1.8, 2.2));
        cloud->setScaleY(randomNumberFromToIncl(1.8, 2.2));
        cloud->setSkew(randomNumberFromToIncl(-.1, .1), 0);
    }
}

// The sun is too far away to be left behind. It stands over the first roof, or at least below the menu.
void SkyBGD::react2Parallax(double cx, double) {
    const VisibleWorld& view = *world().visualization;
    const Rect seen = view.screenRectInWorld;
    // A screen 1000 high puts the sun 270 above the ground, and from 1170 on it stays at 440.
    const double height = std::min(440., view.screenSize().y - 730);
    // Set from the left edge of the view each time, so it keeps its place on the screen sideways.
    sun_->moveTo(seen.left + .17 * seen.width(), currentExpansionRect.bottom - height);
    clouds_->setX(-.3 * cx);
}

// ---- the ground ----------------------------------------------------------------------------------------------------

void GroundBGD::initVisuals() {
    // Must be static, because Strata keeps only a span of it and reads it again whenever the
    // ground grows.
    static constexpr Strata::Layer LAYERS[] = {{190, 0xA8684C}, {330, 0x945844}, {260, 0xA47054},
                                               {420, 0x80503F}, {300, 0x8E5C48}, {380, 0x6C4240}};
    strata_ = add(make<Strata>(Assets::NEW_BGD_GROUND, LAYERS));
    // Added after the strata, so it is drawn over them.
    topsoil_ = add(make<Frieze>(Backdrop::cutSides(Assets::allTextures.texture("TEX_TOPSOIL")), 720));
    updateArtWithNewWorldRect({});
}

void GroundBGD::updateArtWithNewWorldRect(const Rect&) {
    const Rect ground = currentExpansionRect;
    strata_->layOver(ground);
    topsoil_->layOver({ground.left, ground.top, ground.right, ground.top + 60});
}

void GroundBGD::updatePins2FitRect() {
    const Rect land = getBuildingArea();
    // Cut to a whole number: a width of 1001 gives 500. Both pins share this middle and reach.
    const double half = std::trunc(land.width() / 2);
    layPins({land.left + half, land.top + 5},
            {{CONN_BASEMENT4BUILDINS, {0, -4}, {half, 0}}, {CONN_DIGCELLAR, {0, -4}, {half, 0}}});
}

// ---- the mountains -------------------------------------------------------------------------------------------------

static constexpr double MOUNTAIN_PITCH = 150;

void MountainsBGD::initVisuals() {
    back_ = add(make<Sprite>());
    front_ = add(make<Sprite>());
    // Equal ends mean that no place is taken yet. The range runs from firstPlace_ up to, but not
    // including, endPlace_.
    firstPlace_ = endPlace_ = toWhole(currentExpansionRect.left / MOUNTAIN_PITCH);
    updateArtWithNewWorldRect({});
}

// Extends the range at either end, so no place is filled twice. From -300 to 450 it takes places
// -2 to 3; if the left edge moves to -500, only -3 and -4 follow.
void MountainsBGD::updateArtWithNewWorldRect(const Rect&) {
    if (currentExpansionRect.isEmpty()) return;
    while (endPlace_ * MOUNTAIN_PITCH < currentExpansionRect.right + MOUNTAIN_PITCH) addPair(endPlace_++);
    while (firstPlace_ * MOUNTAIN_PITCH > currentExpansionRect.left) addPair(--firstPlace_);
}

void MountainsBGD::addPair(int place) {
    const auto raise = [place](Texture* picture, Sprite* row) {
        // Each mountain strays up to 30 units from its place, and the two rows draw their own
        // chances.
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
    // The back row shifts twice as far as the front one: cx 100 moves them by -20 and -10.
    back_->setX(-.2 * cx);
    front_->setX(-.1 * cx);
}
