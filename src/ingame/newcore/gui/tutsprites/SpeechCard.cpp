/*
 * Shows a face and a paper bubble with a caption, words, an answer button and a cross. say() swaps
 * the contents and restarts the clock, while doStep() measures the text and lays everything out
 * anew, so it has to keep running for the sizes to be right and the movement to play. The bubble
 * grows upwards from its lower edge, hence the negative heights.
 */
#include "ingame/newcore/gui/tutsprites/SpeechCard.h"

#include "gui/buttons/BitBtn.h"
#include "gui/buttons/SmallButton.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextField.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace {
constexpr Point FACE{-370, 0}, BUBBLE{-282, -44};  // the bubble's tail ends near the butler's mouth

// Within the bubble, from its lower left corner
constexpr double PAPER_WIDTH = 728, LEAST_HEIGHT = 132, TEXT_LEFT = 68, TEXT_WIDTH = 580, MARGIN = 28;
constexpr double CAPTION_HEIGHT = 54, BUTTON_WIDTH = 220, BUTTON_ROOM = 32, HALF_A_LINE = 25;

constexpr uint32_t RED_INK = 0x762826;
}  // namespace

SpeechCard::SpeechCard() : answerButton(make<BitBtn>()), closeButton(make<SmallButton>(Icon::CROSS)) {
    face_ = Routines::buildMCFromTextures(Assets::TXS_FACES, this, FACE.x, FACE.y, BOTTOM_CENTER);
    face_->touchable = false;
    add(bubble_)->moveTo(BUBBLE);
    paper_ = Routines::buildImageFromTexture(Assets::TEX_SPEECHBUBBLE, bubble_, 0, 0, TOP_LEFT);
    paper_->setBorder(64);

    TextStyle style{.maxWidth = TEXT_WIDTH,
                    .fontScale = .95,
                    .color = Colors::INK,
                    .align = TextAlign::Left,
                    .followsLanguage = true};
    text_ = addText(*bubble_, "", style, {TEXT_LEFT, 0});
    style.fontScale = 1.1;
    style.color = RED_INK;
    style.maxLines = 1;
    style.wrapMode = WrapMode::Scale;
    caption_ = addText(*bubble_, "", style, {TEXT_LEFT, 0});

    answerButton->setBaseWidth(BUTTON_WIDTH);
    bubble_->add(answerButton)->moveTo(PAPER_WIDTH - MARGIN - BUTTON_WIDTH / 2, -6);
    bubble_->add(closeButton);
}

SpeechCard::~SpeechCard() = default;

void SpeechCard::say(const Speech& speech) {
    // Only the text is compared: another mood, caption or answer with the same text is ignored.
    if (speech.text == said_) return;
    said_ = speech.text;
    sinceSaid_ = 0;
    face_->setFrame(speech.mood);
    caption_->setVisible(!speech.caption.empty());
    caption_->showText(speech.caption);
    text_->showText(speech.text);
    answerButton->setVisible(!speech.answer.empty());
    answerButton->setCaption(speech.answer);
}

// The language may change while he speaks, and with it the number of lines.
void SpeechCard::doStep(double seconds) {
    const double above = caption_->visible() ? CAPTION_HEIGHT : 0, below = answerButton->visible() ? BUTTON_ROOM : 0;
    const double words = above + text_->getTextHeight() + below, height = std::max(LEAST_HEIGHT, words + 2 * MARGIN);
    // Centres the words in the paper. Text 40 high under a caption, without a button, makes 94 of
    // words and a height of 150, so the block's top is at -122 and the first line at -97.
    const double firstLine = HALF_A_LINE - (height + words) / 2;
    // Without a button, the paper gives up the width that the text leaves free: a text 300 wide
    // leaves 280, and the paper becomes 448 wide.
    const double unused = answerButton->visible() ? 0 : TEXT_WIDTH - text_->width();
    paper_->setSize(PAPER_WIDTH - unused, height);
    paper_->setY(-height);
    caption_->setY(firstLine);
    text_->setY(firstLine + above);
    closeButton->moveTo(PAPER_WIDTH - unused - 20, 14 - height);
    // The bubble starts 44 above the card's origin, which is added to its height before the taller
    // of face and bubble is taken.
    tallness_ = std::max(face_->height(), height - BUBBLE.y) + MARGIN;

    // New words swell out of him, and he nods to them.
    sinceSaid_ += seconds;
    // The scale starts at .88 and has nearly reached 1 after a fifth of a second.
    bubble_->setScale(1 - .12 * std::exp(-14 * sinceSaid_));
    // The squared sine is never negative, so the face only dips below its place, by less than 14,
    // and each nod is weaker than the last.
    face_->setY(FACE.y + 14 * std::exp(-2.5 * sinceSaid_) * std::pow(std::sin(9 * sinceSaid_), 2));
}
