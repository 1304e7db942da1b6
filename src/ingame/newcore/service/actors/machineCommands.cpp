// What the buttons that float over a machine, and those on its panel, do to it.
#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "service/formatting.h"

namespace {
// One actor class serves both variants of a button, and only the end of the sub-code tells them
// apart. A new variant with a video must therefore end in exactly these letters.
bool isWithAds(const InterfaceButton& button) { return button.subTxtCode.ends_with("WithAds"); }

// Both paths take the same reward, so it has to name its machine itself: the video path is given
// nothing else of the button.
void grant(const RewardDesc& reward, const InterfaceButton& button) {
    if (isWithAds(button))
        Messages::grantAfterVideo(reward);
    else
        button.associatedMachine()->world().receiveReward(reward);
}

/// Buys as many levels as the world's upgrade buttons are set to. After a video, they are half price.
class ScreenUpgradeActor : public LongTapHandlingActor {
    // When levels is not above 0, nothing can be bought and the price is 0.
    struct Offer {
        int levels;
        double price;
    };
    // Used by the hint and by the tap, so that both follow one calculation. If the chosen levels
    // cost 500, the offer is 500 at once or 250 after a video.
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
        // Names the level that will be reached, not the number bought: a machine at level 7 with 5
        // levels on offer reads 12.
        button.setHint(say("Upgrade to level _0_", {std::to_string(button.associatedMachine()->upgradeLevel + levels)}),
                       say("Pay _0_", {Routines::showNumberInSmallFormat(price)}) + how);
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        // The offer is worked out anew at the tap, because the machine's level or the upgrade mode
        // may have changed since the hint was written.
        if (const auto [levels, price] = findOffer(button); levels > 0)
            grant({REW_MACHINE_UPGRADE, 0, price, double(levels), button.associatedMachine()}, button);
        else
            Messages::notify("not enough money");
        // The purchase may have raised the level, so the hint is rewritten to describe the next
        // offer.
        modButtonHintAndExplFromMachine(button);
    }
};

// Grants a boost of one minute at once, or of three minutes after a video. The hint and the reward
// take the length from the same function, so a change there reaches both.
class ScreenBoostActor : public LongTapHandlingActor {
    static double getSeconds(const InterfaceButton& button) { return isWithAds(button) ? 180 : 60; }

    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        button.setHint(say("Boost for ") + Routines::convertSeconds2TimeString(getSeconds(button)),
                       isWithAds(button) ? "after watching a video" : "");
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        grant({REW_MACHINE_BOOST, 0, getSeconds(button), 0, button.associatedMachine()}, button);
    }
};

/// Sells all that came with the machine, for most of what was paid for it and for its levels.
class ScreenSellActor : public LongTapHandlingActor {
    // With purchase code 0 the machine goes alone; otherwise the world adds what was bought under
    // the same code.
    static Group findSoldGroup(Machine& machine) {
        Group group{&machine};
        if (machine.purchaseCode != 0) machine.world().loadObjectsOfPurchaseID2Vec(machine.purchaseCode, group);
        return group;
    }
    // Counts the whole group, not just the machine tapped: parts bought for 100 and 40 bring .9 *
    // 140 = 126. It gathers the group itself, so it has to be called while the objects are still
    // in the world.
    static double getSalePrice(Machine& machine) {
        double paid = 0;
        for (const BasicGameObject* object : findSoldGroup(machine)) paid += object->purchasedPrice;
        return .9 * paid;
    }

    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        const double price = getSalePrice(*button.associatedMachine());
        button.setHint("Sell this machine", say("For _0_", {Routines::showNumberInAAFormat(price)}));
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        // Holds the machine until the end of the method, whatever the changes of state and the
        // sale do to the button.
        const Ref<Machine> machine = button.associatedMachine();
        World& world = machine->world();
        // A group that hangs in the air goes back first. After the sale, it would wake links of machines that are gone.
        if (game().stateCode() == GameState::DragExisting) game().try2ChangeState(GameState::Normal);

