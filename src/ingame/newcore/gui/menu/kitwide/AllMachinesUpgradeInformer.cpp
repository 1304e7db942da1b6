/*
 * Fills one row with a kit's name, level, the effect of its next level and the price. The row can
 * be filled again for another kit, and it does not buy anything itself: its owner sets the
 * button's upFunction.
 */
#include "ingame/newcore/gui/menu/kitwide/AllMachinesUpgradeInformer.h"

#include "globals/Translator.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/menu/KitIcon.h"
#include "ingame/newcore/gui/menu/PriceButton.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "service/formatting.h"

using namespace MenuLook;

AllMachinesUpgradeInformer::AllMachinesUpgradeInformer() {
    name_ = addShadowedText(*this, "", line(24, 350, WHITE), {0, -52});
    effect_ = addShadowedText(*this, "", line(20, 350, GREEN), {0, -24});
    icon_ = add(make<KitIcon>());
    icon_->moveTo(-130, 34);
    upgradeButton = add(make<PriceButton>(250));
    upgradeButton->moveTo(46, 28);
}

AllMachinesUpgradeInformer::~AllMachinesUpgradeInformer() = default;

void AllMachinesUpgradeInformer::initFromObject(const ClassWideUpgrade& upgrade, double funds) {
    // Kept so that the owner's button handler knows which kit the row stands for at present.
    const int kit = upgradedMachineIntCode = upgrade.intCodeInPurchaser;
    // Gives the value at the current level or some levels above it: at level 3, after(0) and
    // after(1) show the values of levels 3 and 4.
    const auto after = [&](int more) {
        return Routines::showNumberInAAFormat(upgrade.param->getViewedValue4Level(upgrade.upgradeLevel + more));
    };
    icon_->showKit(kit);
    name_->showText(Purchaser::getNameOfPurchaseLoc(kit) + say(": Level ") + std::to_string(upgrade.upgradeLevel));
    effect_->showText(say("_0_: _1_", {say(upgrade.param->rule().paramName), after(0) + " -> " + after(1)}));
    upgradeButton->showPrice(upgrade.price, upgrade.price <= funds);
}
