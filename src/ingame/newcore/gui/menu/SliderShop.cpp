/*
 * Lays the shop's purchases, other than upgrades, out as tiles on one sliding sprite, and turns
 * touches into scrolling, selecting and buying. A touch runs through begin, follow and letGo,
 * which share drag_; a flick leaves its target in goal_ while glide_ moves the row. A tap selects
 * a tile and opens the approve box, and approving passes the kit to the game's DragPurchase state.
 * attach2Shop has to come before the layout and the row count are used, since both read world_.
 */
#include "ingame/newcore/gui/menu/SliderShop.h"

#include "gui/buttons/icons.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/BuyApproveButton.h"
#include "ingame/newcore/gui/menu/SliderShopButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

using namespace MenuLook;

namespace {
constexpr double KIT_CELL = 100, MARGIN = 10, MARGIN_RIGHT = 50, MARGIN_BOTTOM = 300;
constexpr double FIRST_CELL = MARGIN + KIT_CELL / 2;
constexpr double TAP_SLIP = 30;  // sideways; a finger that goes further only scrolls

// A flick sends the row on, as far as the finger would have come in `FLICK_CARRIES` milliseconds.
constexpr double FLICK_SPEED = .5, FLICK_CARRIES = 260;
constexpr int64_t FINGER_RESTS = 80;  // milliseconds
constexpr int GLIDING = 30;           // frames
constexpr double NEARLY_THERE = 10;   // a row that has no further to glide seems to stand still

// Counts the whole cells that fit between the top menu and the bottom margin: 1060 units below the
// menu leave 750, which is 7 rows. A very low screen still gets one, so that getNumRows has a
// valid range to clamp to.
int maxRows() {
    const double room = ConstLibrary::gameHeight() - ConstLibrary::topMenuDelta() - MARGIN - MARGIN_BOTTOM;
    return std::max(1, int(room / KIT_CELL));
}
}  // namespace

SliderShop::SliderShop() {
    add(slider_);
    add(rowButtons_);
    Routines::buildImageFromTexture(Assets::DPW_INT_SHOPSIDECOVER, rowButtons_, 0, FIRST_CELL, LEFT)->setScaleX(-1);
    const auto addRowButton = [this](Texture* picture, double y) {
        SoundingSprite* const button = rowButtons_->add(make<SoundingSprite>());
        Routines::buildImageFromTexture(picture, button, -24, y);
        return button;
    };
    minusRowButton_ = addRowButton(Assets::DPW_INT_SHOPMINUSROW, FIRST_CELL - 24);
    plusRowButton_ = addRowButton(Assets::DPW_INT_SHOPPLUSROW, FIRST_CELL + 24);
    unlockNeededText_ = addShadowedText(*this, "Shop (earn more to unlock)", phrase(768), {0, FIRST_CELL});
    purchaseButton_ = add(make<BuyApproveButton>());
    purchaseCancelButton_ = add(make<InterfaceButton>(Icon::CROSS, "shopHide"));
    // Both parts of the approve box must exist by now, as this sets the visibility of each.
    hidePurchaseButton();

    glide_.setTwnMode(UltimateTweener::MODE_DECELERATE);
    // The limit may have changed since the goal was chosen, so the row is clamped once more when
    // it arrives. Clearing goal_ lets the wheel and bringIntoSight move the row again.
    glide_.onComplete = [this] {
        goal_.reset();
        scrollTo(slider_->x());
    };
}

SliderShop::~SliderShop() = default;

void SliderShop::attach2Shop(World& world) {
    world_ = &world;
    // Deselects while the old tiles are still in place, before they are removed from the row.
    hidePurchaseButton();
    drag_.reset();
    slider_->removeAll();
    shopButtons_.clear();
    for (PurchaseParam* entry : world.shop->purchaseParams)
        if (!entry->isUpgradePurchase) shopButtons_.push_back(slider_->add(make<SliderShopButton>(entry)));
    updateView();
}

// Many updates before the timer fires end in a single updateView. Updates that come while the
// panel is hidden are dropped, not kept for later.
void SliderShop::react2ShopUpdate() {
    if (parent()->visible() && !refresh_.isRunning()) refresh_.restart();
}

// ---- layout ----------------------------------------------------------------------------------------------------------

