/*
 * Offers a number of levels for one machine, and below that an upgrade of all machines like it.
 * init4Machine() fixes the levels, price and parameter lines of the first offer and places the
 * parts; updateBtnsEnabledState() then only compares that price with the current money, but works
 * out the second offer afresh. Both kinds of purchase end with that update, so the first offer
 * stays as it was until init4Machine() runs again.
 */
#include "ingame/newcore/gui/menu/MachineUpradeColumn.h"

#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/menu/ParamLines.h"
#include "ingame/newcore/gui/menu/PriceButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "managers/EnhanceWrapper.h"
#include "service/formatting.h"

using namespace MenuLook;

constexpr double EXPLANATION_Y = 22, BUTTON_Y = 75, BUTTON_HEIGHT = 60, OFFER_HEIGHT = 112, CAPTION_HEIGHT = 30;

MachineUpradeColumn::MachineUpradeColumn(double width, int levels, double share)
    : usualLevels_(levels), treasuryPercentage4Upgrades_(share) {
    // Fills the members passed by reference, so one layout serves both offers.
    const auto addOffer = [width](Sprite& to, Ref<MultilangTextField>& explanation, Ref<PriceButton>& button) {
        explanation = addShadowedText(to, "", line(27, width - 20, WHITE), {0, EXPLANATION_Y});
        button = to.add(make<PriceButton>(width));
        button->setY(BUTTON_Y);
        button->setBaseHeight(BUTTON_HEIGHT);
    };
    paramLines_ = add(make<ParamLines>(width - 4));
    paramLines_->setY(OFFER_HEIGHT);
    addOffer(*this, btnExpl_, btn_);
    // The second offer has the same inner positions but lies in a sprite of its own, so moving or
    // hiding forAll_ takes its text and button along.
    addOffer(*add(forAll_), allBtnExpl_, allBtn_);
    spendModeCap_ = addShadowedText(*this, "", line(23, width - 40, GOLD));

    btn_->upFunction = [this](BasicButton*) { buy(); };
    allBtn_->upFunction = [this](BasicButton*) {
        machine_->world().upgradeAllMachinesLikeThis(*machine_, treasuryPercentage4Upgrades_);
        updateBtnsEnabledState();
    };
}

MachineUpradeColumn::~MachineUpradeColumn() = default;

void MachineUpradeColumn::init4Machine(Machine& machine) {
    machine_ = &machine;
    const double share = treasuryPercentage4Upgrades_;
    // With a share of .25 and 1000 in money, the levels have to fit into 250.
    const int affordable = machine.calcMaxNumberOfUpgrades4Money(share * machine.world().money);
    // When not even one level fits, the usual number is offered, so the player still sees a price
    // to save for.
    const int levels = numUpgradesAtSingleClick_ = affordable > 0 ? affordable : usualLevels_;
    priceOfUpgrade_ = machine.getNextUpgradePrice(levels);

    const std::string number = std::to_string(levels);
    btnExpl_->showText(levels > 1 ? say(" + _0_ levels", {number}) : say("+ 1 level"));
    // Without a share the caption names the number of levels; a share of .25 reads as 25 percent.
    spendModeCap_->showText(share > 0 ? say("Spend _0_%", {std::to_string(std::lround(100 * share))})
                                      : say(levels > 1 ? "_0_ levels" : "_0_ level", {number}));
    std::vector<ParamLines::Line> lines;
    for (const UpgradedParam* param : machine.getUpgradedParams()) {
        // The value at the current level plus `more`: 0 gives the figure before the arrow,
        // `levels` the one after it.
        const auto after = [param](int more) {
            return Routines::showNumberInAAFormat(param->getViewedValue4Level(param->realLevel() + more));
        };
        lines.push_back({{after(0) + " -> " + after(levels)}});
    }
    paramLines_->show(lines);
    updateBtnsEnabledState();

    forAll_->setVisible(machine.world().calcPrice2UpgradeAllMachinesLikeThis(machine, 0).total > 1);
    forAll_->setY(OFFER_HEIGHT + paramLines_->getLinesHeight());
    spendModeCap_->setY(maxH() - CAPTION_HEIGHT / 2);
}

void MachineUpradeColumn::updateBtnsEnabledState() {
    const World& world = machine_->world();
    const double share = treasuryPercentage4Upgrades_;
    // A share of 0 stands for the whole money here. With a share of .25 and 1000 in money, a price
    // of 300 is shown as too dear, since it exceeds 250.
    btn_->showPrice(priceOfUpgrade_, priceOfUpgrade_ <= (share > 0 ? share : 1) * world.money);

    const World::UpgradeOfAll all = world.calcPrice2UpgradeAllMachinesLikeThis(*machine_, share);
    // When the share buys no level, the button shows the extra price and levels instead, marked as
    // not affordable.
    const bool isAffordable = all.lvls > 0;
    allBtn_->showPrice(isAffordable ? all.price : all.extraprice, isAffordable);
    allBtnExpl_->showText(say("ALL + _0_", {std::to_string(isAffordable ? all.lvls : all.extralvls)}));
}

void MachineUpradeColumn::buy() {
    World& world = machine_->world();
    // The money may have changed since the offer was shown, so it is checked again at the tap,
    // against the price the player has read.
    if (world.money >= priceOfUpgrade_) {
        world.receiveReward({REW_MACHINE_UPGRADE, 0, priceOfUpgrade_, double(numUpgradesAtSingleClick_), machine_});
        EnhanceWrapper::logEventObject(
            "machine_upgrade",
            {{"statsCode", "upgradeFromNewInterface" + Messages::advertSuffix()},
             {"statsExpl", "Upgrade_MAchine_[class " + std::string(machine_->myClass->name) + "]_ANS_money"}});
    } else {
        Messages::notify("not enough money");
    }
    updateBtnsEnabledState();
}

// Includes the strip for the caption. It holds only after init4Machine() has placed forAll_.
double MachineUpradeColumn::maxH() const {
    return forAll_->y() + (forAll_->visible() ? OFFER_HEIGHT : 0) + CAPTION_HEIGHT;
}

Point MachineUpradeColumn::getButtonCoords(const DisplayObject* space) const { return btn_->placeToPointAt(space); }
