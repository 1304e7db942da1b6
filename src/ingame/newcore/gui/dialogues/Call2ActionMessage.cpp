/*
 * Asks a question in a box that is reused: show refills it, fits the body to the text, sets the
 * buttons below and lets them appear after a short wait. A touch or the back key ends in choose,
 * which logs the answer, takes the box away unless the answer keeps it, and calls the listener
 * given at construction. The layout runs from top to bottom, so the text must be set before its
 * height is read, and the buttons placed before react2Resize measures the whole.
 */
#include "ingame/newcore/gui/dialogues/Call2ActionMessage.h"

#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/TitledBox.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Stage.h"

namespace {
constexpr double TOP = -140, CAPTION_Y = -80, BODY_Y = -55, FIRST_LINE = 14;
constexpr double BODY_WIDTH = 530, LEAST_BODY = 118, AROUND_TEXT = 60, BUTTONS_BELOW = 42, BOTTOM_BELOW = 48;
constexpr double HIGHEST = 220;  // leaves the menu's bar free
constexpr double ANSWER_X = 150, ANSWER_WIDTH = 290;
}  // namespace

Call2ActionMessage::Call2ActionMessage(Answer::Listener onAnswer)
    : onAnswer_(std::move(onAnswer)),
      box_(make<TitledBox>()),
      caption_(make<MultilangTextFieldOld>(510, "", 32, 0xFFFFFF)),
      text_(make<MultilangTextFieldOld>(540, "", 28, 0xFFFFFF)),
      cancelButton_(make<InterfaceButton>(Icon::CROSS, "handlerInside", 0, Point{296, -100})) {
    box_->setY(BODY_Y);
    caption_->setY(CAPTION_Y);
    text_->setAdjustSize2Width(false);
    for (Ref<BitBtn>& button : buttons_) {
        button = buttonsHolder_->add(make<BitBtn>());
        button->setBaseWidth(ANSWER_WIDTH);
    }
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{box_, caption_, text_, cancelButton_, buttonsHolder_})
        add(part);
}

Call2ActionMessage::~Call2ActionMessage() = default;

void Call2ActionMessage::show(Content content) {
    content_ = std::move(content);
    pressed_ = nullptr;
    caption_->showText(content_.caption);
    showText();
    const double height = std::max(LEAST_BODY, text_->getVisLinesHeight() + AROUND_TEXT);
    box_->setBodySize(BODY_WIDTH, height);
    text_->setY(BODY_Y + (height - text_->getVisLinesHeight()) / 2 + FIRST_LINE);

    const std::vector<Answer>& answers = content_.answers;
    // There are two buttons, so a third answer would not be shown. A single answer takes the
    // middle.
    for (size_t i = 0; i < buttons_.size(); ++i) {
        buttons_[i]->setVisible(i < answers.size());
        if (i >= answers.size()) continue;
        buttons_[i]->prepareView(answers[i].text, answers[i].showsVideo ? Seal::VIDEO : Seal::CHECK);
        buttons_[i]->setX(answers.size() == 1 ? 0 : i == 0 ? -ANSWER_X : ANSWER_X);
    }
    buttonsHolder_->setY(BODY_Y + height + BUTTONS_BELOW);
    showButtons(false);
    // Restarted, so that a question replacing another also gets its full 250 ms.
    showButtonsTimer_.restart();
    if (content_.liveText) liveTextTimer_.start();
    react2Resize();
    EnhanceWrapper::logEventObject("showCall2Action",
                                   {{"tp", content_.type}, {"additionalParam4Stats", content_.addition}});
}

// The live timer repeats only this; the box keeps the size that show measured.
void Call2ActionMessage::showText() { text_->showText(content_.liveText ? content_.liveText() : content_.text); }

// A tap that comes too early lands on the buttons' holder, so that it neither answers nor reaches the world.
void Call2ActionMessage::showButtons(bool areThere) {
    buttonsHolder_->setAlpha(areThere);
    buttonsHolder_->isOneTarget = !areThere;
}

// A long text moves the box up, and a very long one also shrinks it: the answers must stay within reach.
void Call2ActionMessage::react2Resize() {
    const double screen = ConstLibrary::gameHeight(), bottom = buttonsHolder_->y() + BOTTOM_BELOW;
    const double wanted = content_.height < 1 ? content_.height * screen : content_.height;
    // With the buttons' bottom at 900 on a screen of 1000 the scale is 1000 / 1040, and the box
    // fills the screen exactly. With 800 it keeps its size and moves up to y 200, as the lower
    // edge counts for more than HIGHEST.
    const double scale = std::min(1., screen / (bottom - TOP));
    setScale(scale);
    moveTo(ConstLibrary::gameWidth() / 2., std::min(std::max(wanted, HIGHEST), screen - scale * bottom));
}

void Call2ActionMessage::react2TouchEvent(const TouchEvent& event) {
    if (event.find(cancelButton_, TouchPhase::Began)) handleBack();
    for (size_t i = 0; i < buttons_.size(); ++i) {
        if (event.find(buttons_[i], TouchPhase::Began)) (pressed_ = buttons_[i])->animTouch();
        // An answer needs both the press and the release on the same button, and a box that is
        // still on the screen, since the cross may just have closed it.
        if (parent() && pressed_ == buttons_[i] && event.find(pressed_, TouchPhase::Ended))
            return choose(content_.answers[i]);
    }
}

bool Call2ActionMessage::handleBack() {
    choose({.analyticsTag = "CancelFromInterface"});
    return true;
}

// Closes the box before the effect runs, as that may ask the next question.
void Call2ActionMessage::choose(Answer answer) {
    // Removal may drop the last other reference, while onAnswer_ is still needed. The answer is a
    // copy for a like reason: the listener may call show, which replaces content_.
    const Ref<Call2ActionMessage> kept = this;
    EnhanceWrapper::logEventObject("showCall2ActionAnswer_" + content_.type + content_.addition + "_ANS_" +
                                   answer.analyticsTag);
    if (!answer.keepsMessage) removeFromParent();
    onAnswer_(answer);
}
