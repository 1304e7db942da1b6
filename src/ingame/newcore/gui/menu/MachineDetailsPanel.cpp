/*
 * Fills a band with one machine's name, explanation and figures, and with buttons for what can be
 * done to it now. initFromMachine() sets the machine and restarts a one-second timer; update()
 * then renews the texts, and the buttons too when the offer differs from the one last shown.
 * Hiding the band stops the timer and drops the machine, so the methods that read machine_
 * unchecked must run between those two moments.
 */
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"

#include "gui/buttons/icons.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"

using namespace MenuLook;

namespace {
constexpr double LEAST_HEIGHT = 180, WIDEST = 1200, CAPTION_Y = 42, TEXTS_Y = 102, DETAILS_MARGIN = 28,
                 BUTTON_STEP = 76;

// A machine with the new upgrade system gets none of these four buttons, whatever its action flags
// say.
template <MachineAction action>
bool isOffered(const Machine& machine, uint32_t actions) {
    return !machine.isNewUpgradeSystem && actions & action;
}

// btns_ is filled in this order, and showButtons() pairs the two lists by index, so they must stay
// in step.
constexpr struct Command {
    int icon;
    const char* subCode;
    bool (*isShown)(const Machine&, uint32_t actions);
} COMMANDS[] = {
    {67, "sell", [](const Machine& machine, uint32_t) { return machine.isSellable(); }},
    {64, "reflect", [](const Machine& machine, uint32_t) { return machine.isReflectionButtonNeeded; }},
    {60, "upgrade", isOffered<UPGRADE>},
    {62, "boost", isOffered<BOOST>},
    {61, "upgradeWithAds", isOffered<UPGRADE_WITH_ADS>},
    {63, "boostWithAds", isOffered<BOOST_WITH_ADS>},
};
}  // namespace

MachineDetailsPanel::MachineDetailsPanel() : HorizontalPanel(LEAST_HEIGHT) {
    mchCaption_ = addShadowedText(*this, "", line(34, 760, WHITE));
    const auto addParagraph = [this](uint32_t color) {
        const TextStyle style{.fontScale = 24. / 36, .color = color, .align = TextAlign::Left, .isTranslatable = false};
        return addShadowedText(*this, "", style);
    };
    mchExpl_ = addParagraph(CREAM);
    mchStats_ = addParagraph(GOLD);
    cancelBtn_ = add(make<InterfaceButton>(Icon::CROSS, "stateCancel"));
    for (const Command& command : COMMANDS) {
        InterfaceButton* const button = add(make<InterfaceButton>(command.icon, "handlerInside"));
        button->subTxtCode = command.subCode;
        button->requiresDoubleClick = true;
        button->setOnClickHandler([this](InterfaceButton* tapped) {
            game().react2MomentaryButtonTouch(tapped);
            // If the command has hidden the band, machine_ is empty by now. Otherwise the band is
            // refilled at once instead of at the next tick.
            if (machine_) initFromMachine(*machine_);
        });
        btns_.push_back(button);
    }
}

MachineDetailsPanel::~MachineDetailsPanel() = default;

void MachineDetailsPanel::initFromMachine(Machine& machine) {
    machine_ = &machine;
    mchCaption_->showText(machine.getLocalizedName());
    mchExpl_->showText(machine.getLocalizedExplanation());
    showStats();
    showButtons();
    react2Resize();
    updTimer_.restart();
}

// The command buttons are all made with the same code, so the sub-code tells them apart, and a
// hidden one is passed over.
const InterfaceButton* MachineDetailsPanel::findButton(std::string_view code) const {
    for (const InterfaceButton* button : btns_)
        if (button->visible() && button->subTxtCode == code) return button;
    return cancelBtn_->txtCode == code ? cancelBtn_.get() : nullptr;
}

