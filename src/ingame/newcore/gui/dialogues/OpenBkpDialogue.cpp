/*
 * Shows one button for each entry in a column that slides under two covers. React2TouchEvent drags
 * the column, remembers the pressed button and reports a finished tap through hasHandledReaction;
 * performTouchEffect relies on the index left in pressed_. Buttons and entries must therefore stay
 * in the same order.
 */
#include "ingame/newcore/gui/dialogues/OpenBkpDialogue.h"

#include "gui/Dialogue.h"
#include "gui/buttons/SoundingSprite.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "platform/Stage.h"
#include "service/display.h"

namespace {
constexpr double COVERED_ABOVE = 350, COVERED_BELOW = 70, FIRST_Y = 450, STEP = 200, WIDTH = 620, TEXT_WIDTH = 520;
constexpr double STILL_A_TAP = 30;

Ref<Sprite> buildButton(const std::string& text) {
    const Ref<SoundingSprite> button = make<SoundingSprite>();
    Routines::buildImageFromTexture(Assets::TEX_TOOLTIPBGD, button)->setScale(2);
    addText(*button, text, {.maxWidth = TEXT_WIDTH, .boxHeight = 150});
    return button;
}
}  // namespace

OpenBkpDialogue::OpenBkpDialogue(std::vector<Entry> entries) : entries_(std::move(entries)) {
    ground_ = add(Dialogue::buildBackdrop());
    add(buttonsHolder_);
    // The covers come after the buttons so that they hide the column's ends.
    topCover_ = add(Dialogue::buildBackdrop());
    bottomCover_ = add(Dialogue::buildBackdrop());
    for (size_t i = 0; i < entries_.size(); ++i)
        buttonsHolder_->add(buildButton(entries_[i].text))->setY(STEP * double(i));
    buttonsHolder_->setY(FIRST_Y);
}

OpenBkpDialogue::~OpenBkpDialogue() = default;

void OpenBkpDialogue::react2Resize() {
    const double height = ConstLibrary::gameHeight();
    const auto span = [](Image* image, double top, double bottom) {
        image->moveTo(-WIDTH / 2, top);
        image->setSize(WIDTH, bottom - top);
    };
    span(ground_, 0, height);
    span(topCover_, -10, COVERED_ABOVE);
    span(bottomCover_, height - COVERED_BELOW, height + 10);
    // Moves nowhere new, but applies the limits and the visibility.
    scrollTo(buttonsHolder_->y());
}

void OpenBkpDialogue::scrollTo(double y) {
    // The last button can rise as far as the first one's place: four buttons allow 450 - 600 =
    // -150. Without entries the max keeps the lower limit from passing the upper one, which clamp
    // forbids.
    buttonsHolder_->setY(std::clamp(y, FIRST_Y - STEP * std::max(buttonsHolder_->count() - 1, 0), FIRST_Y));
    for (const Ref<DisplayObject>& button : buttonsHolder_->children())
        button->setVisible(buttonsHolder_->y() + button->y() > COVERED_ABOVE - STEP / 2);
}

bool OpenBkpDialogue::react2TouchEvent(const TouchEvent& event) {
    hasHandledReaction = false;
    const Touch* const touch = event.find(this);
    if (!touch) return false;
    if (touch->phase == TouchPhase::Began) {
        pressed_ = buttonsHolder_->indexOf(touch->target);
        pressedPt_ = touch->position;
    }
    if (touch->phase == TouchPhase::Moved) scrollTo(buttonsHolder_->y() + touch->position.y - touch->previous.y);
    const Point way = touch->position - pressedPt_;
    // A drag of more than 30 up or down spoils the tap for good, even if the finger returns. The
    // sideways way counts only at the release.
    if (std::abs(way.y) > STILL_A_TAP) pressed_ = -1;
    hasHandledReaction = touch->phase == TouchPhase::Ended && pressed_ >= 0 && std::abs(way.x) <= STILL_A_TAP;
    return true;
}
