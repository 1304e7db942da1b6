/*
 * Moves and scales the sprite that holds the world, so that the screen shows a part of it. Changes
 * of place and scale end in `setNewCoords`, which keeps the zone over the screen and then
 * refreshes the visible rectangles and the backgrounds. An animated move does the same refresh on
 * each frame through `react2Glide`. The camera also works without a world, but then only the
 * rectangles are updated.
 */
#include "ingame/newcore/VisibleWorld.h"

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "service/UltimateTweener.h"
#include "service/plane.h"

VisibleWorld::VisibleWorld(Point screen) : screen_(screen), moveAnimationTween_(std::make_unique<UltimateTweener>()) {
    for (int i = 0; i < NUM_LAYERS; ++i) layersAr_.push_back(add(make<Sprite>()));
    // 22 screens wide and 21.2 high, measured with the first screen size; `setScreenSize` leaves
    // it alone.
    zone_ = {-10.5 * screen.x, -10.1 * screen.y, 11.5 * screen.x, 11.1 * screen.y};
    moveAnimationTween_->registerFrameCallBack([this] { react2Glide(false); });
    moveAnimationTween_->onComplete = [this] { react2Glide(true); };
    updateScreenRectInWorld();
}

VisibleWorld::~VisibleWorld() = default;

void VisibleWorld::forgetWorld() {
    // Ends the glide first, so that it doesn't go on moving the view after its world is gone.
    moveAnimationTween_->cancelTweening();
    realWorld = nullptr;
}

void VisibleWorld::setScreenSize(Point size) {
    screen_ = size;
    updateScreenRectInWorld();
}

void VisibleWorld::setMenuHeight(double height) {
    if (std::exchange(menuHeight_, height) == height) return;
    updateScreenRectInWorld();
    adjustVisButtonsPositions();
}

double VisibleWorld::getMinScale() const {
    // Below this scale the zone would no longer cover the screen. For a zone of 22 by 21.2 screens
    // that is 1 / 21.2, about 0.047, unless `MIN_SCALE` is higher.
    return std::max(MIN_SCALE, 1 / std::min(zone_.width() / screen_.x, zone_.height() / screen_.y));
}

void VisibleWorld::setNewCoords(Point to, bool mustAnimate) {
    // A glide still under way would pull the view off the new place.
    moveAnimationTween_->cancelTweening();
    isOnlyLooking_ = false;
    const Point from = position();
    moveTo(to);
    clampToZone();
    if (mustAnimate) {
        // The target is found by moving there and clamping; then the view returns to its start and
        // glides to a place that is already allowed.
        const Point target = position();
        moveTo(from);
        moveAnimationTween_->tweenItem2State(this, 10, {.x = target.x, .y = target.y});
    }
    react2NewCamera();
}

void VisibleWorld::setNewCoordsAndScale(Point to, double scale) {
    // Only the upper limit is applied here; `changeScaleAround` sees to the lower one. The scale
    // must be set before the coordinates, as clamping depends on it.
    setScale(std::min(scale, MAX_SCALE));
    // The inverse scale cancels the zoom, so buttons keep their size on the screen: at zoom 0.5
    // they get 2.
    for (const Ref<InterfaceButton>& button : buttons_) button->setScale(1 / zoom());
    setNewCoords(to);
    adjustVisButtonsPositions();
}

void VisibleWorld::changeScaleAround(Point screen, double factor) {
    const double scale = std::clamp(zoom() * factor, getMinScale(), MAX_SCALE);
    // Keeps the world point under `screen` in place, apart from clamping. At zoom 1 and position
    // 100, screen 300 shows world 200; for scale 2 the position becomes 300 - 400 = -100, and 200
    // * 2 - 100 is 300 again.
    if (scale != zoom()) setNewCoordsAndScale(screen - scr2World(screen) * scale, scale);
}

void VisibleWorld::showWorldPointAtScreenCenter(Point world, bool mustAnimate) {
    setNewCoords(screen_ * .5 - Routines::toWholeUnits(world) * zoom(), mustAnimate);
}

void VisibleWorld::lookAt(Point world) {
    showWorldPointAtScreenCenter(world, true);
    // Set after the move, because `setNewCoords` clears it.
    isOnlyLooking_ = true;
}

// Each edge of the zone that has come into the screen is pushed back to the screen's edge.
void VisibleWorld::clampToZone() {
    const auto push = [](double from, double to, double screen) {
        // On a screen of 800, a right edge at 750 gives 50, and a left edge at 30 gives -30. If
        // neither edge is inside, nothing moves.
        return to < screen ? screen - to : from > 0 ? -from : 0;
    };
    const Point topLeft = wrl2Screen({zone_.left, zone_.top}), bottomRight = wrl2Screen({zone_.right, zone_.bottom});
    moveTo(position() + Point{push(topLeft.x, bottomRight.x, screen_.x), push(topLeft.y, bottomRight.y, screen_.y)});
}

void VisibleWorld::updateScreenRectInWorld() {
    const auto seen = [this](const Rect& r) {
        const Point from = scr2World({r.left, r.top}), to = scr2World({r.right, r.bottom});
        return Rect{from.x, from.y, to.x, to.y};
    };
    screenRectInWorld = seen({0, 0, screen_.x, screen_.y});
    // At least 100 at the top count as covered, even when the menu is lower.
    screenRectWoMenuInWorld = seen({0, std::max(100., menuHeight_), screen_.x, screen_.y});
    screenRectWithFieldsInWorld = seen({-100, -100, screen_.x + 100, screen_.y + 100});
}

void VisibleWorld::react2NewCamera() {
    updateScreenRectInWorld();
    if (!realWorld) return;
    for (BGDObject* background : realWorld->bgds) background->react2Parallax(x(), y());
    setBGDParallaxAtNewCoords();
}

void VisibleWorld::setBGDParallaxAtNewCoords() {
    const Point away = screenRectInWorld.center() - zone_.center();
    for (const Ref<UnmovedBackObject>& layer : realWorld->unMovedBackObjects) {
        // The offset is a share of half the zone: 0 in its center, 1 or -1 when the screen's
        // center reaches an edge.
        layer->react2ParallaxAndScale({2 * away.x / zone_.width(), 2 * away.y / zone_.height()}, zoom());
        layer->react2NewVisPos(position(), zoom());
    }
}

void VisibleWorld::react2Glide(bool isOver) {
    react2NewCamera();
    // While only looking, the buttons follow the view and the menu's commands hear nothing of the
    // glide.
    if (isOnlyLooking_) return adjustVisButtonsPositions();
    if (MenuCommandsPerformer::self) MenuCommandsPerformer::self->react2Glide(isOver);
}

// Needs `realWorld` to be set. The layers start at the screen's center and then get the current
// parallax, as they would otherwise wait for the next camera move.
void VisibleWorld::placeUnmovedObjectsOnBGD() {
    for (const Ref<UnmovedBackObject>& layer : realWorld->unMovedBackObjects) {
        sprite4UnmovedBackObjects->add(layer);
        layer->moveTo(screen_ * .5);
    }
    setBGDParallaxAtNewCoords();
}
