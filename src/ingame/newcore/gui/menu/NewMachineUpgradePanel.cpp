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

constexpr double INNER_WIDTH = MenuWindow::WIDTH - 52, COLUMN = INNER_WIDTH / 3;
constexpr double ROUND_BUTTONS = 35;  // how far a machine's own buttons reach up and down

NewMachineUpgradePanel::NewMachineUpgradePanel() {
    paramLines_ = parSprite_->add(make<ParamLines>(INNER_WIDTH - 8));
    paramLines_->setY(TITLE_HEIGHT);
    for (const auto& [levels, share] : {std::pair(1, 0.), {5, .1}, {10, 1}}) {
        MachineUpradeColumn* const column = parSprite_->add(make<MachineUpradeColumn>(COLUMN - 4, levels, share));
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
        column->setY(TITLE_HEIGHT + paramLines_->getLinesHeight());
        column->init4Machine(machine);
    }
    setContentHeight(paramLines_->getLinesHeight() + upgradeColumns_[0]->maxH());
    updateButtonsTimer_.restart();
}

void NewMachineUpgradePanel::setShown(bool isShown) {
    if (isShown) {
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

void NewMachineUpgradePanel::update() {
    hideIfMachineSold();
    if (!machine_) return;
    for (MachineUpradeColumn* column : upgradeColumns_) column->updateBtnsEnabledState();
}

// It moves no further than it must: off the machine if there is room, else at least off the machine's buttons.
double NewMachineUpgradePanel::findPlace(double height, double freeFrom) const {
    const VisibleWorld& view = *machine_->world().visualization;
    const auto onScreen = [&](double y) { return view.wrl2Screen({0, machine_->y() + y}).y; };
    const double buttons = machine_->point4MomentaryButtons.y, freeTo = ConstLibrary::gameHeight();
    const std::pair roundButtons(buttons - ROUND_BUTTONS, buttons + ROUND_BUTTONS);
    const std::pair roundAll(std::min(machine_->eftRect.top, roundButtons.first),
                             std::max(machine_->eftRect.bottom, roundButtons.second));
    for (const auto& [top, bottom] : {roundAll, roundButtons}) {
        if (onScreen(bottom) + height < freeTo) return std::max(parSprite_->y(), onScreen(bottom));
        if (onScreen(top) - height > freeFrom) return std::min(parSprite_->y(), onScreen(top) - height);
    }
    return (freeTo - height) / 2;
}

Point NewMachineUpgradePanel::getFirstUpgradeButtonOnMenuScreenCoords() const {
    return upgradeColumns_[0]->getButtonCoords(parent());
}
