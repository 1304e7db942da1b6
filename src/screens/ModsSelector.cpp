/*
 * Shows one choice at a time, a mod or the standard game, with buttons to go on, go back or
 * accept. The choice itself lives in `ModsManager`: `step()` changes it there and `showModInfo()`
 * fills the texts from it. `coverPart()` has to place the texts before the first `showModInfo()`,
 * because the room for the description is measured between them.
 */
#include "screens/ModsSelector.h"

#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "gui/elements/NinePartsBgd.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"

namespace {
constexpr double WIDTH = 810, MOD_TEXT_WIDTH = 720, MOD_BUTTON_WIDTH = 200, SELECT_WIDTH = 270,
                 STEP_BETWEEN_BUTTONS = 250;
constexpr double NAME_BELOW = 20, DESCRIPTION_BELOW = 75;  // from the panel's inner upper edge
constexpr double AUTHOR_ABOVE = 75, BUTTONS_ABOVE = 15;    // from its inner lower edge

/// Leaves out the last words, or the last letters where there are no blanks, until the rest and three dots fit.
void showAsMuchAsFits(MultilangTextField& field, std::string_view text, int lines) {
    // The first limit applies only to a text that doesn't fit as it is, and spares the loop from
    // trying a huge one word by word. The second tells when a text counts as having no blanks.
    constexpr size_t TOO_LONG = 1000, LONGEST_WORD = 30;  // bytes
    field.showText(text);
    for (text = text.substr(0, TOO_LONG); field.getTextLines() > lines;) {
        size_t end = text.find_last_of(" \n");
        // If the last blank is more than 30 bytes from the end, one letter goes instead of a word.
        // Bytes of the form 10xxxxxx continue a UTF-8 letter, so the cut moves back to the
        // letter's first byte: "é", which is C3 A9, goes as a whole.
        if (end == text.npos || text.size() - end > LONGEST_WORD)
            for (end = text.size() - 1; end > 0 && (text[end] & 0xC0) == 0x80;) --end;
        // The dots are added only to what is shown; `text` stays without them, so the next round
        // doesn't count them as letters.
        text = text.substr(0, end);
        field.showText(std::string(text) + "…");
    }
}
}  // namespace

ModsSelector::ModsSelector(std::function<void()> onSelect) : panel_(make<NinePartsBgd>()) {
    add(panel_);
    name_ = addText(*this, "",
                    {.maxWidth = MOD_TEXT_WIDTH, .maxLines = 1, .wrapMode = WrapMode::Scale, .isTranslatable = false});
    description_ = addText(*this, "", {.maxWidth = MOD_TEXT_WIDTH, .fontScale = .7, .isTranslatable = false});
    author_ = addText(*this, "",
                      {.maxWidth = MOD_TEXT_WIDTH,
                       .maxLines = 1,
                       .fontScale = .7,
                       .color = Colors::BRASS,
                       .wrapMode = WrapMode::Scale,
                       .isTranslatable = false});
    const auto addButton = [this](const char* caption, int icon, BasicButton::Callback onClick) {
        buttons_.push_back(make<BitBtn>(caption, icon));
        buttons_.back()->setBaseWidth(icon == BitBtn::NO_ICON ? MOD_BUTTON_WIDTH : SELECT_WIDTH);
        buttons_.back()->upFunction = std::move(onClick);
        add(buttons_.back());
    };
    // `coverPart()` places the buttons by their index, so the order of these calls is their order
    // on the screen: 0 lands 250 left of the middle, 1 in the middle and 2 at 250 to the right.
    addButton("Prev", BitBtn::NO_ICON, [this](BasicButton*) { step(-1); });
    addButton("Select", Seal::CHECK, [onSelect = std::move(onSelect)](BasicButton*) { onSelect(); });
    addButton("Next", BitBtn::NO_ICON, [this](BasicButton*) { step(1); });
}

ModsSelector::~ModsSelector() = default;

void ModsSelector::coverPart(double top, double bottom) {
    const double middle = ConstLibrary::gameWidth() / 2.;
    const double innerTop = top + NinePartsBgd::BORDER, innerBottom = bottom - NinePartsBgd::BORDER;
    panel_->setDims(WIDTH, bottom - innerTop);
    panel_->moveTo(middle, innerTop);
    name_->moveTo(middle, innerTop + NAME_BELOW);
    description_->moveTo(middle, innerTop + DESCRIPTION_BELOW);
    author_->moveTo(middle, innerBottom - AUTHOR_ABOVE);
    for (int i = 0; i < int(buttons_.size()); ++i)
        buttons_[size_t(i)]->moveTo(middle + (i - 1) * STEP_BETWEEN_BUTTONS, innerBottom - BUTTONS_ABOVE);
    // A new height gives the description more or fewer lines, so it has to be fitted afresh.
    showModInfo();
}

void ModsSelector::showModInfo() {
    const ModsManager& mods = *Assets::modsManager;
    const ModsManager::Mod standard{"", say("Standard game"), "-", "-", ""};
    // Either branch is a constant object that already exists, so this refers to it without a copy;
    // `standard` therefore needs to be a named local that outlives the use.
    const ModsManager::Mod& mod = mods.selectedModId == -1 ? standard : mods.modsObs[size_t(mods.selectedModId)];
    name_->showText(mod.version.empty() ? mod.modname : mod.modname + " " + mod.version);
    // Whole lines between the description and the author: 300 of height with lines of 40 gives
    // 7.5, hence 7. At least one line is always granted.
    const double room = (author_->y() - description_->y()) / description_->getSingleLineHeight();
    showAsMuchAsFits(*description_, mod.description, std::max(1, int(room)));
    author_->showText(mod.author);
}

// The standard game has the number -1 and stands between the last mod and the first.
void ModsSelector::step(int by) {
    ModsManager& mods = *Assets::modsManager;
    const int choices = int(mods.modsObs.size()) + 1;
    // Shifted by one, the choices run from 0 to the number of mods. With three mods, back from -1
    // gives (0 - 1 + 4) % 4 - 1 = 2, the last mod, and on from 2 gives (3 + 1 + 4) % 4 - 1 = -1.
    // Adding `choices` keeps the left side of % from being negative.
    mods.selectedModId = (mods.selectedModId + 1 + by + choices) % choices - 1;
    showModInfo();
}
