/*
 * Frames an area of its parent with a dashed line that changes between chalk and a given colour
 * every half second, and keeps a caption beside it. The caption is a child of the parent, not of
 * the frame: showText() therefore needs the frame to have a parent, placeText() makes the caption
 * follow, and the destructor takes it away.
 */
#include "ingame/newcore/gui/placing/SimpleRectHighlight.h"

#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/placing/DashedFrame.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

static constexpr double VEIL = .8, ROOM_BELOW = 100;
static constexpr double BUTTON_ON_TOP = 110;  // how far it may reach above the frame

SimpleRectHighlight::SimpleRectHighlight(bool hasButtonOnTop)
    : line_(make<DashedFrame>()), capTab_(make<ButtonHintTab>()), hasButtonOnTop_(hasButtonOnTop) {
    touchable = false;
    setAlpha(.9);
    backSprite_ = Routines::buildImageFromTexture(Assets::ART_PLANNEDZONE, this, 0, 0, TOP_LEFT);
    backSprite_->setBorder(36);
    backSprite_->setAlpha(0);
    add(line_);
}

SimpleRectHighlight::~SimpleRectHighlight() { hideText(); }

void SimpleRectHighlight::showBorderOfRect(const Rect& area) {
    moveTo(area.left, area.top);
    // The place is held by the sprite's position and only the size by rect_, so moving the sprite
    // moves the whole area.
    rect_ = Rect::at(0, 0, area.width(), area.height());
    line_->surround(rect_);
    backSprite_->setSize(area.width(), area.height());
}

// Shows the colour at once, not only at the next blink.
void SimpleRectHighlight::setBlinking(uint32_t color) {
    blinkColor_ = color;
    // makeBlink() turns this to true, so the new colour comes first, and the restarted timer gives
    // it a full half second.
    isColored_ = false;
    makeBlink();
    blinkTimer_.restart();
}

void SimpleRectHighlight::makeBlink() {
    isColored_ = !isColored_;
    line_->setTint(isColored_ ? blinkColor_ : Colors::CHALK);
}

void SimpleRectHighlight::showText(std::string_view caption) {
    capTab_->showHint(caption);
    parent()->add(capTab_);
    placeText();
}

void SimpleRectHighlight::hideText() { capTab_->removeFromParent(); }

// The caption stands just under the frame, or above it near the foot of the screen, and keeps its size at any zoom.
void SimpleRectHighlight::placeText() {
    const Matrix view = matrixTo(nullptr);
    const Rect frame = view(rect_);
    const double width = capTab_->bounds().width(), x = frame.center().x;
    const double height = capTab_->bounds().height(), half = height / 2, below = frame.bottom + half;
    const MenuController* const menu = MenuController::menu;
    const double highest = menu ? menu->findRoomFor(height) + half : 0;  // higher up, the menu would hide it
    // For a frame whose top is at 500, with a button on it and a caption 40 high, the caption's
    // middle goes to 500 - 110 - 20 = 370.
    const double above = frame.top - (hasButtonOnTop_ ? BUTTON_ON_TOP : 0) - half;
    const bool isAbove = below > ConstLibrary::gameHeight() - ROOM_BELOW;
    capTab_->setScale(1 / view.a);
    // The place is reckoned on the stage, so that the caption can be kept within the screen's
    // sides, then turned into the parent's units.
    capTab_->moveTo(parent()->fromStage(
        {std::clamp(x, width / 2, ConstLibrary::gameWidth() - width / 2), isAbove ? std::max(above, highest) : below}));
}

void SimpleRectHighlight::showBackSprite(bool isShown) {
    // A repeated call with the same value does not start the fade again.
    if (std::exchange(isBackShown_, isShown) != isShown)
        fading_.tweenItem2State(backSprite_, 15, {.alpha = isShown ? VEIL : 0});
}

// The point is brought into the frame's own units, so the test holds at any zoom. A point exactly
// on the left or the upper edge counts as outside.
bool SimpleRectHighlight::isScreenPointInsideFrameRect(Point screen) const {
    const Point at = fromStage(screen);
    return at.x > 0 && at.y > 0 && rect_.contains(at);
}
