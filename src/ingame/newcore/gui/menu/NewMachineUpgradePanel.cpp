#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"

#include "globals/Translator.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/menu/MachineUpradeColumn.h"
#include "ingame/newcore/gui/menu/ParamLines.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "localparams/ConstLibrary.h"
#include "service/formatting.h"

constexpr double INNER_WIDTH = MenuWindow::WIDTH - 52, COLUMN = INNER_WIDTH / 3;
constexpr double ROUND_BUTTONS = 35;  // the room that a machine's own buttons take
constexpr double OFFERS_LAST = 60;  // seconds; they stay while they are read, but follow the money that has come since

NewMachineUpgradePanel::NewMachineUpgradePanel() {
    paramLines_ = parSprite_->add(make<ParamLines>(INNER_WIDTH - 8));
    paramLines_->setY(TITLE_HEIGHT);
    parSprite_->add(offers_);
    for (const double share : {0., .1, 1.}) {
        MachineUpradeColumn* const column = offers_->add(make<MachineUpradeColumn>(COLUMN - 4, share));
        column->setX(COLUMN * (double(upgradeColumns_.size()) - 1));
        upgradeColumns_.push_back(column);
    }
}

NewMachineUpgradePanel::~NewMachineUpgradePanel() = default;

void NewMachineUpgradePanel::initFromMachine(Machine& machine) {
    machine_ = &machine;
    showTitle(machine.getLocalizedName() + say(": Level ") + std::to_string(machine.upgradeLevel));
    showValues();
    offers_->setY(TITLE_HEIGHT + paramLines_->getLinesHeight());
    for (MachineUpradeColumn* column : upgradeColumns_) column->init4Machine(machine);
    setContentHeight(paramLines_->getLinesHeight() + upgradeColumns_[0]->maxH());
    offeredAt_ = machine.world().getCurrentModelledMomentInWorldTime();
    updateButtonsTimer_.restart();
}

void NewMachineUpgradePanel::showValues() {
    std::vector<ParamLines::Line> lines;
    for (const UpgradedParam* param : machine_->getUpgradedParams()) {
        const UpgradeRule& rule = param->rule();
        const std::string units = rule.unitsName.empty() ? "" : ", " + say(rule.unitsName);
        const std::string value = Routines::showNumberInAAFormat(param->getViewedValue4Level(param->realLevel()));
        lines.push_back({{say("_0_: _1_", {say(rule.paramName) + units, ""}), MenuLook::CREAM}, {value}});
    }
    paramLines_->show(lines);
}

void NewMachineUpgradePanel::setShown(bool isShown) {
    if (isShown) {
        machine_->highlight();
        ignoreHurriedTaps();
    } else if (const Ref<Machine> left = std::exchange(machine_, nullptr)) {
        left->cancelHighlight();
        updateButtonsTimer_.stop();
    }
    MenuWindow::setShown(isShown);
}

void NewMachineUpgradePanel::react2Resize() {
    const Point before = parSprite_->position();
    MenuWindow::react2Resize();
    if (parSprite_->position() != before) ignoreHurriedTaps();
}

void NewMachineUpgradePanel::ignoreHurriedTaps() {
    offers_->isOneTarget = true;
    untilTapsCount_.restart();
}

void NewMachineUpgradePanel::hideIfMachineSold() {
    if (machine_ && machine_->isQueued4Removal) setShown(false);
}

void NewMachineUpgradePanel::update() {
    hideIfMachineSold();
    if (!machine_) return;
    if (machine_->world().getCurrentModelledMomentInWorldTime() > offeredAt_ + OFFERS_LAST)
        return initFromMachine(*machine_);
    showValues();
    for (MachineUpradeColumn* column : upgradeColumns_) column->followMoney();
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
    return upgradeColumns_[0]->getButtonCoords(parent(), false);
}
