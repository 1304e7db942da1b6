/*
 * Lists the world's kit-wide upgrades in two columns and buys one when its button is pressed.
 * updateAllInformers fills the rows from a fresh list, and a timer starts while the panel is
 * shown. The rows are reused, so which kit a row stands for may change with each update.
 */
#include "ingame/newcore/gui/menu/kitwide/AllUpgradesPanel.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/menu/PriceButton.h"
#include "ingame/newcore/gui/menu/kitwide/AllMachinesUpgradeInformer.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"

constexpr Point CELL{(MenuWindow::WIDTH - 52) / 2, 140};

AllUpgradesPanel::AllUpgradesPanel() = default;
AllUpgradesPanel::~AllUpgradesPanel() = default;

void AllUpgradesPanel::registerWorld(World* world) {
    world_ = world;
    // Null if the world has no such upgrades; the list is then empty and the drag mode is ignored.
    kits_ = as<ClassWideUpgrades>(world);
}

void AllUpgradesPanel::setDragMode(bool isOn) {
    if (kits_) kits_->isDragMode = isOn;
}

void AllUpgradesPanel::setShown(bool isShown) {
    updateTimer_.reset();
    if (isShown) {
        // Filled before the window appears, so that it does not open with old prices.
        updateAllInformers();
        updateTimer_.start();
    }
    MenuWindow::setShown(isShown);
}

void AllUpgradesPanel::updateAllInformers() {
    std::vector<ClassWideUpgrade> upgrades;
    if (kits_) upgrades = kits_->getListOfUpgrades2Show();
    while (upgraders_.size() < upgrades.size()) addRow();
    // Rows are never removed: surplus ones are hidden and wait for a longer list.
    for (size_t i = 0; i < upgraders_.size(); ++i) {
        upgraders_[i]->setVisible(i < upgrades.size());
        if (i < upgrades.size())
            upgraders_[i]->initFromObject(upgrades[i], world_->getResourceVal(upgrades[i].currency));
    }
    showTitle(say("Upgrades"));
    // An odd count needs a row of its own for the last one: 5 upgrades take 3 rows, or 420 units.
    setContentHeight(CELL.y * double((upgrades.size() + 1) / 2));
    react2Resize();
}

void AllUpgradesPanel::addRow() {
    AllMachinesUpgradeInformer* const row = parSprite_->add(make<AllMachinesUpgradeInformer>());
    const int index = int(upgraders_.size());
    // Index 3 is in the right column of the second row: half a cell right of the centre and 1.5
    // cells below the title.
    row->moveTo(CELL.x * (index % 2 - .5), TITLE_HEIGHT + CELL.y * (index / 2 + .5));
    row->upgradeButton->upFunction = [this, row](BasicButton*) {
        updateAllInformers();  // the funds may have been spent since the last look
        if (row->upgradeButton->isEnabled) kits_->upgradeKit(row->upgradedMachineIntCode);
        // Shows the new level and price, and what the purchase left affordable elsewhere.
        updateAllInformers();
    };
    upgraders_.push_back(row);
}

// Hidden rows still hold the code of their last kit, so visibility has to be checked too.
std::optional<Point> AllUpgradesPanel::getFirstAllUpgradeButtonOnMenuScreenCoords(int kit) const {
    for (const AllMachinesUpgradeInformer* row : upgraders_)
        if (row->visible() && row->upgradedMachineIntCode == kit) return row->upgradeButton->placeToPointAt(parent());
    return {};
}
