/*
 * Draws a hall as a still wall, a repeating row of lit windows and a set of arches. Coordinates
 * start from the middle of the screen, so the left and top edges lie at minus half its size. A
 * resize stretches the wall and rebuilds the arches, while a change of view only moves windows and
 * arches that already exist.
 */
#include "ingame/newcore/descendants/bgds/workshop/hall.h"

#include "ingame/newcore/descendants/bgds/backdropTools.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

// Covers the screen from the given share of its height down to the bottom, with 10 units to spare
// on each side. On a height of 1000, a share of .25 puts the top at -260 and makes the image 770
// high, so it ends at 510.
static void layOverScreen(Image& image, double fromShareOfHeight) {
    const Point screen = ConstLibrary::gameSize();
    image.moveTo(-screen.x / 2 - 10, screen.y * (fromShareOfHeight - .5) - 10);
    image.setSize(screen.x + 20, screen.y * (1 - fromShareOfHeight) + 20);
}

// ---- the wall ------------------------------------------------------------------------------------------------------

WorkshopBgdRect::WorkshopBgdRect() : wall_(showPicture("TEX_HALLWALL", this, {}, TOP_LEFT)) { react2ScreenResize(); }

void WorkshopBgdRect::react2ScreenResize() { layOverScreen(*wall_, 0); }

// ---- the windows ---------------------------------------------------------------------------------------------------

SingleLightVisual::SingleLightVisual()
    : left_(Routines::buildImageFromTexture(Assets::ART_BGDLIGHT, this, -42, 0, TOP_CENTER)),
      right_(Routines::buildImageFromTexture(Assets::ART_BGDLIGHT, this, 36, 0, TOP_CENTER)) {
    right_->setScaleX(23. / 17);
}

// The side runs from -1 at the left edge of the screen to 1 at the right. Strength falls from 1 to
// 0 between 1.1 and 1.2, so at 1.15 the shafts have half their alpha and half their length. The
// lean returns to 0 over the same stretch.
void SingleLightVisual::setXCoord(double ax) {
    const double side = 2 * ax / ConstLibrary::gameWidth();
    const auto along = [side](std::initializer_list<Point> line) {
        return Routines::getValFromPartiallyLinearFunction(side, line);
    };
    const double strength = along({{-1.2, 0}, {-1.1, 1}, {1.1, 1}, {1.2, 0}});
    const double lean = along({{-1.2, 0}, {-1.1, -.6}, {1.1, .6}, {1.2, 0}});
    setX(ax);
    setAlpha(strength);
    setScaleY(5 * strength);
    left_->setSkew(lean, 0);
    right_->setSkew(lean * along({{-1.1, 1.5}, {1.1, .67}}), 0);
}

WorkshopBgdWindows::WorkshopBgdWindows() {
    for (const Column& column : columns_) {
        Routines::buildImageFromTexture(Assets::ART_HALLWINDOW, add(column.window), -4, -20, TOP_CENTER);
        for (double x : {34.6, -42.7})
            for (double y : {35., 112.8, 219.3, 345., 443.}) {
                const Ref<Image> pane = Routines::buildImageFromTexture(Assets::ART_BGDWINDOWCELL, column.window, x, y);
                // The exact comparison works because y is a copy of the same literal.
                if (y == 219.3) pane->setHeight(125);
            }
        add(column.light);
    }
    react2NewVisPos({}, 1);
}

void WorkshopBgdWindows::react2NewVisPos(Point view, double) {
    constexpr double LOWEST_PANES = 430;
    const Point screen = ConstLibrary::gameSize();
    const double field = 1.5 * screen.x, top = 60 - screen.y / 2 + Backdrop::follow(view.y, 200, 100, 20);
    for (size_t i = 0; i < columns_.size(); ++i) {
        // remainder folds the place into half a field on either side of the middle. On a width of
        // 720 the field is 1080 and the windows are 216 apart: the first is at -432, and a view.x
        // of -200 takes it to -632, which folds to 448. That jump happens beyond the screen's edge
        // at 360.
        const double x = std::remainder((double(i) + .5) * field / double(columns_.size()) + view.x - field / 2, field);
        columns_[i].window->moveTo(x, top);
        columns_[i].light->setY(top + LOWEST_PANES);
        columns_[i].light->setXCoord(x);
    }
}

// ---- the arches ----------------------------------------------------------------------------------------------------

static constexpr double ABOVE_SCREEN = 130;  // how much of an arch's picture waits there, for it also slides down

// Stacks one arc piece and then piers until they pass the bottom. A side of -1 mirrors the stones
// through a negative scale, and the offset of half a unit makes the two halves overlap by one unit
// in the middle.
static void buildHalfArch(Sprite* arch, int k, double side) {
    const Point screen = ConstLibrary::gameSize();
    const auto stack = [&](const Textures& pictures, double y) {
        const Ref<Clip> stones = Routines::buildMCFromTextures(pictures, arch, -side / 2, y, TOP_LEFT);
        stones->setFrame(k);
        stones->setScale(side * 2 * screen.x / 720, 2);
        // Counting at least 100 for a piece also makes the loop below advance by 99 or more, even
        // for a picture without height.
        return y + std::max(100., stones->height()) - 1;  // they overlap, or a rounded edge would let the wall through
    };
    for (double y = stack(Assets::ARX_HALFARC, -ABOVE_SCREEN); y < screen.y + ABOVE_SCREEN;)
        y = stack(Assets::ARX_HALLPIER, y);
}

void WorkshopBgdArc::react2ScreenResize() {
    removeAll();
    // Runs from the last arch to the first, so that the nearest is added last and lies in front.
    for (size_t k = arches_.size(); k-- > 0;) {
        arches_[k] = add(make<Sprite>());
        for (double side : {1, -1}) buildHalfArch(arches_[k], int(k), side);
    }
    // The new sprites still stand at the origin. Dusk and lamp are added after them, and a change
    // of view does not move either.
    react2NewVisPos({}, 1);

    Image* dusk = add(make<Image>(Assets::ART_HALLDUSK));
    dusk->setAlpha(.55);
    layOverScreen(*dusk, .25);
    const Point lamp = Point{70, 190} - ConstLibrary::gameSize() * .5;
    Routines::buildImageFromTexture(Assets::ART_HALLGASLIGHT, this, lamp.x, lamp.y)->setSize(1100, 1100);
}

void WorkshopBgdArc::react2NewVisPos(Point view, double) {
    const Point screen = ConstLibrary::gameSize();
    // The last argument grows with the screen's width in the same ratio as the stones do: 150 at
    // 720, 300 at 1440.
    for (size_t i = 0; i < arches_.size(); ++i)
        arches_[i]->moveTo(Backdrop::shiftOfArch(int(i), view, 150 * screen.x / 720) - Point{0, screen.y / 2});
}
