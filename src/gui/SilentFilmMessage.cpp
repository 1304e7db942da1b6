/*
 * Shows a message in the style of a silent film, with a text, rows of answers and an optional
 * payload. showOnScreen takes over the content, lays it out through react2Resize and starts the
 * film, the sound and the timers. Touches go to the payload first and then to the answers, where
 * choose hands the picked one to the listener. The layout is worked out from the text's height, so
 * the text has to be set before the answers are placed. The answer rows are kept and reused from
 * one message to the next.
 */
#include "gui/SilentFilmMessage.h"

#include "gui/Dialogue.h"
#include "gui/elements/DefaultAnswerHighlight.h"
#include "gui/elements/SilentFilmFrame.h"
#include "gui/text/MultilangTextField.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/SoundPlayer.h"
#include "platform/Stage.h"
#include "service/display.h"

namespace {
// WIDEST_GAP limits the space between text and answers, and COMFORTABLE_ROOM is the spare height
// at which showText stops shrinking the font.
constexpr int MARGIN = 100, ROW_HEIGHT = 110, ROW_MIDDLE = 21, WIDEST_GAP = 120, COMFORTABLE_ROOM = 90;
constexpr double TEXT_WIDTH = 720;
constexpr TextStyle ANSWER_STYLE{.maxWidth = 530, .boxHeight = 66, .fontScale = .78, .isTranslatable = false};
constexpr double INSIDE = 14;  // how thick an answer's frame is
constexpr int SHAKING = 5, SMALLEST_FONT = 18;
constexpr int APPEARING = 12;  // frames
constexpr double FIELD = 10;   // how far the backdrop reaches beyond the screen, so that no edge shows when it shakes
}  // namespace

SilentFilmMessage::SilentFilmMessage(Answer::Listener onAnswer)
    : onAnswer_(std::move(onAnswer)),
      bgd_(Dialogue::buildBackdrop()),
      frame_(make<SilentFilmFrame>()),
      mainMsg_(make<MultilangTextFieldOld>(TEXT_WIDTH, "", Content{}.fontSize, 0xFFFFFF)),
      defaultAnsHighlight_(make<DefaultAnswerHighlight>()) {
    mainMsg_->setAdjustSize2Width(false);
    bgd_->moveTo(-FIELD, -FIELD);
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{bgd_, innerLayer_, frame_, mainMsg_, film_.debris, answersGroupHolder_})
        add(part);
    answersGroupHolder_->add(defaultAnsHighlight_);
    // The highlight moves with the film's steps, so stopping the film in hide stops it too.
    film_.onStep = [this] {
        if (defaultAnsHighlight_->visible()) defaultAnsHighlight_->doStep();
    };
    react2Resize();
}

SilentFilmMessage::~SilentFilmMessage() = default;

void SilentFilmMessage::react2Resize() {
    // Comes first, as answersTop and findHeights measure the text as it is now set.
    showText();
    showAnswers();
    const double width = ConstLibrary::gameWidth(), height = ConstLibrary::gameHeight();
    const double side = ConstLibrary::sideField(), fitter = ConstLibrary::fitterWidth();
    bgd_->setSize(width + 2 * FIELD, height + 2 * FIELD);
    frame_->setNewRect(Rect::at(side, 0, fitter, height));
    film_.debris->setNewRect(Rect::at(side, 0, fitter, ConstLibrary::fitterHeight()));
    innerLayer_->setX(width / 2);
    if (content_.payload) content_.payload->react2Resize();
    // Heights given with the content win over the computed ones.
    const Heights heights = content_.heights.value_or(findHeights());
    mainMsg_->moveTo(width / 2, heights.text);
    answersGroupHolder_->moveTo(width / 2, heights.answers);
}

// Centres the text and the answers together, with a gap between them.
SilentFilmMessage::Heights SilentFilmMessage::findHeights() const {
    // A room of 300 gives a gap of 100, which leaves 100 above the text and 100 below the answers.
    // A room of 600 gives only 120, with 240 at either end. Negative room counts as none.
    const int room = std::max(spareRoom(), 0), gap = std::min(room / 3, WIDEST_GAP);
    return {MARGIN + (room - gap) / 2, (room + gap) / 2};
}

// Measured as if the text began at MARGIN; react2Resize then shifts the whole group of answers.
int SilentFilmMessage::answersTop() const { return MARGIN + int(mainMsg_->getVisLinesHeight()); }

int SilentFilmMessage::spareRoom() const {
    // At a height of 1000, a text 300 high and two answers leave 1000 - 40 - 400 - 220 = 340. The
    // result is negative when they don't fit.
    return ConstLibrary::gameHeight() - 40 - answersTop() - ROW_HEIGHT * int(content_.answers.size());
}

