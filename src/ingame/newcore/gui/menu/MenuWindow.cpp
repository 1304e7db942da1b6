/*
 * Builds the frame, title and close button of a window and keeps it within the screen. keepBelow()
 * stores the upper limit and lays a visible window out again through react2Resize(). That asks
 * findPlace(), which subclasses may override, for a wish, and placeAt() fits it to the limits.
 */
#include "ingame/newcore/gui/menu/MenuWindow.h"

#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/elements/NinePartsBgd.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

using namespace MenuLook;

constexpr double TITLE_Y = 41, FOOT = 22;

MenuWindow::MenuWindow() {
    add(parSprite_);
    parSprite_->setY(.4 * ConstLibrary::gameHeight());
    bgd_ = parSprite_->add(make<NinePartsBgd>());
    bgd_->setY(NinePartsBgd::BORDER);
    title_ = addShadowedText(*parSprite_, "", line(34, WIDTH - 160, WHITE), {0, TITLE_Y});
    closeBtn_ = parSprite_->add(make<BitBtn>("", Seal::CLOSE));
    closeBtn_->setBaseWidth(70);
    closeBtn_->moveTo(WIDTH / 2 - 30, 32);
    closeBtn_->upFunction = [this](BasicButton*) { setShown(false); };
}

MenuWindow::~MenuWindow() = default;

void MenuWindow::showTitle(std::string_view title) { title_->showText(title); }

void MenuWindow::setContentHeight(double height) {
    bgd_->setDims(WIDTH, TITLE_HEIGHT + height + FOOT - NinePartsBgd::BORDER);
    if (visible()) placeAt(parSprite_->position());  // a tap that makes it grow finds its buttons where they were
}

void MenuWindow::keepBelow(double y) {
    // The limit is stored even while the window is hidden, so the next layout uses it.
    if (std::exchange(freeFrom_, y) != y && visible()) react2Resize();
}

void MenuWindow::react2Resize() { placeAt(findPlace(bgd_->height(), freeFrom_)); }

void MenuWindow::placeAt(Point wanted) {
    // The screen's lower end wins over freeFrom_: at a game height of 640, a window of 500 starts
    // at 140 at most, even if freeFrom_ is 160.
    const double top = std::min(std::max(wanted.y, freeFrom_), ConstLibrary::gameHeight() - bgd_->height());
    parSprite_->moveTo(wanted.x, std::floor(top));
}

Point MenuWindow::findPlace(double, double) const {
    return {ConstLibrary::gameWidth() / 2., .2 * ConstLibrary::gameHeight()};
}

Point MenuWindow::getCloseButtonOnMenuScreenCoords() const { return closeBtn_->matrixTo(parent())(Point{}); }
