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

constexpr double SHARE_Y = 22, SHARE_HEIGHT = 36;
constexpr double EXPLANATION_Y = 28, BUTTON_Y = 86, REMAINDER_Y = 133, OFFER_HEIGHT = 152, NOTE_HEIGHT = 26,
                 BELOW_OFFERS = 10;

MachineUpradeColumn::MachineUpradeColumn(double width, double share) : treasuryPercentage4Upgrades_(share) {
    const auto addOffer = [width](Sprite& to) {
        return Offer{addShadowedText(to, "", line(30, width - 20, WHITE), {0, EXPLANATION_Y}),
                     to.add(make<PriceButton>(width), {0, BUTTON_Y}),
                     addShadowedText(to, "", line(19, width - 8, CREAM), {0, REMAINDER_Y})};
    };
    offers_->setY(SHARE_HEIGHT);
    paramLines_ = offers_->add(make<ParamLines>(width - 4));
    paramLines_->setY(OFFER_HEIGHT);
    own_ = addOffer(*add(offers_));
    all_ = addOffer(*offers_->add(forAll_));
    addShadowedText(*forAll_, share > 0 ? "Each in turn" : "One level for each", phrase(19, width - 8, CREAM),
                    {0, OFFER_HEIGHT + 7});
    spendModeCap_ = addShadowedText(*this, "", line(23, width - 40, GOLD), {0, SHARE_Y});

    own_.button->upFunction = [this](BasicButton*) { buy(); };
    all_.button->upFunction = [this](BasicButton*) {
        machine_->world().upgradeAllMachinesLikeThis(*machine_, treasuryPercentage4Upgrades_);
    };
}

MachineUpradeColumn::~MachineUpradeColumn() = default;

void MachineUpradeColumn::init4Machine(Machine& machine) {
    machine_ = &machine;
    const double share = treasuryPercentage4Upgrades_;
    const int levels = numUpgradesAtSingleClick_ =
        std::max(1, machine.calcMaxNumberOfUpgrades4Money(share * machine.world().money));
    priceOfUpgrade_ = machine.getNextUpgradePrice(levels);

    const std::string number = std::to_string(levels);
    own_.explanation->showText(levels > 1 ? say(" + _0_ levels", {number}) : say("+ 1 level"));
    spendModeCap_->showText(share > 0 ? say("Spend _0_%", {std::to_string(std::lround(100 * share))})
                                      : say("_0_ level", {number}));
    updateBtnsEnabledState();

    forAll_->setVisible(machine.world().calcPrice2UpgradeAllMachinesLikeThis(machine, 0).total > 1);
    forAll_->setY(OFFER_HEIGHT + paramLines_->getLinesHeight());
}

void MachineUpradeColumn::followMoney() {
    const bool isTooMuch = priceOfUpgrade_ > treasuryPercentage4Upgrades_ * machine_->world().money;
    if (numUpgradesAtSingleClick_ > 1 && isTooMuch)
        init4Machine(*machine_);
    else
        updateBtnsEnabledState();
}

/// What rounding hides is told as a difference.
void MachineUpradeColumn::showGains() {
    std::vector<ParamLines::Line> lines;
    for (const UpgradedParam* param : machine_->getUpgradedParams()) {
        const double before = param->getViewedValue4Level(param->realLevel());
        const double after = param->getViewedValue4Level(param->realLevel() + numUpgradesAtSingleClick_);
        const std::string now = Routines::showNumberInAAFormat(before), then = Routines::showNumberInAAFormat(after);
        const bool isWorse = (after > before) == param->rule().moreIsWorse;
        const uint32_t color = before == after ? WHITE : isWorse ? RED : GREEN;
        if (now == then && before != after)
            lines.push_back({{now + (after > before ? " + " : " - ")},
                             {Routines::showNumberInAAFormat(std::abs(after - before)), color}});
        else
            lines.push_back({{now + " -> "}, {then, color}});
    }
    paramLines_->show(lines);
}

void MachineUpradeColumn::updateBtnsEnabledState() {
    showGains();
    const World& world = machine_->world();
    const double share = treasuryPercentage4Upgrades_, spendable = share > 0 ? share : 1;
    const auto show = [&](const Offer& offer, double price, bool isAffordable) {
        const auto tell = [&](const char* text, double money) {
            offer.remainder->showText(price < 0 ? "" : say(text, {'$' + Routines::showNumberInAAFormat(money)}));
        };
        // What the player needs for this is more than its price, which would only confuse him.
        isAffordable || share == 0 ? offer.button->showPrice(price, isAffordable)
                                   : offer.button->refuse(say("Not yet"));
        isAffordable ? tell("_0_ will be left", world.money - price) : tell("You need _0_", price / spendable);
    };
    show(own_, priceOfUpgrade_, priceOfUpgrade_ <= spendable * world.money);

    const World::UpgradeOfAll all = world.calcPrice2UpgradeAllMachinesLikeThis(*machine_, share);
    const bool isAffordable = all.lvls > 0;
    show(all_, isAffordable ? all.price : all.extraprice, isAffordable);
    all_.explanation->showText(say("ALL + _0_", {std::to_string(isAffordable ? all.lvls : all.extralvls)}));
}

void MachineUpradeColumn::buy() {
    World& world = machine_->world();
    if (world.money >= priceOfUpgrade_) {
        world.receiveReward({REW_MACHINE_UPGRADE, 0, priceOfUpgrade_, double(numUpgradesAtSingleClick_), machine_});
        EnhanceWrapper::logEventObject(
            "machine_upgrade",
            {{"statsCode", "upgradeFromNewInterface" + Messages::advertSuffix()},
             {"statsExpl", "Upgrade_MAchine_[class " + std::string(machine_->myClass->name) + "]_ANS_money"}});
    } else {
        Messages::notify("Not enough money");
    }
    updateBtnsEnabledState();
}

double MachineUpradeColumn::maxH() const {
    return offers_->y() + forAll_->y() + (forAll_->visible() ? OFFER_HEIGHT + NOTE_HEIGHT : 0) + BELOW_OFFERS;
}

Point MachineUpradeColumn::getButtonCoords(const DisplayObject* space, bool isForAll) const {
    return (isForAll ? all_ : own_).button->placeToPointAt(space);
}
