// What the buttons that float over a machine, and those on its panel, do to it.
#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "service/formatting.h"

namespace {
bool isWithAds(const InterfaceButton& button) { return button.subTxtCode.ends_with("WithAds"); }

void grant(const RewardDesc& reward, const InterfaceButton& button) {
    if (isWithAds(button))
        Messages::grantAfterVideo(reward);
    else
        button.associatedMachine()->world().receiveReward(reward);
}

/// Buys as many levels as the world's buttons are set to; after a video for half the price.
class ScreenUpgradeActor : public LongTapHandlingActor {
    struct Offer {
        int levels;
        double price;
    };
    static Offer findOffer(const InterfaceButton& button) {
        const Machine& machine = *button.associatedMachine();
        const int levels = machine.getNumOfUpgradesAccording2WorldUpgradingMode();
        return {levels, levels > 0 ? machine.getNextUpgradePrice(levels) / (isWithAds(button) ? 2 : 1) : 0};
    }

    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        const auto [levels, price] = findOffer(button);
        const std::string how = isWithAds(button)
                                    ? " (" + say("discount") + " 50%)" + say(" after watching a video with ads")
                                    : '\n' + say("Tap again to confirm");
        button.setHint(say("Upgrade to level _0_", {std::to_string(button.associatedMachine()->upgradeLevel + levels)}),
                       say("Pay _0_", {Routines::showNumberInSmallFormat(price)}) + how);
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        if (const auto [levels, price] = findOffer(button); levels > 0)
            grant({REW_MACHINE_UPGRADE, 0, price, double(levels), button.associatedMachine()}, button);
        else
            Messages::notify("Not enough money");
        modButtonHintAndExplFromMachine(button);
    }
};

class ScreenBoostActor : public LongTapHandlingActor {
    static double getSeconds(const InterfaceButton& button) { return isWithAds(button) ? 180 : 60; }

    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        button.setHint(say("Boost for ") + Routines::convertSeconds2TimeString(getSeconds(button)),
                       isWithAds(button) ? "after watching a video" : "Costs nothing");
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        grant({REW_MACHINE_BOOST, 0, getSeconds(button), 0, button.associatedMachine()}, button);
    }
};

/// Sells all that came with the machine, for most of what was paid for it and for its levels. One that was never
/// set up brings it all back: that only cancels its purchase.
class ScreenSellActor : public LongTapHandlingActor {
    static constexpr double RISE_OF_PRICE = 100;
    static constexpr int RISING = 70;  // frames

    static Group findSoldGroup(Machine& machine) {
        Group group{&machine};
        if (machine.purchaseCode != 0) machine.world().loadObjectsOfPurchaseID2Vec(machine.purchaseCode, group);
        return group;
    }
    static double getSalePrice(Machine& machine) {
        double paid = 0;
        for (const BasicGameObject* object : findSoldGroup(machine)) paid += object->purchasedPrice;
        return machine.hasSomething2DefineBeforeItCanWork ? paid : .9 * paid;
    }

    /// What turns is turned by an engine, by a link that leads to it, or else by one of the cogs that it meshes with;
    /// whatever else it is linked with has its rotation from it.
    static bool doesTurnOthers(const Machine& machine, const Group& sold) {
        if (machine.newOmegaDamper.omega2Self4Informer == 0) return false;
        bool hasSource = machine.ownOmega != 0;
        int others = 0;
        for (const auto* links : {&machine.incomingConnections(), &machine.outgoingConnections()})
            for (const Connection* link : *links) {
                if (link->isOnlyDecorative && !link->isMechanical) continue;
                const ProcessorOfItems* other = link->findOtherObject(&machine);
                if (link->isMechanical ? other->ownOmega != 0 : link->obTo == &machine)
                    hasSource = true;
                else
                    others += std::ranges::count(sold, other) == 0;
            }
        return others > (hasSource ? 0 : 1);
    }

    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        Machine& machine = *button.associatedMachine();
        const Group sold = findSoldGroup(machine);
        const bool isNeeded = std::ranges::any_of(sold, [&sold](const BasicGameObject* object) {
            const Machine* member = as<const Machine>(object);
            return member && doesTurnOthers(*member, sold);
        });
        button.setHint("Sell this machine", say("For _0_", {Routines::showNumberInAAFormat(getSalePrice(machine))}) +
                                                (isNeeded ? '\n' + say("Other machines need it") : ""));
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        const Ref<Machine> machine = button.associatedMachine();
        World& world = machine->world();
        // A group that hangs in the air goes back first: afterwards it would wake links of machines that are gone.
        if (game().stateCode() == GameState::DragExisting) game().try2ChangeState(GameState::Normal);

        const Group group = findSoldGroup(*machine);
        const double price = getSalePrice(*machine);
        if (machine->purchaseCode != 0)
            world.shop->fixShopPricesRegardingMachineOfId(Purchaser::getKitOfPurchase(machine->purchaseCode),
                                                          int(machine->purchasedNumber));
        const Rect place = machine->getBoundsOfBiggestPart();
        world.sellDraggedObjects(group);
        world.earn(price, Earning::SALES);
        SteamPuffEffect::fill(place, world.visualization->getTopLayer(), 8);
        InstantTimesMarker::announce(world, "+$" + Routines::showNumberInAAFormat(price), place.center(),
                                     place.center() - Point{0, RISE_OF_PRICE}, RISING);
        game().try2ChangeState(GameState::Normal);
    }
};

/// Leads to the buttons of a machine that cannot work until it is set up.
class SelectMachineActor : public LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override { button.setHint("Finalize machine setup"); }
    void react2ButtonTouch(InterfaceButton& button) override { game().select(button.associatedMachine()); }
};

class NewUpgradePanelActor : public LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        if (game().isModifyingObjects()) return;
        MenuController::menu->showNewUpgradePanel4Machine(*button.associatedMachine());
    }
};

PlannedMachineSlot& slotOf(const InterfaceButton& button) {
    return *as<PlannedMachineSlot>(button.associatedMachine());
}

class PurchPlannedMachineActor : public LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        PlannedMachineSlot& slot = slotOf(button);
        const std::string price = say("_0_ coins", {slot.getTextPrice()});  // the hint covers the one below the button
        button.setHint("Purchase", slot.getPurchName() + '\n' + price + '\n' + slot.getPurchExplanation());
        slot.checkUnlockPossibility();
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        const Ref<PlannedMachineSlot> slot = &slotOf(button);
        game().try2ChangeState(GameState::Normal);
        if (!slot->purchase()) Messages::notify("Not enough money");
    }
};

/// Only tells what a planned kit is, whose price stands beside the button.
class ExpensivePurchInformActor : public LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        button.setHint("Not enough money", slotOf(button).getPurchExplanation());
    }
};

const RegisteredActor<ScreenUpgradeActor> upgrade("upgrade"), upgradeWithAds("upgradeWithAds");
const RegisteredActor<ScreenBoostActor> boost("boost"), boostWithAds("boostWithAds");
const RegisteredActor<ScreenSellActor> sell("sell");
const RegisteredActor<SelectMachineActor> quickSelect("quickSelect");
const RegisteredActor<NewUpgradePanelActor> newUpgradePanel("newUpgradePanel");
const RegisteredActor<PurchPlannedMachineActor> purchFromPlan("purchFromPlan");
const RegisteredActor<ExpensivePurchInformActor> informOfPurchPlan("informOfPurchPlan");
}  // namespace
