/*
 * Lists the languages as buttons in three columns and marks the current one. A tap passes the
 * language's index to the callback first and then calls updateView(), so the check mark and the
 * name follow the choice.
 */
#include "ingame/newcore/gui/menu/LanguageChooser.h"

#include "globals/GameLanguage.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

using namespace MenuLook;

constexpr int COLUMNS = 3;
constexpr Point STEP{310, 76};
constexpr double FIRST_ROW = 192;  // below the globe that opens the list: one more tap there must not choose

LanguageChooser::LanguageChooser(std::function<void(int)> choose) {
    langNameCap_ = addShadowedText(*this, "", line(36, 720, WHITE), {0, 80});
    for (const GameLanguage::Language& language : GameLanguage::gameLangsList) {
        // Taken before the button is stored, so the index is the same in gameLangsList and in
        // buttons_; updateView() relies on that.
        const int index = int(buttons_.size());
        BitBtn* const button = add(make<BitBtn>(language.name));
        button->setBaseWidth(STEP.x - 6);
        // Index 4 gives column 1 and row 1: x is 0, the middle, and y is 192 + 76 = 268.
        button->moveTo(STEP.x * (index % COLUMNS - 1), FIRST_ROW + STEP.y * (index / COLUMNS));
        button->upFunction = [this, choose, index](BasicButton*) {
            choose(index);
            updateView();
        };
        buttons_.push_back(button);
    }
}

LanguageChooser::~LanguageChooser() = default;

void LanguageChooser::updateView() {
    setX(ConstLibrary::gameWidth() / 2);
    const size_t current = size_t(GameLanguage::gameLanguageId);
    langNameCap_->showText(GameLanguage::gameLangsList[current].name);
    for (size_t i = 0; i < buttons_.size(); ++i) buttons_[i]->setIcon(i == current ? Seal::CHECK : BitBtn::NO_ICON);
}

// The last button is in the lowest row. There must be at least one language.
double LanguageChooser::getPayloadHeight() const { return buttons_.back()->y() + 50; }
