/*
 * Stacks the images of a button around an icon that may stand away from the button's own origin,
 * and keeps the state of its taps and hints. A tap enters through changeStateFromTouch, which
 * either marks a button that wants confirmation or moves it on to its next sub-frame. The hint tab
 * is shared: showHintTab takes it from the button that had it last, which holderOfHintTab
 * remembers. Whatever surrounds the icon is moved with it by placeIcon, and both coordinate
 * getters start from the icon, not from the origin.
 */
#include "ingame/newcore/gui/InterfaceButton.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double PRESSED_SCALE = 1 / 1.1;
constexpr Point SHADOW_OFFSET{3, 3}, INFORMER_OFFSET{0, -32};
constexpr double LINE_FROM = 30;                     // nearer to the button, the icon needs no line
constexpr double HINT_HALF = 155, HINT_BESIDE = 44;  // half its width; from the icon's middle to its edge
// With less room than this under the icon, the hint goes above it.
constexpr double HINT_ROOM_BELOW = 200;

InterfaceButton* holderOfHintTab = nullptr;  // there is one tab, which passes from button to button
}  // namespace

InterfaceButton::InterfaceButton(int icon, std::string textCode, int code, std::optional<Point> fixedAt)
    : txtCode(std::move(textCode)), intCode(code) {
    // The images are added from back to front: line and shadow lie under the icon, the two marks
    // over it. None of them takes touches.
    const auto addImage = [this](Texture* texture, Anchor anchor = CENTER) {
        const Ref<Image> image = Routines::buildImageFromTexture(texture, this, 0, 0, anchor);
        image->setVisible(false);
        image->touchable = false;
        return image;
    };
    line_ = addImage(Assets::NEW_BTN_OUTLINE, BOTTOM_CENTER);
    line_->setAlpha(.5);
    shadow_ = addImage(Assets::NEW_BTNSHADOW);
    shadow_->setAlpha(.75);
    icon_ = Routines::buildMCFromTextures(Assets::NEX_SMALLSCREENNBUTTONS, this);
    icon_->setFrame(icon);
    informer_ = addImage(Assets::NEW_INF_STATEUPDATED);
    preselection_ = addImage(Assets::NEW_BTNPRESELECTED);
    placeIcon({});
    setPos(fixedAt);
}

InterfaceButton::~InterfaceButton() {
    // The pointer does not own the button, so it must be cleared here, or the next showHintTab
    // would read a dead object.
    if (holderOfHintTab == this) holderOfHintTab = nullptr;
}

void InterfaceButton::setPos(std::optional<Point> fixedAt) {
    // Without a point the button stays where it is, and that place becomes its home.
    isFixed_ = fixedAt.has_value();
    if (fixedAt) moveTo(Routines::toWholeUnits(*fixedAt));
    home_ = position();
}

void InterfaceButton::setAssociatedMachine(Machine* machine) {
    machine_ = machine;
    renewHint();
}

void InterfaceButton::renewHint() {
    if (!machine_) return;
    // If no actor answers for this button, the hint given by setHint stays.
    if (const auto actor = LongTapHandlingActor::makeFor(*this)) actor->modButtonHintAndExplFromMachine(*this);
}

// ---- states ----------------------------------------------------------------------------------------------------------

void InterfaceButton::setNewProperties(int icon, std::string_view textCode, int code, bool mustClearCaption) {
    icon_->setFrame(icon);
    txtCode = textCode;
    intCode = code;
    if (mustClearCaption && caption_) caption_->showText("");
}

void InterfaceButton::setSubFrames(std::vector<SubFrame> states, int current) {
    subFrames_ = std::move(states);
    // Nothing is drawn yet; the number only tells where switchNextSubFrame goes on. With current
    // 0, the next switch shows state 1.
    subFrame_ = current;
}

void InterfaceButton::setSubFrameId(int index) {
    if (subFrames_.empty()) return;
    // The index wraps: of two states, 1 + 1 = 2 leads back to 0. It must not be negative, as the
    // remainder would keep the sign.
    subFrame_ = index % int(subFrames_.size());
    const auto& [icon, textCode, code] = subFrames_[size_t(subFrame_)];
    // This also empties the caption, as mustClearCaption is true by default.
    setNewProperties(icon, textCode, code);
}

void InterfaceButton::changeStateFromTouch() {
    // Keeps the button alive to the end of the tap, even if something called here lets go of it.
    const Ref<InterfaceButton> kept = this;
    if (TouchController::controller) TouchController::controller->processButtonTouchViewChanges(this);
    // Must be read before setUntouchedState clears isWaiting_, or the confirming tap would pass
    // for a first one. A first tap shows the hint and the mark and stops there; the second removes
    // both and switches the sub-frame. A button that needs no confirmation shows its hint and
    // switches in one tap.
    const bool isAsking = requiresDoubleClick && !isWaiting_;
    if (requiresDoubleClick && isWaiting_)
        setUntouchedState();
    else
        showHintTab();
    if (!isAsking) return switchNextSubFrame();
    isWaiting_ = true;
    preselection_->setVisible(true);
}