int SliderShop::getNumRows() const { return std::clamp(world_->viewSettings.numShopRows, 1, maxRows()); }
double SliderShop::getPayloadHeight() const { return 2 * MARGIN + KIT_CELL * getNumRows(); }

// The count is stored as given and clamped only when getNumRows reads it, so a wish for more rows
// outlives a low screen. onRowsChanged must be set by then, because calling an empty std::function
// throws.
void SliderShop::setNumRows(int rows) {
    world_->viewSettings.numShopRows = rows;
    updateView();
    onRowsChanged();
}

// Refreshes the tiles first, since their visibility decides the layout: a hidden one takes no
// cell.
void SliderShop::updateView() {
    const double width = ConstLibrary::gameWidth();
    const int rows = getNumRows();
    int shown = 0;
    double rightEdge = 0;
    for (SliderShopButton* button : shopButtons_) {
        button->updateStateFromActualShop(world_->money);
        if (!button->visible()) continue;
        // Cells fill downwards, then to the right. With 3 rows the fifth visible tile has shown =
        // 4, so it lands in column 1, row 1, at (160, 160).
        button->moveTo(FIRST_CELL + KIT_CELL * (shown / rows), FIRST_CELL + KIT_CELL * (shown % rows));
        rightEdge = button->x() + KIT_CELL / 2 + MARGIN_RIGHT;
        ++shown;
    }
    // The row may slide left only by what sticks out: a right edge at 1200 on a width of 800 gives
    // -400. A row that fits gives 0 and cannot move.
    sliderMostLeftPos_ = std::min(0., width - rightEdge);
    scrollTo(slider_->x());

    // Another row is offered only if the screen has room for it and there are enough tiles to put
    // one in it.
    plusRowButton_->setVisible(rows < maxRows() && shown > rows);
    minusRowButton_->setVisible(rows > 1);
    rowButtons_->setVisible(plusRowButton_->visible() || minusRowButton_->visible());
    rowButtons_->setX(width);
    unlockNeededText_->setVisible(shown == 0);
    unlockNeededText_->setX(width / 2);
    // Under the rows; on a low screen, over the last one.
    const double lowest = ConstLibrary::gameHeight() - toStage({}).y - purchaseButton_->bounds().bottom;
    purchaseButton_->moveTo(width / 2, std::min(MARGIN + KIT_CELL * rows + 130, lowest));
    purchaseCancelButton_->moveTo(purchaseButton_->position() + Point{300, 50});
    if (selectedButton_) purchaseButton_->showDataRegardingSelectedButton(*selectedButton_);
}

// Moves the row no further than needed to show the whole tile. On a width of 800, a tile at 960
// allows row positions from -900 to -260, so a row at 0 goes to -260 and the tile appears at 700.
// A running glide is left alone too.
void SliderShop::bringIntoSight(const PurchaseParam& kit) {
    if (drag_ || goal_) return;
    for (const SliderShopButton* button : shopButtons_)
        if (button->attachedRealPurchase == &kit)
            scrollTo(std::clamp(slider_->x(), FIRST_CELL - button->x(),
                                ConstLibrary::gameWidth() - MARGIN_RIGHT - KIT_CELL / 2 - button->x()));
}

Point SliderShop::getGlobalButtonCoords(std::string_view textCode) const {
    for (const SliderShopButton* button : shopButtons_)
        if (button->attachedRealPurchase->textCodeInPurchaser == textCode) return button->toStage({});
    return toStage({});
}

Point SliderShop::getApproveButtonCoords() const { return purchaseButton_->acceptPoint(); }

// ---- touches ---------------------------------------------------------------------------------------------------------

bool SliderShop::handleTouch(const TouchEvent& event) {
    const Touch* const touch = event.find(this);
    if (!parent()->visible()) drag_.reset();  // closed under the finger
    // Without a touch of its own the shop gives up an unfinished drag; the result is true only if
    // there was one.
    if (!touch) return std::exchange(drag_, std::nullopt).has_value();
    if (touch->phase == TouchPhase::Began) begin(*touch);
    if (drag_ && touch->phase == TouchPhase::Moved) follow(touch->position.x);
    if (drag_ && touch->phase == TouchPhase::Ended) letGo(touch->position.x);
    return true;
}

