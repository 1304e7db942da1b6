/*
 * Fills the upgrade window for one machine, keeps that machine highlighted and places the window
 * clear of it. initFromMachine() has to run before setShown(true), which relies on the stored
 * machine; hiding drops it again. While the window is open, a timer refreshes the buttons each
 * second, and both the timer and new game states close it once the machine is queued for removal.
 */
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"

#include "globals/Translator.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/menu/MachineUpradeColumn.h"
#include "ingame/newcore/gui/menu/ParamLines.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "localparams/ConstLibrary.h"
#include "service/formatting.h"
#include "service/plane.h"

constexpr double INNER_WIDTH = MenuWindow::WIDTH - 52, COLUMN = INNER_WIDTH / 3;
constexpr double ROUND_BUTTONS = 35;  // how far a machine's own buttons reach up and down

NewMachineUpgradePanel::NewMachineUpgradePanel() {
    paramLines_ = parSprite_->add(make<ParamLines>(INNER_WIDTH - 8));
    paramLines_->setY(TITLE_HEIGHT);
    for (const auto& [levels, share] : {std::pair(1, 0.), {5, .1}, {10, 1}}) {
        MachineUpradeColumn* const column = parSprite_->add(make<MachineUpradeColumn>(COLUMN - 4, levels, share));
        // The size before push_back is 0, 1 and 2, and COLUMN is (784 - 52) / 3 = 244, so the
        // columns stand at -244, 0 and 244 around the middle.
        column->setX(COLUMN * (double(upgradeColumns_.size()) - 1));
        upgradeColumns_.push_back(column);
    }
}

NewMachineUpgradePanel::~NewMachineUpgradePanel() = default;

void NewMachineUpgradePanel::initFromMachine(Machine& machine) {
    machine_ = &machine;
    showTitle(machine.getLocalizedName() + say(": Level ") + std::to_string(machine.upgradeLevel));
    std::vector<ParamLines::Line> lines;
    for (const UpgradedParam* param : machine.getUpgradedParams()) {
        const UpgradeRule& rule = param->rule();
        const std::string units = rule.unitsName.empty() ? "" : ", " + say(rule.unitsName);
        const std::string value = Routines::showNumberInAAFormat(param->getViewedValue4Level(param->realLevel()));
        lines.push_back({{say("_0_: _1_", {say(rule.paramName) + units, ""}), MenuLook::CREAM}, {value}});
    }
    paramLines_->show(lines);
    for (MachineUpradeColumn* column : upgradeColumns_) {
        // The number of lines varies with the machine, so the columns can be placed only after
        // show().
        column->setY(TITLE_HEIGHT + paramLines_->getLinesHeight());
        column->init4Machine(machine);
    }
    setContentHeight(paramLines_->getLinesHeight() + upgradeColumns_[0]->maxH());
    updateButtonsTimer_.restart();
}

void NewMachineUpgradePanel::setShown(bool isShown) {
    if (isShown) {
        // The exchange makes a second hide harmless, and left keeps the machine alive until its
        // glow is settled. A machine that is still selected keeps its highlight.
        machine_->highlight();
    } else if (const Ref<Machine> left = std::exchange(machine_, nullptr)) {
        if (game().selectedMachine() != left) left->cancelHighlight();
        updateButtonsTimer_.stop();
    }
    MenuWindow::setShown(isShown);
}

void NewMachineUpgradePanel::hideIfMachineSold() {
    if (machine_ && machine_->isQueued4Removal) setShown(false);
}

void NewMachineUpgradePanel::react2NewState() {
    hideIfMachineSold();
    if (machine_) machine_->highlight();  // the state before may have put out its glow
}

void NewMachineUpgradePanel::update() {
    hideIfMachineSold();
    // hideIfMachineSold() may just have cleared machine_.
    if (!machine_) return;
    for (MachineUpradeColumn* column : upgradeColumns_) column->updateBtnsEnabledState();
}

// It moves no further than it must: off the machine if there is room, else at least off the machine's buttons. Where
// a low screen has no room above or below them, it stands beside them.
Point NewMachineUpgradePanel::findPlace(double height, double freeFrom) const {
    const auto around = [](Point button) { return Routines::addFrameAroundRect(Rect{} + button, ROUND_BUTTONS); };
    Rect buttons = around(machine_->point4MomentaryButtons);
    if (game().selectedMachine() == machine_) buttons = buttons.joined(around({}));  // the handle
    const double middle = ConstLibrary::gameWidth() / 2., freeTo = ConstLibrary::gameHeight();
    Rect kept;
    for (const Rect& wanted : {machine_->eftRect.joined(buttons), buttons}) {
        kept = machine_->world().visualization->matrixTo(nullptr)(wanted + machine_->position());
        // With kept.bottom at 200 and enough room below, a window at 100 moves down to 200, while
        // one at 250 stays.
        if (kept.bottom + height < freeTo) return {middle, std::max(parSprite_->y(), kept.bottom)};
        if (kept.top - height > freeFrom) return {middle, std::min(parSprite_->y(), kept.top - height)};
    }
    // kept now holds the buttons' rectangle from the second round. The window goes to the side
    // with more room, and the clamp keeps it on the screen: at a width of 1136 its middle stays
    // between 392 and 744.
    const double beside = kept.center().x < middle ? kept.right + WIDTH / 2 : kept.left - WIDTH / 2;
    return {std::clamp(beside, WIDTH / 2, 2 * middle - WIDTH / 2), (freeTo - height) / 2};
}

Point NewMachineUpgradePanel::getFirstUpgradeButtonOnMenuScreenCoords() const {
    return upgradeColumns_[0]->getButtonCoords(parent());
}
