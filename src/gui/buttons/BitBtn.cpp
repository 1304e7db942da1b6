/*
 * Builds the push button from nested sprites and keeps its look in step with its mode. A press
 * moves only top_, so the front plate stays put while icon and caption go down with the upper
 * plate; look_ holds both and is what swells or hops. mode_ decides whether presses, hovering and
 * swelling have an effect. Setting the caption, icon or width ends in layOut(), which places the
 * contents anew.
 */
#include "gui/buttons/BitBtn.h"

#include "gui/buttons/HighlightOfButton.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextField.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace {
constexpr double PLATE_BORDER = 18, PLATE_Y = -3, PUSHED_Y = 7;
constexpr double FRONT_BELOW = 4.5;    // how far the front shows below the upper plate
constexpr double ICON_FROM_LEFT = 32;  // to its middle
constexpr double CAPTION_SCALE = 32. / 36, CAPTION_HEIGHT = 52;
}  // namespace

BitBtn::BitBtn(std::string_view caption, int icon) {
    add(look_);
    frontPlate_ = Routines::buildMCFromTextures(Assets::NEX_BITBTNFRONTNEW, look_, 0, 0, BOTTOM_CENTER);
    look_->add(top_);
    topPlate_ = Routines::buildMCFromTextures(Assets::NEX_BITBTNTOPNEW, top_, 0, PLATE_Y);
    for (Clip* plate : {frontPlate_.get(), topPlate_.get()}) plate->setBorder(PLATE_BORDER);
    icon_ = Routines::buildMCFromTextures(Assets::NEX_BITBTNICONS, top_, 0, PLATE_Y);
    caption_ = make<MultilangTextField>(
        "", Point{},
        TextStyle{
            .boxHeight = CAPTION_HEIGHT, .fontScale = CAPTION_SCALE, .color = Colors::INK, .followsLanguage = true});
    top_->add(caption_);
    setBaseHeight(topPlate_->height());
    prepareView(caption, icon);
}

BitBtn::~BitBtn() = default;

void BitBtn::prepareView(std::string_view caption, int icon) {
    caption_->showText(caption);
    setIcon(icon);
}

void BitBtn::setCaption(std::string_view caption) {
    caption_->showText(caption);
    layOut();
}

void BitBtn::setIcon(int icon) {
    const int frames = std::max(icon_->numFrames(), 1);
    icon_->setVisible(icon != NO_ICON);
    // Wraps both ways: with 11 frames, 13 gives 2 and -2 gives 9.
    icon_->setFrame((icon % frames + frames) % frames);
    layOut();
}

const std::string& BitBtn::getCaptionText() const { return caption_->getCurrentText(); }

// Icon and caption stand side by side; one without the other stands in the middle.
void BitBtn::layOut() {
    // The origin is the button's middle. At a width of 200 with both, the icon stands at -68 and
    // the caption at 24 with 118 to fill; a caption alone stands at 0 with 176.
    const double width = getBaseWidth();
    const bool hasCaption = !getCaptionText().empty(), hasIcon = icon_->visible();
    icon_->setX(hasCaption ? ICON_FROM_LEFT - width / 2 : 0);
    caption_->moveTo(hasIcon ? 24 : 0, PLATE_Y);
    const double room = width - (hasIcon ? 82 : 24);
    if (room != caption_->getMaxTextWidth()) caption_->setMaxTextWidth(room);
}

void BitBtn::setViewMode(ViewMode mode) {
    isEnabled = mode != BLOCKED;
    frontPlate_->setVisible(isEnabled);
    for (Clip* plate : {frontPlate_.get(), topPlate_.get()}) plate->setFrame(mode);
    const bool isBrass = mode == STANDARD || mode == HIGHLIGHTED;
    icon_->setAlpha(isBrass ? 1 : .7);
    caption_->setAlpha(icon_->alpha());
    caption_->setTextColor(isBrass ? Colors::INK : Colors::CHALK);
    // What lies above is applied even if the mode stays the same, which resets a hovered plate and
    // isEnabled; below, an unchanged mode must not restart the highlight.
    if (mode == mode_) return;
    // Moves the plate only into or out of BLOCKED, so that other changes do not lift it from under
    // a finger.
    if (mode == BLOCKED || mode_ == BLOCKED) top_->setY(mode == BLOCKED ? PUSHED_Y : 0);
    highlight_ = mode == HIGHLIGHTED ? std::make_unique<HighlightOfButton>(look_) : nullptr;
    mode_ = mode;
}

void BitBtn::setEnabled(bool isOn) {
    isEnabled = isOn;
    setBgdColor(isOn ? 0xFFFFFF : 0x888888);
}

void BitBtn::setBgdColor(uint32_t color) {
    for (Clip* plate : {frontPlate_.get(), topPlate_.get()}) plate->setTint(color);
}

void BitBtn::setBaseWidth(double width) {
    for (Clip* plate : {frontPlate_.get(), topPlate_.get()}) plate->setWidth(width);
    layOut();
}

void BitBtn::setBaseHeight(double height) {
    topPlate_->setHeight(height);
    frontPlate_->setY(height / 2 + FRONT_BELOW);
}

double BitBtn::getBaseWidth() const { return topPlate_->width(); }

void BitBtn::performOnUpFunction() {
    BasicButton::performOnUpFunction();
    // Comes after the callback, so a button that the callback has blocked does not swell.
    animTouch();
}

void BitBtn::animTouch() {
    pulse_.cancelTweening();
    if (mode_ == BLOCKED) return;
    // At rest the button swells to 1.1 and returns. A tap that finds it at another scale, say
    // 1.05, brings it to 1, so quick taps do not add up.
    const double scale = look_->scaleX();
    pulse_.setTwnMode(scale == 1    ? UltimateTweener::MODE_THEREANDBACK
                      : scale < 1.2 ? UltimateTweener::MODE_SLIGHTBACK
                                    : UltimateTweener::MODE_LINEAR);
    pulse_.tweenItem2State(look_, 10, {.scale = scale == 1 ? 1.1 : 1});
}

void BitBtn::setDownState() {
    if (mode_ != BLOCKED) top_->setY(PUSHED_Y);
}

void BitBtn::setUpState() {
    if (mode_ != BLOCKED) top_->setY(0);
}

void BitBtn::setHovered(bool isHovered) { topPlate_->setFrame(isHovered && mode_ == STANDARD ? HIGHLIGHTED : mode_); }

// Rays and front plate do not count, but a push or a swell moves the bounds with the plate.
Rect BitBtn::measure(const Matrix& view) const { return topPlate_->measure(view * topPlate_->matrixTo(this)); }