void MachineDetailsPanel::setShown(bool isShown) {
    // The machine is let go before the base class reports the change, so a listener that asks for
    // currentMachine() already gets none.
    if (!isShown) {
        updTimer_.stop();
        machine_ = nullptr;
        for (InterfaceButton* button : btns_) {
            button->setUntouchedState();
            button->setAssociatedMachine(nullptr);
        }
    }
    HorizontalPanel::setShown(isShown);
}

MachineDetailsPanel::Offer MachineDetailsPanel::findOffer() const {
    if (machine_->isNewUpgradeSystem) return {};
    // The cached number of affordable levels depends on the money, so it is brought up to date
    // before it is read below.
    machine_->priceCacher.updateParams(machine_->world().money);
    return {machine_->getPossibleActionFlagsNow(true), machine_->world().upgradeButtonsMode,
            machine_->priceCacher.maxNumberOfUpgrades4CurrentMoney};
}

void MachineDetailsPanel::showStats() {
    const std::string lines = machine_->buildInfoTextString();
    // Trailing line breaks would make the band taller. With nothing but line breaks, the search
    // gives npos, npos + 1 wraps to 0, and the text is empty.
    mchStats_->showText(lines.substr(0, lines.find_last_not_of('\n') + 1));
}

void MachineDetailsPanel::showButtons() {
    // Remembered so that update() can tell whether anything has changed since the buttons were
    // shown.
    offer_ = findOffer();
    double x = DETAILS_MARGIN + 26;
    for (size_t i = 0; i < btns_.size(); ++i) {
        InterfaceButton& button = *btns_[i];
        button.setUntouchedState();
        button.setVisible(COMMANDS[i].isShown(*machine_, offer_.actions));
        button.setAssociatedMachine(button.visible() ? machine_.get() : nullptr);
        // Hidden buttons take no place: the first visible one stands at 54, the next at 130,
        // whichever commands they are.
        if (button.visible()) button.setX(std::exchange(x, x + BUTTON_STEP));
    }
}

void MachineDetailsPanel::update() {
    // Hiding clears machine_, so nothing after this may run.
    if (machine_->isQueued4Removal) return setShown(false);
    mchExpl_->showText(machine_->getLocalizedExplanation());
    showStats();
    // Showing the buttons resets their touch state, so it is not done on every tick.
    if (findOffer() != offer_) showButtons();
    react2Resize();
}

// The description and the buttons on the left, the figures on the right; the band grows with the longer side.
void MachineDetailsPanel::react2Resize() {
    // At a game width of 1600 the band is 1200 wide and starts at 200, and a column is 600 - 56 =
    // 544. Narrower screens are used in full.
    const double width = std::min<double>(ConstLibrary::gameWidth(), WIDEST), column = width / 2 - 2 * DETAILS_MARGIN;
    setX((ConstLibrary::gameWidth() - width) / 2);
    mchCaption_->moveTo(width / 2, CAPTION_Y);
    cancelBtn_->moveTo(width - 42, CAPTION_Y + 10);
    mchExpl_->moveTo(DETAILS_MARGIN, TEXTS_Y);
    mchStats_->moveTo(width / 2 + DETAILS_MARGIN, TEXTS_Y);
    mchExpl_->setMaxTextWidth(column);
    mchStats_->setMaxTextWidth(column - DETAILS_MARGIN);

    const bool hasButtons = std::ranges::any_of(btns_, [](const InterfaceButton* button) { return button->visible(); });
    const double left = mchExpl_->getTextHeight() + (hasButtons ? BUTTON_STEP + 4 : 0);
    // The text widths must be set before this, since the heights are measured here. An explanation
    // 60 high with buttons needs 140, which makes the band 102 + 140 - 6 = 236 high if the figures
    // are shorter.
    setPanelHeight(std::max(LEAST_HEIGHT, TEXTS_Y + std::ceil(std::max(left, mchStats_->getTextHeight())) - 6));
    // Measured from the bottom edge, so it has to follow the new height.
    for (InterfaceButton* button : btns_) button->setY(panelHeight() - 50);
}
