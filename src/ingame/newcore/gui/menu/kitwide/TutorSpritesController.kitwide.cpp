/*
 * Starts a lesson that leads the player to buy one level for a whole kit: first a tap that opens
 * the window of upgrades, then the button in the kit's row. The script works out its cue afresh
 * from the menu and the world whenever it is asked, so it keeps no stage of its own.
 */
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/kitwide/AllUpgradesPanel.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"
#include "ingame/newcore/gui/tutsprites/TutLesson.h"

void TutorSpritesController::createNewAllClassUpgradeTutorial(int kit, std::string_view text) {
    ClassWideUpgrades* const upgrades = as<ClassWideUpgrades>(&world_);
    if (!upgrades) return;
    const auto findLevel = [=] {
        for (const ClassWideUpgrade& one : upgrades->getListOfUpgrades2Show())
            if (one.intCodeInPurchaser == kit) return one.upgradeLevel;
        return -1;
    };
    // The level is read once, as the lesson is made, and any later difference makes the script
    // leave the window. A kit that is not listed counts as -1, so its first appearance in the list
    // is such a difference too.
    const auto teach = [=, level = findLevel()](const TutLesson::Progress&) -> std::optional<Cue> {
        const MenuController& menu = *MenuController::menu;
        const AllUpgradesPanel& window = *menu.allUpgradesPanel;
        if (findLevel() != level) return leave(window);
        if (!window.visible()) return Cue{Cue::TAP, menu.findButton("upgradePanel")->getMCWorldCoords(), text};
        const std::optional<Point> button = window.getFirstAllUpgradeButtonOnMenuScreenCoords(kit);
        return button ? buyLevel(*button) : leave(window);
    };
    start(make<TutLesson>(*world_.visualization, teach));
}