void InterfaceButton::setUntouchedState() {
    isWaiting_ = false;
    preselection_->setVisible(false);
    hideHintTab();
}

void InterfaceButton::runAttachedHandler() {
    // A copy is run, so the function survives even if it sets another handler or releases this
    // button.
    if (const Handler handler = onClick_) handler(this);
}

// ---- texts -----------------------------------------------------------------------------------------------------------

void InterfaceButton::showText(std::string_view text) {
    if (!caption_) {
        caption_ = make<ShadowedTextFieldOld>(48, "", 26);
        caption_->setY(-12);
        add(caption_);
    }
    caption_->showText(text);
}

void InterfaceButton::setHint(std::string caption, std::string explanation) {
    hintCaption_ = std::move(caption);
    hintExplanation_ = std::move(explanation);
}

void InterfaceButton::showHintTab() {
    renewHint();
    // Returns before the tab is taken over, so a hint on another button stays where it is.
    if (hintCaption_.empty()) return;
    // If this button already holds the tab, the two exchanges hand it back to itself.
    if (InterfaceButton* last = std::exchange(holderOfHintTab, this)) hintTab_ = std::exchange(last->hintTab_, nullptr);
    if (!hintTab_) hintTab_ = make<ButtonHintTab>();
    hintTab_->showHint(say(hintCaption_), say(hintExplanation_), !requiresDoubleClick);

    const Point icon = getMCWorldCoords();
    // Keeps the whole tab on the screen: an icon at x = 40 gets a tab centred at 155, which is 115
    // to its right. The game must be at least 310 wide, as clamp needs its bounds in order.
    const double x = std::clamp(icon.x, HINT_HALF, ConstLibrary::gameWidth() - HINT_HALF);
    const double zoom = matrixTo(nullptr).a;  // the button may shrink with the world; its hint stays readable
    // The tab may still carry the scale of its last showing, which must not enter the height
    // measured next.
    hintTab_->setScale(1);
    const double down = HINT_BESIDE * zoom + hintTab_->height() / 2;
    const bool isBelow = icon.y < ConstLibrary::gameHeight() - HINT_ROOM_BELOW;
    // The shift is reckoned in stage units and divided by the zoom to suit the button's own. At
    // zoom .5 a tab 100 high lies 44 * .5 + 50 = 72 down on the stage, thus 144 here.
    hintTab_->moveTo(icon_->position() + Point{x - icon.x, isBelow ? down : -down} * (1 / zoom));
    hintTab_->setScale(1 / zoom);
    add(hintTab_);
    // Adding the button again brings it before its siblings, which could otherwise cover the hint.
    if (parent()) parent()->add(this);
}

void InterfaceButton::hideHintTab() {
    if (hintTab_) hintTab_->removeFromParent();
}

// ---- looks -----------------------------------------------------------------------------------------------------------

void InterfaceButton::setDownState() { icon_->setScale(PRESSED_SCALE); }
void InterfaceButton::setUpState() { icon_->setScale(1); }
void InterfaceButton::setHovered(bool isHovered) { lightUp(*icon_, isHovered); }

void InterfaceButton::showShadow(bool isShown) { shadow_->setVisible(isShown); }

void InterfaceButton::showUpdateInformer() {
    // The rocking swings between this pose and the target below, so a repeated call has to begin
    // from the same pose.
    informer_->setScale(1);
    informer_->setRotation(-.16 * PI);
    informer_->setVisible(true);
    rocking_.setTwnMode(UltimateTweener::MODE_KWAVESTHEREANDBACK);
    rocking_.setWaves2Make(1000);
    rocking_.tweenItem2State(informer_, 30'000, {.rotation = .16 * PI, .scale = 1.4});
}

// ---- the icon's place ------------------------------------------------------------------------------------------------

void InterfaceButton::showVisAtCoords(Point screen) {
    // Rounded while still in stage units, so that the icon lands on whole units of the stage
    // whatever the button's scale. The button itself does not move.
    const Point place = fromStage(Routines::toWholeUnits(screen));
    placeIcon(place);
    Routines::placeVerticalImageBetween2Points(line_, {}, place);
    line_->setVisible(Routines::getDistBetweenPoints({}, place) >= LINE_FROM);
}

void InterfaceButton::placeIcon(Point place) {
    icon_->moveTo(place);
    preselection_->moveTo(place);
    shadow_->moveTo(place + SHADOW_OFFSET);
    informer_->moveTo(place + INFORMER_OFFSET);
}

void InterfaceButton::moveButton2ShowMCAtWorldCoords(Point inParent) {
    // Moves the button by what the icon lacks. With the button at 100 and its icon at 130, a wish
    // for 200 puts the button at 170. The point is in the parent's coordinates.
    moveTo(position() + inParent - getMCInParentCoords());
}

Point InterfaceButton::getMCInParentCoords() const { return matrix()(icon_->position()); }
Point InterfaceButton::getMCWorldCoords() const { return toStage(icon_->position()); }