// One line of the wheel is one column. It is ignored during a glide, which would otherwise compete
// for the same position.
void SliderShop::handleMouseWheel(double lines) {
    if (!goal_) scrollTo(slider_->x() + KIT_CELL * lines);
}

void SliderShop::begin(const Touch& touch) {
    const DisplayObject* const target = touch.target;
    drag_.reset();
    if (SliderShopButton* button = as<SliderShopButton>(touch.target)) {
        glide_.cancelTweening();
        const Point at = touch.position;
        // Must be read before goal_ is cleared. With a goal of -400, a touch at -350 only stops
        // the row, while one at -395 can still select the tile.
        const bool isMoving = goal_ && std::abs(*goal_ - slider_->x()) > NEARLY_THERE;
        goal_.reset();
        drag_ = {isMoving ? nullptr : button, at, at.x, Clock::milliseconds()};
    }
    // These act as soon as the finger comes down, without waiting for it to lift.
    if (target == purchaseButton_) approve();
    if (target == plusRowButton_) setNumRows(getNumRows() + 1);
    if (target == minusRowButton_) setNumRows(getNumRows() - 1);
    if (target == purchaseCancelButton_) hidePurchaseButton();
}

void SliderShop::follow(double x) {
    const int64_t now = Clock::milliseconds();
    const double way = x - std::exchange(drag_->lastX, x);
    const int64_t time = now - std::exchange(drag_->lastMovedAt, now);
    // Two events within one millisecond give no usable speed, and dividing by zero must be
    // avoided; the row still follows the finger.
    if (time > 0) {
        const double speed = way / double(time);
        // The first movement counts in full: a slow device may tell of no other.
        drag_->speed = drag_->speed == 0 ? speed : (drag_->speed + speed) / 2;
    }
    scrollTo(slider_->x() + way);
}

void SliderShop::letGo(double x) {
    // The drag is taken out of drag_ at once, so that it is over whichever branch follows.
    const Drag drag = *std::exchange(drag_, std::nullopt);
    if (std::abs(x - drag.from.x) < TAP_SLIP) {
        if (drag.startBtn) setSelectedButton(drag.startBtn);
    } else if (std::abs(drag.speed) > FLICK_SPEED && Clock::milliseconds() - drag.lastMovedAt < FINGER_RESTS) {
        // Lands on a whole column: from -130 at a speed of -1 the row would reach -390, which
        // rounds to -400. If the limit is -350, the clamp stops it there.
        const double wholeColumns = KIT_CELL * std::round((slider_->x() + drag.speed * FLICK_CARRIES) / KIT_CELL);
        const double goal = std::clamp(wholeColumns, sliderMostLeftPos_, 0.);
        // goal_ may be set only if a glide really starts, because it blocks other scrolling until
        // the glide ends or a tile is touched.
        if (goal == slider_->x()) return;
        goal_ = goal;
        glide_.tweenItem2State(slider_, GLIDING, {.x = goal});
    }
}

// ---- buying ----------------------------------------------------------------------------------------------------------

bool SliderShop::isSelected(int kit) const { return selectedButton_ && selectedButton_->kit() == kit; }

// The old tile loses its highlight before selectedButton_ changes. Null deselects, and so does the
// selected tile itself; both then leave by the early return.
void SliderShop::setSelectedButton(SliderShopButton* button) {
    if (selectedButton_) selectedButton_->setSelectedVisuals(false);
    selectedButton_ = button == selectedButton_ ? nullptr : button;
    purchaseButton_->setVisible(isButtonSelected());
    purchaseCancelButton_->setVisible(isButtonSelected());
    if (!selectedButton_) return;
    button->setSelectedVisuals(true);
    purchaseButton_->showDataRegardingSelectedButton(*button);
    // The kit bought last skips the approve box, so a single tap places another one.
    if (button->kit() == lastPurchaseCode_ && button->canBeAccepted()) approve();
}

// Needs a selection, which holds because the approve box is shown only while there is one.
void SliderShop::approve() {
    if (!selectedButton_->canBeAccepted()) return Messages::notify("not enough money");
    // The code is saved first, since hiding the box clears selectedButton_.
    lastPurchaseCode_ = selectedButton_->kit();
    hidePurchaseButton();
    game().try2ChangeState(GameState::DragPurchase, lastPurchaseCode_);
}