void SilentFilmMessage::showOnScreen(Content content) {
    // Must come before the content is replaced, or the old payload would stay in innerLayer_ with
    // nothing left to remove it by.
    removePayload();
    content_ = std::move(content);
    if (content_.payload) innerLayer_->add(content_.payload);

    liveTextTimer_.stop();
    // Fetches the text before the layout, which would otherwise be measured with the text passed
    // in.
    if (content_.liveText) renewText(), liveTextTimer_.start();
    react2Resize();

    // A message that replaces another while on screen doesn't fade in again. This method adds
    // itself to no parent; that is up to its caller.
    if (!parent()) {
        setAlpha(0);
        fade_.tweenItem2State(this, APPEARING, {.alpha = 1});
    }
    film_.start(0, SHAKING);
    answersGroupHolder_->setVisible(false);
    answerButtonsShowTimer_.restart();
    SoundPlayer::player->playNewSound("movieProjector");
    const bool hasVideo = std::ranges::any_of(content_.answers, &Answer::showsVideo);
    EnhanceWrapper::logEventObject("messageShown",
                                   {{"callType", content_.callType}, {"video", hasVideo ? "true" : "false"}});
    EnhanceWrapper::logEventObject("showBigSilentFilmScreen", {{"screenName4Stats", content_.screenName},
                                                               {"additionalParam4Stats", content_.addition}});
}

void SilentFilmMessage::renewText() {
    content_.text = content_.liveText();
    showText();
}

void SilentFilmMessage::showText() {
    // Starts from the full size each time, so a shorter live text grows again. If no size leaves
    // enough room, the smallest one tried stays. The content's size must be at least
    // SMALLEST_FONT, as otherwise no text is set.
    for (int size = content_.fontSize; size >= SMALLEST_FONT; size -= 2) {
        mainMsg_->setFontSize(size);
        mainMsg_->showText(content_.text, false);
        if (spareRoom() >= COMFORTABLE_ROOM) return;
    }
}

void SilentFilmMessage::showAnswers() {
    // Rows are only ever added; those beyond the present answers are hidden below.
    while (rows_.size() < content_.answers.size()) {
        Row& row = rows_.emplace_back();
        Routines::buildImageFromTexture(Assets::DPW_SF_BUTTON, row.area)->setScale(2);
        row.text = make<MultilangTextField>("", Point{}, ANSWER_STYLE);
        row.area->add(row.text);
        answersGroupHolder_->add(row.area);
    }
    defaultAnsHighlight_->setVisible(false);
    for (size_t i = 0; i < rows_.size(); ++i) {
        const auto& [area, text] = rows_[i];
        area->setVisible(i < content_.answers.size());
        if (!area->visible()) continue;
        area->setY(answersTop() + int(i) * ROW_HEIGHT + ROW_MIDDLE);
        const Answer& answer = content_.answers[i];
        text->showText(answer.reward.empty() ? answer.text : answer.text + "\n(" + answer.reward + ")");
        // A defaultAnswer that matches no answer, such as -1, leaves the highlight hidden.
        if (int(i) != content_.defaultAnswer) continue;
        // Child 0 is the button's picture, added before the text. Its bounds are taken in the
        // group because the highlight is a child of that too.
        const Rect box = area->child(0)->boundsIn(answersGroupHolder_);
        defaultAnsHighlight_->setSize(box.width() - 2 * INSIDE, box.height() - 2 * INSIDE);
        defaultAnsHighlight_->setY(box.top + INSIDE);
        defaultAnsHighlight_->setVisible(true);
        defaultAnsHighlight_->startAnim();
    }
}

void SilentFilmMessage::hide() {
    film_.stop();
    liveTextTimer_.stop();
    answerButtonsShowTimer_.stop();
    removePayload();
    removeFromParent();
}

void SilentFilmMessage::removePayload() {
    // Clears the field as well, so a second call does nothing.
    if (const Ref<ScreenMsgPayload> payload = std::exchange(content_.payload, nullptr)) payload->removeFromParent();
}

bool SilentFilmMessage::react2TouchEvent(const TouchEvent& event) {
    // Hiding takes the message off its parent, which may hold the last other reference to it. The
    // payload is held for the same reason, as hide clears it before its effect runs.
    const Ref<SilentFilmMessage> kept = this;
    const Ref<ScreenMsgPayload> payload = content_.payload;
    if (payload && payload->react2TouchEvent(event)) {
        if (payload->hasHandledReaction) {
            hide();
            payload->performTouchEffect();
        }
        return true;
    }
    const Touch* const touch = event.find(this, TouchPhase::Began);
    // From here on the touch counts as handled, even if it hits no answer.
    if (!touch) return false;
    for (size_t i = 0; i < content_.answers.size(); ++i)
        if (touch->target == rows_[i].area) {
            choose(i);
            // Leaves at once, as the listener may have put other answers in place of those being
            // looped over.
            break;
        }
    return true;
}

// Hides the message before the effect runs, as that may show the next one.
void SilentFilmMessage::choose(size_t index) {
    // A copy, as the listener may show the next message and so replace the content while the
    // answer is still in use.
    const Answer answer = content_.answers[index];
    EnhanceWrapper::logEventObject(
        "showBigSilentFilmScreenAnswer",
        {{"callerParams4Analytics", content_.screenName + content_.addition}, {"ans4Analytics", answer.analyticsTag}});
    if (!answer.keepsMessage) hide();
    // The effect isn't run here; the listener receives the whole answer, with its showsVideo.
    onAnswer_(answer);
}
