// Backgrounds that no world lays out any more. Old saves hold them, and machines may stand on their floors.
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
/// A wall with a floor along its upper and its lower edge.
class WallBGD : public BGDObject {
protected:
    explicit WallBGD(double halfThicknessOfFloors) : halfThickness_(halfThicknessOfFloors) {}

    // The full extent, even while the world shows less of it. The walls are painted once, for all
    // of it.
    Point size() const { return {maxExpansionRect.width(), maxExpansionRect.height()}; }

    void addWall(Texture* picture, const Rect& area) {
        Routines::buildImageFromTexture(picture, this, area.left, area.top, TOP_LEFT)
            ->setSize(area.width(), area.height());
    }

    // Scatters up to three bricks: one at random, and two that are 50 lower and 45 to either side,
    // each left out if it would come too near the end of the wall. In a width of 200, x = 100 gets
    // both and x = 60 only the right one.
    void addBricks(Texture* picture, double left, double width) {
        const double y = 23 + Chance::next() * (size().y - 110), x = 45 + Chance::next() * (width - 90);
        Routines::buildImageFromTexture(picture, this, left + x, y);
        if (x > 90) Routines::buildImageFromTexture(picture, this, left + x - 45, y + 50);
        if (x < width - 90) Routines::buildImageFromTexture(picture, this, left + x + 45, y + 50);
    }

    void addOutline() {
        Routines::createNewFrameAroundRect(Assets::NEW_BGD_BUILDING_OUTLINE, {0, 0, size().x, size().y}, this);
    }

    void updatePins2FitRect() override {
        const Point half{currentExpansionRect.width() / 2, halfThickness_};
        // The pins are placed from the upper floor, 5 below the upper edge. In a wall 400 high the
        // lower floor lies at 385, which is 15 above the lower edge.
        layPins({maxExpansionRect.left + std::trunc(size().x / 2), maxExpansionRect.top + 5},
                {{CONN_ROOMFLOOR, {}, half}, {CONN_ROOMFLOOR, {0, size().y - 20}, half}});
    }

private:
    const double halfThickness_;
};

// The wall is pieced together around a window at a random place, with nothing painted behind the
// glass.
class HouseBGD : public WallBGD {
public:
    HouseBGD() : WallBGD(0) {}

    void initVisuals() override {
        const auto [width, height] = size();
        const double left = Chance::next() * (width - 200), right = left + 200;  // of the window
        // Made without a parent, because the wall below needs its height first. It is added after
        // the walls so that it covers their edges.
        const Ref<Image> window = Routines::buildImageFromTexture(Assets::NEW_BGD_WINDOW, nullptr, left, 0, TOP_LEFT);
        // The three pieces overlap by 1 to hide the seams. With a width of 600 and the window at
        // 150 they span 0 to 151, 150 to 351 and 349 to 600.
        addWall(Assets::NEW_BGD_WALL, {0, 0, left + 1, height});
        addWall(Assets::NEW_BGD_WALL, {left, window->height() - 1, right + 1, height});
        addWall(Assets::NEW_BGD_WALL, {right - 1, 0, width, height});
        add(window);
        if (left > 135) addBricks(Assets::NEW_BGD_BRICK_WALL, 0, left);
        if (width - right > 135) addBricks(Assets::NEW_BGD_BRICK_WALL, right, width - right);
        addOutline();
    }
};

class CellarBGD : public WallBGD {
public:
    CellarBGD() : WallBGD(5) {}

    void initVisuals() override {
        addWall(Assets::NEW_BGD_WALL_CELLAR, {0, 0, size().x, size().y});
        // One group of bricks for each half, so that they do not all gather on one side.
        for (double left : {0., size().x / 2}) addBricks(Assets::NEW_BGD_BRICK_CELLAR, left, size().x / 2);
        addOutline();
    }
};

/// Coloured squares that slide behind the view. Only those that can be seen exist.
class GridBGD : public BGDObject {
public:
    void initProperties(Arguments& from) override {
        BGDObject::initProperties(from);
        // The values are read in a fixed order: both steps, both drifts, the scale. A step is at
        // least 10, as it is a divisor later and a tiny one would call for a flood of squares.
        for (double* step : {&step_.x, &step_.y}) *step = std::max(10, from.whole(int(*step)));
        for (double* value : {&drift_.x, &drift_.y, &cellScale_}) *value = from.number(*value);
    }

    void initVisuals() override { add(holder_); }

    void react2Parallax(double cx, double cy) override {
        const VisibleWorld& view = *world().visualization;
        holder_->setScale(1 / view.zoom());
        holder_->moveTo(drift_.x * cx, drift_.y * cy);
        const Rect seen =
            Routines::intersectRects(currentExpansionRect, view.screenRectInWorld) + holder_->position() * -1;
        // One column and row more than needed on each side, with the right and lower ends
        // excluded. At a step of 100, a view from 250 to 690 gives the columns 1 to 7.
        const Rect range{std::floor(seen.left / step_.x) - 1, std::floor(seen.top / step_.y) - 1,
                         std::floor(seen.right / step_.x) + 2, std::floor(seen.bottom / step_.y) + 2};
        // While the view stays within the same cells, moving the holder is enough.
        if (std::exchange(range_, range) == range) return;

        // Squares are freed before new cells ask for one, so that they can be used again at once.
        // range_ already holds the new range here.
        std::erase_if(shown_, [this](const auto& entry) {
            if (range_.contains({entry.first.first, entry.first.second})) return false;
            free_.emplace_back(entry.second)->setVisible(false);
            return true;
        });
        for (double column = range.left; column < range.right; ++column)
            for (double row = range.top; row < range.bottom; ++row)
                if (Image*& cell = shown_[{column, row}]; !cell) {
                    cell = takeCell();
                    cell->moveTo(column * step_.x, row * step_.y);
                }
    }

private:
    // Takes a hidden square, or makes one if none is left. A new one is then the only entry, hence
    // the index 0. Its random tint stays with it when it later moves to another cell.
    Image* takeCell() {
        if (free_.empty()) {
            free_.push_back(holder_->add(make<Image>(Assets::NEW_TMP_SQUARE)));
            free_[0]->setTint(uint32_t(Chance::next() * 0xFFFFFF));
            free_[0]->setScale(cellScale_);
        }
        Image* const cell = free_.back();
        free_.pop_back();
        cell->setVisible(true);
        return cell;
    }

    Point step_{100, 150}, drift_{-.3, -.3};
    double cellScale_ = 1;
    const Ref<Sprite> holder_ = make<Sprite>();
    Rect range_;  // columns and rows
    // Each square is either here, under its column and row, or hidden in free_. The plain pointers
    // hold because holder_ keeps all the squares.
    std::map<std::pair<double, double>, Image*> shown_;
    std::vector<Image*> free_;
};

const Registered<HouseBGD> houseBGD("HouseBGD");
const Registered<CellarBGD> cellarBGD("CellarBGD");
const Registered<GridBGD> gridBGD("GridBGD");
}  // namespace
