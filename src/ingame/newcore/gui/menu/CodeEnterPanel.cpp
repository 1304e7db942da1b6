/*
 * Lets the player type a code on a keypad and hands it to CodeBonusController. Every key that
 * edits goes through showDigits(), which keeps digits_, the display and the state of the keys in
 * step. submit() closes the panel when the code is accepted and otherwise shows the reason. Each
 * opening starts with an empty code.
 */
#include "ingame/newcore/gui/menu/CodeEnterPanel.h"

#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/controllers/bonuses/CodeBonusController.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/messages/Messages.h"
#include "managers/Assets.h"
#include "service/display.h"

using namespace MenuLook;

namespace {
constexpr Point KEY_PITCH{238, 96};
constexpr double DISPLAY_Y = 146, REMARK_Y = 226, KEYS_Y = 302;
}  // namespace

CodeEnterPanel::CodeEnterPanel() {
    Routines::buildImageFromTexture(Assets::TEX_CODEDISPLAY, parSprite_, 0, DISPLAY_Y);
    display_ = addText(*parSprite_, "", line(56, 640, INK), {0, DISPLAY_Y});
    remark_ = addShadowedText(*parSprite_, "", line(29, WIDTH - 120, DIM), {0, REMARK_Y});

    // As on a telephone
    for (const char digit : std::string_view("0123456789"))
        addKey(digit == '0' ? 10 : digit - '1', {&digit, 1}, BitBtn::NO_ICON, [this, digit] {
            // Digits beyond the longest code are dropped without a word.
            if (digits_.size() < CodeBonusController::LONGEST_CODE) showDigits(digits_ + digit);
        });
    // showDigits() disables this key while there are no digits, so there is always one to take
    // away.
    eraseKey_ = addKey(9, "", Seal::BACK, [this] { showDigits(digits_.substr(0, digits_.size() - 1)); });
    enterKey_ = addKey(11, "OK", Seal::CHECK, [this] { submit(); });
    setContentHeight(KEYS_Y + 3.6 * KEY_PITCH.y - TITLE_HEIGHT);
}

BitBtn* CodeEnterPanel::addKey(int place, std::string_view caption, int icon, std::function<void()> press) {
    BitBtn* const key = parSprite_->add(make<BitBtn>(caption, icon));
    key->setBaseWidth(KEY_PITCH.x - 20);
    // Places run from 0 to 11 in rows of three. The 0 key has place 10: 10 % 3 - 1 = 0 puts it in
    // the middle column, and 10 / 3 = 3 in the fourth row, at 302 + 96 * 3 = 590.
    key->moveTo(KEY_PITCH.x * (place % 3 - 1), KEYS_Y + KEY_PITCH.y * (place / 3));
    key->upFunction = [press = std::move(press)](BasicButton*) { press(); };
    return key;
}

void CodeEnterPanel::setShown(bool isShown) {
    // The clearing is done on opening, so a code left from an earlier visit, or its error, does
    // not come back.
    if (isShown) {
        showTitle(say("Enter code and gain boost"));
        showDigits("");
    }
    MenuWindow::setShown(isShown);
}

// Also puts the usual remark back, so an error from submit() stays only until the next edit.
void CodeEnterPanel::showDigits(std::string digits) {
    digits_ = std::move(digits);
    display_->showText(digits_);
    remark_->showText(say("Codes turn up in our chat"));
    for (BitBtn* key : {eraseKey_, enterKey_}) key->setEnabled(!digits_.empty());
}

void CodeEnterPanel::submit() {
    // An empty answer means that the code was accepted. After a refusal the digits stay, and the
    // player can correct them.
    const std::string_view fault = CodeBonusController(Messages::world()).enterCode(digits_);
    if (fault.empty())
        setShown(false);
    else
        remark_->showTextsOfDifferentColors({{say(fault), RED}});
}