        // The group and its price are both taken before the sale, since afterwards the world could
        // no longer be asked for them.
        const Group group = findSoldGroup(*machine);
        const double price = getSalePrice(*machine);
        // Without a purchase code there is no kit to look up, so the shop's prices stay as they
        // are.
        if (machine->purchaseCode != 0)
            world.shop->fixShopPricesRegardingMachineOfId(Purchaser::getKitOfPurchase(machine->purchaseCode),
                                                          int(machine->purchasedNumber));
        world.sellDraggedObjects(group);
        // Pays the amount fixed above, so what the sale does to the objects cannot change it.
        world.earn(price, Earning::SALES);
        game().try2ChangeState(GameState::Normal);
    }
};

/// Leads to the buttons of a machine that cannot work until it is set up.
class SelectMachineActor : public LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override { button.setHint("Finalize machine setup"); }
    void react2ButtonTouch(InterfaceButton& button) override { game().select(button.associatedMachine()); }
};

// Opens the upgrade panel for the button's machine. It sets no hint, so the button keeps the one
// it has.
class NewUpgradePanelActor : public LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        // While objects are being modified the tap is dropped, without a message.
        if (game().isModifyingObjects()) return;
        MenuController::menu->showNewUpgradePanel4Machine(*button.associatedMachine());
    }
};

// Only for buttons whose machine is a planned slot: the result of the cast is used as it is. A
// sub-code served by an actor that calls this must not be put on another kind of machine.
PlannedMachineSlot& slotOf(const InterfaceButton& button) {
    return *as<PlannedMachineSlot>(button.associatedMachine());
}

// Buys what a planned slot stands for. The hint shows its name and explanation, and the tap makes
// the purchase.
class PurchPlannedMachineActor : public LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        PlannedMachineSlot& slot = slotOf(button);
        button.setHint("Purchase", slot.getPurchName() + '\n' + slot.getPurchExplanation());
        slot.checkUnlockPossibility();
    }

    void react2ButtonTouch(InterfaceButton& button) override {
        // Held by a Ref, as the change of state or the purchase may let go of the slot while it is
        // still needed here.
        const Ref<PlannedMachineSlot> slot = &slotOf(button);
        // Done before the purchase is tried, so the game is asked to go back to Normal even when
        // the money falls short.
        game().try2ChangeState(GameState::Normal);
        if (!slot->purchase()) Messages::notify("not enough money");
    }
};

/// Only tells what a planned kit is, and what it costs.
class ExpensivePurchInformActor : public LongTapHandlingActor {
    // Puts the price on the button as well as in the hint. The class has no touch handler of its
    // own, so a tap ends in the empty one of the base class.
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override {
        const PlannedMachineSlot& slot = slotOf(button);
        button.setHint("Not enough money", slot.getTextPrice() + '\n' + slot.getPurchExplanation());
        button.showText(slot.getTextPrice());
    }
};

// Constructing each of these objects enters a maker under its sub-code while the program starts.
// The text must match the button's sub-code exactly; otherwise no actor is found and a tap does
// nothing. Each lookup makes a new actor, so an actor can't remember anything from one tap to the
// next.
const RegisteredActor<ScreenUpgradeActor> upgrade("upgrade"), upgradeWithAds("upgradeWithAds");
const RegisteredActor<ScreenBoostActor> boost("boost"), boostWithAds("boostWithAds");
const RegisteredActor<ScreenSellActor> sell("sell");
const RegisteredActor<SelectMachineActor> quickSelect("quickSelect");
const RegisteredActor<NewUpgradePanelActor> newUpgradePanel("newUpgradePanel");
const RegisteredActor<PurchPlannedMachineActor> purchFromPlan("purchFromPlan");
const RegisteredActor<ExpensivePurchInformActor> informOfPurchPlan("informOfPurchPlan");
}  // namespace
